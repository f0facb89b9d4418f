#pragma once

#include "engine/engine.h"

// Cents in a credit of the running game. The balance and the server count cents; a game shows and bets credits, and
// sets the ratio once its join has completed. The next game sees this one's until it sets its own.
class pX_RatioCtrl {
 public:
  static pX_RatioCtrl& Instance();

  int32_t Ratio() const { return m_iRatio; }  // -1: unset
  void Ratio(int32_t ratio) { m_iRatio = ratio; }

  // In single precision, then truncated: amounts above 16,777,216 lose their last digits. -1: the ratio that is set.
  int32_t CreditToCent(float credit, int32_t ratio = -1) const;
  int32_t CentToCredit(float cent, int32_t ratio = -1) const;
  static int32_t creditToCent(float credit, int32_t ratio);
  static int32_t centToCredit(float cent, int32_t ratio);  // 0 for a ratio of 0

 private:
  int32_t ratioFor(int32_t given) const;
  int32_t m_iRatio = -1;
};

// The same to the last digit, for what the player has, sees and wins. Without a ratio a credit is a cent.
int32_t inCents(int64_t credits);
int32_t inCredits(int64_t cents);
