#pragma once

#include "games/fish/brindor3/game_state_machine.h"
#include "games/fish/common/flow/level_states.h"

namespace Brindor3::GSM {

// Any table will do, so there is no choice of one. Its ground is built with it, also while no level runs there.
class JoinState : public fish::JoinState {
 public:
  explicit JoinState(GameStateMachine& gsm) : fish::JoinState(gsm), own(gsm.own) {}
  void Cmd_create_game(const GameInfo&) override;

 protected:
  bool staysInThePause(const MainScriptInfo& level) const override { return beginsInAPause(level); }
  int32_t firstBet(const GameInfo& game) const override { return game.ownBet(); }
  void createGame(const MainScriptInfo&, const std::vector<int16_t>& vecDeathFishes) override;

 private:
  const OwnSystems& own;
};

// A level runs on its moving ground, and the server sends more fish into it.
class GameplayState : public fish::GameplayState {
 public:
  explicit GameplayState(GameStateMachine&);
  void StateUpdate(float deltaTime) override;
  void Cmd_broadcast_script(const std::vector<MainScriptInfo>&) override;
  void Cmd_broadcast_players(const std::vector<PlayerInfo>& players) override { m.ui->Cmd_SyncPlayers(players); }

 protected:
  bool killsUntold() const override { return true; }
  void stopAutoShoot() override {}  // the last level's end has; who has chosen it since keeps it

 private:
  bool isActive() const { return m_FSM.CurrentStateID() == ENUM_GAME_STATE::GAMEPLAY; }
  template <class Record>
  void supply(const std::vector<Record>&, void (Fish::FishSystem::*)(const Record&));

  const OwnSystems& own;
};

// Between two levels: the fish fade, then the field is cleared, and the next level begins as soon as the server has
// named it.
class ChangingState : public fish::NextLevelState {
 public:
  explicit ChangingState(GameStateMachine& gsm) : fish::NextLevelState(gsm), own(gsm.own) {}
  void StateInitialize() override;
  void StateUpdate(float deltaTime) override;
  void Cmd_broadcast_script(const std::vector<MainScriptInfo>&) override;
  void Cmd_broadcast_bullets(const std::vector<BulletInfo>&) override {}  // too late to be seen

 private:
  void LoadNewGame();

  const OwnSystems& own;
  std::optional<MainScriptInfo> m_newLevel;  // named, while the old one still fades
  float m_sinceTold = 0, m_timer = 0;
};

}  // namespace Brindor3::GSM
