/*
 * Adds a growing even offset to a kind's first drawing order.
 */
#include "games/fish/common/sea/fish_layer_manager.h"

#include "games/fish/common/stage/debug.h"

namespace fish {

int FishLayerManager::GetFishLayerOrder(enumFishKind kind) {
  constexpr int ORDER_RANGE = 100, ORDER_STEP = 2;
  const auto layer = size_t(Unmarked(kind));
  if (layer >= layers.size() || layers[layer] == 0) {
    Debug::Log(Debug::ERROR, "LayerMgr - not found the fish layer: {0}", enumName(kind));
    return 0;
  }
  // The 51st fish gets 50 * 2 % 100 = 0, the first order again.
  return layers[layer] + m_handedOut[Unmarked(kind)]++ * ORDER_STEP % ORDER_RANGE;
}

}  // namespace fish
