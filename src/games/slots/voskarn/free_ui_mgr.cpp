#include "games/slots/voskarn/free_ui_mgr.h"

#include "engine/motion/animator.h"
#include "framework/game/core/ratio_ctrl.h"
#include "framework/game/ui/number_animation.h"

REGISTER_COMPONENT(Vkrn_FreeUIMgr)

void Vkrn_FreeUIMgr::ShowWinNum(int32_t win, bool rolling) {
  tween::killOn(m_cgWin);
  m_cgWin->alpha = 1;
  if (rolling) return m_numAniWin->SetTargetNumber(inCents(win));
  m_numAniWin->SetTargetNumberNow(inCents(win));
  m_cgWin->object().setScale({0, 0, 1});
  tween::scale(m_cgWin->object(), {1, 1, 1}, 1).ease(Ease::OutBack);
}

void Vkrn_FreeUIMgr::HideWinNum() { tween::fade(m_cgWin, 0, 1); }

float Vkrn_FreeUIMgr::announce(Label& label, std::string words) {
  label.text = std::move(words);
  Object& sign = *label.object().parent();
  sign.setActive(false);
  sign.setActive(true);
  return sign.get<Animator>()->lengthOf("Show");
}

void Vkrn_FreeUIMgr::Clear() {
  tween::killOn(m_cgWin);
  m_cgWin->alpha = 0;
  for (const Ref<Label>& label : {m_txtWildOdds, m_txtAddTimes}) label->object().parent()->setActive(false);
}
