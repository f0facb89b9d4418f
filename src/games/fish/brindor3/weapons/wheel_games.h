#pragma once

#include "games/fish/brindor3/net/network_manager.h"
#include "games/fish/brindor3/weapons/weapon_games.h"

namespace Brindor3::Bonus {

// The wheel crab's prize wheel. The server names all of its outcome at once, to everybody.
class WheelGames : public WeaponGames {
 public:
  WheelGames() : WeaponGames("WheelGameCtrl", Fish::ENUM_FISH_KIND::FISH_CRAB_WHEEL, Player::Fort::LOCK_WHEEL) {}

  void Begin(const BlastResultInfo&, FishBase* killed) override;  // another player's begins with the outcome
  void UpdateState(const BlastResultInfo&) override {}
  FIELDS_ON(WeaponGames, m_Network)

 protected:
  void onStart() override {
    m_Network->onWheelBonusBegin.add({this, &WheelGames::BeginGame});
    m_Network->onWheelRefused.add({this, [this] { Cleanup(forts().localUser().ID); }});
  }
  Routine show(Game) override;
  void close(BonusGame&) override;
  void ended(BonusGame&) override;

 private:
  void BeginGame(const Network::WheelBonusBegin&);

  Ref<Network::NetworkManager> m_Network;
  SoundLoop m_rolling;
  std::map<int32_t, Network::WheelBonusBegin> m_outcomes;  // by the game's code
};

}  // namespace Brindor3::Bonus
