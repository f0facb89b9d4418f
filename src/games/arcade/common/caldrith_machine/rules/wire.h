#pragma once

#include "games/arcade/common/caldrith_machine/rules/records.h"
#include "net/wire/command.h"

namespace caldrith_machine {

// How a machine's records travel, for the client and for whoever plays its server. On the wire the slots stand in the
// server's order; the older form knows no odds denominator, one stop only, and no doubled prize.
struct Wire {
  enum Form { Older, Newer };
  Form form = Older;

  // Throws at a record that is cut short or can't be played: a list without all slots, a position beside the ring.
  template <class Record>
  Record read(Va2::Common::Command&) const;
  template <class Record>
  Va2::Common::Command write(uint8_t type, Record) const;
};

}  // namespace caldrith_machine
