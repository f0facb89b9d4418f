#pragma once

#include "engine/engine.h"
#include "games/slots/yarnock/rules/bonus_ring.h"

// What the bonus game writes round its fight: the title, the level with its multiplier, the lives, and what the lamp
// pays.
class YrnK_BonusUI : public Component {
 public:
  Ref<Object> m_trmBonusTitle_B, m_trmBonusTitle_G;  // the first comes from above
  Ref<Label> m_uilLevel, m_uilLevelOdds, m_uilLife, m_uilWinNum;
  Ref<Object> m_goHead, m_goLifeRoot;
  Ref<ComponentTween> m_twStageBar;  // the level bar's shine

  void BonusTitleInit();
  void setBonusWordPos(bool bIsIn);
  void LevelUp(const YrnK_GameSettings&, int32_t level);
  int32_t shownLevel() const { return m_iNowLevel; }
  void LevelUpEftHead(bool isOn);
  void LevelUpLvOdds(float from, float to);
  void SetLife(int32_t lives) { m_uilLife->text = text::number(lives); }
  void ChangeLifeAni();
  void SetBonusWinLoc(Vec3 lamp, int32_t odds);  // no odds: nothing is shown
  void ShowBonusWinNumAni();                     // it flies to the middle
  void BonusWinNumInit() { m_uilWinNum->object().setActive(false); }

  FIELDS(m_trmBonusTitle_B, m_trmBonusTitle_G, m_uilLevel, m_uilLevelOdds, m_uilLife, m_uilWinNum, m_goHead,
         m_goLifeRoot, m_twStageBar)

 private:
  int32_t m_iNowLevel = 1;
};
