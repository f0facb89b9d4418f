/*
 * Gives the fort its cannons and the rules for changing between them, on top of what AimedFort
 * does. The player's button goes through ChangeCannon without an argument, which picks the next
 * cannon and hands it to the one with a type. That one interrupts automatic fire, lets the base
 * make the change and holds the state CHANGE for half a second, or LOCK if the fort is locked.
 * Turning the barrel and the sounds of firing are for the local player alone.
 */
#include "games/fish/brindor3/forts/fort.h"

#include "games/fish/brindor3/forts/focus_cannon.h"
#include "games/fish/brindor3/net/game_data.h"
#include "games/fish/brindor3/rules/weapons.h"
#include "games/fish/common/forts/cannon_machinegun.h"
#include "games/fish/common/forts/fort_system.h"
#include "games/fish/common/forts/laser_cannon.h"
#include "games/fish/common/stage/king_sounds.h"

REGISTER_COMPONENT(Brindor3::Player::Fort)

namespace Brindor3::Player {

// Its muzzle is nearer than the others'.
template <class Cannon>
class ShortBarrel : public Cannon {
 public:
  using Cannon::Cannon;
  // Both overloads go through fire with the short muzzle, so local and remote shots start at the
  // same distance.
  void Shoot(Vec2 position) override { Cannon::fire(Cannon::spawnLocal(position), kMuzzle); }
  void Shoot(const SyncBulletData& shot) override { Cannon::fire(Cannon::spawnRemote(shot.bulletCode), kMuzzle); }

 private:
  static constexpr float kMuzzle = 75;
};

std::vector<std::unique_ptr<CannonBase>> Fort::makeCannons() {
  std::vector<std::unique_ptr<CannonBase>> all;
  all.push_back(std::make_unique<ShortBarrel<Cannon_Fast>>(*this, WEAPON_FAST, "cannon_fast", 0.16f, WEAPON_FAST));
  all.push_back(std::make_unique<Cannon_MachineGun>(*this, WEAPON_MACHINE_GUN, Vec2{20, 75}));
  all.push_back(std::make_unique<FocusCannon>(*this));
  all.push_back(std::make_unique<ShortBarrel<Cannon_Flame>>(*this, BONUS_FLAME));
  all.push_back(std::make_unique<LaserCannon>(*this, BONUS_LASER));
  all.push_back(std::make_unique<CannonBase>(*this, BONUS_DRILL, "cannon_drill", 0.f));
  return all;
}

float Fort::cooldownOf(int32_t cannon, float usual) const {
  constexpr float kFlame = 0.15f;
  return cannon == BONUS_FLAME ? kFlame : AimedFort::cooldownOf(cannon, usual);
}

// A held touch turns the cannon also when it may not fire.
void Fort::updateLocal(float deltaTime) {
  // Turned before the base's update, so that this already works with the new angle. Cannons
  // numbered above BONUS_FLAME are not turned here.
  if (input().isTouch() && m_State != CHANGE && ActiveCannon() <= BONUS_FLAME) active().Rotate(input().touchPosition());
  AimedFort::updateLocal(deltaTime);
}

const std::vector<int32_t>& Fort::bulletsPerSecond() const {
  // The cast is to a reference, so stage data of another type throws std::bad_cast.
  return dynamic_cast<const GameData&>(*system().fishes().stage.data).bulletsPerSecond;
}

// From WEAPON_FOCUSED or anything above it the round starts again at WEAPON_FAST.
int32_t Fort::nextCannon() const { return ActiveCannon() < WEAPON_FOCUSED ? ActiveCannon() + 1 : WEAPON_FAST; }

// Only a bonus keeps its player from it.
void Fort::ChangeCannon() {
  // The mask takes LOCK_SYSTEM out: that lock alone leaves 0 and lets the change through, while
  // any other bit stops it.
  if (m_State != NONE && m_State != ENTER && (LockStatus() & ~LOCK_SYSTEM) == 0) ChangeCannon(nextCannon());
}

void Fort::ChangeCannon(int32_t type) {
  constexpr float change_cannon_time = 0.5f;
  // The larger of the two numbers is tested, so both entering a bonus cannon and leaving one count
  // as not chosen.
  const bool isChosen = std::max(type, ActiveCannon()) < BONUS_FLAME;
  // Worked out before the event below switches automatic fire off. It stays set from the start of
  // a bonus to its end, and a change that the player makes clears it.
  m_resumesAuto = !isChosen && (m_resumesAuto || m_autoShoot);
  if (isLocalPlayer() && m_autoShoot) system().events().EVENT_TOGGLE_AUTO_SHOOT(false);
  if (isLocalPlayer() && !isChosen && type != ActiveCannon())  // the button has its own sound
    system().fishes().stage.sound->PlaySFX(Sfx::SFX_GUNS_SWITCH);
  AimedFort::ChangeCannon(type);
  m_State = LockStatus() != 0 ? LOCK : CHANGE;
  // The delayed call below hangs on the same transform, so this also drops the one from an earlier
  // change, and the half second counts from the latest. The scale is reset because a punch cut
  // short may leave it off 1.
  tween::killOn(m_CannonTransform);
  m_CannonTransform->setScale(Uniform(1));
  tween::punch(m_CannonTransform, {1, 1, 1}, change_cannon_time, 2, 1).ease(Ease::Linear);
  tween::call(m_CannonTransform, change_cannon_time, {this, [this] {
    // A state that was set meanwhile, such as LOCK, is not overwritten.
    if (m_State == CHANGE) m_State = IDLE;
  }});
  resumeAuto();
}

// Between two levels the barrel follows a touch, too.
void Fort::updateCannons(float deltaTime) {
  AimedFort::updateCannons(deltaTime);
  // Holds only while LOCK_SYSTEM is the sole lock; together with another one the barrel stays
  // still.
  if (isLocalPlayer() && LockStatus() == LOCK_SYSTEM && input().isTouch()) active().Rotate(input().touchPosition());
}

void Fort::OnShootSuccess(int32_t cannon) {
  AimedFort::OnShootSuccess(cannon);
  if (!isLocalPlayer()) return;
  BD2Plus_SoundManager& sound = *system().fishes().stage.sound;
  if (cannon <= WEAPON_MACHINE_GUN) sound.PlaySFX(Sfx::SFX_SHOOT_01, Channel::Cannon);
  if (cannon == BONUS_FLAME) sound.PlaySFX(SoundData::SE_FIRE_SHOOT, Channel::Cannon);
}

// A point straight ahead of the fort, along its own up direction, so it turns with the fort's
// seat.
Vec2 Fort::GetPullbackPosition() { return position() + vec2(object().up()) * FISH_PULLBACK_DISTANCE; }

}  // namespace Brindor3::Player
