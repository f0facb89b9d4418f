#pragma once

#include "races.h"

namespace backend::climb {

// A monkey race for one player, with these limits: a bet is charged and drawn at once, and paid when the client has
// shown the race, or leaves.
Game singleRace(Game, const ::climb::ThemeInfo&);

}  // namespace backend::climb
