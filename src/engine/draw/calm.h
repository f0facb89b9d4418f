#pragma once

#include "engine/draw/widget.h"

// Where only ornaments move, nobody sees whether 60 pictures come a second or 30, and without a graphics card they are
// dear: then the window spares every second one. An ornament is a widget that a tween, an animation or particles change
// for ever. Whatever else changes is something that happens: a reel, a fish, a countdown. A Label is never an ornament,
// for a number may roll on it while it pulses.
namespace eng::calm {

enum Way : uint8_t { Shifts = 1, Turns = 2, Grows = 4, Looks = 8 };
void adorn(const Object&, Way);  // said anew in each frame
void lookAt(const Widget&);      // is drawn from now on
void see(uint64_t shape);        // of it
void wake();                     // the player touches something
bool sparesPicture();            // in this frame; asked once in each

}  // namespace eng::calm
