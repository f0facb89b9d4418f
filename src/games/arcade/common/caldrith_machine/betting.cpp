#include "games/arcade/common/caldrith_machine/betting.h"

#include <cmath>

#include "app/config/game_error_code.h"
#include "framework/kit/runtime/utility.h"
#include "framework/kit/sound/sound_player.h"
#include "games/arcade/common/caldrith_machine/btn_bar_ctl.h"
#include "games/arcade/common/caldrith_machine/data/game_audio.h"
#include "games/arcade/common/caldrith_machine/data/game_config.h"
#include "games/arcade/common/caldrith_machine/data/game_data.h"
#include "games/arcade/common/caldrith_machine/data/motion.h"
#include "games/arcade/common/caldrith_machine/data/sprites.h"
#include "games/arcade/common/caldrith_machine/panel/bet_panel_ctl.h"
#include "games/arcade/common/caldrith_machine/panel/history_ctl.h"
#include "games/arcade/common/caldrith_machine/panel/signs.h"
#include "games/arcade/common/caldrith_machine/ring/run_ctl.h"
#include "games/arcade/common/caldrith_machine/seats/machine_ctl.h"
#include "games/arcade/common/caldrith_machine/show/draw_show.h"
#include "games/arcade/common/caldrith_machine/show/prize_anima_ctl.h"

