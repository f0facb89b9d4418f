#include "games/fish/brindor2/forts/fort_system.h"

#include "games/fish/common/forts/cannon_targeted.h"

REGISTER_COMPONENT(BD2::BD2_FortCtrl)
REGISTER_COMPONENT(BD2::BD2_FortCtrlMgr)

namespace BD2 {

std::vector<std::unique_ptr<CannonBase>> BD2_FortCtrl::makeCannons() {
  std::vector<std::unique_ptr<CannonBase>> all;
  all.push_back(std::make_unique<Cannon_Fast>(*this, NORMAL, "cannon_normal", 0.3f, NORMAL));
  all.push_back(std::make_unique<Cannon_Fast>(*this, SPEED, "cannon_speed", 0.16f, SPEED));
  all.push_back(std::make_unique<Cannon_Targeted>(*this, TARGETED, 0.35f));
  all.push_back(std::make_unique<Cannon_Flame>(*this, FIRE));
  return all;
}

void BD2_FortCtrl::OnShootSuccess(int32_t cannon) {
  Fort::OnShootSuccess(cannon);
  if (isLocalPlayer() && cannon != TARGETED)
    system().fishes().stage.sound->PlaySFX(cannon == FIRE ? Sfx::FLAME_SHOOT : Sfx::SFX_SHOOT_01, Channel::Cannon);
}

const Weapons& BD2_FortCtrlMgr::weapons() const {
  static constexpr Weapons kWeapons{.first = NORMAL, .targeted = TARGETED, .flame = FIRE, .maxBulletID = 1000};
  return kWeapons;
}

std::string_view BD2_FortCtrlMgr::shapeOf(int32_t bulletType, bool isLocal) const {
  if (bulletType == TARGETED) return "focusedBullet_01";
  if (bulletType == FIRE) return "flameBullet";
  return isLocal ? "bullet_01" : "bullet_02";
}

}  // namespace BD2
