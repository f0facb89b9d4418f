/*
 * Shows who has won jackpots, in a sliding banner and in a list. Wins for the banner wait in a
 * queue that a single coroutine empties, so they follow one another; the list is built anew from
 * each answer.
 */
#include "games/fish/brindor4/events/jackpot_winners.h"

REGISTER_COMPONENT(Brindor4::JPEvent::JPBroadcastPanel)
REGISTER_COMPONENT(Brindor4::JPEvent::JPWinnerCtrl)
REGISTER_COMPONENT(Brindor4::JPEvent::JPWinnerListCtrl)

namespace Brindor4::JPEvent {

// --- the banner

void JPBroadcastPanel::AddNotification(const MustHitByJPWinnerEntity& winner) {
  // The type picks a picture from _PrizeInfo later on.
  if (size_t(winner.m_iMustHitByJPType) >= kJackpots) return;
  _queNotify.push_back(winner);
  // A running coroutine finds the new entry by itself; a second one would move the same banner.
  if (!m_showing.running()) m_showing = start(showAll());
}

Routine JPBroadcastPanel::showAll() {
  constexpr Vec3 DEF_INIT_POS{-150, -150}, kInView{150, -150};
  while (!_queNotify.empty()) {
    const MustHitByJPWinnerEntity winner = _queNotify.front();
    _queNotify.pop_front();
    // The slide out of the last run may still be waiting or under way, and would pull the banner
    // off again.
    tween::killOn(_BroadTransform);
    _BroadTransform->setPos(DEF_INIT_POS);
    _imgPrize->picture = _PrizeInfo[size_t(winner.m_iMustHitByJPType)];
    _imgPrize->nativeSize();
    _TextPlayerName->text = winner.m_sRewardName;
    _TextWinValue->text = std::to_string(winner.m_iMustHitByJPWin);
    co_await tween::move(_BroadTransform, kInView, 0.4f);
    co_await seconds(1.1);
    co_await tween::scale(_imgPrize->object(), {1.2f, 1.2f, 1}, 0.2f).loops(2, true);
  }
  // Not awaited, so a win that comes now starts a new run.
  tween::move(_BroadTransform, DEF_INIT_POS, 0.5f).delay(0.5f);
}

// --- the list

void JPWinnerCtrl::SetJPWinner(const MustHitByJPWinnerEntity& winner) {
  const EventJPType type = winner.m_iMustHitByJPType;
  m_imgTag->setEnabled(winner.m_iMustHitByJPTag != EventTagType::Normal);
  for (size_t i = 0; i < m_goJPTitle.size(); ++i) m_goJPTitle[i]->setActive(EventJPType(i) == type);
  // Background 1 is for Grand, the others are for the remaining types.
  for (size_t i = 0; i < m_goJPBG.size(); ++i) m_goJPBG[i]->setActive((i == 1) == (type == EventJPType::Grand));
  m_textJPValue->text = std::to_string(winner.m_iMustHitByJPWin);
  m_textPlayerName->text = winner.m_sRewardName;
  m_textCreateTime->text = winner.m_sRewardTime;
}

void JPWinnerListCtrl::SetJPWinnerList(const std::vector<MustHitByJPWinnerEntity>& winners) {
  for (const Ref<Object>& row : m_tfGridContainer->children()) row->destroyNow();
  // Goes backwards: of three winners, number 2 is cloned first and number 0 last.
  for (size_t i = winners.size(); i-- > 0;) {
    Object& row = m_JPWinnerPrefab->object().clone(m_tfGridContainer);
    row.setActive(true);
    row.get<JPWinnerCtrl>()->SetJPWinner(winners[i]);
  }
}

}  // namespace Brindor4::JPEvent
