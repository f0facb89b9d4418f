/*
 * Fades the veil in and out, and rebuilds its list of holes each frame from the four lights. A
 * fish's light is taken, moved by SetLightMask and freed again; the king's has a fixed place and
 * is never handed out.
 */
#include "games/fish/common/stage/light_mask.h"

#include <cmath>

REGISTER_COMPONENT(fish::LightMask)

namespace fish {

void LightMask::ToggleLightMask(bool isOn, float fadeSeconds) {
  // Remembered once, before a fade can change it, as the alpha that later calls return to.
  if (!m_dark) m_dark = color.a;
  m_fade.kill();
  if (isOn) ResetLightMask();
  // Only a hidden veil starts from clear; one that is still fading out turns back from where it
  // is.
  if (fadeSeconds > 0 && isOn && !object().activeSelf()) color.a = 0;
  if (fadeSeconds == 0) color.a = *m_dark;
  object().setActive(isOn || fadeSeconds > 0);
  if (fadeSeconds > 0)
    m_fade =
        tween::fade(this, isOn ? *m_dark : 0, fadeSeconds).onDone({this, [this, isOn] { object().setActive(isOn); }});
}

void LightMask::SetLightMask(size_t light, Vec2 position, float intensity) {
  if (!object().activeSelf()) return;
  m_lights.at(light).at = position;
  m_lights[light].intensity = intensity;
}

std::optional<size_t> LightMask::takeLight() {
  for (size_t light = kKing + 1; light < kLights; ++light)
    if (!std::exchange(m_lights[light].isTaken, true)) return light;
  return {};
}

void LightMask::onUpdate() {
  const auto breath = float(std::sin(Clock::real()) * speed + 1) / 2;
  const float radius = lerp(lightRadiusRange.x, lightRadiusRange.y, breath);
  holes.clear();
  // The root makes a hole's area, not its radius, grow with the intensity: 4 gives twice the
  // radius, and 0 gives none.
  for (const Light& light : m_lights) holes.push_back({light.at, radius * std::sqrt(light.intensity)});
}

}  // namespace fish
