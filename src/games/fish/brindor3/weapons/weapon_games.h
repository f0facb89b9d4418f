#pragma once

#include "games/fish/brindor3/forts/fort.h"
#include "games/fish/brindor3/rules/fish_kind.h"
#include "games/fish/brindor3/rules/weapons.h"
#include "games/fish/brindor3/ui/award_system.h"
#include "games/fish/common/attacks/seat_games.h"

namespace Brindor3::Bonus {

using namespace fish;

// What this game's bonus weapons share.
class WeaponGames : public SeatGames {
 protected:
  WeaponGames(std::string logTag, Fish::ENUM_FISH_KIND target, uint32_t fortBit = 0)
      : SeatGames({std::move(logTag), Kind(int32_t(target)), fortBit}) {}

  AwardSystem& awards() const { return dynamic_cast<AwardSystem&>(*stage().awards); }
};

// The bomb crab's bomb flies from place to place and goes off there.
class BombGames : public WeaponGames {
 public:
  BombGames() : WeaponGames("BombGameCtrl", Fish::ENUM_FISH_KIND::FISH_CRAB_MULTI_BOMB, Player::Fort::LOCK_BOMB) {}

 protected:
  Routine show(Game) override;
};

// The electric jellyfish discharges where it was hit.
class ElectricGames : public WeaponGames {
 public:
  ElectricGames()
      : WeaponGames("ElectricGameCtrl", Fish::ENUM_FISH_KIND::FISH_ELECTRIC_JELLYFISH, Player::Fort::LOCK_ELECTRIC) {}

 protected:
  Routine show(Game) override;

 private:
  void link(BonusGame&, const FishBase&);
};

// A shot at the middle, which the server grants: each fish that it catches gets a torpedo from the seat.
class AutoTorpedoGames : public WeaponGames {
 public:
  AutoTorpedoGames() : WeaponGames("AutoTorpedoGameCtrl", Fish::ENUM_FISH_KIND::FISH_NONE) {}

 protected:
  Routine show(Game) override;
  void ended(BonusGame&) override {}

 private:
  Routine fly(int32_t player, Ref<FishBase>, double delay);
};

}  // namespace Brindor3::Bonus
