#pragma once

#include "game.h"

namespace backend {

// A game without rules of its own: each request is answered with the frames that a driver laid down for it.
void hostScripted(Game);
void addRule(const std::string& game, int onRequest, Frame answer);  // -1: at the join

}  // namespace backend
