#include "games/slots/sorvil/free_stage.h"

#include "games/slots/common/round/free_counter.h"
#include "games/slots/sorvil/bg_ctl.h"
#include "games/slots/sorvil/free_game_entry_ctl.h"
#include "games/slots/sorvil/game_config.h"
#include "games/slots/sorvil/play_stage.h"
#include "games/slots/sorvil/prize_win_ctl.h"
#include "games/slots/sorvil/you_win_ctl.h"

namespace Sorvil {

REGISTER_COMPONENT(Sorvil::FreeStage)

constexpr double kBoardTime = 0.7;  // of the jackpot's board, to come or go

void FreeStage::Recv_FreeSpinAck(const Cmd_FreeGameSpinAck& ack) {
  constexpr int32_t kMostFreeTimes = 999;
  if (ack.m_iTotalWin < 0) throw Error("a win is below 0");
  if (ack.m_iTotalFreeTimes > kMostFreeTimes) throw Error("there can't be so many free games");
  const Face face = faceOf(ack.m_vecBeforeReelMatrix, ack.m_vecAfterReelMatrix);
  m_prizeCtl->SetFace(face, slot::ChangeReelMatrix(ack.m_sLineInfo.m_iLineLocation));
  SlotPlay& play = Main->play;
  play.m_vecReelMatrix = face.before;
  play.m_iFreeGameRunCnt = ack.m_iCurrentFreeTimes;
  play.m_iFreeGameTotalCnt = ack.m_iTotalFreeTimes;
  m_cmdFreeSpinAck = ack;
}

void FreeStage::reset() {
  stopAll();
  cancelInvokes();
  m_btnStates.reset();
  m_bgCtl->ShowBg(true);
  m_freeCounterCtl->reset();
  m_freeGameEntryCtl->Reset();
}

// --- into them

void FreeStage::showRecovered() {
  Main->Bars->SetAllBtnsDisable(true);
  m_bgCtl->ShowBg(false);
  m_freeCounterCtl->ShowFreeTimes(data().m_iFreeGameTotalCnt, data().m_iFreeGameRunCnt);
  sounds().FadeInMusic("SD_MaintoFree", PlayStage::kMusicTime);
}

Routine FreeStage::turnIn() {
  const SlotPlay& play = Main->play;
  sounds().FadeOut(Config->freeEntryFadeoutBGMTime);
  sounds().DelayPlay("SD_MaintoFree", Config->freeEntryFadeoutBGMTime + float(Config->freeEntryDelayBGM) / 1000, true);
  FreeCounter::showPools(false);
  co_await seconds(kBoardTime);
  m_freeCounterCtl->ShowFreeTimes(play.m_iFreeGameTotalCnt, play.m_iFreeGameRunCnt);
  co_await m_bgCtl->FreeGameFadein();
  co_await m_freeGameEntryCtl->Fadein(play.m_iFreeGameTotalCnt);
  co_await GameConfig::ms(Config->freeGameEntryDelayShowStartBtn);
}

Routine FreeStage::waitForStart() {
  data().m_iFreeGameTotalTimes = data().m_iFreeGameTotalCnt;
  return press(SlotBars::WAIT_TO_START, &SlotBars::startClicked, Config->autoStartDelayMs);
}

void FreeStage::onStartClick(bool) {
  showButtons(SlotBars::START_UNENABLE);
  sounds().FadeOut(PlayStage::kMusicTime);
  sounds().DelayPlay("SD_freegame", PlayStage::kMusicTime, true);
}

Routine FreeStage::enter() {
  if (m_freeGameEntryCtl->beActive()) co_await m_freeGameEntryCtl->Fadeout();
  co_await GameConfig::ms(Config->freeBeginFirstSpinDelayTimeMs);
}

// In auto play the button presses itself after a while.
Routine FreeStage::press(SlotBars::Status status, Event<> SlotBars::* button, int32_t autoDelayMs) {
  const Ref<SlotBars> bars = Main->Bars;
  if (Main->isAutoSpin()) invoke({this, [bars, button] { (bars.get()->*button)(); }}, autoDelayMs / 1000.0);
  const Run click = start(bars->clicked(status, button));
  showButtons(status);
  co_await click;
  cancelInvokes();
}

void FreeStage::showButtons(SlotBars::Status status) {
  m_btnStates = status;
  showButtons();
}

void FreeStage::showButtons() {
  if (!m_btnStates) return;
  const bool isAuto = Main->isAutoSpin();
  Main->Bars->SetBtnState(isAuto ? SlotBars::DISABLE : *m_btnStates, isAuto);
}

// --- a spin

Routine FreeStage::beforeSpin() {
  Main->_updUsrMoney();
  ++data().m_iFreeGameRunCnt;
  m_prizeCtl->Reset(true);
  co_return;
}

// More of them are counted after their spin.
void FreeStage::showCount() {
  m_freeCounterCtl->UpdateFreeTimes(data().m_iFreeGameRunCnt, data().m_iFreeGameTotalTimes);
}

Routine FreeStage::stopReels() {
  co_await seconds(Main->rules.stopWait);
  co_await SlotFreeGame::stopReels();
}

Routine FreeStage::beforeSettle() {
  const Cmd_FreeGameSpinAck& ack = m_cmdFreeSpinAck;
  co_await GameConfig::ms(Config->lineGreetingStartDelayTimeMs);
  co_await m_prizeCtl->PlayExpandModeA(true);
  Main->countsAnew();
  if (data().m_iFreeWin > 0) m_rolling = start(rollWin());
  const Run sound = start(m_prizeCtl->PlayTotalWinLineSound(Main->lineRate(ack.m_iTotalWin, ack.m_uiScatterWin)));
  co_await m_prizeCtl->PlayTotalWinLine();
  co_await sound;
  co_await m_prizeCtl->PlayWinLineFirst();
  if (ack.m_iScatterNum >= 3) co_await addSpins(data().m_iFreeGameTotalTimes);
  data().m_iFreeGameTotalTimes = data().m_iFreeGameTotalCnt;
  showCount();
}

Routine FreeStage::rollWin() { co_await Main->rollWin(data().m_iTotalWin - data().m_iFreeWin, data().m_iFreeWin); }

Routine FreeStage::showResult() {
  if (m_rolling.running()) co_await m_rolling;
  Main->_updUsrMoney();
  if (goesOn()) co_await GameConfig::ms(Config->freePlayDelayNextTurnTimeMs);
}

bool FreeStage::goesOn() const { return data().m_iFreeGameRunCnt < data().m_iFreeGameTotalCnt; }

Routine FreeStage::addSpins(int32_t before) {
  const int32_t now = Main->play.m_iFreeGameTotalCnt;
  co_await m_prizeCtl->PlayScattor();
  co_await GameConfig::ms(Config->freeGamePlayScattorDelayEnd);
  co_await m_freeGameEntryCtl->Fadein(now - before);
  co_await GameConfig::ms(Config->freePlusBoardFadeinDelayEndMs);
  for (int32_t shown = before; shown <= now; ++shown) {
    m_freeCounterCtl->UpdateFreeTimes(Main->play.m_iFreeGameRunCnt, shown);
    co_await GameConfig::ms(Config->freePlusCounterDelayMs);
  }
  co_await m_freeGameEntryCtl->Fadeout();
}

// --- and out: without a win there is nothing to take

Routine FreeStage::showTotal() {
  const int32_t total = data().m_iTotalWin;
  if (total < 1) co_return;
  if (data().m_iFreeWin > 0) m_prizeCtl->PlayWinLineLoop();
  sounds().FadeOut(Config->freeBeginYouWinFadeoutBGMTime);
  co_await seconds(Config->freeBeginYouWinFadeoutBGMTime);
  co_await GameConfig::ms(Config->freeGameBGMFadeoutDelay);
  co_await m_youWinCtl->YouWinFreeFadein(Main->rate(), total);
}

Routine FreeStage::waitForTake() {
  if (data().m_iTotalWin < 1) co_return;
  co_await press(SlotBars::WAIT_TO_TAKE, &SlotBars::takeClicked, Config->autoTakeDelayMs);
  sounds().Play("SD_Take");
  showButtons(SlotBars::TAKE_UNENABLE);
  Main->clearShow();
  Main->Bars->bottom().SetWinMoneyNow(0);
}

Routine FreeStage::turnOut() {
  constexpr float kFadeTime = 1;
  m_youWinCtl->takeNeedRecoverBGM();
  sounds().FadeOut(kFadeTime);
  m_freeCounterCtl->HideFreeTimes();
  FreeCounter::showPools(false);  // not yet
  co_await m_bgCtl->FreeGameFadeout();
  FreeCounter::showPools(true);
  co_await seconds(kBoardTime);
  m_btnStates.reset();
  sounds().FadeInMusic("SD_maingame", PlayStage::kMusicTime);
}

}  // namespace Sorvil
