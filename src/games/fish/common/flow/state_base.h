#pragma once

#include "games/fish/common/forts/fort_system.h"
#include "games/fish/common/stage/assets_loader.h"
#include "games/fish/common/stage/scene_manager.h"

namespace fish {

class BD2Plus_FSM;

ENUM_CLASS(ENUM_GAME_STATE, int32_t, NONE, JOIN, GAMEPLAY = 3, NEXTLEVEL, LEAVEROOM)

// What the states drive.
struct GameSystems {
  Ref<BD2Plus_FishSystem> fishes;
  Ref<BD2Plus_FortSystem> forts;
  Ref<BD2Plus_UISystem> ui;
  Ref<BD2Plus_LocalUser> user;
  Ref<BD2Plus_Network> network;
  Ref<BD2Plus_InputManager> input;
  Ref<BD2Plus_AssetsLoader> scripts;
  Ref<BD2Plus_SceneManager> ground;
  Ref<BubbleEmitter> bubbles;
  FIELDS(fishes, forts, ui, user, network, input, scripts, ground, bubbles)
};

// One state of the game. While it is the active one, it decides what the server's commands mean.
class StateBase : public Thing {
 public:
  explicit StateBase(BD2Plus_FSM&);
  virtual void StateInitialize() = 0;  // in the frame after it has become active
  virtual void StateUpdate(float deltaTime) = 0;
  virtual void StateRelease() {}

  virtual void Cmd_join_game(const ThemeSetting&) {}
  virtual void Cmd_room_list(const std::vector<RoomData>&) {}
  virtual void Cmd_create_game(const GameInfo&) {}
  virtual void Cmd_blast(const BlastResultInfo&) {}
  virtual void Cmd_broadcast_script(const std::vector<MainScriptInfo>&) {}
  virtual void Cmd_broadcast_players(const std::vector<PlayerInfo>&) {}
  virtual void Cmd_broadcast_bullets(const std::vector<BulletInfo>&) {}
  virtual void Cmd_broadcast_blasts(const std::vector<BlastResultInfo>&) {}
  virtual void Cmd_supply_fish(const SupplyFishInfo&) {}

 protected:
  static constexpr int32_t kDarkMap = 2;
  static bool isDark(std::string_view level) { return level.find("MBKJ") != level.npos; }

  const SeaStage& stage() const { return m.fishes->stage; }
  BD2Plus_GameData& data() const { return *stage().data; }
  void buildLevel(const std::string& script);  // throws, and changes nothing, when there is no such script
  void darken(bool isOn, float fadeSeconds = 0);

  BD2Plus_FSM& m_FSM;
  const GameSystems& m;
};

// Takes the room's settings, gets the player a table, and builds the level that runs there.
class JoinState : public StateBase {
 public:
  using StateBase::StateBase;
  void StateInitialize() override;
  void StateUpdate(float deltaTime) override;
  void StateRelease() override;
  void Cmd_join_game(const ThemeSetting&) override;
  void Cmd_room_list(const std::vector<RoomData>&) override;
  void Cmd_create_game(const GameInfo&) override;
  void Cmd_broadcast_script(const std::vector<MainScriptInfo>&) override;

 protected:
  // Whether the table is between two levels: on sitting down, and by a later update.
  virtual bool beginsInAPause(const MainScriptInfo& level) const { return level.m_MainScriptName == "PASS"; }
  virtual bool staysInThePause(const MainScriptInfo& level) const { return level.Has("PASS") && !level.Has("NEXT"); }
  virtual int32_t firstBet(const GameInfo&) const { return 0; }  // 0: the table's first
  virtual void createGame(const MainScriptInfo&, const std::vector<int16_t>& vecDeathFishes);
  void beginPlay(const MainScriptInfo&, const std::vector<int16_t>& vecDeathFishes);
  void tellReady();

  bool delayCreateGame = false;  // the table is between two levels

 private:
  void initPlayers(const GameInfo&);

  bool _joinGame = false, _gameCreated = false, _gameReady = false;
};

// Clears the table, and goes back to the choice of one.
class LeaveState : public StateBase {
 public:
  using StateBase::StateBase;
  void StateInitialize() override { m.network->HandleGamePackets = false; }
  void StateUpdate(float deltaTime) override;
};

}  // namespace fish
