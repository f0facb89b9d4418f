#include <algorithm>

#include "backend/splash/splash_host.h"
#include "games/slots/pashwin/rules/records.h"

namespace backend::pashwin {
namespace {

using enum PW_Protocol::SymbolNum;

constexpr double freeChance = 0.008;  // that wilds are put onto both of their reels, beside those that lie there

Machine machineOf(bool isFree) {
  Machine m{
      .lines = linesOf({std::begin(slot::kTwentyFiveLines), std::begin(slot::kTwentyFiveLines) + PW_Protocol::kLines}),
      .pays = {{Nine, {5, 20, 100}},
               {Ten, {5, 20, 100}},
               {Jack, {8, 25, 120}},
               {Queen, {8, 25, 120}},
               {King, {10, 40, 160}},
               {Ace, {10, 40, 160}},
               {SeaHorse, {20, 80, 300}},
               {StartFish, {25, 100, 400}},
               {Turtle, {30, 160, 600}},
               {ClownFish, {50, 250, 1200}},
               {Scatter, {3, 15, 80}}},
      .wilds = {Wild},
      .scatter = Scatter};
  for (uint32_t reel = 0; reel < slot::kReels; ++reel) {
    const bool isWild = std::ranges::count(PW_Protocol::kWildReels, int(reel)) > 0;
    std::vector<int> counts{7, 7, 6, 6, 6, 5, 5, 4, 4, 3, isWild ? 2 : 0, 2};
    if (isFree && isWild) counts = {0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 1, 0};
    m.strips.push_back(stripOf(counts, PW_Protocol::kGameID + reel, {Scatter}));
  }
  return m;
}
const Machine machines[] = {machineOf(false), machineOf(true)};

class Host : public SplashHost {
 public:
  explicit Host(Seat& seat)
      : SplashHost(seat, {"", "x10", "x20", "x30", "scatter3", "scatter4", "scatter5", "free", "lose"},
                   PW_Protocol::kCommands, PW_Protocol::kLines) {}

  void joined() override {
    const Round& r = round();
    const bool isFree = state() == splash::PLAYER_STATE_FREE;
    std::vector<splash::MainSymbolOdds> odds = oddsOf(machines[false], Scatter + 1);
    const splash::MainSymbolOdds ofScatters = odds.back();
    odds.pop_back();
    join(odds, ofScatters,
         PW_RecoverData{isFree ? splash::PLAYER_STATE_FREE : splash::PLAYER_STATE_MAIN,
                        slot::inServerOrder(shown(r.freePlayed > 0 ? r.last : r.main, machines[false])),
                        int32_t(r.lineBet), int32_t(isFree ? r.totalWin() : 0), r.freeSpins - r.freePlayed},
         stripsOf(machines[false]), jackpot());
  }

 private:
  void answerSpin() override {
    const Spin& spin = round().last;
    answer(PW_Protocol::kCommands.spin, PW_SpinAck{uint32_t(spin.win.total), slot::inServerOrder(flat(spin.face)),
                                                   lines(spin.win), uint8_t(spin.freeSpins > 0), scatters(spin.win)});
  }
  void answerFreeSpin() override {
    const Round& r = round();
    answer(PW_Protocol::kCommands.freeSpin,
           PW_FreeSpinAck{r.freeSpins - r.freePlayed, uint32_t(r.last.win.total),
                          slot::inServerOrder(flat(r.last.face)), lines(r.last.win), scatters(r.last.win)});
  }

  static std::vector<PW_LineInfo> lines(const Win& win) {
    std::vector<PW_LineInfo> all(PW_Protocol::kLines, {std::vector<uint8_t>(slot::kReels, slot::kNoCell)});
    for (const Hit& hit : win.hits) {
      if (hit.line < 0) continue;
      PW_LineInfo& line = all[size_t(hit.line)];
      line = {line.m_vecLineSpace, uint8_t(hit.symbol), hit.odds, hit.length, uint32_t(hit.win)};
      for (size_t i = 0; i < hit.cells.size(); ++i)
        line.m_vecLineSpace[i] = slot::positionOf(hit.cells[i].reel * slot::kRows + hit.cells[i].row);
    }
    return all;
  }
  static PW_ScatterWin scatters(const Win& win) {
    return {win.scatterWin ? win.hits.back().odds : 0, win.scatters, int32_t(win.scatterWin)};
  }

  Spin play(bool isFree) override {
    Chance& chance = m_seat.chance();
    const std::string& deal = sought();
    // Wilds would not help to a high win: on both of their reels they bring the free games.
    Spin spin{deal == "x30" ? draw(machines[isFree], chance) : drawHelped(machines[isFree])};
    if (!isFree && (deal == "free" || happens(chance, freeChance)))
      for (const int reel : PW_Protocol::kWildReels) spin.face[size_t(reel)][size_t(roll(chance, slot::kRows))] = Wild;
    if (deal.starts_with("scatter"))
      for (int reel = 0; reel < deal.back() - '0'; ++reel)
        if (!std::ranges::count(spin.face[size_t(reel)], Scatter))
          spin.face[size_t(reel)][size_t(roll(chance, slot::kRows))] = Scatter;
    spin.win = evaluate(machines[isFree], spin.face, round().lineBet, round().bet);
    const auto hasWild = [&spin](int reel) { return std::ranges::count(spin.face[size_t(reel)], Wild) > 0; };
    if (!isFree && std::ranges::all_of(PW_Protocol::kWildReels, hasWild)) spin.freeSpins = PW_Protocol::kFreeTimes;
    return spin;
  }

  bool shows(const Spin& spin, std::string_view deal) const override {
    if (deal.starts_with("scatter")) return spin.win.scatters == deal.back() - '0' && !spin.freeSpins;
    return RoundHost::shows(spin, deal);
  }
};

const bool isHosted = addGame({.name = PW_Protocol::kGameName,
                               .kind = "Slot",
                               .deals = {"free", "jackpot"},
                               .host = hostOf<Host>,
                               .title = "Pashwin"});

}  // namespace
}  // namespace backend::pashwin
