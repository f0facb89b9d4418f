/*
 * Leads the table from joining into play, and from there through each change of level back into
 * play. Joining sets the ground and builds the level, play passes the server's extra fish to the
 * fish system, and the change clears the field and waits for the next level. The states reach the
 * map, the fish and the warning through the same bundle of systems.
 */
#include "games/fish/brindor3/game_states.h"

#include "engine/core/world.h"

namespace Brindor3::GSM {

// --- join

void JoinState::Cmd_create_game(const GameInfo& game) {
  if (!game.m_vecMainScript.empty()) {
    own.maps->InitMap(game.m_vecMainScript[0].m_MainScriptSceneID);
    own.warning->InitMap(game.m_vecMainScript[0].m_MainScriptSceneID);
  }
  fish::JoinState::Cmd_create_game(game);
}

void JoinState::createGame(const MainScriptInfo& level, const std::vector<int16_t>& vecDeathFishes) {
  buildLevel(level.m_MainScriptName);
  beginPlay(level, vecDeathFishes);
}

// --- gameplay

GameplayState::GameplayState(GameStateMachine& gsm) : fish::GameplayState(gsm), own(gsm.own) {
  using Fish::FishSystem;
  Network::NetworkManager& network = *own.network;
  const auto supplies = [this]<class Record>(Event<const std::vector<Record>&>& event,
                                             void (FishSystem::*take)(const Record&)) {
    // The listeners are added once, when the state is built, and isActive makes them drop fish
    // that come during another state.
    event.add({this, [this, take](const std::vector<Record>& fishes) {
      if (isActive()) supply(fishes, take);
    }});
  };
  supplies(network.onSupplySpecificFishes, &FishSystem::SupplyFish);
  supplies(network.onSupplyPathFishes, &FishSystem::SupplyFish);
  supplies(network.onSupplyGroupFishes, &FishSystem::SupplyGroupFishes);
}

template <class Record>
void GameplayState::supply(const std::vector<Record>& fishes, void (Fish::FishSystem::*take)(const Record&)) {
  // Each fish gets an attempt of its own, so that one that fails does not take the rest of the
  // list with it.
  for (const Record& fish : fishes) eng::attempt(own.fishes.get(), "supply", [&] { (own.fishes.get()->*take)(fish); });
}

void GameplayState::StateUpdate(float deltaTime) {
  own.maps->MapUpdate(deltaTime, own.fishes->clock().local());
  fish::GameplayState::StateUpdate(deltaTime);
}

void GameplayState::Cmd_broadcast_script(const std::vector<MainScriptInfo>& levels) {
  // The list must not be empty; handle_level_update drops empty ones before they get here.
  fish::GameplayState::Cmd_broadcast_script({levels[0]});  // what follows is another game's notice
}

// --- between two levels

void ChangingState::StateInitialize() {
  constexpr float fadeout_time = 1.5f;
  // A name left from the last change would start that level again. m_sinceTold can keep its old
  // value, as it is read only after a new name has set it to 0.
  m_newLevel.reset();
  m_timer = fadeout_time;
  m.forts->CleanupBonusState();
  for (int32_t seat = 0; seat < MAX_PLAYERS; ++seat) m.forts->GetFort(seat).ClearSyncBullets();
  m.forts->events().EVENT_TOGGLE_AUTO_SHOOT(false);  // which their end may have begun again
  m.fishes->CallFishesLeave();
  own.warning->ChangeMap(own.data->level);
}

void ChangingState::StateUpdate(float deltaTime) {
  fish::NextLevelState::StateUpdate(deltaTime);
  m_timer -= deltaTime;
  m_sinceTold += deltaTime;
  // Both the fade and the name are needed. A name that comes after 0.4 s waits another 1.1 s; one
  // that comes after 3 s is loaded at the next update.
  if (m_timer <= 0 && m_newLevel) LoadNewGame();
}

void ChangingState::Cmd_broadcast_script(const std::vector<MainScriptInfo>& levels) {
  // A pause is no level to load, so the wait goes on until a real one is named.
  if (levels[0].m_MainScriptName == LevelInfo::kPause) return;
  m_newLevel = levels[0];
  m_sinceTold = 0;
}

void ChangingState::LoadNewGame() {
  buildLevel(m_newLevel->m_MainScriptName);
  // The server's time was right when it came, so the wait since is added: a level named at 12 s
  // and loaded 1.1 s later begins at 13.1 s.
  m.fishes->SetServerTime(m_newLevel->Seconds() + m_sinceTold, true);
  own.maps->ChangeMap(m_newLevel->m_MainScriptSceneID);
  // Comes last, so that play finds the level, its clock and its ground ready.
  m_FSM.SetState(ENUM_GAME_STATE::GAMEPLAY);
}

}  // namespace Brindor3::GSM
