#pragma once

#include "platform_slots/offline/core/tables.h"

namespace VyrnSlotGame {

struct LS_Cell {  // rows 0 and 9 are hidden above and below the window
  int reel, row;
  bool operator==(const LS_Cell&) const = default;
};
using LS_Cells = std::vector<LS_Cell>;
Json toJson(const LS_Cells&);

// The bubbles of one line bet, in the order they came. A big one covers two reels and two rows, and goes by its top
// left cell.
struct LS_Bubbles {
  static LS_Bubbles of(const Json& record);  // {"small": [[reel, row], ...], "big": [...]}
  static LS_Cells cellsOfBig(LS_Cell);
  Json record() const { return Json::object().set("small", toJson(small)).set("big", toJson(big)); }
  bool isEmpty() const { return small.empty() && big.empty(); }
  void add(const LS_Bubbles&);
  void rise();  // by one row; those that leave the window are gone

  LS_Cells small, big;
};

}  // namespace VyrnSlotGame
