/*
 * Keeps the player at the table while others are being gathered, until the matching stops and the
 * deal arrives. messages() shows the opening text, starts the time bar and plays the shuffling,
 * and the bar moves m_match on when it runs out. The server's ticks then act on m_match in
 * onRecvMatchUpdate(): the first expiry extends the match, the second leaves for another table.
 * clear() disconnects the ticks.
 */
#include "games/table/chinese_poker/states.h"

REGISTER_COMPONENT(ChinesePoker_StateWait)

Routine ChinesePoker_StateWait::run() {
  log::write(log::Debug, "### WaitState ###");
  m_match = Open;
  server->cbMatchTimeUpd.set({this, &ChinesePoker_StateWait::onRecvMatchUpdate});
  SndMgr->FadeInMusic("BGM_WATTING", 0.5f);
  GlobalResource->ClearTable();
  GlobalResource->showCardBacks();
  showPanel(GlobalResource->m_Tabel, true);
  lockBar(true, false);
  GlobalResource->showLeaveRoom(true);
  TimeOutChk->StartCD(60, -1, "WaitState");
  GlobalResource->ShowStartMatchMessage();
  m_delay = start(messages());

  // The end of matching and the deal are separate events; the bar stops at the first, and the
  // phase lasts until the second.
  co_await until({this, [this] { return data().m_bRecvStopMatching; }});
  GlobalResource->showLeaveRoom(true);
  GlobalResource->WaitCountDown->stopCD();
  co_await until({this, [this] { return data().deal.has_value(); }});
}

void ChinesePoker_StateWait::clear() {
  server->cbMatchTimeUpd.clear();
  GlobalResource->WaitCountDown->clear();
  GlobalResource->CloseMessage(true);
}

Routine ChinesePoker_StateWait::messages() {
  constexpr double kWait = 1.5;
  co_await seconds(kWait);
  GlobalResource->CloseMessage(false);
  co_await seconds(kWait);
  // Matching may have ended during the three seconds above, and a bar started now would run on
  // without purpose.
  if (data().m_bRecvStopMatching) co_return;
  // Running out only notes the fact, and the next tick from the server acts on it. The first time
  // Open becomes TimeIsUp; after the extension m_match is Extended, so the same callback gives
  // TimeIsUpAgain.
  GlobalResource->WaitCountDown->beginBar(data().m_iMatchTime,
                                          {this, [this] { m_match = m_match == Open ? TimeIsUp : TimeIsUpAgain; }});
  m_Avatar->playPokerAnimation(ChinesePoker_AvatarControl::Shuffle);
  co_await shuffle();
}

Routine ChinesePoker_StateWait::shuffle() {
  SndMgr->Play("_PokerShuffle1");
  co_await seconds(1.3);
  SndMgr->Play("_PokerShuffle2");
  co_await seconds(2.2);
  SndMgr->Play("_PokerShuffle3");
}

// Once the time is up without a deal the match is extended, and after that another table is tried.
void ChinesePoker_StateWait::onRecvMatchUpdate(int32_t nowTime) {
  constexpr int32_t kLastSeconds = 4;
  // Relies on the order of Match: Left and LeftForAnother come last. It also keeps leave() from
  // running twice.
  if (data().m_bRecvStopMatching || m_match >= Left) return;
  if (m_match == TimeIsUp) {
    m_match = Extended;
    GlobalResource->ShowExtendedMatchMessage();
    // The old run must stop before the new one starts, or two sets of messages and shuffles would
    // overlap.
    m_delay.stop();
    m_delay = start(messages());
    return;
  }
  if (m_match == TimeIsUpAgain) return leave(LeftForAnother);
  const auto& countDown = GlobalResource->WaitCountDown;
  countDown->correct(nowTime);
  // Nothing more happens until fewer than four seconds remain; then a player who sits alone and
  // wishes to leave is let go.
  if (!countDown->isCDing() || countDown->remaining() >= kLastSeconds) return;
  if (m_Avatar->seated().size() < 2 && GlobalResource->wantsToLeave()) return leave(Left);
  GlobalResource->showLeaveRoom(true);
}

void ChinesePoker_StateWait::leave(Match how) {
  // Must come first, because leavesForAnother() on the next line reads it. LeftForAnother stores
  // 1, which makes the hall state rejoin; Left stores 0.
  m_match = how;
  data().m_iNeedReMatch = leavesForAnother();
  m_delay.stop();
  GlobalResource->WaitCountDown->clear();
  GlobalResource->showLeaveRoom(true, false);
  GlobalResource->m_LeaveRoom->on = false;
  m_Avatar->m_PokerAnimation->setActive(false);
  server->Send_Leave_Room();
  SndMgr->StopSound();
  // No round was played, so the whole bring-in is counted back.
  TopBar->purse.count(data().bringIn(), Purse::Rolling);
}
