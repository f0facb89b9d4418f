/*
 * Stages each animal's part of a free spin. onSpin comes as the reels start, beforeStop before
 * they are told to stop, and afterStop is for the hunt, which needs the landed face. Lions and
 * wilds that stand over the reels are kept in m_arrKeepReel, while the big wild has a reel and a
 * state of its own. Cells count down each reel in turn, so an entry is reel times kRows plus row.
 */
#include "games/slots/gondrel2/free_animal_special_mgr.h"

#include <algorithm>

REGISTER_COMPONENT(Gondrel2_FreeAnimalSpecialMgr)

using gondrel2::AnimalID;

constexpr float kKeptScale = 1.09f;
constexpr double kLatestRunStart = 1.5, kAnimalRunTime = 1.7;

static bool isLion(int symbol) { return symbol == Gondrel2_Protocol::Lion; }

void Gondrel2_FreeAnimalSpecialMgr::onCreate() {
  BigWildReel->passes.add({this, [this] { GameData->sound(Gondrel2_GameData::BigWildPasses); }});
  BigWildReel->lands.add({this, [this] {
    GameData->shake("BigWild_B");
    GameData->sound(Gondrel2_GameData::BigWildLands);
    m_goBigWildSmoke->play();
  }});
}

// The elephant's reel spins for its own spin, and once more for the next animal's, to carry a
// standing wild out of sight; otherwise it is left alone.
void Gondrel2_FreeAnimalSpecialMgr::onSpin(AnimalID animal) {
  if (animal != AnimalID::Elephant && m_iElephantState != Standing) return;
  m_iElephantState = animal == AnimalID::Elephant ? Standing : Leaving;
  BigWildReel->object().setActive(true);
  BigWildReel->Spin();
}

Routine Gondrel2_FreeAnimalSpecialMgr::beforeStop(AnimalID animal) {
  if (animal == AnimalID::Lion)
    co_await lionsComeIn();
  else if (animal == AnimalID::Elephant)
    co_await elephantLands();
  else if (animal == AnimalID::Rhino || animal == AnimalID::Buffalo)
    co_await herdRuns(animal);
  else
    co_await seconds(0.5);
  GameData->shake("Idle");
}

Routine Gondrel2_FreeAnimalSpecialMgr::afterStop(AnimalID animal) {
  if (animal == AnimalID::Lion) co_await lionsHunt();
}

// What stands is left as it is, so callers may pass the same cells again, as in a respin.
bool Gondrel2_FreeAnimalSpecialMgr::keep(int entry, uint8_t symbol) {
  Object& cell = *m_arrKeepReel.at(size_t(entry));
  if (cell.activeSelf()) return false;
  cell.find("Symbol")->get<Image>()->picture = reels().picture(symbol);
  cell.setScale({kKeptScale, kKeptScale, 1});
  cell.setActive(true);
  return true;
}

// --- the lion

std::vector<int> Gondrel2_FreeAnimalSpecialMgr::entriesOf(bool (*isWanted)(int)) const {
  std::vector<int> entries;
  for (int entry = 0; entry < slot::kCells; ++entry)
    if (isWanted(face().at(size_t(entry)))) entries.push_back(entry);
  return entries;
}

void Gondrel2_FreeAnimalSpecialMgr::dropLions(const std::vector<int>& entries) {
  for (const int entry : entries) {
    if (!keep(entry, Gondrel2_Protocol::Lion)) continue;
    m_arrKeepReel[size_t(entry)]->setScale({1.5f, 1.5f, 1});
    tween::scale(m_arrKeepReel[size_t(entry)], {kKeptScale, kKeptScale, 1}, 0.3f);
    GameData->shake("LionRoar");
  }
  GameData->sound(Gondrel2_GameData::LionLands);
}

void Gondrel2_FreeAnimalSpecialMgr::turnIntoLions(const std::vector<int>& entries) {
  for (const int entry : entries) {
    // face() is the round's own matrix, so the lions count for whoever reads it later.
    face()[size_t(entry)] = Gondrel2_Protocol::Lion;
    // lionsHunt hid the cells from which animals fled.
    reels().SetSymbolVisible(entry, true);
  }
  reels().Clear();
  reels().SetEndFace(face());
}

