#include "framework/game/round/round_game.h"

#include "app/text/localization_system.h"
#include "framework/game/purse/won_away.h"

namespace betting {

void RoundGame::onStart() {
  TopBar->SetAllBtnsDisable(true);
  TopBar->SetHomeBtnClickedCB({join->link.get(), &GameLink::leaveForLobby});
  TopBar->SetInfoBtnClickedCB({this, &RoundGame::onInfoClick});
  TimeOutChk->expired.add({join.get(), &RoundLink::report});

  join->link->left.add({this, [this] { breakOff(), join->reset(GAME_STATE_LEFT); }});
  join->dgJoinRoomAck.add({this, [this] { start(play()); }});
  join->dgRoundLost.add({this, [this] { breakOff(), start(playRounds()); }});
  join->dgWonUnseen.add({this, [this](int32_t win) { WonAway::tell(moneyOf(win)); }});
  join->dgBetUpdate.add({this, [this] { m_state ? m_state->onRecvBetUpdate() : void(); }});
  join->open();
}

Routine RoundGame::play() {
  co_await setUp();
  TopBar->purse.end();
  TopBar->SetAllBtnsDisable(false);
  join->link->ready();
  co_await playRounds();
}

void RoundGame::enter(RoundLink::EM_GAME_STATE stu) {
  TimeOutChk->Stop();
  join->m_iStu = stu;
  log::write(log::Debug, "# " + std::string(join->stateName()));
  join->awaitsBetting = false;
  if (stu == GAME_STATE_BETTING) join->beginBetting();
}

Routine RoundGame::playRounds() {
  for (auto next = GAME_STATE_WAIT;; next = m_state->m_next, leaveState()) {
    enter(next);
    m_state = stateOf(next);
    co_await m_state->run();
    m_state->finish();
  }
}

void RoundGame::leaveState() {
  TimeOutChk->Stop();
  if (const auto state = std::exchange(m_state, {})) state->stopAll(), state->clear();
}

void RoundGame::breakOff() {
  stopAll();
  leaveState();
  TopBar->purse.end();
  clear();
}

void TableState::beginWaiting() {
  join->watchRound();
  board->clear();
  const bool isBack = join->showsRound() && BetSeat::layOldBet(round(), *TopBar, book());
  m_TableGameBarMgr->SetTotalBet(int32_t(book().total()));
  m_TableGameBarMgr->SetWinMoneyNow(0);
  TopBar->SetHomeBtnDisable(isBack);
  TopBar->SetInfoBtnDisable(false);
  TimeOutChk->StartCD(0, -1, "WaitState");
}

void TableState::take(BetSeat& seat) {
  seat.take(*join, *TopBar, book());
  seat.changed.add({this, [this, &seat] {
    board->setOpen(seat.isOpen());
    m_TableGameBarMgr->SetTotalBet(int32_t(book().total()));
  }});
  seat.stepped.add({this, [this, &seat](BetSeat::Step step) {
    constexpr std::array kSounds{"_firstBet", "_moreBet", "_ClearOneBet", "_reBet",
                                 "_double",   "_undo",    "_clear",       "_confirm"};
    SndMgr->Play(kSounds[size_t(step)]);
    if (step == BetSeat::Step::Confirm) seat.close();
  }});
}

void TableState::beginBetting(BetSeat& seat, float seconds) {
  TimeOutChk->StartCD(seconds, betting::TimeOutChk::DEF_DELAY_BET_WAIT_ADD, "BetState", seconds);
  board->clear();
  seat.begin();
  m_TableGameBarMgr->SetWinMoneyNow(0);
  TopBar->SetInfoBtnDisable(false);
}

void TableGame::onStart() {
  const auto showRoundNo = [this] {
    m_txtRoundNo->text = text::format(LocalizationSystem::GetLocalizedValue(roundNoText), {round().m_uiRoundNo});
  };
  join->dgJoinRoomAck.add({this, showRoundNo});
  join->dgBetting.add({this, showRoundNo});
  RoundGame::onStart();
}

void TableGame::clear() {
  SndMgr->StopSound();
  SndMgr->StopMusic();
}

}  // namespace betting
