/*
 * Gathers each seat's bets into one pot, then carries the pot to a single winner or splits it into
 * shares. Bets grow through Plus during a turn, and PlusToSum brings them in and counts the total
 * up. Chip sets and m_sum hold game units, while the numbers shown for the pot are in credits,
 * units times m_iRatio. ClearAll sets everything back for the next hand.
 */
#include "games/table/stud/pot.h"

#include <algorithm>
#include <cmath>

REGISTER_COMPONENT(stud::AllChipSetClusterCtl)
REGISTER_COMPONENT(stud::ParticalWinClusterCtl)

namespace stud {

void AllChipSetClusterCtl::ClearAll() {
  for (const auto& set : m_sets) set->Clear();
  m_dynamicChipSets = {};
  m_used = {};
  tween::killOn(m_sumContainer);
  m_sumContainer->setPos(m_sumPos);
  // The view is shown again only after its chips are cleared, or those that Fadeout had just
  // hidden would reappear.
  m_viewContainer->show(true);
  m_sum = 0;
  m_sumNumber->object().setActive(false);
}

// Each place owns an equal run of m_sets and takes the next set when PlusToSum has released the
// last. With 16 sets, the second one for place 2 is 2 * 4 + 1 = 9. Once a run is used up, its last
// set serves again.
Ref<ChipSetCtl> AllChipSetClusterCtl::betOf(int place) {
  const size_t at = size_t(place), each = m_sets.size() / kSeats;
  if (!m_dynamicChipSets[at]) m_dynamicChipSets[at] = m_sets.at(at * each + std::min(m_used[at]++, each - 1));
  return m_dynamicChipSets[at];
}

void AllChipSetClusterCtl::Show(int seat, bool be) { betOf(app->placeOf(seat))->Show(be); }

Run AllChipSetClusterCtl::Plus(int seat, int32_t value) {
  const int place = app->placeOf(seat);
  const Ref<ChipSetCtl> set = betOf(place);
  set->moveTo(m_bets.at(size_t(place))->worldPos());
  return set->ApplyValue(set->curValue() + value);
}

Routine AllChipSetClusterCtl::PlusToSum() {
  const int32_t before = m_sum, ratio = app->lobby.m_iRatio, unit = app->level().m_iBetUnit * ratio;
  Tween last;
  for (int seat = 0; seat < app->people(); ++seat) {
    const auto place = size_t(app->placeOf(seat));
    const Ref<ChipSetCtl> set = m_dynamicChipSets[place];
    if (!set || app->seats[size_t(seat)].turnBet <= 0) continue;
    last = tween::move(set->object(), set->home(), chipMoveTime);
    m_sum += set->curValue();
  }
  co_await last;
  // Releasing the sets leaves their chips in the pot and makes betOf pick a fresh set for the next
  // turn.
  for (auto& set : m_dynamicChipSets) {
    if (set) set->HideNumber();
    set = {};
  }
  // The first count starts at one bet unit, if the pot holds that much, and later ones where the
  // last ended. With a unit of 100 credits, 100 to 400 is less than five units and takes 0.3 of
  // the time.
  const int32_t from = before == 0 && m_sum * ratio >= unit ? unit : before * ratio, to = m_sum * ratio;
  const bool isLittle = to - from < 5 * unit;
  m_sumNumber->object().setActive(true);
  co_await m_count.count(m_sumNumber, from, to, std::max(unit, 1), chipNumValueCountdownTime * (isLittle ? 0.3f : 1));
}

Tween AllChipSetClusterCtl::MoveToWinner(int seat) {
  m_sumContainer->setPos(m_sumPos);
  return tween::moveWorld(m_sumContainer, m_winnerSumDestPos.at(size_t(app->placeOf(seat)))->worldPos(), chipMoveTime);
}

Routine AllChipSetClusterCtl::Fadeout() {
  co_await m_viewContainer->fade(false);
  ClearAll();
}

Tween AllChipSetClusterCtl::RollUpSum(int32_t from, int32_t to) {
  m_sumNumber->object().setActive(true);
  return m_count.count(m_sumNumber, from, to, std::max(app->credits(app->level().m_iBetUnit), 1),
                       bringInCountdownTime * (std::abs(to - from) < 500 ? 0.5f : 1));
}

// --- shares

void ParticalWinClusterCtl::Clear() {
  for (const auto& set : m_chipSets) set->Clear();
}

Routine ParticalWinClusterCtl::Play() {
  Clear();
  std::vector<int> winners;
  for (int seat = 0; seat < app->people(); ++seat)
    if (app->settle->m_vWinValue[size_t(seat)] > 0) winners.push_back(seat);
  const auto& places = winners.size() == 2 ? m_chipSetPosWin2 : m_chipSetPosWin3;
  // The runs are kept and awaited after the loop, so that the shares grow side by side, started
  // 0.1 seconds apart.
  std::vector<Run> grown;
  for (size_t i = 0; i < winners.size(); ++i) {
    const auto seat = size_t(winners[i]);
    m_chipSets.at(seat)->moveTo(places.at(i)->worldPos());
    grown.push_back(m_chipSets[seat]->ApplyValue(app->settle->m_vWinValue[seat]));
    co_await seconds(0.1);
  }
  for (const Run& run : grown) co_await run;
  co_await seconds(0.7);
  for (const int seat : winners)
    tween::moveWorld(m_chipSets[size_t(seat)]->object(), m_winnerPosition.at(size_t(app->placeOf(seat)))->worldPos(),
                     chipMoveTime);
  // The moves above are not awaited themselves, so this wait has to be as long as they are.
  co_await seconds(chipMoveTime);
}

Tween ParticalWinClusterCtl::RollUpSum(int seat) {
  const Ref<ChipSetCtl> share = m_chipSets.at(size_t(seat));
  return share->RollUp(share->curValue() * app->lobby.m_iRatio, 0);
}

}  // namespace stud
