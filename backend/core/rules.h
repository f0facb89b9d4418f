#pragma once

#include <string>
#include <vector>

#include "game.h"

namespace backend {

// Answers that a driver laid down, for whatever has no rules of its own here: a game by its name, a service as
// "service27", or "base" for what the base server is asked itself. Request -1 is a game's join.
void addRule(const std::string& who, int request, Frame answer);
std::vector<Frame> ruled(const std::string& who, int request);

void hostByRule(Game);  // a game that consists of them

}  // namespace backend
