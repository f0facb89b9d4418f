#include "games/fish/brindor4/forts/fort.h"

#include "games/fish/brindor4/net/game_data.h"
#include "games/fish/brindor4/rules/weapons.h"
#include "games/fish/brindor4/ui/sounds.h"
#include "games/fish/common/forts/fort_system.h"

REGISTER_COMPONENT(Brindor4::Player::Fort)

namespace Brindor4::Player {

constexpr float kUsualInterval = 0.1666f;

std::vector<std::unique_ptr<CannonBase>> Fort::makeCannons() {
  std::vector<std::unique_ptr<CannonBase>> all;
  all.push_back(std::make_unique<Cannon_Fast>(*this, Fast, "cannon_fast", kUsualInterval, Fast));
  return all;
}

int32_t Fort::nextCannon() const { return Fast; }

const std::vector<int32_t>& Fort::bulletsPerSecond() const {
  return dynamic_cast<const GameData&>(*system().fishes().stage.data).gunFireRateTable;
}

void Fort::OnShootSuccess(int32_t cannon) {
  AimedFort::OnShootSuccess(cannon);
  if (isLocalPlayer()) system().fishes().stage.sound->PlaySFX(SoundConfig::SE_SHOOT, Channel::Cannon);
}

Vec2 Fort::GetPullbackPosition() { return position() + vec2(object().up()) * FISH_PULLBACK_DISTANCE; }

}  // namespace Brindor4::Player
