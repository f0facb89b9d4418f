/*
 * Runs the game as one coroutine, play(), which loops through hall, wait, betting, play and
 * result, while runPhase() keeps m_phase and the server's m_iStu in step with it. Server events
 * don't wait for the loop: they stop it and, through restart(), begin it again at the hall with a
 * Start value. A phase is left through leavePhase(), whether it ends by itself or is cut off.
 */
#include "games/table/chinese_poker/main_game.h"

#include "app/config/game_error_code.h"
#include "app/config/refusal.h"
#include "app/top/top_view_model.h"

REGISTER_COMPONENT(ChinesePoker_MainGame)

using Join = ChinesePoker_Join;
using enum ChinesePoker_Join::EM_GAME_STATE;

void ChinesePoker_MainGame::onStart() {
  GameLink& link = *server->link;
  TopBar->SetAllBtnsDisable(true);
  TopBar->SetHomeBtnClickedCB({&link, &GameLink::leaveForLobby});
  TopBar->SetInfoBtnClickedCB({this, &ChinesePoker_MainGame::onInfoClick});
  testers->chosen.set({server.get(), &Join::Send_CheatKey});

  link.left.add({this, [this] { stop(GAME_STATE_LEFT); }});

  server->dgJoinLobbyComplete.add({this, &ChinesePoker_MainGame::onJoinLobbyComplete});
  server->dgOnRecoverWait.add({this, &ChinesePoker_MainGame::onRecoverWait});
  server->dgRoundLost.add({this, [this] { restart(Start::StayAtTable); }});
  server->dgLeaveRoom.add({this, &ChinesePoker_MainGame::onLeaveRoom});
  server->dgFailed.add({this, [this] {
    SndMgr->StopSound();
    TopBar->purse.end();
  }});
  // The table would wait for cards that don't come.
  server->dgDealFailed.add({this, [this] {
    TopViewModel::Tell(refusalText("START_GAME_FAIL", 0), {this, [this] {
      server->data.m_iNeedReMatch = 0;
      server->Send_Leave_Room();
      restart(Start::ShowHalls);
    }});
  }});
  // Opened last, so that the handlers above are in place when the first event comes.
  server->open();
}

// --- into the game and out

void ChinesePoker_MainGame::onJoinLobbyComplete() {
  // In this state onLeaveRoom() ignores a leave that the player didn't ask for, as no phase runs
  // yet.
  server->m_iStu = GAME_STATE_RECOVER;
  TopBar->purse.end();
  TopBar->purse.begin();  // until the halls: a last hand may still be played
  TopBar->SetAllBtnsDisable(false);
  server->link->ready();
}

void ChinesePoker_MainGame::onRecoverWait() {
  constexpr double kAgain = 3;
  const bool isWaiting = server->data.m_iRecoverState == 1;
  if (isWaiting) {  // however long that hand may last, no phase waits meanwhile
    m_play.stop();
    leavePhase();
    GlobalResource->ClearTable();
    GlobalResource->showLeaveRoom(false);
    showPanel(GlobalResource->m_Tabel, false);
    // Asks again after three seconds; stop() drops a request that is still pending by
    // cancelInvokes().
    invoke({server.get(), &Join::Send_Recover}, kAgain);
  }
  showPanel(GlobalResource->m_RecoverMsg, isWaiting);
  if (isWaiting) return;
  server->data.m_iNeedReMatch = 0;
  restart(Start::ShowHalls);
}

void ChinesePoker_MainGame::stop(Join::EM_GAME_STATE stu) {
  cancelInvokes();
  m_play.stop();
  leavePhase();
  SndMgr->StopSound();
  SndMgr->StopMusic();
  server->reset(stu);
}

void ChinesePoker_MainGame::onInfoClick() {
  const bool opens = !infoPages->isShown();
  SndMgr->Play(opens ? "_TopBarClickOpen" : "_InfoClickBack");
  infoPages->root->setActive(opens);  // on the page that was read last
}

// --- the phases

