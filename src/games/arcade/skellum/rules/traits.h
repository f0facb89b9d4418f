#pragma once

#include "games/arcade/common/lamp_ring/rules/protocol.h"

namespace skellum {

inline constexpr lamp_ring::Traits kTraits{.id = 3807, .name = "PX_Skellum", .clickLog = 38070001};

}  // namespace skellum
