/*
 * Defines the records that requests, answers and the join are made of. Each names its members in
 * FIELDS in the order they travel, so moving one there changes the bytes. Numbers go low byte
 * first, and a list goes as a two-byte count and then its elements. The declared order matters
 * too, since the records are filled by position and by designated initializers. The join record
 * nests the room's settings, the odds and the state of an interrupted round.
 */
#pragma once

#include "engine/core/fields.h"
#include "games/slots/common/rules/face.h"
#include "games/slots/harrowind/rules/protocol.h"

// What Harrowind's commands carry, with the fields in wire order. Amounts are credits; faces are sent reel by reel from
// the left, each from its top row down.
namespace Harrowind {

// The bet is for one line; the total is nine times as much, whatever m_selectLine says.
struct CMD_MainSpinReq {
  uint8_t m_selectLine = Define::SLOT_LINES;
  uint16_t m_lineBet = 0;
  FIELDS(m_selectLine, m_lineBet)
};

struct CMD_LineInfo {
  uint8_t m_lineNo = 0;  // 1 to 18
  int32_t m_lineWin = 0;
  uint8_t m_lineLen = 0;  // cells from the line's first one
  FIELDS(m_lineNo, m_lineWin, m_lineLen)
};

// A refused spin has a charge result other than 0 and may leave all else at its defaults, the face
// empty.
struct CMD_MainSpinAck {
  int32_t m_chargeResult = 0, m_prizeType = 0, m_totalWin = 0;
  std::vector<CMD_LineInfo> m_lineInfo;
  slot::Face m_mainReelFace;
  int32_t m_jp1Value = 0, m_jp2Value = 0, m_jp3Value = 0;
  int8_t m_feverSymbol = 0;
  int32_t m_freeSpinTimes = 0;
  FIELDS(m_chargeResult, m_prizeType, m_totalWin, m_lineInfo, m_mainReelFace, m_jp1Value, m_jp2Value, m_jp3Value,
         m_feverSymbol, m_freeSpinTimes)
};

// The total is what the fever itself wins, while the totals of the bonus answers count everything
// since the main spin.
struct CMD_FeverSpinAck {
  slot::Face m_feverReelFace;
  // The list may be shorter than the face, or empty.
  std::vector<uint8_t> m_lastHitNum;  // by cell: its number, if the last spin has added it
  bool m_beEnd = false;
  int32_t m_totalWin = 0;
  std::vector<CMD_LineInfo> m_lineInfo;
  FIELDS(m_feverReelFace, m_lastHitNum, m_beEnd, m_totalWin, m_lineInfo)
};

// The extra odds multiply the odds of each item won in this round.
struct CMD_BonusXmasOddsAck {
  int32_t m_extraOdds = 0;
  std::vector<int32_t> m_bonusXmasPanelList;
  FIELDS(m_extraOdds, m_bonusXmasPanelList)
};

// If {1, 2, 3, 4, 5, 6, 7} is hit at index 2, the item is 3 and the list afterwards is {1, 2, 8,
// 4, 5, 6, 7}.
struct CMD_BonusXmasSpinAck {
  int32_t m_item = 0, m_itemWin = 0, m_totalWin = 0;
  int32_t m_hitItemIndex = 0;                 // in the list before this spin
  std::vector<int32_t> m_bonusXmasPanelList;  // after it
  FIELDS(m_item, m_itemWin, m_totalWin, m_hitItemIndex, m_bonusXmasPanelList)
};

struct CMD_BonusKitchenSpinReq {
  uint8_t m_selectIndex = 0;
  FIELDS(m_selectIndex)
};

struct CMD_BonusKitchenSpinAck {
  int32_t m_resultItem = 0;
  bool m_beEnd = false;
  int32_t m_itemWin = 0, m_totalWin = 0;
  // The local server fills this in only with the dish that ends the round.
  std::vector<int32_t> m_resultItemList;
  FIELDS(m_resultItem, m_beEnd, m_itemWin, m_totalWin, m_resultItemList)
};

struct CMD_BonusLionStartInfoAck {
  std::vector<uint32_t> m_itemPositions;  // what lies on each square
  FIELDS(m_itemPositions)
};

// The steps are those of the move itself, and the position is where the lion ends up. Six steps
// from 12 reach the question on 18, so the answer has 6, a transfer and 13.
struct CMD_BonusLionSpinAck {
  uint8_t m_moveSteps = 0;
  bool m_beTransfer = false;
  uint8_t m_finalPosition = 0;
  int32_t m_getItem = 0, m_itemWin = 0, m_totalWin = 0;
  std::vector<int32_t> m_itemList;  // with the yellow disk: what each square pays
  FIELDS(m_moveSteps, m_beTransfer, m_finalPosition, m_getItem, m_itemWin, m_totalWin, m_itemList)
};

// --- the join

struct CMD_PrizeLevel {
  uint16_t m_bet = 0, m_percent = 0;
  FIELDS(m_bet, m_percent)
};

struct CMD_ThemeInfo {
  uint16_t m_ratio = 1;
  std::vector<uint16_t> m_betLevel;  // line bets
  // A credit equal to the lower limit may play; one equal to the upper limit may not.
  int32_t m_maxGate = 0, m_minGate = 0, m_doubleMaxGate = 0;
  std::vector<CMD_PrizeLevel> m_jp1Level, m_jp2Level, m_jp3Level;
  FIELDS(m_ratio, m_betLevel, m_maxGate, m_minGate, m_doubleMaxGate, m_jp1Level, m_jp2Level, m_jp3Level)
};

using Odds = std::vector<uint16_t>;
// The bonus odds are found at item - 1 and those for a full face at symbol - 1, so each list must
// reach as far as its highest item.
struct CMD_GameSetting {
  Odds m_odds1Line, m_odds2Line, m_odds3Line, m_odds4Line, m_odds5Line, m_odds6Line, m_odds7Line;  // three, four, five
  Odds m_doubleOdds, m_allSamePrizeOdds;
  Odds m_bonusXmasOdds, m_bonusKitchenOdds, m_bonusLionOdds;
  FIELDS(m_odds1Line, m_odds2Line, m_odds3Line, m_odds4Line, m_odds5Line, m_odds6Line, m_odds7Line, m_doubleOdds,
         m_allSamePrizeOdds, m_bonusXmasOdds, m_bonusKitchenOdds, m_bonusLionOdds)
};

// The default state, 0, is no step of the table, as the steps start at 1.
struct CMD_RecoverBonusXmas {
  int32_t m_bonusXmasState = 0;  // a SpinTableStep
  uint8_t m_bonusXmasExtraOdds = 0, m_bonusXmasRemainderTimes = 0;
  int32_t m_bonusXmasItem = 0, m_bonusXmasItemWin = 0, m_bonusXmasHitItemIndex = 0;
  std::vector<int32_t> m_bonusXmasPanelList;
  FIELDS(m_bonusXmasState, m_bonusXmasExtraOdds, m_bonusXmasRemainderTimes, m_bonusXmasItem, m_bonusXmasItemWin,
         m_bonusXmasHitItemIndex, m_bonusXmasPanelList)
};

struct CMD_RecoverBonusLion {
  uint8_t m_bonusLionMoveStep = 0, m_bonusLionPosition = 0, m_bonusLionExtraOdds = 0;
  // Marks already used are 0 here.
  std::vector<uint32_t> m_bonusLionItemPosition;
  FIELDS(m_bonusLionMoveStep, m_bonusLionPosition, m_bonusLionExtraOdds, m_bonusLionItemPosition)
};

struct CMD_RecoverBonusKitchen {
  int32_t m_bonusKitchenItemWin = 0;
  // {0, 3, 0, 0, 5} means that the second and the fifth dish are open.
  std::vector<int32_t> m_bonusKitchenItem;  // by dish: 0 while it is covered
  FIELDS(m_bonusKitchenItemWin, m_bonusKitchenItem)
};

// The recover state tells which of the parts below count; the others can stay at their defaults.
struct CMD_RecoverData {
  slot::Face m_mainReelFace;
  int32_t m_curTotalWin = 0, m_curLineBet = 0, m_recoverState = 0;
  uint16_t m_remainderFreeTimes = 0;
  slot::Face m_freeReelFace, m_feverReelFace;
  std::vector<uint8_t> m_lastHitNum;
  uint8_t m_feverSymbol = 0;
  CMD_RecoverBonusXmas m_recoverBonusXmas;
  CMD_RecoverBonusLion m_recoverBonusLion;
  CMD_RecoverBonusKitchen m_recoverBonusKitchen;
  FIELDS(m_mainReelFace, m_curTotalWin, m_curLineBet, m_recoverState, m_remainderFreeTimes, m_freeReelFace,
         m_feverReelFace, m_lastHitNum, m_feverSymbol, m_recoverBonusXmas, m_recoverBonusLion, m_recoverBonusKitchen)
};

struct CMD_JoinLobbyComplete {
  CMD_ThemeInfo m_themeInfo;
  CMD_GameSetting m_gameSetting;
  CMD_RecoverData m_recoverData;
  int32_t m_jp1BoardValue = 0, m_jp2BoardValue = 0, m_jp3BoardValue = 0;
  FIELDS(m_themeInfo, m_gameSetting, m_recoverData, m_jp1BoardValue, m_jp2BoardValue, m_jp3BoardValue)
};

}  // namespace Harrowind
