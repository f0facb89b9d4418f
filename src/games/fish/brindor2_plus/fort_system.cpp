/*
 * Equips a fort with its cannons and answers the shared fort code's questions about bullet
 * numbers, templates and the cannon that follows. Fort handles what belongs to one player;
 * BD2Plus_FortSystem answers for all forts alike.
 */
#include "games/fish/brindor2_plus/fort_system.h"

#include "games/fish/brindor2_plus/rules/weapons.h"
#include "games/fish/common/forts/cannon_targeted.h"

REGISTER_COMPONENT(BD2Plus::Fort)
REGISTER_COMPONENT(BD2Plus::BD2Plus_FortSystem)

namespace BD2Plus {

using namespace fish;

std::vector<std::unique_ptr<CannonBase>> Fort::makeCannons() {
  std::vector<std::unique_ptr<CannonBase>> all;
  all.push_back(std::make_unique<Cannon_Fast>(*this, CANNON_COMMON, "cannon_common", 0.3f, CANNON_FAST));
  all.push_back(std::make_unique<Cannon_Fast>(*this, CANNON_FAST, "cannon_fast", 0.16f, CANNON_FAST));
  all.push_back(std::make_unique<Cannon_Targeted>(*this, CANNON_TARGETED, 0.35f));
  all.push_back(std::make_unique<Cannon_Flame>(*this, CANNON_FLAME));
  return all;
}

// From the common or the flame cannon the button leads to the fast one, just as from the targeted
// one.
int32_t Fort::nextCannon() const { return ActiveCannon() == CANNON_FAST ? CANNON_TARGETED : CANNON_FAST; }

void Fort::OnShootSuccess(int32_t cannon) {
  fish::Fort::OnShootSuccess(cannon);
  // Adds a sound to the local player's fast and flame shots; for other shots the base's work is
  // all.
  if (isLocalPlayer() && (cannon == CANNON_FAST || cannon == CANNON_FLAME))
    system().fishes().stage.sound->PlaySFX(cannon == CANNON_FAST ? Sfx::SFX_SHOOT_01 : Sfx::FLAME_SHOOT,
                                           Channel::Cannon);
}

const Weapons& BD2Plus_FortSystem::weapons() const {
  // Static, because the caller gets a reference that has to outlive the call.
  static constexpr Weapons kWeapons{
      .first = CANNON_FAST, .targeted = CANNON_TARGETED, .flame = CANNON_FLAME, .maxBulletID = 500};
  return kWeapons;
}

std::string_view BD2Plus_FortSystem::shapeOf(int32_t bulletType, bool isLocal) const {
  if (bulletType == CANNON_TARGETED) return "focusedBullet_01";
  if (bulletType == CANNON_FLAME) return "flameBullet";
  // Other players' shots differ in look just here; targeted and flame bullets have one template
  // for everybody.
  return isLocal ? "bullet_01" : "bullet_02";
}

}  // namespace BD2Plus
