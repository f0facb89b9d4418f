#pragma once

#include "backend/slots/machine.h"
#include "games/slots/crelix/rules/records.h"

// The odds of Crelix's five small slots and of its wheel.
namespace backend::crelix {

Crelix777_FeatureOddsInfo featureOdds();
std::vector<Crelix777_FeatureReelInfo> featureStrips();
Crelix777_FeatureData playSmallSlot(int32_t type, int32_t bet, Chance&);

const Crelix777_OwnJPOddsInfo& wheelOdds();
int drawWheelPlace(Chance&);  // 0 is the jackpot's

}  // namespace backend::crelix
