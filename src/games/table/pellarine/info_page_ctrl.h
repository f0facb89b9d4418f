#pragma once

#include "games/table/common/panels/sliding_pages.h"
#include "games/table/pellarine/rules/game_data.h"

// The rules, with the room's limits and odds. They open at the page at which they were closed.
class Pellarine_InfoPageCtrl : public Component {
 public:
  Ref<table::SlidingPages> pages;
  std::vector<Ref<Label>> minBets, maxBets, odds, totalBets;  // the first three by EM_BET_ODDS

  void open(const Pellarine_GameData&);
  void close() { pages->root->setActive(false); }
  bool isShown() const { return pages->isShown(); }
  FIELDS(pages, sized(minBets, 6), sized(maxBets, 6), sized(odds, 6), sized(totalBets, 2))
};
