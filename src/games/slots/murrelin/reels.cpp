/*
 * Turns a known face into the moments at which the cells stop, and adds the sounds and jumps of
 * their landing. stopOn stores the waits and the order before it calls Stop; outside a fever
 * onTurn hands out those waits, and onLand and onRest react cell by cell.
 */
#include "games/slots/murrelin/reels.h"

#include <algorithm>
#include <numeric>

#include "games/slots/common/fever/fever_wins.h"
#include "games/slots/murrelin/rules/face.h"

REGISTER_COMPONENT(MurrelinSpinReelGroupCtrl)

void MurrelinSpinReelGroupCtrl::stopOn(slot::Face face, int pattern, bool isFever) {
  const float step = 1 / (isFever ? 120.0f : 60.0f);
  const auto steps = murrelin::stopSteps(face, pattern);
  std::vector<int32_t> order(slot::kCells);
  std::iota(order.begin(), order.end(), 0);
  // Stable, so cells with equal steps keep their own order. A wait is the gap to the next cell in
  // that order: a pattern's five share step 30, so the gaps between them are 0 and they stop
  // together.
  std::ranges::stable_sort(order, {}, [&](int32_t cell) { return steps[size_t(cell)]; });
  m_waits.assign(slot::kCells, 0);
  for (size_t i = 0; i + 1 < order.size(); ++i)
    m_waits[size_t(order[i])] = float(steps[size_t(order[i + 1])] - steps[size_t(order[i])]) * step;
  m_fFirstStopTime = float(steps[size_t(order[0])]) * step;
  m_vecStopOrder = order;
  Stop(std::move(face));
}

// Those that are stopped all at once are heard as one.
void MurrelinSpinReelGroupCtrl::onStop(How how) {
  if (how == AtOnce) SndMgr->Play({"SE_SPIN_STOP", slot::kReels - 1});
}

float MurrelinSpinReelGroupCtrl::onTurn(int cell) {
  return isInFever() ? FeverReels::onTurn(cell) : m_waits[size_t(cell)];
}

void MurrelinSpinReelGroupCtrl::onLand(int cell, How how) {
  if (how == InTurn && cell % slot::kRows == slot::kRows - 1) SndMgr->Play({"SE_SPIN_STOP", cell / slot::kRows});
}

bool MurrelinSpinReelGroupCtrl::mayBeReached(int cell) const {
  constexpr int kWins = 3;
  const auto upTo = std::count(face().begin(), face().begin() + cell + 1, murrelin::Chest);
  // Chests up to this cell plus the cells after it. With one chest by cell 12 that is 1 + 2 = 3,
  // which is enough; by cell 13 it is 2, too few.
  return upTo + slot::kCells - 1 - cell >= kWins;
}

void MurrelinSpinReelGroupCtrl::onRest(int cell, How how) {
  constexpr int kWins = 3, kChestChannel = 4;
  FeverReels::onRest(cell, how);
  if (isInFever()) return;
  const uint8_t symbol = face()[size_t(cell)];
  const bool isChest = symbol == murrelin::Chest && mayBeReached(cell) && (how != AtOnce || count(symbol) >= kWins);
  if (!isChest && symbol != murrelin::Wild) return;
  Results->showLanding(cell);
  if (isChest) SndMgr->playOn(kChestChannel, "BONUS_EFFECT");
}
