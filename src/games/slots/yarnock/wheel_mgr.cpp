/*
 * Times the stops of Yarnock's cells and plays the sounds that go with them. onTurn returns the
 * wait for a cell and reads the face to come, so it can stretch the wait before a column or the
 * last corner; onRest ends that once all cells are still. In the fever m_bIsInFever silences all
 * this and other strips are in use.
 */
#include "games/slots/yarnock/wheel_mgr.h"

#include <algorithm>

#include "games/slots/yarnock/rules/records.h"
#include "games/slots/yarnock/rules/reel_face.h"
#include "games/slots/yarnock/show_result.h"

REGISTER_COMPONENT(YrnK_WheelMgr_Fake)

constexpr int kListenChannel = 2, kStopChannel = 3, kBonusChannel = 4;

void YrnK_WheelMgr_Fake::setStrips(const std::vector<Slot_ReelData>& strips) {
  // Kept because StartFeverInit replaces the strips and EndFeverInit needs them back.
  m_vecStrip = strips;
  SetReelChain(strips);
}

void YrnK_WheelMgr_Fake::StartFeverInit() {
  m_bIsInFever = true;
  for (int cell = 0; cell < reels(); ++cell) reel(cell).SetReelChain({1, 2, 3, 4, 5, 6, 7, 8});
}

void YrnK_WheelMgr_Fake::EndFeverInit() {
  m_bIsInFever = false;
  SetReelChain(m_vecStrip);
}

// Those that are stopped all at once are heard as one.
void YrnK_WheelMgr_Fake::onStop(How how) {
  if (m_bIsInFever || how != AtOnce) return;
  bool hasMore = false;
  for (int cell = 0; cell < reels(); ++cell)
    hasMore |= isSpinning(cell) && face()[size_t(cell)] == YrnK_Protocol::Bonus;
  if (hasMore) playBonusPreSound(count(YrnK_Protocol::Bonus));
}

float YrnK_WheelMgr_Fake::onTurn(int cell) {
  if (m_bIsInFever) return m_fStopTimeF;
  // Cell 11 ends the fourth column: a second bonus after it would leave no further column to wait
  // for.
  constexpr int kLastForSecondBonus = 11, kMostThatListen = 4;
  const auto upTo = [this](int last) {
    return int(std::count(face().begin(), face().begin() + last + 1, YrnK_Protocol::Bonus));
  };
  const int landed = upTo(cell), next = cell + 1;
  if (face()[size_t(cell)] == YrnK_Protocol::Bonus) playBonusPreSound(landed);
  if (upTo(kLastForSecondBonus) >= 2) {
    // Waits only between columns. If cell 5 stops with two bonuses so far, next is 6, so frame 2
    // lights up and cells 6 to 8 speed up.
    if (next % slot::kRows != 0 || next == slot::kCells || landed < 2 || landed > kMostThatListen)
      return m_fReelStopTime;
    BigFrameInit();
    m_vecBigFrame.at(size_t(next / slot::kRows))->setActive(true);
    return listen(next, next + slot::kRows - 1);
  }
  // Tests the whole face, cell 14 included, so this wait comes only before a complete set of
  // corners.
  if (next == slot::kCells - 1 && yarnock::standsInCorners(face())) return listen(next, next);
  return m_fReelStopTime;
}

float YrnK_WheelMgr_Fake::listen(int first, int last) {
  for (int cell = first; cell <= last; ++cell) reel(cell).SpeedUp(true);
  SndMgr->playOn(kListenChannel, "PreListen");
  return m_fStopTimeFeverListen;
}

void YrnK_WheelMgr_Fake::endListen() {
  BigFrameInit();
  SndMgr->StopSoundByOrder(kListenChannel);
  for (int cell = 0; cell < reels(); ++cell) reel(cell).SpeedUp(false);
}

void YrnK_WheelMgr_Fake::BigFrameInit() {
  for (const Ref<Object>& frame : m_vecBigFrame)
    if (frame) frame->setActive(false);
}

void YrnK_WheelMgr_Fake::playBonusPreSound(int landed) {
  // One bonus plays sound 0, two play 1, three or more play 2. landed must be at least 1, which
  // both callers see to by finding a bonus first.
  SndMgr->DelayPlay({"BonusPreStop", std::min(landed, 3) - 1}, 0.1f, false, 0, false, kBonusChannel);
}

void YrnK_WheelMgr_Fake::onLand(int cell, How) {
  // Sounds once for each column, at its bottom cell: 2, 5, 8, 11 and 14.
  if (!m_bIsInFever && cell % slot::kRows == slot::kRows - 1) SndMgr->playOn(kStopChannel, "SE_SPIN_STOP");
}

void YrnK_WheelMgr_Fake::onRest(int cell, How) {
  if (m_bIsInFever) return;
  ShowResult->ShowReelStopAni(cell);
  if (isSpinFinish()) endListen();
}
