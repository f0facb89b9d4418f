#pragma once

#include <cstdint>

// Yeskar's commands, states and symbols. An answer has its request's number and begins with a result. All requests are
// empty but the spin's and the test panel's. Faces count reel by reel, from the top.
struct Yeskar_Protocol {
  enum Command : uint8_t {
    Yeskar_G2U_JOIN_LOBBY_COMPLETE = 0,
    Yeskar_G2U_MAIN_SPIN_ACK = 10,
    Yeskar_G2U_MAIN_SPIN_SETTLE_ACK = 15,
    Yeskar_G2U_FREEGAME1_SPIN_ACK = 20,
    Yeskar_G2U_FREEGAME1_SETTLE_ACK = 25,
    Yeskar_G2U_JPGAME_START_ACK = 50,
    Yeskar_G2U_JPGAME_SPIN_ACK = 55,
    Yeskar_G2U_JPGAME_SETTLE_ACK = 60,
    Yeskar_G2U_BROADCAST_JP_ACK = 110,

    Yeskar_U2G_MAIN_SPIN_REQ = 10,  // the line bet
    Yeskar_U2G_MAIN_SETTLE_REQ = 15,
    Yeskar_U2G_FREEGAME1_SPIN_REQ = 20,
    Yeskar_U2G_FREEGAME1_SETTLE_REQ = 25,
    Yeskar_U2G_JPGAME_START_REQ = 50,
    Yeskar_U2G_JPGAME_SPIN_REQ = 55,
    Yeskar_U2G_JPGAME_SETTLE_REQ = 60,
    Yeskar_U2G_CHEAT_REQ = 100  // the panel's key
  };
  enum GameState : int32_t { GAME_STU_MAINGAME = 0, GAME_STU_FREEGAME = 1, GAME_STU_JPGAME = 4 };
  enum Symbol : uint8_t {
    SYMBOL_WILD,
    SYMBOL_CAPTAIN,
    SYMBOL_BADGUY,
    SYMBOL_WOMAN,
    SYMBOL_HELM,
    SYMBOL_SPYGLASS,
    SYMBOL_LANTERN,
    SYMBOL_A,
    SYMBOL_K,
    SYMBOL_Q,
    SYMBOL_J,
    SYMBOL_BOMB,
    SYMBOL_SCATTER
  };

  static constexpr int32_t kGameID = 3219, kLines = 9, kFreeTimes = 15;
  static constexpr const char* kGameName = "PX_Yeskar";
};
