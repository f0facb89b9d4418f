#pragma once

#include <string>
#include <vector>

#include "game.h"

// Plays a hosted game without a client and without sockets, by its host's nextRequest().
namespace backend {

// What is wrong with a host, in each of its themes: a deal that it doesn't give, a round without an end, money that
// moves for a repeated or a halved request or for a player who has none, books that don't add up after wild requests
// and lost links.
std::vector<std::string> audit(const Game&);

double payback(const Game&, int rounds);  // of 100, in the first theme

}  // namespace backend
