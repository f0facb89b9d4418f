#pragma once

#include "games/arcade/common/lamp_ring/quest/quest_stage.h"
#include "games/arcade/common/lamp_ring/state.h"

namespace lamp_ring {

// The show of a draw: the light runs while the reels decide on a fight, and stops when that is over. A fight that is
// won brings a special prize, in the way of its enemy: the bonus, balls of light, or runs from lamp to lamp.
class QuestPlay : public StatePlay {
 public:
  Ref<QuestStage> quest;
  FIELDS_ON(StatePlay, quest)

 protected:
  Routine show() override;
  virtual void lightStarts() {}
  virtual void reelsStop() {}
  virtual Routine withoutBattle() { co_return; }
  virtual void cardsShow() {}

  Routine intoBattle();
  int enemy() const;

 private:
  Routine beforeSpecialStop();
  Routine showNormal();
  Routine showSpecial();
  Routine showFurtherLamps();
  Routine flashAndShowAlone();
  Routine flashAndCall(int flashTurn, float waitFlashTime);
  void showLampCard();
  void playFightMusic(float delay);
  float speak(float delay);  // the side that has won, then the lamp; how long both take
  float playFigure();        // its length
  const PrizeItem& firstItem() const { return m_prize.m_vecPrizeItemList[0]; }
};

}  // namespace lamp_ring
