#include "games/arcade/wobblin/board/signs.h"

REGISTER_COMPONENT(wobblin::DoubleObj)
REGISTER_COMPONENT(wobblin::BonusNumCtl)

namespace wobblin {

void DoubleObj::setDoubleIndex(int index) {
  constexpr int kResults = Wobblin_Define::DOUBLE_END;
  m_doubleIndex = (index % kResults + kResults) % kResults;
  m_obj->picture = m_vecResult.at(size_t(m_doubleIndex));
}

void DoubleObj::onUpdate() {
  if (!m_beAutoMoveSymbolIndex || (m_curAutoMoveDelay -= Clock::dt()) > 0) return;
  m_curAutoMoveDelay = m_autoMoveDelayTime;
  setDoubleIndex(m_doubleIndex + 1);
  moved();
}

void BonusNumCtl::onUpdate() {
  constexpr float kRefreshTime = 0.06f;
  constexpr int32_t kLeast = 800, kMost = 6000;
  if (m_forceRandomCounts == 0 && !m_beLock && (m_refreshCountDown -= Clock::dt()) <= 0) {
    m_refreshCountDown = kRefreshTime;
    m_value = Random::global().range(kLeast, kMost);
  }
  std::string digits = text::number(shownValue());
  for (size_t i = 0; i < digits.size() && int(i) < m_forceRandomCounts; ++i)
    digits[i] = char('0' + Random::global().range(i == 0 ? 1 : 0, 10));
  m_obj->text = m_moneyRatio ? digits : "";
}

Routine BonusNumCtl::ScaleText() {
  constexpr float kScale = 1.6f, kHalfTime = 0.09f;
  const Ref<Object> number = &m_obj->object();
  co_await tween::scale(number, {kScale, kScale, 1}, kHalfTime);
  co_await tween::scale(number, {1, 1, 1}, kHalfTime);
}

}  // namespace wobblin
