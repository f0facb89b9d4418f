#pragma once

#include "engine/core/clock.h"
#include "entry/catalogue/game_icon_data.h"
#include "entry/catalogue/lobby_game_def.h"

// The game that the player has chosen, until he chooses another: in the lobby after it he is still asked about it. All
// may ask; only the way into a game says something new.
//
//   Visit::begin(game);
//   scene::load("LoadingGame");
class Visit {
 public:
  static void begin(GameIcon game) {
    ++s_number;
    comeBack(std::move(game));
  }
  static void comeBack(GameIcon game) {  // after a lost line, for which the visit goes on
    s_game = std::move(game);
    s_room.clear();
    s_begunAt = Clock::real();
  }
  static void sitDown(std::string room) { s_room = std::move(room); }

  static const GameIcon& CurrentGameData() { return s_game; }  // none before the first
  static std::string gameName() { return s_game ? s_game->GetGameName() : ""; }
  static int32_t gameID() { return LobbyGameDef::Instance().GetGameIDByGameName(gameName()); }
  static std::string sceneName() { return s_game ? s_game->GetSceneName() : ""; }
  static std::string fileName() { return s_game ? s_game->GetFileName() : ""; }
  static const std::string& room() { return s_room; }  // "": he has none yet, or has lost it
  static double begunAt() { return s_begunAt; }
  static int number() { return s_number; }  // for what outlives the game's scene, and no more

 private:
  static inline GameIcon s_game;
  static inline std::string s_room;
  static inline double s_begunAt = 0;
  static inline int s_number = 0;
};
