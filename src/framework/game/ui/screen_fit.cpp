#include "framework/game/ui/screen_fit.h"

#include <algorithm>
#include <cmath>

#include "engine/draw/camera.h"
#include "engine/scene/scene.h"
#include "engine/service/device.h"

static bool isUpright() { return device().screen.y > device().screen.x; }

void pX_CameraAspect::onCreate() {
  s_instance = this;
  if (m_fW == 0) m_fW = 960;
  if (m_fH == 0) m_fH = 640;
  const float rate = m_fW / m_fH;
  m_bChgAspect = camera().ratio() < rate;
  if (m_bChgAspect) camera().aspect = rate;
}
Camera& pX_CameraAspect::camera() const { return *object().get<Camera>(); }

void PX_BlackBlockImage::onStart() {
  const Vec2 pixels = device().screen;
  const float high = height(), wide = high / pixels.y * pixels.x, design = high * m_fRatio;
  const float x = (wide + design) / 4;  // the middle between the design's edge and the screen's
  const float y = object().pos().y;
  m_RectTF->setSize({std::trunc(m_fOffset + (wide - design) / 2), std::trunc(high + 100)});
  placed().setPos({m_bLeft ? -x : x, y, 0});
  setEnabled(false);
}

void PX_ObjectScale::onEnable() {
  const auto [small, large] = std::minmax({m_ReferenceResolution.x, m_ReferenceResolution.y});
  m_ReferenceResolution = isUpright() ? Vec2{small, large} : Vec2{large, small};
  Refresh();
}
void PX_ObjectScale::Refresh() {
  Ref<Screen> root;
  for (Ref<Object> o = object().parent(); o; o = o->parent())
    if (const auto screen = o->get<Screen>()) root = screen;
  if (!root) return;
  const Vec2 size = root->object().size();
  const float scale = std::min(size.x / m_ReferenceResolution.x, size.y / m_ReferenceResolution.y);
  object().setScale({scale, scale, 1});
}

void ShrinkToScreen::onEnable() {
  const float scale = std::min(1.f, object().above<Screen>()->object().size().x / width);
  object().setScale({scale, scale, 1});
}

void pX_UIGameObjScreenScale::onStart() {
  setEnabled(false);
  CheckScreenScale();
}
void pX_UIGameObjScreenScale::CheckScreenScale() {
  const Vec2 pixels = device().screen;
  Vec3 scale = object().scale();
  scale.x *= DEF_SCREEN_SIZE.y / pixels.y * (pixels.x / DEF_SCREEN_SIZE.x);
  object().setScale(scale);
}

void pX_UISpriteScreenScale::onStart() {
  setEnabled(false);
  CheckScreenScale();
}
void pX_UISpriteScreenScale::CheckScreenScale() {
  const Ref<Object> canvas = scene::find("Canvas");
  if (!canvas) return;
  const Vec2 own = object().get<Image>()->picture->size, whole = canvas->size();
  const float unit = canvas->scale().x;
  const Vec3 scale = object().scale();
  object().setScale({scale.x * whole.x / own.x / unit, scale.y * whole.y / own.y / unit, scale.z});
}

void PX_UIRotationAdjust::onStart() {
  host::turned.add({this, &PX_UIRotationAdjust::UpdateUI});
  UpdateUI();
}
void PX_UIRotationAdjust::UpdateUI() {
  if (m_isPortraitNow == isUpright()) return;
  m_isPortraitNow = !m_isPortraitNow;
  if (m_RotateUI) object().setAngles(object().angles() + Vec3{0, 0, m_isPortraitNow ? -90.f : 90.f});
  if (m_FixedScaler) swapReference();
}
void PX_UIRotationAdjust::swapReference() {
  const Ref<Screen> screen = object().get<Screen>();
  if (!screen || screen->minWidth <= 0)
    return log::write(log::Failure, object().path() + " has no Screen with a height and a least width to swap");
  const auto [small, large] = std::minmax({screen->minWidth, screen->height});
  screen->minWidth = m_isPortraitNow ? small : large;
  screen->height = m_isPortraitNow ? large : small;
}

void pX_ScrollCntrHigh::onStart() {
  ResetHigh();
  setEnabled(false);
}
void pX_ScrollCntrHigh::ResetHigh() {
  const auto rows = float(object().children().size());
  object().setSize({object().size().x, std::max(0.f, m_fHigh * rows + m_fSpacing * (rows - 1))});
}

REGISTER_COMPONENT(pX_CameraAspect)
REGISTER_COMPONENT(PX_BlackBlockImage)
REGISTER_COMPONENT(PX_BlackBlockScaler)
REGISTER_COMPONENT(PX_ObjectScale)
REGISTER_COMPONENT(ShrinkToScreen)
REGISTER_COMPONENT(pX_UIGameObjScreenScale)
REGISTER_COMPONENT(pX_UISpriteScreenScale)
REGISTER_COMPONENT(PX_UIRotationAdjust)
REGISTER_COMPONENT(pX_ScrollCntrHigh)
