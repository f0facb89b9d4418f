#include "engine/ui/foreground.h"

#include <algorithm>

#include "engine/core/clock.h"
#include "engine/ui/touch.h"

REGISTER_COMPONENT(eng::HoldsNews)
REGISTER_COMPONENT(eng::Foreground)
REGISTER_COMPONENT(eng::StepsBack)

namespace eng {
namespace {

template <class T>
std::vector<const T*>& all() {
  static std::vector<const T*> them;
  return them;
}

bool isSeen(const Object& active) {
  const Ref<Panel> panel = active.get<Panel>();
  const Ref<Widget> own = active.get<Widget>();
  return (!panel || panel->alpha > 0) && (!own || (own->enabled() && own->color.a > 0));
}

}  // namespace

Foreground::Foreground() { all<Foreground>().push_back(this); }
Foreground::~Foreground() { std::erase(all<Foreground>(), this); }

bool Foreground::isShown() {
  return std::ranges::any_of(all<Foreground>(),
                             [](const Foreground* one) { return one->object().active() && isSeen(one->object()); });
}

HoldsNews::HoldsNews() { all<HoldsNews>().push_back(this); }
HoldsNews::~HoldsNews() { std::erase(all<HoldsNews>(), this); }

bool HoldsNews::holds() const { return isSeen(object()); }
bool HoldsNews::isShown() {
  return std::ranges::any_of(all<HoldsNews>(),
                             [](const HoldsNews* one) { return one->object().active() && one->holds(); });
}

void StepsBack::onUpdate() {
  constexpr float kSpeed = 5;
  const Ref<Panel> screen = object().get<Panel>();
  screen->touchable = !Foreground::isShown();
  screen->alpha = std::clamp(screen->alpha + (screen->touchable ? kSpeed : -kSpeed) * Clock::dt(), 0.f, 1.f);
}

}  // namespace eng
