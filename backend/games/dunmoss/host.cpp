#include <algorithm>
#include <numeric>

#include "backend/round/round_host.h"
#include "games/slots/dunmoss/rules/grid.h"

namespace backend::dunmoss {
namespace {

using namespace Dunmoss;
using slot::ErrorCode;

const std::vector<int32_t> lineBets{1, 2, 3, 4, 5, 6, 8, 10, 20, 30, 40, 50, 100};
constexpr int32_t doubleMaxBet = 100'000, doubleBetTime = 10;
constexpr int allDifferentOdds = 40;  // times the bet
constexpr int fruitWeights[kFruits] = {3, 4, 7, 10, 13, 17, 19, 21, 6};
constexpr int featureChance = 400, freeChance = 110, hintChance = 30;  // one in so many: cells, and spins
constexpr int hintStep = 10, surelyFree = 100;                         // the wheel is nearer after each vain hint
constexpr int prizeWeights[] = {30, 14, 24, 10, 16, 6};
constexpr int timesWeights[kFields] = {10, 6, 8, 4, 10, 2, 8, 6, 10, 1, 8, 4};

const std::vector<int32_t> lineOdds{1000, 300, 100, 100, 50, 25, 18, 12, 10, 40, 2};
const std::vector<int32_t> doubleOdds{20, 10, 4, 6, 5, 4, 3, 3, 2, 2};
const std::vector<int32_t> anywhereOdds[kFruits] = {
    {8, 40, 200, 1000, 2000, 4000, 8000}, {5, 25, 120, 600, 1500, 3000, 6000}, {2, 10, 50, 250, 1000, 2000, 5000},
    {0, 6, 30, 150, 600, 1500, 4000},     {0, 4, 16, 80, 400, 1200, 3000},     {0, 0, 8, 40, 250, 1000, 2500},
    {0, 0, 6, 30, 200, 800, 2000},        {0, 0, 5, 25, 150, 600, 1600},       {0, 0, 25, 100, 400, 1200, 3000}};

int32_t anywhere(uint8_t symbol, int count) { return count < 3 ? 0 : anywhereOdds[symbol][size_t(count - 3)]; }

pX47_LineInfo lineWin(const slot::Face& face, int line) {
  std::vector<uint8_t> cells;
  for (const int cell : kLineCells[size_t(line)]) cells.push_back(face[size_t(cell)]);
  const auto isAll = [&cells](auto fits) {
    return std::ranges::all_of(cells, [&](uint8_t symbol) { return symbol == WILD || fits(symbol); });
  };
  const auto won = [line](uint8_t symbol, int length) {
    const int32_t odds = lineOdds[size_t(rowOf(symbol, length))];
    return pX47_LineInfo{uint8_t(line), odds, 0, uint8_t(length), symbol};
  };
  for (uint8_t fruit = 0; fruit < kFruits; ++fruit)
    if (isAll([fruit](uint8_t symbol) { return symbol == fruit; })) return won(fruit, int(cells.size()));
  if (isAll([](uint8_t symbol) { return symbol <= RED_SEVEN; })) return won(MIXED_SEVENS, int(cells.size()));
  return cells[0] == CHERRY ? won(CHERRY, 1) : pX47_LineInfo{};
}

pX47_GameResult resultOf(slot::Face face, int64_t lineBet, int factor = 1) {
  pX47_GameResult result{.m_vecReelMatrix = std::move(face)};
  const slot::Face& cells = result.m_vecReelMatrix;
  for (int line = 0; line < kLines; ++line) {
    pX47_LineInfo win = lineWin(cells, line);
    if (!win.m_iOdds) continue;
    result.m_iWin += win.m_iLineWin = int32_t(win.m_iOdds * lineBet) * factor;
    result.m_vecLineInfo.push_back(win);
  }
  for (uint8_t fruit = 0; fruit < kFruits; ++fruit) {
    std::vector<uint8_t> places;
    for (const uint8_t symbol : cells) places.push_back(symbol == fruit || symbol == WILD);
    const int count = int(std::ranges::count(places, 1));
    const int32_t odds = std::ranges::count(cells, fruit) ? anywhere(fruit, count) : 0;
    if (!odds) continue;
    const int32_t win = int32_t(odds * lineBet) * factor;
    result.m_vecAnypayInfo.push_back({fruit, odds, win, places});
    result.m_iWin += win;
  }
  std::vector<uint8_t> sorted = cells;
  std::ranges::sort(sorted);
  if (std::ranges::adjacent_find(sorted) == sorted.end() && sorted.back() < kFruits)
    result.m_iWin += result.m_iAllDifferentWin = int32_t(allDifferentOdds * kLines * lineBet) * factor;
  return result;
}

struct Drawn {  // of a spin, beside its last face
  pX47_GameResult first, burnt;
  bool burns = false, isHinted = false;
  int32_t prize = X2;
};

struct Doubling {
  int64_t stake = 0;  // what can be doubled, or is at stake
  int64_t win = 0;
  uint8_t banker = 0;
  enum { Open, Started, Spun } step = Open;
};

// Nine cells that draw each by itself. Cells on fire draw once more, and only in the main game both faces pay.
class Host : public RoundHost {
 public:
  explicit Host(Seat& seat)
      : RoundHost(seat, {"lose", "1-5", "5-10", "10-15", "15-20", "20-30", "30-", "feature", "features", "free",
                         "free10", "same", "different"}) {
    m_jackpot.emplace(seat, 11,
                      SharedJackpot::Protocol{Dunmoss_U2G_JPGAME_START_REQ, Dunmoss_U2G_JPGAME_SPIN_REQ,
                                              Dunmoss_U2G_JPGAME_SETTLE_REQ, Dunmoss_G2U_JPGAME_START_ACK,
                                              Dunmoss_G2U_JPGAME_SPIN_ACK, Dunmoss_G2U_JPGAME_SETTLE_ACK,
                                              Dunmoss_G2U_BROADCAST_JP_ACK, PLAYER_GAME_TYPE_JPGAME});
  }

