#pragma once

#include "engine/ui/touch.h"

// What the device does to the client. The window sends it, and so do tests; it counts from the next frame's input on.
// Places are pixels from the lower left corner of the screen.
namespace eng::input {

// A finger or the mouse, which is pointer 0: its place, and whether it touches. Only a mouse hovers: a finger that does
// not touch is nowhere. A press and its release are always seen in two frames, however quick they were.
void push(int pointer, Vec2 pos, bool held, bool hovers = false);
void pushWheel(Vec2 pos, Vec2 steps);     // up and to the right is positive
void pushKey(std::string_view name);      // "back", "enter", "backspace", "left", "f1"
void pushText(std::string_view letters);  // as the keyboard or the system's input method sends it

Ref<Touch> touchAt(Vec2 pos);  // what takes a touch there: the uppermost that is active, enabled and not locked

// Whether a window, a menu or a box lies there. Each has a ground: a Touch that nobody hears of, which only keeps the
// touches from what is below.
bool isWindowAt(Vec2 pos);

// Where the player sees an object, and the camera that shows it: the last one drawn that has its layer, and has it in
// view. None: nobody sees it.
Vec3 middleOf(const Object&);
Ref<Camera> cameraOf(const Object&);

// Touches it as a quick finger would, with the next two frames. False: something lies above it, or it takes no touches.
bool tap(const Object&);
bool tapClose();  // the last button called "Close" that a finger can reach now; false: there is none
void reset();     // lifts all fingers and forgets what was pushed

}  // namespace eng::input
