#pragma once

#include "engine/engine.h"

// The levels of a bet and the one that is chosen. `pays` says whether the money covers a level.
class BetLadder {
 public:
  using Pays = Callback<bool(int)>;
  struct Step {
    bool changes = true;  // to be shown and told
    bool isShort = false;
  };

  std::vector<int32_t> levels;
  int now = 0, before = 0;

  void set(std::vector<int32_t> all);
  void choose(int32_t bet);  // the last level that is not above it
  int32_t level() const { return levels.empty() ? 0 : levels.at(size_t(now)); }
  int lastPaid(const Pays&) const;  // from the chosen one downwards; -1: none

  // One level on, round the end. With a held button it ends there, without a word.
  Step down(const Pays&, bool held = false);
  Step up(const Pays&, bool held = false);
};

void tellCoinsShort();  // in a message box
