#pragma once

#include "games/fish/brindor2/forts/fort_system.h"
#include "games/fish/brindor2/fsm.h"
#include "games/fish/common/flow/level_states.h"

namespace BD2 {

// One of the shooters' states with this game's systems, and its way of following the server's script.
template <class Common>
class OwnState : public Common {
 public:
  explicit OwnState(BD2_FSM& fsm) : Common(fsm), own(fsm.own) {}

 protected:
  void build(const MainScriptInfo& stage) {
    this->buildLevel(stage.m_MainScriptName);
    own.targets->updTagtList(own.data->m_sMainScript.m_cNowScriptState, own.paths->types());
    addGroups();
    this->m.fishes->SetServerTime(stage.Seconds(), true);
  }

  // Those that the server has added since the last time.
  void addGroups() {
    pX06_MainScriptInfo& stage = own.data->m_sMainScript;
    const auto groups = std::exchange(stage.m_iSubScriptID, {});
    const auto times = std::exchange(stage.m_iSubScriptTimeRec, {});
    for (size_t i = 0; i < std::min(groups.size(), times.size()); ++i)
      for (FishPlan& plan : own.paths->addGroup(groups[i], float(times[i]) * 0.001f))
        this->m.fishes->CreateFish({std::move(plan), nullptr});
  }

  // Other seats' guns, and what their lock-on cannons look for.
  void showGuns(const std::vector<PlayerInfo>& players) {
    for (const PlayerInfo& player : players) {
      if (!IsSeat(player.m_PlayerID) || this->data().IsLocal(player.m_PlayerID)) continue;
      dynamic_cast<BD2_FortCtrl&>(this->m.forts->GetFort(player.m_PlayerID)).showGun(player.m_GunID);
      own.targets->showTarget(player.m_PlayerID, player.m_SetLastFishID);
    }
  }

  void playMusic() {
    constexpr int32_t kFirstKingComes = 6;  // each has his own
    const pX06_MainScriptInfo& stage = own.data->m_sMainScript;
    if (stage.m_cNowScriptState != ScriptStatusID::Normal)
      playKingsMusic();
    else if (stage.m_cNextScriptState != ScriptStatusID::Normal)
      play(kFirstKingComes + int32_t(stage.m_cNextScriptState) - 1, 0.8f);
    else
      play(stage.m_iMainScriptSceneID, 0.5f);
  }
  void playKingsMusic() { play(10, 1); }  // whoever it is

  const OwnSystems& own;

 private:
  void play(int32_t bgm, float volume) {
    this->stage().sound->SetMusicVolume(volume);
    this->stage().sound->PlayBGM(bgm);
  }
};

class JoinState : public OwnState<fish::JoinState> {
 public:
  using OwnState::OwnState;
  void Cmd_create_game(const GameInfo&) override;

 protected:
  int32_t firstBet(const GameInfo& game) const override { return game.ownBet(); }
  bool staysInThePause(const MainScriptInfo& stage) const override { return stage.m_MainScriptName == "PASS"; }
  void createGame(const MainScriptInfo&, const std::vector<int16_t>& vecDeathFishes) override;

 private:
  void showGun(const PlayerInfo&);  // another seat's, or the fire storm that runs there
};

class GameplayState : public OwnState<fish::GameplayState> {
 public:
  using OwnState::OwnState;
  void StateInitialize() override;
  void Cmd_broadcast_script(const std::vector<MainScriptInfo>&) override;
  void Cmd_broadcast_players(const std::vector<PlayerInfo>&) override;

 protected:
  bool killsUntold() const override { return true; }
  void stopAutoShoot() override {}  // it goes on in the next stage
};

// The fish fade for five seconds; then the curtain falls, or a king is announced. The next stage begins behind it, and
// is played from three seconds later, or once the curtain has gone.
class NextLevelState : public OwnState<fish::NextLevelState> {
 public:
  using OwnState::OwnState;
  void StateInitialize() override;
  void StateRelease() override;
  void Cmd_blast(const BlastResultInfo&) override;
  void Cmd_broadcast_script(const std::vector<MainScriptInfo>&) override;

 private:
  Routine fadeOut();
  Routine begin();
  void fishesAreOut();

  Run m_fadeOut, m_begin;
};

}  // namespace BD2
