#include "games/slots/aubrith/rules/ring.h"

namespace aubrith {

pX01_GameSetting setting() {
  return {.m_vecMainSymbolOdds = {{1000, 200, 40},
                                  {500, 100, 25},
                                  {300, 60, 15},
                                  {200, 40, 10},
                                  {120, 25, 7},
                                  {80, 18, 5},
                                  {60, 12, 4},
                                  {40, 8, 3}},
          .m_vecAllSameSymbolOdds = {6000, 5000, 4000, 3000, 2500, 2000, 1500, 1000},
          .m_vecBonusSymbolOdds = {kLampOdds.begin() + 1, kLampOdds.end() - 1},
          .m_vecBonusLevelOdds = {30, 40, 50, 60, 80, 100, 150, 200, 300, 500}};
}

std::vector<int> lampsOf(int32_t bonusSymbol) {
  std::vector<int> lamps;
  for (size_t lamp = 0; lamp < kLamps.size(); ++lamp)
    if (kLamps[lamp] == bonusSymbol) lamps.push_back(int(lamp));
  return lamps;
}

}  // namespace aubrith
