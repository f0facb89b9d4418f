#pragma once

#include "engine/draw/widget.h"

// Where only ornaments move, nobody sees whether 60 pictures come a second or 30, and without a graphics card they are
// dear: then the window spares every second one. An ornament is what a tween, an animation or particles change for
// ever, or what says that it is one, with all that it carries; whatever else keeps changing is something that happens:
// a reel, a fish, a credit that rolls. What changes once and stands, as a countdown does, is no motion.
namespace eng::calm {

enum Way : uint8_t { Shifts = 1, Turns = 2, Grows = 4, Looks = 8 };
void adorn(const Object&, Way);  // said anew in each frame
void lookAt(const Widget&);      // is drawn from now on
void seeShape(uint64_t hash);    // of it
void wake();                     // the player touches something
bool sparesPicture();            // in this frame; asked once in each

}  // namespace eng::calm
