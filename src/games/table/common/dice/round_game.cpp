#include "games/table/common/dice/round_game.h"

namespace table {

void RoundPart::fadeMusicTo(std::string_view clip, float fadeOut, float fadeIn) const {
  SndMgr->fadeToMusic(clip, fadeOut, fadeIn);
}

Routine RoundState::waitFor(Callback<bool()> isThere) {
  while (!isThere()) co_await frame();
}

void RoundState::beginWaiting() {
  join->watchRound();
  board->clear();
  m_TableGameBarMgr->SetTotalBet(0);
  m_TableGameBarMgr->SetWinMoneyNow(0);
  TopBar->SetHomeBtnDisable(false);
  TopBar->SetInfoBtnDisable(false);
  TimeOutChk->StartCD(0, -1, "WaitState");
}

void RoundGame::onStart() {
  GameLink& link = *join->link;
  TopBar->SetAllBtnsDisable(true);
  TopBar->SetHomeBtnClickedCB({&link, &GameLink::leaveForLobby});
  TopBar->SetInfoBtnClickedCB({this, &RoundGame::onInfoClick});
  TimeOutChk->expired.add({join.get(), &RoundLink::report});

  link.left.add({this, [this] { stop(GAME_STATE_LEFT); }});

  join->dgJoinRoomAck.add({this, &RoundGame::onJoinRoom});
  join->dgBetting.add({this, &RoundGame::showRoundNo});
  join->dgRoundLost.add({this, [this] { breakOff(), start(playRounds()); }});
  join->dgBetUpdate.add({this, [this] { m_state ? m_state->onRecvBetUpdate() : void(); }});
  join->dgBetAck.add(
      {this, [this](bool isTaken, bool again) { stateOf(GAME_STATE_BETTING)->onRecvBetAck(isTaken, again); }});
  join->open();
}

void RoundGame::onJoinRoom() {
  showRoundNo();
  TopBar->SetMoneyNow(money());
  TopBar->SetAllBtnsDisable(false);
  setUp();
  start(playRounds());
  join->link->ready();
}

Routine RoundGame::playRounds() {
  join->m_iStu = GAME_STATE_WAIT;
  while (true) {
    log::write(log::Debug, "# " + std::string(enumName(join->m_iStu)));
    m_state = stateOf(join->m_iStu);
    co_await m_state->run();
    join->m_iStu = m_state->m_next;
    leaveState();
  }
}

void RoundGame::leaveState() {
  TimeOutChk->Stop();
  if (const auto state = std::exchange(m_state, {})) state->stopAll(), state->clear();
}

void RoundGame::stop(RoundLink::EM_GAME_STATE stu) {
  breakOff();
  join->reset(stu);
}

void RoundGame::breakOff() {
  stopAll();
  leaveState();
  SndMgr->StopSound();
  SndMgr->StopMusic();
}

}  // namespace table
