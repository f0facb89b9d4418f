#pragma once

#include <optional>

#include "games/slots/common/fa/rules/fa_face.h"
#include "games/slots/zindle2/rules/records.h"

// What the fa symbols do to a face. Cells are its entries.
namespace zindle2 {

using namespace fa;

constexpr uint8_t kPurple = ZDL2_Protocol::GAME_SYMBOL_FAPURPLE;

// Where a purple fa's silver half goes; the gold one goes the other way.
enum PurpleCutType : uint8_t { SILVER_RD = 1, SILVER_LU, SILVER_RU, SILVER_LD, SLIVER_L, SILVER_R };
struct Cut {
  int purple, gold, silver;
  bool isDiagonal;
};
std::optional<Cut> cutOf(int cell, uint8_t type);  // none for an unknown type, and where a half would leave the reels

slot::Face withPurple(slot::Face, const std::vector<uint8_t>& wildData);  // what the reels stop on
// The first gold cell of each reel that has one and is not all gold; in the main game only if there are two of them.
std::vector<int> goldFalls(const slot::Face&, bool isFreeGame);
slot::Face changed(const slot::Face& drawn, const std::vector<uint8_t>& wildData, bool isFreeGame);  // by all of that

}  // namespace zindle2
