#pragma once

#include "backend/round/round_host.h"
#include "games/slots/common/rules/line_slot_protocol.h"

namespace backend {

// A host of five reels by three that pay by ways: its machine and its faces as the client wants them told.
class WaysHost : public RoundHost {
 protected:
  using RoundHost::RoundHost;

  static std::vector<uint8_t> sent(const Face& face) { return slot::inServerOrder(flat(face)); }
  static std::vector<::line_slots::SymbolOdds> payTable(const Machine&, int symbols, int columns);  // the longest first
  ::line_slots::JPSetting jackpotSetting() const {
    return {m_jackpot->mode(), m_jackpot->levels(), m_jackpot->values()};
  }
};

}  // namespace backend
