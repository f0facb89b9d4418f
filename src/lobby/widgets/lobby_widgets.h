#pragma once

#include "engine/engine.h"

// A picture that stretches with its parent, however large it was drawn.
class SpriteAdapter : public Component {
 public:
  bool needsRect() const override { return true; }

 protected:
  void onStart() override;
  void onUpdate() override;

 private:
  Vec2 m_CurrentScale, m_ItemRect;
};

// The sparkle around the logo: its size follows the shape of the screen.
class ParticleFlashCtrl : public Component {
 public:
  Vec3 m_v3SizeOri{0.82f, 0.82f, 0.82f};  // on a screen of 16:9
  Vec3 m_v3Size_C{0.15f, 0, 0.18f};       // more on one of 3:2
  FIELDS(m_v3SizeOri, m_v3Size_C)

 protected:
  void onStart() override;
};

// A button whose caption sinks with it.
class ButtonEx : public Button {
 public:
  Ref<Label> m_BtnText;
  FIELDS_ON(Button, m_BtnText)

 protected:
  void onDown(const Pointer&) override;
  void onUp(const Pointer&) override;
};
