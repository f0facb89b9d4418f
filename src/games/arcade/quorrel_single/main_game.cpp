#include "games/arcade/quorrel_single/main_game.h"

REGISTER_COMPONENT(Quorrel3DSp_MainGame)

using namespace animal_ring;

void Quorrel3DSp_MainGame::onStart() {
  m_stateBetting->answered.add({this, [this] {
    prompts->SetPrompt(m_stateBetting->book().bets());
    if (data().m_prizeInfo.m_prizeType != PRIZE_ANIMAL) prompts->EnableColorPrompt();
  }});
  join->dgBetting.add({this, [this] { BetPanel->UpdateHistoryList(data().m_prizeInfo.history()); }});
  m_stateBetting->panelIn.add({this, &Quorrel3DSp_MainGame::onBetPanelIn});
  m_statePlay->animalsJump.set({prompts.get(), &QR3DSP_BetPrompts::showAnimalPrompts});
  result->shown.set({this, [this] { m_bResultShown = true; }});
  pX_TableGameBar::Instance().TakeEvent.set({this, [this] { m_bTaken = true; }});
  MainGame::onStart();
}

Routine Quorrel3DSp_MainGame::setUp() {
  SndMgr->PlayBGM();
  return MainGame::setUp();
}

// --- the round

Routine Quorrel3DSp_MainGame::playRounds() {
  for (;;) {
    m_bResultShown = m_bTaken = false;
    prompts->clear();
    beginBetting();
    co_await until([this] { return round().isDrawn(); });
    co_await AnimalStageRotate(CONFIRM_DELAY_SHOW);
    co_await showDrawing();
    co_await seconds(DEF_WAIT_TO_RESULTING);
    co_await settle();
  }
}

void Quorrel3DSp_MainGame::onBetPanelIn() {
  constexpr float kBannerTime = 2;
  SndMgr->Play("_gameStart");
  if (m_RoundNum++ % 10 != 1) return;
  replay(*GameStart);
  m_AniMark->reload();
  tween::call(GameStart, kBannerTime, {this, [this] { GameStart->object().setActive(false); }});
}

Routine Quorrel3DSp_MainGame::settle() {
  constexpr float kTakeVolume = 1.5f, kSoundTail = 0.3f;
  const Ref<Sound> _moneyAdd = SndMgr->sound("_moneyAdd");
  const bool hasWon = data().m_iTotalWin > 0;
  showResult();
  while (!m_bResultShown) co_await frame();
  if (hasWon) {
    m_betBarMgr->offerTake();
    while (!m_bTaken) co_await frame();
    m_betBarMgr->setStatus(betting::BarStatus::UNABLE);
    SndMgr->PlayOnce(_moneyAdd, kTakeVolume);
  } else {
    co_await seconds(ResultTime);
  }
  m_statePlay->stage->CameraOutControl();
  m_statePlay->stage->CloseDanceAnimal();
  if (hasWon) co_await moveWin(_moneyAdd->length - kSoundTail);
  join->Send_ResultAck();
  co_await until([this] { return round().m_bRecvBetting; });
  closeResult(true);
}
