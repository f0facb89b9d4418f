#include "lobby/widgets/lobby_widgets.h"

#include <algorithm>

#include "engine/service/device.h"
#include "framework/game/ui/screen_fit.h"

REGISTER_COMPONENT(SpriteAdapter)
REGISTER_COMPONENT(ParticleFlashCtrl)
REGISTER_COMPONENT(ButtonEx)

void SpriteAdapter::onStart() { m_ItemRect = object().size(); }

void SpriteAdapter::onUpdate() {
  const Vec2 room = object().parent()->size();
  const Vec2 scale{room.x / m_ItemRect.x, room.y / m_ItemRect.y};
  if (scale == m_CurrentScale) return;
  m_CurrentScale = scale;
  object().setScale({scale.x, scale.y, 1});
}

void ParticleFlashCtrl::onStart() {
  constexpr float kWide = 16.f / 9, kNarrow = 1.5f;
  const auto design = pX_CameraAspect::Instance();
  const float screen = device().screen.x / device().screen.y;
  if (screen > kWide)
    m_v3SizeOri = m_v3SizeOri * (kWide / screen);
  else
    m_v3SizeOri =
        m_v3SizeOri + m_v3Size_C * ((kWide - std::max(screen, design->m_fW / design->m_fH)) / (kWide - kNarrow));
  object().setScale(m_v3SizeOri);
}

void ButtonEx::onDown(const Pointer& p) {
  Button::onDown(p);
  m_BtnText->object().setPos(m_BtnText->object().pos() + Vec3{0, -2});
}

void ButtonEx::onUp(const Pointer& p) {
  Button::onUp(p);
  m_BtnText->object().setPos(m_BtnText->object().pos() + Vec3{0, 2});
}
