/*
 * Brings the player from the choice of a level to a laid table, and tries again until joinResult
 * is 0. _joinRoomProcess() leads the way: it checks for a hand that still needs its end, lets the
 * player choose if no level is chosen, and calls takeSeat(). What he brings along is kept in
 * m_uiBringInMoney, in units, and giveSeatBack() returns it to the purse when a try fails after
 * that point. setTable() then fills places and stakes and asks for the first cards.
 */
#include "app/config/game_error_code.h"
#include "app/top/top_view_model.h"
#include "games/table/stud/play_state.h"

// The way to a table, and back from it before a hand begins.
namespace stud {

THEME_MSG_ID PlayState::refusalOf(const LobbyInfo& level) const {
  if (!themes->isAffordable(level)) return THEME_MSG_ID_SORRY_CREDIT_NOT_ENOUGH;
  // The product is taken in 64 bits, as 1,000,000 units at a ratio of 5,000 would not fit into 32.
  // A credit equal to the limit is already refused.
  return app->link->money() >= int64_t(level.m_iBringMax) * app->lobby.m_iRatio ? THEME_MSG_ID_SORRY_CREDIT_OVER_LIMIT
                                                                                : THEME_MSG_ID_NONE;
}

Routine PlayState::_joinRoomProcess() {
  themes->themeMsgId = THEME_MSG_ID_SEL_JOIN_ROOM;
  m_uiBringInMoney = 0;
  for (;;) {
    bar->EnableTopBarBtn(true);
    bar->ShowExitRoomBtn(false, false);
    bar->purse().end();
    // begin() clears m_beRecoverProcessChecked but not m_beReady, so after a lost connection the
    // check is made again while ready() is not repeated.
    if (!std::exchange(m_beReady, true)) app->link->ready();
    if (!std::exchange(m_beRecoverProcessChecked, true)) {
      bar->purse().begin();  // what his last hand has brought is told at its end
      co_await _CheckRecoverProcess();
      bar->purse().end();
    }
    if (!themes->beInputSelectedTheme) co_await chooseTheme();
    co_await takeSeat();
    if (app->joinResult == 0) break;
    app->table.reset();
    themes->beInputSelectedTheme = false;
  }
  co_await setTable();
}

Routine PlayState::_CheckRecoverProcess() {
  app->beNeedRecover.reset();
  app->link->request(ZEZURARU_U2G_CHECK_RECOVER_REQ);
  co_await until({this, [this] { return app->beNeedRecover.has_value(); }});
  if (!*app->beNeedRecover) co_return;
  sounds->Play("SD_S3_FOLD");
  waiting->ShowWaitForRecover();
  constexpr float kAskAgain = 30;  // the word that the hand is over may have been lost
  // beNeedRecover is not reset when the question is repeated: the loop reads through the optional,
  // which must not be empty here.
  for (float waited = 0; *app->beNeedRecover; waited += Clock::dt(), co_await frame())
    if (waited >= kAskAgain) waited = 0, app->link->request(ZEZURARU_U2G_CHECK_RECOVER_REQ);
  co_await waiting->Fadeout();
}

Routine PlayState::chooseTheme() {
  boards[0]->ShowSeatInMode(false);
  app->table.reset();
  clear();
  co_await seconds(0.2);
  if (themes->IsMoneyNotEnoughForAllTheme()) themes->themeMsgId = THEME_MSG_ID_SORRY_CREDIT_NOT_ENOUGH;
  sounds->PlayBGM("SD_Lobby");
  co_await themes->Fadein();
  co_await seconds(0.7);
  for (int32_t money = app->link->money(); !themes->beInputSelectedTheme; co_await frame()) {
    // Goes on only in a frame in which the credit has changed, so the reason that takeSeat() gave
    // for a refusal can be read until then.
    if (std::exchange(money, app->link->money()) == app->link->money()) continue;
    const THEME_MSG_ID refusal = refusalOf(app->selectedLevel());
    themes->themeMsgId = themes->IsMoneyNotEnoughForAllTheme()             ? THEME_MSG_ID_SORRY_CREDIT_NOT_ENOUGH
                         : refusal == THEME_MSG_ID_SORRY_CREDIT_OVER_LIMIT ? refusal
                                                                           : THEME_MSG_ID_SEL_JOIN_ROOM;
  }
}

// Ends with joinResult at 0 when the player sits at a table; else the levels say why he does not.
Routine PlayState::takeSeat() {
  app->joinResult.reset();
  bar->EnableTopBarBtn(false);
  if (themes->beShow()) themes->Fadeout();
  const LobbyInfo& level = app->selectedLevel();
  waiting->loadingProgressBarValue = 0;
  waiting->beShowStandoutCloseBtn = true;
  waiting->beStandOutBtnClick = false;  // who presses it now stands up as soon as he can
  co_await waiting->CheckShowWaitForJoin();
  // After a hand that the player wants to follow with another, chooseTheme() is skipped, so this
  // is where a credit that no longer suits the level is noticed. joinResult stays empty, which
  // _joinRoomProcess() also takes for a failure.
  if (const THEME_MSG_ID refusal = refusalOf(level)) {
    co_await seconds(0.7);
    sounds->Play("SD_S3_FOLD");
    themes->themeMsgId = refusal;
    co_return co_await waiting->Fadeout();
  }
  seatIn->fade(true);
  boards[0]->ShowSeatInMode(true);
  co_await seconds(0.3);
  co_await _showBringInMoneyUIOnly();

  app->link->send(ZEZURARU_U2G_GAME_INFO_REQ, level.m_iLobbyNo, CLIENT_PROTOCOL_VERSION);
  constexpr double kLongestWait = 40;
  Patience seat;  // whatever else may come: a hand that runs without him doesn't give him one
  seat.await(kLongestWait, Patience::kNever);
  float waited = 0;
  for (; !app->joinResult; waited += Clock::dt()) {
    waiting->loadingProgressBarValue = waited / loadingTotalTime;
    if (waiting->beStandOutBtnClick) co_return co_await standUp(THEME_MSG_ID_SEL_JOIN_ROOM);
    if (seat.isOver()) co_return co_await standUp(THEME_MSG_ID_WAITING);
    co_await command();
  }
  if (*app->joinResult != 0) {
    constexpr int32_t kSeatedAlready = 1;
    sounds->Play("SD_S3_FOLD");
    const bool isSeated = *app->joinResult == kSeatedAlready;
    if (!isSeated) {
      using plexaslib::GameErrorCode;
      TopViewModel::Tell(GameErrorCode::GetMsg(GameErrorCode::JOINGAME_GAME_SERVER_BAD_REJECTION));
      co_await until([] { return !TopViewModel::Instance().IsShowMessageUI(); });
    }
    themes->themeMsgId = isSeated ? THEME_MSG_ID_ALREADY_IN_ROOM : THEME_MSG_ID_WAITING;
    co_return co_await giveSeatBack();
  }
  seatIn->fade(false);
  waiting->beShowStandoutCloseBtn = false;
  // The bar runs on from where the wait left it, only faster. With a loadingTotalTime of 10, a
  // loadingTimeFinishScale of 4 and an answer after 2 seconds, the other 8 take 2 seconds.
  for (; waiting->loadingProgressBarValue < 1; co_await frame())
    waiting->loadingProgressBarValue = (waited += Clock::dt() * loadingTimeFinishScale) / loadingTotalTime;
  co_await seconds(loadingDelayFadeout);
  co_await waiting->Fadeout();
}

Routine PlayState::standUp(THEME_MSG_ID why) {
  // Cleared before the request, so that the wait at the end cannot take an older answer for this
  // one.
  app->beRecvLeaveRoomAck = false;
  app->link->request(ZEZURARU_U2G_LEAVE_REQ);
  sounds->Play("SD_S3_FOLD");
  waiting->beShowStandoutCloseBtn = false;
  themes->themeMsgId = why;
  co_await giveSeatBack();
  co_await until({this, [this] { return app->beRecvLeaveRoomAck; }});
}

Routine PlayState::giveSeatBack() {
  const Run closed = waiting->start(waiting->Fadeout());
  seatIn->fade(false);
  if (m_uiBringInMoney > 0) {
    boards[0]->LockDefaultMoneyText(true);
    // The purse has to be told first, since the next line sets m_uiBringInMoney to 0 so that the
    // money is not given back twice.
    bar->purse().count(credits(m_uiBringInMoney), Purse::Rolling);
    co_await boards[0]->RollUpBrinInMoney(credits(std::exchange(m_uiBringInMoney, 0)), 0);
    co_await seconds(0.3);
  }
  co_await closed;
  boards[0]->ShowSeatInMode(false);
}

// The server charges each bet for itself: this only shows what the player can lose at most.
Routine PlayState::_showBringInMoneyUIOnly() {
  // Whole units only: a credit of 1,234 at a ratio of 10 gives 123, and a limit of 100 makes that
  // 100, shown as 1,000 credits. The inner max keeps a ratio of 0 from being a divisor.
  m_uiBringInMoney =
      std::min(app->link->money() / std::max(app->lobby.m_iRatio, 1), app->selectedLevel().m_iZezuRaruLimit);
  boards[0]->LockDefaultMoneyText(true);
  bar->purse().bringIn(credits(m_uiBringInMoney));
  co_await boards[0]->RollUpBrinInMoney(0, credits(m_uiBringInMoney));
}

Routine PlayState::setTable() {
  sounds->fadeToMusic(text::format("SD_bgm{0}", {Random::global().range(1, 7)}), 1, 0);
  clear();
  app->places = placesFor(app->people(), app->ownSeat(), seedOf(app->table->m_sBroadNo));
  Ints money = app->table->m_iBringCoin;
  // The same limit as in _showBringInMoneyUIOnly(), here for every seat: with a limit of 300, a
  // seat that brings 500 plays with 300.
  for (int32_t& one : money) one = std::min(one, app->level().m_iZezuRaruLimit);
  app->stakes.begin(money);
  bar->beContinueNextTurn = true;
  labels->beShowSrNum = true;
  bar->EnableTopBarBtn(true);
  bar->ShowExitRoomBtn(true, true);
  cloth->show(true);
  shoe->fade(true);
  // Sent after clear(), which drops all that waits in line and would drop the cards too.
  app->link->send(ZEZURARU_U2G_1ST_CARD_REQ, app->level().m_iBase);
  boards[0]->LockDefaultMoneyText(false);
  co_await boards[0]->SwitchSeatInMode();
  co_await seconds(0.3);
  labels->showMaxZezuraruTip(true);
}

}  // namespace stud
