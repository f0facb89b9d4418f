#pragma once

#include "games/arcade/common/lamp_ring/quest/quest_play.h"

namespace lamp_ring {

// The show on a ring with two doors. A special prize that the reels don't announce comes through one of them, with a
// fight of its own. The ring marks the player's bets, and while the reels spin he may hold a button to see the odds.
class CavePlay : public QuestPlay {
 public:
  Ref<BetCheckMgr> betChecks;

  void clear() override;
  FIELDS_ON(QuestPlay, betChecks)

 protected:
  void onStart() override;
  Routine show() override;
  void lightStarts() override { betChecks->ShowSymbolCheck(round().m_vecBetAmount); }
  void reelsStop() override;
  Routine withoutBattle() override;
  void cardsShow() override { betChecks->SymbolCheckInit(); }

 private:
  Routine offerOdds();
};

}  // namespace lamp_ring
