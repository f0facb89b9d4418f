#pragma once

#include "engine/engine.h"

class AUBonusLampGroupCtrl;
class AUBonusMasterCtrl;
class Aubrith_MainGame;

// The bonus game: a light runs round the ring, turn after turn. A lamp pays, leads to the next of ten towns, or costs a
// life. `play` in the source reads from top to bottom.
class Aubrith_BonusCtrl : public Component {
 public:
  Ref<Aubrith_MainGame> Round;
  Ref<AUBonusLampGroupCtrl> m_BonusLampCtrl;
  Ref<AUBonusMasterCtrl> m_BonusMasterCtrl;
  std::vector<Ref<Object>> m_goBonusPanel, m_goMain;  // the street; what it takes the place of
  std::vector<Ref<Object>> m_vecStage;                // ten towns, five at a time, each with "Pass", "Now", "Shade"
  Ref<Object> m_goStages;
  std::vector<Ref<Object>> m_LifeInfo;
  Ref<Label> m_Label_BigOdds, m_Label_NormalOdds;

  Routine play();
  void reset();  // the main game's look

  FIELDS(Round, m_BonusLampCtrl, m_BonusMasterCtrl, m_goBonusPanel, m_goMain, m_vecStage, m_goStages, m_LifeInfo,
         m_Label_BigOdds, m_Label_NormalOdds)

 private:
  void showPanel(bool);
  void open();
  Routine hitNormal();
  Routine hitExit();
  Routine nextStage();
  void showStageState(int32_t stage);
  void showOdds(const Ref<Label>&, int32_t odds);
  void hideOdds();
  void payTotal();
};
