#include <algorithm>

#include "backend/line_slots/line_slot_host.h"
#include "games/slots/gondrel2/rules/animals.h"

namespace backend::gondrel2 {
namespace {

using enum Gondrel2_Protocol::SymbolID;
using ::gondrel2::AnimalID, ::gondrel2::animalOf, ::gondrel2::isAnimal;
using Symbols = std::vector<uint8_t>;

constexpr int fieldSlots = Gondrel2_Protocol::kFieldSlots, mostRespins = 9;
const std::vector<int32_t> lineBets{1, 2, 3, 4, 5, 6, 8, 10, 20, 30, 40, 50, 100};
const std::vector<std::string> animalDeals{"crane", "buffalo", "rhino", "elephant", "lion"};  // as their symbols
const std::vector<int> wildReelWeights{4, 3, 3, 2, 2};

Machine machineOf(bool isFree) {
  Machine m{.lines = fifteenLines(),
            .pays = {{Nine, {3, 10, 40}},
                     {Ten, {3, 10, 40}},
                     {J, {4, 15, 50}},
                     {Q, {4, 15, 50}},
                     {K, {5, 20, 75}},
                     {A, {5, 20, 75}},
                     {Crane, {10, 30, 125}},
                     {Buffalo, {10, 40, 150}},
                     {Rhino, {12, 40, 200}},
                     {Elephant, {15, 50, 250}},
                     {Lion, {18, 70, 350}},
                     {Wild, {50, 250, 1500}}},
            .wilds = {Wild}};
  const std::vector<int> usual{9, 9, 8, 8, 6, 6, 4, 4, 3, 3, 3, 3}, lean{9, 9, 8, 8, 6, 6, 3, 2, 2, 2, 2, 2};
  const std::vector<int> collecting{14, 14, 12, 12, 10, 10, 3, 2, 2, 1, 1, 1};
  for (uint32_t reel = 0; reel < slot::kReels; ++reel)
    m.strips.push_back(stripOf(isFree ? lean : reel == slot::kReels - 1 ? collecting : usual, 3265 + reel));
  return m;
}

struct Herds {  // a player's, from visit to visit
  std::map<int64_t, Symbols> byLineBet;
  bool fillsUp = false;  // for the deal "free": the next spin finds four animals there
};

struct Drawn {      // with a spin
  Symbols animals;  // that a main spin collects
  int slot = -1;    // of the animal that leads a free spin
  int respins = 0;  // that it has had by then
  Symbols held = Symbols(slot::kCells);
};

const Drawn& drawnWith(const Spin& spin) {
  static const Drawn nothing;
  return spin.more.has_value() ? *std::any_cast<Drawn>(&spin.more) : nothing;
}

// Five animals from the middle of the fifth reel win a free spin each. Lion and crane spin again until they win.
class Host : public LineSlotHost {
 public:
  explicit Host(Seat& seat)
      : LineSlotHost(seat, {.jackpotMode = 11,
                            .lineBets = lineBets,
                            .keys = {"", "x10", "x20", "x30", "x50", "crane", "buffalo", "rhino", "elephant", "lion",
                                     "wild", "lose", ""}}),
        m_herds(seat.kept<Herds>()) {}

  void deal(std::string_view what) override {
    m_herds.fillsUp = what == "free";
    LineSlotHost::deal(what);
  }

 private:
  const Machine& machine(bool isFree) const override {
    static const Machine main = machineOf(false), free = machineOf(true);
    return isFree ? free : main;
  }

  Symbols& herd() const { return m_herds.byLineBet[round().lineBet]; }

  Symbols herdBeforeSpin() const {
    Symbols animals = herd();
    for (uint8_t kind = Lion; m_herds.fillsUp && animals.size() < fieldSlots - 1; --kind)
      if (!std::ranges::count(animals, kind)) animals.push_back(kind);
    return animals;
  }

  bool respins() const { return round().freePlayed > 0 && round().last.freeSpins > 0; }
  int nextSlot() const { return drawnWith(round().last).slot + !respins(); }

  uint8_t nextAnimal() const {
    if (stage() != Stage::Free && stage() != Stage::FreeWon) return uint8_t(AnimalID::Init);
    return uint8_t(respins() ? AnimalID::Respin : animalOf(herd().at(nextSlot())));
  }

  Spin play(bool isFree) override { return isFree ? playFree() : playMain(); }

  Spin playMain() {
    Spin spin{drawHelped(machine(false))};
    spin.win = evaluate(machine(false), spin.face, round().lineBet, round().bet);
    Drawn drawn;
    const int deciding = spin.face.back()[1];
    if (isAnimal(deciding)) drawn.animals = {uint8_t(deciding)};
    while (deciding == Wild && drawn.animals.size() < slot::kRows)
      drawn.animals.push_back(uint8_t(Crane + weighted(m_seat.chance(), wildReelWeights)));
    if (herdBeforeSpin().size() + drawn.animals.size() >= fieldSlots) spin.freeSpins = fieldSlots;
    spin.more = drawn;
    return spin;
  }

  Spin playFree() {
    const Drawn& last = drawnWith(round().last);
    Drawn drawn{.slot = nextSlot(), .respins = respins() ? last.respins + 1 : 0};
    if (respins()) drawn.held = last.held;
    const uint8_t animal = herd().at(drawn.slot);
    for (const Cell cell : cellsTakenBy(animal)) drawn.held[slot::positionOf(cell.reel * slot::kRows + cell.row)] = 1;
    const bool isLast = drawn.respins == mostRespins;
    Spin spin = drawUntil([&] { return spinWith(animal, drawn); },
                          [isLast](const Spin& any) { return !isLast || any.win.total > 0; });
    spin.freeSpins = (animal == Lion || animal == Crane) && spin.win.total == 0;
    return spin;
  }