Routine Gondrel2_FreeAnimalSpecialMgr::lionsComeIn() {
  // In a respin the first reel's lions still stand, and just the wait remains.
  if (!std::all_of(m_arrKeepReel.begin(), m_arrKeepReel.begin() + slot::kRows,
                   [](const Ref<Object>& cell) { return cell->activeSelf(); })) {
    co_await seconds(1);
    dropLions({0, 1, 2});
  }
  co_await seconds(2);
}

Routine Gondrel2_FreeAnimalSpecialMgr::lionsHunt() {
  // In the order of the symbols from Crane on, as the distance from Crane is the index; prey must
  // be one of these four.
  static constexpr const char* flights[] = {"Crane_", "Buffalo_", "Rhino_", "Elephant_"};
  for (const int entry : entriesOf(isLion)) keep(entry, Gondrel2_Protocol::Lion);
  const std::vector<int> prey = entriesOf(gondrel2::isPrey);
  // Entries ascend, so the last tells whether there is prey beyond the first reel, whose cells the
  // lions cover: with three rows, prey at 1 alone ends here, prey at 1 and 7 goes on.
  if (prey.empty() || prey.back() < slot::kRows) {
    co_await seconds(1);
    co_return;
  }
  for (const Ref<Object>& cell : m_arrKeepReel)
    if (cell->activeSelf()) cell->get<Animator>()->play("Roar");
  GameData->sound(Gondrel2_GameData::LionHunts);
  co_await seconds(0.7);

  for (const int entry : prey) {
    const uint8_t symbol = face()[size_t(entry)];
    Object& runner = *m_arrFeatureRun.at(size_t(entry));
    reels().SetSymbolVisible(entry, false);
    runner.find("Symbol")->get<Image>()->picture = reels().picture(symbol);
    runner.setActive(true);
    runner.get<Animator>()->play(flights[symbol - Gondrel2_Protocol::Crane]);
  }
  co_await seconds(kAnimalRunTime);
  dropLions(prey);
  turnIntoLions(prey);
  co_await seconds(2);
}

// --- the elephant

Routine Gondrel2_FreeAnimalSpecialMgr::elephantLands() {
  co_await seconds(1.7);
  const int type = gondrel2::bigWildStopType(GameData->m_vecHoldOnMatrix);
  if (type < 0) {
    log::write(log::Failure, "The big wild can't cover these cells");
    // The strip runs on until onFixed puts it away, and the spin continues without a big wild.
    m_iElephantState = Leaving;
    co_return;
  }
  Object& smoke = m_goBigWildSmoke->object();
  // The smoke belongs at the wild's foot: type 4 gives row 0, type 3 row 1, and 2 or less row 2,
  // the lowest.
  smoke.setPos({smoke.pos().x, m_arrSmokePos.at(size_t(std::min(4 - type, 2)))});
  BigWildReel->Stop(type);
  // The wait ends at END, which the reel reaches one step after lands has fired.
  co_await until({this, [this] { return !BigWildReel->isMoving(); }});
  co_await seconds(1.5);
}

// A slow frame has several steps, and the reel begins from above at the next.
void Gondrel2_FreeAnimalSpecialMgr::onFixed() {
  constexpr float kOutOfSight = -1100;
  if (m_iElephantState == Leaving && BigWildReel->object().pos().y <= kOutOfSight) _SetBigWildInit();
}

void Gondrel2_FreeAnimalSpecialMgr::_SetBigWildInit() {
  m_iElephantState = NoBigWild;
  BigWildReel->Clear();
  BigWildReel->object().setActive(false);
}

// --- rhinos and buffaloes

