#pragma once

#include <array>
#include <cstdint>
#include <string_view>

// The numbers that the server and the game share.
namespace stud {

enum ZezuRaru_Protocol : uint8_t {
  ZEZURARU_G2U_JOIN_LOBBY_COMPLETE = 0,
  ZEZURARU_G2U_GAME_INFO_ACK = 2,
  ZEZURARU_G2U_LEAVE_ACK = 3,
  ZEZURARU_G2U_1ST_CARD_ACK = 10,
  ZEZURARU_G2U_1ST_ROLL_REQ = 11,  // the later three turns have their requests and updates ten further on each
  ZEZURARU_G2U_1ST_ROLL_UPDATA = 12,
  ZEZURARU_G2U_2ND_CARD = 20,
  ZEZURARU_G2U_3RD_CARD = 30,
  ZEZURARU_G2U_4TH_CARD = 40,
  ZEZURARU_G2U_4TH_ROLL_REQ = 41,
  ZEZURARU_G2U_4TH_ROLL_UPDATA = 42,
  ZEZURARU_G2U_4TH_CHOSE_CARD_UPDATA = 43,
  ZEZURARU_G2U_SETTLE = 50,
  ZEZURARU_G2U_SHOWCARD_ACK = 51,
  ZEZURARU_G2U_FINISH_KEEP = 52,
  ZEZURARU_G2U_CHARGE_ACK = 99,
  ZEZURARU_G2U_CHEAT_ACK = 100,
  ZEZURARU_G2U_ALIVE_REQ = 101,
  ZEZURARU_G2U_KICK_OUT = 102,
  ZEZURARU_G2U_RECOVER_INFO = 120,
  ZEZURARU_G2U_PLAYER_JOIN_GAME_FAIL = 250,

  ZEZURARU_U2G_GAME_INFO_REQ = 2,
  ZEZURARU_U2G_LEAVE_REQ = 3,
  ZEZURARU_U2G_1ST_CARD_REQ = 10,
  ZEZURARU_U2G_1ST_ROLL_ACK = 11,
  ZEZURARU_U2G_4TH_CHOSE_CARD_ACK = 43,
  ZEZURARU_U2G_KEEP_ACK = 50,
  ZEZURARU_U2G_SHOWCARD_REQ = 51,
  ZEZURARU_U2G_CHEAT_REQ = 100,
  ZEZURARU_U2G_ALIVE_ACK = 101,
  ZEZURARU_U2G_CHECK_RECOVER_REQ = 120
};
constexpr auto ofTurn(ZezuRaru_Protocol first, int turn) { return ZezuRaru_Protocol(first + 10 * turn); }

inline constexpr int32_t kGameID = 3501, CLIENT_PROTOCOL_VERSION = 3;
inline constexpr auto kGameName = "PX_ZezuRaru";
inline constexpr int kSeats = 4, kTurns = 4, kRowCards = 5;
inline constexpr int kNobody = 255;  // as the next one to act

enum PlayerActID : uint8_t {
  PLAYER_ACT_NONE,
  PLAYER_ACT_CALL,
  PLAYER_ACT_BET,
  PLAYER_ACT_RAISE,
  PLAYER_ACT_FOLD,
  PLAYER_ACT_PASS,      // check
  PLAYER_ACT_ZEZURARU,  // show-hand: all in
  PLAYER_ACT_MAX
};

// --- cards: the suit times 16, and the rank from 8 to the ace. A 7 is another way to write an ace.

enum Suit : uint8_t { SPADE, HEART, CLUB, DIAMOND };
inline constexpr int kEight = 8, kAce = 14, kLowAce = 7;
constexpr int cardOf(int suit, int rank) { return suit * 16 + rank; }
constexpr int suitOf(int card) { return card / 16; }
constexpr int rankOf(int card) { return card % 16 == kLowAce ? kAce : card % 16; }
constexpr bool isCard(int card) { return card >= 0 && card < 64 && card % 16 >= kLowAce && card % 16 <= kAce; }
inline constexpr int CLOSE_CARD = 255, NO_CARD = 0x7fffffff;
inline constexpr int8_t kHidden = -1;  // on the wire, in the place of a card that is nobody else's business

// --- hands, from the worst to the best

enum Prize : uint8_t {
  PRIZE_HIGH_CARD,
  PRIZE_PAIR,
  PRIZE_TWO_PAIR,
  PRIZE_3_OF_A_KIND,
  PRIZE_STRAIGHT,
  PRIZE_FLUSH,
  PRIZE_FULL_HOUSE,
  PRIZE_4_OF_A_KIND,
  PRIZE_STRAIGHT_FLUSH,
  PRIZE_ROYAL_FLUSH,
  PRIZE_NONE = 255
};
inline constexpr std::array<const char*, 10> PRIZE_NAME{
    // ids of texts
    "id_thirteen_hand_high",     "id_stud_pairs",          "id_thirteen_hand_two_pairs", "id_rule_3_kind",
    "id_thirteen_hand_straight", "id_thirteen_hand_flush", "id_thirteen_hand_house",     "id_rule_4_kind",
    "id_thirteen_hand_sf",       "id_rule_royal_flush"};

// What testers can ask for: a hand by its Prize, so many at the table, the place that the player comes in.
enum CHEAT : int32_t { CHEAT_2_PLAYER = 10, CHEAT_3_PLAYER, CHEAT_4_PLAYER, CHEAT_NO_1 = 20, CHEAT_NO_4 = 23 };

}  // namespace stud
