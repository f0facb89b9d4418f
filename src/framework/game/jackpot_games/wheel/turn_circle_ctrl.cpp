#include "framework/game/jackpot_games/wheel/turn_circle_ctrl.h"

REGISTER_COMPONENT(JP_TurnCircleCtrl)

void JP_TurnCircleCtrl::ShowWait() {
  ShowWheelScreen();
  m_sptWheelYellow->color.a = 0;
  m_tfRotCntr->setAngles({});
  m_psRot1->play();
  m_psRot2->play();
  tween::turn(m_tfRotCntr, {0, 0, -359}, 2).ease(Ease::Linear).loops(-1);
  m_psCircle->stop();
}

Tween JP_TurnCircleCtrl::ShowFadeOut(Callback<void()> turn) {
  m_psRot1->stop();
  m_psRot2->stop();
  m_psCircle->play();
  m_sptWheelYellow->object().setActive(true);
  m_flash = Sequence()
                .then(tween::fade(m_sptWheelYellow, 1, 1).ease(Ease::OutQuad))
                .call({this, [this] { m_sptWheelScreen->object().setActive(false); }})
                .call(turn)
                .then(tween::fade(m_sptWheelYellow, 0, 1).ease(Ease::InQuad))
                .onDone({this, &JP_TurnCircleCtrl::Clear});
  return m_flash;
}

void JP_TurnCircleCtrl::Clear() {
  m_flash.kill();
  tween::killOn(m_tfRotCntr);
  for (const Ref<Particles>& sparks : {m_psRot1, m_psRot2, m_psCircle}) sparks->stop();
  m_sptWheelScreen->object().setActive(false);
  m_sptWheelYellow->object().setActive(false);
  m_sptWheelYellow->color.a = 0;
}
