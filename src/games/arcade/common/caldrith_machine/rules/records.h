/*
 * Plain records for what passes between the table and its server: lobby and room answers, bets,
 * and the stages of a round from betting through drawing to the wins. FIELDS names the members in
 * the order in which they travel, so moving a name there changes the wire format. The room and
 * betting answers are templates over the history item, which lets one definition serve both wire
 * forms. A drawing can turn itself into a history item, and both then answer in one place whether
 * a prize was doubled.
 */
#pragma once

#include <algorithm>

#include "engine/core/registry.h"
#include "games/arcade/common/caldrith_machine/rules/game_define.h"
#include "games/arcade/common/caldrith_machine/rules/protocol.h"

// The commands' contents in their richest form, which the newest machine has on the wire too. Wire turns the older form
// into this one, and the slots of every list into the client's order.
namespace caldrith_machine {

struct Str_ThemeSetting {
  uint32_t m_uiBetTime = 0, m_iMoneyRatio = 1;  // milliseconds; money for a bet unit
  int32_t m_iMinGate = 0, m_iMaxGate = 0, m_iMinBet = 0, m_iMaxBet = 0, m_iIdleRound = 0;
  std::vector<uint32_t> m_vecMinBet, m_vecMaxBet;  // figures, colours, dragon
  int32_t m_iDragonMaxOdds = 0, m_iDragonMinOdds = 0;
  // The field is unsigned, but a value from 2^31 up counts as negative here and gives 0:
  // 4294967295 becomes -1, then 0. The 64-bit result lets callers multiply it by bets without a
  // 32-bit overflow.
  int64_t ratio() const { return std::max(0, int32_t(m_iMoneyRatio)); }
  FIELDS(m_uiBetTime, m_iMoneyRatio, m_iMinGate, m_iMaxGate, m_iMinBet, m_iMaxBet, m_iIdleRound, m_vecMinBet,
         m_vecMaxBet, m_iDragonMaxOdds, m_iDragonMinOdds)
};

struct Cmd_JoinedLobbyCompleted {
  int32_t iResult = 0;
  Str_ThemeSetting mThemeSetting;
  uint8_t m_cMachMode = 0;
  // Stays 1 for a machine with the older form, whose lobby answer has no such field.
  int32_t m_iOddsDenominator = 1;
  FIELDS(iResult, mThemeSetting, m_cMachMode, m_iOddsDenominator)
};

struct Str_RoomInfo {
  int32_t m_iRoomID = 0, m_iPlayerNum = 0, m_iMaxPlayerNum = 0;
  // A room without places counts as full, since 0 >= 0.
  bool isFull() const { return m_iPlayerNum >= m_iMaxPlayerNum; }
  FIELDS(m_iRoomID, m_iPlayerNum, m_iMaxPlayerNum)
};

struct Cmd_RoomListAck {
  int32_t m_iResult = 0;
  std::vector<Str_RoomInfo> m_vecRoomInfo;
  FIELDS(m_iResult, m_vecRoomInfo)
};

struct Cmd_JoinRoomReq {
  bool m_bAutoDispatch = false;
  uint32_t m_iRoomID = 0;
  int32_t m_iPassword = -1;
  FIELDS(m_bAutoDispatch, m_iRoomID, m_iPassword)
};

struct Cmd_LeaveRoomAck {
  int32_t m_iErrorID = 0;
  FIELDS(m_iErrorID)
};

// Without a stop it is an empty place of the history.
struct Str_HistoryItem {
  uint32_t m_uiPrizeType = PRIZE_TYPE_NORMAL;
  std::vector<uint8_t> m_vecAnimalPos;
  uint32_t m_uiDragonPosition = NO_DRAGON;
  std::vector<uint32_t> m_vecDoubleOdds;
  bool hasOddsX2() const;
  FIELDS(m_uiPrizeType, m_vecAnimalPos, m_uiDragonPosition, m_vecDoubleOdds)
};

// The history item is the part in which the two wire forms differ. withHistoryOf in wire.cpp fills
// the members by position, so a new or moved member must be changed there too; one added at the
// end and forgotten there would silently keep its default.
template <class HistoryItem>
struct JoinRoomAckWith {
  bool m_bSuccess = false;
  int32_t m_iErroID = 0;
  uint32_t m_iRoomID = 0, m_iMachineID = 0, m_roundNo = 0;
  std::vector<uint32_t> m_vecOdds = {};
  std::vector<HistoryItem> m_vecHistoryItem = {};  // the newest first
  int32_t m_iPassword = -1;
  uint32_t m_iProfilePicture = 0;
  FIELDS(m_bSuccess, m_iErroID, m_iRoomID, m_iMachineID, m_roundNo, m_vecOdds, m_vecHistoryItem, m_iPassword,
         m_iProfilePicture)
};
using Cmd_JoinRoomAck = JoinRoomAckWith<Str_HistoryItem>;

template <class HistoryItem>
struct GameBettingWith {
  uint32_t m_uiRoundNo = 0;
  // Must hold at least BET_MAX_LEN entries, or Wire::read throws.
  std::vector<uint32_t> m_vecOdds = {};
  int32_t m_iLeftBetTime = 0;
  std::vector<HistoryItem> m_vecHistoryItem = {};
  FIELDS(m_uiRoundNo, m_vecOdds, m_iLeftBetTime, m_vecHistoryItem)
};
using Cmd_GameBetting = GameBettingWith<Str_HistoryItem>;

// The amounts are a machine's whole bets. MachineCtl subtracts those it knew before to find what
// to throw.
struct Str_PlayerBetInfo {
  uint32_t m_iMachineID = 0;
  std::vector<uint32_t> m_vecBetAmount = {};
  uint32_t m_iProfilePicture = 0;
  FIELDS(m_iMachineID, m_vecBetAmount, m_iProfilePicture)
};

struct Cmd_UpdateBetState {
  uint32_t m_uiRoundNo = 0;
  int32_t m_iLeftBetTime = 0;
  uint32_t m_uiPlayerNum = 0;
  // A machine missing from this list counts as gone: MachineCtl marks it as leaving.
  std::vector<Str_PlayerBetInfo> m_vecPlayerBetInfo = {};
  FIELDS(m_uiRoundNo, m_iLeftBetTime, m_uiPlayerNum, m_vecPlayerBetInfo)
};

struct Cmd_RollReq {
  int32_t m_iClientState = NORMAL;
  uint32_t m_uiRoundNo = 0;
  int32_t m_iTotalBet = 0;
  std::vector<uint32_t> m_vecBetAmount = {};  // the whole bets, not what was added
  uint32_t m_iProfilePicture = 0;
  FIELDS(m_iClientState, m_uiRoundNo, m_iTotalBet, m_vecBetAmount, m_iProfilePicture)
};

struct Cmd_RollAck {
  uint32_t m_roundNo = 0;
  int32_t m_betResult = BET_RESULT_NONE, m_iClientState = NORMAL, m_iTotalBet = 0;
  // Wire::read replaces a list of the wrong length with BET_MAX_LEN zeros instead of throwing.
  std::vector<uint32_t> m_vecBetAmount = {};
  FIELDS(m_roundNo, m_betResult, m_iClientState, m_iTotalBet, m_vecBetAmount)
};

// The two aliases below are this very type, so overloads can't tell them apart. On the wire the
// type number given to Wire::write does.
struct Cmd_PrepareDrawing {
  uint32_t m_uiRoundNo = 0;
  FIELDS(m_uiRoundNo)
};
using Cmd_FinishDrawing = Cmd_PrepareDrawing;
using Cmd_FinishResulting = Cmd_PrepareDrawing;

struct Cmd_GameDrawing {
  uint32_t m_uiRoundNo = 0, m_uiPrizeType = PRIZE_TYPE_NORMAL;
  std::vector<uint8_t> m_vecAnimalPos;  // the main stop, then those of a free prize
  std::vector<uint32_t> m_vecAnimalOdds;
  uint32_t m_uiDragonPostion = NO_DRAGON, m_uiDragonOdds = 0, m_uiBonusOdds = 0;
  std::vector<uint32_t> m_vecDoubleOdds;  // by slot, then the bonus: 2 marks the prize that pays twice

