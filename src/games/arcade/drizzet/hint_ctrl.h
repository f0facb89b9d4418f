#pragma once

#include "games/arcade/common/climb/table/banners.h"

// Besides "place your bets": the seconds until the next round, for who waits for it, and "no more bets".
class Drizzet_HintCtrl : public climb::PressBetHint {
 public:
  Ref<Object> m_goHintBG;  // with all of the wait's words
  Ref<Label> m_lWaitNextNum, m_uilWaitNext, m_uilSecWord, m_uilNoMoreBet;
  Ref<ScaleTween> m_tsNoBet;

  void takeCommonStrings();  // in place of the scene's words
  void StartWaitForNext(float secs);
  void CloseWaitHint();
  bool m_bWaitTimeOver() const { return m_fWaitNowNum < 0; }
  void StartNoMoreBet();
  bool m_bCanCloudIn() const { return !m_tsNoBet->enabled(); }
  void CloseNoBet() { m_tsNoBet->object().setActive(false); }
  FIELDS_ON(PressBetHint, m_goHintBG, m_lWaitNextNum, m_uilWaitNext, m_uilSecWord, m_uilNoMoreBet, m_tsNoBet)

 protected:
  void onUpdate() override;

 private:
  float m_fWaitNowNum = -1;
};
