#pragma once

#include <optional>

#include "engine/engine.h"

// What the player has won while his line was away, or lost of what he had brought to a table: a band above whatever the
// game shows, for three seconds. Where a result comes after all, the game tells it. For all others the credit does,
// once the game can be played again: no game has to think of it.
//
//   WonAway::tell(paid);   // in the money of the credit on show. A stake that just comes back is no win
class WonAway : public Component {
 public:
  Ref<Panel> band;
  Ref<Label> words;

  static void tell(int64_t paid);

  struct Seen {  // as the player sees it
    int64_t credit = 0;
    int64_t uncharged = 0;  // laid, and not charged yet
    int64_t cost = 0;       // all that the round has cost so far, charged or not
    bool isInRound = false;
    bool isBroughtIn = false;  // the cost: it comes back with a win, and a hand may go on for long without the player
  };
  static void watch(const Seen&, int64_t unit);  // by the purse that is on show, in each frame

  // The round in which the line was lost, for a game that goes on with it; none: there was none, or it is over. `paid`
  // is what his credit has gained since.
  struct BrokenOff : Seen {
    int64_t paid = 0;
  };
  static std::optional<BrokenOff> brokenOff();
  FIELDS(band, words)

 private:
  static void say(int64_t win);
  Routine comeAndGo();
};
