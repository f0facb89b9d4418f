#include <algorithm>

#include "backend/splash/splash_host.h"
#include "games/slots/wellibar/rules/records.h"

namespace backend::wellibar {
namespace {

using namespace ::wellibar;
using enum WL_Protocol::SymbolNum;

constexpr int lines = 25, rows = WL_Protocol::kWindow.rows, cells = WL_Protocol::kWindow.cells();
constexpr int fewestScatters = 3;
// Times the line bet: of a sprayed cell, and of each guest who is wet already when a truck comes by.
constexpr int waterOdds[] = {10, 18, 35, 90}, waterWeights[] = {60, 28, 10, 2};
constexpr int guestOdds[] = {2, 4, 8};

Machine machineOf(bool isFree) {
  Machine m{.rows = {rows},
            .pays = {{Ten, {4, 13, 30}},
                     {Jack, {4, 13, 30}},
                     {Queen, {5, 15, 40}},
                     {King, {5, 15, 40}},
                     {Ace, {6, 20, 50}},
                     {Glass, {8, 30, 100}},
                     {Camera, {10, 35, 120}},
                     {Girl, {12, 55, 200}},
                     {Boy, {16, 75, 280}},
                     {GodOfGirl, {25, 110, 500}}},
            .alone = {WaterGun, WaterCar},
            .scatter = Scatter};
  for (uint32_t reel = 0; reel < slot::kReels; ++reel) {
    std::vector<int> counts{7, 7, 6, 6, 6, 5, 5, 4, 4, 3, 0, 0, 0};
    if (reel % 2 == 0 && !isFree) counts[Scatter] = 2;
    if (reel == kLastReel) counts[isFree ? WaterCar : WaterGun] = isFree ? 7 : 1;
    m.strips.push_back(stripOf(counts, WL_Protocol::kGameID + reel + 10 * isFree, {Scatter, WaterGun, WaterCar}, rows));
  }
  return m;
}
const Machine machines[] = {machineOf(false), machineOf(true)};

struct Water {  // wins by cell
  std::vector<int32_t> sprayed = std::vector<int32_t>(cells), ofGuests = std::vector<int32_t>(cells);
  int64_t win = 0;
  bool isThere = false;
};
struct Party {
  int collected = 0;
};

class Host : public SplashHost {
 public:
  explicit Host(Seat& seat)
      : SplashHost(seat,
                   {"", "x10", "x20", "x30", "x50", "feature", "free", "truck", "truck", "truck", "jackpot", "lose"},
                   WL_Protocol::kCommands, lines) {}

  void joined() override {
    const Round& r = round();
    const bool isFree = state() == splash::PLAYER_STATE_FREE;
    const Spin& spin = r.freePlayed > 0 ? r.last : r.main;
    WL_FreeGameInfo info;
    if (isFree && r.freePlayed > 0) info = freeInfo();
    info.m_iFreeCurTimes = r.freePlayed;
    info.m_iFreeTotalTimes = r.freeSpins;
    join(int32_t(lines), oddsOf(machines[false], WaterGun),
         WL_RecoverData{isFree ? splash::PLAYER_STATE_FREE : splash::PLAYER_STATE_MAIN, int32_t(r.lineBet),
                        int32_t(isFree ? r.totalWin() : 0), sent(shown(spin, machines[false])),
                        r.main.face.empty() ? WL_MainGameInfo{} : mainInfo(r.main), info},
         stripsOf(machines[false]), stripsOf(machines[true]), jackpot());
  }

 private:
  static std::vector<uint8_t> sent(const slot::Face& face) { return WL_Protocol::kWindow.inServerOrder(face); }

  void answerSpin() override {
    const Spin& spin = round().last;
    if (spin.freeSpins > 0) m_party.collected = 0;
    answer(WL_Protocol::kCommands.spin, WL_SpinAck{uint32_t(spin.win.total), sent(flat(spin.face)), water(spin).isThere,
                                                   uint8_t(spin.freeSpins > 0), spin.freeSpins, mainInfo(spin)});
  }

  void answerFreeSpin() override {
    const Round& r = round();
    if (water(r.last).isThere) m_party.collected = std::min(m_party.collected + 1, kMostCollected);
    answer(WL_Protocol::kCommands.freeSpin,
           WL_FreeSpinAck{uint32_t(r.totalWin()), sent(flat(r.last.face)), water(r.last).isThere, freeInfo()});
  }

