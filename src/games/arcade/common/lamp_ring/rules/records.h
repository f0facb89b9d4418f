/*
 * Declares the records that travel between client and server. FIELDS lists the members of each in
 * wire order, so moving, adding or dropping an entry changes the format, and a member that isn't
 * listed isn't sent. The small methods work out limits and prizes from these values. Lamps count
 * from 0 to 23 and fields from 0 to 14; a lamp belongs to the main field that is its number modulo
 * 12.
 */
#pragma once

#include <algorithm>

#include "games/arcade/common/lamp_ring/rules/protocol.h"
#include "net/wire/serializer.h"

// What the commands carry, in the order of the wire. Amounts are credits.
namespace lamp_ring {

using Amounts = std::vector<int32_t>;  // by field

struct ThemeInfo {
  int32_t m_iBetTime = 0, m_iMinGate = 0, m_iMaxGate = 0, m_iMinBet = 0, m_iMaxBet = 0;
  int32_t m_iMainMinBet = 0, m_iMainMaxBet = 0, m_iBaccaratMinBet = 0, m_iBaccaratMaxBet = 0;
  int32_t m_iMoneyRatio = 0, m_iIdleRound = 0;

  // The limit for a tie isn't sent but follows from the one for banker and player: 1000 stands
  // second in its table, so a tie takes 200. A limit that isn't in the table gets the lowest, 100.
  int32_t getDrawMaxBet() const {
    constexpr int32_t kBankPlayerMax[] = {500, 1000, 2000, 5000, 9900}, kDrawMax[] = {100, 200, 400, 1000, 2000};
    const auto found = std::ranges::find(kBankPlayerMax, m_iBaccaratMaxBet);
    return kDrawMax[found == std::end(kBankPlayerMax) ? 0 : found - kBankPlayerMax];
  }
  int32_t minOf(int field) const { return field < kMainFields ? m_iMainMinBet : m_iBaccaratMinBet; }
  int32_t maxOf(int field) const {
    return field < kMainFields ? m_iMainMaxBet : field == BET_ID_BACCARAT_DRAW ? getDrawMaxBet() : m_iBaccaratMaxBet;
  }
  FIELDS(m_iBetTime, m_iMinGate, m_iMaxGate, m_iMinBet, m_iMaxBet, m_iMainMinBet, m_iMainMaxBet, m_iBaccaratMinBet,
         m_iBaccaratMaxBet, m_iMoneyRatio, m_iIdleRound)
};

struct HistoryItem {
  int8_t m_cPrizeType = 0, m_cSymbolPeople = 0, m_cSymbolColor = 0, m_cPosition = 0;
  std::vector<int8_t> m_vecHitLight;  // by lamp: 1 where it was lit
  int8_t m_cBaccaratPrize = 0;

  // A negative lamp turns into a huge size_t and fails the first test, as does a lamp past the end
  // of a short list.
  bool wasLit(int lamp) const { return size_t(lamp) < m_vecHitLight.size() && m_vecHitLight[size_t(lamp)] == 1; }
  FIELDS(m_cPrizeType, m_cSymbolPeople, m_cSymbolColor, m_cPosition, m_vecHitLight, m_cBaccaratPrize)
};
using History = std::vector<HistoryItem>;  // the newest first

struct RoomInfo {
  uint32_t m_uiRoundNo = 0;
  int32_t m_iRoomID = 0, m_iMachineID = 0;
  int8_t m_cBackGround = -1, m_cBackMusic = -1;
  History m_vecHistoryItem;
  Amounts m_vecOddsList;
  FIELDS(m_uiRoundNo, m_iRoomID, m_iMachineID, m_cBackGround, m_cBackMusic, m_vecHistoryItem, m_vecOddsList)
};

struct GameBetting {
  uint32_t m_uiRoundNo = 0;
  History m_vecHistoryItem;
  Amounts m_vecOddsList;
  int32_t m_iRandomSeed = 0;
  FIELDS(m_uiRoundNo, m_vecHistoryItem, m_vecOddsList, m_iRandomSeed)
};
struct TimedBetting : GameBetting {
  int32_t m_iBettingTime = 0;
  FIELDS_ON(GameBetting, m_iBettingTime)
};

struct BetInfo {
  // Round brackets make fifteen zeros; braces would make a list with the single amount 15.
  Amounts m_vecBetList = Amounts(kFields);
  FIELDS(m_vecBetList)
};

struct PrizeItem {
  int8_t m_cPrizePosition = 0, m_cSymbolPeople = 0, m_cSymbolColor = 0;
  int32_t m_iOdds = 0;

