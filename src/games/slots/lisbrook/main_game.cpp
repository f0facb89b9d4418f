#include "games/slots/lisbrook/main_game.h"

#include "framework/game/downbar/game_down_bar.h"
#include "framework/game/downbar/game_down_bar_msg_mgr.h"
#include "games/slots/common/shells/free_game.h"
#include "games/slots/lisbrook/rules/game.h"

REGISTER_COMPONENT(Lisbrook_MainGame)

Lisbrook_MainGame::Lisbrook_MainGame() : ShellRound(lisbrook::kGame) {}

void Lisbrook_MainGame::setUp() {
  ShellRound::setUp();
  SlotBar->MsgMgr->SetWinMsgPrefix("+");
  JPTitle->setActive(false);
}

void Lisbrook_MainGame::onRest() {
  ShellRound::onRest();
  SndMgr->PlayBGM("BGM_MAIN");
}

// The smallest banner is for free games only, and what a spin has won goes by itself.
Routine Lisbrook_MainGame::showYouWin() {
  constexpr float kYouWinOdds = 10;
  if (rate() < kYouWinOdds) co_return;
  co_await ShellRound::showYouWin();
  WinMgr->Clear();
}

Routine Lisbrook_MainGame::showBanner(int tier, int32_t win, bool stopsMusic) {
  SlotBar->MsgMgr->CloseMsg();
  if (step() == SHOW_FREE_GAME) Bars->SetBtnState(SlotBars::TAKE_UNENABLE);
  if (win > 0) co_await ShellRound::showBanner(tier, win, stopsMusic);
}

Routine Lisbrook_MainGame::jackpotGame() {
  JPTitle->setActive(true);
  co_await seconds(1);
  co_await ShellRound::jackpotGame();
  JPTitle->setActive(false);
}