  Spin spinWith(uint8_t animal, Drawn drawn) const {
    const auto held = [&drawn](int reel, int row) -> uint8_t& {
      return drawn.held[slot::positionOf(reel * slot::kRows + row)];
    };
    Spin spin{draw(machine(true), m_seat.chance())};
    Face paid = spin.face;
    for (int reel = 0; reel < slot::kReels; ++reel)
      for (int row = 0; row < slot::kRows; ++row) {
        if (held(reel, row)) paid[reel][row] = spin.face[reel][row] = animal == Lion ? Lion : Wild;
        if (animal != Lion || !isAnimal(paid[reel][row])) continue;
        paid[reel][row] = Lion;
        held(reel, row) = 1;
      }
    spin.win = evaluate(machine(true), paid, round().lineBet, round().bet);
    spin.more = drawn;
    return spin;
  }

  std::vector<Cell> cellsTakenBy(uint8_t animal) {
    Chance& chance = m_seat.chance();
    std::vector<Cell> cells;
    const auto take = [&cells](int reel, int top) {  // three rows from there, as far as they are in the window
      for (int row = std::max(top, 0); row < std::min(top + slot::kRows, slot::kRows); ++row)
        cells.push_back({reel, row});
    };
    if (animal == Lion) take(0, 0);
    if (animal == Elephant) take(1, weighted(chance, std::vector{1, 2, 4, 2, 1}) - 2);
    if (animal == Rhino)
      for (int n = happens(chance, 0.4) ? 2 : 1; n > 0; --n) take(between(chance, 1, 4), 0);
    if (animal == Buffalo)
      for (int row = 0; row < slot::kRows; ++row)
        for (int n = between(chance, row == 1, 2); n > 0; --n) cells.push_back({between(chance, 1, 4), row});
    return cells;
  }

  void onSpun() override {
    const Drawn& drawn = drawnWith(round().last);
    if (round().freePlayed == 0) {
      herd() = herdBeforeSpin();
      herd().insert(herd().end(), drawn.animals.begin(), drawn.animals.end());
      m_herds.fillsUp = false;
    } else if (round().freePlayed == round().freeSpins) {
      herd().erase(herd().begin(), herd().begin() + fieldSlots);
    }
  }

  bool shows(const Spin& spin, std::string_view deal) const override {
    const Drawn& drawn = drawnWith(spin);
    const auto kind = std::ranges::find(animalDeals, deal);
    if (drawn.slot >= 0) return true;  // nothing can be asked of a free spin
    if (kind != animalDeals.end()) return drawn.animals == Symbols{uint8_t(Crane + (kind - animalDeals.begin()))};
    if (deal == "wild") return drawn.animals.size() == slot::kRows;
    return (deal == "free" || drawn.animals.empty()) && LineSlotHost::shows(spin, deal);
  }

  std::vector<CollectedField> fields() const {
    std::vector<CollectedField> all;
    for (const int32_t lineBet : lineBets)
      all.emplace_back(lineBet, m_herds.byLineBet[lineBet]).m_vec_ucFieldAnimal.resize(Gondrel2_Protocol::kAllSlots);
    return all;
  }

  Symbols wildReel() const {
    const Symbols& animals = drawnWith(round().main).animals;
    return animals.size() == slot::kRows ? animals : Symbols{};
  }

  static std::vector<Gondrel2_LineInfo> ownLines(const Win& win) {
    std::vector<Gondrel2_LineInfo> all;
    for (const Slot_LineInfo& l : linesOf(win))
      all.push_back({l.m_iSymbolIndex, l.m_vec_ucLinePosition, uint8_t(l.m_iLineID), uint8_t(l.m_iLineNum),
                     uint32_t(l.m_iOdds), l.m_iLineWin});
    return all;
  }

  std::string settingsAndRecovery() const override {
    const ::line_slots::RecoverData r = recovery();
    Symbols reached(stage() == Stage::Free ? nextSlot() + 1 : 0, 1);
    reached.resize(fieldSlots);
    return bytesOf(Gondrel2_GameSettings{payTable(Max)},
                   Gondrel2_RecoverData{r.m_iNextGameStatus, r.m_iLineBet, r.m_iTotalBet, nextAnimal(), r.m_iTotalWin,
                                        wildReel(), fields(), reached, drawnWith(round().last).held,
                                        r.m_vec_ucMainReelMatix, r.m_vec_ucReelMatix});
  }

  std::string mainSpin() const override {
    const Spin& spin = round().last;
    const Symbols& animals = drawnWith(spin).animals;
    return bytesOf(Gondrel2_MainSpinAck{int32_t(spin.win.total), animals.size() == 1 ? animals[0] : uint8_t(Max),
                                        wildReel(), fields(), sent(spin.face), ownLines(spin.win)});
  }

  std::string freeStart() const override { return bytesOf(nextAnimal(), state()); }
  std::string freeSettle() const override { return freeStart(); }

  std::string freeSpin() const override {
    const Spin& spin = round().last;
    return bytesOf(Gondrel2_FreeSpinAck{int32_t(spin.win.total), int32_t(round().totalWin()), drawnWith(spin).held,
                                        sent(spin.face), ownLines(spin.win)});
  }

  Herds& m_herds;
};

const bool isHosted = addGame({.name = Gondrel2_Protocol::kGameName,
                               .kind = "Slot",
                               .deals = {"crane", "wild", "free", "jackpot"},
                               .host = hostOf<Host>,
                               .title = "Gondrel 2"});

}  // namespace
}  // namespace backend::gondrel2
