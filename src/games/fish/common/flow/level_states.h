#pragma once

#include "games/fish/common/flow/state_base.h"

namespace fish {

// A level runs: fish and forts move, and the server's results kill, pay and begin bonuses.
class GameplayState : public StateBase {
 public:
  using StateBase::StateBase;
  void StateInitialize() override;
  void StateUpdate(float deltaTime) override;
  void StateRelease() override;
  void Cmd_blast(const BlastResultInfo&) override;
  void Cmd_broadcast_script(const std::vector<MainScriptInfo>&) override;
  void Cmd_broadcast_players(const std::vector<PlayerInfo>&) override;
  void Cmd_broadcast_bullets(const std::vector<BulletInfo>&) override;
  void Cmd_broadcast_blasts(const std::vector<BlastResultInfo>&) override;
  void Cmd_supply_fish(const SupplyFishInfo& info) override { m.fishes->CreateFish(info); }

 protected:
  // Of a result whose bullet is no longer known: its win is not lost with it.
  virtual bool paysUnseen(int32_t cannon) const { return m.forts->weapons().isOrdinary(cannon); }
  // Whether another seat's catch counts whose shot was not told: the player may have sat down in between.
  virtual bool killsUntold() const { return false; }
  virtual void stopAutoShoot();                               // as the level begins
  virtual void payForLostFish(int32_t player, int32_t win) {  // which have left meanwhile
    if (data().IsLocal(player)) m.forts->events().EVENT_LOCAL_PLAYER_CREDIT_CHANGED(win);
  }

 private:
  void kill_fishes(const BlastResultInfo&, bool isLocal);
};

// Between two levels: the fish fade, bubbles rise, the sea floor changes. Nothing is killed or paid.
class NextLevelState : public StateBase {
 public:
  using StateBase::StateBase;
  void StateInitialize() override;
  void StateUpdate(float deltaTime) override;
  void StateRelease() override { m.forts->CleanupBonusState(); }
  void Cmd_blast(const BlastResultInfo&) override;
  void Cmd_broadcast_script(const std::vector<MainScriptInfo>&) override;
  void Cmd_broadcast_bullets(const std::vector<BulletInfo>&) override;
  void Cmd_broadcast_blasts(const std::vector<BlastResultInfo>&) override;

 private:
  Routine SwitchScene();
};

}  // namespace fish
