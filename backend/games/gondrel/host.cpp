#include <algorithm>

#include "backend/line_slots/line_slot_host.h"
#include "games/slots/gondrel/rules/records.h"

namespace backend::gondrel {
namespace {

using enum Gondrel_Protocol::SymbolID;

Machine machineOf() {
  Machine m{.lines = fifteenLines(),
            .pays = {{Nine, {2, 5, 25, 100}},
                     {Ten, {5, 25, 100}},
                     {J, {5, 25, 100}},
                     {Q, {10, 30, 125}},
                     {K, {10, 40, 150}},
                     {A, {10, 40, 150}},
                     {Gnu, {15, 75, 250}},
                     {ZeBra, {15, 75, 250}},
                     {Crane, {20, 100, 500}},
                     {Rhino, {2, 25, 125, 750}},
                     {Elephant, {2, 25, 125, 750}},
                     {Scatter, {2, 5, 20, 500}},
                     {Wild, {10, 250, 2500, 10000}}},
            .wilds = {Wild},
            .scatter = Scatter};
  for (uint32_t reel = 0; reel < slot::kReels; ++reel)
    m.strips.push_back(stripOf({5, 4, 4, 4, 3, 3, 3, 2, 2, 2, 2, 1, 1}, 3243 + reel));
  return m;
}

// A line with a wild in it pays twice, unless the wilds win as themselves. Free spins use the same reels.
class Host : public LineSlotHost {
 public:
  explicit Host(Seat& seat)
      : LineSlotHost(seat, {.jackpotMode = 11,
                            .keys = {"", "x10", "x20", "x30", "free3", "free4", "free5", "retrigger", "retrigger",
                                     "jackpot", "lose"}}) {}

 private:
  const Machine& machine(bool) const override {
    static const Machine always = machineOf();
    return always;
  }

  Spin play(bool isFree) override {
    Spin spin{drawHelped(machine(isFree))};
    spin.win = evaluate(machine(isFree), spin.face, round().lineBet, round().bet);
    spin.win.total = 0;
    for (Hit& hit : spin.win.hits) {
      const auto isWild = [&spin](Cell cell) { return spin.face[cell.reel][cell.row] == Wild; };
      if (hit.symbol != Wild && std::ranges::any_of(hit.cells, isWild)) hit.factor = Gondrel_Protocol::kWildFactor;
      spin.win.total += hit.win *= hit.factor * (isFree ? Gondrel_Protocol::kFreeFactor : 1);
    }
    if (spin.win.scatters >= 3) spin.freeSpins = Gondrel_Protocol::kFreeSpins;
    return spin;
  }

  std::string settingsAndRecovery() const override { return bytesOf(Gondrel_GameSettings{payTable(Max)}, recovery()); }

  std::string mainSpin() const override {
    const Spin& spin = round().last;
    return bytesOf(Gondrel_MainSpinAck{int32_t(spin.win.total), sent(spin.face), linesOf(spin.win)});
  }

  std::string freeSpin() const override {
    const Round& r = round();
    return bytesOf(Gondrel_FreeSpinAck{r.freePlayed, r.freeSpins, r.last.freeSpins, int32_t(r.last.win.total),
                                       int32_t(r.totalWin()), sent(r.last.face), linesOf(r.last.win)});
  }
};

const bool isHosted = addGame({.name = Gondrel_Protocol::kGameName,
                               .kind = "Slot",
                               .deals = {"free", "retrigger", "jackpot"},
                               .host = hostOf<Host>,
                               .title = "Gondrel"});

}  // namespace
}  // namespace backend::gondrel
