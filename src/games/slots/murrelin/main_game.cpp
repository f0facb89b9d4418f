/*
 * Runs a round's music, reel stop, win show and two special games. beforeStop() looks for a
 * pattern and keeps it in m_iPattern, which stopReels() reads, so it has to come first.
 * onStopped() then lays the bubbles for a fever, or returns to the main music. The fever and the
 * bonus game are handed to their own controllers and awaited here.
 */
#include "games/slots/murrelin/main_game.h"

#include "framework/game/bars/slot_bar.h"
#include "games/slots/common/fever/fever_wins.h"
#include "games/slots/murrelin/bonus_ctrl.h"
#include "games/slots/murrelin/fever_ctrl.h"
#include "games/slots/murrelin/reels.h"
#include "games/slots/murrelin/rules/face.h"

REGISTER_COMPONENT(Murrelin_MainGame)

constexpr double kMoneyRollingTime = 2;
constexpr float kSoft = 0.3f, kLoud = 0.5f;  // music

Murrelin_MainGame::Murrelin_MainGame() : FeverRound(murrelin::kGameID, murrelin::kGameName, murrelin::setting()) {}

void Murrelin_MainGame::onStart() {
  FeverRound::onStart();
  Bars->SetMoneyRollingTime(kMoneyRollingTime);
  // The cast throws std::bad_cast if the bars are of another type.
  dynamic_cast<OlderSlotBars&>(*Bars).SlotBar->SetTurboBtnClickedCB({this, [this] {
    // While the reels turn, switching turbo on brings its music at once, but switching it off
    // leaves the music as it is.
    const bool isTurning = step() == WAIT_SPIN_ACK || step() == DO_STOP;
    if (step() == WAIT_SPIN_CLICK || (isTurning && Bars->isTurboMode())) playMusic();
  }});
}

void Murrelin_MainGame::playMusic() {
  Bars->isTurboMode() ? SndMgr->PlayBGM("TURBO_BGM", kLoud) : SndMgr->PlayBGM("BGM_MAIN", kSoft);
}

void Murrelin_MainGame::setUp() {
  FeverRound::setUp();
  BonusCtrl->reset();
}

// The win's music goes on as long as its banner stands.
Routine Murrelin_MainGame::showBanner(int tier, int32_t win, bool) {
  // This isn't a coroutine: the music starts at the call, and the caller awaits the routine that
  // Show returns.
  SndMgr->PlayBGM(WinMgr->m_vecSound.at(size_t(tier)), kLoud);
  return WinMgr->Show(tier, win);
}

void Murrelin_MainGame::onRest() {
  // The banner's music is left alone unless turbo is on or it has run out.
  if (!hasBanner() || Bars->isTurboMode() || !SndMgr->isBGMPlaying()) playMusic();
}

void Murrelin_MainGame::clearShow() {
  // Read before the base call, which may take the banner down.
  const bool isOver = hasBanner();
  FeverRound::clearShow();
  m_FeverCtrl->Clear();
  if (isOver) playMusic();
}

// --- the spin

Routine Murrelin_MainGame::beforeStop() {
  // The wheel index moves on only when its music plays, so turbo spins leave the cycle of three
  // where it was.
  constexpr int kWheelMusics = 3;
  const bool winsChests = play.m_iState == FeverProtocol::GAME_STU_BONUSGAME;
  // Here -1 stands for no pattern; a spin that wins the chests isn't searched for one.
  m_iPattern = winsChests ? -1 : murrelin::patternIn(play.m_vecReelMatrix);
  if (m_iPattern >= 0)
    SndMgr->PlayBGM("FEVER_APPEAR", kLoud);
  else if (!Bars->isTurboMode())
    SndMgr->PlayBGM({"WHEEL_BGM", m_iWheelIndex++ % kWheelMusics}, kLoud);
  co_return;
}

// A pattern takes its time, in turbo mode too.
void Murrelin_MainGame::stopReels(bool atOnce) {
  if (atOnce && m_iPattern < 0) return FeverRound::stopReels(true);
  ReelCtrl->stopOn(play.m_vecReelMatrix, m_iPattern, play.m_iState == FeverProtocol::GAME_STU_FEVERGAME);
}

void Murrelin_MainGame::onStopped() {
  if (play.m_iState != FeverProtocol::GAME_STU_FEVERGAME) return playMusic();
  m_FeverCtrl->showBubbles();
  SndMgr->StopMusic();
  SndMgr->Play("FEVER_GET");
}

Routine Murrelin_MainGame::celebrate() {
  constexpr double kLoopTime = 3, kAfterBanner = 1;
  Results->showAll(play.m_vecReelMatrix, play.m_vecLineInfo);
  const int32_t odds = winRate(play.m_iTotalWin);
  if (const int tier = WinMgr->tierOf(float(odds)); tier >= 0) {
    co_await showBanner(tier, play.m_iTotalWin, true);
    co_return co_await seconds(kAfterBanner);
  }
  SndMgr->SetMusicVolume(kSoft);
  SndMgr->Play(odds >= 5 ? "RESULT_BIG" : odds >= 3 ? "RESULT_MEDIUM" : "RESULT_SMALL");
  co_await seconds(isAutoSpin() ? kLoopTime : kMoneyRollingTime);
}

// --- the special games

Routine Murrelin_MainGame::feverGame(bool isRecovered) {
  // A recovered fever gets its bubbles and count here; in a fresh one onStopped() has laid them.
  if (isRecovered) m_FeverCtrl->showBubbles();
  co_await seconds(1);
  m_FeverCtrl->showTitle();
  co_await m_FeverCtrl->play();
  Bars->count(play.m_iTotalWin, Purse::Rolling);
  co_await seconds(kMoneyRollingTime);
}

Routine Murrelin_MainGame::bonusGame(bool isRecovered) {
  if (!isRecovered) co_await showIntoBonus();
  SndMgr->StopMusic();
  SndMgr->StopSound();
  co_await BonusCtrl->play();
  _initShow(false);
}

Routine Murrelin_MainGame::showIntoBonus() {
  Results->showCheering(play.m_vecReelMatrix, murrelin::Chest, murrelin::Chest);
  SndMgr->PlayBGM("BONUS_GET", kLoud);
  co_await seconds(6);
}
