#pragma once

#include "engine/engine.h"

namespace QEB_GAME_EX {

// Counts the number on the label beside it to a target in even steps, at a rate of its own.
class NumberRoll : public Component {
 public:
  double GetCurrentNumber() const { return currentNumber; }
  double GetTargetNumber() const { return targetNumber; }
  bool IsFinishAnim() const { return m_bIsFinishAnim; }  // from the frame after the target has shown
  void SetCurrentNumberNow(double n) { currentNumber = n, setNumberLabel(); }  // a running count goes on from there
  void SetNumberNow(double n) { targetNumber = currentNumber = n, setNumberLabel(); }
  // These three do nothing for the target that it has, unless they are forced.
  void SetTargetNumberAnimation(double target, bool force = false);
  void SetTargetNumberAnimationEx(double target, float secs, bool force = false);
  void SetTargetNumber(double target, float delay, bool force = false);  // one jump
  void SetIsForceLock(bool);                                             // locked, it finishes where it stands
  void ForceFinishAnim();

  bool isInteger = false, isComma = false;
  bool m_NeedNumbersInit = true;  // shows 0 each time it is enabled
  float totalAnimationTime = 2, updateFPS = 40;
  FIELDS(isInteger, isComma, m_NeedNumbersInit, totalAnimationTime, updateFPS)

 protected:
  void onEnable() override;
  void onUpdate() override;
  virtual std::string textOf(double) const = 0;

 private:
  void setNumberLabel();
  void begin(double target, float stepTime, double step);

  double targetNumber = 0, currentNumber = 0, updatingUnitValue = 0;
  float animationTimeInPlay = 0, updatingUnitTime = 0;
  bool bForceLockNumber = false, m_bForceFinishAnim = false, m_bIsFinishAnim = false;
};

// 1,234.6 is "1,235"; with isInteger "1,234"; with isComma besides "1235".
class NumberAnimation : public NumberRoll {
 protected:
  std::string textOf(double) const override;
};

// 1,234.6 is "1,235"; without isInteger "1,234.60"; without isComma "1235"; without both "1234.6".
class LettraNumberAnimation : public NumberRoll {
 public:
  LettraNumberAnimation() { isInteger = isComma = true; }

 protected:
  std::string textOf(double n) const override {
    return text::number(n, isComma ? (isInteger ? "N0" : "N") : isInteger ? "F0" : "");
  }
};

}  // namespace QEB_GAME_EX
