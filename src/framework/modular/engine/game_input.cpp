/*
 * Turns the mouse or the first finger into calls on the registered receivers. In each tick the
 * driver works out one state and a point; the module then notes when a press began or ended and
 * passes the state on. Those two times give the length of a press and tell a double click from a
 * single one.
 */
#include "framework/modular/engine/game_input.h"

#include <algorithm>

#include "framework/modular/core/globals.h"

namespace plexaMobile::Input {
namespace {

// The editor's mouse: a press that comes onto a widget is over, and one that leaves it begins anew.
struct StandaloneDriver : InputDriver {
  void Tick() override {
    constexpr float kLeastMove = 32;  // pixels in one frame
    const Pointer mouse = input::pointer();
    // Still the last frame's state. A press that went onto a widget left None there, so its
    // release gives None and not Up.
    const bool pressed = state != InputState::None && state != InputState::Up;
    // Kept up to date without a press too, so a move is measured from the frame before: 100 to 110
    // is a Hold, 110 to 200 a Move.
    const Vec2 before = std::exchange(point, mouse.pos);
    if (!mouse.held)
      state = pressed ? InputState::Up : InputState::None;
    else if (input::overWidget(mouse.id))
      state = InputState::None;
    else if (!pressed)
      state = InputState::Down;
    else
      state = distance(vec3(point), vec3(before)) > kLeastMove ? InputState::Move : InputState::Hold;
  }
};

// A finger: its end is told wherever that is.
struct TouchDriver : InputDriver {
  void Tick() override {
    const std::vector<Pointer> touches = input::pointers();
    state = InputState::None;
    if (touches.empty()) return;
    const Pointer& first = touches.front();
    point = first.pos;
    // Asked before the widget test, so that a finger lifted over a widget still ends its press.
    if (first.up)
      state = InputState::Up;
    else if (!input::overWidget(first.id))
      state = first.down ? InputState::Down : first.delta != Vec2{} ? InputState::Move : InputState::Hold;
  }
};

}  // namespace

// The module's list holds bare pointers, so a receiver must leave it before its memory goes.
IPointerReceiver::~IPointerReceiver() { GameInput::Unregister(*this); }

void InputModule::Init() {
  if (Globals::isEditor)
    inputDriver = std::make_unique<StandaloneDriver>();
  else
    inputDriver = std::make_unique<TouchDriver>();
}

void InputModule::Register(IPointerReceiver& receiver) {
  if (!std::ranges::count(_receivers, &receiver)) _receivers.push_back(&receiver);
}

void InputModule::Tick() {
  inputDriver->Tick();
  if (inputDriver->state == InputState::None) return;
  const double now = Clock::real();
  if (inputDriver->state == InputState::Down) _beginTime = now;
  if (inputDriver->state == InputState::Up) _endTime = now;
  // Walks a copy, since a receiver may register or unregister others when it is told. One that has
  // left meanwhile is skipped, and a new one waits for the next tick.
  for (IPointerReceiver* receiver : std::vector(_receivers))
    if (std::ranges::count(_receivers, receiver)) tell(*receiver, now);
}

void InputModule::tell(IPointerReceiver& receiver, double now) const {
  const Vec2 point = inputDriver->point;
  const float actTime = float(now - _beginTime);
  switch (inputDriver->state) {
    case InputState::Down:
      // _endTime is still the previous release here. Only that gap counts, so a third quick press
      // is a double click again, and OnPointerDown is not called for it.
      return now - _endTime < doubleTapInterval ? receiver.OnDoubleClick(point) : receiver.OnPointerDown(point);
    case InputState::Move:
      return receiver.OnDrag(point, actTime);
    case InputState::Hold:
      return receiver.OnHold(point, actTime);
    case InputState::Up:
      return receiver.OnPointerUp(point, actTime);
    case InputState::None:
      return;
  }
}

}  // namespace plexaMobile::Input
