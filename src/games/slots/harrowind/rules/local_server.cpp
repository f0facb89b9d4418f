/*
 * Answers the game's commands in place of a remote server. A main spin takes the bet, resets the
 * round and picks a face, whose prize type tells the game which special round to ask for next. The
 * handlers of these rounds share the face, the line bet and the walk, and put their wins through
 * one function. Wins stay owed until a settle command moves them into the player's money.
 */
#include "games/slots/harrowind/rules/local_server.h"

#include <algorithm>
#include <numeric>

#include "engine/core/number.h"

namespace Harrowind {

using enum Protocol::Command;
using enum Define::PrizeType;
using enum Define::Symbol;
using enum Define::SpinTableItem;

// From square 0 these lead to 2, 5, 8, 12, 14, 15, then 18 and back to 13, then 17, 22 and the
// last square. That takes ten moves, so the eleventh is spare.
static const std::deque<int> kLionMoves{2, 3, 3, 4, 2, 1, 3, 4, 5, 4, 3};
static double Next() { return eng::Random::global().sample(); }

Local::Local() {
  on<CMD_MainSpinReq>(MAIN_SPIN, {this, &Local::spinMain});
  on<>(FEVER_SPIN, {this, &Local::spinFever});
  on<>(BONUS_XMAS_ODDS, {this, &Local::startXmas});
  on<>(BONUS_XMAS_SPIN, {this, &Local::spinXmas});
  on<CMD_BonusKitchenSpinReq>(BONUS_KITCHEN_SPIN, {this, &Local::spinKitchen});
  on<>(BONUS_LION_START_INFO,
       {this, [this] { reply(BONUS_LION_START_INFO, CMD_BonusLionStartInfoAck{m_walk.board}); }});
  on<>(BONUS_LION_SPIN, {this, &Local::spinLion});
  on<int32_t>(DEBUG_CHEAT, {this, [this](int32_t key) { m_cheatKey = key; }});
  for (const Protocol::Command settle :
       {MAIN_SETTLE, FEVER_SETTLE, BONUS_XMAS_SETTLE, BONUS_KITCHEN_SETTLE, BONUS_LION_SETTLE})
    on<>(settle, {this, [this, settle] {
      // The exchange empties what is owed, so a second settle pays nothing more.
      m_iLocalMoney += std::exchange(m_owed, 0);
      reply(settle);
    }});
}

// Adds to two sums: what the next settle will pay, and the total shown since the main spin.
int32_t Local::win(int32_t amount) {
  m_owed += amount;
  return m_totalWin += amount;
}

void Local::join() {
  std::vector<uint16_t> bets(50);
  std::iota(bets.begin(), bets.end(), uint16_t(1));
  std::vector<CMD_PrizeLevel> shares;
  for (uint16_t bet = 20; bet <= 100; bet += 20) shares.push_back({bet, bet});
  constexpr int32_t kMaxGate = 1'000'000;
  // Square 15 is where the first six moves lead, and the surprise on square 8 has doubled the odds
  // by then.
  m_walk = {BoardWalk::usualBoard(), 15, 2};
  // Leaves out those six moves, so that the walk goes on with the 3 that reaches the question on
  // 18.
  m_lionMoves = {kLionMoves.begin() + 6, kLionMoves.end()};
  m_face = {7, 1, 2, 3, 4, 5, 6, 7, 8, 3, 1, 2, 3, 4, 6};
  const CMD_RecoverBonusLion walk{2, uint8_t(m_walk.position), uint8_t(m_walk.multiple), m_walk.board};
  reply(JOIN_LOBBY_COMPLETE, CMD_JoinLobbyComplete{{1, bets, kMaxGate, 0, kMaxGate, shares, shares, shares},
                                                   usualOdds(),
                                                   {.m_mainReelFace = m_face,
                                                    .m_curTotalWin = m_totalWin,
                                                    .m_curLineBet = m_lineBet,
                                                    .m_recoverState = m_recoverState,
                                                    .m_recoverBonusLion = walk}});
}

// --- main spins and the fever

slot::Face Local::faceFor(int32_t cheatKey) {
  using enum Define::Cheat;
  // Three bonus symbols, on cells 0, 3 and 6. The three bonus cheats share this face; the key
  // tells them apart in spinMain.
  const slot::Face bonusFace{8, 1, 2, 8, 1, 3, 8, 1, 1, 4, 1, 1, 5, 1, 2};
  if (cheatKey >= CHEAT_BONUS_XMAS && cheatKey <= CHEAT_BONUS_KITCHEN) return bonusFace;
  if (cheatKey >= CHEAT_FEVER_LAMP && cheatKey <= CHEAT_FEVER_LION) {
    slot::Face face{1, 6, 1, 2, 1, 2, 1, 7, 1, 4, 8, 4, 5, 6, 5};
    const uint8_t symbol = uint8_t(SYMBOL_LAMP - (cheatKey - CHEAT_FEVER_LAMP));
    // Swaps the lion with the wanted symbol. For CHEAT_FEVER_MASK, 9, the symbol is 7 - (9 - 7) =
    // 5: the X turns to fives and the old fives to lions, so that none is left outside the X to
    // spoil the fever.
    for (uint8_t& cell : face) cell = cell == symbol ? uint8_t(SYMBOL_LION) : cell == SYMBOL_LION ? symbol : cell;
    return face;
  }
  slot::Face face(Define::kCells);
  // Cells are drawn from three neighbouring symbols, starting at 1, 2 or 3, so the highest is 5.
  // About one cell in eight then becomes wild. No bonus symbol can come up here.
  const int lowest = 1 + int(3 * Next());
  for (uint8_t& cell : face) cell = uint8_t(lowest + int(3 * Next()));
  for (uint8_t& cell : face)
    if (int(8 * Next()) == 0) cell = SYMBOL_WILD;
  return face;
}

void Local::spinMain(const CMD_MainSpinReq& request) {
  constexpr int kBonusSymbols = 3;
  // A key counts for one spin, even if that spin is refused below.
  const int32_t key = std::exchange(m_cheatKey, LOCAL_CHEAT_NONE);
  // Checked before anything changes, so a refused spin leaves the money and the last round as they
  // were.
  if (m_iLocalMoney < request.m_lineBet * Define::SLOT_LINES)
    return reply(MAIN_SPIN, CMD_MainSpinAck{.m_chargeResult = Define::CODE_MONEY_NOT_ENOUGH_BET});
  m_lineBet = request.m_lineBet;
  m_iLocalMoney -= totalBet();
  m_kitchenTurn = 0;
  m_walk = {.board = BoardWalk::usualBoard()};
  m_lionMoves = kLionMoves;
  m_face = faceFor(key);
  CMD_MainSpinAck ack{.m_lineInfo = CountLineInfo(m_face, m_lineBet), .m_mainReelFace = m_face};
  m_totalWin = 0;
  ack.m_totalWin = win(winOf(ack.m_lineInfo));
  ack.m_prizeType = m_totalWin > 0 ? PRIZE_WIN : PRIZE_NOWIN;
  // Only the cheats' bonus face has three bonus symbols, so the key is a bonus key here.
  // CHEAT_BONUS_KITCHEN gives 4 + 16 - 14 = 6, PRIZE_BONUS_KITCHEN.
  if (std::ranges::count(m_face, SYMBOL_BONUS) >= kBonusSymbols)
    ack.m_prizeType = PRIZE_BONUS_XMAS + key - Define::CHEAT_BONUS_XMAS;
  // A fever replaces the prize type set above, but the line wins stay in the total.
  if (const FeverLikeInfo like = GetFeverLikeInfo(m_face); like.isFever()) {
    ack.m_prizeType = PRIZE_FEVER_GAME;
    ack.m_feverSymbol = int8_t(like.symbol);
    m_feverSymbol = uint8_t(like.symbol);
  }
  reply(MAIN_SPIN, ack);
}

void Local::spinFever() {
  // Turns cells of the stored face in place, so each fever spin goes on from the one before.
  const int turned = turnFever(m_face, m_feverSymbol, &Next);
  const bool isFull = std::ranges::count(m_face, m_feverSymbol) == Define::kCells;
  CMD_FeverSpinAck ack{.m_feverReelFace = m_face, .m_beEnd = isFull || turned == 0};
  ack.m_lineInfo = CountLineInfo(m_face, m_lineBet);
  ack.m_totalWin =
      turned == 0 ? winOf(ack.m_lineInfo) : usualOdds().m_allSamePrizeOdds.at(m_feverSymbol - 1u) * totalBet();
  // Only the last spin is credited: the lines if nothing turned, otherwise the prize for a full
  // face. The answer holds the fever's win alone, not the total since the main spin.
  if (ack.m_beEnd) win(ack.m_totalWin);
  reply(FEVER_SPIN, ack);
}

// --- the spin table and the oven

void Local::startXmas() {
  m_extraOdds = 1 + int(3 * Next());
  m_xmasItems = {1, 2, 3, 4, 5, 6, 7};
  reply(BONUS_XMAS_ODDS, CMD_BonusXmasOddsAck{m_extraOdds, m_xmasItems});
}

void Local::spinXmas() {
  // The list is empty if no odds were asked for since the start.
  if (m_xmasItems.empty()) m_xmasItems = {1, 2, 3, 4, 5, 6, 7};
  const size_t hit = size_t(Next() * double(m_xmasItems.size()));
  // The item won leaves an exit in its place, so the list keeps its length and a second hit there
  // wins nothing.
  CMD_BonusXmasSpinAck ack{.m_item = std::exchange(m_xmasItems[hit], BONUS1_EXIT), .m_hitItemIndex = int32_t(hit)};
  if (ack.m_item != BONUS1_EXIT)
    ack.m_itemWin = usualOdds().m_bonusXmasOdds.at(size_t(ack.m_item - 1)) * m_extraOdds * totalBet();
  ack.m_totalWin = win(ack.m_itemWin);
  ack.m_bonusXmasPanelList = m_xmasItems;
  reply(BONUS_XMAS_SPIN, ack);
}

void Local::spinKitchen() {
  // The script ignores which dish was chosen. After a main spin the first dish is a 1 and the
  // second a 6, which ends the round but is paid by its odds too.
  static const std::vector<int32_t> kFoods{1, 6, 3, 6};
  CMD_BonusKitchenSpinAck ack{.m_resultItem = kFoods.at(m_kitchenTurn++)};
  ack.m_beEnd = ack.m_resultItem == Define::BONUS3_BAD_CHIKEN;
  if (ack.m_beEnd) ack.m_resultItemList = kFoods;
  ack.m_itemWin = usualOdds().m_bonusKitchenOdds.at(size_t(ack.m_resultItem - 1)) * totalBet();
  ack.m_totalWin = win(ack.m_itemWin);
  reply(BONUS_KITCHEN_SPIN, ack);
}

// --- the board walk

void Local::spinLion() {
  // There must be a move left, as front() on an empty deque is undefined; each main spin refills
  // the list.
  const int steps = m_lionMoves.front();
  m_lionMoves.pop_front();
  CMD_BonusLionSpinAck ack = m_walk.move(steps, totalBet(), &Next);
  ack.m_totalWin = win(ack.m_itemWin);
  reply(BONUS_LION_SPIN, ack);
}

}  // namespace Harrowind
