#include <algorithm>
#include <numeric>

#include "backend/round/round_host.h"
#include "framework/game/core/result_codes.h"
#include "games/slots/common/rules/rows_from_top.h"
#include "games/slots/tiravel/rules/result.h"

namespace backend::tiravel {
namespace {

using enum Tiravel_Protocol::Command;
using enum Tiravel_Protocol::OwnCommand;
using enum Tiravel_Protocol::Symbol;

constexpr int kLines = Tiravel_Protocol::kLines, kFreeCount = Tiravel_Protocol::kFreeCount;
constexpr int eggOdds[] = {1, 3, 10, 50};                    // for two to five, times the bet
constexpr double dinosaurChance[] = {0.02, 0.055};           // in the main game; in a free one
constexpr double jackpotChance = 1 / 4500.0, share = 0.005;  // of a bet that plays for it; of each bet goes into it
const std::vector<pX_PJPLevel> jackpotLevels{{75, 50}, {150, 100}};
const std::vector<int32_t> lineBets{1, 2, 3, 4, 5, 6, 8, 10, 20, 30, 40, 50};

struct Pool {
  static constexpr double first = 10'000;
  double value = first;
};

Machine machineOf(bool isFree) {
  Machine m{.lines = linesOf({std::begin(Tiravel_Protocol::kLineRows), std::end(Tiravel_Protocol::kLineRows)}),
            .pays = {{SYMBOL_TIRAVEL, {2, 25, 125, 750}},
                     {SYMBOL_DARKY, {2, 25, 125, 750}},
                     {SYMBOL_CAR, {20, 100, 500}},
                     {SYMBOL_CLOCK, {15, 75, 250}},
                     {SYMBOL_WHIP, {15, 75, 250}},
                     {SYMBOL_A, {8, 40, 125}},
                     {8, {8, 40, 125}},
                     {9, {5, 25, 100}},
                     {10, {5, 25, 100}},
                     {11, {4, 20, 75}},
                     {SYMBOL_9, {4, 20, 75}}},
            .wilds = {SYMBOL_WILD},
            .alone = {SYMBOL_FREE}};
  for (int picture = 0; picture < SYMBOL_END - SYMBOL_JACKPOT; ++picture)
    m.countsAs[SYMBOL_JACKPOT + picture] = SYMBOL_TIRAVEL + picture;
  for (uint32_t reel = 0; reel < slot::kReels; ++reel) {
    std::vector<int> counts{0, 0, 3, 3, 4, 4, 5, 6, 6, 7, 7, 8, 8, 2};
    if (reel > 0 && reel < slot::kReels - 1) counts[SYMBOL_WILD] = 1;
    if (!isFree) counts.insert(counts.end(), SYMBOL_END - SYMBOL_JACKPOT, 1);
    m.strips.push_back(stripOf(counts, Tiravel_Protocol::kGameID + reel + 10 * isFree, {SYMBOL_WILD, SYMBOL_FREE}));
  }
  return m;
}
const Machine machines[] = {machineOf(false), machineOf(true)};

struct Drawn {
  Face after;  // the dinosaur has been there
  int64_t eggWin = 0, jackpot = 0;
  bool isAgain = false;  // its free games are to win more
};

std::vector<std::string> keys() {
  std::vector<std::string> all(84);
  const std::map<size_t, const char*> named{
      {0, "win"},     {2, "free"},    {3, "dinosaur"}, {4, "x10"},     {5, "x20"},     {7, "jackpot"}, {10, "wild41"},
      {11, "wild42"}, {12, "wild43"}, {13, "wild51"},  {14, "wild52"}, {15, "wild53"}, {81, "free"},   {83, "again"}};
  for (const auto& [key, deal] : named) all[key] = deal;
  return all;
}

class Host : public RoundHost {
 public:
  explicit Host(Seat& seat) : RoundHost(seat, keys()), m_pool(seat.shared<Pool>()) {
    seat.every(5, [this] { m_seat.reply(G2U_BROADCAST_JP, 0, jackpot()); });
  }

