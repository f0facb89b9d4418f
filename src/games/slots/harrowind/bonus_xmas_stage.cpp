/*
 * Plays the gift table: one spin for a multiplier, then gift spins until the exit is hit or
 * nothing but exits is left. takeOdds and takeSpin check and store the server's answers, which the
 * spinning routines read after their wait. A multiplier of 0 in m_cmdOddsAck means that none has
 * been chosen yet, and both shown and game go by it. The cloth is started first and told its
 * result later, so each spin has to call SetSpinResult before it awaits m_spinning.
 */
#include "games/slots/harrowind/bonus_xmas_stage.h"

#include <algorithm>

#include "games/slots/harrowind/bonus1_odds_table.h"
#include "games/slots/harrowind/bonus1_spin.h"

REGISTER_COMPONENT(Harrowind::BonusXmasStage)

namespace Harrowind {

using enum Define::SpinTableItem;

void BonusXmasStage::check(const std::vector<int32_t>& panelList, int32_t hitIndex) {
  const auto isItem = [](int32_t item) { return item >= BONUS1_RING && item <= BONUS1_EXIT; };
  // The size and the index are checked together, because the places of the list are the places on
  // the cloth.
  if (panelList.size() != Define::kGifts || !std::ranges::all_of(panelList, isItem) || hitIndex < 0 ||
      hitIndex >= Define::kGifts)
    throw Error("the gift table has no such places");
}

void BonusXmasStage::takeOdds(const CMD_BonusXmasOddsAck& ack) {
  check(ack.m_bonusXmasPanelList, 0);
  // spinMultiplier looks for a place with this multiplier and would have none to choose from if it
  // were not in the list.
  if (!std::ranges::count(m_randomMultiOddsList, ack.m_extraOdds))
    throw Error(text::format("Bonus2 cmd ack error, no odds({0}) in SpinPanel!", {ack.m_extraOdds}));
  m_cmdOddsAck = ack;
  Main->answered();
}

void BonusXmasStage::takeSpin(const CMD_BonusXmasSpinAck& ack) {
  check(ack.m_bonusXmasPanelList, ack.m_hitItemIndex);
  checkWin(ack.m_itemWin, ack.m_totalWin);
  // The item also picks an entry of kSounds, so it must lie in this range.
  if (ack.m_item < BONUS1_RING || ack.m_item > BONUS1_EXIT) throw Error("there is no such gift");
  m_cmdSpinAck = ack;
  Main->answered();
}

void BonusXmasStage::begin(bool isRecovered) {
  const CMD_RecoverBonusXmas& last = Main->recovery().m_recoverBonusXmas;
  m_randomMultiOddsList = {3, 1, 2, 3, 2, 2, 1};
  // Shuffles from the back: the last of the first left entries changes places with a random one of
  // them, itself included. The list keeps its two 3s, three 2s and two 1s.
  for (int32_t left = int32_t(m_randomMultiOddsList.size()); left > 1; --left)
    std::swap(m_randomMultiOddsList[size_t(left - 1)], m_randomMultiOddsList[size_t(Random::global().range(0, left))]);
  // A round recovered in any other state begins with the multiplier spin, like a new one.
  const bool hasMultiplier = isRecovered && last.m_bonusXmasState == Define::RECOVER_BONUS1_SPIN_REQ;
  m_cmdOddsAck = {hasMultiplier ? std::max<int32_t>(last.m_bonusXmasExtraOdds, 1) : 0, last.m_bonusXmasPanelList};
  m_cmdSpinAck = {.m_totalWin = Main->play.m_iTotalWin};
  m_announced.stop();
  m_phase->object().setActive(false);
  m_oddsTable->Reset(Main->odds().m_bonusXmasOdds, std::max(m_cmdOddsAck.m_extraOdds, 1));
  m_spin->Reset();
  if (!hasMultiplier) return m_spin->SetFace(true, 0, m_randomMultiOddsList);
  m_oddsTable->ApplyHitListView(last.m_bonusXmasPanelList);
  m_spin->SetFace(false, last.m_bonusXmasHitItemIndex, last.m_bonusXmasPanelList);
}

void BonusXmasStage::shown() {
  // Runs on its own while the curtain rises; game waits for it before it accepts a start.
  if (m_cmdOddsAck.m_extraOdds == 0) m_announced = start(announceMultiplier());
}

Routine BonusXmasStage::announceMultiplier() {
  co_await seconds(0.7);
  co_await played(m_phase, "Show");
}

Routine BonusXmasStage::game(bool isRecovered) {
  constexpr double kBeforeWin = 1;
  // Kept in a local, since the answer to the multiplier spin changes m_extraOdds while the loop
  // below still needs the old state.
  const bool hasMultiplier = m_cmdOddsAck.m_extraOdds > 0;
  if (isRecovered && !hasMultiplier) co_await seconds(1);
  sounds().PlayBGM("SD_91Bonus");
  if (!hasMultiplier) co_await m_announced;
  co_await startClicked();
  if (!hasMultiplier) {
    co_await played(m_phase, "Hide");
    m_phase->object().setActive(false);
    co_await spinMultiplier();
  }
  // With a recovered multiplier the start click above already belongs to the first gift spin.
  // Otherwise the multiplier spin has used it up, and the gift spin waits for its own.
  for (bool isFirst = hasMultiplier;; isFirst = false) {
    co_await spinGift(isFirst);
    if (isOver()) break;
    // The new list begins at the place that was hit, so that place stays under the pointer.
    co_await m_spin->PlayChangeItems(m_cmdSpinAck.m_hitItemIndex, m_cmdSpinAck.m_bonusXmasPanelList);
  }
  co_await seconds(kBeforeWin);
}

bool BonusXmasStage::isOver() const {
  return m_cmdSpinAck.m_item == BONUS1_EXIT ||
         std::ranges::count(m_cmdSpinAck.m_bonusXmasPanelList, BONUS1_EXIT) == Define::kGifts;
}

// Returns with the cloth still turning, at least three seconds after the answer, and leaves the
// result and the wait for m_spinning to the caller.
Routine BonusXmasStage::spinUntilResult(Protocol::Command request) {
  m_spinning = m_spin->start(m_spin->PlaySpin());
  Main->ask(request, request);
  co_await Main->answer();
  co_await seconds(3);
}

Routine BonusXmasStage::spinMultiplier() {
  co_await spinUntilResult(Protocol::BONUS_XMAS_ODDS);
  std::vector<int> fitting;
  // Several places can bear the same multiplier. For 2 in the list 3, 1, 2, 3, 2, 2, 1 the places
  // 2, 4 and 5 fit, and one of them is drawn.
  for (int i = 0; i < Define::kGifts; ++i)
    if (m_randomMultiOddsList[size_t(i)] == m_cmdOddsAck.m_extraOdds) fitting.push_back(i);
  m_spin->SetSpinResult(fitting[size_t(Random::global().range(0, int32_t(fitting.size())))]);
  co_await m_spinning;

  sounds().Play("SD_46JPup");
  co_await m_spin->PlayHit(0);
  if (m_cmdOddsAck.m_extraOdds > 1) {
    sounds().Play("SD_96Magic");
    co_await m_oddsTable->PlayOddsMultiple(m_cmdOddsAck.m_extraOdds);
    co_await seconds(0.5);
  } else {
    co_await seconds(1.5);
  }
  Main->settle(Protocol::BONUS_XMAS_SETTLE);
  co_await m_spin->PlayChangeItems(Random::global().range(0, Define::kGifts), m_cmdOddsAck.m_bonusXmasPanelList);
}

// The hit gift's row blinks, and is dark from then on.
Routine BonusXmasStage::markRow() {
  // The row blinks first; the new list, applied earlier, would darken it too soon.
  co_await m_oddsTable->PlayHit(m_cmdSpinAck.m_item);
  m_oddsTable->ApplyHitListView(m_cmdSpinAck.m_bonusXmasPanelList);
}

Routine BonusXmasStage::spinGift(bool isFirst) {
  // Indexed by the distance from BONUS1_RING, so the order must follow that of the gifts, with the
  // exit last.
  static constexpr const char* kSounds[] = {"SD_38big_2", "SD_38big",   "SD_38big",   "SD_39mid",
                                            "SD_39mid",   "SD_40small", "SD_40small", "SD_24Lose"};
  if (!isFirst) co_await nextStart();
  co_await spinUntilResult(Protocol::BONUS_XMAS_SPIN);
  m_spin->SetSpinResult(m_cmdSpinAck.m_hitItemIndex);
  co_await m_spinning;

  const CMD_BonusXmasSpinAck& ack = m_cmdSpinAck;
  sounds().Play(kSounds[ack.m_item - BONUS1_RING]);
  if (ack.m_item == BONUS1_EXIT) {
    sounds().StopMusic();
    co_await m_spin->PlayHit(0);
  } else {
    // The row blinks while the gift jumps out, and the win is added once both are done.
    const Run row = start(markRow());
    co_await m_spin->PlayHit(ack.m_itemWin);
    co_await row;
    Main->addWin(ack.m_itemWin);
    co_await seconds(1);
  }
  Main->settle(Protocol::BONUS_XMAS_SETTLE);
}

}  // namespace Harrowind
