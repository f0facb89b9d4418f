#pragma once

#include "games/slots/common/rules/reel_records.h"

namespace gondrel {

// What a result sounds like. Four or five in a row are the win display's to celebrate.
enum class WinSound : uint8_t { OfAKind, Scatter, Wild, ByOdds };
WinSound winSoundOf(const std::vector<Slot_LineInfo>&);

}  // namespace gondrel
