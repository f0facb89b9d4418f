/*
 * Passes touch events on to handlers that game code assigns. Get finds or adds the listener of an
 * object and subscribes it to a touch; from then on each event goes through tell(), which looks
 * the handler up at that moment. Handlers can therefore be set or exchanged at any time after Get.
 * The drag components raise their events in the same way, straight from a touch.
 */
#include "framework/game/ui/listeners.h"

#include "engine/service/device.h"

REGISTER_COMPONENT(pX_UButtonListener)
REGISTER_COMPONENT(pX_UInputFieldListener)
REGISTER_COMPONENT(pX_UButtonBeginDrag)
REGISTER_COMPONENT(pX_UButtonDrag)
REGISTER_COMPONENT(Href_Text)

void PointerListener::listen(Touch& touch) {
  touch.click.add({this, [this] { tell(&PointerListener::onClick); }});
  touch.down.add({this, [this] { tell(&PointerListener::onDown); }});
  touch.enter.add({this, [this] { tell(&PointerListener::onEnter); }});
  touch.exit.add({this, [this] { tell(&PointerListener::onExit); }});
  touch.up.add({this, [this] { tell(&PointerListener::onUp); }});
}

void PointerListener::tell(VoidDelegate PointerListener::* handler) {
  // An empty handler is skipped, and hears() is asked at each event, so a button that becomes
  // unusable falls silent without unsubscribing.
  if (this->*handler && hears()) (this->*handler)(object());
}

Ref<pX_UButtonListener> pX_UButtonListener::Get(Ref<Object> go) {
  const Ref<Button> button = go->get<Button>();
  if (!button) {
    log::write(log::Failure, "This GameObject doesn't have the Button Component.");
    return {};
  }
  Ref<pX_UButtonListener> listener = go->get<pX_UButtonListener>();
  if (!listener) listener = go->add<pX_UButtonListener>();
  // An empty btn means that the listener isn't subscribed yet; repeated calls of Get for the same
  // button would otherwise subscribe it again.
  if (!listener->btn) listener->listen(*button);
  listener->btn = button;
  return listener;
}

// A field that can't be written in keeps its clicks to itself, so the listener has a touch of its own there.
Ref<pX_UInputFieldListener> pX_UInputFieldListener::Get(Ref<Object> go) {
  const Ref<TextField> field = go->get<TextField>();
  if (!field) {
    log::write(log::Failure, "This GameObject doesn't have the inputfield Component.");
    return {};
  }
  Ref<pX_UInputFieldListener> listener = go->get<pX_UInputFieldListener>();
  if (!listener) listener = go->add<pX_UInputFieldListener>();
  if (!listener->inputField) listener->listen(go->add<Touch>());
  listener->inputField = field;
  return listener;
}

// Takes the touch that the object already has and adds one only where there is none, so a
// begin-drag and a drag component can share it.
static Touch& touchOf(Object& o) {
  const Ref<Touch> touch = o.get<Touch>();
  return touch ? *touch : o.add<Touch>();
}
void pX_UButtonBeginDrag::onCreate() {
  touchOf(object()).dragBegin.add({this, [this] { onBeginDrage(); }});
}
void pX_UButtonDrag::onCreate() {
  touchOf(object()).drag.add({this, [this] { onDrage(); }});
}

void Href_Text::OnHrefClick(const std::string& url) { host::browse(url); }
