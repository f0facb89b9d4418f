#pragma once

#include "games/slots/voskarn/rules/records.h"

namespace voskarn {

// Cells are entries of a face, in rising order.
std::vector<int> cellsOf(const slot::Face&, const pX51_LineInfo&);
int scatterReels(const slot::Face&);  // how many, from the first and without a gap, show a scatter
std::vector<int> chainedScatters(const slot::Face&);
std::vector<int> moneyBags(const slot::Face&);  // on the first reel and on the last
bool reachesWild(const slot::Face&, const pX51_LineInfo&);

pX51_GameSetting usualOdds();

}  // namespace voskarn
