#pragma once

#include <cstdint>
#include <vector>

#include "engine/core/fields.h"

// Fennow Plus's protocol, with the records in wire order. Commands have neither a counter nor a common head; requests
// are empty unless a record is named. Faces are sent row by row from the top, symbols as whole numbers.
namespace FennowPlus {

enum Protocol : uint8_t {
  FNW_G2U_JOIN_LOBBY_COMPLETE = 0,  // Cmd_JoinedLobbyComplete
  FNW_U2G_JOIN_ROOM_REQ = 3,
  FNW_G2U_JOIN_ROOM_ACK = 3,
  FNW_U2G_BET_LEVEL_REQ = 7,
  FNW_U2G_BET_LEVEL_ACK = 7,     // Cmd_MainBetLevel
  FNW_U2G_MAIN_SPIN_REQ = 10,    // Cmd_MainSpinReq
  FNW_G2U_MAIN_SPIN_ACK = 10,    // Cmd_MainSpinAck
  FNW_U2G_MAIN_SETTLE_REQ = 15,  // also after free spins and a bonus game
  FNW_G2U_MAIN_SETTLE_ACK = 15,  // Cmd_MainSettleAck
  FNW_U2G_FREEGAME_SPIN_REQ = 25,
  FNW_G2U_FREEGAME_SPIN_ACK = 25,  // Cmd_FreeSpinAck
  FNW_U2G_BONUS_DART_START_REQ = 45,
  FNW_G2U_BONUS_DART_START_ACK = 45,
  FNW_U2G_BONUS_DARTING_REQ = 50,  // Cmd_Bonus3DartReq
  FNW_G2U_BONUS_DARTING_ACK = 50,  // Cmd_Bonus3DartAck
  FNW_U2G_BONUS_SHOOT_START_REQ = 55,
  FNW_G2U_BONUS_SHOOT_START_ACK = 55,
  FNW_U2G_BONUS_SHOOTING_REQ = 60,
  FNW_G2U_BONUS_SHOOTING_ACK = 60,  // Cmd_Bonus1SpinAck
  FNW_U2G_BONUS_THE_SECRET_START_REQ = 65,
  FNW_G2U_BONUS_THE_SECRET_START_ACK = 65,
  FNW_U2G_BONUS_THE_SECRET_RETRY_REQ = 70,
  FNW_G2U_BONUS_THE_SECRET_RETRY_ACK = 70,  // Cmd_Bonus2SpinAck
  FNW_U2G_BONUS_THE_SECRET_TAKE_REQ = 75,
  FNW_G2U_BONUS_THE_SECRET_TAKE_ACK = 75,
  FNW_G2U_BROADCAST_3JP = 80,  // Cmd_BroadcastJP
  FNW_U2G_ODDS_LIST_REQ = 205,
  FNW_G2U_ODDS_LIST_ACK = 205,       // Cmd_OddsListAck
  FNW_U2G_CHEAT_MAINGAME_REQ = 250,  // a cheat key; it and the next four have no answer
  FNW_U2G_CHEAT_BONUS_DART_FOCEPASS_REQ = 254,
};

constexpr int32_t kGameID = 3202, kLines = 9;
constexpr const char* kGameName = "PX_FennoPlus";

enum Prize : int32_t {  // of a main spin; below 0: it was refused
  PRIZE_NONE,
  PRIZE_LINE_WIN,
  PRIZE_BONUS1,  // balloons
  PRIZE_BONUS2,  // the secret behind the cloth
  PRIZE_BONUS3,  // darts
  PRIZE_FEATURE1,
  PRIZE_FEATURE2,
  PRIZE_FREE,
  PRIZE_PJP = 11,
  PRIZE_JP1,
  PRIZE_JP2,
};
enum FreePrize : int32_t { FREE_PRIZE_NONE, FREE_PRIZE_WIN, FREE_PRIZE_FREE };  // the last one adds free spins
enum PlayState : int32_t {
  RECOVER_STATE_MAIN,
  RECOVER_STATE_FREE,
  RECOVER_STATE_BONUS1,
  RECOVER_STATE_BONUS2,
  RECOVER_STATE_BONUS3
};

enum Symbol : uint8_t {
  SYMBOL_FENNOW = 1,
  SYMBOL_MAGIC,
  SYMBOL_SNAKE,
  SYMBOL_BIRD,
  SYMBOL_CRYSTAL_BALL,
  SYMBOL_HAT,
  SYMBOL_SWORD,
  SYMBOL_HAND,
  SYMBOL_BONUS_GAME,
  SYMBOL_GIRL,
  SYMBOL_TIGER,
  SYMBOL_MONKEY,
  kSymbols
};

enum BalloonGift : int32_t {
  BONUS_1_NECKLACE,
  BONUS_1_CRYSTALL_BALL,
  BONUS_1_VASE,
  BONUS_1_DOVE,
  BONUS_1_RABIT,
  BONUS_1_FAN,
  BONUS_1_FLOWER,
  kGifts
};
enum Secret : int32_t {
  BONUS_2_NONE = -1,
  BONUS_2_FENNOW,
  BONUS_2_GIRL,
  BONUS_2_TIGER,
  BONUS_2_MONKEY,
  BONUS_2_SNAKE,
  kSecrets
};
constexpr int32_t BONUS2_MAX_PLAY_TURNS = 3;
constexpr int32_t kDartPlaces = 12, kDartLevels = 9;

enum Cheat : int32_t {
  SHOW_HIDE_LOG_WINDOW = -10,  // never sent
  CHEAT_NONE,
  CHEAT_FREE,
  CHEAT_FEATURE1,
  CHEAT_FEATURE2,
  CHEAT_PJP,
  CHEAT_JP1,
  CHEAT_JP2,
  CHEAT_FREE_HIT_FREE,
  CHEAT_BONUS1,
  CHEAT_BONUS2,
  CHEAT_BONUS3,
  CHEAT_MAIN_WIN,
  CHEAT_MAIN_WIN_LINE9 = 13,
  CHEAT_MAIN_WIN_ODDS_X1000 = 16,
  CHEAT_MAIN_WIN_ODDS_X2000,
  CHEAT_MAIN_WIN_ODDS_X3000,
};

struct ST_WinLine {
  int32_t m_index = 0;             // of the line; in the list of those from the right as well
  int32_t m_odds = 0;              // times the line bet
  std::vector<int32_t> m_slotIds;  // by position from the side on which it begins; -1: not part of the win
  FIELDS(m_index, m_odds, m_slotIds)
};

struct ST_JPMoney {  // in cents, by bet level
  std::vector<int32_t> m_pjp, m_jp1, m_jp2;
  FIELDS(m_pjp, m_jp1, m_jp2)
};

struct ST_OddsList {
  std::vector<int32_t> m_odds;  // of three, four and five
  FIELDS(m_odds)
};

struct ST_ThemeSetting {
  int32_t m_maxLineBet = 0, m_moneyRatio = 1, m_minBetForJP = 0, m_maxGate = 0;
  // By jackpot: from which total bets its levels begin, and which share of it each wins, in ten-thousandths.
  std::vector<int32_t> m_pjpBetLevel, m_pjpPercent, m_jp1BetLevel, m_jp1Percent, m_jp2BetLevel, m_jp2Percent;
  int32_t m_maxDoubleUp = 0;
  FIELDS(m_maxLineBet, m_moneyRatio, m_minBetForJP, m_maxGate, m_pjpBetLevel, m_pjpPercent, m_jp1BetLevel, m_jp1Percent,
         m_jp2BetLevel, m_jp2Percent, m_maxDoubleUp)
};

struct Cmd_JoinedLobbyComplete {
  int32_t m_result = 0, m_playState = 0;
  std::vector<int32_t> m_recoverBet;  // the first is that of a line
  int32_t m_recoverWin = 0;
  std::vector<int32_t> m_mainFace, m_freeFace;
  int32_t m_freeTotalCounts = 0, m_freeRemainedCounts = 0;
  int32_t m_bonus2Symbol = BONUS_2_NONE, m_bonus2Rounds = 0;  // what the cloth has last revealed, and how often
  int32_t m_bonusWin = 0, m_playerPoints = 0, m_playerCentMoney = 0;
  ST_ThemeSetting m_themeSetting;
  std::vector<uint8_t> m_bonus3SwordPosition;  // 1: a dart is there
  ST_JPMoney m_jpMoney;
  FIELDS(m_result, m_playState, m_recoverBet, m_recoverWin, m_mainFace, m_freeFace, m_freeTotalCounts,
         m_freeRemainedCounts, m_bonus2Symbol, m_bonus2Rounds, m_bonusWin, m_playerPoints, m_playerCentMoney,
         m_themeSetting, m_bonus3SwordPosition, m_jpMoney)
};

struct Cmd_MainBetLevel {
  std::vector<int32_t> m_betLevel;  // line bets
  FIELDS(m_betLevel)
};

struct Cmd_OddsListAck {
  std::vector<ST_OddsList> m_mainOdds;                            // by symbol
  std::vector<int32_t> m_bonus1Odds, m_bonus2Odds, m_bonus3Odds;  // times the total bet; the last prize is sent first
  FIELDS(m_mainOdds, m_bonus1Odds, m_bonus2Odds, m_bonus3Odds)
};

struct Cmd_MainSpinReq {
  int32_t m_totalBet = 0, m_lines = kLines;
  FIELDS(m_totalBet, m_lines)
};

struct Cmd_MainSpinAck {
  int32_t m_result = 0, m_win = 0;  // a Prize, and what the spin has won with it
  std::vector<int32_t> m_reelBetPos;
  std::vector<ST_WinLine> m_winLineLeft, m_winLineRight;
  ST_JPMoney m_jpMoneyCent;
  int32_t m_jpWinCent = 0;
  uint32_t m_freeGameTimes = 0, m_bonusGameTimes = 0;
  std::vector<int32_t> m_resultSymbols;
  int32_t m_pjpPercent = 0;
  FIELDS(m_result, m_win, m_reelBetPos, m_winLineLeft, m_winLineRight, m_jpMoneyCent, m_jpWinCent, m_freeGameTimes,
         m_bonusGameTimes, m_resultSymbols, m_pjpPercent)
};

struct Cmd_FreeSpinAck {
  int32_t m_result = 0;  // a FreePrize
  int32_t m_win = 0;     // of all since the spin that won them, that one included
  std::vector<int32_t> m_resultSymbols, m_reelBetPos;
  std::vector<ST_WinLine> m_winLineLeft, m_winLineRight;
  uint32_t m_freeGameRemainedTimes = 0, m_freePlusTimes = 0;
  FIELDS(m_result, m_win, m_resultSymbols, m_reelBetPos, m_winLineLeft, m_winLineRight, m_freeGameRemainedTimes,
         m_freePlusTimes)
};

struct Cmd_MainSettleAck {
  int32_t m_userCentMoney = 0, m_userCredit = 0;
  FIELDS(m_userCentMoney, m_userCredit)
};

struct Cmd_Bonus1SpinAck {
  int32_t m_result = 0;
  uint32_t m_type = 0;  // a BalloonGift
  int32_t m_win = 0;    // of the main spin and all balloons
  bool m_beStop = false;
  FIELDS(m_result, m_type, m_win, m_beStop)
};

struct Cmd_Bonus2SpinAck {
  int32_t m_result = 0, m_win = 0;
  int32_t m_type = BONUS_2_NONE;  // a Secret
  bool m_beStop = false;          // there is no other one
  FIELDS(m_result, m_win, m_type, m_beStop)
};

struct Cmd_Bonus3DartReq {
  int32_t m_hitIndex = 0;  // which place
  FIELDS(m_hitIndex)
};

struct Cmd_Bonus3DartAck {
  int32_t m_result = 0;  // 1: a level up
  int32_t m_win = 0;     // of the main spin and all darts
  bool m_beStop = false;
  FIELDS(m_result, m_win, m_beStop)
};

struct Cmd_BroadcastJP {
  ST_JPMoney m_jpMoney;
  FIELDS(m_jpMoney)
};

}  // namespace FennowPlus
