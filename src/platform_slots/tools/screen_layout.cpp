/*
 * Fits objects to the screen's shape and to the size of their text. The screen resizers compare
 * the ratio of the sides with fixed bounds and, where it is out of the ordinary, apply offsets and
 * scales on top of the object's present transform. CanvasScalerEx instead works out an absolute
 * scale from a reference resolution. The text helpers go by the label's preferred size: one
 * shrinks the object to fit, the other resizes it whenever the text changes.
 */
#include "platform_slots/tools/screen_layout.h"

#include <algorithm>

#include "engine/service/device.h"

REGISTER_COMPONENT(QEB_GAME_EX::PlatformAdjustment)
REGISTER_COMPONENT(QEB_GAME_EX::ScreenResize)
REGISTER_COMPONENT(QEB_GAME_EX::ScreenResize_Straight)
REGISTER_COMPONENT(QEB_GAME_EX::BackgroundResizeWith4to3)
REGISTER_COMPONENT(QEB_GAME_EX::CanvasScalerEx)
REGISTER_COMPONENT(QEB_GAME_EX::SortSpritesOrder)
REGISTER_COMPONENT(QEB_GAME_EX::TextAutoFitRectSize)
REGISTER_COMPONENT(QEB_GAME_EX::AutoLayoutWithDynamicText)

namespace QEB_GAME_EX {

void PlatformAdjustment::Init(Vec2 offset, float scale) {
  for (const Ref<Object>& moved : m_ScaleAndMoveGameObjectAry) {
    moved->setScale(moved->scale() * scale);
    moved->setPos(moved->pos() + vec3(offset));
  }
}

bool ScreenResize::CheckSizeChange() const {
  const float ratio = device().screen.x / device().screen.y;
  // Width by height: 2048 x 1536 gives 1.33 and 2400 x 1080 gives 2.22, which both count, while
  // 1920 x 1080 with 1.78 doesn't.
  return device().model == "Nokia N1" || ratio <= 1.44f || ratio >= 2.16f;
}

// For upright screens the ratio is height by width: 1080 x 2400 gives 2.22 and counts, 1080 x 1920
// doesn't.
bool ScreenResize_Straight::CheckSizeChange() const { return device().screen.y / device().screen.x > 2; }

void ScreenResize::onEnable() {
  if (!CheckSizeChange()) return;
  Resize();
  CustomizedResize();
}

void ScreenResize::Resize() {
  object().setPos(object().pos() + m_RelativePosition);
  object().setTurn(object().turn() * turnBy(m_RelativeRotation));
  object().setScale(object().scale() * m_RelativeScale);
}

void BackgroundResizeWith4to3::onEnable() {
  // Ordering the sides first makes the test hold for upright and lying screens alike.
  const auto [shorter, longer] = std::minmax(device().screen.x, device().screen.y);
  if (longer / shorter <= 1.35f) object().setScale(object().scale() * m_ScreenResize->m_RelativeScale);
}

void CanvasScalerEx::Resize() {
  const auto screen = object().above<Screen>();
  // This comes before the size is read, so that whatever it changes is counted.
  if (screen) screen->fit();
  const Vec2 size = screen ? screen->object().size() : device().screen, reference = m_ReferenceResolution;
  // The larger factor covers the screen on both axes and may run over on one: 2400 x 1080 against
  // 1920 x 1080 gives 1.25, not 1. A reference without a size leaves the scale at 1.
  const float scale = reference.x > 0 && reference.y > 0 ? std::max(size.x / reference.x, size.y / reference.y) : 1;
  object().setScale({scale, scale, scale});
  if (const float ratio = size.x / size.y; ratio >= 1.33f && ratio <= 1.4f)
    object().setPos(vec3(m_TraditionalPosition));
}

void SortSpritesOrder::GetSpriteRenderers() {
  m_OrderAry.clear();
  for (const Ref<Widget>& widget : object().below<Widget>()) m_OrderAry.emplace_back(widget, widget->depth);
}

void SortSpritesOrder::PlusOrderIndex(int above) {
  // Adding to the depth stored by GetSpriteRenderers() keeps calls from piling up: 10 and then 20
  // ends at 20 above, not 30. Widgets added since then are left alone until it runs again.
  for (const auto& [widget, depth] : m_OrderAry) widget->depth = depth + above;
}

void TextAutoFitRectSize::DoAutoFit() {
  m_Text->overflow = Label::Run;  // or it would shrink twice
  const float room = object().size().x, need = m_Text->preferred().x;
  // With room for 200 and a need of 250 the scale is multiplied by 0.8; a text that fits is never
  // enlarged.
  if (room < need) object().setScale(object().scale() * (room / need));
}

void AutoLayoutWithDynamicText::onUpdate() {
  if (m_Text->text != m_TextLastStr) OnChange();
}

void AutoLayoutWithDynamicText::OnChange() {
  m_TextLastStr = m_Text->text;
  const Vec2 now = object().size(), wanted = m_Text->preferred() + m_OffsetVect;
  // A side of 0 stays as it is: a size of 300 x 0 with 420 x 60 wanted becomes 420 x 0.
  object().setSize({now.x > 0 ? wanted.x : now.x, now.y > 0 ? wanted.y : now.y});
}

}  // namespace QEB_GAME_EX
