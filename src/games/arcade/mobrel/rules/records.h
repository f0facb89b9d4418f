#pragma once

#include <vector>

#include "games/arcade/mobrel/rules/protocol.h"
#include "net/wire/serializer.h"

// What the commands carry, in the order of the wire. A reply's result stands before its record. Amounts are credits,
// each worth m_iRatio of the player's money. Lists that have an entry for each roll of a round always have both.
namespace mobrel {

using Symbols = std::vector<int8_t>;

struct Str_ThemeBetSet {                    // the bonus game's tiers
  std::vector<int32_t> m_iBet, m_iPercent;  // from which total bet on; ten-thousandths

  int32_t percentFor(int32_t totalBet) const;  // of the highest tier that the bet reaches; 0: none
  FIELDS(m_iBet, m_iPercent)
};

struct Cmd_JoinedLobbyComplete {
  int32_t m_iRatio = 1;
  int32_t m_iMaxBet = 0, m_iMinBet = 0, m_iMaxLineBet = 0;  // the first is of all fields, the others of one
  int32_t m_iMaxGate = 0, m_iMinGate = 0;                   // who may bet has from so much to so much
  int32_t m_iMaxRooms = 0;
  std::vector<int32_t> m_iSpecialBet;  // the total bet from which each corner has its second symbol
  Str_ThemeBetSet m_sBonus;
  uint32_t m_nextBonusValue = 0;
  uint16_t m_serverVersion = 0;
  FIELDS(m_iRatio, m_iMaxBet, m_iMinBet, m_iMaxLineBet, m_iMaxGate, m_iMinGate, m_iMaxRooms, m_iSpecialBet, m_sBonus,
         m_nextBonusValue, m_serverVersion)
};

struct Str_ChanceOutside {  // a lamp of the ring
  Symbols m_cOutSym = Symbols(8);

  static Str_ChanceOutside of(int lamp) { return {{kRing[size_t(lamp)], 0, 0, 0, 0, 0, 0, int8_t(lamp + 1)}}; }
  int lamp() const;  // -1: none
  FIELDS(m_cOutSym)
};

struct Str_ChanceInside {  // a reel
  Symbols m_cInSym = Symbols(2);

  int symbol() const { return m_cInSym.at(0); }
  int animal() const { return m_cInSym.at(symbol() == SYMBOL_JOKER); }  // for which a joker stands
  FIELDS(m_cInSym)
};

struct Str_FeverInfo {
  int8_t m_cIsFever = 0;
  int32_t m_iFeverTime = 0, m_iFeverAgainPoint = -1;  // free runs, and where the second one's lamps begin
  FIELDS(m_cIsFever, m_iFeverTime, m_iFeverAgainPoint)
};

struct Str_OddsShow {  // by field
  std::vector<uint16_t> m_sOdds = std::vector<uint16_t>(kFields);
  Symbols m_sNum = Symbols(kFields);  // how often they were hit
  FIELDS(m_sOdds, m_sNum)
};

struct Str_WinInfo {
  std::vector<Str_OddsShow> m_sWhereIsOdds = std::vector<Str_OddsShow>(2);  // of each roll
  Symbols m_cIsLineWin = Symbols(kReels), m_cIsPairWin = Symbols(kReels);

  bool takesPart(size_t reel) const { return m_cIsLineWin.at(reel) > 0 || m_cIsPairWin.at(reel) > 0; }
  FIELDS(m_sWhereIsOdds, m_cIsLineWin, m_cIsPairWin)
};

// What a roll has brought. A round has two at most; `roll` is 0 for the first one's, 1 for the second's.
struct RollAck {
  int32_t m_iChanceWin = 0;   // of the round until now
  int32_t m_iBonusValue = 0;  // what the bonus board is worth
  Symbols m_cHold = Symbols(kReels);
  std::vector<Str_ChanceOutside> m_sChanceOutsideSym = std::vector<Str_ChanceOutside>(3);  // stops; free lamps follow
  std::vector<Str_ChanceInside> m_sChanceInsideSym = std::vector<Str_ChanceInside>(kReels);
  Str_WinInfo m_sChanceWinInfo;
  std::vector<Str_FeverInfo> m_sFeverData = std::vector<Str_FeverInfo>(2);
  bool m_beEnterBonus = false;

