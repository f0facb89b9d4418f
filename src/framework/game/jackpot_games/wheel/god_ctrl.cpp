/*
 * Translates the steps of the wheel game into states of the body and head animators. Each show
 * starts one state on both and may name a second to follow when the first has run its length. A
 * special show also switches a background on during the spin and plays a burst at the stop.
 */
#include "framework/game/jackpot_games/wheel/god_ctrl.h"

REGISTER_COMPONENT(JP_GodCtrl)

void JP_GodCtrl::PlayGodShow(GodShow show, bool special) {
  // Drops what the last show still had pending, such as the background due one second after
  // Start_Spin, so it can't appear in a later show.
  cancelInvokes();
  switch (show) {
    case Wait_Ack:
      PlayAction(GodAction::Wait);
      PlayPosture(GodPosture::Front);
      break;
    case Start_Spin:
      // After the throw the body rises in a special show and goes back to waiting in a plain one.
      PlayAction(GodAction::Throw, special ? GodAction::Up : GodAction::Wait);
      PlayPosture(GodPosture::Side, special ? GodPosture::Up : GodPosture::None);
      if (special) invoke({this, [this] { m_goSpSpinBg->setActive(true); }}, 1);
      break;
    case Stop_Spin:
      PlayAction(GodAction::Down, GodAction::ShowLoop);
      PlayPosture(special ? GodPosture::Up_To_Sid : GodPosture::Front);
      m_goSpSpinBg->setActive(false);
      if (special) invoke({this, [this] { m_animSpStopEfft->play("Burst"); }}, 0.1);
      break;
    case Show_Award:
      PlayAction(GodAction::Yahoo);
      PlayPosture(GodPosture::Front);
      break;
  }
}

void JP_GodCtrl::PlayAction(GodAction::Kind action, GodAction::Kind queued) {
  play(*m_animAction, enumName(action), enumName(queued));
}

void JP_GodCtrl::PlayPosture(GodPosture::Kind posture, GodPosture::Kind queued) {
  play(*m_animPosture, enumName(posture), enumName(queued));
}

void JP_GodCtrl::play(Animator& animator, std::string_view state, std::string_view queued) {
  log::write(log::Debug, "PlayAction: " + std::string(state));
  animator.play(state);
  // "None" is the name of the default enumerator, so a call without a second state leaves the
  // animator in the first.
  if (queued != "None") invoke({&animator, [&animator, queued] { animator.play(queued); }}, animator.lengthOf(state));
}

void JP_GodCtrl::Clear() {
  cancelInvokes();
  m_animSpStopEfft->play("Idle");
  m_goSpSpinBg->setActive(false);
}
