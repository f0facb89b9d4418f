/*
 * Plays the pool's shows as routines timed by fixed waits. ShowAllScatter goes over the board row
 * by row, with shine as its flash, and ends on the particles; ShowRembloWin rolls the prize up on
 * the panel and closes it through Clear. SetScatter and InitScatter exchange the prompt for the
 * red scatters and back.
 */
#include "games/slots/common/remblo/remblo_jp_mgr.h"

#include "framework/game/core/ratio_ctrl.h"
#include "framework/game/ui/number_animation.h"
#include "games/slots/common/reels/sound_mgr.h"
#include "games/slots/common/remblo/rules/scatters.h"

REGISTER_COMPONENT(RembloJPMgr)

void RembloJPMgr::SetScatter(const remblo::Values& red) {
  for (const int cell : remblo::cellsOf(red)) ScatterAnimMgr->put(cell, RembloWheelMgr::Red, red[size_t(cell)]);
  m_goPromtGroup->setActive(false);
}

void RembloJPMgr::InitScatter() {
  ScatterAnimMgr->clear();
  m_goPromtGroup->setActive(true);
}

Routine RembloJPMgr::ShowAllScatter(remblo::FreeType type, remblo::Values red) {
  constexpr double kStep = 0.25;
  SndMgr->Play("SE_REMBLOJP_ALARM");
  if (type == remblo::NoFreeType) SetScatter(red);
  co_await seconds(kStep);
  for (int row = slot::kRows - 1; row >= 0; --row) {
    if (type == remblo::NormalFree)
      shine(1.2f, 0.5f, 0.5f);
    else
      for (int cell = row; cell < slot::kCells; cell += slot::kRows) ScatterAnimMgr->SetScatterAllSame(cell);
    co_await seconds(type == remblo::NormalFree ? m_fShineTime : kStep);
  }
  m_goJPParticle->setActive(true);
  shine(1.3f, 1, 0.7f);
  co_await seconds(m_fBigShineTime);
  // Step by step alone keeps the scatters on the board.
  if (type != remblo::StepByStep) InitScatter();
  co_await seconds(1.5);
  m_goJPParticle->setActive(false);
}

void RembloJPMgr::shine(float to, float growTime, float fadeTime) {
  constexpr float kAlpha = 0.5f, kSecondComes = 0.2f;
  for (const Ref<Image>& image : {m_imgBgShineA, m_imgBgShineB}) {
    const float delay = image == m_imgBgShineA ? 0 : kSecondComes;
    Object& light = image->object();
    // Rows follow each other after m_fShineTime, 0.25 s by default, while a flash grows for 0.5 s,
    // so old tweens still run. Scaling is tied to the object and fading to the image, so both must
    // be killed.
    tween::killOn(image);
    tween::killOn(&light);
    image->color.a = kAlpha;
    light.setScale({1, 1, 1});
    tween::scale(&light, {to, to, 1}, growTime).delay(delay);
    tween::fade(image, 0, fadeTime).delay(delay);
  }
}

Routine RembloJPMgr::ShowRembloWin(int32_t win, Callback<void()> OnShowWin) {
  constexpr double kRollTime = 9;
  SndMgr->StopMusic();
  SndMgr->playOn(Slot_SoundMgr::kWinChannel, "SE_REMBLO_WIN");
  SndMgr->Play("SE_COIN_ROLLING", 0, true);
  m_goGroup_Sw->setActive(true);
  m_uniaWinNum_Sw->SetTargetNumberNow(0);
  co_await seconds(rollWaitTime);
  OnShowWin();
  m_uniaWinNum_Sw->SetRollingTime(kRollTime);
  m_uniaWinNum_Sw->SetTargetNumber(inCents(win));
  co_await seconds(kRollTime);
  SndMgr->StopSoundByName("SE_COIN_ROLLING");
  // showWaitTime counts from the start of the roll, so it must not be below kRollTime; 13 - 9
  // leaves the full sum standing for 4 s.
  co_await seconds(showWaitTime - kRollTime);
  Clear();
}

void RembloJPMgr::Clear() {
  // Stopped here too, for a show that is cut short during the roll.
  SndMgr->StopSoundByName("SE_COIN_ROLLING");
  m_goGroup_Sw->setActive(false);
  m_goJPParticle->setActive(false);
}
