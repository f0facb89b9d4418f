#include <algorithm>
#include <any>

#include "backend/slots/sent.h"
#include "backend/slots/slot_host.h"
#include "games/slots/harrowind/rules/board_walk.h"

namespace backend::harrowind {
namespace {

using namespace Harrowind;
using enum Protocol::Command;
using enum Define::PrizeType;
using enum Define::Symbol;

const std::vector<uint16_t> lineBets{1, 2, 3, 4, 5, 6, 8, 10, 20, 30, 40, 50, 100, 200, 500};

// How often each cell of a reel shows each symbol; the outer reels have no wild.
constexpr int outerWeights[] = {0, 38, 62, 98, 140, 160, 165, 165, 21};
constexpr int innerWeights[] = {0, 38, 62, 98, 140, 160, 165, 165, 21, 0, 5};
constexpr int patternWeights[] = {0, 1, 3, 9, 24, 50, 80, 100};
constexpr double patternChance = 1. / 90;

constexpr int foodWeights[] = {0, 1, 2, 4, 9, 34, 56}, multiplierWeights[] = {0, 7, 3, 1};
constexpr struct {
  const char* deal;
  int32_t prize;
  int weight;
} bonuses[] = {{"gifts", PRIZE_BONUS_XMAS, 5}, {"walk", PRIZE_BONUS_LION, 1}, {"oven", PRIZE_BONUS_KITCHEN, 5}};
constexpr int fewestBonusSymbols = 3, longestMove = 5;

struct Extras {  // of a main spin
  int32_t prize = PRIZE_NOWIN;
  std::vector<CMD_LineInfo> lines;
  uint8_t feverSymbol = 0;
};

struct Progress {  // of the special round that a main spin has led to
  slot::Face feverFace;
  std::vector<uint8_t> feverNumbers = std::vector<uint8_t>(Define::kCells);
  bool isPlayed = false;                 // a step of it, which is settled apart
  int32_t multiplier = 0, hitIndex = 0;  // no multiplier: it is still to be spun for
  std::vector<int32_t> gifts;
  BoardWalk walk;
  int lastMove = 1;
  std::vector<int32_t> dishes = std::vector<int32_t>(Define::kDishes);
};

class Host : public SlotHost {
 public:
  explicit Host(Seat& seat) : SlotHost(seat) {}

  void joined() override {
    const Limits& limits = m_seat.theme().limits;
    const Round& r = round();
    const Progress& p = m_progress;
    const int32_t maxGate = limits.maxGate > 0 ? int32_t(limits.maxGate) : INT32_MAX;
    CMD_RecoverData recovery{.m_mainReelFace = r.main.face.empty() ? restingFace() : flat(r.main.face),
                             .m_curTotalWin = int32_t(r.totalWin()),
                             .m_curLineBet = int32_t(r.lineBet),
                             .m_recoverState = recoverState(),
                             .m_feverReelFace = p.feverFace,
                             .m_lastHitNum = p.feverNumbers,
                             .m_feverSymbol = r.main.face.empty() ? uint8_t(0) : extras().feverSymbol};
    recovery.m_recoverBonusXmas = {
        .m_bonusXmasState = p.multiplier ? Define::RECOVER_BONUS1_SPIN_REQ : Define::RECOVER_BONUS1_ODDS_REQ,
        .m_bonusXmasExtraOdds = uint8_t(p.multiplier),
        .m_bonusXmasHitItemIndex = p.hitIndex,
        .m_bonusXmasPanelList = p.gifts};
    recovery.m_recoverBonusLion = {uint8_t(p.lastMove), uint8_t(p.walk.position), uint8_t(p.walk.multiple),
                                   p.walk.board};
    recovery.m_recoverBonusKitchen.m_bonusKitchenItem = p.dishes;
    m_seat.reply(
        JOIN_LOBBY_COMPLETE,
        CMD_JoinLobbyComplete{{uint16_t(limits.ratio), lineBets, maxGate, int32_t(limits.minGate), maxGate, {}, {}, {}},
                              usualOdds(),
                              recovery});
  }

