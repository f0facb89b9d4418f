#include "games/arcade/hollisk/panel/leader_horse_ctrl.h"

REGISTER_COMPONENT(hollisk::LeaderHorseCtrl)

namespace hollisk {

void LeaderHorseCtrl::Init() {
  m_iRightLimit = 600;
  m_RootObj->setPos({-700, 283.5f});
  face(true);
  m_RootObj->setActive(true);
  m_bGOWalk = true;
  m_bGoOut = false;
}

void LeaderHorseCtrl::GoOut() {
  m_bGoOut = true;
  m_iRightLimit = 1000;
  face(true);
}

void LeaderHorseCtrl::Hide() {
  m_bGOWalk = false;
  m_RootObj->setActive(false);
}

void LeaderHorseCtrl::face(bool right) {
  m_bGoRight = right;
  m_RootObj->setAngles({0, right ? 0.0f : 180.0f, 0});
}

void LeaderHorseCtrl::onUpdate() {
  if (!m_bGOWalk) return;
  constexpr float kLeftLimit = -490;
  const Vec3 pos = m_RootObj->pos() + vec3(m_MoveUnit * (m_bGoRight ? Clock::dt() : -Clock::dt()));
  m_RootObj->setPos(pos);
  if (m_bGoRight && pos.x >= m_iRightLimit) {
    if (m_bGoOut) return Hide();
    face(false);
  } else if (!m_bGoRight && pos.x <= kLeftLimit) {
    face(true);
  }
}

}  // namespace hollisk
