/*
 * Plays an entrance for the child objects. onCreate keeps their place, scale and alpha, onEnable
 * hides them, onUpdate works out each frame from the kept values and onDisable restores them.
 */
#include "framework/game/show/win_parts.h"

#include <algorithm>
#include <cmath>

REGISTER_COMPONENT(WinParts)

void WinParts::onCreate() {
  for (const Ref<Object>& o : object().children()) {
    const auto look = o->get<Widget>();
    m_parts.push_back({o, look, o->pos(), o->scale(), look ? look->color.a : 1});
  }
}

void WinParts::onEnable() {
  m_fNow = 0;
  for (Part& p : m_parts) {
    p.object->setScale({});
    if (p.look) p.look->color.a = 0;  // translated words take the first letter's colour before its turn has come
  }
}

void WinParts::onUpdate() {
  m_fNow += Clock::dt();
  int i = 0;
  for (Part& p : m_parts) {
    // With the default step the third part starts 2 * 0.06 = 0.12 s after the first.
    const float since = m_fNow - m_fDelay - m_fStep * float(i++);
    if (since < 0) continue;
    const float way = std::min(since / m_fTime, 1.f);
    p.object->setScale(p.scale * (m_fFrom + (1 - m_fFrom) * ease(Ease::OutBack, way)));
    if (p.look) p.look->color.a = p.alpha * std::min(way * 3, 1.f);
    // Grows from 0 to 1 during a second m_fTime, so the wave swells instead of jumping in.
    const float calm = std::clamp(since / m_fTime - 1, 0.f, 1.f);
    p.object->setPos(p.pos + Vec3{0, calm * m_fWave * std::sin(3.4f * m_fNow - 0.55f * float(i))});
  }
}

void WinParts::onDisable() {
  for (Part& p : m_parts) {
    p.object->setPos(p.pos);
    p.object->setScale(p.scale);
    if (p.look) p.look->color.a = p.alpha;
  }
}
