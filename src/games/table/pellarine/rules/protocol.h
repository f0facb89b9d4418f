#pragma once

#include "games/table/common/rules/card_records.h"
#include "games/table/common/rules/round_records.h"

// The numbers and records of the six-symbol dice table. A request has the number of its reply, or of what it
// acknowledges. Amounts are in the session's money, times in milliseconds.
struct PellarineProtocol {
  static constexpr int32_t kGameID = 3857;
  static constexpr const char* kGameName = "PX_Pellarine";
  static constexpr int kAreas = 22, kSeats = 9, kPaths = 20, kSplitPaths = 12, kOppositeSplits = 6, kEmojis = 18;

  enum Command : uint8_t {
    JOIN_LOBBY_COMPLETE = 0,
    JOIN_ROOM = 1,
    LEAVE_ROOM = 2,
    GAME_BETTING = 10,
    GAME_STOP_BETTING = 11,
    GAME_CHOOSE_DICE = 12,
    GAME_STOP_CHOOSE_DICE = 13,
    GAME_DRAWING = 14,
    GAME_RESULTING = 15,
    UPDATE_BET_STATE = 20,
    UPDATE_CHOOSE_DICE = 21,
    BET = 30,
    CHOOSE_DICE = 31,
    CHEAT = 100,
    CHAT = 110,
    UPDATE_AVATAR = 120
  };
  enum EM_SYM_ID {
    SYM_ID_FISH,
    SYM_ID_SHRIMP,
    SYM_ID_HULU,
    SYM_ID_MONEY,
    SYM_ID_CRAB,
    SYM_ID_COCK
  };  // a face is one more
  // The single symbols, and from the last id on their fifteen pairs: the first with each later one, then the second...
  enum EM_BET_ID {
    BET_ID_TRIPLE_ALL,
    BET_ID_HULU,
    BET_ID_CRAB,
    BET_ID_FISH,
    BET_ID_COCK,
    BET_ID_SHRIMP,
    BET_ID_MONEY,
    BET_ID_MATCH_HULU_CRAB
  };
  enum EM_BET_LIMIT { BET_LIMIT_TRIPLE, BET_LIMIT_SINGLE, BET_LIMIT_MATCH };
  enum EM_BET_ODDS {
    BET_ODDS_TRIPLE,
    BET_ODDS_SINGLE_1,
    BET_ODDS_SINGLE_2,
    BET_ODDS_SINGLE_3,
    BET_ODDS_MATCH_1,
    BET_ODDS_MATCH_2
  };
  enum ResultType : int32_t { Normal, SplitDie, AllWin };
  enum ChooseType : int32_t { Banker, Player };

  // Their names are part of what the player reads.
  ENUM(EM_JOIN_LOBBY, int32_t, JOIN_LOBBY_FAIL = -1, JOIN_LOBBY_SUCCESS)
  ENUM(EM_PLAYER_JOINROOM_ERROR, int32_t, PLAYER_JOINROOM_NONE, PLAYER_JOINROOM_SUCCESS, PLAYER_JOINROOM_KIOSKID_REEOR,
       PLAYER_JOINROOM_ROOM_FULL, PLAYER_JOINROOM_ALREADY_IN_ROOM, PLAYER_JOINROOM_ALL_ROOM_FULL,
       PLAYER_JOINROOM_CLIENT_VERSION_TOO_OLD, PLAYER_JOINROOM_SERVER_REEOR, PLAYER_JOINROOM_ROOMID_REEOR)

  static int limitClassOf(int area) {
    return area == BET_ID_TRIPLE_ALL ? BET_LIMIT_TRIPLE : area <= BET_ID_MONEY ? BET_LIMIT_SINGLE : BET_LIMIT_MATCH;
  }
};

using Pellarine_ThemeInfo = table::ThemeInfo;  // its limits by EM_BET_LIMIT

struct Pellarine_RecordInfo {
  std::vector<int16_t> m_vecLastHis;  // the oldest first; 0: all won
  FIELDS(m_vecLastHis)
};

