#pragma once

#include <functional>
#include <string>
#include <vector>

#include "game.h"

// Plays a hosted game without a client and without sockets, by its host's nextRequest().
namespace backend {

// What is wrong with a host, in each of its themes: a deal that it doesn't give, a round without an end, money that
// moves for a repeated or a halved request or for a player who has none, books that don't add up after wild requests
// and lost links.
std::vector<std::string> audit(const Game&);

// What comes back of 100 in the first theme, and how well that is known.
struct Payback {
  double figure = 0, error = 0;  // the standard error
  int64_t rounds = 0;
};

// Plays until the figure so far is enough; that is asked after every hundred rounds.
Payback payback(const Game&, const std::function<bool(const Payback&)>& isEnough);

}  // namespace backend
