#pragma once

#include "games/fish/brindor3/weapons/weapon_games.h"

namespace Brindor3::Bonus {

// A weapon that grows out of its crab and flies to the seat, where it takes the cannon's place for one shot.
class CannonGames : public WeaponGames {
 protected:
  CannonGames(std::string logTag, Fish::ENUM_FISH_KIND target, ENUM_WEAPON_TYPE cannon)
      : WeaponGames(std::move(logTag), target, Player::Fort::LOCK_CANNON), m_cannon(cannon) {}

  struct Shot : Thing {
    std::optional<float> angle;
    Vec2 from;
  };
  Routine deliver(Game, std::string_view item, SoundData waiting, Ref<Shot>);  // until it is fired
  void ended(BonusGame&) override;

 private:
  const ENUM_WEAPON_TYPE m_cannon;
  SoundLoop m_ready;
};

// A beam that strikes a wide band once.
class LaserGames : public CannonGames {
 public:
  LaserGames() : CannonGames("LaserGameCtrl", Fish::ENUM_FISH_KIND::FISH_CRAB_LASER, Player::BONUS_LASER) {}

 protected:
  Routine show(Game) override;
};

// Races from edge to edge through all in its way, as often as the server says; then it spins freely, and explodes.
class DrillGames : public CannonGames {
 public:
  DrillGames() : CannonGames("DrillGameCtrl", Fish::ENUM_FISH_KIND::FISH_CRAB_DRILL, Player::BONUS_DRILL) {}
  bool Takes(int32_t bulletType) const override;

 protected:
  Routine show(Game) override;
  int32_t nextCode(const BonusGame&, const BlastResultInfo&) const override;
  void close(BonusGame&) override;

 private:
  Routine fly(Game, Ref<Object> drill, Vec2 from);
  Routine spin(Ref<Object> drill, int32_t player);
  void takeRun(BonusGame&);
};

}  // namespace Brindor3::Bonus
