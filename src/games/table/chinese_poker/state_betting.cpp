/*
 * Takes the player through one deal, from the cards flying out to the laid hand reaching the
 * server. run() shows the dealing, opens the sorting window and then waits twice, for the end of
 * sorting and for the server's answer, while CloseBetMessage() runs beside it and starts the
 * clocks. SendResult() is reached from the window's done event or from run(), whichever comes
 * first, and m_bSendResult keeps the second call from sending again. The handlers set at the start
 * stay connected until clear() takes them off.
 */
#include "games/table/chinese_poker/states.h"

REGISTER_COMPONENT(ChinesePoker_StateBetting)

using namespace chinese_poker;

Routine ChinesePoker_StateBetting::run() {
  log::write(log::Debug, "### DealState ###");
  constexpr double kDealing = 3.5, kLost = 10;
  m_bSendResult = m_isOpen = false;
  server->cbSortTimeUpd.set({this, [this](int32_t timeLeft) {
    // Both clocks follow the server's time, since the bar outlasts the sorting clock, which
    // SendResult() clears.
    for (const auto& countDown : {PokerAdjust->SortCountDown, GlobalResource->WaitCountDown})
      countDown->correct(timeLeft);
    if (m_isOpen) m_Avatar->PlayerUpdate(ChinesePoker_AvatarControl::SORTING);
  }});
  PokerAdjust->done.set({this, &ChinesePoker_StateBetting::SendResult});
  TimeOutChk->StartCD(90, -1, "BetState");
  fadeMusicTo("BGM_BETTING", 3, 3);
  PokerAdjust->init();
  PokerAdjust->SetRoundNo(data().m_uiRoundNo);
  lockBar(true, true);
  GlobalResource->showLeaveRoom(true);
  m_Avatar->PlayerUpdate(ChinesePoker_AvatarControl::OTHER);
  SndMgr->Play("_gameStart");
  GlobalResource->ShowGameStartMessage();
  start(CloseBetMessage());

  std::vector<Suggestion> suggestions;
  // The style arrives as a plain number, so it is clamped into the enum's range before the cast:
  // -1 becomes 0, and anything above the dragon becomes the dragon.
  for (const auto& best : data().deal->m_vecBestResult)
    suggestions.push_back(
        {rowsOf(best), P::EM_CARD_TYPE(std::clamp(best.m_iCardStyle, 0, int32_t(P::CARD_TYPE_DRAGON)))});
  PokerAdjust->SettingHandCard(allOf(data().m_vecHandCard), std::move(suggestions));
  m_Avatar->playPokerAnimation(ChinesePoker_AvatarControl::Deal);
  m_Avatar->DealAllPoker();
  co_await seconds(kDealing);

  SndMgr->Play("_startSortCard");
  m_Avatar->m_PokerAnimation->setActive(false);
  GlobalResource->emojisAllowed(false);
  SndMgr->Play("_PokerAdjustWindow");
  // done is connected before the dealing pause, so the hand may be in already; the window then
  // stays shut.
  if (!m_bSendResult) PokerAdjust->open();
  for (const int seat : m_Avatar->seated()) m_Avatar->seat(seat).m_WinMark->setActive(true);
  m_isOpen = true;
  lockBar(true, false);
  // A comparison that is already there ends this wait too, or a missed stop message would hold the
  // player here.
  co_await until({this, [this] { return data().m_bRecvStopSortCard || data().m_DrawingInfo; }});

  GlobalResource->WaitCountDown->clear();
  SendResult();
  // Goes out ten seconds from now unless clear() has cancelled it by then.
  invoke({server.get(), &ChinesePoker_Join::Send_DrawingAck}, kLost);  // the others go on
  co_await until({this, [this] { return data().sortCardAck || data().m_DrawingInfo; }});
  if (data().sortCardAck) {
    GlobalResource->SortFailMsg->setActive(!*data().sortCardAck);
    GlobalResource->betResult->ShowBetResult(*data().sortCardAck);
    m_Avatar->master().showRows(data().m_vecHandCard);
  }
  co_await until({this, [this] { return data().m_DrawingInfo.has_value(); }});
  m_Avatar->master().showRows(data().m_vecHandCard);
}

void ChinesePoker_StateBetting::clear() {
  cancelInvokes();
  server->cbSortTimeUpd.clear();
  PokerAdjust->done.clear();
  PokerAdjust->SortCountDown->clear();
  GlobalResource->WaitCountDown->clear();
  GlobalResource->CloseMessage(true);
}

Routine ChinesePoker_StateBetting::CloseBetMessage() {
  constexpr double kWait = 1.5;
  co_await seconds(kWait);
  GlobalResource->CloseMessage(false);
  co_await seconds(kWait);
  PokerAdjust->SortCountDown->begin(data().m_iSortingTime, false);
  GlobalResource->WaitCountDown->begin(data().m_iSortingTime, true);  // also once the cards are laid
}

void ChinesePoker_StateBetting::SendResult() {
  if (std::exchange(m_bSendResult, true)) return;
  PokerAdjust->SortCountDown->clear();
  const Arrangement::Result result = PokerAdjust->SendResult();
  m_Avatar->master().showRows(result.rows);
  // Once the comparison has come the hand is shown but no longer sent.
  if (!data().m_DrawingInfo)
    server->Send_SortingCard(handOf(result.rows, result.isDragon ? P::CARD_TYPE_DRAGON : 0), result.by);
  GlobalResource->emojisAllowed(true);
}
