/*
 * Fills a row of items with past rounds and animates the step from one list to the next. Reset
 * puts up the list from before the newest round; MoveNew then waits, slides the row if the oldest
 * entry drops out, and refills it with the current list. Both depend on m_beFirstShowHistory: at
 * the first showing Reset already puts up the current list, and MoveNew clears the flag and
 * leaves, so Reset has to run first.
 */
#include "games/arcade/wobblin/panel/history_ctl.h"

#include "app/text/localization_system.h"

REGISTER_COMPONENT(wobblin::Wobblin_ViewItemHistory)
REGISTER_COMPONENT(wobblin::HistoryCtl)

namespace wobblin {

using D = Wobblin_Define;

std::string Wobblin_ViewItemHistory::textOf(const Wobblin_StHistoryData& round) {
  switch (round.m_playResult) {
    case D::RESULT_ANIMAL1_STING:
      return text::number(round.m_counts) + "T";
    case D::RESULT_ANIMAL1_CANNON:
      return "x" + text::number(round.m_rate);
    case D::RESULT_ANIMAL1_LUCKYNO:
      return "NO" + (round.m_luckSeatPos == kEverySeat ? LocalizationSystem::GetLocalizedValue("id_say_all")
                                                       : text::number(round.m_luckSeatPos));
    default:
      return "";
  }
}

void Wobblin_ViewItemHistory::show(const Wobblin_StHistoryData& round) {
  if (round.m_playResult <= D::RESULT_ANIMAL1_D)
    m_slot->show(round.m_playResult, round.m_symbolColor);
  else
    m_slot->showEnemy(round.m_playResult);
  m_double->picture = m_vecDouble.at(size_t(round.m_doubleGame));
  m_text->text = textOf(round);
  // A colour below BET_COLOR_RED becomes a huge size_t here, so the one size check in the next
  // line rejects it too.
  const auto color = size_t(round.m_color - D::BET_COLOR_RED);
  const bool hasColor = round.m_playResult == D::RESULT_ANIMAL1_COLOR && color < m_vecColor.size();
  if (hasColor) m_color->picture = m_vecColor[color];
  m_color->object().setActive(hasColor);
}

void HistoryCtl::ApplyHistoryView(const HistoryList& list) {
  for (size_t i = 0; i < m_list.size(); ++i) {
    m_list[i]->panel->alpha = 1;
    m_list[i]->object().setActive(i < list.size());
    if (i < list.size()) m_list[i]->show(list[i]);
  }
}

void HistoryCtl::Reset(const PrizeHistory& history) {
  ApplyHistoryView(m_beFirstShowHistory ? history.now : history.before);
  m_movePanel->setActive(true);
}

Routine HistoryCtl::MoveNew(PrizeHistory history) {
  constexpr float kWait = 0.5f, kGoTime = 0.3f, kMoveTime = 0.4f, kComeTime = 0.25f, kDrop = 10;
  if (std::exchange(m_beFirstShowHistory, false) || history.now.empty()) co_return;
  co_await seconds(kWait);
  if (history.beShift) {
    co_await tween::fade(m_list[0]->panel, 0, kGoTime);
    const Vec3 home = m_movePanel->pos();
    const float apart = m_list[1]->object().pos().x - m_list[0]->object().pos().x;
    co_await tween::move(m_movePanel, home - Vec3{apart, 0, 0}, kMoveTime);
    // Nothing is awaited between this jump home and the refill below, so the shifted row is not
    // seen with its old contents.
    m_movePanel->setPos(home);
  }
  ApplyHistoryView(history.now);
  // A list longer than the row has no item for its newest round; without this the index below
  // would run past the end.
  if (history.now.size() > m_list.size()) co_return;
  const auto newest = m_list[history.now.size() - 1];
  const Vec3 home = newest->object().pos();
  newest->panel->alpha = 0.3f;
  newest->object().setPos(home + Vec3{0, kDrop, 0});
  // Not awaited, so the fade runs alongside the drop.
  tween::fade(newest->panel, 1, kComeTime);
  co_await tween::move(&newest->object(), home, kGoTime);
}

}  // namespace wobblin