  void joined() override {
    const Limits& limits = m_seat.theme().limits;
    const Round& r = round();
    JoinLobbyAck ack{.m_iIniCommandCnt = firstCount, .m_iResetCommandCnt = counterPeriod};
    ack.m_themeSetting = {limits.ratio,     int32_t(limits.maxGate), int32_t(limits.minGate),
                          lineBets.front(), lineBets.back(),         doubleMaxBet,
                          lineBets,         doubleBetTime,           m_jackpot->levels()};
    ack.m_gameSetting = {lineOdds, {std::begin(anywhereOdds), std::end(anywhereOdds)}, doubleOdds};
    const int32_t next = stage() == Stage::FreeWon || stage() == Stage::Free ? state() : PLAYER_GAME_TYPE_MAINGAME;
    ack.m_recoverData = {next,
                         r.last.face.empty() ? slot::Face{6, 4, 5, 7, 0, 4, 5, 6, 8} : flat(r.last.face),
                         int32_t(r.lineBet),
                         int32_t(r.totalWin()),
                         int8_t(r.freeSpins),
                         int8_t(r.freeSpins - r.freePlayed),
                         int8_t(r.freePlayed ? drawnOf(r.last).prize : X2)};
    ack.m_vecJPBroadcastValue = m_jackpot->values();
    ack.m_iListenPercent = m_nearness;
    ack.m_iJpMode = m_jackpot->mode();
    m_seat.reply(Dunmoss_G2U_JOIN_LOBBY_COMPLETE, 0, ack);
  }

  void deal(std::string_view what) override {
    if (what == "double")
      m_seat.wish = what;  // of the next doubling
    else
      RoundHost::deal(what);
  }

  bool rests() const override { return RoundHost::rests() && m_doubling.step == Doubling::Open; }

  // Who leaves a doubling before its reels were drawn has not played it.
  void left() override {
    if (m_doubling.step == Doubling::Started) m_seat.purse().refund(m_doubling.stake);
    if (m_doubling.step == Doubling::Spun) m_seat.purse().settle();
    m_doubling = {};
    RoundHost::left();
  }

