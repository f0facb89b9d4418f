/*
 * Names the hands in the list and blinks the row of the one held. Rows run from best to worst,
 * against the order of Prize, so both methods count from the end.
 */
#include "games/table/stud/result_tip_panel.h"

#include "app/text/localization_system.h"

#include <cmath>

REGISTER_COMPONENT(stud::ResultTipPanelCtl)

namespace stud {

void ResultTipPanelCtl::onStart() {
  for (size_t row = 0; row < m_items.size(); ++row)
    m_items[row]->text = LocalizationSystem::GetLocalizedValue(PRIZE_NAME.at(PRIZE_NAME.size() - 1 - row));
}

void ResultTipPanelCtl::onUpdate() {
  // With ten rows a flush, 5, is row 4; m_items.size() stands for no row.
  const size_t held =
      beFlashTipItem && app->cardType() < m_items.size() ? m_items.size() - 1 - app->cardType() : m_items.size();
  for (size_t row = 0; row < m_items.size(); ++row)
    m_items[row]->color = row == held ? Color{1, 0.92f, 0.2f, 1} : Color{1, 1, 1, 0.7f};
  m_flashed = held < m_items.size() ? m_flashed + Clock::dt() : 0;
  // Lit for the first half of each period of twice flashTipItemTime.
  m_focus->setActive(held < m_items.size() && std::fmod(m_flashed, 2 * flashTipItemTime) < flashTipItemTime);
  if (held < m_items.size()) m_focus->setPos(m_items[held]->object().pos());
}

}  // namespace stud
