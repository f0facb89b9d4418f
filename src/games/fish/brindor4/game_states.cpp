#include "games/fish/brindor4/game_states.h"

namespace Brindor4 {

// --- on the way to the table

void EntryState::Cmd_create_game(const GameInfo& game) {
  own.maps->InitMap(game.m_vecMainScript.at(0).m_MainScriptSceneID);
  JoinState::Cmd_create_game(game);
}

void EntryState::Cmd_broadcast_script(const std::vector<MainScriptInfo>& levels) {
  if (!delayCreateGame) return;
  if (levels[0].m_MainScriptName != LevelInfo::kPause) return createGame(levels[0], {});
  tellReady();
  m_FSM.SetState(ENUM_GAME_STATE::NEXTLEVEL);
}

void EntryState::createGame(const MainScriptInfo& level, const std::vector<int16_t>& vecDeathFishes) {
  buildLevel(level.m_MainScriptName);
  beginPlay(level, vecDeathFishes);
}

// --- a level

void PlayState::StateInitialize() {
  GameplayState::StateInitialize();
  dynamic_cast<GameStateMachine&>(m_FSM).beginPlay();
}

void PlayState::StateUpdate(float deltaTime) {
  own.maps->MapUpdate(deltaTime, own.fishes->clock().local());
  GameplayState::StateUpdate(deltaTime);
}

void PlayState::Cmd_broadcast_script(const std::vector<MainScriptInfo>& levels) {
  GameplayState::Cmd_broadcast_script({levels[0]});  // what follows is another game's notice
}

// --- between two levels

void CutsceneState::StateInitialize() {
  constexpr float FISH_ESCAPE_TIME = 8;
  dynamic_cast<GameStateMachine&>(m_FSM).dropSupplies();
  m_newLevel.reset();
  m_sinceTold = m_since = 0;
  _timer = FISH_ESCAPE_TIME;
  m.forts->CleanupBonusState();
  own.fishes->EscapeFishes();
  own.curtain->Show(own.data->level.m_MainScriptSceneID);
  own.maps->playMusicOf(own.data->level.m_MainScriptSceneID, 1);
}

void CutsceneState::StateUpdate(float deltaTime) {
  constexpr float kLongest = 300;
  NextLevelState::StateUpdate(deltaTime);
  _timer -= deltaTime;
  m_sinceTold += deltaTime;
  if ((m_since += deltaTime) > kLongest) {
    own.network->Send_Error_Msg("CuusceneStage Time-Out!!");
    throw Error("CuusceneStage Time - Out!!");
  }
  if (_timer <= 0 && m_newLevel) LoadLevel();
}

void CutsceneState::Cmd_broadcast_script(const std::vector<MainScriptInfo>& levels) {
  if (levels[0].m_MainScriptName == LevelInfo::kPause) return;
  m_newLevel = levels[0];
  m_sinceTold = 0;
}

void CutsceneState::LoadLevel() {
  buildLevel(m_newLevel->m_MainScriptName);
  m.fishes->SetServerTime(m_newLevel->Seconds() + m_sinceTold, true);
  own.maps->ChangeMap(m_newLevel->m_MainScriptSceneID);
  own.curtain->Close();
  m_FSM.SetState(ENUM_GAME_STATE::GAMEPLAY);
}

}  // namespace Brindor4
