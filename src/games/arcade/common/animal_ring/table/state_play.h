#pragma once

#include "games/arcade/common/animal_ring/stage/prizes.h"
#include "games/arcade/common/lamp_ring/panel/reel_ctrl.h"

namespace animal_ring {

// The card reel of the side bet. It comes with the first drawing, and stays.
class WheelHnd : public Component {
 public:
  Ref<lamp_ring::ReelCtrl> m_reelCtrl;
  Ref<Panel> m_goWheelAll;
  Ref<SoundMgr> SndMgr;

  void StartSpin();
  void StopSpin(float delay, int pokerPrize) { start(_stopReel(delay, pokerPrize)); }  // and calls the card
  FIELDS(m_reelCtrl, m_goWheelAll, SndMgr)

 private:
  Routine _stopReel(float delay, int pokerPrize);
};

// Plays a drawing on the stage, with the show of its prize.
class StatePlay : public Component {
 public:
  Ref<AnimalStageControl> stage;
  Ref<StageBackGround> background;
  Ref<WheelHnd> cardReel;
  Ref<ColorGame> colorGame;
  Ref<AnimalGame> animalGame;
  Ref<ExtraOddsControl> extraOdds;
  Ref<FreeGame> freeGame;
  Ref<BonusGame> bonusGame;
  Ref<SoundMgr> SndMgr;
  Event<const std::vector<int>& /*models*/> animalsJump;  // for an animal prize

  Routine show(PrizeInfo, Colors);
  void ClearNewTurn();  // stage, background and all shows
  FIELDS(stage, background, cardReel, colorGame, animalGame, extraOdds, freeGame, bonusGame, SndMgr)

 private:
  void StopAnimalStageRotate(const PrizeInfo&);
  Routine showWinner(PrizeInfo);
  Routine showColorPrize(PrizeInfo, Colors);
  Routine showAnimalPrize(PrizeInfo);
  Routine showFreeRun(PrizeInfo);
};

}  // namespace animal_ring
