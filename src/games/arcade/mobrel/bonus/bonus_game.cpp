/*
 * Leads the player through the bonus round as a chain of awaited steps over the monkeys, the board
 * and the entry clips. Play() comes in from a roll and fades the music out, while playRestored()
 * sets up the waiting picture at once. Both end in playOnceStarted(), which waits for START, hands
 * over to PlayBonus() and then puts the mask, the board and the music back.
 */
#include "games/arcade/mobrel/bonus/bonus_game.h"

#include "framework/kit/sound/sound_player.h"
#include "games/arcade/mobrel/table/sounds.h"

REGISTER_COMPONENT(mobrel::BonusGame)

namespace mobrel {

using Bar = PXBtnBarCtl;

void BonusGame::Reset() {
  m_bonusCtl->Reset();
  m_bonusBoardCtl->beFlashBonusBoard = false;
  m_bonusEntryCtl->object().setActive(false);
}

Routine BonusGame::Play() {
  constexpr float kMusicFade = 1;
  co_await seconds(delayEnterBonusEntry);
  panel->fixBetFieldFlash();
  kit::SoundPlayer::MusicFadeOut(kMusicFade, &kit::SoundPlayer::StopMusic);
  co_await seconds(delayJumpMonkey);
  co_await m_bonusCtl->FlashContainer();
  co_await seconds(delayJumpBonusBoard);
  m_bonusBoardCtl->beFlashBonusBoard = true;
  co_await m_bonusBoardCtl->Jump();
  co_await seconds(delayShowEntryBonus);
  sounds::play("SD_038");
  m_bonusEntryCtl->object().setActive(true);
  m_bonusEntryCtl->play("come");
  co_await seconds(m_bonusEntryCtl->state("come").length);
  co_await playOnceStarted();
}

Routine BonusGame::playRestored() {
  m_bonusBoardCtl->beFlashBonusBoard = true;
  m_bonusCtl->blink(true);
  m_bonusEntryCtl->object().setActive(true);
  m_bonusEntryCtl->play("wait");
  co_await playOnceStarted();
}

Routine BonusGame::playOnceStarted() {
  bar->SetBtnStates(Bar::STATE_BONUS_WAIT_START);
  // Asking once throws away a press made earlier, since pressed() clears what it returns; an old
  // START would otherwise begin the game at once.
  bar->pressed();
  co_await until({this, [this] { return bar->pressed() == Bar::START; }});

  bar->SetBtnStates(Bar::STATE_BONUS_START_CLICKED);
  m_bgMaskCtl->PlayFreeBg();
  panel->showBg(CentralPanel::FREE);
  sounds::play("SD_NEWX4X6");
  m_bonusEntryCtl->play("go");
  co_await seconds(m_bonusEntryCtl->state("go").length);
  m_bonusEntryCtl->object().setActive(false);

  co_await m_bonusCtl->PlayBonus();
  co_await seconds(delayExitBonus);
  m_bgMaskCtl->start(m_bgMaskCtl->FadeOut());
  m_bonusBoardCtl->beFlashBonusBoard = false;
  sounds::playMusic();
}

}  // namespace mobrel
