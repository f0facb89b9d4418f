#pragma once

#include "games/arcade/common/lamp_ring/rules/protocol.h"

namespace jallow_single {

inline constexpr lamp_ring::Traits kTraits{
    .id = 3813, .name = "PX_JallowSP", .isTimed = false, .tellsTime = false, .hasDoors = true};

}  // namespace jallow_single