  void command(Message& in) override {
    switch (in.type) {
      case MAIN_SPIN:
        return spinMain(in.read<CMD_MainSpinReq>());
      case FEVER_SPIN:
        return spinFever();
      case BONUS_XMAS_ODDS:
        return spinMultiplier();
      case BONUS_XMAS_SPIN:
        return spinGift();
      case BONUS_LION_START_INFO:
        if (isIn("walk")) m_seat.reply(in.type, CMD_BonusLionStartInfoAck{m_progress.walk.board});
        return;
      case BONUS_LION_SPIN:
        return walk();
      case BONUS_KITCHEN_SPIN:
        return bake(in.read<CMD_BonusKitchenSpinReq>().m_selectIndex);
      case MAIN_SETTLE:
      case FEVER_SETTLE:
      case BONUS_XMAS_SETTLE:
      case BONUS_KITCHEN_SETTLE:
      case BONUS_LION_SETTLE:
        if (in.type == settleRequest() && settle()) m_seat.reply(in.type);
        return;
      case DEBUG_CHEAT:
        return cheat(in.i32());
    }
  }

  std::optional<Frame> nextRequest() override {
    if (round().isSpinning) return frameOf(settleRequest());
    if (isIn("fever")) return frameOf(FEVER_SPIN);
    if (isIn("gifts")) return frameOf(m_progress.multiplier ? BONUS_XMAS_SPIN : BONUS_XMAS_ODDS);
    if (isIn("walk")) return frameOf(BONUS_LION_SPIN);
    if (isIn("oven")) {
      const auto covered = std::ranges::find(m_progress.dishes, 0);
      return frameOf(BONUS_KITCHEN_SPIN,
                     uint8_t(covered == m_progress.dishes.end() ? 0 : covered - m_progress.dishes.begin()));
    }
    return frameOf(MAIN_SPIN, CMD_MainSpinReq{.m_lineBet = lineBets[0]});
  }

 private:
  // --- main spins

  void spinMain(const CMD_MainSpinReq& request) {
    const int32_t lineBet = request.m_lineBet;
    const bool isOffered = request.m_selectLine == Define::SLOT_LINES && std::ranges::count(lineBets, lineBet);
    const Refusal refusal = isOffered ? spin(lineBet, lineBet * Define::SLOT_LINES) : Refusal::Illegal;
    if (refusal != Refusal::None) return m_seat.reply(MAIN_SPIN, CMD_MainSpinAck{.m_chargeResult = codeOf(refusal)});
    const Extras& drawn = extras();
    m_progress = {.feverFace = flat(round().main.face), .walk = {.board = drawBoard()}};
    m_seat.reply(MAIN_SPIN, CMD_MainSpinAck{.m_prizeType = drawn.prize,
                                            .m_totalWin = int32_t(round().main.win.total),
                                            .m_lineInfo = drawn.lines,
                                            .m_mainReelFace = m_progress.feverFace,
                                            .m_feverSymbol = int8_t(drawn.feverSymbol)});
  }

  static Define::ChargeResult codeOf(Refusal refusal) {
    if (refusal == Refusal::NoCredit) return Define::CODE_MONEY_NOT_ENOUGH_BET;
    if (refusal == Refusal::AboveGate) return Define::CODE_MONEY_OVER_MAX_GATE;
    return refusal == Refusal::BelowGate ? Define::CODE_MONEY_UNDER_MIN_GATE : Define::CODE_BASE_SERVER_CHARGE_FAILED;
  }

  // A pattern that was put in is a fever if its symbol lies nowhere else; otherwise it has only teased.
  Spin play(bool) override {
    Chance& chance = m_seat.chance();
    slot::Face face;
    for (int cell = 0; cell < Define::kCells; ++cell) {
      const bool isOuter = cell < slot::kRows || cell >= Define::kCells - slot::kRows;
      face.push_back(uint8_t(isOuter ? weighted(chance, outerWeights) : weighted(chance, innerWeights)));
    }
    if (happens(chance, patternChance)) {
      const uint8_t symbol = uint8_t(weighted(chance, patternWeights));
      for (const uint8_t cell : oneOf(chance, Define::FEVER_PATTERN)) face[cell] = symbol;
    }
    Extras drawn{.lines = CountLineInfo(face, int32_t(round().lineBet))};
    std::erase_if(drawn.lines, [](const CMD_LineInfo& line) { return line.m_lineWin == 0; });
    Spin spin;
    for (int reel = 0; reel < slot::kReels; ++reel)
      spin.face.emplace_back(face.begin() + reel * slot::kRows, face.begin() + (reel + 1) * slot::kRows);
    spin.win.total = winOf(drawn.lines);
    drawn.prize = spin.win.total > 0 ? PRIZE_WIN : PRIZE_NOWIN;
    if (const FeverLikeInfo like = GetFeverLikeInfo(face); like.isFever()) {
      spin.bonus = "fever";
      drawn.prize = PRIZE_FEVER_GAME;
      drawn.feverSymbol = uint8_t(like.symbol);
    } else if (std::ranges::count(face, SYMBOL_BONUS) >= fewestBonusSymbols) {
      std::vector<int> weights;
      for (const auto& bonus : bonuses) weights.push_back(bonus.weight);
      const auto& bonus = bonuses[weighted(chance, weights)];
      spin.bonus = bonus.deal;
      drawn.prize = bonus.prize;
    }
    spin.more = std::move(drawn);
    return spin;
  }