Routine Gondrel2_FreeAnimalSpecialMgr::herdRuns(AnimalID animal) {
  static constexpr const char* kinds[] = {"", "_B", "_D"};
  const bool isRhino = animal == AnimalID::Rhino;
  for (int i = 0; i < (isRhino ? slot::kReels : slot::kRows); ++i) start(isRhino ? rhinoRun(i) : buffaloRun(i));
  GameData->sound(isRhino ? Gondrel2_GameData::RhinoRun : Gondrel2_GameData::BuffaloRun);
  GameData->shake(std::string(isRhino ? "Rhino" : "Buffalo") + kinds[Random::global().range(0, 3)]);
  // The buffaloes' time covers their latest run: 1.5 seconds of delay and 1.7 of running make 3.2.
  co_await seconds(isRhino ? 2 : 3.5);
}

static Wait untilItsRun() { return seconds(Random::global().range(0.f, float(kLatestRunStart))); }

Routine Gondrel2_FreeAnimalSpecialMgr::rhinoRun(int reel) {
  // One cell speaks for the reel here, yet after the run each held cell of it gets a wild.
  if (!GameData->isHeld(slot::ChangeReel(reel))) co_return;
  co_await untilItsRun();
  m_arrRhinoAntr.at(size_t(reel))->play("FreeFeatureAnimalRun_Rhino");
  co_await seconds(kAnimalRunTime);
  for (int entry = reel * slot::kRows; entry < (reel + 1) * slot::kRows; ++entry)
    if (GameData->isHeld(entry)) keep(entry, Gondrel2_Protocol::Wild);
}

Routine Gondrel2_FreeAnimalSpecialMgr::buffaloRun(int row) {
  constexpr size_t kMostWilds = 3;
  std::vector<int> entries;
  // Goes along one row from the left, 1, 4, 7 and on for row 1, up to the first three held cells.
  for (int entry = row; entry < slot::kCells && entries.size() < kMostWilds; entry += slot::kRows)
    if (GameData->isHeld(entry)) entries.push_back(entry);
  if (entries.empty()) co_return;
  co_await untilItsRun();
  m_arrBuffaloAntr.at(size_t(row))->play("FreeFeatureAnimalRun_Buffalo");
  co_await seconds(kAnimalRunTime);
  for (const int entry : entries) {
    m_arrBuffaloAsh.at(size_t(entry))->play();
    keep(entry, Gondrel2_Protocol::Wild);
  }
}

// --- before and after

void Gondrel2_FreeAnimalSpecialMgr::SetRecoverAnimal(AnimalID last) {
  const int type = gondrel2::bigWildStopType(GameData->m_vecHoldOnMatrix);
  if (last == AnimalID::Lion) {
    // The hunt's outcome without its flights: prey becomes lions first, so that the next line
    // keeps those as well.
    turnIntoLions(entriesOf(gondrel2::isPrey));
    for (const int entry : entriesOf(isLion)) keep(entry, Gondrel2_Protocol::Lion);
  } else if (last == AnimalID::Elephant && type >= 0) {
    // onSpin switches the reel on and marks the wild as standing; place() then ends the spin
    // before it is seen.
    onSpin(last);
    BigWildReel->place(type);
  } else if (last == AnimalID::Rhino || last == AnimalID::Buffalo) {
    for (int entry = 0; entry < slot::kCells; ++entry)
      if (GameData->isHeld(entry)) keep(entry, Gondrel2_Protocol::Wild);
  }
}

void Gondrel2_FreeAnimalSpecialMgr::Clear(bool isAnimalEnd) {
  // Runs still under way must not leave a wild behind after this.
  stopAll();
  if (isAnimalEnd)
    for (const Ref<Object>& cell : m_arrKeepReel) cell->setActive(false);
  for (const Ref<Object>& runner : m_arrFeatureRun) runner->setActive(false);
  for (const auto* herd : {&m_arrRhinoAntr, &m_arrBuffaloAntr})
    for (const Ref<Animator>& runner : *herd) runner->play("FreeFeatureAnimalIdle");
  GameData->shake("Idle");
}

void Gondrel2_FreeAnimalSpecialMgr::reset() {
  Clear(true);
  // The free game's showWin hides the kept cells for a while, and may have been cut short.
  SetKeep(true);
  _SetBigWildInit();
}
