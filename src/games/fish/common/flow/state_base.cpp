/*
 * Holds what the states share, and the two states around play: JoinState, which seats the player,
 * and LeaveState, which clears the table. JoinState waits for the room's settings, asks for a
 * table or shows the rooms, and on the server's answer sets up user, seats and camera. It then
 * builds the running level, or waits for a script update if the table is in a pause. Either way
 * beginPlay hands over to GameplayState.
 */
#include "games/fish/common/flow/fsm.h"
#include "games/fish/common/flow/kept_fire.h"

namespace fish {

StateBase::StateBase(BD2Plus_FSM& fsm) : m_FSM(fsm), m(fsm.systems) {}

void StateBase::buildLevel(const std::string& script) {
  // Loaded before anything is changed, because this is the step that throws; the old fish go only
  // once the new plan is there.
  const std::vector<FishPlan> level = m.scripts->LoadScript(script);
  data().CurLevel = script;
  m.fishes->Cleanup();
  m.fishes->CreateFishToPlay(level);
}

void StateBase::darken(bool isOn, float fadeSeconds) {
  data().IsDark = isOn;
  stage().effects->lightMask().ToggleLightMask(isOn, fadeSeconds);
}

// --- join

void JoinState::StateInitialize() {
  // _joinGame is not reset here: the event that switches to JOIN also brings the settings, and
  // this runs only in the next Update. Clearing it would leave StateUpdate waiting for settings
  // that have already come.
  delayCreateGame = _gameCreated = false;
  m.ui->ToggleGameMenu(false);
  m.network->HandleGamePackets = true;
}

void JoinState::StateUpdate(float) {
  // The second flag is set only once the settings are there, so the request goes out, or the rooms
  // are shown, once for each time the state is entered.
  if (!_joinGame || std::exchange(_gameCreated, true)) return;
  if (!data().isRoomMatch()) return m.network->Send_game_info_req(-1, -1);
  m.ui->roomMatch().Toggle(true);
  m.ui->roomMatch().ChooseRoom();
}

void JoinState::StateRelease() {
  if (data().isRoomMatch()) m.ui->roomMatch().Toggle(false);
  m.ui->ToggleGameMenu(true);
  m.forts->LockAllForts();
}

void JoinState::Cmd_join_game(const ThemeSetting& theme) {
  data().ThemeData = theme;
  m.ui->SetInfoOdds();
  _joinGame = true;
}

void JoinState::tellReady() {
  // Never reset, so the link is told once in the life of this state, by the room list or by the
  // start of play, whichever comes first.
  if (!std::exchange(_gameReady, true)) m.network->link().ready();
}

void JoinState::Cmd_room_list(const std::vector<RoomData>& rooms) {
  if (m.ui->roomMatch().object().activeSelf()) m.ui->roomMatch().UpdateRoomList(rooms);
  tellReady();
}

void JoinState::Cmd_create_game(const GameInfo& game) {
  // Checked before anything is stored, and it also covers the use of the first script below.
  if (!IsSeat(game.m_iPlayerID) || game.m_vecMainScript.empty()) throw Error("the table has no such seat, or no level");
  const ThemeSetting& theme = data().ThemeData;
  data().LocalPlayerID = m.user->ID = game.m_iPlayerID;
  // Taking it also empties it, so a later table starts with firstBet instead.
  const std::optional<KeptFire> before = KeptFire::take();
  m.user->AssignBetTable(theme.m_vecBetTable, theme.m_iMinGate, theme.m_iMaxGate,
                         before ? before->bet : firstBet(game));
  initPlayers(game);
  // Restored after initPlayers has activated the forts. m_resumesAuto only marks the wish;
  // GameplayState acts on it with resumeAuto when it is initialized.
  if (before) {
    m.forts->GetLocalFort().ChangeCannon(before->cannon);
    m.forts->GetLocalFort().m_resumesAuto = before->isAutomatic;
  }
  stage().camera->ReverseGameCamera(data().isCameraReversed());
  delayCreateGame = beginsInAPause(game.m_vecMainScript[0]);
  if (!delayCreateGame) createGame(game.m_vecMainScript[0], game.m_vecDeathFishSID);
}

void JoinState::initPlayers(const GameInfo& game) {
  m.ui->SetLocalPlayer();
  if (data().isRoomMatch())
    m.ui->ShowPassword(game.m_iRoomID, game.m_iGamePassword);
  else
    m.ui->ClosePassword();
  for (const PlayerInfo& player : game.m_vecPlayerInfo) {
    m.forts->ActiveFort(player.m_PlayerID);
    m.ui->ActiveUIPlayer(player.m_PlayerID);
    m.ui->showPlayer(player);
  }
}

void JoinState::Cmd_broadcast_script(const std::vector<MainScriptInfo>& scripts) {
  // While the first script has PASS without NEXT, the wait goes on. No list of dead fish comes
  // with a script update, so an empty one is passed.
  if (delayCreateGame && !staysInThePause(scripts[0])) createGame(scripts[0], {});
}

void JoinState::createGame(const MainScriptInfo& level, const std::vector<int16_t>& vecDeathFishes) {
  buildLevel(level.m_MainScriptName);
  stage().sound->PlayBGM(Random::global().range(0, stage().sound->BGM_COUNT));
  const bool dark = isDark(level.m_MainScriptName);
  darken(dark);
  m.ground->LoadScene(dark ? kDarkMap : level.m_MainScriptSceneID);
  beginPlay(level, vecDeathFishes);
}

void JoinState::beginPlay(const MainScriptInfo& level, const std::vector<int16_t>& vecDeathFishes) {
  // Fish that died before the player sat down are blocked before the clock is set, so that setting
  // it does not bring them back.
  for (const int16_t sid : vecDeathFishes) m.fishes->BlockFish(sid);
  m.fishes->SetServerTime(level.Seconds(), true);
  tellReady();
  m_FSM.SetState(ENUM_GAME_STATE::GAMEPLAY);
}

// --- leave

void LeaveState::StateUpdate(float) {
  // Lasts a single frame, since it ends by switching to JOIN, whose StateInitialize lets game
  // packets through again.
  darken(false);
  stage().camera->InitCameraEffects();
  stage().notifier->Cleanup();
  stage().awards->Cleanup();
  // Routines and tweens stop before the systems are cleaned up; a SwitchScene still waiting would
  // otherwise act on the cleared table.
  m_FSM.stopAll();
  tween::killAll();
  m.forts->Cleanup();
  m.fishes->Cleanup();
  m.ui->Cleanup();
  for (const Ref<BD2Plus_Pool>& pool : scene::all<BD2Plus_Pool>()) pool->despawnAll();
  m_FSM.SetState(ENUM_GAME_STATE::JOIN);
}

}  // namespace fish
