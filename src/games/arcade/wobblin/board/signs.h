#pragma once

#include "engine/engine.h"
#include "games/arcade/wobblin/rules/protocol.h"

namespace wobblin {

// The lamp of the side bet. While the light runs it goes through banker, player and tie by itself.
class DoubleObj : public Component {
 public:
  void setDoubleIndex(int index);  // any number; it goes round
  int doubleIndex() const { return m_doubleIndex; }
  void setAutoMove(bool be) { m_beAutoMoveSymbolIndex = be; }
  Event<> moved;  // by itself
  FIELDS(m_obj, m_vecResult, m_autoMoveDelayTime)

 protected:
  void onUpdate() override;

 private:
  Ref<Image> m_obj;
  std::vector<Ref<Picture>> m_vecResult;
  float m_autoMoveDelayTime = 0.05f, m_curAutoMoveDelay = 0;
  int m_doubleIndex = 0;
  bool m_beAutoMoveSymbolIndex = false;
};

// The jackpot's number. It flickers while bets are taken; then its digits come to rest one by one.
class BonusNumCtl : public Component {
 public:
  void setMoneyRatio(int32_t ratio) { m_moneyRatio = ratio; }
  void setLock(bool be) { m_beLock = be; }
  void setBonusValue(int32_t units) { m_value = units; }
  int digits() const { return int(text::number(shownValue()).size()); }
  void setForceRandomCounts(int counts) { m_forceRandomCounts = std::max(0, counts); }  // of the first digits
  int forceRandomCounts() const { return m_forceRandomCounts; }
  Routine ScaleText();
  FIELDS(m_obj)

 protected:
  void onUpdate() override;

 private:
  int64_t shownValue() const { return int64_t(m_moneyRatio) * m_value; }

  Ref<Label> m_obj;
  float m_refreshCountDown = 0;
  int32_t m_moneyRatio = 0, m_value = 0, m_forceRandomCounts = 0;
  bool m_beLock = true;
};

}  // namespace wobblin
