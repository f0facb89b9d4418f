/*
 * Lays past rounds out over a fixed row of cells and hides the cells that are left over. Each cell
 * finds its pictures by the numbers in the record, and a number without a picture hides its image.
 */
#include "games/arcade/common/lamp_ring/panel/history_hnd.h"

#include "games/arcade/common/lamp_ring/panel/showing.h"

REGISTER_COMPONENT(lamp_ring::Emblems)
REGISTER_COMPONENT(lamp_ring::HistoryHnd)
REGISTER_COMPONENT(lamp_ring::HistoryAllHnd)

namespace lamp_ring {

void HistoryHnd::show(const HistoryItem& round) {
  const bool isNormal = round.m_cPrizeType == MAIN_PRIZE_NORMAL;
  object().setActive(true);
  m_sptSpecial->object().setActive(!isNormal);
  m_sptBg->object().setActive(isNormal);
  const Vec3 special = m_sptSpecial->object().pos(), lamp = m_sptBg->object().pos();
  // The side keeps its offset from the picture that shows: for a special prize it moves by the way
  // from the lamp to the special picture.
  m_sptBaccarat->object().setPos(isNormal ? m_sideAtLamp : m_sideAtLamp + special - lamp);
  showPicture(*m_sptSpecial, numbered(emblems->m_vecSpecial, round.m_cPrizeType));
  showPicture(*m_sptBg, numbered(emblems->m_vecColor, round.m_cSymbolColor));
  showPicture(*m_sptPeople, numbered(emblems->m_vecPeople, round.m_cSymbolPeople));
  showPicture(*m_sptBaccarat, numbered(emblems->m_vecBaccarat, round.m_cBaccaratPrize, 0));
}

void HistoryAllHnd::updShow(const History& history) {
  for (const auto& cell : m_vecHistoryHnd) cell->object().setActive(false);
  size_t cell = 0;
  for (const HistoryItem& round : history) {
    if (cell >= m_vecHistoryHnd.size()) return;
    m_vecHistoryHnd[cell]->show(round);
    // With two cells to a special prize, the rounds normal, special, normal go to cells 0, 1 and
    // 3, and cell 2 stays hidden.
    cell += round.m_cPrizeType == MAIN_PRIZE_NORMAL ? 1 : size_t(m_iSpecialCells);
  }
}

}  // namespace lamp_ring
