#pragma once

#include "games/slots/common/remblo/rules/protocol.h"

namespace Nishkel {

// Below the scatters: Q, K, A, Book, Anubis, Horus, ISIS, Ankh_Gold, and the four before it in gold.
constexpr remblo::Traits kTraits{.id = 3273,
                                 .name = "PX_Nishkel",
                                 .symbols = {.Extra_Scatter = 13,
                                             .Scatter_Green = 14,
                                             .Scatter_Golden = 15,
                                             .Scatter_Green_Add = 16,
                                             .Scatter_Add = 17,
                                             .Wild = 18,
                                             .FeatureWild = 19},
                                 .hasExtraBet = true};

}  // namespace Nishkel
