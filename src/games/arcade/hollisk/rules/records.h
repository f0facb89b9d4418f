#pragma once

#include "games/arcade/common/climb/rules/records.h"

// What the commands carry. Horses are numbered 1 to 6; their pairs, and the odds that each race deals to them, are
// those of the monkey races. Amounts are credits.
namespace hollisk {

using climb::kPairOdds, climb::kPairs, climb::Numbers;

constexpr int kHorses = 6;

struct ResultInfo {
  uint8_t m_byteFirstHorse = 0, m_byteSecoundHorse = 0;
  int32_t m_iOdds = 0;  // 0: it pays nothing

  std::string GetHorseTxt() const;  // "3 - 5", the lower number first
  FIELDS(m_byteFirstHorse, m_byteSecoundHorse, m_iOdds)
};

struct GameResult {
  std::vector<ResultInfo> m_ResultInfoList;  // the first two at the finish; then what the free horse adds
  int32_t m_iJackpotOdds = 1;                // 2 to 5 multiply the win
  uint8_t m_byteFreeHorse = 0;               // 0: none

  void check() const;  // throws unless it can be shown
  const ResultInfo& winners() const { return m_ResultInfoList.at(0); }
  int32_t SumOdds() const;
  bool IsOddsBingo(int32_t targetOdds) const;
  FIELDS(m_ResultInfoList, m_iJackpotOdds, m_byteFreeHorse)
};

struct HistoryRecord {
  std::vector<GameResult> m_GameResultList;  // the newest first
  FIELDS(m_GameResultList)
};

struct GameInfo {
  Numbers m_OddsList;                  // by pair
  std::vector<uint8_t> m_HorseStatus;  // the horses by their form, the best first
  HistoryRecord m_HistoryRecord;
  uint8_t m_byteWeatherStatus = 0;  // other than 0: bad weather is announced

  void check() const;
  bool rainsFor(const GameResult& result) const { return m_byteWeatherStatus != 0 && result.SumOdds() >= 10; }
  FIELDS(m_OddsList, m_HorseStatus, m_HistoryRecord, m_byteWeatherStatus)
};

struct ThemeSetting {
  int32_t m_uwRatio = 1, m_iMaxGate = 0, m_iMinGate = 0;
  int32_t m_iMaxTotalBet = 0, m_iMinTotalBet = 0, m_iMaxBetPerGrid = 0, m_iMinBetPerGrid = 0;
  Numbers m_vecBetLevel;  // a level of 0 takes a bet back
  FIELDS(m_uwRatio, m_iMaxGate, m_iMinGate, m_iMaxTotalBet, m_iMinTotalBet, m_iMaxBetPerGrid, m_iMinBetPerGrid,
         m_vecBetLevel)
};

}  // namespace hollisk