  static PrizeItem at(int lamp, int32_t odds) { return {int8_t(lamp), figureAt(lamp), colourAt(lamp), odds}; }
  bool isOnTheRing() const { return m_cPrizePosition >= 0 && m_cPrizePosition < kLamps; }
  // Has to hold before figure or colour, less 1, is used as an index into a table of names.
  bool hasVoice() const {
    return m_cSymbolPeople >= 1 && m_cSymbolPeople <= kFigures && m_cSymbolColor >= 1 && m_cSymbolColor <= kColours;
  }
  FIELDS(m_cPrizePosition, m_cSymbolPeople, m_cSymbolColor, m_iOdds)
};

struct PrizeInfo {
  int32_t m_iBonusValue = 0;
  std::vector<int8_t> m_vecEnemySlot;
  std::vector<PrizeItem> m_vecPrizeItemList;
  int8_t m_cPrizeType = 0, m_cBaccaratPrize = 0, m_cBaccaratOdds = 0;
  int8_t m_cFight = 0;  // travels in a DoorPrizeInfo only

  // Has to hold before the other methods and the show use the prize: isBattle() reads two slots
  // unchecked, and the show takes the first item as given.
  bool canBeShown() const {
    return m_vecEnemySlot.size() >= 2 && !m_vecPrizeItemList.empty() &&
           std::ranges::all_of(m_vecPrizeItemList, &PrizeItem::isOnTheRing);
  }
  bool isBattle() const { return m_vecEnemySlot[0] == m_vecEnemySlot[1]; }
  bool isSpecial() const { return m_cPrizeType != MAIN_PRIZE_NORMAL; }
  // Lamp 20 pays field 8, just as lamp 8 does. Without a winning side baccaratField() gives -1,
  // which matches no field.
  bool wins(int field) const {
    return field == baccaratField(m_cBaccaratPrize) || std::ranges::any_of(m_vecPrizeItemList, [field](auto& item) {
      return item.m_cPrizePosition % kMainFields == field;
    });
  }
  FIELDS(m_iBonusValue, m_vecEnemySlot, m_vecPrizeItemList, m_cPrizeType, m_cBaccaratPrize, m_cBaccaratOdds)
};
// Adds no member of its own: m_cFight belongs to the base, and here it goes on the wire after the
// base's fields.
struct DoorPrizeInfo : PrizeInfo {
  FIELDS_ON(PrizeInfo, m_cFight)
};

template <class Prize>
struct Drawing {
  uint32_t m_uiRoundNo = 0;
  Prize m_prizeInfo;
  int32_t m_iRandomSeed = 0;
  int8_t m_cBackGround = 0, m_cBackMusic = 0;

  template <class Other>
  Drawing<Other> as() const {
    // With DoorPrizeInfo as Other the prize becomes its base, m_cFight included.
    return {m_uiRoundNo, {m_prizeInfo}, m_iRandomSeed, m_cBackGround, m_cBackMusic};
  }
  FIELDS(m_uiRoundNo, m_prizeInfo, m_iRandomSeed, m_cBackGround, m_cBackMusic)
};

struct Wins {
  int32_t m_iTotalWin = 0, m_iMainWin = 0, m_iBaccaratWin = 0, m_iBonusWin = 0;
  FIELDS(m_iTotalWin, m_iMainWin, m_iBaccaratWin, m_iBonusWin)
};

struct Bet {  // as it is asked for, and as the server holds it
  BetInfo m_betInfo;
  int32_t m_iTotalBet = 0;
  int8_t m_cBetState = kFinalBet;
  FIELDS(m_betInfo, m_iTotalBet, m_cBetState)
};

struct ClientLog {
  std::string m_szText;
  FIELDS(utf8(m_szText))
};

}  // namespace lamp_ring
