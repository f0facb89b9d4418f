#pragma once

#include <cstddef>
#include <cstdint>

// The numbers that the server and the game share.
namespace ludmire {

enum Ludmire_Protocol : uint8_t {
  LUDMIRE_G2U_JOIN_LOBBY_COMPLETE = 0,
  LUDMIRE_G2U_GAME_INFO_ACK = 2,
  LUDMIRE_G2U_GAME_START_ACK = 10,
  LUDMIRE_G2U_GAME_SETTLE_ACK = 11,
  LUDMIRE_G2U_GAME_TAKE_ACK = 12,
  LUDMIRE_G2U_GAME_DOUBLE_ACK = 20,
  LUDMIRE_G2U_GAME_DOUBLE_CARD_ACK = 21,
  LUDMIRE_G2U_ERROR_ACK = 99,
  LUDMIRE_G2U_CHEAT_ACK = 102,

  LUDMIRE_U2G_GAME_INFO_REQ = 2,
  LUDMIRE_U2G_GAME_START_REQ = 10,
  LUDMIRE_U2G_GAME_SETTLE_REQ = 11,
  LUDMIRE_U2G_GAME_TAKE_REQ = 12,
  LUDMIRE_U2G_GAME_DOUBLE_REQ = 20,
  LUDMIRE_U2G_GAME_DOUBLE_CARD_REQ = 21,
  LUDMIRE_U2G_ALIVE_ACK = 100,
  LUDMIRE_U2G_CHEAT_REQ = 102
};

// --- cards: the number in the high half of a byte, the colour in the low one

enum CARD_COLOR : uint8_t { NO_COLOR, CLUB, DIAMOND, HEART, SPADE, RED_JOKER = 15 };
enum CARD_NUM : uint8_t { LOWEST = 2, J = 11, Q, K, A, JOKER };

constexpr uint8_t card(int number, int color) { return uint8_t(number * 16 + color); }
inline constexpr uint8_t kJokerCard = card(JOKER, RED_JOKER);
constexpr int GetCardColor(uint8_t card) { return card % 16; }
constexpr int GetCardNum(uint8_t card) { return card / 16; }
constexpr bool beCardRed(uint8_t card) {
  return GetCardColor(card) == DIAMOND || GetCardColor(card) == HEART || GetCardColor(card) == RED_JOKER;
}
constexpr bool isCard(uint8_t card) {
  return GetCardNum(card) >= LOWEST && (GetCardColor(card) <= SPADE || GetCardColor(card) == RED_JOKER);
}

inline constexpr int kCards = 5;

enum CARD_TYPE : uint8_t {
  CT_NONE,
  CT_HIGHPAIR,  // sevens or better
  CT_TWOPAIRS,
  CT_3OFAKIND,
  CT_STRAIGHT,
  CT_FLUSH,
  CT_FULLHOUSE,
  CT_4OFAKIND,
  CT_STRAIGHTFLUSH,
  CT_5OFAKIND,
  CT_ROYALFLUSH,
  CT_5BARS  // five jokers
};
inline constexpr int kPrizes = CT_5BARS;  // each type but the first one has odds

// --- the double-up

enum SEL : int32_t { SEL_NONE = -1, SEL_HALF, SEL_NORMAL, SEL_DOUBLE, SEL_TAKE };
constexpr int32_t stakeFor(SEL sel, int32_t win) {
  return sel == SEL_DOUBLE ? 2 * win : sel == SEL_NORMAL ? win : sel == SEL_HALF ? win / 2 : 0;
}
enum GUESS : uint8_t { SMALL, BIG };
inline constexpr std::size_t DOUBLE_HISTORY_MAX_LEN = 6;

enum WIN_JP : uint8_t { WIN_KIOSK_JP = 1, WIN_LOCAL_JP = 2 };  // the jackpots AAA and 888, won with a hand
enum WIN_POOL : uint8_t { WIN_PASS_BONUS = 4, WIN_POOL_BONUS = 8 };

enum CHEAT : int32_t {
  CHEAT_JP_AAA = 12,
  CHEAT_JP_888,
  CHEAT_DOUBLE_SMALL = 20,
  CHEAT_DOUBLE_BIG
};  // below: CARD_TYPE

enum UI_THEME : int32_t { THEME_BASIC, THEME_SEA, THEME_DADIRI };
inline constexpr int kThemes = 3;

}  // namespace ludmire
