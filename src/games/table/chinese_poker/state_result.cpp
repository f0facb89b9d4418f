/*
 * Shows what each seat has won, returns the player's money from the table to his purse and picks
 * the next phase. run() has SetModelWin() fill the panel, and that ends in _ShowResult(), which
 * acknowledges the result, leaves the room where needed and starts the countdown. run() meanwhile
 * waits for the panel to fade out, by the countdown or by CloseResult(). m_ending is set last and
 * holds the choice of the next phase.
 */
#include "app/text/localization_system.h"
#include "games/table/chinese_poker/states.h"

REGISTER_COMPONENT(ChinesePoker_StateResult)

Routine ChinesePoker_StateResult::run() {
  log::write(log::Debug, "### ResultState ###");
  constexpr float kRoll = 1.5f;
  m_bCanCloseResult = false;
  lockBar(true, true);
  GlobalResource->showLeaveRoom(true, false);
  SndMgr->StopMusic();
  SndMgr->StopSound();
  GlobalResource->emojisAllowed(false);
  Bg->setActive(false);
  TimeOutChk->StartCD(30, -1, "ResultState");
  if (data().m_DrawingInfo) {
    co_await SetModelWin();
    // Both ways of closing the panel end in alpha 0, so this one condition covers the countdown
    // and the player's tap.
    co_await until({this, [this] { return GlobalResource->m_Result->alpha == 0; }});
    SndMgr->SetMusicVolume(SndMgr->DEF_BGM_VOLUME);
    co_await seconds(0.5);
    // What is left at the table goes back. With a bring-in of 1000 and a loss of 300,
    // _ShowResult() has taken the table money to 700, and the same 700 is now removed there and
    // counted into the purse.
    const int32_t back = data().bringIn() + data().m_iTotalWin;
    m_Avatar->AddMasterMoney(-back);
    TopBar->SetMoneyRollingTime(kRoll);
    TopBar->purse.count(back, Purse::Rolling);
    SndMgr->Play("_winCount2");
    co_await seconds(kRoll);
  } else {
    log::write(log::Warning, "There is no comparison, and so no result to show");
  }
  TopBar->purse.end();
  // Going back to the halls outranks a rematch, and without either the player stays at this table.
  m_ending = !staysInHall()               ? NEXT_STATE_CHOOSE_HALL
             : data().m_iNeedReMatch == 1 ? NEXT_STATE_CHOOSE_HALL_AND_AUTO_IN
                                          : NEXT_STATE_WAIT;
  GlobalResource->m_LeaveRoom->on = false;
}

void ChinesePoker_StateResult::clear() {
  NextGameCountDown->clear();
  m_bCanCloseResult = false;
}

bool ChinesePoker_StateResult::staysInHall() const {
  // The counter of free rounds matters in the free hall alone, though _ShowResult() lowers it in
  // every hall.
  return !GlobalResource->wantsToLeave() &&
         (!data().isIn(P::HALL_TYPE_FREE) || GlobalResource->FreeModeAutoBackToHallCount > 0);
}

Routine ChinesePoker_StateResult::SetModelWin() {
  constexpr float kMove = 120;
  showPanel(GlobalResource->m_Result, true, 0.1f);
  co_await seconds(0.1);
  Bg->setActive(true);
  co_await seconds(0.5);
  // Starting from 0 means that no frame is lit when nobody has won; seats that tie for the highest
  // win are all framed.
  int32_t most = 0;
  for (const auto& entry : data().m_PlayerWin) most = std::max(most, entry.m_iTotalWin);
  for (const auto& [seat, win] : data().m_PlayerWin) {
    if (!data().isSeated(seat)) continue;
    const auto& line = m_Avatar->m_PlayerResult[size_t(seat)];
    line.m_Money->font =
        win < 0 ? Font::shaded(moneyFont, lossTop, lossBottom) : Font::shaded(moneyFont, winTop, winBottom);
    line.m_Money->text = signedNumber(win);
    if (most > 0 && win == most) line.m_WinFrame->color.a = 1;
  }
  if (data().m_iTotalWin > 0) tellWin(data().m_iTotalWin, most);
  co_await seconds(0.5);
  // Gains drift up and losses down. The moves are not awaited, so the countdown starts while they
  // run.
  for (const auto& [seat, win] : data().m_PlayerWin)
    tween::move(m_Avatar->m_PlayerResult[size_t(seat)].m_Money->object(), {0, win < 0 ? -kMove : kMove, 0}, 1);
  _ShowResult();
}

// By the points that were won: the antes of the halls are far apart.
void ChinesePoker_StateResult::tellWin(int32_t own, int32_t most) {
  constexpr int32_t kBig = 10, kMega = 20, kSuper = 40;
  enum Size : size_t { You, Big, Mega, Super };
  const auto& info = data().m_DrawingInfo->m_vecAllPlayerWinInfo[size_t(data().m_iSeatID)];
  const int32_t points = info.m_iRealTotalWinPoint;
  // The highest threshold reached decides: 25 points give Mega, 9 points give You.
  const Size size = points >= kSuper ? Super : points >= kMega ? Mega : points >= kBig ? Big : You;
  const bool isHomeRun = info.m_cHomeRun == 1;
  // Somebody else has won more, so the plain sound is played even for a home run.
  SndMgr->Play(own < most ? "_Win" : isHomeRun ? "_SuperWin" : "_BigWin");
  SndMgr->Play("_winCount");
  winDisplay->ShowMoneyRoll(size, own, {.coins = size >= Big, .flowers = isHomeRun});
}

void ChinesePoker_StateResult::_ShowResult() {
  constexpr int32_t kMilliseconds = 5000;
  m_Avatar->AddMasterMoney(data().m_iTotalWin);
  SndMgr->Play("_winCount");
  server->Send_ResultAck();
  // Lowered before staysInHall() is asked: a count of 1 becomes 0, and this free round was the
  // last.
  --GlobalResource->FreeModeAutoBackToHallCount;
  lockBar(true, false);
  const bool stays = staysInHall();
  if (!stays) data().m_iNeedReMatch = 0;
  // A rematch leaves the room as well, since the next table is reached by joining the hall again.
  if (!stays || data().m_iNeedReMatch == 1) server->Send_Leave_Room();
  NextGameCountDown->begin(
      kMilliseconds, false,
      LocalizationSystem::GetLocalizedValue(stays ? "id_thirteen_next_game" : "id_thirteen_back_to_hall"),
      {this, [this] { showPanel(GlobalResource->m_Result, false); }});
  // Set last, so that CloseResult() cannot hide the panel before the countdown has begun.
  m_bCanCloseResult = true;
}

void ChinesePoker_StateResult::CloseResult() {
  if (!m_bCanCloseResult) return;
  showPanel(GlobalResource->m_Result, false);
  NextGameCountDown->clear();
}
