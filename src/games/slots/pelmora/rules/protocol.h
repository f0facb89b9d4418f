#pragma once

#include <cstdint>

// Pelmora's commands, states and symbols. An answer begins with a result in two bytes. All requests are empty but those
// that say otherwise. Faces count row by row from the bottom, and so do the cells of a line.
struct Pelmora_Protocol {
  enum Command : uint8_t {
    PELMORA_G2U_JOIN_LOBBY_COMPLETE = 11,
    PELMORA_G2U_SPIN_ACK = 101,
    PELMORA_G2U_FREEGAME_SPIN_ACK = 102,
    PELMORA_G2U_SPIN_SETTLE_ACK = 111,
    PELMORA_G2U_FREEGAME_SETTLE_ACK = 112,
    PELMORA_G2U_JPGAME_START_ACK = 121,
    PELMORA_G2U_JPGAME_SPIN_ACK = 122,
    PELMORA_G2U_JPGAME_SETTLE_ACK = 123,
    PELMORA_G2U_BROADCAST_JP_ACK = 124,

    PELMORA_U2G_SPIN_REQ = 201,           // the line bet
    PELMORA_U2G_FREEGAME_SPIN_REQ = 202,  // the rounds of the fever that have been played
    PELMORA_U2G_SETTLE_REQ = 211,
    PELMORA_U2G_FREEGAME_SETTLE_REQ = 212,
    PELMORA_U2G_JPGAME_START_REQ = 221,
    PELMORA_U2G_JPGAME_SPIN_REQ = 222,
    PELMORA_U2G_JPGAME_SETTLE_REQ = 223,
    PELMORA_U2G_CHEAT_REQ = 251  // the panel's key
  };
  enum GameState : uint8_t { GAME_STU_MAINGAME = 1, GAME_STU_FEVERGAME = 2, GAME_STU_JPGAME = 4 };
  enum Symbol : uint8_t {
    SYMBOL_WILD,
    SYMBOL_PELMORA,
    SYMBOL_INSECT,
    SYMBOL_HAT,
    SYMBOL_QUEEN,
    SYMBOL_SOLDIER,
    SYMBOL_BOOK,
    SYMBOL_BOTTLES,
    SYMBOL_CAKE,
    SYMBOL_TEAPOT,
    SYMBOL_CUP,
    SYMBOL_FEVER
  };

  static constexpr int32_t kGameID = 3214, kLines = 15;
  static constexpr const char* kGameName = "PX_Pelmora";
};