  void joined() override {
    const Limits& limits = m_seat.theme().limits;
    const pX11_ThemeSetting theme{.m_Ratio = limits.ratio,
                                  .m_maxBet = lineBets.back() * kLines,
                                  .m_minLineBet = lineBets.front(),
                                  .m_maxLineBet = lineBets.back(),
                                  .m_maxGate = int32_t(limits.maxGate),
                                  .m_minGate = int32_t(limits.minGate),
                                  .m_pjpLevel = jackpotLevels};
    pX11_GameSetting game{.m_freeGameTimes = Tiravel_Protocol::kFreeTimes,
                          .m_mainGameOddsTable = std::vector<pX11_GameOdds>(SYMBOL_END),
                          .m_mainReelBet = stripsOf(machines[0]),
                          .m_freeReelBet = stripsOf(machines[1]),
                          .m_betLevel = {lineBets.begin(), lineBets.end()}};
    for (const auto& [symbol, odds] : machines[0].pays) {
      const size_t n = odds.size();
      game.m_mainGameOddsTable[size_t(symbol)] = {n > 3 ? odds[0] : 0, odds[n - 3], odds[n - 2], odds[n - 1]};
    }
    game.m_mainGameOddsTable[SYMBOL_FREE] = {eggOdds[0], eggOdds[1], eggOdds[2], eggOdds[3]};
    game.m_freeGameOddsTable = game.m_mainGameOddsTable;
    m_seat.reply(G2U_JOIN_LOBBY_COMPLETE, 0, theme, game, recovery(), jackpot());
  }

  void command(Message& in) override {
    switch (in.type) {
      case U2G_SPIN_REQ: {
        const auto [bet, lines] = in.read<int32_t, int32_t>();
        return spinFor(bet, lines);
      }
      case U2G_SPIN_SETTLE_REQ: {
        if (m_isFreeRoll || !settle()) break;
        const int32_t win = int32_t(round().main.win.total);
        return m_seat.reply(in.type, 0, win, 0, 0, win);
      }
      case U2G_FREEGAME_ROLL_REQ:
        if (!rollFree()) break;
        return;
      case U2G_FREEGAME_RESULT_REQ:
        if (!m_isFreeRoll || !settle()) break;
        return m_seat.reply(in.type, 0, int32_t(round().freeWin), int32_t(round().main.win.total));
      case U2G_CHEAT_REQ: {
        const int32_t key = in.i32();
        m_seat.wish.clear();
        cheat(key);
        return m_seat.reply(G2U_CHEAT_ACK, 0, key);
      }
    }
    m_seat.reply(in.type, int32_t(game_result::ERR_SPIN_FAILED_UNKNOWN));
  }

  std::optional<Frame> nextRequest() override {
    constexpr int32_t bet = 150;  // that plays for the whole jackpot
    if (round().isSpinning) return m_isFreeRoll ? frameOf(U2G_FREEGAME_RESULT_REQ) : frameOf(U2G_SPIN_SETTLE_REQ);
    return stage() == Stage::Main ? frameOf(U2G_SPIN_REQ, bet, kLines) : frameOf(U2G_FREEGAME_ROLL_REQ);
  }

 private:
  static const Drawn& drawn(const Spin& spin) { return std::any_cast<const Drawn&>(spin.more); }
  int32_t jackpot() const { return int32_t(m_pool.value); }

  void spinFor(int32_t bet, int32_t lines) {
    const int32_t result = lines == kLines && bet % kLines == 0 ? olderSpinAt(bet / kLines, lineBets, kLines)
                                                                : int32_t(game_result::ERR_SPIN_FAILED_OVER_MAXBET);
    if (result <= game_result::ERR_CHARGE_FAILED_UNKNOWN)
      return m_seat.reply(G2U_CHARGE_FAILED, result, bet, 0, 0, double(m_seat.purse().credit()));
    if (result != 0) return m_seat.reply(G2U_SPIN_ACK, result);
    m_isFreeRoll = false;
    const Spin& spin = round().last;
    const Drawn& more = drawn(spin);
    const int32_t shown = jackpot();
    m_pool.value = more.jackpot > 0 ? Pool::first : m_pool.value + share * double(bet);
    m_seat.reply(G2U_SPIN_ACK, 0,
                 pX11_RollAck{int32_t(spin.win.total > 0), int32_t(spin.win.total), spin.freeSpins, told(spin),
                              more.jackpot > 0 ? shown : jackpot(), int32_t(more.jackpot)});
  }