  void command(Message& in) override {
    if (m_jackpot->command(in)) return;
    if (in.type == Dunmoss_U2G_CHEAT_REQ) return cheat(in.i32());
    const ErrorCode code = carryOut(in, in.type - (Dunmoss_U2G_SPIN_REQ - Dunmoss_G2U_SPIN_ACK));
    if (code != ErrorCode::NONE) m_seat.reply(in.type - 100, code, m_counter);
  }

  std::optional<Frame> nextRequest() override {
    const int32_t counter = m_counter + 1;
    if (round().isSpinning)
      return frameOf(round().freePlayed ? Dunmoss_U2G_FREEGAME_SETTLE_REQ : Dunmoss_U2G_SPIN_SETTLE_REQ, counter);
    if (stage() == Stage::FreeWon) return frameOf(Dunmoss_U2G_FREEGAME_START_REQ, counter);
    if (stage() == Stage::Free)
      return frameOf(Dunmoss_U2G_FREEGAME_SPIN_REQ, int8_t(round().freeSpins - round().freePlayed), counter);
    if (stage() == Stage::Jackpot) return m_jackpot->nextRequest();
    return frameOf(Dunmoss_U2G_SPIN_REQ, lineBets[0], kLines, counter);
  }

 private:
  ErrorCode carryOut(Message& in, int ack) {
    const auto isDone = [](bool is) { return is ? ErrorCode::NONE : ErrorCode::PLAYER_STATE; };
    switch (in.type) {
      case Dunmoss_U2G_SPIN_REQ: {
        const int32_t lineBet = in.i32(), lines = in.i32();
        m_counter = in.i32();
        return lines == kLines ? spinMain(lineBet) : ErrorCode::PLAYER_BET_OUT_OF_RANGE;
      }
      case Dunmoss_U2G_FREEGAME_SPIN_REQ:
        in.read<int8_t>();
        m_counter = in.i32();
        return isDone(spinFreely());
      case Dunmoss_U2G_DOUBLE_START_REQ:
      case Dunmoss_U2G_DOUBLE_SPIN_REQ: {
        const int32_t value = in.i32();
        m_counter = in.i32();
        return in.type == Dunmoss_U2G_DOUBLE_START_REQ ? startDoubling(value) : spinDoubling(value);
      }
      default:
        m_counter = in.i32();
    }
    if (in.type == Dunmoss_U2G_FREEGAME_START_REQ) {
      if (!startFree()) return ErrorCode::PLAYER_STATE;
      m_seat.answer(ack, 0, m_counter, state(), int8_t(round().freeSpins));
    } else if (in.type == Dunmoss_U2G_DOUBLE_SETTLE_REQ) {
      if (m_doubling.step != Doubling::Spun) return ErrorCode::PLAYER_NOT_NEED_SETTLE;
      m_seat.purse().settle();
      m_doubling = {.stake = m_doubling.win};
      m_seat.answer(ack, 0, m_counter, state());
    } else {
      if (in.type != Dunmoss_U2G_SPIN_SETTLE_REQ && in.type != Dunmoss_U2G_FREEGAME_SETTLE_REQ)
        return ErrorCode::PLAYER_STATE;
      if (!settle()) return ErrorCode::PLAYER_NOT_NEED_SETTLE;
      m_doubling = {.stake = stage() == Stage::Main ? round().totalWin() : 0};
      m_seat.answer(ack, 0, m_counter, state());
    }
    return ErrorCode::NONE;
  }

  ErrorCode spinMain(int32_t lineBet) {
    if (m_seat.wish == "double") m_seat.wish.clear();
    const ErrorCode code = spinAt(lineBet, lineBets, kLines);
    if (code != ErrorCode::NONE) return code;
    m_doubling = {};
    const Round& r = round();
    const Drawn& drawn = drawnOf(r.last);
    if (r.freeSpins)
      m_nearness = 0;
    else if (drawn.isHinted)
      m_nearness = std::min(m_nearness + hintStep, surelyFree);
    m_seat.answer(
        Dunmoss_G2U_SPIN_ACK, 0, m_counter,
        MainSpinAck{state(), drawn.burns, int32_t(r.last.win.total), drawn.first, drawn.burnt, drawn.isHinted});
    return code;
  }

