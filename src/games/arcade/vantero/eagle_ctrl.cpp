/*
 * Flies the eagle as a routine that moves only m_fEaglePosX, while onLate places both eagle
 * objects by it and by the target's height. Each entry tosses for the side, and m_fDirection then
 * carries the sign for movement, mirroring and reach. An attack ends in m_MonkeyControl->strike,
 * which changes the race itself.
 */
#include "games/arcade/vantero/eagle_ctrl.h"

REGISTER_COMPONENT(VTPLUS_EagleCtrl)

namespace {

constexpr float kAboveTarget = 120, kStrikeReach = 15, kTurnX = 800;

bool tossCoin() { return Random::global().range(0, 2) == 0; }

}  // namespace

void VTPLUS_EagleCtrl::PlayWanderEagleObj(std::optional<size_t> victim) {
  m_iTargetIndex = victim ? *victim : size_t(Random::global().range(0, climb::kMonkeys));
  start(fly(victim.has_value()));
}

Routine VTPLUS_EagleCtrl::fly(bool isAttack) {
  if (!isAttack || tossCoin()) {
    enter(*m_goEagle_Fly);
    m_antrEalgeFly->play();
    co_await until({this, [this] { return !m_antrEalgeFly->playing(); }});
    hide();
    if (!isAttack) co_return;
    co_await seconds(0.5);
  }
  co_await attack();
  hide();
}

Routine VTPLUS_EagleCtrl::attack() {
  enter(*m_goEagle_Attack);
  // Each check also moves the eagle on, so it has to be polled once a frame. The sign makes one
  // comparison serve both directions.
  const auto reaches = [this](float x) {
    m_fEaglePosX += float(Clock::dt()) * m_fSpeed * m_fDirection;
    return (m_fEaglePosX - x) * m_fDirection >= 0;
  };
  // Strikes 15 short of the monkey: at x 100 that is 85 when flying right and 115 when flying
  // left.
  const float strikeX = m_MonkeyControl->place(m_iTargetIndex).x - kStrikeReach * m_fDirection;
  co_await until({this, [=] { return reaches(strikeX); }});
  m_MonkeyControl->strike(m_iTargetIndex);
  m_goClash->setPos(m_MonkeyControl->place(m_iTargetIndex) + Vec3{0, m_fClashPosY});
  m_goClash->setActive(true);
  co_await until({this, [=, this] { return reaches(kTurnX * m_fDirection); }});
}

void VTPLUS_EagleCtrl::enter(Object& eagle) {
  const bool fliesLeft = tossCoin();
  m_fEaglePosX = fliesLeft ? 585 : -600;
  m_fDirection = fliesLeft ? -1 : 1;
  eagle.setScale({-m_fDirection, 1, 1});
  eagle.setActive(true);
}

void VTPLUS_EagleCtrl::onLate() {
  const Vec3 at{m_fEaglePosX, m_MonkeyControl->place(m_iTargetIndex).y + kAboveTarget};
  m_goEagle_Fly->setPos(at), m_goEagle_Attack->setPos(at);
}

void VTPLUS_EagleCtrl::hide() {
  for (const auto& shown : {m_goEagle_Fly, m_goEagle_Attack, m_goClash}) shown->setActive(false);
}

void VTPLUS_EagleCtrl::EagleInit() {
  // The routine goes first, or it could wake after the hiding and bring the eagle back.
  stopAll();
  m_antrEalgeFly->stop();
  hide();
}
