#pragma once

#include <array>

#include "games/fish/common/rules/fish_kind.h"

namespace fishing {

// Hands each new fish its order of drawing: the kinds lie in a fixed stack, and fifty fish of a kind follow each other
// before an order comes again. The order between two is their shadows'.
class FishLayerManager {
 public:
  int GetFishLayerOrder(enumFishKind);
  void ClearLayer() { m_handedOut = {}; }

  std::array<int32_t, TOTAL_FISH_KINDS> layers{};  // each kind's first order; 0: it has none
  FIELDS(layers)

 private:
  std::array<int, TOTAL_FISH_KINDS> m_handedOut{};
};

}  // namespace fishing
