#pragma once

#include <bitset>

#include "games/slots/common/rules/face.h"

namespace TSL {

// What a spin has beside its symbols, in the order of the reels.
struct Feature {
  static constexpr int32_t kShortestRun = 3;

  slot::Face m_vecGoldMatrix_Bf = slot::Face(slot::kCells), m_vecGoldMatrix_Af = m_vecGoldMatrix_Bf;
  std::bitset<slot::kReels> m_vecHitWild{};
  int range = 0;  // the first reel of the golden run
  int32_t m_iFeatureLine = 0, m_iFeatureWin = 0;

  bool wins() const { return m_iFeatureLine >= kShortestRun; }
};

}  // namespace TSL
