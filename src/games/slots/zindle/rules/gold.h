#pragma once

#include "games/slots/common/fa/rules/fa_face.h"

// What gold fa do in Zindle: from the top of a reel they fall down the whole of it.
namespace zindle {

// The top cells from which gold falls: in the main game two reels or more must have gold there; in free games one is
// enough, unless a bat has filled it.
std::vector<int> goldFalls(const slot::Face&, bool isFreeGame);
slot::Face changed(slot::Face drawn, bool isFreeGame);  // by them
std::vector<int> batReels(const slot::Face&);           // with gold in both upper cells

}  // namespace zindle