  bool spinFreely() {
    if (!spinFree()) return false;
    const Round& r = round();
    const Drawn& drawn = drawnOf(r.last);
    m_seat.answer(Dunmoss_G2U_FREEGAME_SPIN_ACK, 0, m_counter,
                  FreeSpinAck{state(), int8_t(r.freeSpins - r.freePlayed), drawn.prize, drawn.burns,
                              int32_t(r.totalWin()), int32_t(r.freeWin), drawn.first.m_vecReelMatrix,
                              int32_t(r.last.win.total), drawn.burns ? drawn.burnt : drawn.first});
    return true;
  }

  // --- doubling: the chosen reel has to beat the banker's symbol, and three equal ones pay whatever he has

  ErrorCode startDoubling(int32_t stake) {
    if (!RoundHost::rests() || m_doubling.step != Doubling::Open) return ErrorCode::PLAYER_STATE;
    if (stake < 1 || stake != m_doubling.stake) return ErrorCode::PLAYER_DOUBLE_WRONG_BET;
    if (stake >= doubleMaxBet) return ErrorCode::PLAYER_DOUBLE_OVER_MAXGATE;
    if (m_seat.purse().chargeMore(stake) != Refusal::None) return ErrorCode::PLAYER_MONEY_NOT_ENOUGH_BET;
    m_doubling.step = Doubling::Started;
    m_doubling.banker = uint8_t(roll(m_seat.chance(), kFruits));
    m_seat.answer(Dunmoss_G2U_DOUBLE_START_ACK, 0, m_counter, int32_t(PLAYER_GAME_TYPE_DOUBLEGAME), m_doubling.banker);
    return ErrorCode::NONE;
  }

  ErrorCode spinDoubling(int32_t choice) {
    if (m_doubling.step != Doubling::Started) return ErrorCode::PLAYER_STATE;
    if (choice < LEFT || choice > RIGHT) return ErrorCode::PLAYER_UNKNOW_DOUBLETYPE;
    const bool mustWin = m_seat.wish == "double";
    if (mustWin) m_seat.wish.clear();
    DoubleSpinAck ack;
    do ack = drawDoubling(size_t(choice));
    while (mustWin && !ack.m_iDoubleWin);
    m_doubling.step = Doubling::Spun;
    m_doubling.win = ack.m_iDoubleWin;
    m_seat.purse().owe(m_doubling.win);
    m_seat.answer(Dunmoss_G2U_DOUBLE_SPIN_ACK, 0, m_counter, ack);
    return ErrorCode::NONE;
  }

  DoubleSpinAck drawDoubling(size_t choice) {
    slot::Face reels;
    for (int reel = 0; reel < 3; ++reel) reels.push_back(uint8_t(roll(m_seat.chance(), kFruits)));
    DoubleSpinAck ack{.m_iState = PLAYER_GAME_TYPE_DOUBLEGAME, .m_vecDoubleReelMartix = reels};
    const int32_t stake = int32_t(m_doubling.stake);
    const bool isMixed = std::ranges::all_of(reels, [](uint8_t symbol) { return symbol <= RED_SEVEN; });
    if (isAllSame(reels) || isMixed) {
      const uint8_t symbol = isAllSame(reels) ? reels[0] : MIXED_SEVENS;
      const int32_t odds = doubleOdds[size_t(rowOf(symbol, 3))];
      ack.m_strDoubleLineInfo = {0, odds, odds * stake, 3, symbol};
      ack.m_iDoubleWin = odds * stake;
    } else if (reels[choice] < m_doubling.banker) {
      ack.m_iDoubleWin = 2 * stake;
    }
    return ack;
  }

  // --- drawing