  bool rollFree() {
    startFree();
    if (!spinFree()) return false;
    m_isFreeRoll = true;
    const Round& r = round();
    m_seat.reply(G2U_FREEGAME_ROLL_ACK, 0,
                 pX11_FreeRollAck{int32_t(r.last.win.total > 0), r.last.freeSpins, int32_t(r.last.win.total),
                                  int32_t(r.freeWin), told(r.last), r.freeSpins - r.freePlayed});
    return true;
  }

  // --- what is told of a roll

  template <class T>
  static std::vector<int8_t> byRows(const T& face) {
    const std::vector<uint8_t> cells = slot::from_top::inServerOrder(flat(face));
    return {cells.begin(), cells.end()};
  }

  static pX11_WinInfo told(const Spin& spin) {
    const Drawn& more = drawn(spin);
    pX11_WinInfo info{.m_iWildNum = countOf(more.after, SYMBOL_WILD),
                      .m_iSymPreWild = byRows(spin.face),
                      .m_iSymFinalWild = byRows(more.after),
                      .m_cSymWinIs = std::vector<int8_t>(slot::kCells),
                      .m_sLineInfo = std::vector<pX11_LineInfo>(kLines, {0, std::vector<int8_t>(slot::kReels)}),
                      .m_iFreeScattorOdds = int32_t(more.eggWin),
                      .m_cFreeScattorIs = std::vector<int8_t>(slot::kCells)};
    const auto cellOf = [](Cell cell) { return slot::from_top::cellOf(cell.reel * slot::kRows + cell.row); };
    for (const Hit& hit : spin.win.hits) {
      info.m_sLineInfo[size_t(hit.line)].m_iLWinIs = int32_t(hit.win);
      for (const Cell cell : hit.cells)
        info.m_sLineInfo[size_t(hit.line)].m_cLSymWinIs[size_t(cell.reel)] = info.m_cSymWinIs[cellOf(cell)] = 1;
    }
    for (int reel = 0; reel < slot::kReels; ++reel)
      for (int row = 0; row < slot::kRows && more.eggWin > 0; ++row)
        if (more.after[size_t(reel)][size_t(row)] == SYMBOL_FREE)
          info.m_cFreeScattorIs[cellOf({reel, row})] = info.m_cSymWinIs[cellOf({reel, row})] = 1;
    const std::vector<int> wilds = ::tiravel::resultOf(info).wilds;
    info.m_iFirstScript = {1, int32_t(wilds.size()), std::vector<int8_t>(slot::kCells)};
    for (const int entry : wilds) info.m_iFirstScript.m_cWildIs[slot::from_top::cellOf(entry)] = 1;
    return info;
  }

  // --- the draw

  Spin play(bool isFree) override {
    Chance& chance = m_seat.chance();
    const int64_t prize = ::tiravel::jackpotFor(int32_t(round().bet), jackpot(), jackpotLevels);
    if (!isFree && prize > 0 && (sought() == "jackpot" || (sought().empty() && happens(chance, jackpotChance))))
      return playJackpot(prize);
    Spin spin{draw(machines[isFree], chance)};
    const bool isAgain = sought() == "again", isMore = isFree && round().freePlayed == 0 && drawn(round().main).isAgain;
    if (sought() == "free" || isAgain || isMore) putEggs(spin.face);
    Drawn more{.after = spin.face, .isAgain = isAgain};
    if (sought().starts_with("wild"))
      stampReels(more.after, sought()[4] - '0', sought()[5] - '0');
    else if (happens(chance, sought() == "dinosaur" ? 1 : dinosaurChance[isFree]))
      stamp(more.after);
    pay(spin, more, isFree);
    spin.more = std::move(more);
    return spin;
  }

  void putEggs(Face& face) const {
    for (int reel = 0; reel < slot::kReels; reel += 2)
      if (!std::ranges::count(face[size_t(reel)], SYMBOL_FREE))
        face[size_t(reel)][roll(m_seat.chance(), slot::kRows)] = SYMBOL_FREE;
  }

