#pragma once

#include "engine/engine.h"

// The bar of the golden symbols, which comes over the reels when the gold-symbol level changes.
class GV_ActiveMgr : public Component {
 public:
  Ref<Object> m_rtActiveObjRoot, m_goWheelDark;

  void ShowActiveBar();  // for two seconds
  void HideActiveBar();

  FIELDS(m_rtActiveObjRoot, m_goWheelDark)

 protected:
  void onCreate() override;

 private:
  void slideTo(float height);
};
