#pragma once

#include "engine/engine.h"

// What the four number roll-ups share: counts the number on the label beside it evenly from the value on show to a new
// one, over a fixed time, and rewrites the text in each frame of a roll.
//
//   m_credit->SetFinishRollingCB({this, &Bar::OnCredit});   m_credit->SetTargetNumber(balance);
class PX_NumberRoll : public Component {
 public:
  std::string m_sNumDisplayType = "N0";  // "N0": 1,234; "F": 1234.00; "F0": 1234
  bool m_bInteger = true;                // targets are cut to whole numbers, and so is all that shows in between

  void SetTargetNumber(double target);
  void SetTargetNumberNow(double target);  // no roll, no callback
  void AddTargetNumber(double by);
  void AddTargetNumberNow(double by);  // a running roll goes on to the moved target
  double GetNumber() const { return m_dTargetNumber; }
  void SetRollingTime(double secs);  // from the next roll on; ignored unless above 0
  void SetFinishRollingCB(Callback<void()> cb) { m_FinishRollingCB = std::move(cb); }  // at the target, if it has moved
  void SetRollingCB(Callback<void()> cb) { m_RollingCB = std::move(cb); }              // each frame of a roll
  void SetIncreaseRate(double from, double to);  // restarts the running roll's clock with another way
  virtual void Init();                           // takes the label and its number; runs by itself

  FIELDS(m_sNumDisplayType, m_bInteger)

 protected:
  void onStart() override { Init(); }
  void onUpdate() override;
  virtual std::string text() const = 0;
  virtual void prepare();                             // before each change
  virtual void finishing(const Callback<void()>&) {}  // for the test console
  std::string formatted(double value) const { return text::number(value, m_sNumDisplayType); }
  void show();
  static void tellFinish(const Callback<void()>&);

  Ref<Label> m_label;
  double m_dCurrentNumber = 0, m_dTargetNumber = 0;

 private:
  void roll(double target);
  double cut(double v) const;
  double m_dIncreaseRate = 0, m_dRollingPassTime = 0, m_dOrgNumber = 0, m_dRollingTime = 1;
  Callback<void()> m_RollingCB, m_FinishRollingCB;
};

// Shows its number times a ratio, so that cents can be counted and credits shown. GetNumber() stays unscaled.
class PX_NumberAnimation : public PX_NumberRoll {
 public:
  void SetRatio(double ratio) { m_dRatio = ratio; }  // both show with the next change
  void SetNumDisplayType(std::string form) { m_sNumDisplayType = std::move(form); }

 protected:
  std::string text() const override { return formatted(m_dCurrentNumber * m_dRatio); }

 private:
  double m_dRatio = 1;
};

// Reads the label back before each change, so other code may write it too. Throws when it holds no number then.
class PX_NumberAnimation_Fix : public PX_NumberRoll {
 public:
  std::string m_numberStrPrefix, m_numberStrPostfix;
  void Init() override;
  FIELDS_ON(PX_NumberRoll, m_numberStrPrefix, m_numberStrPostfix)

 protected:
  std::string text() const override { return m_numberStrPrefix + formatted(m_dCurrentNumber) + m_numberStrPostfix; }
  void prepare() override;
  void finishing(const Callback<void()>& cb) override { tellFinish(cb); }
};

// With a text in front of the number.
class PX_UNumberAnimation : public PX_NumberRoll {
 public:
  std::string m_sPrefixMsg;
  double GetCurrentNumber() const { return m_dCurrentNumber; }
  FIELDS_ON(PX_NumberRoll, m_sPrefixMsg)

 protected:
  std::string text() const override { return m_sPrefixMsg + formatted(m_dCurrentNumber); }
  void finishing(const Callback<void()>& cb) override {
    if (cb) tellFinish(cb);
  }
};

// The same on a label with marks in its text.
class PX_U_TM_NumberAnimation : public PX_UNumberAnimation {
 protected:
  void finishing(const Callback<void()>& cb) override { tellFinish(cb); }
};
