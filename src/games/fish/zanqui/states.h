#pragma once

#include "games/fish/common/flow/level_states.h"
#include "games/fish/zanqui/fsm.h"

namespace BD2PlusZQ {

// One of the shooters' states with this game's systems, and its way of beginning a level.
template <class Common>
class OwnState : public Common {
 public:
  explicit OwnState(BD2Plus_FSM& fsm) : Common(fsm), own(fsm.own) {}

 protected:
  void build(const Level& level) {
    this->buildLevel(level.script);
    this->darken(level.isDark());
    own.data->CurLevel = level.ScriptType;
    this->stage().sound->PlayBGM(own.data->BgmID = level.BgmID);
  }

  const OwnSystems& own;
};

class JoinState : public OwnState<fish::JoinState> {
 public:
  using OwnState::OwnState;

 protected:
  bool beginsInAPause(const MainScriptInfo& level) const override { return level.Has("PASS"); }
  bool staysInThePause(const MainScriptInfo& level) const override { return level.Has("PASS"); }
  void createGame(const MainScriptInfo&, const std::vector<int16_t>& vecDeathFishes) override;
};

// The bubbles rise at once; the sea floor changes, and a boss is announced, when the next level is named.
class NextLevelState : public OwnState<fish::NextLevelState> {
 public:
  using OwnState::OwnState;

  void StateInitialize() override;
  void StateRelease() override;
  void Cmd_broadcast_script(const std::vector<MainScriptInfo>&) override;

 private:
  Routine PlayBossNotifySFX();
};

class LeaveState : public OwnState<fish::LeaveState> {
 public:
  using OwnState::OwnState;

  void StateUpdate(float deltaTime) override;
};

}  // namespace BD2PlusZQ
