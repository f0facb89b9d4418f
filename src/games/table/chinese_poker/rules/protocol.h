#pragma once

#include "net/wire/serializer.h"

// The numbers and records of the table of thirteen cards. A request has the number of its reply, or of what it
// acknowledges. Amounts are credits, times milliseconds. Lists by row run from the back to the front, those by seat
// from the first to the last.
struct ChinesePokerProtocol {
  static constexpr int32_t kGameID = 3510;
  static constexpr const char* kGameName = "PX_ThirteenCards";
  static constexpr int kSeats = 4, kEmojis = 12;

  enum Command : uint8_t {
    JOIN_LOBBY_COMPLETE = 0,
    RECOVER = 1,
    JOIN_ROOM = 2,
    LEAVE_ROOM = 3,
    HALL_LIST = 4,
    GAME_MATCHING = 10,
    GAME_STOP_MATCHING = 11,
    GAME_SORTING_CARD = 12,
    GAME_STOP_SORTING_CARD = 13,
    GAME_DRAWING = 14,
    GAME_RESULTING = 15,
    UPDATE_MATCHING = 20,
    UPDATE_SORTING_CARD = 21,
    BET = 30,
    SORTING_CARD = 31,
    CHEAT = 100,
    CHAT = 110
  };

  // Their names are part of what the player reads.
  ENUM(EM_JOIN_LOBBY, int32_t, JOIN_LOBBY_FAIL, JOIN_LOBBY_SUCCESS)
  ENUM(EM_PLAYER_JOINROOM_ERROR, int32_t, PLAYER_JOINROOM_NONE, PLAYER_JOINROOM_SUCCESS, PLAYER_JOINROOM_KIOSKID_ERROR,
       PLAYER_JOINROOM_ROOM_FULL, PLAYER_JOINROOM_ALREADY_IN_ROOM, PLAYER_JOINROOM_ALL_ROOM_FULL,
       PLAYER_JOINROOM_CLIENT_VERSION_TOO_OLD, PLAYER_JOINROOM_SERVER_ERROR, PLAYER_JOINROOM_ROOMID_ERROR,
       PLAYER_JOINROOM_WAIT_RECOVER)
  ENUM(EM_BET_RESULT_TYPE, int32_t, BET_RESULT_NONE, BET_RESULT_SUCCESS, BET_RESULT_LACK_MONEY,
       BET_RESULT_TOTAL_BET_LIMIT, BET_RESULT_SINGLE_BET_LIMIT, BET_RESULT_GATE_LIMIT, BET_RESULT_NEGATIVE_BET,
       BET_RESULT_ERROR_TIMING, BET_RESULT_CLIENT_ERROR, BET_RESULT_CHARGE_DELAY)

  enum EM_LEAVE_ROOM : int32_t {
    PLAYER_LEAVE_ROOM_NONE,
    PLAYER_LEAVE_ROOM_SUCCESS,
    PLAYER_LEAVE_ROOM_PLAYER_NOT_FOUND,
    PLAYER_LEAVE_ROOM_SERVER_ERROR
  };
  enum EM_CHEAT_RESULT : int32_t {
    CHEAT_RESULT_NONE,
    CHEAT_RESULT_SUCCESS,
    CHEAT_RESULT_ERROR,
    CHEAT_RESULT_ERROR_TIMING
  };
  enum EM_HALL_TYPE : int32_t { HALL_TYPE_LOW, HALL_TYPE_HIGH, HALL_TYPE_FREE };
  enum SORTING_STATE : int8_t { SORTING, SORTING_DONE, SORTING_NO_PLAYER };
  enum SORT_TYPE : int32_t { PLAYER, AUTO_1, AUTO_2, AUTO_3 };  // who arranged the cards: which suggestion, if any

  enum EM_CARD_TYPE : int32_t {  // the title of a whole arrangement
    CARD_TYPE_HIGH_CARD,
    CARD_TYPE_TWO_PAIR,
    CARD_TYPE_THREE_PAIR,
    CARD_TYPE_FOUR_PAIR,
    CARD_TYPE_THREE_OF_KIND,
    CARD_TYPE_STRAIGHT,
    CARD_TYPE_FLUSH,
    CARD_TYPE_FULL_HOUSE,
    CARD_TYPE_TWO_STRAIGHT,
    CARD_TYPE_FIVE_PAIR,
    CARD_TYPE_SIX_PAIR,
    CARD_TYPE_TWO_FLUSH,
    CARD_TYPE_TWO_FULL_HOUSE,
    CARD_TYPE_THREE_OF_KIND_HEAD,
    CARD_TYPE_THREE_THREE_OF_KIND,
    CARD_TYPE_FOUR_OF_KIND,
    CARD_TYPE_TWO_FOUR_OF_KIND,
    CARD_TYPE_STRAIGHT_FLUSH,
    CARD_TYPE_TWO_STRAIGHT_FLUSH,
    CARD_TYPE_DRAGON
  };
  enum ODDS {  // of a hall's list
    ODDS_DRAGON,
    ODDS_STRAIGHT_FLUSH_MIDDLE,
    ODDS_STRAIGHT_FLUSH_BACK,
    ODDS_FOUR_MIDDLE,
    ODDS_FOUR_BACK,
    ODDS_FULL_HOUSE_MIDDLE,
    ODDS_ACES_FULL_MIDDLE,
    ODDS_ACES_FULL_BACK,
    ODDS_THREE_FRONT,
    ODDS_PAIR_FRONT
  };
};

