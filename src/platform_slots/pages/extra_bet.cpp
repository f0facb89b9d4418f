/*
 * Decides when the extra bet tip appears, keeps the player's wish not to see it, and runs the
 * banner. CheckConditional either lets the tip show at once or puts it off to the round's end,
 * where OnMechineHostRoundEnd keeps the host waiting until the tip is hidden.
 */
#include "platform_slots/pages/extra_bet.h"

#include <strings.h>

#include "platform_slots/core/scene_host.h"
#include "platform_slots/core/slot_base_func.h"

REGISTER_COMPONENT(QEB_GAME_EX::ExtraBetTipWindowCtrl)
REGISTER_COMPONENT(QEB_GAME_EX::ExtraBetHeaderCtrl)
REGISTER_COMPONENT(QEB_GAME_EX::CustomExtraBetCtrlBase)

namespace QEB_GAME_EX {

void ExtraBetTipWindowCtrl::Init() {
  GamePopupTipBase::Init();
  m_heard.add(SceneHost::s_Event_AfterStartGameRequest, {this, [this](const StartGameExArgs& args) {
    m_IsRecovery = args.GameStatusData.SGState != SpecialGameState::NO_SG;
  }});
}

bool ExtraBetTipWindowCtrl::CheckConditional() {
  if (gdk().Event_GetPlayerPrefs)
    m_IsTipUnshow = strcasecmp(gdk().Event_GetPlayerPrefs(m_SaveName).c_str(), "true") == 0;
  const bool isOn = gdk().Event_GetExtraBetBtnStatus && gdk().Event_GetExtraBetBtnStatus();
  if (SlotGameDataEx::s_fExtraBetValue <= 0 || isOn || m_IsTipUnshow) return false;
  // The recovery flag counts once: exchange clears it, so later checks put the tip off only while
  // an item is in use.
  if (!std::exchange(m_IsRecovery, false) && !gdk().IsItemUsing()) return true;
  m_heard.add(gdk().Event_OnRoundEnd, {this, &ExtraBetTipWindowCtrl::OnMechineHostRoundEnd});
  return false;
}

void ExtraBetTipWindowCtrl::OnMechineHostRoundEnd() {
  // Unsubscribing here makes the delayed tip appear once, not after each round.
  m_heard.remove(gdk().Event_OnRoundEnd);
  gdk().SetProcessToWaiting(true, false);
  Event_HideCompelte = [] {
    gdk().SetProcessToWaiting(false, false);
    gdk().Event_InGamePopupAllClosed();
  };
  Show();
}

void ExtraBetTipWindowCtrl::Show() {
  // The flight to the button is stopped before the place is set back, or it would go on moving the
  // window. The first call stores the place.
  tween::killOn(object());
  object().setPos(m_place.value_or(object().pos()));
  m_place = object().pos();
  audio::once("extra_board_open");
  GamePopupTipBase::Show();
}

void ExtraBetTipWindowCtrl::OnClickTipUnshow() {
  // The choice is saved only by OnClickOK.
  m_IsTipUnshow = !m_IsTipUnshow;
  tween::killOn(m_TipToogleOn);
  tween::fade(m_TipToogleOn, m_IsTipUnshow ? 1 : 0, 0.25f);
}

void ExtraBetTipWindowCtrl::OnClickOK() {
  if (gdk().Event_SavePlayerPrefs) gdk().Event_SavePlayerPrefs(m_SaveName, m_IsTipUnshow ? "True" : "False");
  m_MainAnimator->trigger(m_MainAnimHideTrigger);
  if (gdk().Event_GetExtraBetButtonPos)
    tween::moveWorld(object(), vec3(gdk().Event_GetExtraBetButtonPos()), 0.38f).delay(0.3f);
}

void ExtraBetHeaderCtrl::Show(Callback<void()> ended) {
  Event_End = std::move(ended);
  SlotBaseFunc::showAnew(object());
  audio::once("extra_board_clicksample");
}

void ExtraBetHeaderCtrl::AnimCallEnd() {
  // The callback runs while the banner is still active.
  if (Event_End) Event_End();
  Hide();
}

}  // namespace QEB_GAME_EX
