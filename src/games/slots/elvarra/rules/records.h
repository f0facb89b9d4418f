#pragma once

#include "games/slots/common/rules/reel_records.h"
#include "games/slots/common/rules/theme_records.h"

// Elvarra's protocol, with the records in wire order. An answer has its request's number and begins with a result. The
// requests of a spin begin with the counter, and their answers end with it. Faces count reel by reel, from the top.
struct Elvarra_Protocol {
  enum Command : uint8_t {
    ELVARRA_G2U_JOIN_LOBBY_COMPLETE = 0,
    ELVARRA_G2U_ASK_FREEGAME_REEL_ACK = 2,  // a strip for each reel, as in the next two
    ELVARRA_G2U_ASK_RESPINGAME_REEL_ACK = 3,
    ELVARRA_G2U_ASK_MAINGAME_REEL_ACK = 4,
    ELVARRA_G2U_MAINGAME_SPIN_ACK = 10,
    ELVARRA_G2U_CHARGE_FAILED = 11,        // no counter
    ELVARRA_G2U_MAINGAME_SETTLE_ACK = 13,  // the state, as after the other settlements
    ELVARRA_G2U_FREEGAME_SPIN_ACK = 20,
    ELVARRA_G2U_FREEGAME_SETTLE_ACK = 21,
    ELVARRA_G2U_MAINGAME_RESPIN_ACK = 30,
    ELVARRA_G2U_MAINGAME_RESETTLE_ACK = 31,
    ELVARRA_G2U_JPGAME_START_ACK = 50,
    ELVARRA_G2U_JPGAME_SPIN_ACK = 51,
    ELVARRA_G2U_JPGAME_SETTLE_ACK = 52,
    ELVARRA_G2U_CHEAT_ACK = 100,
    ELVARRA_G2U_ALIVE_REQ = 101,  // nobody answers it
    ELVARRA_G2U_BROADCAST_JP_ACK = 102,

    ELVARRA_U2G_ASK_FREEGAME_REEL_REQ = 2,
    ELVARRA_U2G_ASK_RESPINGAME_REEL_REQ = 3,
    ELVARRA_U2G_ASK_MAINGAME_REEL_REQ = 4,
    ELVARRA_U2G_MAINGAME_SPIN_REQ = 10,  // the line bet and the number of lines
    ELVARRA_U2G_MAINGAME_SETTLE_REQ = 13,
    ELVARRA_U2G_FREEGAME_SPIN_REQ = 20,
    ELVARRA_U2G_FREEGAME_SETTLE_REQ = 21,
    ELVARRA_U2G_MAINGAME_RESPIN_REQ = 30,
    ELVARRA_U2G_MAINGAME_RESETTLE_REQ = 31,
    ELVARRA_U2G_JPGAME_START_REQ = 50,
    ELVARRA_U2G_JPGAME_SPIN_REQ = 51,
    ELVARRA_U2G_JPGAME_SETTLE_REQ = 52,
    ELVARRA_U2G_CHEAT_REQ = 100
  };
  enum PlayerState : int32_t {
    PLAYER_STATE_MAINGAME = 0,
    PLAYER_STATE_FREEGAME = 1,
    PLAYER_STATE_RESPIN = 2,
    PLAYER_STATE_JPGAME = 4
  };
  enum SymbolNum : uint8_t {
    GoldWoman,
    SilverWoman,
    Cat,
    Fox,
    Sword,
    Fan,
    Jade,
    Ingot,
    Bottle,
    Tips,
    Case,
    Wild,
    SpecialWild,
    Scatter
  };

  static constexpr int32_t kGameID = 3220, kLines = 25;
  static constexpr const char* kGameName = "PX_Elvarra";
};

using Elvarra_ThemeInfo = slot::ThemeInfo;
using Elvarra_GameOdds = slot::GameOdds;

struct Elvarra_GameSettings {
  int32_t m_iFreeX3Times = 0, m_iFreeX4Times = 0, m_iFreeX5Times = 0;  // for so many scatters
  std::vector<Elvarra_GameOdds> m_vecMainSymbolOdds;
  FIELDS(m_iFreeX3Times, m_iFreeX4Times, m_iFreeX5Times, m_vecMainSymbolOdds)
};

struct Elvarra_RecoverData {
  int32_t m_iStatus = 0;
  std::vector<int32_t> m_vecMainReelFace;
  int32_t m_iCurLineBet = 0, m_iCurSelectLine = 0, m_iCurTotalBet = 0, m_iMainTotalWin = 0;
  int32_t m_iFreeTimes = 0, m_iFreeTotalTimes = 0, m_iFreeAccumulateWin = 0, m_iRespinAccumulateWin = 0;
  FIELDS(m_iStatus, m_vecMainReelFace, m_iCurLineBet, m_iCurSelectLine, m_iCurTotalBet, m_iMainTotalWin, m_iFreeTimes,
         m_iFreeTotalTimes, m_iFreeAccumulateWin, m_iRespinAccumulateWin)
};

struct Elvarra_WinLine {  // its place in the list is that of its line
  int32_t m_iLineIndex = 0, m_iLineWinValue = 0, m_iLineSymbol = 0, m_iLiner = 0;  // the last: reels from the left
  FIELDS(m_iLineIndex, m_iLineWinValue, m_iLineSymbol, m_iLiner)
};

struct Elvarra_SpinAck {
  int32_t m_iNextStatus = 0, m_iTotalWin = 0;
  std::vector<int32_t> m_vecMainReelFace;
  std::vector<Elvarra_WinLine> m_vecWinLine;
  int32_t m_iFreeTotalTimes = 0;
  std::vector<int32_t> m_vecLargeWild;  // by reel: above 0 where the special wild grows over all of it
  FIELDS(m_iNextStatus, m_iTotalWin, m_vecMainReelFace, m_vecWinLine, m_iFreeTotalTimes, m_vecLargeWild)
};

struct Elvarra_RespinAck {
  int32_t m_iNextStatus = 0, m_iTotalWin = 0;
  std::vector<int32_t> m_vecMainReelFace;
  std::vector<Elvarra_WinLine> m_vecWinLine;
  std::vector<int32_t> m_vecLargeWild;
  int32_t m_iRespinAccumulateWin = 0;
  FIELDS(m_iNextStatus, m_iTotalWin, m_vecMainReelFace, m_vecWinLine, m_vecLargeWild, m_iRespinAccumulateWin)
};

struct Elvarra_FreeSpinAck {
  int32_t m_iNextStatus = 0, m_iTotalWin = 0;
  std::vector<int32_t> m_vecFreeReelFace, m_vecFreeReelFace2;  // on which the reels stop; on which the wins lie
  std::vector<Elvarra_WinLine> m_vecWinLine;
  int32_t m_iFreeTimes = 0, m_iFreeTotalTimes = 0, m_iFreeAccumulateWin = 0, m_iAddFreeTimes = 0;
  FIELDS(m_iNextStatus, m_iTotalWin, m_vecFreeReelFace, m_vecFreeReelFace2, m_vecWinLine, m_iFreeTimes,
         m_iFreeTotalTimes, m_iFreeAccumulateWin, m_iAddFreeTimes)
};

struct Elvarra_ChargeFailed {
  int32_t m_iReason = 0, m_iCurBet = 0, m_iCurCredit = 0;
  std::vector<int32_t> m_vecFakeReelFace;
  FIELDS(m_iReason, m_iCurBet, m_iCurCredit, m_vecFakeReelFace)
};