struct ChinesePoker_Card {
  int8_t m_cCardID = 0;  // suit * 13 + number, as everywhere at a poker table
  int8_t m_cCardType = 0, m_cCardNum = 0;
  FIELDS(m_cCardID, m_cCardType, m_cCardNum)
};

struct ChinesePoker_PlayerInfo {
  int32_t m_iSeatID = 0;
  std::string m_strPlayerName;  // none: the seat is empty
  int32_t m_iBalance = 0, m_iAvatarID = 0;
  FIELDS(m_iSeatID, wide(m_strPlayerName), m_iBalance, m_iAvatarID)
};
using ChinesePoker_Seats = std::vector<ChinesePoker_PlayerInfo>;

struct ChinesePoker_PlayerHand {
  int32_t m_iCardStyle = 0;  // EM_CARD_TYPE; in the player's own arrangement only a dragon counts
  std::vector<ChinesePoker_Card> m_vecFrontHand, m_vecMiddleHand, m_vecBackHand;
  FIELDS(m_iCardStyle, m_vecFrontHand, m_vecMiddleHand, m_vecBackHand)
};

struct ChinesePoker_PlayerHandRank {  // of one row
  std::vector<int8_t> m_iRank;        // by seat: 1 the best, equal rows share a place; 0: nobody sits there
  FIELDS(m_iRank)
};

struct ChinesePoker_PlayerWinInfo {
  int32_t m_iSeatID = 0, m_iWinType = 0;  // 1: a dragon, which is not compared by rows
  int8_t m_cHomeRun = 0;
  int32_t m_iSpecialOdds = 0;
  int32_t m_iTotalWinPoint = 0;                            // before the hall's caps
  std::vector<int8_t> m_vecHandsRank;                      // by row: how many it beat
  std::vector<int32_t> m_vecHandsWin, m_vecHandsWinFinal;  // by row: points, and with shots and home runs
  std::vector<int8_t> m_vecAllWinSeat;                     // by seat: 1 for one who lost all three rows to this player
  int32_t m_iRealTotalWinPoint = 0;
  FIELDS(m_iSeatID, m_iWinType, m_cHomeRun, m_iSpecialOdds, m_iTotalWinPoint, m_vecHandsRank, m_vecHandsWin,
         m_vecHandsWinFinal, m_vecAllWinSeat, m_iRealTotalWinPoint)
};

struct ChinesePoker_PlayerWin {
  int32_t m_iSeatID = 0, m_iTotalWin = 0;
  FIELDS(m_iSeatID, m_iTotalWin)
};

struct ChinesePoker_DrawingInfo {
  std::vector<ChinesePoker_PlayerHand> m_vecAllPlayerHandCard;    // by seat
  std::vector<ChinesePoker_PlayerWinInfo> m_vecAllPlayerWinInfo;  // by seat
  std::vector<ChinesePoker_PlayerHandRank> m_vecHandRank;         // by row
  FIELDS(m_vecAllPlayerHandCard, m_vecAllPlayerWinInfo, m_vecHandRank)
};

struct ChinesePoker_ChatInfo {
  int32_t m_iChatType = 0;
  ChinesePoker_PlayerInfo m_PlayerInfo;
  int32_t m_iReactiveSeatID = 0, m_iChatData = 0;  // the emoji's place in the picker
  FIELDS(m_iChatType, m_PlayerInfo, m_iReactiveSeatID, m_iChatData)
};

struct ChinesePoker_ThemeInfo {  // a hall
  int32_t m_iHallID = 0, m_iHallType = 0, m_iAntes = 0;
  int32_t m_iCommision = 0;  // in tenths of a percent
  int32_t m_iPlayerCount = 0;
  std::vector<int32_t> m_iOdds;
  int32_t m_iMinGate = 0, m_iBringInMoney = 0;
  int32_t m_iHomerunTop = 0, m_iGunTop = 0;  // the most points that these bring
  int32_t m_iPlayTime = 0;                   // rounds, after which the player is matched anew
  int32_t m_iOpen = 0;
  FIELDS(m_iHallID, m_iHallType, m_iAntes, m_iCommision, m_iPlayerCount, m_iOdds, m_iMinGate, m_iBringInMoney,
         m_iHomerunTop, m_iGunTop, m_iPlayTime, m_iOpen)
};

// --- what follows a success

struct ChinesePoker_JoinRoomAck {
  uint32_t m_uiRoundNo = 0;
  int32_t m_iHallID = 0, m_iRoomID = 0, m_iMatchTime = 0, m_iSeatID = 0;
  ChinesePoker_Seats m_PlayerInfo;
  FIELDS(m_uiRoundNo, m_iHallID, m_iRoomID, m_iMatchTime, m_iSeatID, m_PlayerInfo)
};

struct ChinesePoker_Deal {
  int32_t m_iDealFrom = 0;
  ChinesePoker_PlayerHand m_vecHandCard;
  ChinesePoker_Seats m_PlayerInfo;
  std::vector<ChinesePoker_PlayerHand> m_vecBestResult;
  FIELDS(m_iDealFrom, m_vecHandCard, m_PlayerInfo, m_vecBestResult)
};
