#pragma once

#include "games/arcade/common/lamp_ring/rules/protocol.h"

namespace jallow {

inline constexpr lamp_ring::Traits kTraits{.id = 3810, .name = "PX_Jallow", .hasDoors = true, .clickLog = 38100001};

}  // namespace jallow
