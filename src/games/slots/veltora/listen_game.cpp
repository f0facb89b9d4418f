/*
 * Leads through the listen game: an entrance, then one spin per element that landed, for as long
 * as the server keeps the game in this state. A spin brings in the element's panel, lets it run
 * with the server's answer, adds the win, and hands a won god to the bar. The bar is left standing
 * at the end, for the game for fifteen alike to take over.
 */
#include "games/slots/veltora/listen_game.h"

#include "games/slots/common/fever/fever_reels.h"
#include "games/slots/common/fever/fever_wins.h"
#include "games/slots/veltora/god_bar.h"
#include "games/slots/veltora/listen_panel.h"
#include "games/slots/veltora/main_game.h"

REGISTER_COMPONENT(Veltora_ListenGame)

using enum Veltora_Protocol::Command;

void Veltora_ListenGame::reset() {
  for (const Ref<JQ_SingleListenSpinCtrl>& panel : m_SingleListenSpinCtrl) panel->object().setActive(false);
  for (const Ref<Object>& bar : m_ElementBarGroup) bar->setActive(false);
  for (const Ref<Object>& part : {m_goMask, m_EntryListen, m_ListenAgain}) part->setActive(false);
}

Routine Veltora_ListenGame::play(bool isRecovered) {
  co_await enter(isRecovered);
  for (;;) {
    co_await spin(std::exchange(isRecovered, false));
    // The answer to the settlement has set the state by now. Another spin that is not a second
    // chance goes on without the title.
    if (Round->play.m_iState != Veltora_Protocol::GAME_STU_LISTENGAME) break;
    if (Round->listenSpin.m_cIsReListen != 1) continue;
    m_ListenAgain->setActive(true);
    Round->SndMgr->Play("Chance");
    co_await seconds(2);
    m_ListenAgain->setActive(false);
  }
  reset();
  Results->Clear();
}

void Veltora_ListenGame::showElements() {
  Results->showCheering(Round->play.m_vecCopyForMainFace, veltora::Earth, veltora::Wild - 1);
}

Routine Veltora_ListenGame::enter(bool isRecovered) {
  GameSoundMgr& sounds = *Round->SndMgr;
  // Counted on the copy of the main face, and kept for all spins, since showBars works out from it
  // which ball is in play.
  m_InitListenTimes = veltora::elementsIn(Round->play.m_vecCopyForMainFace);
  co_await seconds(0.17);
  showElements();
  sounds.Play("HotFocusIn");
  co_await seconds(0.42);
  sounds.Play("BomBomBom");
  co_await seconds(0.83);
  m_EntryListen->setActive(true);
  sounds.Play("HotShot");
  co_await seconds(0.92);
  showBars(-1, 0);
  // A new game starts with no rounds won; a recovered one gets back those won before the break.
  GodBar->show(isRecovered ? Round->wonRounds : std::vector<pX05_ReelAllSameIcon>{});
  co_await Round->Bars->waitForStart();
  Round->Bars->SetBtnState(SlotBars::DISABLE, Round->isAutoSpin());
  m_EntryListen->setActive(false);
  Results->Clear(true);
  m_goMask->setActive(true);
}

void Veltora_ListenGame::showBars(int element, int ball) {
  // One row of positions for each number of balls, so an element may have at most three. The check
  // of k below keeps an element without balls from reading row -1.
  static constexpr float kBallAt[slot::kRows][slot::kRows] = {{0}, {-25, 25}, {-40, 0, 40}};  // one, two or three
  for (int i = 0; i < veltora::kElements; ++i) {
    const int balls = m_InitListenTimes[size_t(i)];
    Object& bar = *m_ElementBarGroup.at(size_t(i));
    bar.setActive(balls > 0);
    for (int k = 0; k < slot::kRows; ++k) {
      Object& each = *bar.find("Ball " + text::number(k + 1));
      each.setActive(k < balls);
      if (k < balls) each.setPos({kBallAt[balls - 1][k], 0, 0});
      each.find("Now")->setActive(element < 0 || (i == element && k == ball));
    }
  }
}

Routine Veltora_ListenGame::spin(bool isRecovered) {
  // After a recovery, the element and its remaining spins are known from joining, and no start is
  // asked for.
  if (!isRecovered) {
    Round->request(VELTORA_U2G_LISTENGAME_START_REQ);
    co_await Round->answer();
  }
  const int element = Round->listenStart.m_iListenReelNO;
  JQ_SingleListenSpinCtrl& panel = *m_SingleListenSpinCtrl.at(size_t(element));
  Round->SndMgr->Play("HotSpinIn");
  co_await seconds(0.33);
  // The remaining number leaves out the spin at hand: of 3 balls with 2 remaining, ball 0 is in
  // play, and with none remaining, ball 2.
  showBars(element, m_InitListenTimes[size_t(element)] - Round->listenStart.m_iRemainingListenNum - 1);
  // All panels go, the last one used too, before enter switches the right one on.
  for (const Ref<JQ_SingleListenSpinCtrl>& each : m_SingleListenSpinCtrl) each->object().setActive(false);
  panel.enter(Round->settings.listenOdds(element));
  co_await seconds(0.5);

  Round->request(VELTORA_U2G_LISTENGAME_SPIN_REQ);
  co_await Round->answer();
  co_await seconds(0.5);
  // The panel holds a reference to this across its waits, so it gets a copy that lives as long as
  // this routine.
  const pX05_PKG_ListenSpinAck ack = Round->listenSpin;
  // The panel decides when the win is added: as its sum appears, not when the answer arrives.
  co_await panel.run(ack, {this, [this, win = ack.m_iThisWin] { Round->addWin(win); }});
  // Any other number means that no god was won, and the bar has no ball for it.
  if (ack.m_iAllSameSymbol >= 1 && ack.m_iAllSameSymbol <= veltora::kGods)
    GodBar->AddGodBarPlayTimes(ack.m_iAllSameSymbol);
  Round->request(VELTORA_U2G_LISTENGAME_SETTLE_REQ);
  co_await Round->answer();
  co_await seconds(1);
}
