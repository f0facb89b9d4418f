/*
 * Runs one card of the mode selection through its life: hidden, flashing up, waiting or dark,
 * chosen, and gone with the door. The picture, the words and the number are tinted together, while
 * the flash, the glowing loop and the selection effect are separate layers. Tweens and timed calls
 * overlap, so Clear and ToDark stop what is still running before they set the final look.
 */
#include "games/slots/gravona/free_select_btn_ctrl.h"

#include "framework/game/core/after_call.h"
#include "games/slots/gravona/audio_mgr.h"
#include "games/slots/gravona/global_res.h"
#include "games/slots/gravona/rules/game_data.h"
#include "games/slots/gravona/wheel_change.h"

REGISTER_COMPONENT(GV_FreeSelectBtnCtrl)

namespace {

constexpr Color kNoFlash{1, 1, 1, 0};

}  // namespace

void GV_FreeSelectBtnCtrl::SetVisible(pX_UImageAnimation& ani, bool bVisible) {
  // Rewound before it is shown, so that no frame of the last run appears.
  if (bVisible) ani.ResetToBeginning();
  ani.object().get<Image>()->setEnabled(bVisible);
  ani.setEnabled(bVisible);
}

void GV_FreeSelectBtnCtrl::showLoop(bool b) {
  m_imgAniAppear->setEnabled(b);
  m_imgAniAppear->object().setActive(b);
}

void GV_FreeSelectBtnCtrl::tint(Color to, float secs) {
  for (const Ref<Widget>& part : parts()) tween::color(part, to, secs).ease(Ease::Linear);
}

void GV_FreeSelectBtnCtrl::Clear() {
  for (const Ref<Widget>& part : parts()) {
    // A tween still running would write over the color set next.
    tween::killOn(part);
    part->color = {};
    part->setEnabled(false);
  }
  m_btn->interactable = false;
  m_imgAniEnter->color = kNoFlash;
  m_imgAniEnter->setEnabled(false);
  showLoop(false);
  SetVisible(*m_imgAniEfft, false);
}

void GV_FreeSelectBtnCtrl::Appear(bool isClose) {
  // The card's ID is the index into the list of spin counts; at() throws if it lies outside.
  m_txtTimes->text = text::number(gravona::data().m_GameSettings.m_vecFreeGameTimes.at(size_t(m_iID)));
  m_btn->interactable = false;
  for (const Ref<Widget>& part : parts()) {
    part->setEnabled(true);
    part->color = {};
  }
  object().setScale({0.7f, 0.7f, 1});
  tween::scale(object(), {1, 1, 1}, 0.3f).ease(Ease::OutBack);
  m_imgAniEnter->setEnabled(true);
  tween::color(m_imgAniEnter, {}, 0.3f).ease(Ease::Linear);
  // The flash rises until 0.3 seconds and is gone at 0.6, well before the timer below disables it
  // at 1 second.
  tween::color(m_imgAniEnter, kNoFlash, 0.3f).delay(0.3f).ease(Ease::Linear);
  if (isClose) darken(0.3f);
  m_ready = pX_AfterCall::Instance().callEx(1, {this, [this, isClose] {
                                                  m_imgAniEnter->setEnabled(false);
                                                  m_btn->interactable = !isClose;
                                                  showLoop(!isClose);
                                                }});
}

void GV_FreeSelectBtnCtrl::ToDark() {
  // If it still fired, it would light the loop and make the card pressable again after the choice.
  m_ready.stop();  // the player may choose before the last ones are ready
  showLoop(false);
  darken(0.6f);
}

void GV_FreeSelectBtnCtrl::ShowSelectEffect() {
  SetVisible(*m_imgAniEfft, true);
  m_imgAniEfft->callWhenFinished = {
      this, [] { GV_GlobalRes::Instance()->m_WheelChange->_SetSpecialSymbol(gravona::data().m_iSpecialSymbol); }};
}

void GV_FreeSelectBtnCtrl::OnBtnClick(int32_t num) {
  // Stored before the callback, so that its receiver already finds the chosen mode in the game
  // data.
  gravona::data().m_iSpecialSymbol = num;
  m_ClickCB(*this);
  GV_GlobalRes::Instance()->m_AudioMgr->PlaySoundByOrder(GV_AudioMgr::Free_click, 0);
  showLoop(false);
}

void GV_FreeSelectBtnCtrl::CloseWithDoor() {
  tint({0, 0, 0, 0}, 0.45f);
  showLoop(false);
  SetVisible(*m_imgAniEfft, false);
  // Timed to the end of the tint: Clear puts the normal color back, which stays unseen because it
  // also disables the parts.
  pX_AfterCall::Instance().callEx(0.45f, {this, &GV_FreeSelectBtnCtrl::Clear});
}
