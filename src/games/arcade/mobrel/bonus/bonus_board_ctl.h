#pragma once

#include "games/arcade/mobrel/table/game_app.h"

namespace mobrel {

// The board that says what the bonus game pays. Between the rounds it shows any amounts, and the round's own once a
// roll has begun. It flashes when the bet reaches a higher tier, and while the bonus game is on.
class BonusBoardCtl : public Component {
 public:
  bool beLockRandomBonus = false, beFlashBonusBoard = false;
  Routine Jump();
  FIELDS(app, m_num, m_boaradFrame, m_flash, m_root, bonusRandomUpdateTime, bonusLevelUpFlashBgDuration)

 protected:
  void onUpdate() override;

 private:
  int32_t value();
  void checkTier(int32_t percent);

  Ref<GameApp> app;
  Ref<Label> m_num;
  Ref<Object> m_boaradFrame, m_flash, m_root;
  float bonusRandomUpdateTime = 0.6f, bonusLevelUpFlashBgDuration = 1.2f;
  double m_nextRandom = 0, m_flashEnd = 0;
  int32_t m_preRandomBoardValue = 0, m_preTotalBet = 0, m_bonusPercent = 0;
};

}  // namespace mobrel
