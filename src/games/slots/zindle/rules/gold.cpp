#include "games/slots/zindle/rules/gold.h"

#include <algorithm>

namespace zindle {

using fa::kGold;

std::vector<int> goldFalls(const slot::Face& face, bool isFreeGame) {
  std::vector<int> tops;
  for (int top = 0; top < slot::kCells; top += slot::kRows)
    if (face[size_t(top)] == kGold && !(isFreeGame && face[size_t(top) + 1] == kGold)) tops.push_back(top);
  if (!isFreeGame && tops.size() < 2) tops.clear();
  return tops;
}

slot::Face changed(slot::Face face, bool isFreeGame) {
  for (const int top : goldFalls(face, isFreeGame)) std::fill_n(face.begin() + top, slot::kRows, kGold);
  return face;
}

std::vector<int> batReels(const slot::Face& face) {
  std::vector<int> reels;
  for (int reel = 0; reel < slot::kReels; ++reel)
    if (face[size_t(reel * slot::kRows)] == kGold && face[size_t(reel * slot::kRows) + 1] == kGold)
      reels.push_back(reel);
  return reels;
}

}  // namespace zindle
