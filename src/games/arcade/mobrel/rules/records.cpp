#include "games/arcade/mobrel/rules/records.h"

#include <algorithm>

#include "engine/core/text.h"

namespace mobrel {

int32_t Str_ThemeBetSet::percentFor(int32_t totalBet) const {
  for (size_t tier = std::min(m_iBet.size(), m_iPercent.size()); tier-- > 0;)
    if (totalBet >= m_iBet[tier]) return m_iPercent[tier];
  return 0;
}

int Str_ChanceOutside::lamp() const {
  const int number = m_cOutSym.size() > 7 ? m_cOutSym[7] : 0;
  return number > 0 && number <= kLamps ? number - 1 : -1;
}

void RollAck::check(size_t roll) const {
  const auto isFace = [](const Str_ChanceInside& reel) {
    return reel.symbol() > 0 && reel.symbol() <= SYMBOL_JOKER && reel.animal() > 0 && reel.animal() <= kAnimals;
  };
  const auto hasFields = [](const Str_OddsShow& odds) {
    return odds.m_sOdds.size() == kFields && odds.m_sNum.size() == kFields;
  };
  const auto& wins = m_sChanceWinInfo;
  const bool isWhole = m_sChanceInsideSym.size() == kReels && std::ranges::all_of(m_sChanceInsideSym, isFace) &&
                       (roll > 0 || m_cHold.size() == kReels) && m_sFeverData.size() >= 2 &&
                       wins.m_cIsLineWin.size() == kReels && wins.m_cIsPairWin.size() == kReels &&
                       wins.m_sWhereIsOdds.size() >= 2 && hasFields(wins.m_sWhereIsOdds[roll]) &&
                       m_sChanceOutsideSym.size() >= 2;
  if (!isWhole || stopLamp(roll) < 0) throw eng::Error("this roll can't be shown");
}

std::vector<int> RollAck::freeLamps(size_t roll, int run) const {
  constexpr size_t kFirstFree = 3;
  const Str_FeverInfo& fever = m_sFeverData.at(roll);
  if (fever.m_cIsFever != 1 || run >= std::min(fever.m_iFeverTime, 2)) return {};
  size_t from = kFirstFree, to = kFirstFree + (stopLamp(roll) == kLampX6 ? 6 : 4);
  if (run > 0) from = size_t(fever.m_iFeverAgainPoint), to = m_sChanceOutsideSym.size();
  std::vector<int> lamps;
  for (size_t i = from; i < std::min(to, m_sChanceOutsideSym.size()); ++i)
    if (const int lamp = m_sChanceOutsideSym[i].lamp(); lamp >= 0) lamps.push_back(lamp);
  return lamps;
}

int landingOn(const std::vector<uint8_t>& hitPosition) {
  const auto hit = std::ranges::find(hitPosition, 1);
  return hit == hitPosition.end() ? -1 : int(hit - hitPosition.begin());
}

}  // namespace mobrel
