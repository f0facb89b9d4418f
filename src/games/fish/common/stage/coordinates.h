#pragma once

#include "engine/draw/camera.h"
#include "engine/engine.h"

namespace fish {

// How much wider than 16:9 the screen is.
struct AutoScreenSize {
  static constexpr float REFERENCE_WIDTH = 1280, REFERENCE_HEIGHT = 720;
  static float ReferenceScreenRatio() { return REFERENCE_WIDTH / REFERENCE_HEIGHT; }
  static float TargetScreenRatio();
  static float ScreenScale() { return TargetScreenRatio() / ReferenceScreenRatio(); }
};

// Widens what it stands on with the screen.
class WideGround : public Component {
 protected:
  void onUpdate() override { object().setScale({AutoScreenSize::ScreenScale(), 1, 1}); }
};

// Stands on the canvas, keeps it 1280 wide on every screen, and converts between it and the field. The canvas has a
// camera of its own, which neither turns nor shakes: whatever stands on it is upright for every seat.
class BD2Plus_Coordinates : public Component {
 public:
  Vec2 WorldToCanvas(Vec2 world) const;
  Vec2 screenToWorld(Vec2 pixels) const { return vec2(m_GameCamera->toWorld(pixels)); }
  Vec2 placeOf(const Object& onCanvas) const { return vec2(object().toLocal(onCanvas.worldPos())); }

  FIELDS(m_GameCamera)

 protected:
  void onCreate() override { onUpdate(); }
  void onUpdate() override;

 private:
  Ref<Camera> m_GameCamera;
};

}  // namespace fish
