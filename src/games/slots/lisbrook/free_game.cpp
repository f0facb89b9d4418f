/*
 * Takes Lisbrook from the shells into the free games and back, on top of the steps of
 * ShellFreeGame. On the way in, the music changes and the shells are laid under BonusView's
 * transition. New spins are told on a board, and their sparks must land before the counter rises.
 * On the way back the evening panel fades out. Fades run beside the routines, so reset has to end
 * both before it puts the panels right.
 */
#include "games/slots/lisbrook/free_game.h"

#include "framework/game/core/ratio_ctrl.h"
#include "framework/game/downbar/game_down_bar_msg_mgr.h"

REGISTER_COMPONENT(Lisbrook_FreeGame)

void Lisbrook_FreeGame::reset() {
  stopAll();
  for (const Ref<Panel>& part : {m_MoreFreeSpins, m_cgFreeBG}) tween::killOn(part);
  m_MoreFreeSpins->object().setActive(false);
  m_cgFreeBG->alpha = 1;
  ShellFreeGame::reset();
}

Routine Lisbrook_FreeGame::transit() {
  sounds().Play("SE_ENTER_FREE");
  sounds().FadeInMusic("BGM_BONUS", 0.2f);
  layShells();
  return BonusView->PlayTransition();
}

void Lisbrook_FreeGame::leaveShells() {
  sounds().StopSoundByName("SE_BONUS_TO_FREE");  // the free games' music has begun
  start(BonusView->FadeOutBonus());
}

// --- more of them

Routine Lisbrook_FreeGame::announce(int32_t more) {
  constexpr double kStay = 2;
  m_txtTimes->text = text::number(more);
  m_MoreFreeSpins->alpha = 1;
  m_MoreFreeSpins->object().setActive(true);
  co_await seconds(kStay);
  // Not awaited: the board stays for another 1.5 s and fades for 0.5 s while the sparks are
  // already on their way.
  start(fadeBoard());
  co_await start(m_psMoreSpins->fly(m_txtTimes->object().worldPos()));
  co_await countUp(more);
}

Routine Lisbrook_FreeGame::fadeBoard() {
  constexpr float kFade = 0.5f;
  co_await seconds(1.5);
  co_await tween::fade(m_MoreFreeSpins, 0, kFade);
  m_MoreFreeSpins->object().setActive(false);
}

// --- wins and the way back

Routine Lisbrook_FreeGame::showWin() {
  SlotBar->MsgMgr->ShowWinMsg("+" + text::number(inCents(data().m_iFreeWin)));
  return ShellFreeGame::showWin();
}

// Play goes on while the evening fades.
Routine Lisbrook_FreeGame::turnOut() {
  co_await ShellFreeGame::turnOut();
  m_cgFreeBG->object().setActive(true);
  // The routine does not wait for this fade. Alpha goes back to 1 once the panel is hidden, so
  // that it shows in full the next time it is switched on.
  tween::fade(m_cgFreeBG, 0, 0.5f).onDone({this, [this] {
    m_cgFreeBG->object().setActive(false);
    m_cgFreeBG->alpha = 1;
  }});
}
