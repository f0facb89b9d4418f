#pragma once

#include "backend/slots/sent.h"
#include "backend/slots/slot_host.h"
#include "games/slots/common/rules/error_codes.h"

namespace backend {

// What the hosts of the client's SlotRound share, whatever their records look like. Beside the usual deals it knows
// those of the game's test panel, and "x10" and the like: a plain win from so many times the bet to ten more.
class RoundHost : public SlotHost {
 protected:
  static constexpr int32_t firstCount = 1;
  RoundHost(Seat& seat, std::vector<std::string> keys) : SlotHost(seat), m_keys(std::move(keys)) {}

  bool knows(std::string_view deal) const override;
  bool shows(const Spin&, std::string_view deal) const override;
  void cheat(int32_t key);
  slot::ErrorCode spinAt(int32_t lineBet, const std::vector<int32_t>& offered, int lines);
  // The same in the numbers of framework/game/core/result_codes.h; from ERR_CHARGE_FAILED_UNKNOWN down it was the
  // charge.
  int32_t olderSpinAt(int32_t lineBet, const std::vector<int32_t>& offered, int lines);

  static Face restingFace(const Machine&);               // for before the first spin: it wins nothing
  static slot::Face shown(const Spin&, const Machine&);  // its face, or that one

  int32_t m_counter = 0;  // of the last request

 private:
  const std::vector<std::string> m_keys;  // the deal of each key; "": none
};

}  // namespace backend