  // Throws when there is no stop. Wire::read lets no such drawing through.
  int animalPos() const { return m_vecAnimalPos.at(0); }
  // RUN_LIST is indexed unchecked and relies on the position having been vetted by Wire::read.
  // Position 11 gives prize 8, for example.
  int animalType() const { return RUN_LIST[animalPos()].prizeIndex; }
  bool beDragonPrize() const { return m_uiPrizeType == PRIZE_TYPE_DRAGON; }
  Str_HistoryItem historyItem() const { return {m_uiPrizeType, m_vecAnimalPos, m_uiDragonPostion, m_vecDoubleOdds}; }
  bool hasOddsX2() const { return historyItem().hasOddsX2(); }
  FIELDS(m_uiRoundNo, m_uiPrizeType, m_vecAnimalPos, m_vecAnimalOdds, m_uiDragonPostion, m_uiDragonOdds, m_uiBonusOdds,
         m_vecDoubleOdds)
};

struct Cmd_GameResulting {
  uint32_t m_uiRoundNo = 0, m_iTotalWin = 0;
  std::vector<uint32_t> m_vecWinAmount;
  FIELDS(m_uiRoundNo, m_iTotalWin, m_vecWinAmount)
};

struct Cmd_CheatKeyReq {
  uint32_t m_uiCheatKey = 0;
  FIELDS(m_uiCheatKey)
};

// An empty list gives false, and that is how a drawing in the older form arrives.
inline bool Str_HistoryItem::hasOddsX2() const {
  return std::ranges::any_of(m_vecDoubleOdds, [](uint32_t times) { return times > 1; });
}

}  // namespace caldrith_machine
