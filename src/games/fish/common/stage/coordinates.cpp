/*
 * Fits the canvas to the screen's shape and maps the field onto it.
 */
#include "games/fish/common/stage/coordinates.h"

#include <algorithm>

#include "engine/service/device.h"

REGISTER_COMPONENT(fish::BD2Plus_Coordinates)
REGISTER_COMPONENT(fish::WideGround)

namespace fish {

float AutoScreenSize::TargetScreenRatio() {
  const Vec2 screen = device().screen;
  // Long side by short, so a screen held upright counts the same; the 1 avoids dividing by zero.
  return std::max(screen.x, screen.y) / std::max(1.f, std::min(screen.x, screen.y));
}

void BD2Plus_Coordinates::onUpdate() {
  // At 2560 x 1080 the scale is 4/3, so the height is 540 and the width stays 1280.
  object().get<Screen>()->height = AutoScreenSize::REFERENCE_HEIGHT / AutoScreenSize::ScreenScale();
}

Vec2 BD2Plus_Coordinates::WorldToCanvas(Vec2 world) const {
  const Vec2 view = m_GameCamera->toView(vec3(world)), size = object().size();
  return {(view.x - 0.5f) * size.x, (view.y - 0.5f) * size.y};
}

}  // namespace fish
