/*
 * Ties the lamps of the bonus ring to their symbols and works out what a symbol pays. One table
 * answers both directions, lamp to symbol and symbol to lamps, so the two cannot disagree; the
 * odds come from the settings passed in.
 */
#include "games/slots/yarnock/rules/bonus_ring.h"

#include <algorithm>

namespace yarnock {

using enum BonusSymbol;

constexpr BonusSymbol kRing[kLamps] = {ULTRA_SKILL, FIST,        STICK, EARTHQUAKE,  EXIT,  FIST,        STICK,
                                       MULTI_STICK, FIST,        EXIT,  EARTHQUAKE,  STICK, FIST,        ULTRA_SKILL,
                                       STICK,       MULTI_STICK, FIST,  EXIT,        FIST,  MULTI_STICK, STICK,
                                       FIST,        EXIT,        FIST,  MULTI_STICK, STICK};

// The index is not checked: lamp must lie between 0 and kLamps - 1.
BonusSymbol symbolOfLamp(int lamp) { return kRing[lamp]; }

std::vector<int> lampsOf(BonusSymbol symbol) {
  std::vector<int> lamps;
  for (int lamp = 0; lamp < kLamps; ++lamp)
    if (kRing[lamp] == symbol) lamps.push_back(lamp);
  return lamps;
}

int32_t levelOdds(const YrnK_GameSettings& settings, int32_t level) {
  const std::vector<int32_t>& odds = settings.m_vecBonusLevelOdds;
  // With ten entries level 99 reads index 9 and level 0 reads index 0. The test for an empty list
  // comes first, as clamp needs an upper bound of at least 1.
  return odds.empty() ? 0 : odds[size_t(std::clamp(level, 1, int32_t(odds.size())) - 1)];
}

int32_t bonusOdds(const YrnK_GameSettings& settings, BonusSymbol symbol, int32_t shownLevel, int32_t newLevel) {
  // A rise from 3 to 4 pays by level 3; an unchanged level, as 10 to 10, pays by itself.
  if (symbol == ULTRA_SKILL) return levelOdds(settings, newLevel == shownLevel ? newLevel : newLevel - 1);
  const size_t attack = size_t(symbol);
  return attack < settings.m_vecBonusSymbolOdds.size() && symbol < ULTRA_SKILL ? settings.m_vecBonusSymbolOdds[attack]
                                                                               : 0;
}

}  // namespace yarnock
