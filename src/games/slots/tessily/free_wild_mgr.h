#pragma once

#include "games/slots/tessily/wheel_mgr.h"

namespace TSL {

// The wilds of a free spin that lie within its longest win: one after the other each shows its reel's multiplier, and a
// reel that is all wild does so as one. Twice has the colour of the chosen mode; three is green, four blue, five red.
class TSL_FreeWildMgr : public Component {
 public:
  Ref<TSL_WheelMgr> WheelMgr;
  Ref<Object> m_goShape;  // an Image with a Label below it
  Ref<Object> m_goFreeWild;
  std::vector<Ref<Picture>> m_vecWholeReel;  // by mode

  Routine SetFreeWildData(int32_t mode, std::vector<uint8_t> multipliers, std::vector<Slot_LineInfo>);
  void ClearFreeWild();

  FIELDS(WheelMgr, m_goShape, m_goFreeWild, sized(m_vecWholeReel, 3))

 private:
  void show(int entry, Ref<Picture>, int multiplier);
};

}  // namespace TSL
