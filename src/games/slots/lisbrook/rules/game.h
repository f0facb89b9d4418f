/*
 * Holds Lisbrook's constants; replies name the shell items by their place here.
 */
#pragma once

#include "games/slots/common/shells/rules/records.h"

namespace lisbrook {

inline constexpr shells::Game kGame{
    3272, "PX_Lisbrook", {{{"7", 7, false}, {"10", 10, false}, {"x3", 3, true}, {"x5", 5, true}, {"x8", 8, true}}}};

}  // namespace lisbrook
