#pragma once

#include "games/slots/common/rules/line_slot_protocol.h"

// Yarnock 2's protocol, with the records in wire order. Requests begin with the counter; replies with a result and,
// but for the join, that counter. Faces are in the server's order, lists of enemies in that of EnemyID.
namespace YK2 {

struct YK2_Protocol {
  enum Command : uint8_t {
    YARNOCK2_G2U_JOIN_LOBBY_COMPLETE = 11,  // first counter, its period, and the five records of the join
    YARNOCK2_G2U_MAINGAME_SPIN_ACK = 111,
    YARNOCK2_G2U_MAINGAME_SETTLE_ACK = 112,  // the state
    YARNOCK2_G2U_FREEGAME_SPIN_ACK = 121,
    YARNOCK2_G2U_FREEGAME_SETTLE_ACK = 122,  // the state
    YARNOCK2_G2U_JPGAME_START_ACK = 140,
    YARNOCK2_G2U_JPGAME_SPIN_ACK = 141,
    YARNOCK2_G2U_JPGAME_SETTLE_ACK = 142,
    YARNOCK2_G2U_BROADCAST_JP_ACK = 143,
    YARNOCK2_G2U_CHEATKEY_ACK = 151,
    YARNOCK2_U2G_MAINGAME_SPIN_REQ = 211,  // the line bet
    YARNOCK2_U2G_MAINGAME_SETTLE_REQ = 212,
    YARNOCK2_U2G_FREEGAME_SPIN_REQ = 221,  // the last free index
    YARNOCK2_U2G_FREEGAME_SETTLE_REQ = 222,
    YARNOCK2_U2G_JPGAME_START_REQ = 240,
    YARNOCK2_U2G_JPGAME_SPIN_REQ = 241,
    YARNOCK2_U2G_JPGAME_SETTLE_REQ = 242,
    YARNOCK2_U2G_CHEATKEY_REQ = 251  // a key, and no counter
  };
  enum State : int32_t { GAME_STU_MAINGAME = 0, GAME_STU_FREEGAME = 1, GAME_STU_JPGAME = 4 };
  enum SymbolID : uint8_t { Nine, Ten, J, Q, K, A, Demon, Nazha, Prinecess, CowEvil, Yarnock, Scatter };
  enum class EnemyID : uint8_t { Demon, Nazha, Prinecess, CowEvil };
  enum Hit : int32_t { NoHit, ScatterHit, MysteryHit };

  static constexpr int32_t kGameID = 3242, kLines = 40;
  static constexpr const char* kGameName = "PX_Yarnock2";
};

ENUM_CLASS(ErrorCode, int32_t, NONE = 0, PLAYER_STATE = -1, PLAYER_OVER_LINE_BET = -2, PLAYER_UNDER_LINE_BET = -3,
           PLAYER_BET_LEVEL = -4, PLAYER_MONEY_NOT_ENOUGH_BET = -5, PLAYER__MONEY_OVER_MAXGATE = -6,
           PLAYER_MONEY_UNDER_MINGATE = -7, PLAYER_BANKRUPTCY = -20, PLAYER_CHARGE_TIME_OUT = -21,
           PLAYER_CHEATKEY = -30, JP_NO_RESPONSE = -1001, JP_SERVER_ERROR = -1002, JP_ASK_WIN_ERROR = -1003)

using YK2_SymbolOdds = line_slots::SymbolOdds;
using YK2_JPSetting = line_slots::JPSetting;
using YK2_ReelInfo = Slot_ReelInfo;

struct YK2_ThemeSettings {
  int32_t m_iRatio = 0, m_iMaxBalance = 0, m_iMinBalance = 0, m_iMaxLineBet = 0, m_iMinLineBet = 0;
  std::vector<int32_t> m_vecBetLevel;
  FIELDS(m_iRatio, m_iMaxBalance, m_iMinBalance, m_iMaxLineBet, m_iMinLineBet, m_vecBetLevel)
};

struct YK2_GameSetting {
  std::vector<YK2_SymbolOdds> m_vecMainSymbolOdds;  // by symbol: on five reels, four, three and two
  std::vector<YK2_SymbolOdds> m_vecBattlePayTable;  // by enemy: for a group of one, two and so on
  FIELDS(m_vecMainSymbolOdds, m_vecBattlePayTable)
};

struct YK2_RecoverData {
  int32_t m_iState = 0;
  std::vector<uint8_t> m_vecMainMatrix, m_vecLastMatrix;
  int32_t m_iMainGameBet = 0, m_iTotalWin = 0, m_iFreeIndex = 0;  // the index: free spins that were played
  std::vector<int32_t> m_vecEnemyLastReel;
  FIELDS(m_iState, m_vecMainMatrix, m_vecLastMatrix, m_iMainGameBet, m_iTotalWin, m_iFreeIndex, m_vecEnemyLastReel)
};

struct YK2_LineInfo {
  uint8_t m_cSymbolIndex = 0;
  int32_t m_iWinLines = 0, m_iOdds = 0, m_iLineWin = 0;  // the first: reels that it covers
  FIELDS(m_cSymbolIndex, m_iWinLines, m_iOdds, m_iLineWin)

  operator Slot_LineInfo() const { return {m_cSymbolIndex, {}, 0, m_iWinLines, m_iOdds, 0, m_iLineWin}; }
};

struct YK2_BattleInfo {
  int32_t m_iBattleTimes = 0;  // attacks; 0: this spin has no battle
  // Those who join; the board before the attacks, and after them; what each group has paid.
  std::vector<int32_t> m_vecEnemyRun, m_vecEnemyReel, m_vecEnemyLastReel, m_vecEnemyWin;
  FIELDS(m_iBattleTimes, m_vecEnemyRun, m_vecEnemyReel, m_vecEnemyLastReel, m_vecEnemyWin)
};

struct MainSpinAck {
  int32_t m_iTotalWin = 0;
  std::vector<uint8_t> m_vecReelMatrix;
  int32_t m_iHitFree = 0;
  std::vector<YK2_LineInfo> m_vecLineInfo;
  FIELDS(m_iTotalWin, m_vecReelMatrix, m_iHitFree, m_vecLineInfo)
};

struct FreeSpinAck {
  int32_t m_iFreeIndex = 0, m_iTotalWin = 0;  // of this spin, with its battle
  std::vector<uint8_t> m_vecReelMatrix;
  std::vector<YK2_LineInfo> m_vecLineInfo;
  YK2_BattleInfo m_BattleInfo;
  FIELDS(m_iFreeIndex, m_iTotalWin, m_vecReelMatrix, m_vecLineInfo, m_BattleInfo)
};

}  // namespace YK2
