#include <algorithm>

#include "backend/uncounted/uncounted_host.h"
#include "games/slots/tovarin/rules/cascade.h"

namespace backend::tovarin {
namespace {

using namespace ::tovarin;
using enum Tovarin_Protocol::Symbol;

constexpr int fewestScatters = 3;
constexpr double arrowChance = 0.06;         // of a gold arrow on the last reel, in the main game
constexpr int shotWeights[] = {50, 33, 17};  // for one, two and three shots

enum Mode { Main, Free };

Machine machineOf(Mode mode) {
  Machine m{.lines = linesOf({std::begin(Tovarin_Protocol::kLineRows), std::end(Tovarin_Protocol::kLineRows)}),
            .pays = {{MAIN_SYMBOL_TOVARIN, {50, 200, 1000}},
                     {MAIN_SYMBOL_LITTLE_JOHN, {30, 120, 500}},
                     {MAIN_SYMBOL_TARK, {20, 100, 400}},
                     {MAIN_SYMBOL_CLERGY, {15, 60, 250}},
                     {MAIN_SYMBOL_PARCHMENT, {12, 40, 150}},
                     {MAIN_SYMBOL_GOLD_BADGE, {8, 25, 100}},
                     {MAIN_SYMBOL_MONEY, {8, 25, 100}},
                     {MAIN_SYMBOL_GREEN_HAT, {5, 12, 40}},
                     {MAIN_SYMBOL_APPLE, {5, 12, 40}}},
            .wilds = {MAIN_SYMBOL_WILD, MAIN_SYMBOL_WILD_TOVARIN, MAIN_SYMBOL_WILD_LITTLE_JOHN, MAIN_SYMBOL_WILD_TARK},
            .alone = {MAIN_SYMBOL_SCATTER, MAIN_SYMBOL_GOLD_ARROW},
            .countsAs = {{MAIN_SYMBOL_WILD_TOVARIN, MAIN_SYMBOL_TOVARIN},
                         {MAIN_SYMBOL_WILD_LITTLE_JOHN, MAIN_SYMBOL_LITTLE_JOHN},
                         {MAIN_SYMBOL_WILD_TARK, MAIN_SYMBOL_TARK}},
            .scatter = MAIN_SYMBOL_SCATTER};
  for (uint32_t reel = 0; reel < slot::kReels; ++reel) {
    std::vector<int> counts{3, 4, 5, 6, 6, 7, 7, 8, 8, 0, 0, 0};
    if (mode == Main) counts[MAIN_SYMBOL_SCATTER] = 2;
    if (reel > 0) counts[MAIN_SYMBOL_WILD] = 2;
    m.strips.push_back(stripOf(counts, Tovarin_Protocol::kGameID + reel + 10 * mode, {MAIN_SYMBOL_SCATTER}));
  }
  return m;
}
const Machine machines[] = {machineOf(Main), machineOf(Free)};

struct Step {
  Face face;
  Win win;
};
struct Drawn {
  std::vector<int32_t> shots;  // of the archer, by cell; none without a gold arrow
  std::vector<Step> cascade;   // of a free spin
};

class Host : public UncountedHost {
 public:
  explicit Host(Seat& seat)
      : UncountedHost(seat, {"lose", "arrow", "free", "win", "x10", "x10", "x20", "x30", "arrowfree", "free"},
                      {.lines = Tovarin_Protocol::kLines, .jackpotState = Tovarin_Protocol::kJackpotOfServer}) {}

  void joined() override {
    pX21_GameSetting settings;
    for (int symbol = MAIN_SYMBOL_TOVARIN; symbol <= MAIN_SYMBOL_APPLE; ++symbol) {
      const std::vector<int>& odds = machines[Main].pays.at(symbol);
      settings.m_vecMainSymbolOdds.push_back({odds[2], odds[1], odds[0]});
    }
    letIn<pX21_ThemeSetting>(settings, recovery(), Slot_ReelInfo{stripsOf(machines[Main]), stripsOf(machines[Free])});
  }

 private:
  void answerSpin() override {
    const Spin& spin = round().last;
    const std::vector<int32_t>& shots = std::any_cast<const Drawn&>(spin.more).shots;
    const std::vector<int32_t> face = sent(flat(spin.face));
    m_seat.reply(G2U_SPIN_ACK, RESULT_SUCCESSFUL,
                 pX21_SpinAck{state(), int32_t(spin.win.total), face, shots.empty() ? face : shots,
                              linesFor<pX21_WinLine>(spin.win)});
  }

  bool special(Message& in) override {
    if (in.type == U2G_FREEGAME_START_REQ) {
      if (!startFree()) return false;
      m_seat.reply(in.type, RESULT_SUCCESSFUL, state(), round().freeSpins);
      return true;
    }
    if (in.type != U2G_FREEGAME_SPIN_REQ) return false;
    startFree();  // who comes back before the first spin is not asked to start again
    const int remaining = round().freeSpins - round().freePlayed;
    if (!spinFree()) return false;
    const Round& r = round();
    const int32_t win = int32_t(r.last.win.total);
    pX21_FreeSpinAck ack{state(), remaining, win, int32_t(r.freeWin), win, {}, {}};
    for (const Step& step : std::any_cast<const Drawn&>(r.last.more).cascade)
      ack.m_vecFreeWinData.push_back({sent(flat(step.face)), linesFor<pX21_WinLine>(step.win)});
    m_seat.reply(in.type, RESULT_SUCCESSFUL, ack);
    return true;
  }