namespace caldrith_machine {
namespace {

constexpr float MAX_DIF_FOR_SYNC_BETTINE_TIME = 0.6f;
constexpr float kNextFrame = 0.01f;  // as a delay for the sending
constexpr int32_t kOpeningTime = 1200;

uint32_t errorOfCheck(BetCheck check) {
  using Code = plexaslib::GameErrorCode;
  switch (check) {
    case BetCheck::TooRich:
      return Code::EXPIRE_MAX_CREDIT;
    case BetCheck::TooPoor:
      return Code::JOINGAME_MONEY_IS_BELOW_MINIMUM;
    case BetCheck::NotCovered:
      return Code::ERRORID_COIN_NOT_ENOUGH;
    case BetCheck::AboveGate:
      return Code::BET_ERROR_MAX_BET;
    case BetCheck::BelowGate:
      return Code::BET_ERROR_MIN_BET;
    default:
      return Code::BET_ERROR;
  }
}

Routine historyAfter(int32_t ms, Ref<HistoryCtl> history) {
  co_await kit::waitTime(ms);
  co_await history->PlayUpdateHistoryEx();
}

}  // namespace

Routine Betting::Play() {
  co_await open();
  for (bool isOverdue = false; m_data.gameBettingCountDown > 0 || !beClosed(); co_await frame()) {
    if (m_data.gameBettingCountDown <= 0 && !std::exchange(isOverdue, true)) {
      m_visit.patience.await(Visit::kLongestSilence);
      m_visit.bar.purse().begin();  // the server charges what it has heard of, whatever lies by then
    }
    chooseChip();
    betOnSlot();
    countDown();
    sendWhenDue();
    takeRollAck();
    serveHotkeys();
    takeBetState();
  }
  co_await close();
  co_await awaitDrawing();
}

bool Betting::beClosed() const {
  const RoundCmd& round = m_data.round();
  return round.cmdPrepareDrawing || round.cmdDrawing || m_data.beOvertaken();
}

Routine Betting::open() {
  m_data.clicks = {};
  m_data.playedRound = m_data.roundNo;
  m_data.cmdRollAck.reset();
  m_data.cmdUpdateBetState = {};
  m_data.odds = betsOf(m_data.round().cmdBetting.m_vecOdds);
  m_data.otherViewBet = m_data.lastSafeBet = {};
  m_data.totalWin = 0;
  m_data.gameBettingCountDown = float(m_data.theme().m_uiBetTime) / 1000 - 0.1f - kOpeningTime / 1000.f;
  m_table.prizeAnimaCtl->Reset();
  m_table.downInfoPanel->beForceCleanTotalBet = m_table.downInfoPanel->lockUpdateTotalWin = false;
  m_table.roundNoClt->UpdateNum();
  m_visit.bar.purse().end();

  GameAudio::PlayMusic("Bet_Music");
  m_table.betPanelCtl->SetBettingMode(true);
  m_table.machineCtl->NewTurnReset();
  m_table.countDownCtl->Show(true);
  if (m_visit.beFirst) {
    m_table.historyCtl->UpdateHistory();
    m_table.selectPlayerIconTip->Play();
  }
  co_await m_table.betPanelCtl->ShowPanel();

  m_table.runCtl->PlayDragonHeadIdle();
  m_table.runCtl->PlaySeatIdle();
  m_data.beForceHideExpandBtn = false;
  if (!m_visit.beFirst)
    m_preparations.push_back(beside(m_table.historyCtl, historyAfter(config().delayUpdateHistory, m_table.historyCtl)));
  m_data.clicks.rebet |= m_data.m_beEnableAutoRebet;
  GameAudio::Play("pleaseBet", 200);
  co_await kit::waitTime(kOpeningTime);
  m_sendBetCountDownTime = kNextFrame;
}

// --- each frame of the countdown

void Betting::chooseChip() {
  const auto chip = std::exchange(m_data.clicks.chip, {});
  if (chip && std::exchange(m_data.m_chipFocusIndex, *chip) != *chip) GameAudio::Play("Chips");
}

void Betting::betOnSlot() {
  const auto slot = std::exchange(m_data.clicks.slot, {});
  if (!slot) return;
  Bets bets = m_data.bet;
  const int64_t before = sumOf(bets), plusValue = CHIP_INIT_VALUE[m_data.m_chipFocusIndex].plusValue;
  bets[*slot] = plusValue < 1 ? 0 : bets[*slot] + plusValue;
  if (!tryBets(bets, true)) return;
  if (sumOf(m_data.bet) > before) _PlayBetSound();
  m_table.betPanelCtl->LightUpBetBtn(*slot);
}

bool Betting::tryBets(Bets bets, bool beSingleBet) {
  const bool beOverMaxBet = ApplyMinMaxBet(bets, m_data.theme());
  const BetCheck check = CheckBetMoneyEnough(bets, m_data.theme(), m_data.userMoney());
  if (beOverMaxBet || check != BetCheck::Fine) GameAudio::Play("Alert");
  if (check != BetCheck::Fine) return warnOf(errorOfCheck(check)), false;
  m_visit.bar.lay(bets);
  m_myBetScripts.push_back(m_table.machineCtl->shootMyMachineData(bets, beSingleBet));
  m_sendBetCountDownTime = beSingleBet ? config().betBtnLightUpTime : kNextFrame;
  return true;
}

void Betting::takeBack(const Bets& to) {
  m_visit.bar.lay(to);
  m_table.machineCtl->UpdateMyMachineData(to);
}

void Betting::_PlayBetSound() {
  constexpr int clips = 9;
  if (Clock::now() < m_nextBetSoundAt) return;
  m_nextBetSoundAt = Clock::now() + 0.1;
  GameAudio::Play(text::format("BetSound_{0:00}", {m_curBetSoundIndex++ % clips + 1}));
}

void Betting::countDown() {
  float& left = m_data.gameBettingCountDown;
  const float before = std::exchange(left, left - Clock::dt());
  if (const int whole = int(std::ceil(left)); before > float(whole)) GameAudio::playCountDown(whole);
  if (left <= config().dragonStartReadyForPlayTime) prepareRing();
}

void Betting::prepareRing() {
  if (std::exchange(m_beRingPrepared, true)) return;
  RunCtl& ring = *m_table.runCtl;
  m_preparations.push_back(beside(ring, ring.DragonHeadReadyForPlay(config().dragonHeadReadyForPlaySpeed)));
  m_preparations.push_back(beside(ring, ring.SeatBackToReadyPos()));
}

// Touches that follow each other quickly go out as one request.
void Betting::sendWhenDue() {
  if (std::exchange(m_data.beTrigerNotifyChangePlayerIcon, false)) m_sendBetCountDownTime = config().betBtnLightUpTime;
  if (m_sendBetCountDownTime > 0 && (m_sendBetCountDownTime -= Clock::dt()) <= 0) {
    m_data.cmdRollAck.reset();
    _SendRollReq(NORMAL);
  }
}

bool Betting::_SendRollReq(int32_t state) {
  if (sumOf(m_data.bet) == 0 && !m_beSent && m_data.mayHoldBets()) return false;  // it would take them back
  m_beSent = true;
  m_data.SendCommand(U2G_ROLL_REQ, Cmd_RollReq{state, m_data.roundNo, int32_t(sumOf(m_data.bet)), listOf(m_data.bet),
                                               uint32_t(m_data.playerIconId)});
  return true;
}

void Betting::takeRollAck() {
  const auto ack = std::exchange(m_data.cmdRollAck, {});
  if (!ack || ack->m_betResult == BET_RESULT_ERROR_TIMING)
    return;  // what comes too late is for the last word to settle
  if (ack->m_betResult == BET_RESULT_SUCCESS) {
    m_data.lastSafeBet = betsOf(ack->m_vecBetAmount);
    return;
  }
  warnOf(plexaslib::GameErrorCode::BET_ERROR);
  takeBack(m_data.lastSafeBet);
  m_data.m_beEnableAutoRebet = false;
}

void Betting::serveHotkeys() {
  Clicks& clicks = m_data.clicks;
  bool& beAuto = m_data.m_beEnableAutoRebet;
  if (std::exchange(clicks.clearAll, false)) {
    GameAudio::Play("Clear");
    beAuto = false;
    takeBack({});
    m_sendBetCountDownTime = kNextFrame;
  }
  if (std::exchange(clicks.rebet, false) && !tryBets(m_data.preTurnBets, false)) beAuto = false;
  if (std::exchange(clicks.doubleAll, false)) {
    Bets doubled = m_data.bet;
    for (int64_t& bet : doubled) bet *= 2;
    tryBets(doubled, false);
  }
}

void Betting::takeBetState() {
  const auto state = std::exchange(m_data.round().cmdUpdateBetState, {});
  if (!state) return;
  float& own = m_data.gameBettingCountDown;
  const float left = std::max(0.f, float(state->m_iLeftBetTime) / 1000);
  if (left == 0 || std::abs(own - left) >= MAX_DIF_FOR_SYNC_BETTINE_TIME) own = left;
  m_data.cmdUpdateBetState = *state;
  m_data.totalPlayers = state->m_uiPlayerNum;
  m_table.machineCtl->UpdateMachineData(state->m_vecPlayerBetInfo);
}

// --- after it

Routine Betting::close() {
  prepareRing();  // the server may have cut the countdown short
  m_table.machineCtl->ForceStopPlayScript();
  m_table.runCtl->ClearSeatLight();
  m_table.betPanelCtl->SetBettingMode(false);
  m_table.betPanelCtl->SyncViewBet();
  m_table.selectPlayerIconTip->Reset();
  m_visit.stopwatch();

  takeRollAck();  // it may have come with the close, after a silence
  m_visit.bar.purse().begin();
  if (!m_data.round().cmdDrawing && _SendRollReq(FINAL)) {
    kit::TimerEx m_cmdFinalReqAutoRetry({2, 5, 10, 18}, [this] { _SendRollReq(FINAL); });
    co_await m_visit.waitForServer([&] {
      if (m_data.cmdRollAck && m_data.cmdRollAck->m_iClientState == FINAL) return true;
      m_cmdFinalReqAutoRetry.Update(Clock::dt());
      return m_data.round().cmdDrawing.has_value();
    });
  }
  kit::SoundPlayer::MusicFadeOut(1.5f);

  const bool hadBets = sumOf(m_data.bet) > 0;
  if (const auto ack = std::exchange(m_data.cmdRollAck, {}); ack && ack->m_betResult != BET_RESULT_ERROR_TIMING) {
    m_beBetConfirmSuccess = ack->m_betResult == BET_RESULT_SUCCESS;
    if (!m_beBetConfirmSuccess) takeBack({});
  } else {  // the draw has overtaken the last word: what was taken before stands
    takeBack(m_data.lastSafeBet);
    m_beBetConfirmSuccess = sumOf(m_data.bet) > 0;
  }
  m_visit.bar.purse().hold(sumOf(m_data.bet) * m_data.theme().ratio());
  m_table.betPanelCtl->SyncViewBet();
  if (!hadBets && sumOf(m_data.bet) == 0) co_return;
  m_table.betConfirmCtl->ShowConfirm(m_beBetConfirmSuccess);
  if (m_beBetConfirmSuccess) co_await kit::waitTime(200);
}

Routine Betting::awaitDrawing() {
  co_await ended(m_preparations);
  const auto flying = [this] { return std::ranges::count_if(m_myBetScripts, &kit::PSJob::running); };
  for (float waitForScriptTime = 1.5f; flying() && (waitForScriptTime -= Clock::dt()) > 0;) co_await frame();
  if (const auto all = std::ssize(m_myBetScripts); flying())
    kit::GameLog::Error(text::format("wait too long time, playMyBetScriptFinCounts({0}) < playMyBetScriptCounts({1})",
                                     {all - flying(), all}));
  m_table.countDownCtl->Show(false);

  Routine confirmDelay = kit::waitTime(config().betConfirmDelayTime);
  co_await m_visit.waitForServer([this] { return m_data.round().cmdDrawing.has_value(); });
  m_visit.stopwatch("Bet to Drawing");
  co_await std::move(confirmDelay);
  m_table.betPanelCtl->SyncViewBet();  // the last chips have landed on totals that had them already
  if (m_beBetConfirmSuccess) m_table.betConfirmCtl->FadeoutConfirm();
  if (!m_data.m_beLockedBetPanel) co_await m_table.betPanelCtl->HidePanel();
  co_await m_table.show->betsClosed();
}

}  // namespace caldrith_machine
