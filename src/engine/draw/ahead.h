#pragma once

#include "engine/draw/picture.h"

// A picture that is drawn before the reading thread has come to it holds up that frame. Whoever can wait, as a loading
// screen can, asks here first. Without a window nothing is read ahead, and there is nothing to wait for.
namespace eng {

bool isAtHand(const Picture&);  // if not, it is read next
bool arePicturesComing();       // some that were loaded are not in the graphics memory yet

}  // namespace eng