  // He never stamps on an egg.
  void stamp(Face& face) const {
    std::vector<int> entries;
    for (int entry = 0; entry < slot::kCells; ++entry) {
      const int symbol = face[size_t(entry / slot::kRows)][size_t(entry % slot::kRows)];
      if (symbol != SYMBOL_FREE && symbol != SYMBOL_WILD) entries.push_back(entry);
    }
    mix(m_seat.chance(), entries);
    entries.resize(std::min(entries.size(), size_t(between(m_seat.chance(), 3, 6))));
    for (const int entry : entries) face[size_t(entry / slot::kRows)][size_t(entry % slot::kRows)] = SYMBOL_WILD;
  }

  static void stampReels(Face& face, int reels, int rows) {
    for (int reel = 0; reel < reels; ++reel) std::fill_n(face[size_t(reel)].begin(), rows, int(SYMBOL_WILD));
  }

  // A line with a wild pays twice, but one of wilds alone.
  void pay(Spin& spin, Drawn& more, bool isFree) const {
    spin.win = evaluate(machines[isFree], more.after, round().lineBet, round().bet);
    for (Hit& hit : spin.win.hits) {
      const auto wilds = std::ranges::count_if(
          hit.cells, [&](Cell cell) { return more.after[size_t(cell.reel)][size_t(cell.row)] == SYMBOL_WILD; });
      if (wilds == 0 || wilds == std::ssize(hit.cells)) continue;
      spin.win.total += hit.win;
      hit.win *= 2;
    }
    const int eggs = std::min(countOf(more.after, SYMBOL_FREE), int(slot::kReels));
    if (eggs < 2) return;
    more.eggWin = eggOdds[eggs - 2] * round().bet;
    spin.win.total += more.eggWin;
    if (eggs >= kFreeCount) spin.freeSpins = Tiravel_Protocol::kFreeTimes;
  }

  // One picture all along the first line, and nothing else that wins.
  Spin playJackpot(int64_t prize) const {
    Chance& chance = m_seat.chance();
    const int picture = between(chance, SYMBOL_JACKPOT, SYMBOL_END - 1);
    Spin spin;
    do {
      spin.face = draw(machines[0], chance);
      for (std::vector<int>& reel : spin.face) reel[1] = picture;
      spin.win = evaluate(machines[0], spin.face, round().lineBet, round().bet);
    } while (spin.win.hits.size() != 1 || countOf(spin.face, SYMBOL_FREE) > 1);
    spin.win.total = spin.win.hits[0].win = prize;
    spin.more = Drawn{.after = spin.face, .jackpot = prize};
    return spin;
  }

  bool shows(const Spin& spin, std::string_view deal) const override {
    const Drawn& more = drawn(spin);
    if (deal == "jackpot") return more.jackpot > 0;
    if (deal == "again") return spin.freeSpins > 0;
    if (deal == "dinosaur") return more.after != spin.face && !spin.freeSpins && spin.win.total > 0;
    if (deal.starts_with("wild")) return !spin.freeSpins;
    return more.jackpot == 0 && RoundHost::shows(spin, deal);
  }

  // --- where the player stands

  pX11_RecoverData recovery() const {
    const Round& r = round();
    const bool isFree = stage() != Stage::Main;
    pX11_RecoverData data{
        .m_status = isFree,
        .m_mainReelFace = byRows(r.main.face.empty() ? restingFace(machines[0]) : drawn(r.main).after),
        .m_curFreeTimes = r.freeSpins - r.freePlayed,
        .m_curFreeTotalWin = int32_t(r.freeWin),
        .m_curFreeBet = int32_t(r.bet),
        .m_curMainGameWin = int32_t(r.main.win.total),
        .m_curSelectLine = kLines};
    data.m_freeReelFace = r.freePlayed > 0 ? byRows(drawn(r.last).after) : data.m_mainReelFace;
    return data;
  }

  static pX11_ReelBet stripsOf(const Machine& machine) {
    const auto strip = [&](size_t reel) {
      return std::vector<int8_t>(machine.strips[reel].begin(), machine.strips[reel].end());
    };
    return {strip(0), strip(1), strip(2), strip(3), strip(4)};
  }

  Pool& m_pool;
  bool m_isFreeRoll = false;
};

const bool isHosted = addGame({.name = Tiravel_Protocol::kGameName,
                               .kind = "Slot",
                               .deals = {"dinosaur", "free", "again", "jackpot"},
                               .host = hostOf<Host>,
                               .title = "Tiravel"});

}  // namespace
}  // namespace backend::tiravel
