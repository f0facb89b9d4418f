#include "games/arcade/hollisk/rules/records.h"

#include <algorithm>

#include "engine/engine.h"
#include "games/arcade/hollisk/rules/protocol.h"

namespace hollisk {

std::string_view textOf(int32_t errNum) {
  switch (errNum) {
    case ERR_NUM_PLAYER_STATE:
      return "Player State Error.";
    case ERR_NUM_OVER_LINE_BET:
      return "Player Bet Over Limit.";
    case ERR_NUM_UNDER_LINE_BET:
      return "Player Bet Under Limit.";
    case ERR_NUM_BET_LEVEL:
      return "Player Bet Value Wrong.";
    case ERR_NUM_PLAYER_MONEY_NOT_ENOUGH_BET:
      return "Player Money Not Enough To Bet";
    case ERR_NUM_PLAYER_MONEY_OVER_MAX_GATE:
    case ERR_NUM_PLAYER_MONEY_UNDER_MIN_GATE:
      return "Player Money Out Of Range.";
    case ERR_NUM_BET_OVER_MAXGATE:
      return "Player Total Bet Over Limit.";
    case ERR_NUM_BET_UNDER_MINGATE:
      return "Player Total Bet Under Limit.";
    case ERR_NUM_PLAYER_BANKRUPTCY:
      return "Player Money Not Enough.";
    case ERR_CHEATKEY:
      return "Cheat Key Error.";
    default:
      return "";
  }
}

std::string ResultInfo::GetHorseTxt() const {
  const auto [lower, higher] = std::minmax({int32_t(m_byteFirstHorse), int32_t(m_byteSecoundHorse)});
  return text::format("{0} - {1}", {lower, higher});
}

void GameResult::check() const {
  if (m_ResultInfoList.size() < 3) throw Error("a race has three results");
  if (climb::idOf(winners().m_byteFirstHorse, winners().m_byteSecoundHorse) < 0)
    throw Error("a race without two winners");
  if (m_byteFreeHorse > kHorses) throw Error("the free horse has no such number");
}

int32_t GameResult::SumOdds() const {
  int32_t sum = 0;
  for (const ResultInfo& result : m_ResultInfoList) sum += result.m_iOdds;
  return sum;
}

bool GameResult::IsOddsBingo(int32_t targetOdds) const {
  return targetOdds > 0 && std::ranges::count(m_ResultInfoList, targetOdds, &ResultInfo::m_iOdds) > 0;
}

void GameInfo::check() const {
  if (m_OddsList.size() != size_t(kPairs)) throw Error("a table has the odds of fifteen pairs");
  for (const GameResult& past : m_HistoryRecord.m_GameResultList)
    if (past.m_ResultInfoList.empty()) throw Error("a past race without a result");
}

}  // namespace hollisk
