#pragma once

#include "engine/engine.h"

// One digit of a RollingNumCtrl: a reel that shows the digit before, the present one and the next, and moves through a
// window that shows one of them. Upwards it carries over to the next higher digit as it passes from 9 to 0.
class RollingNum : public Component {
 public:
  Ref<Object> m_ReelObj;
  std::vector<Ref<Label>> m_RollLabelAry;  // the digit before, the present one, the next one
  float m_fRollPower = 60;                 // a digit's height
  float m_fRollMaxSpeed = 20;  // digits a second; a reel as fast as this is a blur and stops when it is told

  void StartRoll(float speed);
  void StopRoll() { m_bCanRoll = false; }
  void SetCurNumber(int32_t digit);
  void Init();
  void ForceToTarget();  // at the end of this step, and so do the blurs below it
  bool IsMaxSpeed() const { return m_fRollSpeed >= m_fRollMaxSpeed; }
  bool IsRolling() const { return m_bCanRoll; }
  float NumberWidth() const;
  int32_t CurrentNumber() const { return m_iCurNumber; }

  FIELDS(m_ReelObj, m_RollLabelAry, m_fRollPower, m_fRollMaxSpeed)

 protected:
  void onUpdate() override;

 private:
  friend class RollingNumCtrl;
  void rollUp(float way);
  void rollDown(float way);
  void endStep();
  void UpdateLabel();
  void OnNeedCarry();

  Ref<RollingNum> m_lower, m_higher;     // its neighbours
  Callback<void()> s_CarryAndAddNumber;  // a carry has brought it to light
  float m_fRollSpeed = 1;
  bool m_bEnable = false, m_bIsReverse = false, m_bCanRoll = false, m_bCanCarry = true, m_bForceToTarget = false;
  int32_t m_iTargetAmt = 0, m_iTargetNumber = 0, m_iCurNumber = 0;  // steps to go; the digit to stop on
};

// A whole number, not below 0, that rolls to another one like a mechanical counter. Stands with its template reel in a
// scene:
//
//   total->SetRollingTime(2, 0.5f);   total->SetCurrentNum(95);
//   total->SetTargetNumber(105);      total->Play();
class RollingNumCtrl : public Component {
 public:
  int32_t m_iMaxNumberAmt = 10;  // digits
  Ref<Panel> m_root;             // clips the reels to one row
  Ref<RollingNum> m_BaseRollNum;
  float m_fNumberGap = 0;

  void SetCurrentNum(double value);  // at once
  void SetTargetNumber(double value) { m_dTargetNum = value; }
  void SetRollingTime(float upwards, float downwards);  // seconds
  void Play();
  double CurrentNum() const { return m_dCurrentNum; }  // how far it has come

  FIELDS(m_iMaxNumberAmt, m_root, m_BaseRollNum, m_fNumberGap)

 protected:
  void onUpdate() override;

 private:
  void playUp();
  void playDown();
  void ReverseForceStop();
  void NumberReposition();

  std::vector<Ref<RollingNum>> m_NumberLabelList;  // ones first
  double m_dCurrentNum = 0, m_dTargetNum = 0;
  float m_fRollingTime = 1, m_fReverseRollingTime = 1;
};
