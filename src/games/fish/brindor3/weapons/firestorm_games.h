#pragma once

#include "games/fish/brindor3/weapons/weapon_games.h"

namespace Brindor3::Bonus {

// The flame cannon, which fires by itself for half a minute. Some of what it catches brings more time, or a higher
// multiplier. The server's last result names the fish's win and the multiplier. A level's end does not end it.
class FireStormGames : public WeaponGames {
 public:
  FireStormGames() : WeaponGames("FirestormGameCtrl", Fish::ENUM_FISH_KIND::FISH_NONE, Player::Fort::LOCK_FLAME) {}

  void Begin(const BlastResultInfo&, FishBase* killed) override;
  void UpdateState(const BlastResultInfo&) override;  // of any flame bullet of that seat
  void SyncShoot(const SyncBulletData&) override {}
  void Cleanup() override {}

 protected:
  Routine show(Game) override;
  void ended(BonusGame&) override;
  void pay(BonusGame&) override;

 private:
  struct Storm {
    Game game;
    float displayed = 0, left = 0;
    int32_t oddsLevel = 1;
    Ref<Object> fire{};  // behind the seat
  };
  Routine title(Game);
  void collect(Storm&, const BlastResultInfo&);
  void sendItems(const std::string& shape, SoundData, const BlastResultInfo&);  // from each fish that has died
  Routine sendItem(std::string shape, Vec2 from, int32_t player);

  std::array<Storm, MAX_PLAYERS> m_storms;  // by seat
};

}  // namespace Brindor3::Bonus