  // "fever1" to "fever7" are the test panel's, by symbol.
  bool knows(std::string_view deal) const override {
    return SlotHost::knows(deal) || (deal.size() == 6 && deal.starts_with("fever"));
  }
  bool shows(const Spin& spin, std::string_view deal) const override {
    if (deal == "teaser") return spin.bonus.empty() && GetFeverLikeInfo(flat(spin.face)).symbol > 0;
    if (deal.size() == 6 && deal.starts_with("fever"))
      return std::any_cast<const Extras&>(spin.more).feverSymbol == deal.back() - '0';
    return SlotHost::shows(spin, deal);
  }

  void cheat(int32_t key) {
    using enum Define::Cheat;
    if (key == CHEAT_NO_WIN) m_seat.wish = "lose";
    if (key == CHEAT_MAIN_SLOT_WIN) m_seat.wish = "win";
    if (key >= CHEAT_FEVER_LAMP && key <= CHEAT_FEVER_LION)
      m_seat.wish = "fever" + std::to_string(SYMBOL_LAMP - (key - CHEAT_FEVER_LAMP));
    if (key >= CHEAT_BONUS_XMAS && key <= CHEAT_BONUS_KITCHEN) m_seat.wish = bonuses[key - CHEAT_BONUS_XMAS].deal;
  }

  // --- special rounds

  bool isIn(std::string_view bonus) const { return stage() == Stage::Bonus && round().main.bonus == bonus; }
  bool mayPlay(std::string_view bonus) const { return isIn(bonus) && !round().isSpinning; }

  int32_t recoverState() const {
    if (stage() != Stage::Bonus) return Define::RECOVER_MAIN_GAME;
    return Define::RECOVER_FEVER_GAME + extras().prize - PRIZE_FEVER_GAME;
  }

  uint8_t settleRequest() const {
    if (!m_progress.isPlayed) return MAIN_SETTLE;
    switch (extras().prize) {
      case PRIZE_FEVER_GAME:
        return FEVER_SETTLE;
      case PRIZE_BONUS_XMAS:
        return BONUS_XMAS_SETTLE;
      case PRIZE_BONUS_LION:
        return BONUS_LION_SETTLE;
      default:
        return BONUS_KITCHEN_SETTLE;
    }
  }

  void win(int32_t amount, bool isOver) {
    m_progress.isPlayed = true;
    winBonus(amount, isOver);
  }

  void spinFever() {
    if (!mayPlay("fever")) return;
    const uint8_t symbol = extras().feverSymbol;
    slot::Face& face = m_progress.feverFace;
    const slot::Face before = face;
    const int turned = turnFever(face, symbol, chance());
    uint8_t number = uint8_t(std::ranges::count(before, symbol));
    for (size_t cell = 0; cell < face.size(); ++cell)
      m_progress.feverNumbers[cell] = face[cell] == symbol && before[cell] != symbol ? ++number : 0;

    const bool isFull = std::ranges::count(face, symbol) == Define::kCells;
    CMD_FeverSpinAck ack{
        .m_feverReelFace = face, .m_lastHitNum = m_progress.feverNumbers, .m_beEnd = isFull || turned == 0};
    if (ack.m_beEnd) {
      ack.m_lineInfo = CountLineInfo(face, int32_t(round().lineBet));
      ack.m_totalWin =
          isFull ? usualOdds().m_allSamePrizeOdds.at(symbol - 1u) * int32_t(round().bet) : winOf(ack.m_lineInfo);
    }
    win(ack.m_totalWin, ack.m_beEnd);
    m_seat.reply(FEVER_SPIN, ack);
  }

