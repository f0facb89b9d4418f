#pragma once

#include "games/arcade/common/lamp_ring/rules/protocol.h"

namespace jallow {

inline constexpr lampring::Traits kTraits{.id = 3810,
                                          .name = "PX_Jallow",
                                          .guard = lampring::Traits::Guard::Lenient,
                                          .staleBetAck = lampring::Traits::StaleBetAck::Reported,
                                          .hasDoors = true,
                                          .clickLog = 38100001};

}  // namespace jallow
