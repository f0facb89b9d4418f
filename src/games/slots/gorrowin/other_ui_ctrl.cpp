/*
 * Plays the effects around the reels by switching objects on, tweening them and, for those that
 * vanish, often switching them off once the tween ends. The fades first kill what still runs on
 * their target, so a show may interrupt a hide. m_bWildShown holds the state the wild is heading
 * for, even in mid-fade.
 */
#include "games/slots/gorrowin/other_ui_ctrl.h"

#include "framework/game/ui/shake_effect.h"

REGISTER_COMPONENT(GR_OtherUICtrl)
REGISTER_COMPONENT(GR_ExtraBetActive)

void GR_OtherUICtrl::ShowListeningFrame() {
  constexpr int32_t kRounds = 40;
  constexpr float kOffset = 10, kDecrease = 0.95f;
  m_aniListeningFrame->setActive(true);
  pX_ShakeEffectEx::Instance().doShake(m_tfShakeCntr, kRounds, kOffset, kDecrease);
}

// --- the extra bet

bool GR_OtherUICtrl::ShowWild() {
  if (std::exchange(m_bWildShown, true)) return false;
  m_aniWild->object().setActive(true);
  m_aniWild->object().get<Panel>()->alpha = 0;
  fadeWild(1);
  m_aniWild->play("Start");
  return true;
}

void GR_OtherUICtrl::HideWild() {
  if (std::exchange(m_bWildShown, false)) fadeWild(0);
}

void GR_OtherUICtrl::fadeWild(float alpha) {
  const Ref<Panel> wild = m_aniWild->object().get<Panel>();
  tween::killOn(wild);
  // The flag is read when the fade ends, so one callback serves both ways: a shown wild stays
  // active, a hidden one is switched off.
  tween::fade(wild, alpha, 0.2f).onDone({this, [this] { m_aniWild->object().setActive(m_bWildShown); }});
}

void GR_OtherUICtrl::ShowWildWinAnim() {
  if (m_bWildShown) m_aniWild->play("Loop");
}

void GR_OtherUICtrl::StopWildWinAnim() {
  // Only the loop is cut; a "Start" still playing goes on.
  if (m_bWildShown && m_aniWild->state().name == "Loop") m_aniWild->play("Still");
}

void GR_OtherUICtrl::ShowExtraBetBg(bool rightNow) {
  constexpr float kTime = 0.5f;
  tween::killOn(m_imgGoldBg);
  m_imgGoldBg->setEnabled(true);
  m_imgGoldBg->color.a = rightNow ? 1 : 0;
  // At once means full gold without a burst.
  if (rightNow) return;
  tween::fade(m_imgGoldBg, 1, kTime);
  Object& burst = m_sptWildEffect->object();
  tween::killOn(burst);
  burst.setScale({1, 1, 1});
  burst.setActive(true);
  tween::scale(burst, {3, 3, 1}, kTime);
  m_sptWildEffect->alpha = 1;
  fadeBurst(kTime);
}

void GR_OtherUICtrl::HideExtraBetBg() {
  tween::killOn(m_imgGoldBg);
  tween::fade(m_imgGoldBg, 0, 0.2f).onDone({this, [this] { m_imgGoldBg->setEnabled(false); }});
  Object& burst = m_sptWildEffect->object();
  // fadeBurst switches the burst off at its end, so an active one is still under way: it jumps to
  // full size and goes in 0.1 s.
  if (!burst.activeSelf()) return;
  tween::killOn(burst);
  burst.setScale({3, 3, 1});
  fadeBurst(0.1f);
}

void GR_OtherUICtrl::fadeBurst(float secs) {
  tween::killOn(m_sptWildEffect);
  tween::fade(m_sptWildEffect, 0, secs).onDone({this, [this] { m_sptWildEffect->object().setActive(false); }});
}

void GR_ExtraBetActive::DoActive(Callback<void()> CB) {
  tween::scale(object(), {1, 1, 1}, 0.5f).ease(Ease::OutBack).onDone(std::move(CB));
}

// --- respins

void GR_OtherUICtrl::SwitchWheelBg(bool isRespin) {
  tween::killOn(m_cgBlueBg);
  if (isRespin)
    tween::fade(m_cgBlueBg, 1, 0.5f);
  else
    m_cgBlueBg->alpha = 0;
}

Routine GR_OtherUICtrl::ShowRespinStart() {
  m_imgRespinStart->setScale({0, 0, 1});
  m_imgRespinStart->setActive(true);
  // Whoever awaits this goes on after 2 + 0.5 + 0.2 = 2.7 s.
  co_await Sequence()
      .then(tween::scale(m_imgRespinStart, {1, 1, 1}, 2).ease(Ease::OutElastic))
      .wait(0.5f)
      .then(tween::scale(m_imgRespinStart, {0, 0, 1}, 0.2f).ease(Ease::InQuad))
      .ease(Ease::Linear)
      .onDone({this, [this] { m_imgRespinStart->setActive(false); }});
}

void GR_OtherUICtrl::ShowRespinTimes() {
  // Emptied so that the last number isn't seen while the counter grows; SetRespinTimesNum fills
  // it.
  m_txtRespinTimes->text = "";
  tween::killOn(m_tfRespinTimes);
  m_tfRespinTimes->setScale({0, 0, 1});
  tween::scale(m_tfRespinTimes, {1, 1, 1}, 0.5f).ease(Ease::OutBack);
}

void GR_OtherUICtrl::SetRespinTimesNum(int32_t num) {
  m_txtRespinTimes->text = text::number(num);
  // It shrinks from num + 1 times its size: 2 starts at 3, and 0 starts at 1, without a pop.
  m_txtRespinTimes->object().setScale({float(num + 1), float(num + 1), 1});
  tween::scale(m_txtRespinTimes->object(), {1, 1, 1}, 0.5f);
}

void GR_OtherUICtrl::HideRespinTimes() {
  tween::killOn(m_tfRespinTimes);
  tween::scale(m_tfRespinTimes, {0, 0, 1}, 0.2f);
}
