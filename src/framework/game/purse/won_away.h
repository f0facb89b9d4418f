#pragma once

#include "engine/engine.h"

// What the player has won while his line was away: a band above whatever the game shows, for three seconds.
//
//   WonAway::tell(win);   // in the money of the credit on show
class WonAway : public Component {
 public:
  Ref<Panel> band;
  Ref<Label> words;

  static void tell(int64_t win);
  FIELDS(band, words)

 private:
  Routine comeAndGo();
};
