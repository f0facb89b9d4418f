#pragma once

#include "games/slots/tessily/wheel_mgr.h"

namespace TSL {

// The phoenix who turns whole reels wild while they spin: her feathers fall over all of them, the reels that she has
// chosen catch fire, and then run on with wilds only.
class TSL_FeatureWildMgr : public Component {
 public:
  Ref<TSL_WheelMgr> WheelMgr;
  Ref<Object> m_FeathersGroup;                    // with the animator of her flight
  std::vector<Ref<Object>> m_FeatureEffectGroup;  // by reel

  Routine ShowFeatureWild(bool isMain);           // ends at once unless the reels' feature has such a reel
  void Clear(const std::vector<Slot_ReelData>&);  // the reels get these strips back

  FIELDS(WheelMgr, m_FeathersGroup, sized(m_FeatureEffectGroup, slot::kReels))
};

}  // namespace TSL
