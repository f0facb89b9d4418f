#include "games/arcade/common/caldrith_machine/panel/history_ctl.h"

#include "games/arcade/common/caldrith_machine/data/game_config.h"
#include "games/arcade/common/caldrith_machine/data/game_data.h"
#include "games/arcade/common/caldrith_machine/data/motion.h"
#include "games/arcade/common/caldrith_machine/data/sprites.h"

REGISTER_COMPONENT(caldrith_machine::HistoryItemCtl)
REGISTER_COMPONENT(caldrith_machine::HistoryCtl)

namespace caldrith_machine {

void HistoryItemCtl::UpdateView(size_t historyIndex) {
  const auto& history = m_data->historyPrize;
  m_bg->object().setActive(historyIndex < history.size() && !history[historyIndex].m_vecAnimalPos.empty());
  if (beEmpty()) return;
  const Str_HistoryItem& item = history[historyIndex];
  const int slot =
      item.m_uiPrizeType == PRIZE_TYPE_DRAGON ? ODDS_INDEX_DRAGON : RUN_LIST[item.m_vecAnimalPos[0]].prizeIndex;
  const bool beFree = item.m_vecAnimalPos.size() > 1, onRing = historyIndex > 0 && m_data->edition->historyHasRings;
  m_bg->show(onRing ? spritesOfSlot(slot).upBetBgName : spritesOfSlot(slot).historyBgName);
  m_icon->show(item.hasOddsX2() ? (beFree ? "icon_free_x2" : "icon_x2") : beFree ? "icon_free" : iconOfSlot(slot));
}

void HistoryCtl::UpdateHistory() {
  for (size_t i = 0; i < m_items.size(); ++i) m_items[i]->UpdateView(i);
  m_newTip->setActive(!m_items.front()->beEmpty());
}

Routine HistoryCtl::PlayUpdateHistoryEx() {
  std::vector<std::pair<Vec3, Vec3>> places;  // and scales
  for (const auto& item : m_items) places.emplace_back(item->object().pos(), item->object().scale());
  if (!m_items.back()->beEmpty()) co_await played(m_items.back()->object(), "HistoryUpdateEx_lastFadeout");

  m_newTip->setActive(false);
  auto line = std::make_unique<kit::TweenLine>();
  const int32_t moveTime = config().historyMoveIconExTime;
  for (size_t i = 0; i + 1 < m_items.size(); ++i) {
    const kit::Target item = m_items[i]->object();
    line->PushTween(0, item, "x", places[i].first.x, places[i + 1].first.x, 0, moveTime);
    line->PushTween(0, item, "y", places[i].first.y, places[i + 1].first.y, 0, moveTime);
    line->PushTween(0, item, "scale", places[i].second.x, places[i + 1].second.x, 0, moveTime);
  }
  co_await stepped(std::move(line));

  UpdateHistory();
  for (size_t i = 0; i < m_items.size(); ++i) {
    m_items[i]->object().setPos(places[i].first);
    m_items[i]->object().setScale(places[i].second);
    kit::setAlpha(m_items[i]->object(), 1);
  }
  co_await played(m_items.front()->object(), "HistoryIcon_FadeinEx");
}

}  // namespace caldrith_machine
