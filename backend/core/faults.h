#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "wire.h"

namespace backend {

// What is to go wrong, and where: `at` is the journal's key of an outgoing message, or "base+" for a connection that is
// refused. The acts are in faults.cpp.
struct Fault {
  std::string at, act, value;
  int times = 1;  // below zero: always
};

// What is left to do with a frame once its own bytes are bent.
struct Fate {
  bool isDropped = false, isCut = false;  // cut: the link ends in its place
  double delay = 0, gap = 0;              // gap: seconds between single bytes
  double silence = 0;                     // of the whole line, which holds this frame back, too
};

class Faults {
 public:
  void add(Fault);
  void clear() { m_faults.clear(); }
  std::optional<Fault> take(std::string_view key);   // the next one for this message, counted down
  std::optional<int> refusal(std::string_view key);  // the verdict to give in its place, by "refuse CODE"
  Fate bend(std::string_view key, Frame&);

 private:
  std::optional<Fault> take(std::string_view key, bool isRefusal);

  std::vector<Fault> m_faults;
};

}  // namespace backend
