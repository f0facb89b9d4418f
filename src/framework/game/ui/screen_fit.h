#pragma once

#include "engine/engine.h"
#include "engine/service/device.h"

namespace eng {
struct Camera;
}

// What fits scenes of one designed size to any screen, once, when it starts. Scenes made with anchors need none of it.

// Beside the scene's Camera: a screen narrower than the design shows its whole width, stretched.
class pX_CameraAspect : public Component {
 public:
  float m_fW = 0, m_fH = 0;  // the design's size; 0: 960 and 640
  bool m_bChgAspect = false;
  static Ref<pX_CameraAspect> Instance() { return s_instance; }
  Camera& camera() const;
  FIELDS(m_fW, m_fH)

 protected:
  void onCreate() override;

 private:
  static inline Ref<pX_CameraAspect> s_instance;
};

// Covers what a wide screen shows beside the designed picture, on one of its sides.
class PX_BlackBlockImage : public Component {  // on a Screen 1000 units high
 public:
  Ref<Object> m_RectTF;   // the bar
  float m_fRatio = 1.5f;  // the design's width over its height
  float m_fOffset = 0;    // more width
  bool m_bLeft = false;
  FIELDS(m_RectTF, m_fRatio, m_fOffset, m_bLeft)

 protected:
  void onStart() override;
  virtual float height() const { return 1000; }
  virtual Object& placed() const { return *m_RectTF; }
};
class PX_BlackBlockScaler : public PX_BlackBlockImage {  // on one 720 units high; its own object moves
 protected:
  float height() const override { return 720; }
  Object& placed() const override { return object(); }
};

// Scales its object so that what was drawn for the reference size fits the Screen around it.
class PX_ObjectScale : public Component {
 public:
  Vec2 m_ReferenceResolution{1280, 720};
  void Refresh();
  FIELDS(m_ReferenceResolution)

 protected:
  void onEnable() override;
};

// Shrinks its object on screens that are narrower than what stands on it, as those that are held upright.
class ShrinkToScreen : public Component {
 public:
  float width = 0;
  FIELDS(width)

 protected:
  void onEnable() override;
};

// Stretches its object sideways by how much wider the screen is than the design.
class pX_UIGameObjScreenScale : public Component {
 public:
  Vec2 DEF_SCREEN_SIZE{960, 640};
  void CheckScreenScale();
  FIELDS(DEF_SCREEN_SIZE)

 protected:
  void onStart() override;
};

// Stretches its Image over the whole of the Screen called "Canvas".
class pX_UISpriteScreenScale : public Component {
 public:
  void CheckScreenScale();

 protected:
  void onStart() override;
};

// Follows the slot platform when it turns the screen.
class PX_UIRotationAdjust : public Component {
 public:
  bool m_RotateUI = false;     // turns its object by a quarter
  bool m_FixedScaler = false;  // swaps height and least width of the Screen beside it
  FIELDS(m_RotateUI, m_FixedScaler)

 protected:
  void onStart() override;

 private:
  void UpdateUI();
  void swapReference();
  bool m_isPortraitNow = false;
};

// Gives a list's content the height of its rows. For whoever adds or removes some: ResetHigh().
class pX_ScrollCntrHigh : public Component {
 public:
  float m_fHigh = 0, m_fSpacing = 0;
  void ResetHigh();
  FIELDS(m_fHigh, m_fSpacing)

 protected:
  void onStart() override;
};
