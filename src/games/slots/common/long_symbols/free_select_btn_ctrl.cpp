#include "games/slots/common/long_symbols/free_select_btn_ctrl.h"

REGISTER_COMPONENT(LongFreeSelectBtnCtrl)

namespace {

constexpr Color kNoFlash{1, 1, 1, 0};

}  // namespace

void LongFreeSelectBtnCtrl::SetVisible(pX_UImageAnimation& ani, bool bVisible) {
  if (bVisible) ani.ResetToBeginning();
  ani.object().get<Image>()->setEnabled(bVisible);
  ani.setEnabled(bVisible);
}

// The player may choose before the last ones are ready.
void LongFreeSelectBtnCtrl::offer(bool is) {
  cancelInvoke({this, &LongFreeSelectBtnCtrl::_ShowLoop});
  m_btn->interactable = is;
  m_imgAniAppear->setActive(is);
}

void LongFreeSelectBtnCtrl::tint(Color to, float secs) {
  for (const Ref<Widget>& part : parts()) tween::color(part, to, secs).ease(Ease::Linear);
}

void LongFreeSelectBtnCtrl::Clear() {
  for (const Ref<Widget>& part : parts()) {
    tween::killOn(part);
    part->color = {};
    part->setEnabled(false);
  }
  m_imgAniEnter->color = kNoFlash;
  offer(false);
  SetVisible(*m_imgAniEfft, false);
}

void LongFreeSelectBtnCtrl::Appear(int32_t freeSpins, bool isClose) {
  m_txtTimes->text = text::number(freeSpins);
  for (const Ref<Widget>& part : parts()) part->setEnabled(true);
  tween::color(m_imgAniEnter, {}, 0.3f).ease(Ease::Linear).loops(2, true);
  if (isClose)
    darken(0.3f);
  else
    invoke({this, &LongFreeSelectBtnCtrl::_ShowLoop}, m_fReadyTime);
}

void LongFreeSelectBtnCtrl::ToDark() {
  offer(false);
  darken(0.6f);
}

void LongFreeSelectBtnCtrl::ShowSelectEffect(Callback<void()> done) {
  offer(false);
  SetVisible(*m_imgAniEfft, true);
  m_imgAniEfft->callWhenFinished = std::move(done);
}

void LongFreeSelectBtnCtrl::CloseWithDoor() {
  constexpr float kFade = 0.45f;
  tint({0, 0, 0, 0}, kFade);
  SetVisible(*m_imgAniEfft, false);
  invoke({this, &LongFreeSelectBtnCtrl::Clear}, kFade);
}
