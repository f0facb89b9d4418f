#pragma once

#include <map>
#include <vector>

#include "games/fish/common/rules/fish_kind.h"

namespace fish {

// Hands each new fish its order of drawing: the kinds lie in a fixed stack, and fifty fish of a kind follow each other
// before an order comes again. The order between two is their shadows'.
class FishLayerManager {
 public:
  int GetFishLayerOrder(enumFishKind);
  void ClearLayer() { m_handedOut.clear(); }

  std::vector<int32_t> layers;  // each kind's first order; 0: it has none
  FIELDS(layers)

 private:
  std::map<enumFishKind, int> m_handedOut;
};

}  // namespace fish
