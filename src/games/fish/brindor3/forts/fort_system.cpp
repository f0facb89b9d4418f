#include "games/fish/brindor3/forts/fort_system.h"

#include "games/fish/brindor3/rules/records.h"
#include "games/fish/brindor3/rules/weapons.h"
#include "games/fish/common/forts/cannon_targeted.h"

REGISTER_COMPONENT(Brindor3::Player::Fort)
REGISTER_COMPONENT(Brindor3::Player::FortSystem)

namespace Brindor3::Player {

std::vector<std::unique_ptr<CannonBase>> Fort::makeCannons() {
  std::vector<std::unique_ptr<CannonBase>> all;
  all.push_back(std::make_unique<Cannon_Fast>(*this, WEAPON_FAST, "cannon_fast", 0.16f, WEAPON_FAST));
  all.push_back(std::make_unique<Cannon_Targeted>(*this, WEAPON_FOCUSED, 0.35f));
  all.push_back(std::make_unique<Cannon_Flame>(*this, BONUS_FLAME));
  return all;
}

int32_t Fort::nextCannon() const { return ActiveCannon() == WEAPON_FAST ? WEAPON_FOCUSED : WEAPON_FAST; }

void Fort::OnShootSuccess(int32_t cannon) {
  fishing::Fort::OnShootSuccess(cannon);
  if (isLocalPlayer() && cannon == WEAPON_FAST)
    system().fishes().stage.sound->PlaySFX(Sfx::SFX_SHOOT_01, Channel::Cannon);
}

const Weapons& FortSystem::weapons() const {
  static constexpr Weapons kWeapons{
      .first = WEAPON_FAST, .targeted = WEAPON_FOCUSED, .flame = BONUS_FLAME, .maxBulletID = 951};
  return kWeapons;
}

std::string_view FortSystem::shapeOf(int32_t bulletType, bool isLocal) const {
  if (bulletType == WEAPON_FOCUSED) return "focusedBullet_01";
  if (bulletType == BONUS_FLAME) return "flameBullet";
  return isLocal ? "bullet_01" : "bullet_02";
}

HitData FortSystem::hitData(const BulletBase& bullet, const std::vector<int16_t>&) const {
  return Network::PackDirection(bullet.heading());
}

}  // namespace Brindor3::Player
