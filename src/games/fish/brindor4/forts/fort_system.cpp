#include "games/fish/brindor4/forts/fort_system.h"

#include "games/fish/brindor4/rules/weapons.h"

REGISTER_COMPONENT(Brindor4::Player::FortSystem)

namespace Brindor4::Player {

const Weapons& FortSystem::weapons() const {
  static constexpr Weapons kWeapons{.first = Fast, .targeted = Focused, .flame = -1, .maxBulletID = 1000};
  return kWeapons;
}

std::string_view FortSystem::shapeOf(int32_t, bool isLocal) const { return isLocal ? "bullet_01" : "bullet_02"; }

// The server keeps the shot until it hears of it.
void FortSystem::OnError(BulletBase& bullet) {
  const bool isPaidFor = bullet.isLocalPlayer() && weapons().isOrdinary(bullet.BulletType());
  BD2Plus_FortSystem::OnError(bullet);
  if (isPaidFor) network().Send_blast_req(bullet.BulletCode(), {}, {}, false, bullet.bet);
}

}  // namespace Brindor4::Player
