#include "games/slots/tiravel/free_game.h"

#include "framework/game/ui/shake_effect.h"
#include "games/slots/common/round/free_look.h"
#include "games/slots/tiravel/dinosaur.h"
#include "games/slots/tiravel/line_show.h"
#include "games/slots/tiravel/main_game.h"
#include "games/slots/tiravel/wheel_scroll_mgr.h"

REGISTER_COMPONENT(Tiravel_FreeGame)

Tiravel_FreeGame::Tiravel_FreeGame() {
  rules = {.bar = SlotBars::DISABLE, .music = "", .spinSound = "FREEGAME_SPIN", .endsByTake = false};
}

void Tiravel_FreeGame::reset() {
  stopAll();
  for (const Ref<Object>& part : {m_goIntro, m_goEntryWord, m_goMore}) part->setActive(false);
  Look->reset();
  Reels->isFree = false;
}

void Tiravel_FreeGame::count(int32_t remaining) { FreeNum->text = text::number(remaining); }

void Tiravel_FreeGame::showFree(bool isFree) {
  Look->show(isFree);
  Reels->isFree = isFree;
  Reels->_UpdateShow();
  count(m_iTimes);
}

// --- into them

// The eggs hatch, and the valley is red.
Routine Tiravel_FreeGame::turnIn() {
  sounds().StopSoundByOrder(Tiravel_LineShow::kBellChannel);
  sounds().Play("FREEGAME_AWARD");
  co_await seconds(2);
  sounds().Play("FREEGAME");
  m_goIntro->setActive(true);
  co_await seconds(1.5);
  showFree(true);
  m_goIntro->setActive(false);
  m_goEntryWord->setActive(true);
  co_await seconds(0.65);
  sounds().Play("DINASOUR_HIT");
  co_await seconds(0.2);
  pX_ShakeEffectEx::Instance().doShake(m_goShaken, -1, 12);
  sounds().PlayBGM("FREEGAME_BG");
}

void Tiravel_FreeGame::showRecovered() {
  showFree(true);
  sounds().PlayBGM("FREEGAME_BG");
}

Routine Tiravel_FreeGame::enter() { co_await seconds(2.5); }

// --- a roll

Routine Tiravel_FreeGame::stopReels() {
  count(m_iTimes - 1);
  Reels->expect(m_roll.result);
  Reels->Stop(m_roll.result.landed);
  co_return;
}

Routine Tiravel_FreeGame::beforeSettle() { return Dinosaur->Show(m_roll.result, true); }

Routine Tiravel_FreeGame::showResult() {
  Dinosaur->init();
  m_iTimes = m_roll.remaining;
  if (data().m_iFreeWin < 1) {
    co_await seconds(0.1);
    co_return;
  }
  co_await LineShow->Show(m_roll.result, data().m_iTotalWin - data().m_iFreeWin, true);
  Round->Bars->bottom().SetWinMoneyNow(data().m_iTotalWin);
  co_await LineShow->ContinueShow(m_roll.result, 2);
  if (m_roll.result.isFree()) co_await addGames();
}

// They fly over from the large number to the small one.
Routine Tiravel_FreeGame::addGames() {
  constexpr int32_t kMore = Tiravel_Protocol::kFreeTimes;
  sounds().StopSoundByOrder(Tiravel_LineShow::kBellChannel);
  sounds().Play("FREEGAME_AWARD");
  FreeWord->text = text::number(kMore);
  m_goMore->setActive(true);
  co_await seconds(2);
  for (int32_t left = kMore - 1; left >= 0; --left) {
    sounds().Play("FREEGAME_COUNTUP");
    FreeWord->text = text::number(left);
    count(m_iTimes - left);
    co_await seconds(0.2);
  }
  sounds().Play("FREEGAME_COUNTUPFINE");
  const Ref<Object> number = FreeNum->object();
  number->setScale({1.6f, 1.6f, 1});
  tween::scale(number, {1, 1, 1}, 0.5f).ease(Ease::OutBack);
  co_await seconds(1.5);
  m_goMore->setActive(false);
}

// --- and out: the banner comes when the valley is green again

Routine Tiravel_FreeGame::beforeTotal() {
  constexpr float kDark = 2.5f, kLight = 1;
  constexpr double kUntilBanner = 2.5;
  sounds().PlayBGM("FREEGAME_SETTLE");
  MainGame->showJackpotBoard(true, 1.75f);
  Look->fade(1, kDark);
  co_await seconds(kDark);
  Round->clearShow();
  showFree(false);
  Reels->SetEndFace(data().m_vecCopyForMainFace);
  Look->fade(0, kLight);
  MainGame->showJackpot();
  co_await seconds(kUntilBanner);
}

Routine Tiravel_FreeGame::showTotal() {
  MainGame->payLater();
  co_await Round->showBanner(std::max(Round->WinMgr->tierOf(Round->rate()), 0), data().m_iTotalWin, true);
  co_await seconds(1);
}
