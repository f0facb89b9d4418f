#pragma once

#include <string_view>

#include "games/arcade/common/caldrith_machine/rules/fake_server.h"

namespace caldrith_machine {

// What tells one of the machines from its sisters, apart from its scene and its DrawShow. The defaults are the first
// machine's.
struct Edition {
  int32_t GAME_ID = 0;
  std::string_view GAME_NAME, folder, buildStamp, logApp;
  FakeServer::Settings server;  // its wire is the client's too
  std::vector<std::pair<std::string_view, ServerCheatKey>> cheatItems{
      {"取消cheatKey", SERVER_CHEAT_KEY_NONE}, {"獅子", SERVER_CHEAT_KEY_LION},
      {"大象", SERVER_CHEAT_KEY_ELEPHANT},     {"熊貓", SERVER_CHEAT_KEY_PANDA},
      {"猴子", SERVER_CHEAT_KEY_MONKEY},       {"兔子", SERVER_CHEAT_KEY_RABIT},
      {"Caldrith", SERVER_CHEAT_KEY_DRAGON},   {"高倍數獎項", SERVER_CHEAT_KEY_BIG_PRIZE}};

  // The figures, by animal index: the pictures "run_ready_" and "run_win_" with this ending, and the lit icons.
  std::array<std::string_view, 6> figures{"rabit", "monkey", "panda", "elephant", "lion", "dragon"};
  std::array<std::string_view, 8> lightSprites{"兔子_亮", "猴子_亮",     "熊貓_亮", "大象_亮",
                                               "獅子_亮", "Caldrith_亮", "紅球_亮", "藍球_亮"};
  std::array<std::string_view, 5> voices{"Rabbit", "Monkey", "Panda", "Elephant", "Lion"};  // and with "_Win"
  std::vector<std::pair<int32_t, std::string_view>> dragonVoice{{0, "Dragon"}};             // each after so many ms
  int ANIMAL_BONUS = 6;
  std::array<int, 9> WIN_PANEL_SYMBOL_WIDTH{120, 118, 116, 144, 130, 154, 95, 95, 165};
  bool historyHasRings = false;  // the older cells have the rings of the table's totals

  int slots = 11;  // that the panel has buttons for; with 13 the colours are on the win panel too
  float lostBetAlpha = 1;
  bool chipFocusStepsDown = false;  // from a chip that the player can't pay any more
  bool throwsPause = false;         // between the players, while there is time
  bool takesLastSecond = false;     // else the panel is deaf from there on
  int32_t autoJoinPassword = -1;
  int framesAfterKey = 2;  // of the password pad
  float bonusHalfTurnChance = 0;
};

}  // namespace caldrith_machine