struct Pellarine_PlayerInfo {
  int32_t m_iSeatID = 0;
  std::string m_strPlayerName;  // none: the seat is empty
  int32_t m_iBalance = 0, m_iAvatarID = 0, m_iRankThisWeek = 0;
  std::vector<int32_t> m_vecHisRanking;  // how often first, second and third
  FIELDS(m_iSeatID, wide(m_strPlayerName), m_iBalance, m_iAvatarID, m_iRankThisWeek, m_vecHisRanking)
};
using Pellarine_Seats = std::vector<Pellarine_PlayerInfo>;

using Pellarine_LeaderBoard = table::LeaderBoard;

struct Pellarine_Achievement {
  int32_t m_iTotalBet = 0, m_iThisWeekTotalWin = 0;
  std::vector<int32_t> m_vecHisRanking, m_vecBetFieldWinTimes;  // the second by EM_SYM_ID
  std::vector<int8_t> m_vecAvailableAvatar;
  FIELDS(m_iTotalBet, m_iThisWeekTotalWin, m_vecHisRanking, m_vecBetFieldWinTimes, m_vecAvailableAvatar)
};

struct Pellarine_JoinRoomAck {  // behind its result
  uint32_t m_uiRoundNo = 0;
  int32_t m_iRoomID = 0, m_iSeatID = 0;
  Pellarine_RecordInfo m_roomRecordInfo;
  std::vector<int32_t> m_vecOdds;
  Pellarine_Seats m_PlayerInfo;
  Pellarine_LeaderBoard m_LeaderBoardInfo;
  Pellarine_Achievement m_AchievementInfo;
  int32_t m_iModelID = 0;
  FIELDS(m_uiRoundNo, m_iRoomID, m_iSeatID, m_roomRecordInfo, m_vecOdds, m_PlayerInfo, m_LeaderBoardInfo,
         m_AchievementInfo, m_iModelID)
};

struct Pellarine_GameBetting {
  uint32_t m_uiRoundNo = 0;
  int32_t m_iBettingTime = 0;
  Pellarine_RecordInfo m_roomRecordInfo;
  Pellarine_Seats m_PlayerInfo;
  Pellarine_LeaderBoard m_LeaderBoardInfo;
  Pellarine_Achievement m_AchievementInfo;
  FIELDS(m_uiRoundNo, m_iBettingTime, m_roomRecordInfo, m_PlayerInfo, m_LeaderBoardInfo, m_AchievementInfo)
};

struct Pellarine_DiceChoose {
  uint32_t m_uiRoundNo = 0;
  int32_t m_iDiceChooseType = 0, m_iDiceChooseTime = 0, m_iDiceChooseSeatId = 0;
  int8_t m_cDiceChooseSeatOne = 0;  // 1: this player chooses
  Pellarine_Seats m_PlayerInfo;
  int16_t m_iDefaultDice = 0;
  FIELDS(m_uiRoundNo, m_iDiceChooseType, m_iDiceChooseTime, m_iDiceChooseSeatId, m_cDiceChooseSeatOne, m_PlayerInfo,
         m_iDefaultDice)
};

struct Pellarine_DrawingInfo {
  int32_t m_iPathID = 0, m_iSplitPathID = 0, m_iSplitDice = 0, m_iResultType = 0;
  int16_t m_iDice = 0;  // the halves of a split die are the third and the fourth digit
  std::vector<int8_t> m_WinFlag;
  FIELDS(m_iPathID, m_iSplitPathID, m_iSplitDice, m_iResultType, m_iDice, m_WinFlag)
};

struct Pellarine_PlayerBetInfo {
  int32_t m_iSeatID = 0, m_iTotalBet = 0;
  std::vector<int32_t> m_vecBetAmount;
  FIELDS(m_iSeatID, m_iTotalBet, m_vecBetAmount)
};

struct Pellarine_PlayerWinInfo {
  int32_t m_iSeatID = 0, m_iTotalWin = 0;
  std::vector<int32_t> m_vecWinAmount;
  FIELDS(m_iSeatID, m_iTotalWin, m_vecWinAmount)
};

struct Pellarine_ChatInfo {
  int32_t m_iChatType = 0;
  Pellarine_PlayerInfo m_PlayerInfo;
  int32_t m_iChatData = 0;  // the emoji
  FIELDS(m_iChatType, m_PlayerInfo, m_iChatData)
};
