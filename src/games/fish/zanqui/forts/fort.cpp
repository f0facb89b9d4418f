/*
 * Switches the fort between its cannons, aims them and shows the sign of a running bonus. The
 * button's ChangeCannon asks nextCannon where to go, while the one with a type goes straight to a
 * cannon and remembers the paid one it leaves. That memory leads back from the lock-on cannon and
 * from a laser that has been fired. Menus are touched for the local player only.
 */
#include "games/fish/zanqui/forts/fort.h"

#include "games/fish/zanqui/forts/cannons.h"
#include "games/fish/zanqui/stage/sounds.h"

REGISTER_COMPONENT(BD2PlusZQ::Fort)

namespace BD2PlusZQ {

std::vector<std::unique_ptr<CannonBase>> Fort::makeCannons() {
  std::vector<std::unique_ptr<CannonBase>> all;
  all.push_back(std::make_unique<Cannon_Fast>(*this, CANNON_FAST, "cannon_fast", 0.16f, CANNON_FAST));
  all.push_back(std::make_unique<Cannon_MachineGun>(*this, CANNON_MACHINEGUN, Vec2{20, 100}));
  all.push_back(std::make_unique<Cannon_Howitzer>(*this));
  all.push_back(std::make_unique<Cannon_Targeted>(*this));
  all.push_back(std::make_unique<Cannnon_Laser>(*this));
  all.push_back(std::make_unique<Cannon_Flame>(*this, CANNON_FLAME));
  return all;
}

// --- cannons

int32_t Fort::nextCannon() const {
  // From the howitzer the next number is no longer below CANNON_TARGETED, so the round starts
  // again at the fast cannon. The local lock-on cannon returns to the one used before it.
  const int32_t candidate = ActiveCannon() == CANNON_TARGETED && isLocalPlayer() ? m_prevCannon : ActiveCannon() + 1;
  return candidate < CANNON_TARGETED ? candidate : CANNON_FAST;
}

void Fort::ChangeCannon() {
  // The button cannot put a laser away; the overload with a type still can, and OnShootEnd relies
  // on that.
  if (ActiveCannon() == CANNON_LASER) return;
  if (m_State == IDLE && ActiveCannon() == CANNON_TARGETED && isLocalPlayer()) m_UISystem->gameMenu->ToggleLockBtn();
  fish::Fort::ChangeCannon();
}

// The three cannons of the button take over the barrel as it points.
void Fort::resetAim(int32_t nextCannon) {
  aimAhead();
  if (nextCannon >= CANNON_TARGETED) ResetRotation();
}

void Fort::ChangeCannon(int32_t type) {
  // Has to precede the change, which replaces the active cannon. Laser and flame are not
  // remembered, so howitzer, laser, flame still leads back to the howitzer.
  if (ActiveCannon() <= CANNON_TARGETED) m_prevCannon = ActiveCannon();
  fish::Fort::ChangeCannon(type);
  if (!isLocalPlayer()) return;
  m_UISystem->playerMenu->ToggleDoubleBetTips(type == CANNON_MACHINEGUN);
  m_UISystem->gameMenu->ShowLock(type == CANNON_TARGETED);
}

// --- shots

void Fort::updateLocal(float deltaTime) {
  if (const auto mouse = input().mousePosition(); mouse && mayTurn()) active().Rotate(*mouse);
  fish::Fort::updateLocal(deltaTime);
}

void Fort::aimAndShoot() {
  // Turned before the common part shoots, so that the shot leaves towards the touch.
  if (mayTurn()) active().Rotate(m_touchPos);
  fish::Fort::aimAndShoot();
}

void Fort::LaserFire() {
  if (isLocalPlayer() && ActiveCannon() == CANNON_LASER) dynamic_cast<Cannnon_Laser&>(active()).Fire();
}

void Fort::OnShootSuccess(int32_t type) {
  fish::Fort::OnShootSuccess(type);
  BD2Plus_SoundManager& sound = *system().fishes().stage.sound;
  // The laser is heard from every seat, the sounds below only from the player's own.
  if (type == CANNON_LASER) sound.PlaySFX(OwnSfx::LASER_SHOOT, OffsetOf(isLocalPlayer()));
  if (!isLocalPlayer()) return;
  if (type == CANNON_FAST) sound.PlaySFX(Sfx::SFX_SHOOT_01);
  if (type == CANNON_MACHINEGUN) sound.PlaySFX(OwnSfx::MACHINE_GUN_SHOOT);
  if (type == CANNON_HOWITZER) sound.PlaySFX(OwnSfx::HOWITZER_SHOOT);
  if (type == CANNON_FLAME) sound.PlaySFX(Sfx::FLAME_SHOOT);
}

void Fort::OnShootEnd(int32_t type) {
  if (type != CANNON_LASER) return fish::Fort::OnShootEnd(type);
  if (isLocalPlayer()) m_UISystem->playerMenu->SetLaserMode({});
  if (ActiveCannon() != CANNON_LASER) return;  // a flame has begun meanwhile
  // The change of cannon may alter the state, so it is noted first. Only SHOOT is allowed to
  // lapse; a fort that was locked has to stay so.
  const ENUM_FORT_STATE before = m_State;
  ChangeCannon(m_prevCannon);
  if (before != SHOOT) m_State = before;  // it is locked, or its player has gone
}

// --- bonuses

void Fort::ToggleFlameIcon(bool isOn) {
  if (isOn) return showBonusIcon(CANNON_FLAME);
  // Turns off whichever sign is showing, not just the flame's; the end of other bonuses uses it
  // too.
  m_FlameIcon->setActive(false);
}

void Fort::showBonusIcon(int32_t bulletType) {
  constexpr std::pair<int32_t, const char*> kClips[] = {{CANNON_FLAME, "flame"},
                                                        {CANNON_DRILL, "drill"},
                                                        {CANNON_BOMB, "bomb"},
                                                        {CANNON_POISON, "poison"},
                                                        {CANNON_ELECTRIC, "electric"}};
  const auto* clip = std::ranges::find(kClips, bulletType, &std::pair<int32_t, const char*>::first);
  // A type without a sign, such as the laser, hides the icon and leaves its picture as it was.
  m_FlameIcon->setActive(clip != std::end(kClips));
  if (clip != std::end(kClips))
    m_FlameIcon->get<Image>()->picture = system().fishes().stage.clips->Sprite("fortBonusIcon", clip->second);
}

Vec2 Fort::ahead(Vec2 inPullbackDistances) const {
  // Turned with the fort, so that the point lies in front of it at every seat. {0, 0.75} is three
  // quarters of the pullback distance straight ahead.
  return position() + RotateXY(inPullbackDistances * FISH_PULLBACK_DISTANCE, object().angles().z);
}

Vec2 Fort::GetPullbackPosition() {
  // Handed out in turn, so that fish pulled in one after another do not all end on one spot; the
  // sixth call gets the first point again.
  constexpr Vec2 kPoints[] = {{0, 1}, {0.25f, 1}, {0, 1}, {0, 1.25f}, {0.25f, 1}};
  return ahead(kPoints[size_t(m_pullbackIndex++) % std::size(kPoints)]);
}

}  // namespace BD2PlusZQ
