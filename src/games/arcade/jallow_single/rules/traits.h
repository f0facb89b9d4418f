#pragma once

#include "games/arcade/common/lamp_ring/rules/protocol.h"

namespace jallow_single {

inline constexpr lampring::Traits kTraits{
    .id = 3813, .name = "PX_JallowSP", .guard = lampring::Traits::Guard::None, .tellsTime = false, .hasDoors = true};

}  // namespace jallow_single
