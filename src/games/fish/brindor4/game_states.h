#pragma once

#include "games/fish/brindor4/game_state_machine.h"
#include "games/fish/common/flow/level_states.h"

namespace Brindor4 {

// Any table will do. What the server says of its seat shows the ground; the first update of the level begins the game.
class EntryState : public JoinState {
 public:
  explicit EntryState(GameStateMachine& gsm) : JoinState(gsm), own(gsm.own) {}
  void Cmd_create_game(const GameInfo&) override;
  void Cmd_broadcast_script(const std::vector<MainScriptInfo>&) override;

 protected:
  bool beginsInAPause(const MainScriptInfo&) const override { return true; }
  int32_t firstBet(const GameInfo& game) const override { return game.m_vecPlayerInfo.at(0).m_Bet; }
  void createGame(const MainScriptInfo&, const std::vector<int16_t>& vecDeathFishes) override;

 private:
  const OwnSystems& own;
};

// A level runs on its moving ground.
class PlayState : public GameplayState {
 public:
  explicit PlayState(GameStateMachine& gsm) : GameplayState(gsm), own(gsm.own) {}
  void StateInitialize() override;
  void StateUpdate(float deltaTime) override;
  void Cmd_broadcast_script(const std::vector<MainScriptInfo>&) override;

 protected:
  void payForLostFish(int32_t player, int32_t win) override {
    if (win > 0) stage().awards->Pay(player, win);  // a crab pays by its award
  }
  bool killsUntold() const override { return true; }
  void stopAutoShoot() override {}  // it goes on from level to level

 private:
  const OwnSystems& own;
};

// Between two levels: the fish swim off behind the curtain, and the next level begins there as soon as the server has
// named it.
class CutsceneState : public NextLevelState {
 public:
  explicit CutsceneState(GameStateMachine& gsm) : NextLevelState(gsm), own(gsm.own) {}
  void StateInitialize() override;
  void StateUpdate(float deltaTime) override;
  void Cmd_broadcast_script(const std::vector<MainScriptInfo>&) override;
  void Cmd_broadcast_bullets(const std::vector<BulletInfo>&) override {}  // too late to be seen

 private:
  void LoadLevel();

  const OwnSystems& own;
  std::optional<MainScriptInfo> m_newLevel;
  float m_sinceTold = 0, m_since = 0, _timer = 0;
};

}  // namespace Brindor4
