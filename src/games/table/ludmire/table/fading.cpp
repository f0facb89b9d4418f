#include "games/table/ludmire/table/fading.h"

#include "games/table/ludmire/table/game_app.h"

REGISTER_COMPONENT(ludmire::Fading)
REGISTER_COMPONENT(ludmire::ByTheme)

namespace ludmire {

Ref<Panel> Fading::take(bool be) {
  m_tween.kill();
  m_shown = be;
  const Ref<Panel> panel = object().get<Panel>();
  panel->touchable = be;
  return panel;
}

void Fading::show(bool be) { take(be)->alpha = be; }

Tween Fading::fade(bool be) { return m_tween = tween::fade(take(be), be, m_secs); }

void ByTheme::onUpdate() {
  const Ref<Object> shown = m_objects.at(size_t(app->theme));
  for (const auto& one : m_objects) one->setActive(one == shown);
}

}  // namespace ludmire
