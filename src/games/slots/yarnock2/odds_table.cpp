#include "games/slots/yarnock2/odds_table.h"

namespace YK2 {

REGISTER_COMPONENT(YK2_OddsTable)

void YK2_OddsTable::SetOdds(const YK2_SymbolOdds& odds) {
  m_odds = odds;
  for (size_t i = 0; i < m_vecOdds.size() && i < odds.m_vecOdds.size(); ++i)
    m_vecOdds[i]->text = text::number(odds.m_vecOdds[i]);
}

void YK2_OddsTable::slide(float x, Callback<void()> done) {
  tween::killOn(m_goOddsTable);
  tween::move(m_goOddsTable, {x, 0}, 1).only('x').onDone(std::move(done));
}

void YK2_OddsTable::OpenOddsTable() {
  constexpr float kOpenX = 476;
  slide(kOpenX, {this, &YK2_OddsTable::showMark});
}

void YK2_OddsTable::CloseOddsTable(bool bEnd) {
  slide(m_fClosedX, {this, &YK2_OddsTable::InitOddsTable});
  if (bEnd) m_iNowNum = 0;
}

void YK2_OddsTable::InitOddsTable() {
  tween::killOn(m_goSelect);
  m_goSelect->setPos({m_goSelect->pos().x, m_fSelectOriY});
  m_goFrameParticle->setActive(false);
}

void YK2_OddsTable::ReSetOddsTable(int32_t EnemyNum) {
  if (EnemyNum > kRoom) return;
  m_iNowNum = EnemyNum;
  showMark();
}

void YK2_OddsTable::showMark() {
  constexpr int32_t kRichOdds = 1000;
  constexpr float kRowHeight = 20;
  m_goFrameParticle->setActive(groupOdds(m_odds, m_iNowNum) >= kRichOdds);
  tween::killOn(m_goSelect);
  tween::move(m_goSelect, {0, m_fSelectOriY + float(std::max(m_iNowNum - 1, 0)) * kRowHeight}, 1).only('y');
}

}  // namespace YK2