  void check(size_t roll) const;  // throws when that one can't be shown
  int stopLamp(size_t roll) const { return m_sChanceOutsideSym.at(roll).lamp(); }
  std::vector<int> freeLamps(size_t roll, int run) const;  // none: there is no such free run
};

struct Cmd_FstRollAck : RollAck {
  int32_t m_iChanceObject = 0;
  int8_t m_beAutoPlayExtra = 0;
  FIELDS(m_iChanceObject, m_iChanceWin, m_iBonusValue, m_cHold, m_sChanceOutsideSym, m_sChanceInsideSym,
         m_sChanceWinInfo, m_sFeverData, m_beAutoPlayExtra, m_beEnterBonus)
};

struct Cmd_SndRollAck : RollAck {
  int8_t m_cIsPass = 0;
  int32_t m_iChanceObject = 0;
  FIELDS(m_cIsPass, m_iChanceObject, m_iChanceWin, m_iBonusValue, m_cHold, m_sChanceOutsideSym, m_sChanceInsideSym,
         m_sChanceWinInfo, m_sFeverData, m_beEnterBonus)
};

struct Str_RecoverData : RollAck {  // a round that was left before its end
  int32_t m_iRecoverState = RECOVER_STATE_NONE;
  std::vector<uint32_t> m_uBet;
  bool m_beRecoverBonus = false;  // its bonus game has been played
  std::vector<uint8_t> m_bHitPosition;

  size_t roll() const { return m_iRecoverState == RECOVER_STATE_SND_BONUS; }  // that came last
  FIELDS(m_iRecoverState, m_iChanceWin, m_beEnterBonus, m_iBonusValue, m_uBet, m_cHold, m_sChanceWinInfo,
         m_sChanceOutsideSym, m_sChanceInsideSym, m_sFeverData, m_beRecoverBonus, m_bHitPosition)
};

struct Str_OddsTable {
  std::vector<uint16_t> m_sNormalOdds, m_sSpecialOdds, m_sSuperOdds;
  uint16_t m_maxAwardOdds = 0;
  FIELDS(m_sNormalOdds, m_sSpecialOdds, m_sSuperOdds, m_maxAwardOdds)
};

struct Cmd_GameInfoAck {
  int32_t m_iRoomID = 0;
  Symbols m_cOutsideSym;  // the ring's
  Symbols m_cInsideSym;   // where each reel's strip begins
  Symbols m_cUpBetSym;    // the second symbol of each corner
  int32_t m_iStarLamp = 0, m_iStamp = 0;
  Str_OddsTable m_sOddsTable;
  Str_RecoverData m_objRecoverData;
  FIELDS(m_iRoomID, m_cOutsideSym, m_cInsideSym, m_cUpBetSym, m_iStarLamp, m_iStamp, m_sOddsTable, m_objRecoverData)
};

struct Cmd_FstRollReq {
  int32_t m_iStamp = 0, m_Bonus = 0;
  std::vector<int32_t> m_iBet;  // of each field
  FIELDS(m_iStamp, m_Bonus, m_iBet)
};

struct Cmd_SndRollReq {
  int32_t m_iStamp = 0;
  int8_t m_cIsPass = 0;
  int32_t m_Bonus = 0;
  std::vector<int32_t> m_iBet;
  Symbols m_cHold;
  FIELDS(m_iStamp, m_cIsPass, m_Bonus, m_iBet, m_cHold)
};

struct Cmd_SettleAck {
  int32_t m_iStamp = 0, m_iTotalWin = 0;
  uint32_t m_nextBonusValue = 0;
  FIELDS(m_iStamp, m_iTotalWin, m_nextBonusValue)
};

struct Cmd_BonusRollAck {
  uint8_t m_bHitBonus = 0;
  int32_t m_uBonusWin = 0, m_uTotalWin = 0;
  std::vector<uint8_t> m_bHitPosition;  // of each monkey

  FIELDS(m_bHitBonus, m_uBonusWin, m_uTotalWin, m_bHitPosition)
};

struct Cmd_ChargeFailedAck {
  int32_t m_iFailResult = 0, m_iBet = 0, m_iCredit = 0;
  double m_dMoney = 0;
  FIELDS(m_iFailResult, m_iBet, m_iCredit, m_dMoney)
};

struct Cmd_CheatKeyReq {
  int32_t m_iCheatKey1 = 0, m_iCheatKey2 = 0;
  FIELDS(m_iCheatKey1, m_iCheatKey2)
};

int landingOn(const std::vector<uint8_t>& hitPosition);  // the first monkey that is marked, or -1

}  // namespace mobrel
