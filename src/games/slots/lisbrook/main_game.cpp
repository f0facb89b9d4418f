/*
 * Adapts the shared round to Lisbrook: the main music comes back at each rest, small wins pass
 * without a banner, and a title stands over the jackpot game. The overrides put their own work
 * before or after that of ShellRound. Some ask for the current step, since a jackpot or banner
 * within the free games follows another course than one after a plain spin.
 */
#include "games/slots/lisbrook/main_game.h"

#include "framework/game/downbar/game_down_bar.h"
#include "framework/game/downbar/game_down_bar_msg_mgr.h"
#include "framework/game/ui/number_animation.h"
#include "games/slots/common/shells/free_game.h"
#include "games/slots/common/shells/pick.h"
#include "games/slots/lisbrook/rules/game.h"

REGISTER_COMPONENT(Lisbrook_MainGame)

Lisbrook_MainGame::Lisbrook_MainGame() : ShellRound(lisbrook::kGame) {
  rules.freeGamesStopMusic = false;  // until theirs comes
}

void Lisbrook_MainGame::setUp() {
  ShellRound::setUp();
  SlotBar->MsgMgr->SetWinMsgPrefix("+");
  for (const Ref<PX_UNumberAnimation>& counter : {Pick->m_numAniSpines, Pick->m_numAniMultiplier})
    counter->SetRollingTime(0.5);
  JPTitle->setActive(false);
}

void Lisbrook_MainGame::onRest() {
  ShellRound::onRest();
  SndMgr->PlayBGM("BGM_MAIN");
}

// The smallest banner is for free games only, and what a spin has won goes by itself.
Routine Lisbrook_MainGame::showYouWin() {
  constexpr float kYouWinOdds = 10;
  // A rate of 9 ends here, while 10 goes on to the shared banner, which is cleared once it has
  // run.
  if (rate() < kYouWinOdds) co_return;
  co_await ShellRound::showYouWin();
  WinMgr->Clear();
}

Routine Lisbrook_MainGame::showBanner(int tier, int32_t win, bool stopsMusic) {
  SlotBar->MsgMgr->CloseMsg();
  // This stands before the test of the win, so the button also changes when a win of 0 brings no
  // banner.
  if (step() == SHOW_FREE_GAME) Bars->SetBtnState(SlotBars::TAKE_UNENABLE);
  if (win > 0) co_await ShellRound::showBanner(tier, win, stopsMusic);
}

Routine Lisbrook_MainGame::jackpotGame() {
  JPTitle->setActive(true);
  if (step() != SHOW_FREE_GAME) co_await seconds(1);  // else the player has just pressed Take
  co_await ShellRound::jackpotGame();
  JPTitle->setActive(false);
}
