#pragma once

#include "games/fish/brindor4/net/network_manager.h"
#include "games/fish/common/attacks/powerup_games.h"

namespace Brindor4::Award {

using namespace fish;

// A power-up whose results name wins without a fish, too.
class GreatPowerup : public PowerupGames {
 public:
  FIELDS_ON(PowerupGames, m_Network)

 protected:
  using PowerupGames::PowerupGames;
  void onStart() override;
  std::vector<DieResult> wholeOf(const BlastResultInfo&);  // once
  void showScore(const BonusGame&, Vec2 at, int32_t odds) const;

 private:
  Ref<Network::NetworkManager> m_Network;
  std::map<int32_t, std::vector<DieResult>> m_told;  // by code
};

// The phoenix flies over the sea again and again, and sheds feathers that pay a win each. At last it takes fish.
class PhoenixPowerupAward : public GreatPowerup {
 public:
  PhoenixPowerupAward();
  bool Takes(int32_t bulletType) const override;

 protected:
  int32_t nextCode(const BonusGame&, const BlastResultInfo&) const override;
  Routine strike(Game, int32_t, bool) override { co_return; }
  Routine show(Game) override;

 private:
  Routine fly(Game, BonusTips& counter, BlastResultInfo start, std::vector<int32_t> odds);  // of each feather
  Routine drop(Game, Vec2 target, int32_t odds);
};

// Four guns in the corners fire by turns until the dragon is awake, and then together. It may come itself at last.
class RedDragonPowerupAward : public GreatPowerup {
 public:
  RedDragonPowerupAward();
  bool Takes(int32_t bulletType) const override;

 protected:
  int32_t nextCode(const BonusGame&, const BlastResultInfo&) const override;
  Routine strike(Game, int32_t, bool) override { co_return; }
  Routine show(Game) override;

 private:
  std::vector<int16_t> inSightOf(int corner) const;
  Routine sweep(Game, Random&, const BlastResultInfo&);
};

}  // namespace Brindor4::Award
