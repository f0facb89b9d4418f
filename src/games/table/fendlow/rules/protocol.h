#pragma once

#include "framework/game/core/bet_errors.h"
#include "net/wire/serializer.h"

// The numbers and records of the duel with fists. Amounts are credits, times are seconds, shares are per cent.
namespace Fendlow {

enum Punch : uint8_t { RandomPunch, Rock, Paper, Scissors };  // the first: whichever comes
inline constexpr int kPunches = 3;
inline constexpr Punch beatenBy(Punch p) { return p == Rock ? Scissors : Punch(p - 1); }
inline constexpr Punch winnerOver(Punch p) { return p == Scissors ? Rock : Punch(p + 1); }

struct Protocol {
  static constexpr int32_t kGameID = 3729;
  static constexpr const char* kGameName = "PX_Fendlow";

  enum Command : uint8_t {
    G2U_JOIN_LOBBY_COMPLETE = 11,
    U2G_JOIN_ROOM_REQ = 20,  // also the answer to "once more?"
    G2U_JOIN_ROOM_ACK = 21,
    G2U_GAME_UPDATE_ACK = 101,
    U2G_ROUND_CONFIRM_REQ = 110,
    G2U_ROUND_CONFIRM_ACK = 111,
    U2G_SETTLE_REQ = 120,  // a round or a match has been shown
    G2U_SETTLE_ACK = 121,
    U2G_CHEATKEY_REQ = 200,
    G2U_CHEATKEY_ACK = 201,
    U2G_CHATINFO_REQ = 210,
    G2U_CHATINFO_ACK = 211,
    U2G_FUNCTIONAL_REQ = 230,
    G2U_FUNCTIONAL_ACK = 231
  };

  using enum bet_error::Code;

  enum JoinRoom : int32_t { SEARCH = 0, CONTINUE = 1, CONTINUE_ANSWER = 3 };  // param0, and param1 of the second
  enum Settled : uint8_t { ROUND_SHOWN = 1, MATCH_SHOWN = 2 };
};

enum State : uint8_t { WaitPunch, RoundEnd, GameEnd, Continue, GameOver };  // of a duel

// What a player sets: the two shares may be shown, the head, and the fists that are shown when time runs out.
enum FunctionalID { ShowsPunchRate, ShowsWinRate, HeadImg, PunchID01, FunctionalMax = 8 };
inline constexpr int kPresets = FunctionalMax - PunchID01;
using Functional = std::vector<uint8_t>;

struct ThemeSetting {
  int32_t m_iRatio = 0, m_iMaxGate = 0, m_iMinGate = 0;
  std::vector<int32_t> m_iBetLevelList;
  int32_t m_iRoundWaitingTime = 0;
  std::vector<int32_t> m_iRoundTimesList;
  FIELDS(m_iRatio, m_iMaxGate, m_iMinGate, m_iBetLevelList, m_iRoundWaitingTime, m_iRoundTimesList)
};

struct GameInfoData {
  int32_t m_iForTest = 0;
  FIELDS(m_iForTest)
};

struct PlayerStatistics {
  uint8_t m_byteShowResult = 0, m_byteRockRate = 0, m_bytePaperRate = 0, m_byteScissorsRate = 0;
  uint8_t m_byteShowWinRate = 0, m_byteWinRate = 0;
  FIELDS(m_byteShowResult, m_byteRockRate, m_bytePaperRate, m_byteScissorsRate, m_byteShowWinRate, m_byteWinRate)
};

struct PlayerInfo {
  int32_t m_iWinRound = 0;
  uint8_t m_byteResult = 0;  // the fist of the round that was decided last; 0 while it is secret
  PlayerStatistics m_PlayerStatistics;
  std::string m_sUserName;
  uint8_t m_byteContinue = 0;  // 0 or 1; any other: no answer yet
  uint8_t m_byteWinRound = 0;
  int32_t m_iTotalWin = 0;  // with the match; below 1 it was lost
  uint8_t m_byteIsConfirm = 0, m_byteHeadImgID = 0;
  std::vector<uint8_t> m_byteDefaultPunchList;
  FIELDS(m_iWinRound, m_byteResult, m_PlayerStatistics, wide(m_sUserName), m_byteContinue, m_byteWinRound, m_iTotalWin,
         m_byteIsConfirm, m_byteHeadImgID, m_byteDefaultPunchList)
};

struct RoomStatus {
  int32_t m_iRemainTime = 0, m_iCurRound = 0;
  PlayerInfo m_OpponentInfo, m_PlayerInfo;
  uint8_t m_byteStatus = 0;    // State
  uint8_t m_byteWinTimes = 0;  // rounds that decide the match
  FIELDS(m_iRemainTime, m_iCurRound, m_OpponentInfo, m_PlayerInfo, m_byteStatus, m_byteWinTimes)
};

struct RecoverData {
  RoomStatus m_RoomStatus;
  FIELDS(m_RoomStatus)
};

struct ChatInfo {
  uint8_t m_byteSeatNo = 0;  // 0: the player's own
  uint8_t m_byteChatID = 0;
  std::string m_sUserName;
  FIELDS(m_byteSeatNo, m_byteChatID, wide(m_sUserName))
};

}  // namespace Fendlow
