/*
 * Gives the shared lamp ring code the settings of this game.
 */
#pragma once

#include "games/arcade/common/lamp_ring/rules/protocol.h"

namespace plovett {

inline constexpr lamp_ring::Traits kTraits{
    .id = 3811, .name = "PX_Plovett", .tellsTime = false, .locksLocalHome = true};

}  // namespace plovett
