/*
 * Shows what the gifts pay and follows the bonus: it pales gifts that are gone, blinks the one
 * that was hit and raises the odds by a multiple. Reset must come first, because PlayOddsMultiple
 * works from the odds stored there.
 */
#include "games/slots/harrowind/bonus1_odds_table.h"

#include <algorithm>

#include "games/slots/harrowind/bonus_stage.h"

REGISTER_COMPONENT(Harrowind::Bonus1OddsTable)

namespace Harrowind {

static std::string oddsText(int32_t odds, int32_t multiple) { return "x" + text::number(odds * multiple); }

void Bonus1OddsTable::Reset(const Odds& odds, int32_t multiple) {
  stopAll();
  m_odds = odds;
  for (size_t i = 0; i < m_rows.size(); ++i) {
    m_rows[i].odds->text = oddsText(m_odds.at(i), multiple);
    m_rows[i].focus->setActive(false);
    m_rows[i].flash->object().setActive(false);
  }
  // Gift ids count from 1, so id 1 is row 0.
  ApplyHitListView({1, 2, 3, 4, 5, 6, 7});
}

void Bonus1OddsTable::ApplyHitListView(const std::vector<int32_t>& hitableItemList) {
  constexpr float kGone = 0.3f;
  for (size_t i = 0; i < m_rows.size(); ++i)
    m_rows[i].icon->color.a = m_rows[i].odds->color.a = std::ranges::count(hitableItemList, int32_t(i) + 1) ? 1 : kGone;
}

Routine Bonus1OddsTable::PlayHit(int32_t prizeId) {
  // From a hidden start, 25 flips end with the focus lit after 2 seconds, so it is hidden once
  // more below.
  constexpr int kBlinks = 25;
  constexpr double kBlink = 0.08;
  const Ref<Object> focus = m_rows.at(size_t(prizeId - 1)).focus;
  for (int blink = 0; blink < kBlinks; ++blink) {
    focus->setActive(!focus->activeSelf());
    co_await seconds(kBlink);
  }
  focus->setActive(false);
}

Routine Bonus1OddsTable::PlayOddsMultiple(int32_t multiple) {
  constexpr double kBetweenRows = 0.09, kUntilNumber = 0.3, kRest = 0.8;
  for (size_t i = 0; i < m_rows.size(); ++i) {
    start(played(m_rows[i].flash, "Flash"));
    // The number changes 0.3 seconds after its row's flash starts, when the next three rows are
    // already flashing.
    invoke({this, [this, i, multiple] { m_rows[i].odds->text = oddsText(m_odds[i], multiple); }}, kUntilNumber);
    co_await seconds(kBetweenRows);
  }
  co_await seconds(m_rows.back().flash->lengthOf("Flash") + kRest);
}

}  // namespace Harrowind
