/*
 * Plays the rounds for fifteen alike, driven by the server's answers that the main game stores in
 * Round. Each round names a god, takes one of its rounds off the bar, and then asks for spins and
 * settlements until the server ends it. Cells that lock during a spin light their frames through
 * the listener added in onCreate. The win is shown and added once at the end of the round.
 */
#include "games/slots/veltora/all_same_game.h"

#include "framework/game/core/ratio_ctrl.h"
#include "games/slots/common/fever/fever_reels.h"
#include "games/slots/common/fever/fever_wins.h"
#include "games/slots/veltora/god_bar.h"
#include "games/slots/veltora/main_game.h"

REGISTER_COMPONENT(Veltora_AllSameGame)

using enum Veltora_Protocol::Command;

void Veltora_AllSameGame::onCreate() {
  Reels->locks.add({this, [this](int cell) {
    m_vecHitBox.at(size_t(cell))->setActive(true);
    m_vecTrigger.at(size_t(cell))->setActive(true);
    Round->SndMgr->playOn(2, "FeverLock");
  }});
}

void Veltora_AllSameGame::hideFrames() {
  for (const auto* all : {&m_vecHitBox, &m_vecTrigger})
    for (const Ref<Object>& frame : *all) frame->setActive(false);
}

void Veltora_AllSameGame::reset() {
  hideFrames();
  for (const Ref<Object>& part : {m_AllSame, m_AllSymbol, m_AllSameWin}) part->setActive(false);
  m_LineWin->object().setActive(false);
}

Routine Veltora_AllSameGame::play(bool isRecovered) {
  GameSoundMgr& sounds = *Round->SndMgr;
  if (isRecovered) {
    const int32_t god = Round->allSameStart.m_iAllSameSymbol;
    // Without a recovery, the bar stands as the listen game left it. After one it is filled from
    // the rounds won, and the god's cells get their frames back if spins have already been made.
    GodBar->show(Round->wonRounds);
    for (int cell = 0; !Round->isFirstAllSame && cell < slot::kCells; ++cell)
      m_vecHitBox.at(size_t(cell))->setActive(Reels->face()[size_t(cell)] == god);
  }
  sounds.Play("BomBomBom");
  co_await seconds(0.75);
  m_AllSame->setActive(true);
  sounds.Play("AllSameEntry");
  co_await seconds(0.75);
  co_await Round->Bars->waitForStart();
  Round->Bars->SetBtnState(SlotBars::DISABLE, Round->isAutoSpin());
  m_AllSame->setActive(false);
  // Just the first round can be a recovered one; the exchange makes the flag false for those that
  // follow.
  do co_await round(std::exchange(isRecovered, false));
  while (Round->play.m_iState == Veltora_Protocol::GAME_STU_ALLSAMEGAME);
}

Routine Veltora_AllSameGame::round(bool isRecovered) {
  // A recovered round has its god from the join data already, so starting it again is skipped.
  if (!isRecovered) {
    Round->request(VELTORA_U2G_ALLSAMEGAME_START_REQ);
    co_await Round->answer();
  }
  const int32_t god = Round->allSameStart.m_iAllSameSymbol;
  co_await announce(god);
  Round->SndMgr->PlayBGM("FeverMusic");
  Reels->beginFever(uint8_t(god), isRecovered && !Round->isFirstAllSame);
  do {
    Round->request(VELTORA_U2G_ALLSAMEGAME_SPIN_REQ);
    co_await Round->answer();
    // The frames of the last spin's newcomers go dark before the reels turn, so that those lit
    // afterwards mark the cells locked by this spin. The hit boxes stay lit until the round is
    // over.
    for (const Ref<Object>& frame : m_vecTrigger) frame->setActive(false);
    co_await Reels->respin(Round->play.m_vecReelMatrix);
    co_await seconds(0.5);
    Round->request(VELTORA_U2G_ALLSAMEGAME_SETTLE_REQ);
    co_await Round->answer();
    // The state is checked as well as the end flag, since the answer to the settlement may have
    // moved the game on.
    co_await seconds(0.33);
  } while (Round->allSameSpin.m_cIsEnd != 1 && Round->play.m_iState == Veltora_Protocol::GAME_STU_ALLSAMEGAME);
  Reels->endFever();
  Round->SndMgr->StopMusic();
  hideFrames();
  co_await showWin();
  // The god flashes until its win has been shown; then its ball goes dark if no rounds are left.
  GodBar->endRound(god);
  Results->Clear();
  Round->_updUsrMoney();
}

Routine Veltora_AllSameGame::announce(int32_t god) {
  for (const Ref<Image>& picture : m_SpriteSymbol) picture->picture = Reels->picture(uint8_t(god));
  m_AllSymbol->setActive(true);
  Round->SndMgr->Play("DefineSymbol");
  co_await seconds(0.67);
  // The count drops as the round begins, not when it ends, so the bar shows the rounds still to
  // come.
  GodBar->SubGodBarPlayTimes(god);
  co_await seconds(1.33);
  m_AllSymbol->setActive(false);
}

void Veltora_AllSameGame::showLineWin(int32_t sum) {
  m_LineWin->text = text::number(inCents(sum));
  m_LineWin->object().setActive(false);
  m_LineWin->object().setActive(true);  // it springs up anew
}

Routine Veltora_AllSameGame::showWin() {
  const int32_t win = Round->allSameSpin.m_iThisWin;
  // With all cells alike the win is paid as one sum, and no lines are shown.
  if (Round->allSameSpin.m_cIsAllSame == 1) {
    Round->SndMgr->Play("BomBomBom");
    co_await seconds(0.5);
    m_AllSameWin->find("Won")->get<Label>()->text = text::number(inCents(win));
    m_AllSameWin->setActive(true);
    Round->SndMgr->playOn(kFanfareChannel, "AllSameHitAll");
    Round->addWin(win);
    co_await seconds(2.42);
    m_AllSameWin->setActive(false);
    co_return;
  }
  co_await Round->showLines(Round->shownWin);
  Round->SndMgr->Play("AllSameLineWin");
  // The win is added after the lines, because onLine subtracts shownWin to get this round's part:
  // a sum of 530 with 500 shown before gives 30. Adding it earlier would make the label too small.
  Round->addWin(win);
  co_await seconds(1.5);
  m_LineWin->object().setActive(false);
}
