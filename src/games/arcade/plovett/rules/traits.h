#pragma once

#include "games/arcade/common/lamp_ring/rules/protocol.h"

namespace plovett {

inline constexpr lampring::Traits kTraits{.id = 3811,
                                          .name = "PX_Plovett",
                                          .staleBetAck = lampring::Traits::StaleBetAck::Dropped,
                                          .tellsTime = false,
                                          .locksLocalHome = true};

}  // namespace plovett
