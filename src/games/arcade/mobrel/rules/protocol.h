#pragma once

#include <array>
#include <cstdint>
#include <string_view>

// The numbers that the server and the game share.
namespace mobrel {

enum Mobrel_Protocol : uint8_t {
  MOBREL_G2U_JOIN_LOBBY_COMPLETE = 0,
  MOBREL_G2U_GAME_INFO_ACK = 2,
  MOBREL_G2U_FST_ROLL_ACK = 10,
  MOBREL_G2U_CHARGE_FAILED_ACK = 11,
  MOBREL_G2U_KICKOUT = 12,
  MOBREL_G2U_SERVER_SHUTDOWN = 13,
  MOBREL_G2U_SND_ROLL_ACK = 20,
  MOBREL_G2U_SETTLE_ACK = 30,
  MOBREL_G2U_BONUS_ROLL_ACK = 40,
  MOBREL_G2U_BONUS_SETTLE_ACK = 41,
  MOBREL_G2U_CHEAT_ACK = 100,

  MOBREL_G2U_GAME_INFO_REQ = 2,
  MOBREL_U2G_FST_ROLL_REQ = 10,
  MOBREL_U2G_SND_ROLL_REQ = 20,
  MOBREL_U2G_SETTLE_REQ = 30,
  MOBREL_U2G_BONUS_ROLL_REQ = 40,
  MOBREL_U2G_BONUS_SETTLE_REQ = 41,
  MOBREL_U2G_CHEATKEY_REQ = 100
};

inline constexpr int32_t CLIENT_VERSION = 100;

enum RECOVER_STATE : int32_t {
  RECOVER_STATE_ERROR = -1,
  RECOVER_STATE_NONE,
  RECOVER_STATE_FST_BONUS,  // the first roll's bonus game is to be played
  RECOVER_STATE_SND,        // the player is to decide on the second roll
  RECOVER_STATE_SND_BONUS
};

enum CHEAT_KEY : int32_t { CHEAT_NONE = 0, CHEAT_BONUS = 2, CHEAT_FAKE_BONUS, CHEAT_LAMP, CHEAT_SUPER_ODDS };

enum SYMBOL : int8_t {
  SYMBOL_OWL = 1,
  SYMBOL_MONKEY,
  SYMBOL_SHEEP,
  SYMBOL_WOLF,
  SYMBOL_TIGER,
  SYMBOL_ELEPHANT,
  SYMBOL_MOBREL,
  SYMBOL_JOKER,
  SYMBOL_X4,
  SYMBOL_X6
};
inline constexpr int kAnimals = 7;  // the joker stands for one of them

inline constexpr int kFields = 5;  // bet alike: the reels' line, and one for each corner of the ring
inline constexpr int kReels = 4, kCorners = 4, kBonusMonkeys = 7;
inline constexpr std::array<int32_t, 10> kBetLevels{5, 10, 15, 20, 25, 30, 35, 40, 45, 50};  // of one field, in credits

// Each reel's strip: a digit for each symbol, the next one below it.
inline constexpr std::array<std::string_view, kReels> kStrips{"385247132476582134657", "421384617142734256782",
                                                              "54821346571638213453", "152384634168721357"};
inline constexpr int symbolOn(std::string_view strip, int index) {
  const int length = int(strip.size());
  return strip[size_t((index % length + length) % length)] - '0';
}

// The ring, in the order in which the light runs. The server counts the lamps from 1.
inline constexpr int kLamps = 28;
inline constexpr int kLampX6 = 7, kLampX4 = 21;
inline constexpr std::array<int, kCorners> kCornerLamps{24, 4, 10, 18};
inline constexpr std::array<SYMBOL, kLamps> kRing{
    SYMBOL_MOBREL, SYMBOL_MONKEY, SYMBOL_SHEEP,    SYMBOL_OWL,    SYMBOL_MONKEY, SYMBOL_ELEPHANT, SYMBOL_OWL,
    SYMBOL_X6,     SYMBOL_SHEEP,  SYMBOL_WOLF,     SYMBOL_SHEEP,  SYMBOL_MONKEY, SYMBOL_TIGER,    SYMBOL_OWL,
    SYMBOL_JOKER,  SYMBOL_SHEEP,  SYMBOL_ELEPHANT, SYMBOL_MONKEY, SYMBOL_WOLF,   SYMBOL_OWL,      SYMBOL_WOLF,
    SYMBOL_X4,     SYMBOL_SHEEP,  SYMBOL_TIGER,    SYMBOL_OWL,    SYMBOL_MONKEY, SYMBOL_WOLF,     SYMBOL_OWL};

}  // namespace mobrel
