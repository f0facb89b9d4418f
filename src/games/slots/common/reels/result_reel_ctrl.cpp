/*
 * Shows a winning symbol over its cell, either with a motion of the animator or by flashing it,
 * and beside that a frame and an amount that are switched on their own. Both ways of showing pass
 * through showStill and so through Hide, which ends the running routine and puts the symbol back
 * to its plain state first.
 */
#include "games/slots/common/reels/result_reel_ctrl.h"

#include "framework/game/core/ratio_ctrl.h"
#include "framework/game/ui/number_animation.h"

REGISTER_COMPONENT(Slot_ResultReelCtrl)

void Slot_ResultReelCtrl::onCreate() {
  Hide();
  HideWinFrame();
  HideWinNum();
}

void Slot_ResultReelCtrl::Show(std::string_view namePrefix, Ref<Picture> picture, Callback<void()> CB) {
  namePrefix.empty() ? ShowFlash(picture, std::move(CB)) : ShowAni(namePrefix, picture, std::move(CB));
}

void Slot_ResultReelCtrl::showStill(Ref<Picture> picture) {
  Hide();
  for (const Ref<Image>& image : {m_img, m_imgShine}) {
    image->picture = picture;
    if (picture) image->nativeSize();
  }
  m_img->setEnabled(bool(picture));
}

void Slot_ResultReelCtrl::ShowAni(std::string_view namePrefix, Ref<Picture> picture, Callback<void()> CB) {
  // This must come before showStill, whose Hide empties m_passed without calling it.
  if (const Callback<void()> before = std::exchange(m_passed, {})) before();
  showStill(picture);
  m_imgShine->setEnabled(bool(picture));
  m_imgAni->setEnabled(true);
  m_imgAni->play(namePrefix);
  m_passed = std::move(CB);
  if (m_passed) m_Routine = start(report(m_imgAni->lengthOf(namePrefix)));
}

Routine Slot_ResultReelCtrl::report(float secs) {
  co_await seconds(secs);
  // m_passed is emptied before the call, so that a callback which starts the next motion is not
  // called a second time by ShowAni.
  std::exchange(m_passed, {})();
}

void Slot_ResultReelCtrl::ShowFlash(Ref<Picture> picture, Callback<void()> CB) {
  showStill(picture);
  if (picture) m_Routine = start(flash(std::move(CB)));
}

Routine Slot_ResultReelCtrl::flash(Callback<void()> CB) {
  // An even number, so that the symbol ends visible: off, on, off, on, half a second each, and CB
  // after 2 seconds.
  constexpr int kToggles = 4;
  for (int i = 0; i < kToggles; ++i) {
    m_img->setEnabled(!m_img->enabled());
    co_await seconds(0.5);
  }
  if (CB) CB();
}

void Slot_ResultReelCtrl::Hide() {
  m_Routine.stop();
  m_passed = {};
  m_imgAni->setEnabled(false);
  m_img->setEnabled(false);
  m_imgShine->setEnabled(false);
  m_imgShine->color.a = 0;
  // The motions move this object, so what the last one left would otherwise carry over into the
  // next picture.
  Object& symbol = m_img->object();
  symbol.setPos({});
  symbol.setAngles({});
  symbol.setScale({1, 1, 1});
}

std::string Slot_ResultReelCtrl::motion() const { return m_imgAni->enabled() ? m_imgAni->state().name : ""; }

void Slot_ResultReelCtrl::ShowWinFrame(bool withBack) {
  m_imgWinFrame->object().setActive(true);
  if (withBack) m_goWinBack->setActive(true);
}

void Slot_ResultReelCtrl::HideWinFrame() {
  m_imgWinFrame->object().setActive(false);
  m_goWinBack->setActive(false);
}

void Slot_ResultReelCtrl::ShowWinNum(int32_t win) {
  if (!m_txtWinNum) return;
  m_txtWinNum->setEnabled(true);
  // The amount goes through the number animation where there is one, because SetResultMoneyRoll
  // later rolls on from the number it holds.
  if (m_zoverWinNum)
    m_zoverWinNum->SetTargetNumberNow(inCents(win));
  else
    m_txtWinNum->text = text::number(inCents(win));
}

void Slot_ResultReelCtrl::HideWinNum() {
  if (!m_txtWinNum) return;
  m_txtWinNum->text = "";
  m_txtWinNum->setEnabled(false);
}
