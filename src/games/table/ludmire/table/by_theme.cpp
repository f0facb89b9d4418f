#include "games/table/ludmire/table/by_theme.h"

#include "games/table/ludmire/table/game_app.h"

REGISTER_COMPONENT(ludmire::ByTheme)

namespace ludmire {

void ByTheme::onUpdate() {
  const Ref<Object> shown = m_objects.at(size_t(app->theme));
  for (const auto& one : m_objects) one->setActive(one == shown);
}

}  // namespace ludmire
