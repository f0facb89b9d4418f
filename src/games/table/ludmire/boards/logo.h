#pragma once

#include "engine/engine.h"

namespace ludmire {

// The machine's name, which comes and goes while a round is awaited.
class Logo : public Component {
 public:
  void flash(bool be);
  FIELDS(m_logoContainer, LogoFlashShow, LogoFlashHide, fadeTime, logoFadout2Time)

 protected:
  void onUpdate() override;

 private:
  Routine flashLogo();

  Ref<Panel> m_logoContainer;
  float LogoFlashShow = 2.6f, LogoFlashHide = 0.25f, fadeTime = 0.5f, logoFadout2Time = 0.1f;
  Run m_jobFlash;
  Tween m_tw;
};

}  // namespace ludmire
