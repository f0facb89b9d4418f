#pragma once

#include "games/table/common/cards/squeeze_card.h"
#include "games/table/common/rules/card_records.h"

// The two large cards, which slide in from the sides and which every player may peel open for a while.
class Kordane_PokerSeeMgr : public Component {
 public:
  std::vector<Ref<Object>> groups;  // Dragon's and Tiger's, each with its card
  std::vector<Ref<table::SqueezeCard>> cards;
  float m_fWaitSqueezeAdd = 7;
  Event<> touched;

  void setCard(int side, table::Card);
  void ShowPokerCheckUI(bool bShow, bool CanCheck = false);
  void OpenPoker(int side) { cards.at(size_t(side))->OpenPoker(); }
  FIELDS(sized(groups, 2), sized(cards, 2), m_fWaitSqueezeAdd)

 protected:
  void onCreate() override;
};
