/*
 * Fills in the steps of the free games: announcing them, restoring an interrupted series, spinning
 * with wild reels and returning to the main game. SetFreeUI changes the scenery behind passing
 * clouds on the way in and out. The counts and wins come from the round's shared data, and
 * m_vecHitWild must be set before stopReels reads it.
 */
#include "games/slots/haldrune/free_game.h"

#include "engine/motion/animator.h"
#include "games/slots/common/reels/game_data.h"
#include "games/slots/common/round/free_counter.h"
#include "games/slots/common/round/free_look.h"
#include "games/slots/haldrune/feature_wild.h"
#include "games/slots/haldrune/rules/records.h"

REGISTER_COMPONENT(HDR_FreeGame)

constexpr float kHaldruneShade = 0.5f;
constexpr int kCloudSound = 2;

void HDR_FreeGame::reset() {
  Look->reset();
  Counter->reset();
  hideClouds();
  m_goRecoverGroup->setActive(false);
  m_cnvsgrpEnterFreeGameUI->object().setActive(false);
}

Routine HDR_FreeGame::turnIn() {
  constexpr int kFewestScatters = 3;
  sounds().Play("SE_FREEGAME_ALARM");
  co_await wins().ShowScatterResult(data().m_vecReelMatrix);
  Round->clearShow();
  Look->dim(kHaldruneShade);
  // Three scatters give index 0 and five give 2. Fewer than three would be negative, which wraps
  // to a huge size_t and fails the test below.
  const size_t more = size_t(reels().count(HDR_Protocol::Scatter) - kFewestScatters);
  const bool isKnown = more < 3 && more < m_vec_iFreeGameTimes.size();
  if (!isKnown) log::write(log::Debug, "FreeGame次數錯誤");
  m_txtCurTimes_EnterFree->text = text::number(isKnown ? m_vec_iFreeGameTimes[more] : 0);
  m_cnvsgrpEnterFreeGameUI->alpha = 0;
  m_cnvsgrpEnterFreeGameUI->object().setActive(true);
  tween::fade(m_cnvsgrpEnterFreeGameUI, 1, 1);
  co_await seconds(1);
  sounds().PlayBGM("BGM_FREE_ENTER_LOOP");
}

void HDR_FreeGame::showRecovered() {
  sounds().Play({"SE_SOUNDFX", kCloudSound});
  Look->show(true);
  Look->dim(kHaldruneShade);
  m_goRecoverGroup->setActive(true);
  m_txtCurTimes_Recover->text = text::number(data().m_iFreeGameTotalCnt);
  Counter->ShowFreeTimes(data().m_iFreeGameTotalCnt, data().m_iFreeGameRunCnt);
}

void HDR_FreeGame::onStartClick(bool isRecovered) {
  reels().SetReelChain(SlotGameData->m_ReelInfo.m_vec_stFreeReel);
  sounds().StopSoundByOrder(kAutoStopChannel);
  sounds().FadeOut(0.5f);
  // Only a recovered series has this panel to clear. The panel of a fresh one is hidden by enter,
  // 2 seconds after the clouds start.
  if (!isRecovered) return;
  Look->dim(0);
  m_goRecoverGroup->setActive(false);
}

Routine HDR_FreeGame::enter() {
  SetFreeUI(true);
  co_await seconds(2);
  m_cnvsgrpEnterFreeGameUI->object().setActive(false);
  Counter->ShowFreeTimes(data().m_iFreeGameTotalCnt, data().m_iFreeGameRunCnt);
  co_await seconds(1.5);
}

void HDR_FreeGame::SetFreeUI(bool bisFree) {
  m_goCloudAnim->setActive(true);
  m_goCloudAnim->get<Animator>()->play("Pass");
  sounds().Play({"SE_SOUNDFX", kCloudSound});
  Look->changeInTheDark(bisFree);
  // Not awaited. After this call enter and turnOut each wait 3.5 seconds in all, just as long as
  // the clouds stay.
  invoke({this, &HDR_FreeGame::hideClouds}, 3.5);
}

void HDR_FreeGame::showCount() { Counter->UpdateFreeTimes(data().m_iFreeGameRunCnt, data().m_iFreeGameTotalTimes); }

// Twice: louder than in the main game.
void HDR_FreeGame::onSpin() {
  SlotFreeGame::onSpin();
  SlotFreeGame::onSpin();
}

Routine HDR_FreeGame::stopReels() {
  // The index is the reel number: {0, 0, 1, 0, 0} sends the toad up reel 2. A hit on reel 0 would
  // be ignored by ShowFeatureWild.
  for (size_t reel = 0; reel < m_vecHitWild.size(); ++reel)
    if (m_vecHitWild[reel] == 1) FeatureWild->ShowFeatureWild(int(reel));
  // Takes its 2.5 seconds even when no reel was hit.
  co_await FeatureWild->turnWild();
  reels().Stop(data().m_vecReelMatrix);
}

void HDR_FreeGame::onStopped() { FeatureWild->HideFeatureWild(SlotGameData->m_ReelInfo.m_vec_stFreeReel); }

Routine HDR_FreeGame::showWin() {
  Counter->showWin(data().m_iFreeWin);
  co_await SlotFreeGame::showWin();
  Counter->showWin(0);
}

Routine HDR_FreeGame::turnOut() {
  co_await seconds(2);
  sounds().StopMusic();
  SetFreeUI(false);
  co_await seconds(1.5);
  backToMain();
  sounds().PlayBGM("BGM_MAIN");
  Counter->HideFreeTimes();
  co_await seconds(2);
}
