#pragma once

#include <span>

#include "engine/core/number.h"
#include "engine/engine.h"

// How a jackpot's value on show follows the server's: the farther it has to go, the faster it rolls.
class pX_JpRollingMgr {
 public:
  struct Row {         // of a rule
    Decimal bound;     // for distances up to this one
    int32_t step = 0;  // hundred-thousandths of a credit in 40 ms
  };
  using Rule = std::span<const Row>;
  static const Rule ROLLING_TYPE_QMR;

  // The next value on the way, after `passTime` ms. Beyond the rule's last bound it is there at once.
  static Decimal GetRollingValue(Decimal from, Decimal to, Rule rule, int32_t passTime);
};
