#include "games/table/ludmire/boards/logo.h"

#include <algorithm>

REGISTER_COMPONENT(ludmire::Logo)

namespace ludmire {

void Logo::flash(bool be) {
  m_jobFlash.stop();
  m_tw.kill();
  if (be) m_jobFlash = start(flashLogo());
}

void Logo::onUpdate() {
  if (!m_jobFlash.running()) m_logoContainer->alpha *= std::max(0.0f, 1 - Clock::dt() / logoFadout2Time);
}

Routine Logo::flashLogo() {
  m_logoContainer->alpha = 0;
  for (;;) {
    co_await seconds(LogoFlashHide);
    co_await (m_tw = tween::fade(m_logoContainer, 1, fadeTime));
    co_await seconds(LogoFlashShow);
    co_await (m_tw = tween::fade(m_logoContainer, 0, fadeTime));
  }
}

}  // namespace ludmire
