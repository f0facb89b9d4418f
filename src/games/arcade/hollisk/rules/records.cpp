/*
 * Checks what a race and its table carry, and answers questions about the odds paid. The checks
 * throw Error on the first rule broken.
 */
#include "games/arcade/hollisk/rules/records.h"

#include <algorithm>

#include "engine/engine.h"

namespace hollisk {

std::string ResultInfo::GetHorseTxt() const {
  // The list form of minmax returns values; the form with two arguments would return references to
  // these temporaries.
  const auto [lower, higher] = std::minmax({int32_t(m_byteFirstHorse), int32_t(m_byteSecoundHorse)});
  return text::format("{0} - {1}", {lower, higher});
}

void GameResult::check() const {
  // Comes first, because winners() needs an entry.
  if (m_ResultInfoList.size() < 3) throw Error("a race has three results");
  if (climb::idOf(winners().m_byteFirstHorse, winners().m_byteSecoundHorse) < 0)
    throw Error("a race without two winners");
  for (const ResultInfo& result : m_ResultInfoList)
    if (result.m_iOdds > 0 && !std::ranges::count(kPairOdds, result.m_iOdds)) throw Error("no pair has such odds");
  if (m_byteFreeHorse > kHorses) throw Error("the free horse has no such number");
}

int32_t GameResult::SumOdds() const {
  int32_t sum = 0;
  for (const ResultInfo& result : m_ResultInfoList) sum += result.m_iOdds;
  return sum;
}

bool GameResult::IsOddsBingo(int32_t targetOdds) const {
  // Results that pay nothing hold 0, so a target of 0 would match them.
  return targetOdds > 0 && std::ranges::count(m_ResultInfoList, targetOdds, &ResultInfo::m_iOdds) > 0;
}

void GameInfo::check() const {
  // Any order will do, as the odds are dealt to the pairs anew.
  if (!std::ranges::is_permutation(m_OddsList, kPairOdds)) throw Error("a table has the odds of fifteen pairs");
}

}  // namespace hollisk
