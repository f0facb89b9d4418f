#include "games/arcade/common/climb/race/bot_panels.h"

#include <algorithm>

#include "games/arcade/common/climb/board/bet_panel_record.h"

REGISTER_COMPONENT(climb::BotPanelCtrl)
REGISTER_COMPONENT(climb::BotPanelAllHnd)
REGISTER_COMPONENT(climb::SingleWinPanel)
REGISTER_COMPONENT(climb::ShowResult)

namespace climb {

void BotPanelCtrl::init(int32_t odds, bool hasBet) {
  m_hasBet = hasBet;
  m_lOdds->text = "x" + text::number(odds);
  m_uisBG->picture = hasBet ? m_sBG_NameChose : m_sBG_NameNor;
  m_goPointer->setActive(false);
  m_goWinBGEffect->setActive(false);
}

void BotPanelAllHnd::BotPanelInit() {
  for (int id = 0; id < kBets; ++id) panel(id).init(record->odds[size_t(id)], record->book.bet(id) > 0);
}

void BotPanelAllHnd::ShowPointer(const std::array<float, kMonkeys>& heights, Numbers free) {
  Draw now;
  Numbers& rank = now.m_vecMonkeyRank = {1, 2, 3, 4, 5, 6};
  const auto heightOf = [&heights](int32_t monkey) { return heights[size_t(monkey - 1)]; };
  std::ranges::stable_sort(rank, std::greater(), heightOf);
  if (heightOf(now.second()) <= 0) return;
  // A free monkey that still leads makes no pair with itself.
  const auto leads = [&now](int32_t monkey) { return monkey == now.first() || monkey == now.second(); };
  now.m_vecFreeMonkey.assign(free.begin(), std::ranges::find_if(free, leads));
  for (int id = 0; id < kPairs; ++id) panel(id).m_goPointer->setActive(now.wins(id));
}

std::vector<int> BotPanelAllHnd::pointed() const {
  std::vector<int> ids;
  for (int id = 0; id < kPairs; ++id)
    if (panel(id).m_goPointer->activeSelf()) ids.push_back(id);
  return ids;
}

void BotPanelAllHnd::ShowWinBGEffect() {
  for (const int id : pointed()) panel(id).ShowWinBGEffect();
}

void ShowResult::ShowEndResult(size_t freeMonkeys) {
  for (size_t i = 0; i < m_vecLayout.size(); ++i) m_vecLayout[i]->setActive(i == freeMonkeys);
  const std::vector<int> ids = m_BotPanelAllHnd->pointed();
  for (size_t i = 0; const Ref<SingleWinPanel>& entry : m_vecLayout.at(freeMonkeys)->below<SingleWinPanel>()) {
    entry->object().setActive(i < ids.size());
    if (i >= ids.size()) continue;
    entry->m_lWinNum->text = pairText(ids[i]);
    entry->m_lOdds->text = m_BotPanelAllHnd->panel(ids[i++]).m_lOdds->text;
  }
  m_goWinTableRoot->setActive(true);
}

}  // namespace climb
