#include "engine/draw/ahead.h"

#include "engine/draw/pixels.h"
#include "engine/draw/window.h"

namespace eng {

bool isAtHand(const Picture& p) { return !windowOpen() || !p.pixels || p.pixels->isAtHand(); }

bool arePicturesComing() { return windowOpen() && Pixels::areComing(); }

}  // namespace eng
