#include <algorithm>

#include "backend/uncounted/uncounted_host.h"
#include "games/slots/torvane/rules/wilds.h"

namespace backend::torvane {
namespace {

using namespace ::torvane;

enum Mode { Main, OfVines, OfAthena };
constexpr int fewestScatters = 3;
constexpr double strikeChance = 0.03;               // that Torvane comes
constexpr int jarWeights[] = {800, 170, 20, 7, 3};  // for 3 to 7 jars after his strike
constexpr double boltChance = 0.075;                // of a new Athena wild on one of the first cells
constexpr double stayChance = 0.55;                 // and that it stays
constexpr double redChance = 0.1;                   // that a red jar stands there for nothing

Machine machineOf(Mode mode) {
  Machine m{.lines = linesOf({std::begin(slot::kTwentyFiveLines), std::begin(slot::kTwentyFiveLines) + kLines}),
            .pays = {{TORVANE, {5, 100, 500, 5000}},
                     {LION, {3, 30, 150, 1000}},
                     {FOOD, {2, 20, 100, 500}},
                     {CROWN, {2, 20, 100, 500}},
                     {SHIELD, {0, 15, 50, 250}},
                     {KNIVES, {0, 15, 50, 250}},
                     {BOW, {0, 10, 25, 150}},
                     {BATON, {0, 10, 25, 150}},
                     {GOLD, {0, 5, 20, 100}},
                     {SILVER, {0, 5, 20, 100}}},
            .wilds = {VINES_WILD, ATHENA_WILD},
            .alone = {SCATTER, RED_SCATTER}};
  for (uint32_t reel = 0; reel < slot::kReels; ++reel) {
    std::vector<int> counts = mode == Main      ? std::vector{3, 4, 5, 5, 5, 5, 5, 5, 6, 6, 2, 0, 0, 0}
                              : mode == OfVines ? std::vector{3, 3, 4, 4, 5, 5, 5, 5, 5, 5, 0, 0, 0, 0}
                                                : std::vector{1, 1, 2, 2, 5, 5, 6, 6, 10, 10, 0, 0, 0, 0};
    if (mode == Main && int(reel) == reelOf(Vines)) counts[VINES_WILD] = 2;
    if (mode == Main && int(reel) == reelOf(Athena)) counts[ATHENA_WILD] = 1;
    m.strips.push_back(stripOf(counts, uint32_t(kGameID) + reel + 10 * mode, {SCATTER, VINES_WILD, ATHENA_WILD}));
  }
  return m;
}
const Machine machines[] = {machineOf(Main), machineOf(OfVines), machineOf(OfAthena)};
const std::vector<int32_t> scatterOdds{3, 10, 100, 200, 400};

struct Drawn {
  Face strike;  // none: he does not come
  int64_t scatterWin = 0;
  int vinesSpace = 0;
  std::vector<int32_t> stays;
};

class Host : public UncountedHost {
 public:
  explicit Host(Seat& seat)
      : UncountedHost(seat, {"", "lose", "x10", "x20", "x30", "jars", "strike", "jars6", "jars7", "free"},
                      {.lines = kLines, .jackpotState = JPGame}),
        m_level(seat.kept<Level>()) {}

  void joined() override {
    GameSettings settings{scatterOdds, {}};
    for (const auto& [symbol, odds] : machines[Main].pays)
      settings.m_vecMainSymbolOdds.push_back({odds[3], odds[2], odds[1], odds[0]});
    letIn<ThemeSettings>(settings, recovery(),
                         ReelInfo{stripsOf(machines[Main]), stripsOf(machines[OfVines]), stripsOf(machines[OfAthena])});
  }

 private:
  const Drawn& drawn() const { return std::any_cast<const Drawn&>(round().last.more); }

  void answerSpin() override {
    const Spin& spin = round().last;
    const Face& paid = drawn().strike.empty() ? spin.face : drawn().strike;
    m_seat.reply(
        G2U_SPIN_ACK, RESULT_SUCCESSFUL,
        SpinAck{state(), int32_t(spin.win.total), countOf(paid, SCATTER), int32_t(drawn().scatterWin),
                int8_t(!drawn().strike.empty()), sent(flat(spin.face)), sent(flat(paid)), linesFor<WinLine>(spin.win)});
  }

