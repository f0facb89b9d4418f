#pragma once

#include "games/table/chinese_poker/poker_adjust.h"

// For testers: any thirteen cards are dealt into the open panel, and nobody else hears of them. A release hides it.
class ChinesePoker_AssignPanel : public Component {
 public:
  Ref<ChinesePoker_PokerAdjust> PokerAdjust;
  Ref<Object> entry, AssignPanel;
  std::vector<Ref<Toggle>> AssignHandCard;  // by card
  Ref<Label> AssignCount, AssignMsg;

  void ShowAssignPanel() { AssignPanel->setActive(!AssignPanel->activeSelf()); }
  void AssignHandCardChooseCount();
  void AssignHandCardClear();
  void AssignHandCardSend();
  void RandomAssign();
  FIELDS(PokerAdjust, entry, AssignPanel, sized(AssignHandCard, 52), AssignCount, AssignMsg)
  METHODS(ShowAssignPanel, AssignHandCardChooseCount, AssignHandCardClear, AssignHandCardSend, RandomAssign)

 protected:
  void onCreate() override;

 private:
  chinese_poker::Cards chosen() const;
};
