#include "framework/game/bars/bar_btn.h"

void BarBtn::listen(Component& bar, Ref<Button> b) {
  b->click.add({&bar, [this] { clicked = true; }});
}

void BetHold::listen(Component& bar, Ref<Button> b) {
  b->down.add({&bar, [this] {
    m_held = m_begun = true;
    m_secs = 0;
  }});
  b->up.add({&bar, [this] {
    m_held = false;
    m_secs = 0;
  }});
}

bool BetHold::step(BarBtn& b, bool atEnd) {
  const bool click = b.take() && !m_repeats;
  if (m_held && std::exchange(m_begun, false) && atEnd) m_held = false;
  if (m_held || m_repeats) m_secs += Clock::dt();
  if (!m_repeats) {
    if (m_held && m_secs >= 0.5f) {
      m_secs = 0;
      m_repeats = true;
    }
    return click;
  }
  if (!m_held) {
    m_secs = 0;
    m_repeats = false;
    return false;
  }
  if (m_secs < 0.2f) return false;
  m_secs = 0;
  return !b.locked;
}

void SpinPress::listen(Component& bar, BarBtn& spin) {
  spin.button->down.add({&bar, [this] {
    m_secs = 0;
    m_released = false;
  }});
  spin.button->up.add({&bar, [this] { m_released = std::exchange(m_secs, -1.f) >= 0; }});
  spin.button->click.add({&bar, [this, &spin] { spin.clicked |= std::exchange(m_released, false); }});
}

bool SpinPress::step() {
  if (m_secs < 0 || (m_secs += Clock::dt()) < 1) return false;
  m_secs = -1;
  return true;
}
