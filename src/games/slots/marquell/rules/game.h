/*
 * Holds Marquell's constants; replies name the shell items by their place here.
 */
#pragma once

#include "games/slots/common/shells/rules/records.h"

namespace marquell {

inline constexpr shells::Game kGame{
    3226, "PX_Marquell", {{{"x5", 5, true}, {"x8", 8, true}, {"7", 7, false}, {"10", 10, false}, {"15", 15, false}}}};

}  // namespace marquell
