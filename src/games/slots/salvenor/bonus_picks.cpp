/*
 * Animates what follows a pick in the first three scenes. Init puts a scene's pieces back to their
 * start. The base awaits act before it shows any scores, and act reads picked(), so it needs a
 * finished pick.
 */
#include "games/slots/salvenor/bonus_picks.h"

REGISTER_COMPONENT(Salvenor_BonusScene1Crl)
REGISTER_COMPONENT(Salvenor_BonusScene2Crl)
REGISTER_COMPONENT(Salvenor_BonusScene3Crl)

static void flash(const Ref<Object>& effect, Vec3 at) {
  effect->setPos(at);
  // Switching it off first gives an effect that is still active from the last pick a fresh start
  // at the new place.
  effect->setActive(false);
  effect->setActive(true);
}

// --- maps

void Salvenor_BonusScene1Crl::Init() {
  Salvenor_BounsSceneBase::Init();
  m_knife->setPos(m_v3StartPos);
  m_knife->setAngles(m_v3Angle);
}

Routine Salvenor_BonusScene1Crl::act(int32_t) {
  constexpr float kFlight = 0.35f;
  SndMgr->Play({"SE_SCEN_WIN", 0});
  // The move takes a position in the knife's own parent, so the place is converted into that
  // before the offset is added.
  co_await tween::move(m_knife, placeOf(picked(), *m_knife->parent()) + m_v3Stuck, kFlight);
  m_knife->setAngles({});
  tween::punch(m_knife, {0.25f, -0.15f, 0}, 0.4f, 4, 0.8f);
}

// --- forts

void Salvenor_BonusScene2Crl::Init() {
  Salvenor_BounsSceneBase::Init();
  m_ship->play("Sail");
  for (const Ref<Object>& effect : {m_ball, m_vecFortFire, m_vecWater}) effect->setActive(false);
}

Routine Salvenor_BonusScene2Crl::act(int32_t win) {
  constexpr float kFlight = 0.7f, kHeight = 120;
  const Vec3 fort = placeOf(picked(), *m_ball->parent()) + Vec3{0, 60};
  // A hit lands on the ship itself, a miss m_v3Missed away from it. This is the ship's local
  // position, so ball and ship need the same parent space.
  const Vec3 goal = m_ship->object().pos() + (win > 0 ? Vec3{} : m_v3Missed);
  light(-1);
  co_await seconds(0.5);
  SndMgr->Play("SE_FORT_SHOOT");
  tween::punch(m_vecTarget[size_t(picked())]->object(), {0.15f, -0.2f, 0}, 0.4f, 3, 0.6f);
  flash(m_vecFortFire, fort);
  co_await seconds(0.5);
  flash(m_ball, fort);
  tween::scale(m_ball, {0.6f, 0.6f, 1}, kFlight);
  co_await tween::jump(m_ball, goal, kHeight, 1, kFlight).ease(Ease::Linear);
  m_ball->setActive(false);
  // The flight has shrunk the ball to 0.6, and the next shot must start at full size.
  m_ball->setScale({1, 1, 1});
  SndMgr->Play({win > 0 ? "SE_SCEN_WIN" : "SE_SCEN_LOSE", 1});
  win > 0 ? m_ship->play("Sink") : flash(m_vecWater, goal);
  co_await seconds(0.5);
}

// --- landings

void Salvenor_BonusScene3Crl::Init() {
  Salvenor_BounsSceneBase::Init();
  m_rider->setActive(true);
  turnRope(m_fStartAngle);
  m_man->object().setActive(false);
  m_vecWater->setActive(false);
}

Routine Salvenor_BonusScene3Crl::act(int32_t win) {
  constexpr float kBack = 0.5f, kSwing = 0.8f, kLeap = 0.5f, kHeight = 90, kDrop = 0.7f;
  const Ref<Object> man = m_man->object();
  SndMgr->Play("SE_ROPE");
  // The rope first goes 8 degrees back, from 30 to 22 say, then through to m_fEndAngle.
  const float back = m_fStartAngle - 8;
  co_await tween::value(this, m_fStartAngle, back, kBack, {this, &Salvenor_BonusScene3Crl::turnRope})
      .ease(Ease::OutQuad);
  co_await tween::value(this, back, m_fEndAngle, kSwing, {this, &Salvenor_BonusScene3Crl::turnRope})
      .ease(Ease::InOutSine);
  // Read after the swing, so that he lets go where the rope has brought him.
  man->setWorldPos(m_rider->worldPos());
  m_rider->setActive(false);
  man->setActive(true);
  m_man->play(0, "Fall", true);
  co_await tween::jump(man, placeOf(picked(), *man->parent()) + m_v3Feet, kHeight, 1, kLeap);
  SndMgr->Play({win > 0 ? "SE_SCEN_WIN" : "SE_SCEN_LOSE", 2});
  if (win > 0) {
    m_man->play(0, "Win", true);
    // A winner stays standing on the nest; the rest is the fall.
    co_return;
  }
  const Vec3 sea{man->pos().x, -230};
  co_await tween::move(man, sea, kDrop).ease(Ease::InQuad);
  man->setActive(false);
  flash(m_vecWater, sea);
}