  static const Water& water(const Spin& spin) { return *std::any_cast<Water>(&spin.more); }

  static WL_MainGameInfo mainInfo(const Spin& spin) {
    return {int32_t(spin.win.total - water(spin).win), water(spin).sprayed, linesOf(spin)};
  }

  WL_FreeGameInfo freeInfo() const {
    const Round& r = round();
    const Water& wet = water(r.last);
    return {int32_t(r.last.win.total - wet.win), int32_t(r.totalWin()), wet.ofGuests, wet.sprayed, int32_t(wet.win),
            uint8_t(m_party.collected),          r.last.freeSpins,      r.freePlayed, r.freeSpins, linesOf(r.last)};
  }

  static std::vector<WL_LineInfo> linesOf(const Spin& spin) {
    std::vector<WL_LineInfo> all;
    for (const Hit& hit : spin.win.hits) {
      WL_LineInfo line{std::vector<uint8_t>(cells, slot::kNoCell), hit.odds, hit.length, hit.ways, int32_t(hit.win)};
      for (const Cell& cell : hit.cells)
        line.m_vecLineSpace[WL_Protocol::kWindow.cellOf(cell.reel * rows + cell.row)] = uint8_t(hit.symbol);
      all.push_back(std::move(line));
    }
    return all;
  }

  // --- the draw

  Spin play(bool isFree) override {
    Chance& chance = m_seat.chance();
    const Machine& machine = machines[isFree];
    Spin spin{drawHelped(machine)};
    const auto put = [&](int reel, int symbol) {
      if (!std::ranges::count(spin.face[size_t(reel)], symbol))
        spin.face[size_t(reel)][size_t(roll(chance, rows))] = symbol;
    };
    if (sought() == "free")
      for (const int reel : {0, 2, 4}) put(reel, Scatter);
    if (sought() == "feature") put(kLastReel, WaterGun);
    if (isFree && sought() == "truck") put(kLastReel, WaterCar);
    spin.win = evaluate(machine, spin.face, round().lineBet, round().bet);
    Water drops;
    drops.isThere = std::ranges::count(spin.face[kLastReel], isFree ? WaterCar : WaterGun) > 0;
    if (drops.isThere) sprayOver(spin.face, drops, isFree);
    spin.win.total += drops.win;
    if (isFree)
      spin.freeSpins = drops.isThere && round().freeSpins < 3 * WL_Protocol::kFreeTimes;
    else if (spin.win.scatters >= fewestScatters)
      spin.freeSpins = WL_Protocol::kFreeTimes;
    spin.more = std::move(drops);
    return spin;
  }

  void sprayOver(const Face& face, Water& drops, bool isFree) const {
    Chance& chance = m_seat.chance();
    const int64_t lineBet = round().lineBet;
    std::vector<int> targets;
    for (int entry = 0; entry < kLastReel * rows; ++entry)
      if (face[size_t(entry / rows)][size_t(entry % rows)] != Scatter) targets.push_back(entry);
    mix(chance, targets);
    targets.resize(size_t(between(chance, 3, 6)));
    for (const int entry : targets)
      drops.sprayed[WL_Protocol::kWindow.cellOf(entry)] = int32_t(lineBet * waterOdds[weighted(chance, waterWeights)]);
    for (int entry = 0; isFree && entry < cells; ++entry) {
      const auto symbol = uint8_t(face[size_t(entry / rows)][size_t(entry % rows)]);
      if (withCollected(symbol, m_party.collected) != symbol)
        drops.ofGuests[WL_Protocol::kWindow.cellOf(entry)] = int32_t(lineBet * guestOdds[symbol - Girl]);
    }
    for (const auto* wins : {&drops.sprayed, &drops.ofGuests})
      for (const int32_t win : *wins) drops.win += win;
  }

  bool shows(const Spin& spin, std::string_view deal) const override {
    if (deal == "feature" || deal == "truck") return water(spin).isThere && spin.freeSpins < WL_Protocol::kFreeTimes;
    if (deal == "free") return spin.freeSpins > 0;
    return RoundHost::shows(spin, deal) && !water(spin).isThere;
  }

  Party& m_party = m_seat.kept<Party>();
};

const bool isHosted = addGame({.name = WL_Protocol::kGameName,
                               .kind = "Slot",
                               .deals = {"feature", "free", "jackpot"},
                               .host = hostOf<Host>,
                               .title = "Wellibar"});

}  // namespace
}  // namespace backend::wellibar