  Spin play(bool isFree) override {
    Chance& chance = m_seat.chance();
    const auto fruit = [&chance] { return uint8_t(weighted(chance, fruitWeights)); };
    const int64_t lineBet = round().lineBet;
    Spin spin;
    Drawn drawn;
    slot::Face face(kCells);
    std::ranges::generate(face, fruit);
    if (sought() == "same") std::ranges::fill(face, fruit());
    if (sought() == "different") {
      std::iota(face.begin(), face.end(), uint8_t(0));
      mix(chance, face);
    }
    const auto put = [&](uint8_t symbol, int count) {
      for (int left = count; left > 0;) {
        uint8_t& cell = face[size_t(roll(chance, kCells))];
        if (cell < kFruits) cell = symbol, --left;
      }
    };
    int factor = 1;
    if (isFree) {
      drawn.prize = weighted(chance, prizeWeights);
      if (drawn.prize <= X3)
        factor = drawn.prize == X2 ? 2 : 3;
      else
        put(drawn.prize <= WILD_2 ? WILD : FEATURE, drawn.prize % 2 ? 2 : 1);
    } else if (sought() == "feature" || sought() == "features") {
      put(FEATURE, sought() == "feature" ? 1 : 2);
    } else if (sought().starts_with("free")) {
      win(spin, drawn, face);
    } else if (sought().empty() || sought() == "lose") {
      for (uint8_t& cell : face)
        if (!roll(chance, featureChance)) cell = FEATURE;
      drawn.isHinted = !roll(chance, hintChance);
      if (!roll(chance, freeChance) || (drawn.isHinted && m_nearness >= surelyFree)) win(spin, drawn, face);
    }
    drawn.first = resultOf(face, lineBet, factor);
    spin.win.total = drawn.first.m_iWin;
    if (const std::vector<int> burning = burningCells(face); !burning.empty()) {
      for (const int cell : burning) face[size_t(cell)] = fruit();
      drawn.burns = true;
      drawn.burnt = resultOf(face, lineBet, factor);
      spin.win.total = (isFree ? 0 : spin.win.total) + drawn.burnt.m_iWin;
    }
    for (int reel = 0; reel < 3; ++reel) spin.face.emplace_back(face.begin() + 3 * reel, face.begin() + 3 * reel + 3);
    spin.more = drawn;
    return spin;
  }

  // The wheel's picture in the centre. No cell burns it away.
  void win(Spin& spin, Drawn& drawn, slot::Face& face) const {
    for (uint8_t& cell : face)
      if (cell == FEATURE) cell = ORANGE;
    face[kCentre] = FREESPIN;
    drawn.isHinted = true;
    spin.freeSpins = kFreeTimes[size_t(weighted(m_seat.chance(), timesWeights))];
  }

  bool shows(const Spin& spin, std::string_view deal) const override {
    const Drawn& drawn = drawnOf(spin);
    const int64_t times = spin.win.total / round().bet;
    const bool isPlain = !spin.freeSpins && !drawn.burns;
    if (deal == "feature" || deal == "features")
      return cellsOf(FEATURE, drawn.first.m_vecReelMatrix).size() == (deal == "feature" ? 1 : 2);
    if (deal == "free10") return spin.freeSpins == 10;
    if (deal == "same") return isAllSame(drawn.first.m_vecReelMatrix);
    if (deal == "different") return drawn.first.m_iAllDifferentWin > 0;
    if (const size_t dash = deal.find('-'); dash != deal.npos) {
      const std::string to(deal.substr(dash + 1));
      return isPlain && times >= std::stoi(std::string(deal.substr(0, dash))) && (to.empty() || times < std::stoi(to));
    }
    return (isPlain || deal == "free") && RoundHost::shows(spin, deal);
  }

  static const Drawn& drawnOf(const Spin& spin) { return *std::any_cast<Drawn>(&spin.more); }

  int32_t state() const {
    const Stage next = stage();
    if (next == Stage::Jackpot) return PLAYER_GAME_TYPE_JPGAME;
    return next == Stage::FreeWon ? PLAYER_GAME_TYPE_FREE_START
           : next == Stage::Free  ? PLAYER_GAME_TYPE_FREEGAME
                                  : PLAYER_GAME_TYPE_MAINGAME;
  }

  struct Kept {
    Doubling doubling;
    int nearness = 0;
  };
  Kept& m_kept = m_seat.kept<Kept>();
  Doubling& m_doubling = m_kept.doubling;
  int& m_nearness = m_kept.nearness;
};

const bool isHosted = addGame({.name = kGameName,
                               .kind = "Slot",
                               .deals = {"free", "feature", "different", "same", "double", "jackpot"},
                               .host = hostOf<Host>,
                               .title = "Dunmoss"});

}  // namespace
}  // namespace backend::dunmoss
