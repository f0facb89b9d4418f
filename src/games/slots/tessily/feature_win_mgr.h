#pragma once

#include "games/slots/tessily/wheel_mgr.h"

namespace TSL {

class TSL_GoldenJpPool;

// The win of three to five golden reels in a row: reels that were golden in part fill up, a frame marks the run, and
// the amount stands over it while the other reels are dark. Five take the golden pool.
class TSL_FeatureWinMgr : public Component {
 public:
  static constexpr int32_t kChannel = 4;

  Ref<TSL_WheelMgr> WheelMgr;
  Ref<TSL_GoldenJpPool> GoldenJpPool;
  Ref<Object> m_goHintFrame;
  Ref<Object> m_goGroup;  // its animator has a state for each length
  Ref<Label> m_txtWinNum;
  std::vector<Ref<Object>> m_goDarkMask;  // by reel
  float m_fReelWidth = 150;

  Routine SetWinType(Callback<void()> AddMoney);  // of the reels' feature
  void Clear();

  FIELDS(WheelMgr, GoldenJpPool, m_goHintFrame, m_goGroup, m_txtWinNum, sized(m_goDarkMask, slot::kReels), m_fReelWidth)

 private:
  Routine ShowGoldenBg();
  void place(Object&, float margin) const;
};

}  // namespace TSL
