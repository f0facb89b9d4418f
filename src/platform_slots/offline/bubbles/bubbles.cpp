#include "platform_slots/offline/bubbles/bubbles.h"

namespace VyrnSlotGame {

Json toJson(const LS_Cells& cells) {
  Json list = Json::list();
  for (const auto [reel, row] : cells) list.add(toJson(LS_List{reel, row}));
  return list;
}

LS_Bubbles LS_Bubbles::of(const Json& record) {
  const auto cellsOf = [](const Json& list) {
    LS_Cells cells;
    for (const LS_List& cell : gridOf(list))
      if (cell.size() >= 2) cells.push_back({cell[0], cell[1]});
    return cells;
  };
  return {cellsOf(record["small"]), cellsOf(record["big"])};
}

LS_Cells LS_Bubbles::cellsOfBig(LS_Cell at) {
  return {at, {at.reel + 1, at.row}, {at.reel + 1, at.row + 1}, {at.reel, at.row + 1}};
}

void LS_Bubbles::add(const LS_Bubbles& more) {
  small.insert(small.end(), more.small.begin(), more.small.end());
  big.insert(big.end(), more.big.begin(), more.big.end());
}

void LS_Bubbles::rise() {
  for (LS_Cells* cells : {&small, &big})
    for (LS_Cell& cell : *cells) --cell.row;
  std::erase_if(small, [](LS_Cell cell) { return cell.row < 1; });
  std::erase_if(big, [](LS_Cell cell) { return cell.row < 0; });
}

}  // namespace VyrnSlotGame