  void refuseCharge(int32_t reason, int32_t bet) override {
    m_seat.reply(
        kChargeFailed, RESULT_SUCCESSFUL,
        ChargeFailed{reason, bet, int32_t(m_seat.purse().credit()), sent(shown(round().main, machines[Main]))});
  }

  Frame startOfFree() const override { return frameOf(U2G_FREEGAME_START_REQ, int8_t(Athena)); }

  bool special(Message& in) override {
    if (in.type == U2G_FREEGAME_START_REQ) {
      const auto level = in.read<int8_t>();
      if ((level != Vines && level != Athena) || !startFree()) return false;
      m_level = Level(level);
      m_seat.reply(in.type, RESULT_SUCCESSFUL, int32_t(FreeGameing), round().freeSpins);
      return true;
    }
    if (in.type != U2G_FREEGAME_SPIN_REQ) return false;
    const int remaining = round().freeSpins - round().freePlayed;
    if (!spinFree()) return false;
    const Round& r = round();
    m_seat.reply(in.type, RESULT_SUCCESSFUL,
                 FreeSpinAck{state(), remaining, int8_t(m_level), int32_t(r.last.win.total), int32_t(r.freeWin),
                             int32_t(r.totalWin()), drawn().vinesSpace, drawn().stays, sent(flat(r.last.face)),
                             linesFor<WinLine>(r.last.win)});
    return true;
  }

  // --- the draw

  Spin play(bool isFree) override { return isFree ? m_level == Vines ? playVines() : playAthena() : playMain(); }

  Spin playMain() const {
    Chance& chance = m_seat.chance();
    Spin spin{drawHelped(machines[Main])};
    for (const Level level : {Vines, Athena}) {
      std::vector<int>& reel = spin.face[size_t(reelOf(level))];
      if (sought() == "free" && !std::ranges::count(reel, wildOf(level)))
        reel[roll(chance, slot::kRows)] = wildOf(level);
    }
    spin.win = evaluate(machines[Main], spin.face, round().lineBet, round().bet);
    const bool isFree = std::ranges::count(spin.face[size_t(reelOf(Vines))], VINES_WILD) &&
                        std::ranges::count(spin.face[size_t(reelOf(Athena))], ATHENA_WILD);
    if (isFree) spin.freeSpins = kFreeTimes;

    Drawn drawn;
    const bool isSought = sought() == "strike" || sought().starts_with("jars");
    if (!isFree && happens(chance, isSought ? 1 : strikeChance))
      strike(spin, drawn);
    else if (happens(chance, redChance))
      putRed(spin, freeCells(spin), 1);
    const int jars = countOf(drawn.strike.empty() ? spin.face : drawn.strike, SCATTER);
    if (jars >= fewestScatters)
      drawn.scatterWin = round().bet * scatterOdds[std::min(size_t(jars - fewestScatters), scatterOdds.size() - 1)];
    spin.win.total += drawn.scatterWin;
    spin.more = std::move(drawn);
    return spin;
  }

  // Where jars may come: not on wilds, other jars, and lines that win.
  std::vector<Cell> freeCells(const Spin& spin) const {
    std::vector<Cell> cells;
    for (int reel = 0; reel < slot::kReels; ++reel)
      for (int row = 0; row < slot::kRows; ++row)
        if (spin.face[size_t(reel)][size_t(row)] < SCATTER && !spin.win.takesPart({reel, row}))
          cells.push_back({reel, row});
    mix(m_seat.chance(), cells);
    return cells;
  }

  static void putRed(Spin& spin, const std::vector<Cell>& cells, size_t count) {
    for (size_t i = 0; i < count && i < cells.size(); ++i)
      spin.face[size_t(cells[i].reel)][size_t(cells[i].row)] = RED_SCATTER;
  }