void ChinesePoker_MainGame::restart(Start start) {
  m_play.stop();
  // A coroutine that is stopped doesn't reach the leavePhase() at the end of runPhase(), so the
  // phase is cleared here.
  leavePhase();
  m_play = this->start(play(start));
}

void ChinesePoker_MainGame::leavePhase() {
  TimeOutChk->Stop();
  // m_phase is emptied before the phase is told to stop, so a second call finds nothing left to
  // clear.
  if (const auto phase = std::exchange(m_phase, {})) phase->stopAll(), phase->clear();
}

Routine ChinesePoker_MainGame::runPhase(Join::EM_GAME_STATE stu, Ref<ChinesePoker_State> phase) {
  log::write(log::Debug, "# " + std::string(enumName(stu)));
  // Set before the phase runs, because onLeaveRoom() takes the current state from here.
  server->m_iStu = stu;
  m_phase = phase;
  if (stu == GAME_STATE_START_GAME || stu == GAME_STATE_PLAY) infoPages->root->setActive(false);
  co_await phase->run();
  leavePhase();
}

Routine ChinesePoker_MainGame::play(Start start) {
  // Has no end of its own: only m_play.stop() ends it. next() is first asked after a whole round.
  for (;; start = next()) {
    m_stateHall->m_start = start;
    co_await runPhase(GAME_STATE_CHOOSE_HALL, m_stateHall);
    co_await runPhase(GAME_STATE_WAIT, m_stateWait);
    co_await runPhase(GAME_STATE_START_GAME, m_stateBetting);
    co_await runPhase(GAME_STATE_PLAY, m_statePlay);
    co_await runPhase(GAME_STATE_RESULT, m_stateResult);
  }
}

ChinesePoker_MainGame::Start ChinesePoker_MainGame::next() {
  using Result = ChinesePoker_StateResult;
  // Read and reset in one step, so a forced leave counts for one result only.
  const bool isForced = std::exchange(ForceLeaveRoom, false);
  if (!isForced && m_stateResult->m_ending == Result::NEXT_STATE_CHOOSE_HALL_AND_AUTO_IN) return Start::JoinSameHall;
  if (!isForced && m_stateResult->m_ending == Result::NEXT_STATE_WAIT) {
    const int32_t bringIn = server->data.bringIn();
    // With a bring-in of 1000, a player with 1000 stays, and one with 999 leaves the room and is
    // told the sum.
    if (server->link->money() >= bringIn) return Start::StayAtTable;
    SndMgr->StopSound();
    server->Send_Leave_Room();
    using plexaslib::GameErrorCode;
    TopViewModel::Tell(GameErrorCode::GetMsg(GameErrorCode::ERRORID_COIN_NOT_ENOUGH) + " " + text::number(bringIn));
  }
  server->data.m_iNeedReMatch = 0;
  return Start::ShowHalls;
}

// Where the player goes on depends on where he was when he asked to leave. The server may ask, too.
void ChinesePoker_MainGame::onLeaveRoom() {
  // Holds the state in which the player asked, which may have changed since; empty means that the
  // server wants him out. Taking it out keeps it from being counted for a later leave.
  const auto asked = std::exchange(server->m_iStuAtLeaveRoom, {});
  GlobalResource->WaitCountDown->clear();
  const Join::EM_GAME_STATE from = asked.value_or(server->m_iStu);
  if (from <= GAME_STATE_RECOVER) return;
  if (from == GAME_STATE_RESULT) {
    // The result isn't cut short. next() reads the flag when it is over, and if the player asked
    // himself, m_ending decides as usual.
    ForceLeaveRoom |= !asked;
    return;
  }
  const bool comesBack =
      asked == GAME_STATE_START_GAME || (asked == GAME_STATE_WAIT && m_stateWait->leavesForAnother());
  if (!asked || from == GAME_STATE_CHOOSE_HALL || from == GAME_STATE_PLAY) server->data.m_iNeedReMatch = 0;
  // Someone who asked during the betting joins the same hall again; someone who asked during play
  // sees the halls.
  restart(comesBack ? Start::JoinSameHall : Start::ShowHalls);
}
