#include "games/slots/tiravel/free_game.h"

#include "framework/game/ui/shake_effect.h"
#include "games/slots/common/round/free_look.h"
#include "games/slots/tiravel/dinosaur.h"
#include "games/slots/tiravel/line_show.h"
#include "games/slots/tiravel/main_game.h"
#include "games/slots/tiravel/wheel_scroll_mgr.h"

REGISTER_COMPONENT(Tiravel_FreeGame)

using enum Tiravel_Protocol::OwnCommand;

void Tiravel_FreeGame::reset() {
  stopAll();
  for (const Ref<Object>& part : {m_goIntro, m_goEntryWord, m_goMore}) part->setActive(false);
  Look->reset();
  Reels->isFree = false;
}

void Tiravel_FreeGame::take(Roll roll) { m_roll = std::move(roll); }

void Tiravel_FreeGame::count(int32_t remaining) { FreeNum->text = text::number(remaining); }

void Tiravel_FreeGame::showFree(bool isFree) {
  Look->show(isFree);
  Reels->isFree = isFree;
  Reels->_UpdateShow();
  count(m_iTimes);
}

Routine Tiravel_FreeGame::play(bool isRecovered, int32_t wonBefore) {
  const Ref<SlotBars> bars = Bars;
  m_iNowWin = wonBefore;
  if (isRecovered) {
    showFree(true);
    SndMgr->PlayBGM("FREEGAME_BG");
  } else {
    co_await announce();
  }
  co_await bars->clicked(SlotBars::WAIT_TO_START, &SlotBars::startClicked);
  m_goEntryWord->setActive(false);
  bars->SetBtnState(SlotBars::DISABLE);
  co_await seconds(2.5);
  while (m_iTimes > 0) co_await roll();
  co_await backToMain();
}

// The eggs hatch, and the valley is red.
Routine Tiravel_FreeGame::announce() {
  SndMgr->StopSoundByOrder(Tiravel_LineShow::kBellChannel);
  SndMgr->Play("FREEGAME_AWARD");
  co_await seconds(2);
  SndMgr->Play("FREEGAME");
  m_goIntro->setActive(true);
  co_await seconds(1.5);
  showFree(true);
  m_goIntro->setActive(false);
  m_goEntryWord->setActive(true);
  co_await seconds(0.65);
  SndMgr->Play("DINASOUR_HIT");
  co_await seconds(0.2);
  pX_ShakeEffectEx::Instance().doShake(m_goShaken, -1, 12);
  SndMgr->PlayBGM("FREEGAME_BG");
}

Routine Tiravel_FreeGame::roll() {
  Round->clearShow();
  Reels->Spin();
  SndMgr->Play("FREEGAME_SPIN");
  Round->request(U2G_FREEGAME_ROLL_REQ);
  co_await Round->answer();
  count(m_iTimes - 1);
  Reels->expect(m_roll.result);
  Reels->Stop(m_roll.result.landed);
  co_await Reels->atRest();
  co_await Dinosaur->Show(m_roll.result, true);
  Round->request(U2G_FREEGAME_RESULT_REQ);
  co_await Round->answer();
  Dinosaur->init();

  m_iTimes = m_roll.remaining;
  if (m_roll.win < 1) {
    co_await seconds(0.1);
    co_return;
  }
  co_await LineShow->Show(m_roll.result, m_iNowWin, true);
  m_iNowWin += m_roll.win;
  Bars->bottom().SetWinMoneyNow(m_iNowWin);
  co_await LineShow->ContinueShow(m_roll.result, 2);
  if (m_roll.result.isFree()) co_await addGames();
}

// They fly over from the large number to the small one.
Routine Tiravel_FreeGame::addGames() {
  constexpr int32_t kMore = Tiravel_Protocol::kFreeTimes;
  SndMgr->StopSoundByOrder(Tiravel_LineShow::kBellChannel);
  SndMgr->Play("FREEGAME_AWARD");
  FreeWord->text = text::number(kMore);
  m_goMore->setActive(true);
  co_await seconds(2);
  for (int32_t left = kMore - 1; left >= 0; --left) {
    SndMgr->Play("FREEGAME_COUNTUP");
    FreeWord->text = text::number(left);
    count(m_iTimes - left);
    co_await seconds(0.2);
  }
  SndMgr->Play("FREEGAME_COUNTUPFINE");
  const Ref<Object> number = FreeNum->object();
  number->setScale({1.6f, 1.6f, 1});
  tween::scale(number, {1, 1, 1}, 0.5f).ease(Ease::OutBack);
  co_await seconds(1.5);
  m_goMore->setActive(false);
}

Routine Tiravel_FreeGame::backToMain() {
  constexpr float kDark = 2.5f, kLight = 1;
  SndMgr->PlayBGM("FREEGAME_SETTLE");
  Round->showJackpotBoard(true, 1.75f);
  Look->fade(1, kDark);
  co_await seconds(kDark);
  Round->clearShow();
  showFree(false);
  Reels->SetEndFace(Round->play.m_vecCopyForMainFace);
  Look->fade(0, kLight);
}
