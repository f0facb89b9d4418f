/*
 * Runs Marquell's round with bubbles in place of background music at rest. Music is stopped at
 * set-up, after a banner and at the next spin. The main view and the bubbles are switched
 * together, and the jackpot game takes both away until it is over.
 */
#include "games/slots/marquell/main_game.h"

#include "games/slots/common/reels/sound_mgr.h"
#include "games/slots/common/shells/free_game.h"
#include "games/slots/marquell/rules/game.h"
#include "games/slots/marquell/show_ctrl_flow.h"

REGISTER_COMPONENT(Marquell_MainGame)

Marquell_MainGame::Marquell_MainGame() : ShellRound(marquell::kGame) {
  rules.cleanScreenHasMusic = false;
  rules.quietChannels = {Marquell_ShowCtrlFlow::kSymbolChannel};
}

void Marquell_MainGame::setUp() {
  ShellRound::setUp();
  SndMgr->StopMusic();
  Bars->showPools(true);
  showMainView(true);
}

void Marquell_MainGame::onBannerLeft() {  // the sea bubbles on
  SndMgr->StopSoundByOrder(Slot_SoundMgr::kWinChannel);
  SndMgr->StopMusic();
}

void Marquell_MainGame::onSpin() {
  SndMgr->StopMusic();  // of the last banner
  ShellRound::onSpin();
}

Routine Marquell_MainGame::jackpotGame() {
  if (step() != SHOW_FREE_GAME) co_await seconds(1);  // else the player has just pressed Take
  showMainView(false);
  co_await ShellRound::jackpotGame();
  showMainView(true);
}

// Calls come in pairs around a jackpot game. The cast to void is needed because both branches of
// the conditional must have the same type.
void Marquell_MainGame::showMainView(bool is) {
  for (const Ref<Object>& part : m_vecMainView) part->setActive(is);
  is ? void(SndMgr->Play("Bubbles", 0, true, kBubbleChannel)) : SndMgr->StopSoundByOrder(kBubbleChannel);
}