  // --- the draw

  Spin play(bool isFree) override {
    if (isFree) return playFree();
    Chance& chance = m_seat.chance();
    Spin spin{drawHelped(machines[Main])};
    if (sought().ends_with("free"))
      for (int reel = 0; reel < fewestScatters; ++reel)
        spin.face[reel][roll(chance, slot::kRows)] = MAIN_SYMBOL_SCATTER;
    Drawn drawn;
    Face shot = spin.face;
    if (happens(chance, sought().starts_with("arrow") ? 1 : arrowChance)) {
      spin.face[kLastReel][roll(chance, slot::kRows)] = MAIN_SYMBOL_GOLD_ARROW;
      drawn.shots = drawShots(spin.face);
      shot = hit(spin.face, drawn.shots);
    }
    spin.win = evaluate(machines[Main], shot, round().lineBet, round().bet);
    if (countOf(spin.face, MAIN_SYMBOL_SCATTER) >= fewestScatters) spin.freeSpins = Tovarin_Protocol::kFreeTimes;
    spin.more = std::move(drawn);
    return spin;
  }

  // Each shot hits one to three cells of the middle reels, and never a scatter.
  std::vector<int32_t> drawShots(const Face& face) const {
    Chance& chance = m_seat.chance();
    std::vector<int> targets;
    for (int entry = slot::kRows; entry < kLastReel * slot::kRows; ++entry) {
      const int symbol = face[entry / slot::kRows][entry % slot::kRows];
      if (symbol != MAIN_SYMBOL_SCATTER && symbol != MAIN_SYMBOL_WILD) targets.push_back(entry);
    }
    mix(chance, targets);
    std::vector<int32_t> shots(slot::kCells);
    const int last = weighted(chance, shotWeights) + 1;
    for (int shot = 1; shot <= last; ++shot)
      for (int arrows = between(chance, 1, 3); arrows > 0 && !targets.empty(); --arrows) {
        shots[size_t(targets.back())] = shot;
        targets.pop_back();
      }
    return shots;
  }

  static Face hit(Face face, const std::vector<int32_t>& shots) {
    for (size_t entry = 0; entry < shots.size(); ++entry)
      if (shots[entry] > 0) face[entry / slot::kRows][entry % slot::kRows] = MAIN_SYMBOL_WILD;
    return face;
  }

  Spin playFree() const {
    Chance& chance = m_seat.chance();
    Drawn drawn{.cascade = {{draw(machines[Free], chance), {}}}};
    Spin spin{drawn.cascade[0].face};
    for (int medals = 1;; ++medals) {
      Step& step = drawn.cascade.back();
      step.win = evaluate(machines[Free], step.face, round().lineBet, round().bet);
      spin.win.total += step.win.total;
      if (step.win.total == 0) break;
      drawn.cascade.push_back({fallen(step, medals), {}});
    }
    spin.more = std::move(drawn);
    return spin;
  }

  Face fallen(const Step& before, int medals) const {
    Face face(slot::kReels);
    for (int reel = 0; reel < slot::kReels; ++reel) {
      const Strip& strip = machines[Free].strips[size_t(reel)];
      std::vector<int>& column = face[size_t(reel)];
      for (int row = 0; row < slot::kRows; ++row)
        if (!before.win.takesPart({reel, row})) column.push_back(before.face[size_t(reel)][size_t(row)]);
      while (column.size() < slot::kRows) column.insert(column.begin(), oneOf(m_seat.chance(), strip));
      for (int& symbol : column) symbol = withMedals(uint8_t(symbol), medals);
    }
    return face;
  }

  bool shows(const Spin& spin, std::string_view deal) const override {
    const bool hasArrow = !std::any_cast<const Drawn&>(spin.more).shots.empty();
    if (deal == "arrow") return hasArrow && !spin.freeSpins && spin.win.total > 0;
    if (deal == "arrowfree") return hasArrow && spin.freeSpins > 0;
    return RoundHost::shows(spin, deal);
  }

  // --- where the player stands

  pX21_RecoverData recovery() const {
    const Round& r = round();
    const bool isFree = state() == GAME_STU_FREEGAME;
    pX21_RecoverData data{.m_iStatus = isFree ? GAME_STU_FREEGAME : GAME_STU_MAINGAME,
                          .m_vecMainReelFace = sent(shown(r.main, machines[Main])),
                          .m_iCurLineBet = int32_t(r.lineBet),
                          .m_iCurSelectLine = Tovarin_Protocol::kLines,
                          .m_iCurTotalBet = int32_t(r.bet),
                          .m_iMainTotalWin = int32_t(r.main.win.total),
                          .m_iFreeWin = int32_t(r.freeWin),
                          .m_iRemainingFreeTimes = r.freeSpins - r.freePlayed};
    if (r.freePlayed > 0)
      data.m_vecMainReelFace = sent(flat(std::any_cast<const Drawn&>(r.last.more).cascade.back().face));
    return data;
  }
};

const bool isHosted = addGame({.name = Tovarin_Protocol::kGameName,
                               .kind = "Slot",
                               .deals = {"arrow", "arrowfree", "free", "jackpot"},
                               .host = hostOf<Host>,
                               .title = "Tovarin"});

}  // namespace
}  // namespace backend::tovarin
