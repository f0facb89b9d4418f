/*
 * Turns touches into scene events: a long press is a delayed call that lifting the finger or
 * leaving the area cancels, a slice is judged on each step of a drag by itself, and a button hands
 * its tint on to other widgets.
 */
#include "platform_slots/tools/input_widgets.h"

REGISTER_COMPONENT(QEB_GAME_EX::EventTriggerPlus)
REGISTER_COMPONENT(QEB_GAME_EX::CVUI_ButtonPlus)
REGISTER_COMPONENT(QEB_GAME_EX::CVUI_ButtonEvent)
REGISTER_COMPONENT(QEB_GAME_EX::CVUI_SliceInputHandler)
REGISTER_COMPONENT(QEB_GAME_EX::SliceInputHandler)

namespace QEB_GAME_EX {

void CVUI_ButtonPlus::refresh() {
  Button::refresh();
  const Ref<Image> own = image ? image : object().get<Image>();
  for (const Ref<Widget>& other : m_OtherGraphicAry)
    if (own && other) other->tint = own->tint;
}

void CVUI_ButtonEvent::onCreate() {
  Touch& touch = *object().get<Touch>();
  touch.down.add({this, [this] {
    // A new press starts the wait afresh, so no earlier call is left to fire during it.
    cancelInvokes();
    invoke({this, [this] { OnDownLongEvent(); }}, delay);
  }});
  touch.up.add({this, &CVUI_ButtonEvent::cancelInvokes});
  touch.exit.add({this, &CVUI_ButtonEvent::cancelInvokes});
}

void CVUI_SliceInputHandler::onDrag(const Pointer& finger) {
  Touch::onDrag(finger);
  // Downward steps have a negative y: with a limit of 20, -25 triggers and -20 does not.
  if (-finger.delta.y > m_fSliceLimit) OnSliceTrigger();
}

void SliceInputHandler::AddToParentAndSetTransform(Ref<Object> parent, float limit) {
  object().setParent(parent, Keep::Local);
  object().setPos({0, 30});
  object().setScale({1, 1, 1});
  object().setSize({846, 434});
  m_fSliceLimit = limit;
}

}  // namespace QEB_GAME_EX
