#pragma once

#include "engine/engine.h"

namespace lamp_ring {

// One lamp. Its level is that of the dark over it: 0 is lit. As a result it has a halo, and pulses above its
// neighbours.
class LightHnd : public Component {
 public:
  Ref<Panel> m_panel;
  Ref<Image> m_sptAlphaLight;
  Ref<Object> m_goShine, m_goResult;

  void setLightLv(float level);
  void setLightLvAndInit(float level);  // and no longer a result
  virtual void showIsResult();
  virtual Routine showHit(int flashTurn);
  FIELDS(m_panel, m_sptAlphaLight, m_goShine, m_goResult)

 private:
  Tween m_twnScale;
};

// A lamp without a prize. When the light stops on it, it opens.
class LightDoorHnd : public LightHnd {
 public:
  void showIsResult() override {}
  Routine showHit(int flashTurn) override;
};

}  // namespace lamp_ring