  void spinMultiplier() {
    if (!mayPlay("gifts") || m_progress.multiplier) return;
    m_progress.multiplier = weighted(m_seat.chance(), multiplierWeights);
    for (int32_t gift = 1; gift <= Define::kGifts; ++gift) m_progress.gifts.push_back(gift);
    mix(m_seat.chance(), m_progress.gifts);
    win(0, false);
    m_seat.reply(BONUS_XMAS_ODDS, CMD_BonusXmasOddsAck{m_progress.multiplier, m_progress.gifts});
  }

  void spinGift() {
    if (!mayPlay("gifts") || !m_progress.multiplier) return;
    std::vector<int32_t>& gifts = m_progress.gifts;
    m_progress.hitIndex = roll(m_seat.chance(), gifts.size());
    const int32_t gift = std::exchange(gifts[size_t(m_progress.hitIndex)], Define::BONUS1_EXIT);
    const bool isExit = gift == Define::BONUS1_EXIT;
    const int32_t amount =
        isExit ? 0 : usualOdds().m_bonusXmasOdds.at(size_t(gift - 1)) * m_progress.multiplier * int32_t(round().bet);
    win(amount, isExit || std::ranges::count(gifts, Define::BONUS1_EXIT) == Define::kGifts);
    m_seat.reply(BONUS_XMAS_SPIN,
                 CMD_BonusXmasSpinAck{gift, amount, int32_t(round().totalWin()), m_progress.hitIndex, gifts});
  }

  // The first half of the board may double the odds, the second brings gifts; a question leads back.
  std::vector<uint32_t> drawBoard() {
    std::vector<uint32_t> board(Define::kSquares);
    const auto put = [&](Define::BoardItem item, int from, int to) {
      board[size_t(between(m_seat.chance(), from, to))] = item;
    };
    put(Define::BONUS2_SUPRIZE, 4, 9);
    put(Define::BONUS2_SUPRIZE, 10, 14);
    put(Define::BONUS2_QUESTION, 15, 20);
    return board;
  }

  void walk() {
    if (!mayPlay("walk")) return;
    m_progress.lastMove = between(m_seat.chance(), 1, longestMove);
    CMD_BonusLionSpinAck ack = m_progress.walk.move(m_progress.lastMove, int32_t(round().bet), chance());
    win(ack.m_itemWin, m_progress.walk.isOver());
    ack.m_totalWin = int32_t(round().totalWin());
    m_seat.reply(BONUS_LION_SPIN, ack);
  }

  void bake(uint8_t dish) {
    std::vector<int32_t>& dishes = m_progress.dishes;
    if (!mayPlay("oven") || dish >= dishes.size()) return;
    if (!std::ranges::count(dishes, 0)) dishes.assign(dishes.size(), 0);  // the next row
    if (dishes[dish]) return;
    const int32_t food = dishes[dish] = weighted(m_seat.chance(), foodWeights);
    const bool isBurnt = food == Define::BONUS3_BAD_CHIKEN;
    const int32_t amount = usualOdds().m_bonusKitchenOdds.at(size_t(food - 1)) * int32_t(round().bet);
    win(amount, isBurnt);
    m_seat.reply(BONUS_KITCHEN_SPIN, CMD_BonusKitchenSpinAck{food, isBurnt, amount, int32_t(round().totalWin()),
                                                             isBurnt ? dishes : std::vector<int32_t>{}});
  }

  Draw chance() const {
    return [&chance = m_seat.chance()] { return fraction(chance); };
  }
  const Extras& extras() const { return std::any_cast<const Extras&>(round().main.more); }
  static slot::Face restingFace() { return {7, 1, 2, 3, 4, 5, 6, 7, 4, 3, 1, 2, 3, 4, 6}; }

  Progress& m_progress = m_seat.kept<Progress>();
};

const bool isHosted = addGame({.name = Protocol::kGameName,
                               .kind = "Slot",
                               .deals = {"teaser", "fever", "gifts", "walk", "oven"},
                               .countsRepeats = true,
                               .host = hostOf<Host>,
                               .title = "Harrowind"});

}  // namespace
}  // namespace backend::harrowind