  // One to three red jars stand there; his last blow opens them, and puts more beside them.
  void strike(Spin& spin, Drawn& drawn) const {
    Chance& chance = m_seat.chance();
    const std::vector<Cell> cells = freeCells(spin);
    const size_t wanted = size_t(fewestScatters + (sought() == "jars6"   ? 3
                                                   : sought() == "jars7" ? 4
                                                                         : weighted(chance, jarWeights)));
    const size_t there = size_t(countOf(spin.face, SCATTER));
    if (there >= wanted || cells.size() < wanted) return;
    putRed(spin, cells, std::min<size_t>(wanted - there, size_t(between(chance, 1, 3))));
    drawn.strike = spin.face;
    for (size_t i = 0; i < wanted - there; ++i) drawn.strike[size_t(cells[i].reel)][size_t(cells[i].row)] = SCATTER;
  }

  Spin playVines() const {
    Chance& chance = m_seat.chance();
    Spin spin{draw(machines[OfVines], chance)};
    const int row = roll(chance, slot::kRows);
    spin.face[size_t(reelOf(Vines))].assign(slot::kRows, VINES_WILD);
    spin.face[size_t(reelOf(Athena))][size_t(row)] = VINES_WILD;
    spin.win = evaluate(machines[OfVines], spin.face, round().lineBet, round().bet);
    spin.more = Drawn{.vinesSpace = reelOf(Athena) * slot::kRows + row, .stays = std::vector<int32_t>(slot::kCells)};
    return spin;
  }

  Spin playAthena() const {
    Chance& chance = m_seat.chance();
    Spin spin{draw(machines[OfAthena], chance)};
    Drawn drawn{.stays = std::vector<int32_t>(slot::kCells)};
    spin.face[size_t(reelOf(Athena))].assign(slot::kRows, ATHENA_WILD);
    for (int entry = 0; entry < kAthenasCells; ++entry) {
      const bool isHeld = round().freePlayed > 0 && this->drawn().stays[size_t(entry)];
      if (!isHeld && !happens(chance, boltChance)) continue;
      spin.face[size_t(entry / slot::kRows)][size_t(entry % slot::kRows)] = ATHENA_WILD;
      drawn.stays[size_t(entry)] = happens(chance, stayChance);
    }
    spin.win = evaluate(machines[OfAthena], spin.face, round().lineBet, round().bet);
    spin.more = std::move(drawn);
    return spin;
  }

  bool shows(const Spin& spin, std::string_view deal) const override {
    const Drawn& drawn = std::any_cast<const Drawn&>(spin.more);
    if (deal == "strike") return !drawn.strike.empty();
    if (deal.starts_with("jars"))
      return drawn.scatterWin > 0 && (deal.size() == 4 || countOf(drawn.strike, SCATTER) == deal.back() - '0');
    return RoundHost::shows(spin, deal) && drawn.strike.empty();
  }

  // --- where the player stands

  RecoverData recovery() const {
    const Round& r = round();
    const bool isWon = stage() == Stage::FreeWon, isFree = stage() == Stage::Free;
    RecoverData data{.m_iStatus = isWon    ? RecoverFreeStart
                                  : isFree ? RecoverFreeGame
                                           : RecoverMain,
                     .m_vecMainReelFace = sent(shown(r.freePlayed > 0 ? r.last : r.main, machines[Main])),
                     .m_iCurLineBet = int32_t(r.lineBet),
                     .m_iCurSelectLine = kLines,
                     .m_iCurTotalBet = int32_t(r.bet),
                     .m_iMainTotalWin = int32_t(r.main.win.total),
                     .m_iFreeWin = int32_t(r.freeWin),
                     .m_iRemainingFreeTimes = r.freeSpins - r.freePlayed,
                     .m_iFreeSelect = int8_t(isFree ? m_level : NoLevel)};
    if (r.freePlayed > 0) {
      data.m_iFree1WildSpace = drawn().vinesSpace;
      data.m_vecFree2StopWild = drawn().stays;
    } else if (!r.main.face.empty() && !drawn().strike.empty()) {
      data.m_vecMainReelFace = sent(flat(drawn().strike));
    }
    return data;
  }

  Level& m_level;  // of the free games that were begun last
};

const bool isHosted = addGame({.name = kGameName,
                               .kind = "Slot",
                               .deals = {"strike", "jars", "jars7", "free", "jackpot"},
                               .host = hostOf<Host>,
                               .title = "Torvane"});

}  // namespace
}  // namespace backend::torvane
