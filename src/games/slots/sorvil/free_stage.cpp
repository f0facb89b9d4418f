#include "games/slots/sorvil/free_stage.h"

#include "games/slots/common/round/free_counter.h"
#include "games/slots/common/rules/bets.h"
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
  Main->play.m_vecReelMatrix = face.before;
  m_cmdFreeSpinAck = ack;
  Main->answered();
}

void FreeStage::reset() {
  stopAll();
  cancelInvokes();
  m_btnStates.reset();
  m_bgCtl->ShowBg(true);
  m_freeCounterCtl->reset();
  m_freeGameEntryCtl->Reset();
}

Routine FreeStage::Play(bool beRecover) {
  SlotPlay& play = Main->play;
  m_totalWin = play.m_iTotalWin;
  Main->Bars->SetAllBtnsDisable(true);
  if (beRecover) {
    m_bgCtl->ShowBg(false);
    m_freeCounterCtl->ShowFreeTimes(play.m_iFreeGameTotalCnt, play.m_iFreeGameRunCnt);
    SndMgr->FadeInMusic("SD_MaintoFree", PlayStage::kMusicTime);
  } else {
    co_await enter();
  }
  co_await waitForStart();
  do co_await spin();
  while (play.m_iFreeGameRunCnt < play.m_iFreeGameTotalCnt);
  if (m_totalWin >= 1) co_await take();
  co_await turnToMain();
}

Routine FreeStage::enter() {
  const SlotPlay& play = Main->play;
  SndMgr->FadeOut(Config->freeEntryFadeoutBGMTime);
  SndMgr->DelayPlay("SD_MaintoFree", Config->freeEntryFadeoutBGMTime + float(Config->freeEntryDelayBGM) / 1000, true);
  co_await seconds(kBoardTime);
  m_freeCounterCtl->ShowFreeTimes(play.m_iFreeGameTotalCnt, play.m_iFreeGameRunCnt);
  co_await m_bgCtl->FreeGameFadein();
  co_await m_freeGameEntryCtl->Fadein(play.m_iFreeGameTotalCnt);
  co_await GameConfig::ms(Config->freeGameEntryDelayShowStartBtn);
}

Routine FreeStage::waitForStart() {
  co_await press(SlotBars::WAIT_TO_START, &SlotBars::startClicked, Config->autoStartDelayMs);
  showButtons(SlotBars::START_UNENABLE);
  SndMgr->FadeOut(PlayStage::kMusicTime);
  SndMgr->DelayPlay("SD_freegame", PlayStage::kMusicTime, true);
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

Routine FreeStage::spin() {
  SlotPlay& play = Main->play;
  const Cmd_FreeGameSpinAck& ack = m_cmdFreeSpinAck;
  const int32_t preTotalFreeSpinTimes = play.m_iFreeGameTotalCnt;
  Main->_updUsrMoney();
  m_freeCounterCtl->UpdateFreeTimes(++play.m_iFreeGameRunCnt, preTotalFreeSpinTimes);
  Main->WheelMgr->Clear();
  m_prizeCtl->Reset(true);
  Main->ask(SORVIL_U2G_FREEGAME_SPIN_REQ, SORVIL_G2U_FREEGAME_SPIN_ACK, Main->counter());
  Main->WheelMgr->Spin();
  co_await Main->answer();
  play.m_iFreeGameRunCnt = ack.m_iCurrentFreeTimes;
  play.m_iFreeGameTotalCnt = ack.m_iTotalFreeTimes;
  co_await seconds(Main->rules.stopWait);
  Main->WheelMgr->Stop(play.m_vecReelMatrix);
  co_await Main->WheelMgr->atRest();

  co_await GameConfig::ms(Config->lineGreetingStartDelayTimeMs);
  const int32_t before = std::exchange(m_totalWin, m_totalWin + ack.m_iTotalWin);
  co_await m_prizeCtl->PlayExpandModeA(true);
  Main->noteCredit();
  Wait rolling = ack.m_iTotalWin > 0 ? Main->rollWin(before, ack.m_iTotalWin) : seconds(0);
  const Run sound = start(m_prizeCtl->PlayTotalWinLineSound(Main->lineRate(ack.m_iTotalWin, ack.m_uiScatterWin)));
  co_await m_prizeCtl->PlayTotalWinLine();
  co_await sound;
  co_await m_prizeCtl->PlayWinLineFirst();
  if (ack.m_iScatterNum >= 3) co_await addSpins(preTotalFreeSpinTimes);
  m_freeCounterCtl->UpdateFreeTimes(play.m_iFreeGameRunCnt, play.m_iFreeGameTotalCnt);

  Main->ask(SORVIL_U2G_FREEGAME_SETTLE_REQ, SORVIL_G2U_FREEGAME_SETTLE_ACK, Main->counter());
  co_await Main->answer();
  co_await std::move(rolling);
  Main->_updUsrMoney();
  if (play.m_iFreeGameRunCnt < play.m_iFreeGameTotalCnt) co_await GameConfig::ms(Config->freePlayDelayNextTurnTimeMs);
}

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

Routine FreeStage::take() {
  if (m_cmdFreeSpinAck.m_iTotalWin >= 1) m_prizeCtl->PlayWinLineLoop();
  SndMgr->FadeOut(Config->freeBeginYouWinFadeoutBGMTime);
  co_await seconds(Config->freeBeginYouWinFadeoutBGMTime);
  co_await GameConfig::ms(Config->freeGameBGMFadeoutDelay);
  co_await m_youWinCtl->YouWinFreeFadein(slot::winRate(m_totalWin, Main->play.m_iTotalBet), m_totalWin);
  co_await press(SlotBars::WAIT_TO_TAKE, &SlotBars::takeClicked, Config->autoTakeDelayMs);
  SndMgr->Play("SD_Take");
  showButtons(SlotBars::TAKE_UNENABLE);
  Main->clearShow();
  Main->Bars->bottom().SetWinMoneyNow(0);
}

Routine FreeStage::turnToMain() {
  constexpr float kFadeTime = 1;
  m_youWinCtl->takeNeedRecoverBGM();
  SndMgr->FadeOut(kFadeTime);
  m_freeCounterCtl->HideFreeTimes();
  co_await m_bgCtl->FreeGameFadeout();
  co_await seconds(kBoardTime);
  m_btnStates.reset();
  SndMgr->FadeInMusic("SD_maingame", PlayStage::kMusicTime);
}

}  // namespace Sorvil
