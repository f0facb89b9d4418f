#include "engine/ui/foreground.h"

#include <algorithm>

#include "engine/core/clock.h"

REGISTER_COMPONENT(eng::Foreground)
REGISTER_COMPONENT(eng::StepsBack)

namespace eng {
namespace {

std::vector<const Foreground*>& all() {
  static std::vector<const Foreground*> them;
  return them;
}

}  // namespace

Foreground::Foreground() { all().push_back(this); }
Foreground::~Foreground() { std::erase(all(), this); }

bool Foreground::isShown() {
  return std::ranges::any_of(all(), [](const Foreground* one) {
    if (!one->object().active()) return false;
    const Ref<Panel> panel = one->object().get<Panel>();
    const Ref<Widget> own = one->object().get<Widget>();
    return (!panel || panel->alpha > 0) && (!own || (own->enabled() && own->color.a > 0));
  });
}

void StepsBack::onUpdate() {
  constexpr float kSpeed = 5;
  const Ref<Panel> screen = object().get<Panel>();
  screen->touchable = !Foreground::isShown();
  screen->alpha = std::clamp(screen->alpha + (screen->touchable ? kSpeed : -kSpeed) * Clock::dt(), 0.f, 1.f);
}

}  // namespace eng
