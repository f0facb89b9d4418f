#pragma once

#include <optional>

#include "engine/engine.h"
#include "engine/ui/veil.h"

namespace fish {

// The darkness of a dark level, with a hole around each fish that shines: the king's, and three for lesser ones. All
// holes breathe.
class LightMask : public Veil {
 public:
  static constexpr size_t kKing = 0, kLights = 4;

  void ToggleLightMask(bool isOn, float fadeSeconds = 0);
  void SetLightMask(size_t light, Vec2 position, float intensity);  // nothing while it is off
  void ResetLightMask() { m_lights[kKing] = {}; }
  std::optional<size_t> takeLight();  // none: all are taken
  void freeLight(size_t light) { m_lights.at(light) = {}; }

  FIELDS_ON(Veil, lightRadiusRange, speed)

 protected:
  void onUpdate() override;

 private:
  struct Light {
    Vec2 at;
    float intensity = 0;
    bool isTaken = false;
  };
  Vec2 lightRadiusRange;  // at an intensity of 1
  float speed = 1;
  std::array<Light, kLights> m_lights;
  std::optional<float> m_dark;  // its colour's alpha in the scene
  Tween m_fade;
};

}  // namespace fish
