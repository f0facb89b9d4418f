#pragma once

#include "engine/engine.h"

namespace wobblin {

// All of the table, which a heavy blow shakes.
class ViewRootContainer : public Component {
 public:
  void PlayWukonPrizeEffect() { shake(0.05f, 0.35f); }
  void PlayBaseBallEffect() { shake(0.08f, 0.4f); }
  void PlayBigBanEffect() { shake(0.12f, 0.5f); }
  METHODS(PlayWukonPrizeEffect, PlayBaseBallEffect, PlayBigBanEffect)

 private:
  void shake(float by, float secs) {
    if (!m_tw.running()) m_tw = tween::punch(&object(), {by, by, 0}, secs, 3, 0.5f);
  }
  Tween m_tw;
};

}  // namespace wobblin
