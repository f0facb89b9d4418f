#include "games/slots/yeskar/free_game_wild.h"

#include "games/slots/common/column/msg_mgr.h"
#include "games/slots/common/round/free_counter.h"
#include "games/slots/common/round/free_look.h"
#include "games/slots/yeskar/change_stage.h"
#include "games/slots/yeskar/main_game.h"
#include "games/slots/yeskar/reel_control.h"
#include "games/slots/yeskar/rules/deck.h"
#include "games/slots/yeskar/show_result.h"
#include "games/slots/yeskar/wild_symbol.h"

REGISTER_COMPONENT(Yeskar_FreeGameWild)

using enum Yeskar_Protocol::Command;
using enum Yeskar_Protocol::Symbol;

constexpr int32_t kTimes = Yeskar_Protocol::kFreeTimes;

void Yeskar_FreeGameWild::onStart() { ReelControlMgr->lands.add({this, &Yeskar_FreeGameWild::keepWilds}); }

void Yeskar_FreeGameWild::reset() {
  m_wave.stop();
  ChangeStageMgr->init();
  FreeCount->reset();
  Look->reset();
  WildSymbolMgr->ClearAll();
  ReelControlMgr->dress(false);
}

// --- in and out

void Yeskar_FreeGameWild::changeStage(bool isFree) {
  if (isFree) {
    Round->clearShow();
    FreeCount->ShowFreeTimes(kTimes, m_iRemainingFreeTimes);
    Round->Bars->bottom().SetWinMoneyRollingTime(1.5);
    sounds().PlayBGM("BGM_FREE", 1);
  } else {
    backToMain();
    WildSymbolMgr->ClearAll();
    sounds().StopMusic();
  }
  ReelControlMgr->dress(isFree);
  Look->show(isFree);
  ChangeStageMgr->showSky(isFree);
}

Routine Yeskar_FreeGameWild::turnIn() {
  m_iRemainingFreeTimes = kTimes;
  co_await ChangeStageMgr->ChangeStageMovie({this, [this] { changeStage(true); }});
}

void Yeskar_FreeGameWild::showRecovered() {
  const auto behindWave = [this] {
    changeStage(true);
    if (m_iRemainingFreeTimes == kTimes) return;
    for (const int entry : yeskar::wildsThatStay(data().m_vecReelMatrix)) WildSymbolMgr->CreateWildSymbol(entry);
  };
  m_wave = start(ChangeStageMgr->ChangeStageStart({this, behindWave}));
}

Routine Yeskar_FreeGameWild::waitForStart() {
  co_await m_wave;
  co_await SlotFreeGame::waitForStart();
}

Routine Yeskar_FreeGameWild::turnOut() {
  FreeCount->HideFreeTimes();
  co_await seconds(2);
  co_await ChangeStageMgr->ChangeStageStart({this, [this] { changeStage(false); }});
}

// --- a spin

Routine Yeskar_FreeGameWild::beforeSpin() {
  MsgMgr->HideMsg();
  WildSymbolMgr->lightAll();
  co_return;
}

void Yeskar_FreeGameWild::showCount() { FreeCount->UpdateFreeTimes(m_iRemainingFreeTimes, 0); }

void Yeskar_FreeGameWild::onSpin() {
  WildSymbolMgr->MoveWildSymbol();
  SlotFreeGame::onSpin();
}

// Below a wild that lies there already the reel has some letter, which shows once the wild has moved on.
Routine Yeskar_FreeGameWild::stopReels() {
  slot::Face face = data().m_vecReelMatrix;
  for (const int entry : yeskar::wildsThatStay(face))
    if (WildSymbolMgr->covers(entry)) face[size_t(entry)] = uint8_t(Random::global().range(SYMBOL_A, SYMBOL_J + 1));
  reels().Stop(face);
  co_return;
}

void Yeskar_FreeGameWild::keepWilds(int reel) {
  if (Round->step() != SlotRound::SHOW_FREE_GAME) return;
  for (const int entry : yeskar::wildsThatStay(reels().face())) {
    if (entry / slot::kRows != reel) continue;
    WildSymbolMgr->CreateWildSymbol(entry);
    sounds().Play("WILD_STOP");
  }
}

Routine Yeskar_FreeGameWild::beforeSettle() {
  const SlotPlay& now = data();
  co_await seconds(0.5);
  if (now.m_iFreeWin > 0)
    co_await ShowResultMgr->showLineResult(now.m_vecReelMatrix, now.m_vecLineInfo, now.m_iFreeWin);
}

Routine Yeskar_FreeGameWild::showWin() {
  Round->_updUsrMoney();
  co_await seconds(m_iRemainingFreeTimes > 0 ? 2 : 1);
}

Routine Yeskar_FreeGameWild::addTimes() {
  if (data().m_iFreeWin < 1) co_await seconds(m_iRemainingFreeTimes > 0 ? 0.8 : 1);
  if (m_iRemainingFreeTimes == 0) MsgMgr->HideMsg();
}
