#include "lobby/icons/icon_glint.h"

#include <cmath>
#include <numbers>

REGISTER_COMPONENT(IconGlint)

void IconGlint::onUpdate() {
  constexpr double kEvery = 3.6, kLasts = 0.7, kUnitsPerSecond = 700;
  constexpr float kHop = 9, kShineWay = 260;
  const Vec3 at = object().parent()->worldPos();
  const double waves = (Clock::real() - (at.x - at.y) / kUnitsPerSecond) / kEvery;
  const float passed = std::min(float((waves - std::floor(waves)) * kEvery / kLasts), 1.f);
  object().setPos({m_rest.x, m_rest.y + kHop * std::sin(passed * std::numbers::pi_v<float>), m_rest.z});
  m_shine->setPos({(passed < 1 ? passed - 0.5f : 1) * kShineWay, 0});  // in the end beside the glass
}
