#pragma once

#include <cstdint>
#include <optional>

namespace Va2::Common {
class Command;
}

// What stands before the content of a reply. A game whose heads look otherwise writes a reader of its own.
struct CommandHead {
  int32_t result = 0;  // other than 0: nothing follows
  std::optional<int32_t> counter;
  int32_t error = 0;  // other than 0: refused, whatever the counter says

  using Reader = CommandHead (*)(Va2::Common::Command&);
  static CommandHead none(Va2::Common::Command&);
  static CommandHead withResult(Va2::Common::Command&);   // int32
  static CommandHead withCounter(Va2::Common::Command&);  // result and counter, both int32
  static CommandHead withError(Va2::Common::Command&);    // result, counter and error code, all int32
};

// The number that a request carries and its answer repeats, so that an answer that comes twice is taken once.
struct CheckCount {
  int32_t now = 0;
  int32_t first = 0;       // takes the place of 0
  int32_t period = 0;      // 0: it never goes round
  bool isAdopted = false;  // whichever number the server names is the one that is due
  bool isSent = false;     // requests carry it: since the server has named the first

  void begin(int32_t firstCount, int32_t resetCount) { now = first = firstCount, period = resetCount, isSent = true; }
  bool CheckRetryCnt(int32_t chkNum);  // false when that is not due; else the next one is
};
