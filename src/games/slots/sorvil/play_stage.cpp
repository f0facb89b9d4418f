#include "games/slots/sorvil/play_stage.h"

#include <algorithm>

#include "app/config/game_error_code.h"
#include "app/top/top_view_model.h"
#include "framework/kit/ui/gauges.h"
#include "games/slots/common/rules/bets.h"
#include "games/slots/sorvil/free_stage.h"
#include "games/slots/sorvil/game_config.h"
#include "games/slots/sorvil/prize_win_ctl.h"
#include "games/slots/sorvil/rolling_win.h"
#include "games/slots/sorvil/rules/local_server.h"
#include "games/slots/sorvil/you_win_ctl.h"

using plexaslib::GameErrorCode;

namespace Sorvil {

REGISTER_COMPONENT(Sorvil::PlayStage)

constexpr float kBannerRate = 10;
constexpr const char* kBuildStamp = "2018-11-13_9:8:36_289";

PlayStage::PlayStage() {
  rules.jackpotState = ENUM_STATE_JP;
  rules.jackpot = {SORVIL_U2G_JPGAME_START_REQ, SORVIL_U2G_JPGAME_SPIN_REQ, SORVIL_U2G_JPGAME_SETTLE_REQ,
                   SORVIL_G2U_JPGAME_START_ACK, SORVIL_G2U_JPGAME_SPIN_ACK, SORVIL_G2U_JPGAME_SETTLE_ACK,
                   SORVIL_G2U_BROADCAST_JP_ACK};
  rules.stopWait = 0.5f;
  rules.turboWait = 0;
  rules.cleanScreenHasMusic = false;
  m_seat.aboveGate = GameErrorCode::EXPIRE_MAX_CREDIT;
  m_seat.pagesClear = false;
}

void PlayStage::onCreate() {
  m_volume.emplace(0.85f);
  m_seat.autoSpinTurned.add({this, [this](bool) { m_freeStage->showButtons(); }});
}

// --- the server

void PlayStage::connect() {
  Link->rules.head = &CommandHead::withCounter;
  Link->on<Cmd_JoinLobbyCompleted>(SORVIL_G2U_JOIN_LOBBY_COMPLETE, {this, &PlayStage::onJoinedLobby})
      .head(&CommandHead::withResult);
  onAnswer<Cmd_MainGameSpinAck>(SORVIL_G2U_MAINGAME_SPIN_ACK, {this, &PlayStage::Recv_MainSpinAck})
      .refused({this, [this](int32_t result) {
    Link->count.CheckRetryCnt(counter());  // the server has counted it
    refused(result, {this, &PlayStage::spinRefused});
  }});
  onAnswer<Cmd_FreeGameSpinAck>(SORVIL_G2U_FREEGAME_SPIN_ACK, {this, [this](const Cmd_FreeGameSpinAck& ack) {
    m_freeStage->Recv_FreeSpinAck(ack);
    takeFreeWin(ack.m_iTotalWin);
  }});
  for (const Sorvil::Command settled : {SORVIL_G2U_MAINGAME_SETTLE_ACK, SORVIL_G2U_FREEGAME_SETTLE_ACK})
    onAnswer<int32_t>(settled, {this, &PlayStage::takeState});
  // After any other refusal the round can't go on.
  Link->refused.add(
      {this, [this](int32_t result, uint8_t) { refused(result, {Link.get(), &GameLink::leaveForLobby}); }});
  Cheats->chosen.add({this, [this](int32_t key) { Link->send(SORVIL_U2G_CHEATKEY_REQ, key); }});
  open(kGameID, kGameName, std::make_unique<CmdLocalServer>());
}

static std::string wordsFor(int32_t result) {
  switch (Result(result)) {
    case Result::ERR_NUM_OVER_LINE_BET:
    case Result::ERR_NUM_UNDER_LINE_BET:
    case Result::ERR_NUM_BET_LEVEL:
      return GameErrorCode::GetMsg(GameErrorCode::BET_ERROR);
    case Result::ERR_NUM_MONEY_NOT_ENOUGH_BET:
    case Result::ERR_NUM_BANKRUPTCY:
      return GameErrorCode::GetMsg(GameErrorCode::ERRORID_COIN_NOT_ENOUGH);
    case Result::ERR_NUM_MONEY_OVER_MAXGATE:
      return GameErrorCode::GetMsg(GameErrorCode::EXPIRE_MAX_CREDIT);
    case Result::ERR_NUM_MONEY_UNDER_MINGATE:
      return GameErrorCode::GetMsg(GameErrorCode::JOINGAME_MONEY_IS_BELOW_MINIMUM);
    default:
      return GameLink::errorText(result);
  }
}

void PlayStage::refused(int32_t result, Callback<void()> confirmed) {
  TopViewModel::warn(wordsFor(result), std::move(confirmed));
}

void PlayStage::onJoinedLobby(const Cmd_JoinLobbyCompleted& join) {
  const Struct_ThemeSetting& theme = join.m_stThemeSettings;
  const Struct_RecoverData& recovery = join.m_stRecoverData;
  const Struct_JPSettings& jackpot = join.m_sJPSetting;
  const slot::Face face = checked(slot::lastFace(recovery.m_vecBeforeReeltMatrix));
  play = {.m_iState = recovery.m_iState,
          .m_iRecoveredBet = recovery.m_iMainGameBet,
          .m_iTotalWin = recovery.m_iTotalWin,
          .m_vecReelMatrix = face,
          .m_vecCopyForMainFace = face,
          .m_iFreeGameRunCnt = recovery.m_iCurrentFreeTimes,
          .m_iFreeGameTotalCnt = recovery.m_iTotalFreeTimes};
  room = {.m_iRatio = theme.m_iRatio,
          .m_iMaxBalance = theme.m_iMaxBalance,
          .m_vecBetLevel = theme.m_vecBetLevel,
          .m_iJPMode = jackpot.m_iJPMode,
          .m_pjpLevel = jackpot.m_pjpLevel,
          .m_vecJPBroadcastValue = jackpot.m_vecJPBroadcastValue};
  std::vector<uint8_t> after = recovery.m_vecAfterReeltMatrix, wins = recovery.m_vecLineLocation;
  after.resize(slot::kCells, SYMBOL_MAX), wins.resize(slot::kCells);
  m_prizeCtl->SetFace(faceOf(slot::inServerOrder(face), after), slot::ChangeReelMatrix(wins));
  WheelMgr->SetReelChain(join.m_vecMainReel);

  std::vector<std::vector<int32_t>> pays;
  for (const Struct_SymbolOdds& odds : join.m_stGameSettings.m_vecMainSymbolOdds)
    pays.emplace_back(odds.m_vecOdds.begin(), odds.m_vecOdds.end());
  pays.emplace_back(join.m_stGameSettings.m_stScatterOdds.m_vecOdds.begin(),
                    join.m_stGameSettings.m_stScatterOdds.m_vecOdds.end());
  InfoMgr->SetInfoOdds(pays);
  beginCount(join.m_iIniCommandCnt, join.m_iResetCommandCnt);
  Link->count.isAdopted = true;
  Link->count.first = 0;
  Link->count.CheckRetryCnt(join.m_iIniCommandCnt);  // a request has the number after the server's last
  m_autoVersion->DoCheck(kBuildStamp);
  joinComplete();
}

void PlayStage::requestSpin() {
  ask(SORVIL_U2G_MAINGAME_SPIN_REQ, SORVIL_G2U_MAINGAME_SPIN_ACK, counter(), play.m_iBet);
}

void PlayStage::requestSettle() { ask(SORVIL_U2G_MAINGAME_SETTLE_REQ, SORVIL_G2U_MAINGAME_SETTLE_ACK, counter()); }
void PlayStage::requestFreeSpin() { ask(SORVIL_U2G_FREEGAME_SPIN_REQ, SORVIL_G2U_FREEGAME_SPIN_ACK, counter()); }
void PlayStage::requestFreeSettle() { ask(SORVIL_U2G_FREEGAME_SETTLE_REQ, SORVIL_G2U_FREEGAME_SETTLE_ACK, counter()); }

void PlayStage::Recv_MainSpinAck(const Cmd_MainGameSpinAck& ack) {
  const Face face = faceOf(ack.m_vecBeforeReelMatrix, ack.m_vecAfterReelMatrix);
  m_prizeCtl->SetFace(face, slot::ChangeReelMatrix(ack.m_sLineInfo.m_iLineLocation));
  play.m_vecCopyForMainFace = play.m_vecReelMatrix = checked(face.before);
  play.m_iFreeGameTotalCnt = ack.m_iFreeTimes;
  play.m_iFreeGameRunCnt = 0;
  m_cmdMainSpinAck = ack;
  takeWin(ack.m_iTotalWin, -1, false);
}

// --- the join

void PlayStage::setUp() {
  cancelInvoke({this, &PlayStage::clearBehindJackpot});
  m_freeStage->reset();
  m_youWinCtl->takeNeedRecoverBGM();
  SndMgr->StopDelayPlay();
  SndMgr->FadeInMusic("SD_maingame", kMusicTime);
}

Routine PlayStage::resume() {
  if (play.m_iState == ENUM_STATE_FREE || play.m_iState == ENUM_STATE_JP)
    restoreRound();
  else
    WheelMgr->SetEndFace(play.m_vecReelMatrix);
  m_prizeCtl->RecoverReelFace();
  Link->ready();
  if (play.m_iState == ENUM_STATE_FREE) co_await m_freeStage->play(true);
  if (play.m_iState == ENUM_STATE_JP) co_await jackpotGame();
  releaseBet();
}

// --- the round

void PlayStage::onBannerLeft() {
  SndMgr->StopSound();
  recoverMusic();
}

void PlayStage::onBetChanged() {
  recoverMusic();
  SndMgr->Play(play.m_iBet == room.m_vecBetLevel.back() ? "SD_MEXBET" : "SD_BET");
}

void PlayStage::onSpin() {
  recoverMusic();
  m_prizeCtl->Reset(true);
  Bars->stake(play.m_iTotalBet);
}

void PlayStage::stopReels(bool atOnce) {
  if (atOnce && step() == DO_STOP) {
    SndMgr->StopSound();
    if (!isAutoSpin()) SndMgr->Play("SE_SPIN_START");
  }
  SlotRound::stopReels(atOnce);
}

void PlayStage::recoverMusic() {
  if (m_youWinCtl->takeNeedRecoverBGM()) SndMgr->FadeInMusic("SD_maingame", kMusicTime);
}

void PlayStage::clearShow() {
  tween::killOn(this);  // a win that still counts up
  SlotRound::clearShow();
  m_prizeCtl->Reset(false);
}

void PlayStage::showWinAndCredit(int32_t onBar, int32_t won) {
  Bars->bottom().SetWinMoneyNow(onBar + won);
  Bars->count(won - std::exchange(m_wonOnShow, won));
}

Wait PlayStage::rollWin(int32_t onBar, int32_t win) {
  return RollingWinMoney(this, win, Config->slotBarMoneyScrollTimeMS,
                         {this, [this, onBar](int32_t won) { showWinAndCredit(onBar, won); }});
}

float PlayStage::lineRate(int32_t win, uint32_t scatterWin) const {
  return slot::winRate(win - int32_t(scatterWin), play.m_iTotalBet);
}

Routine PlayStage::conclude() {
  const Cmd_MainGameSpinAck& ack = m_cmdMainSpinAck;
  const bool isFree = ack.m_bHitFreeGame == 1, isLarge = rate() >= kBannerRate && !isFree;
  co_await GameConfig::ms(Config->lineGreetingStartDelayTimeMs);
  co_await m_prizeCtl->PlayExpandModeA(false);

  countsAnew();
  requestSettle();
  Wait rolling = seconds(0);
  if (play.m_iTotalWin > 0 && !isLarge) rolling = rollWin(0, play.m_iTotalWin);
  if (std::ranges::any_of(ack.m_sLineInfo.m_iLineOdds, [](int32_t odds) { return odds > 0; })) {
    MoreMsg->ShowMsg(rate());
    invoke({this, &PlayStage::closeCheer}, Config->showMoreMsgDuration / 1000.0);
  }
  const Run sound = start(m_prizeCtl->PlayTotalWinLineSound(lineRate(ack.m_iTotalWin, ack.m_uiScatterWin)));
  co_await m_prizeCtl->PlayTotalWinLine();
  co_await sound;
  const Run lines = start(m_prizeCtl->PlayWinLineFirst());
  co_await answer();
  co_await lines;
  co_await std::move(rolling);

  if (isFree) {
    co_await m_prizeCtl->PlayScattor();
    closeCheer();
    co_await m_freeStage->play(false);
  } else if (isLarge) {
    co_await celebrate();
  } else if (play.m_iTotalWin > 0 && !isAutoSpin()) {
    m_prizeCtl->PlayWinLineLoop();
  }
  if (isAutoSpin()) co_await GameConfig::ms(Config->autoPlayDelayNextTurnTimeMs);
  _updUsrMoney();
  releaseBet();
}

Routine PlayStage::celebrate() {
  SndMgr->FadeOut(Config->mainFadeoutBGMForPlayYouWinBGMTime);
  co_await GameConfig::ms(Config->mainFadeoutBGMForPlayYouWinBGMDelayEndTime);
  m_prizeCtl->PlayWinLineLoop();
  co_await m_youWinCtl->YouWinFadein(rate(), play.m_iTotalWin,
                                     {this, [this](int32_t won) { showWinAndCredit(0, won); }});
  if (isAutoSpin()) co_await GameConfig::ms(Config->youWinDelayEndForAutoMode);
}

Routine PlayStage::jackpotGame() {
  constexpr double kFadeTime = 1, kCoveredAfter = 5;
  closeCheer();
  if (room.m_iJPMode == 0) co_return;
  SndMgr->FadeOut(kFadeTime);
  co_await seconds(kFadeTime);
  invoke({this, &PlayStage::clearBehindJackpot}, kCoveredAfter);
  co_await m_jackpot.play();
  cancelInvoke({this, &PlayStage::clearBehindJackpot});
  Bars->takeBack();
  _initShow(false);
  _updUsrMoney();
  m_youWinCtl->takeNeedRecoverBGM();
  SndMgr->FadeInMusic("SD_maingame", kMusicTime);
}

}  // namespace Sorvil
