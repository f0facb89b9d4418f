#pragma once

#include "games/slots/common/remblo/rules/protocol.h"

namespace Remblatto {

// Below the scatters: Q, K, A, firecrackers, Ingot, Jade, shishi, RedEnvelope_Gold, and the four before it in gold.
constexpr remblo::Traits kTraits{.id = 3254,
                                 .name = "PX_Remblatto",
                                 .symbols = {.Extra_Scatter = remblo::Scatter_Red,
                                             .Scatter_Green = 13,
                                             .Scatter_Golden = 14,
                                             .Scatter_Green_Add = 15,
                                             .Scatter_Add = 16,
                                             .Wild = 17,
                                             .FeatureWild = 18},
                                 .hasExtraBet = false};

}  // namespace Remblatto
