#include "games/slots/dunmoss/main_game.h"

#include <algorithm>

#include "app/config/game_error_code.h"
#include "app/top/top_view_model.h"
#include "games/slots/common/rules/error_codes.h"
#include "games/slots/dunmoss/double_game.h"
#include "games/slots/dunmoss/feature_view.h"
#include "games/slots/dunmoss/free_game.h"
#include "games/slots/dunmoss/odds_table.h"
#include "games/slots/dunmoss/rules/local_server.h"
#include "games/slots/dunmoss/show_mgr.h"
#include "games/slots/dunmoss/wheel_mgr.h"
#include "games/slots/dunmoss/wheel_of_fortune.h"

namespace Dunmoss {

REGISTER_COMPONENT(Dunmoss::JQ_GameFlowStateMachine)

constexpr float kRollTime = 0.3;    // of win and credit
constexpr float kMusicFade = 0.7f;  // the main game has no music

JQ_GameFlowStateMachine::JQ_GameFlowStateMachine() {
  rules.freeStartState = PLAYER_GAME_TYPE_FREE_START;
  rules.freeState = PLAYER_GAME_TYPE_FREEGAME;
  rules.jackpotState = PLAYER_GAME_TYPE_JPGAME;
  rules.jackpot = {Dunmoss_U2G_JPGAME_START_REQ, Dunmoss_U2G_JPGAME_SPIN_REQ, Dunmoss_U2G_JPGAME_SETTLE_REQ,
                   Dunmoss_G2U_JPGAME_START_ACK, Dunmoss_G2U_JPGAME_SPIN_ACK, Dunmoss_G2U_JPGAME_SETTLE_ACK,
                   Dunmoss_G2U_BROADCAST_JP_ACK};
  rules.stopWait = 0.5f;
  rules.cheerTime = 0;
  rules.winRollTime = kRollTime;
  m_seat.pagesClear = false;
  rules.cleanScreenHasMusic = false;
}

// --- the server

void JQ_GameFlowStateMachine::connect() {
  Link->rules.head = &CommandHead::withCounter;
  Link->on<JoinLobbyAck>(Dunmoss_G2U_JOIN_LOBBY_COMPLETE, {this, &JQ_GameFlowStateMachine::Recv_JoinLobbyComplete})
      .head(&CommandHead::withResult);
  onAnswer<MainSpinAck>(Dunmoss_G2U_SPIN_ACK, {this, &JQ_GameFlowStateMachine::Recv_MainSpinAck});
  onAnswer<int32_t>(Dunmoss_G2U_SPIN_SETTLE_ACK, {this, &JQ_GameFlowStateMachine::takeState});
  onAnswer<int32_t, int8_t>(Dunmoss_G2U_FREEGAME_START_ACK, {FreeGame.get(), &JQ_FreeGameView::Recv_FreeStartAck});
  onAnswer<FreeSpinAck>(Dunmoss_G2U_FREEGAME_SPIN_ACK, {this, [this](const FreeSpinAck& ack) {
    FreeGame->take(ack);
    takeWin(ack.m_iTotalWin, -1, true);
  }});
  onAnswer<int32_t>(Dunmoss_G2U_FREEGAME_SETTLE_ACK, {this, &JQ_GameFlowStateMachine::takeState});
  onAnswer<int32_t, uint8_t>(Dunmoss_G2U_DOUBLE_START_ACK, {DoubleGame.get(), &JQ_DoubleView::onDoubleStartAck});
  onAnswer<DoubleSpinAck>(Dunmoss_G2U_DOUBLE_SPIN_ACK, {DoubleGame.get(), &JQ_DoubleView::onDoubleSpinAck});
  // Its state is no state of the slot.
  onAnswer<int32_t>(Dunmoss_G2U_DOUBLE_SETTLE_ACK, {this, [this](int32_t) { answered(); }});
  m_jackpot.convertStates = [](int32_t state) {
    static constexpr int32_t kPickStates[] = {0, 1, 1, 4, 2};
    return state < 0 || state >= int32_t(std::size(kPickStates)) ? -1 : kPickStates[state];
  };
  Reels->rests.add({this, [this](int cell) {
    FeatureView->Wheel->DisableFreeSymbol(cell);
    Shows->PlayStopSymbolAni(cell);
  }});
  open(kGameID, kGameName, std::make_unique<JQ_LocalServer>());
}

void JQ_GameFlowStateMachine::requestSpin() {
  ask(Dunmoss_U2G_SPIN_REQ, Dunmoss_G2U_SPIN_ACK, play.m_iBet, Bars->bottom().m_iLines, counter());
}

void JQ_GameFlowStateMachine::requestSettle() {
  ask(Dunmoss_U2G_SPIN_SETTLE_REQ, Dunmoss_G2U_SPIN_SETTLE_ACK, counter());
}

Routine JQ_GameFlowStateMachine::startFreeGames() {
  ask(Dunmoss_U2G_FREEGAME_START_REQ, Dunmoss_G2U_FREEGAME_START_ACK, counter());
  co_await answer();
}

void JQ_GameFlowStateMachine::requestFreeSpin() {
  ask(Dunmoss_U2G_FREEGAME_SPIN_REQ, Dunmoss_G2U_FREEGAME_SPIN_ACK, FreeGame->remaining(), counter());
}

void JQ_GameFlowStateMachine::requestFreeSettle() {
  ask(Dunmoss_U2G_FREEGAME_SETTLE_REQ, Dunmoss_G2U_FREEGAME_SETTLE_ACK, counter());
}

const pX47_GameResult& JQ_GameFlowStateMachine::checked(const pX47_GameResult& result) const {
  SlotRound::checked(result.m_vecReelMatrix);
  for (const pX47_LineInfo& win : result.m_vecLineInfo)
    if (win.m_cLineIndex >= kLines || rowOf(win.m_cLineSymbolID, win.m_cLineSymbolNum) > rowOf(CHERRY, 1))
      throw Error("no line wins so");
  for (const pX47_AnypayInfo& win : result.m_vecAnypayInfo)
    if (win.m_cSymbolID >= kFruits || win.m_vecWinPos.size() > kCells) throw Error("no symbol wins so");
  return result;
}

void JQ_GameFlowStateMachine::Recv_JoinLobbyComplete(const JoinLobbyAck& join) {
  const pX47_ThemeSettings& theme = join.m_themeSetting;
  const pX47_RecoverData& recovery = join.m_recoverData;
  const slot::Face face = SlotRound::checked(recovery.m_vecReelMatrix);
  play = {.m_iState = recovery.m_iState,
          .m_iRecoveredBet = recovery.m_iMainGameBet,
          .m_iTotalWin = recovery.m_iTotalWin,
          .m_vecReelMatrix = face,
          .m_vecCopyForMainFace = face};
  room = {.m_iRatio = theme.m_iRatio,
          .m_iMaxBalance = theme.m_iMaxBalance,
          .m_vecBetLevel = theme.m_vecBetLevel,
          .m_iJPMode = join.m_iJpMode,
          .m_pjpLevel = theme.m_pjpLevel,
          .m_vecJPBroadcastValue = join.m_vecJPBroadcastValue};
  m_joinLobbyAck = join;
  beginCount(join.m_iIniCommandCnt, join.m_iResetCommandCnt);
  joinComplete();
}

void JQ_GameFlowStateMachine::Recv_MainSpinAck(const MainSpinAck& ack) {
  const pX47_GameResult& last = checked(ack.m_cFeatureFlag ? ack.m_FeatureGameResult : ack.m_GameResult);
  play.m_vecReelMatrix = checked(ack.m_GameResult).m_vecReelMatrix;
  play.m_vecCopyForMainFace = last.m_vecReelMatrix;
  play.m_iState = ack.m_iState;
  m_mainSpinAck = ack;
  takeWin(ack.m_iTotalWin, -1, false);
}

// --- the round

void JQ_GameFlowStateMachine::onUpdate() {
  if (m_isFastSpin) Bars->spin();
}

void JQ_GameFlowStateMachine::setUp() {
  const pX47_GameSettings& settings = m_joinLobbyAck.m_gameSetting;
  Bars->bottom().SetWinMoneyRollingTime(kRollTime);
  Bars->SetMoneyRollingTime(kRollTime);
  Reels->setReels(m_joinLobbyAck.m_ReelInfo);
  OddsTable->SetLineOdds(settings.m_vecLineOdds, Bars->bottom().GetNowTotalBet() / kLines);
  DoubleGame->SetOdds(settings.m_vecDoubleOdds);
  DoubleGame->Clear();
  FreeGame->recover(m_joinLobbyAck.m_recoverData);
  m_stake = 0;

  std::vector<std::vector<int32_t>> pays;  // the lines' rows, then each symbol's from nine down to three
  for (const int32_t odds : settings.m_vecLineOdds) pays.push_back({odds});
  for (const pX47_AnyPayOdds& symbol : settings.m_vecSymbolAnyPayOdds)
    pays.emplace_back(symbol.m_vecAnyPayOdds.rbegin(), symbol.m_vecAnyPayOdds.rend());
  InfoMgr->SetInfoOdds(pays);
}

void JQ_GameFlowStateMachine::onRest() { offerDouble(m_stake > 0); }

void JQ_GameFlowStateMachine::followBet() { OddsTable->UpdateOddsCent(Bars->bottom().GetNowTotalBet() / kLines); }

void JQ_GameFlowStateMachine::onBetChanged() {
  offerDouble(false);
  SndMgr->Play(play.m_iBet == room.m_vecBetLevel.back() ? "MAX_BET" : "BET");
}

void JQ_GameFlowStateMachine::onSpin() {
  constexpr int kReelSounds = 3;
  m_stake = 0;
  offerDouble(false);
  Sounds->StopSoundIncludeFadeOutByOrder(JQ_SoundMgr::kReelChannel);
  SndMgr->playOn(JQ_SoundMgr::kReelChannel, {"Reel", m_iSpinSoundIndex++ % kReelSounds}, 1);
}

Routine JQ_GameFlowStateMachine::beforeStop() {
  // Nine different fruits seem to be missed, every other time.
  const bool swingsBack = m_mainSpinAck.m_GameResult.m_iAllDifferentWin > 0 &&
                          play.m_iState != PLAYER_GAME_TYPE_FREE_START && Random::global().range(0, 2) == 1;
  if (hintsFree())
    Reels->SetGridHint(JQ_WheelMgr::FreeSpinHint, swingsBack);
  else if (CheckIsNineDifferenceHint(play.m_vecReelMatrix))
    Reels->SetGridHint(JQ_WheelMgr::NineDifferenceHint, swingsBack);
  co_return;
}

void JQ_GameFlowStateMachine::stopReels(bool atOnce) {
  if (atOnce && !Bars->isTurboMode()) SndMgr->Play("STOP");
  SlotRound::stopReels(atOnce);
}

Routine JQ_GameFlowStateMachine::conclude() {
  const MainSpinAck& ack = m_mainSpinAck;
  requestSettle();
  co_await answer();
  co_await seconds(isAutoSpin() ? 0.6 : m_DelayToResultTime);
  co_await showResult();
  comeNearer();
  if (play.m_iState == PLAYER_GAME_TYPE_FREE_START) co_return co_await playFreeGames(false);

  const int32_t odds = oddsOf(ack.m_iTotalWin);
  if (odds >= 10)
    co_await ShowWin(odds, ack.m_iTotalWin, ack.m_cFeatureFlag ? &ack.m_FeatureGameResult : &ack.m_GameResult);
  _updUsrMoney();
  if (play.m_iState == PLAYER_GAME_TYPE_JPGAME) {
    co_await seconds(1);
  } else {
    m_stake = ack.m_iTotalWin;
    if (odds >= 10 && !isAutoSpin()) co_await takeOrDouble();
  }
  releaseBet();
}

// A fire comes after the wins of the first face, and brings those of the second.
Routine JQ_GameFlowStateMachine::showResult() {
  const MainSpinAck ack = m_mainSpinAck;
  const bool hasFire = ack.m_cFeatureFlag, hasWonBefore = ack.m_GameResult.m_iWin > 0;
  if (!hasFire && ack.m_iTotalWin < 1) co_return;
  if (!hasFire || hasWonBefore) {
    start(creditWin(hasFire ? ack.m_GameResult.m_iWin : ack.m_iTotalWin));
    co_await showLines(ack.m_GameResult, hasFire);
  }
  if (hasFire) {
    const int32_t win = ack.m_FeatureGameResult.m_iWin;
    Shows->Clear();
    co_await FeatureView->PlayFeature(ack.m_GameResult.m_vecReelMatrix, ack.m_FeatureGameResult.m_vecReelMatrix,
                                      hasWonBefore ? 0.f : 1.f);
    if (win > 0 && !hasWonBefore) start(creditWin(win));
    co_await showLines(ack.m_FeatureGameResult, !hasWonBefore);
    if (hasWonBefore) {
      Bars->bottom().AddWinMoney(win);
      Bars->count(win);
    }
  }
  if (!isAutoSpin() || (hasFire && hasWonBefore))
    Shows->ShowLoopLine(hasFire ? ack.m_FeatureGameResult : ack.m_GameResult, hasFire ? ack.m_GameResult.m_iWin : 0);
}

Routine JQ_GameFlowStateMachine::showLines(const pX47_GameResult& result, bool isFirstOfFire) {
  PlaySound(result.m_iWin);
  return Shows->ShowAllLine(result, timeToShow(result, isFirstOfFire));
}

float JQ_GameFlowStateMachine::timeToShow(const pX47_GameResult& result, bool isFirstOfFire) const {
  const int32_t odds = oddsOf(result.m_iWin);
  if (result.m_iAllDifferentWin > 0) return 4;
  if (isFirstOfFire) return isAutoSpin() ? 4.5f : 3.8f;
  return odds < 1 ? 1 : odds >= 10 || isAutoSpin() ? 3.8f : 2.8f;
}

int32_t JQ_GameFlowStateMachine::oddsOf(int32_t win) const { return play.m_iTotalBet > 0 ? win / play.m_iTotalBet : 0; }

void JQ_GameFlowStateMachine::PlaySound(int32_t win) {
  const int32_t odds = oddsOf(win);
  Sounds->StopSoundIncludeFadeOutByOrder(JQ_SoundMgr::kResultChannel);
  SndMgr->playOn(JQ_SoundMgr::kResultChannel,
                 odds < 1    ? "Small_Odds_0_1"
                 : odds < 5  ? "Small_Odds_2_5"
                 : odds < 10 ? "Small_Odds_5_10"
                             : "Small_Odds_10",
                 1);
}

Routine JQ_GameFlowStateMachine::creditWin(int32_t win) {
  Bars->bottom().AddWinMoney(win);
  co_await seconds(kRollTime);
  Bars->count(win, Purse::Rolling);
}

// With a face that is alike everywhere, or nowhere, that is what the banner tells.
Routine JQ_GameFlowStateMachine::ShowWin(int32_t odds, int32_t win, const pX47_GameResult* result) {
  int banner = odds >= 30 ? MegaWin : odds >= 20 ? BigWin : YouWin;
  SndMgr->PlayBGM(banner == MegaWin ? "MEGAWIN" : banner == BigWin ? "BIGWIN" : "YOUWIN");
  if (result && result->m_iAllDifferentWin > 0)
    banner = AllDifference;
  else if (result && isAllSame(result->m_vecReelMatrix))
    banner = AllSame;
  return WinMgr->Show(banner, win);
}

// Each time that the wheel is awaited in vain, more of it can be seen.
void JQ_GameFlowStateMachine::comeNearer() {
  int32_t& percent = m_joinLobbyAck.m_iListenPercent;
  if (play.m_iState == PLAYER_GAME_TYPE_FREE_START || !hintsFree() || percent > 99) return;
  FreeGame->SetAlphaWheel(percent += 10);
}

Routine JQ_GameFlowStateMachine::freeGames(bool isRecovered) {
  Bars->SetAllBtnsDisable(true);
  if (isRecovered) Reels->setFree(true);
  co_await FreeGame->play(isRecovered);
  const int32_t win = play.m_iTotalWin;
  if (win > 0)
    co_await ShowWin(std::max(oddsOf(win), 10), win, nullptr);
  else
    SndMgr->FadeOut(kMusicFade);
  m_stake = play.m_iState == PLAYER_GAME_TYPE_JPGAME ? 0 : win;
  _updUsrMoney();
  co_await takeOrDouble();
  m_stake = m_joinLobbyAck.m_iListenPercent = 0;
  FreeGame->ClearFreeViewAndChangeToMain();
  _initShow(false);
  releaseBet();
}

void JQ_GameFlowStateMachine::closeBanner() {
  if (WinMgr->isOn()) SndMgr->FadeOut(kMusicFade);
  WinMgr->Clear();
}

void JQ_GameFlowStateMachine::clearShow() {
  closeBanner();
  SlotRound::clearShow();
  Sounds->FadeOutByOrder(JQ_SoundMgr::kResultChannel, 0.3f);
  FeatureView->Clear();
  Shows->Clear();
}

// --- doubling

void JQ_GameFlowStateMachine::offerDouble(bool is) { m_DoubleBtn->interactable = is; }

Routine JQ_GameFlowStateMachine::takeOrDouble() {
  m_choice = Open;
  Bars->takeClicked.set({this, [this] { m_choice = Taken; }});
  Bars->SetBtnState(SlotBars::WAIT_TO_TAKE);
  offerDouble(m_stake > 0);
  co_await until({this, [this] { return m_choice != Open; }});
  Bars->takeClicked.clear();
  offerDouble(false);
  Bars->SetBtnState(SlotBars::TAKE_UNENABLE);
  if (m_choice == Taken) SndMgr->Play("TAKE");
  closeBanner();
  InfoMgr->HideInfo();
  if (isDoubled() && !DoubleGame->isOn()) co_await DoubleGame->Play();
}

void JQ_GameFlowStateMachine::OnDoubleBtnClick() {
  using plexaslib::GameErrorCode;
  if (m_stake < 1) return;
  offerDouble(false);
  SndMgr->Play("DOUBLE");
  InfoMgr->HideInfo();
  if (isAutoSpin()) Bars->bottom().OnAutoSpinBtnClicked();
  if (m_stake >= m_joinLobbyAck.m_themeSetting.m_iDoubleMaxBet) {
    m_stake = 0;
    return TopViewModel::warn(GameErrorCode::GetMsg(GameErrorCode::DOUBLE_UP_LIMIT_REACHED),
                              {this, [this] { m_choice = Taken; }});
  }
  m_choice = Doubled;
  if (step() == WAIT_SPIN_CLICK && !DoubleGame->isOn()) start(doubleAtRest());
}

// The round waits for its next spin meanwhile, unless that was asked for in the same moment.
Routine JQ_GameFlowStateMachine::doubleAtRest() {
  Bars->SetBtnState(SlotBars::DISABLE);
  co_await frame();
  if (step() != WAIT_SPIN_CLICK) co_return;
  m_seat.hold();
  co_await DoubleGame->Play();
  m_seat.rest();
}

}  // namespace Dunmoss
