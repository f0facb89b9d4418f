#pragma once

#include "engine/engine.h"

// The board that stands up for bets and lies down for the cards, the darkness behind it, and the chips and buttons that
// come and go with it.
class Baccarat_UI_Ctrl : public Component {
 public:
  Ref<Object> m_rtBetBG;
  std::vector<Ref<Image>> m_BetBGImg;
  Ref<Image> m_rtModelDarkBG;
  std::vector<Ref<Object>> m_rtButtonAndChipsAry;
  float m_iBetBgFall = 75;

  void BetBG_EulerAnglesChange(bool bFall, float fDuration);
  void BetBGColorChnage(bool bBright);
  void BetBG_DarkBackControl();
  void ShowChipsAndButton(bool bShow);
  bool isBoardUp() const { return m_bBetBGIsShow; }
  FIELDS(m_rtBetBG, m_BetBGImg, m_rtModelDarkBG, m_rtButtonAndChipsAry, m_iBetBgFall)

 private:
  bool m_bBetBGIsShow = false;
};

// What a player sees who waits for the next round: a ring whose segments turn orange, then red, and then go out, one
// every two seconds, around a sign that spins away when the wait is over.
class Baccarat_WaitDisplay : public Component {
 public:
  Ref<Panel> m_rtWaitAllObj;
  std::vector<Ref<Image>> m_CountDownCircle;
  Ref<Object> sign;
  int m_WaitTime = 90;
  float m_fSignTime = 1;

  void ShowWaitNextUI();
  Routine close();  // ends at once when nothing shows
  FIELDS(m_rtWaitAllObj, m_CountDownCircle, sign, m_WaitTime, m_fSignTime)

 private:
  Routine WaitNextCountDownChk();
};
