#include "games/slots/fennow_plus/main_game.h"

#include <algorithm>

#include "app/config/game_error_code.h"
#include "app/device/debug_console.h"
#include "app/top/top_view_model.h"
#include "framework/game/bars/top_bar.h"
#include "games/slots/common/rules/narrowed.h"
#include "games/slots/common/rules/rows_from_top.h"
#include "games/slots/fennow_plus/bonus_stage.h"
#include "games/slots/fennow_plus/free_game.h"
#include "games/slots/fennow_plus/jackpots.h"
#include "games/slots/fennow_plus/line_pattern.h"
#include "games/slots/fennow_plus/rules/local_server.h"
#include "games/slots/fennow_plus/slot_mgt.h"
#include "games/slots/fennow_plus/trans_stage.h"
#include "games/slots/fennow_plus/you_win.h"

using plexaslib::GameErrorCode;

namespace FennowPlus {

REGISTER_COMPONENT(FennowPlus::MainGameStage)

static void tell(int32_t messageCode, Callback<void()> confirmed) {
  TopViewModel::warn(GameErrorCode::GetMsg(messageCode), std::move(confirmed));
}

MainGameStage::MainGameStage() {
  rules.jackpotState = -1;  // the three jackpots are won at the reels
  rules.stopWait = 0.6f;
  rules.cheerTime = 0;
  rules.bannerStopsMusic = rules.cleanScreenHasMusic = false;  // a line's tune goes on until the next spin
  m_seat.aboveGate = GameErrorCode::EXPIRE_MAX_CREDIT;
}

void MainGameStage::onCreate() { m_volume.emplace(0.85f); }

// --- the server

void MainGameStage::connect() {
  Link->rules.head = &CommandHead::none;
  dynamic_cast<OlderSlotBars&>(*Bars).TopBar->SetSettingBtnClickedCB({InfoMgr.get(), &InfoPages::HideInfo});
  Link->on<Cmd_JoinedLobbyComplete>(FNW_G2U_JOIN_LOBBY_COMPLETE, {this, &MainGameStage::onJoinedLobby});
  Link->on<Cmd_OddsListAck>(FNW_G2U_ODDS_LIST_ACK, {this, &MainGameStage::onOddsList});
  Link->on<Cmd_MainBetLevel>(FNW_U2G_BET_LEVEL_ACK, {this, &MainGameStage::onBetLevelAck});
  Link->on<>(FNW_G2U_JOIN_ROOM_ACK, {this, &MainGameStage::Recv_JoinRoomAck});
  Link->on<>(FNW_G2U_MAIN_SETTLE_ACK, {this, &MainGameStage::checkMoney});
  Link->on<Cmd_BroadcastJP>(FNW_G2U_BROADCAST_3JP, {this, [this](const Cmd_BroadcastJP& jackpots) {
    if (m_stageFreeGame->isPlaying()) return;
    m_jackpots->_UpdateJPRollingTo(jackpots.m_jpMoney);
  }});
  onAnswer<Cmd_MainSpinAck>(FNW_G2U_MAIN_SPIN_ACK, {this, &MainGameStage::Recv_MainSpinAck});
  onAnswer<Cmd_FreeSpinAck>(FNW_G2U_FREEGAME_SPIN_ACK, {m_stageFreeGame.get(), &FreeGameStage::Recv_FreeSpinAck});
  onAnswer<Cmd_Bonus1SpinAck>(FNW_G2U_BONUS_SHOOTING_ACK, {m_stageBonus1.get(), &Bonus1Stage::Recv_SpinAck});
  for (const Protocol type : {FNW_G2U_BONUS_THE_SECRET_START_ACK, FNW_G2U_BONUS_THE_SECRET_TAKE_ACK})
    onAnswer<>(type, {this, &MainGameStage::answered});
  onAnswer<Cmd_Bonus2SpinAck>(FNW_G2U_BONUS_THE_SECRET_RETRY_ACK, {m_stageBonus2.get(), &Bonus2Stage::Recv_SpinAck});
  onAnswer<Cmd_Bonus3DartAck>(FNW_G2U_BONUS_DARTING_ACK, {m_stageBonus3.get(), &Bonus3Stage::Recv_SpinAck});
  m_jackpots->totalBet = {this, [this] { return Bars->bottom().GetNowTotalBet(); }};
  m_seat.cleared.add({this, [this] {
    SndMgr->StopMusic();
    SndMgr->StopSound();
  }});
  Cheats->chosen.add({this, [this](int32_t key) {
    if (key == SHOW_HIDE_LOG_WINDOW) return DebugConsole::IsOpen(!DebugConsole::IsOpen());
    Link->send(FNW_U2G_CHEAT_MAINGAME_REQ, key);
  }});
  open(kGameID, kGameName, std::make_unique<MGLocalServer>());
}

void MainGameStage::proceed(Login due, Login next, const char* complaint) {
  if (m_login != due) throw Error(complaint + text::number(int32_t(m_login)));
  m_login = next;
}

void MainGameStage::onJoinedLobby(const Cmd_JoinedLobbyComplete& join) {
  m_login = STATE_WAIT_ODDS_LIST_CMD;
  if (join.m_playState == RECOVER_STATE_BONUS2 &&
      (join.m_bonus2Symbol < BONUS_2_NONE || join.m_bonus2Symbol >= kSecrets))
    throw Error("nobody like that is behind the cloth");
  const bool isFree = join.m_playState == RECOVER_STATE_FREE;
  const auto lastFace = [this](const std::vector<int32_t>& sent) {
    return checked(slot::lastFace(slot::narrowed(sent), &slot::from_top::faceOf));
  };
  const int32_t lineBet = join.m_recoverBet.empty() ? 0 : join.m_recoverBet[0];
  play = {.m_iState = join.m_playState,
          .m_iRecoveredBet = lineBet,
          .m_iTotalWin = join.m_recoverWin,
          .m_vecReelMatrix = lastFace(isFree ? join.m_freeFace : join.m_mainFace),
          .m_vecCopyForMainFace = lastFace(join.m_mainFace)};
  m_cmdJoinLobbyComplete = join;
  Link->request(FNW_U2G_ODDS_LIST_REQ);
}

// The prizes come with the last one first.
void MainGameStage::onOddsList(const Cmd_OddsListAck& odds) {
  proceed(STATE_WAIT_ODDS_LIST_CMD, STATE_WAIT_LEVEL_BET_CMD, "recv odds list ack, but state error. state:");
  if (odds.m_bonus1Odds.size() != kGifts || odds.m_bonus2Odds.size() != kSecrets ||
      odds.m_bonus3Odds.size() != kDartLevels)
    throw Error("a bonus game has other prizes");
  m_cmdOddsListAck = odds;
  for (std::vector<int32_t>* list :
       {&m_cmdOddsListAck.m_bonus1Odds, &m_cmdOddsListAck.m_bonus2Odds, &m_cmdOddsListAck.m_bonus3Odds})
    std::ranges::reverse(*list);
  Link->request(FNW_U2G_BET_LEVEL_REQ);
}

void MainGameStage::onBetLevelAck(const Cmd_MainBetLevel& bets) {
  proceed(STATE_WAIT_LEVEL_BET_CMD, STATE_WAIT_JOINED_ROOM_CMD, "recv bet levels, but state error. state:");
  if (bets.m_betLevel.empty()) throw Error("there is no bet");
  const ST_ThemeSetting& theme = m_cmdJoinLobbyComplete.m_themeSetting;
  room = {.m_iRatio = theme.m_moneyRatio, .m_iMaxBalance = theme.m_maxGate, .m_vecBetLevel = bets.m_betLevel};
  Link->request(FNW_U2G_JOIN_ROOM_REQ);
}

void MainGameStage::Recv_JoinRoomAck() {
  proceed(STATE_WAIT_JOINED_ROOM_CMD, STATE_LOGINED, "recv joined room ack, but state error. state:");
  joinComplete();
}

void MainGameStage::requestSpin() {
  m_isResumed = false;
  ask(FNW_U2G_MAIN_SPIN_REQ, FNW_G2U_MAIN_SPIN_ACK, Cmd_MainSpinReq{play.m_iTotalBet});
}

void MainGameStage::requestFreeSpin() { ask(FNW_U2G_FREEGAME_SPIN_REQ, FNW_G2U_FREEGAME_SPIN_ACK); }
void MainGameStage::requestSettle() { Link->send(FNW_U2G_MAIN_SETTLE_REQ); }  // nobody waits for the answer

void MainGameStage::Recv_MainSpinAck(const Cmd_MainSpinAck& ack) {
  if (ack.m_result < 0) {  // the reels run until the player has read why
    play.m_vecReelMatrix = faceOf({1, 2, 3, 4, 5, 6, 7, 8, 3, 2, 1, 4, 5, 5, 6});
    if (lacksMoney()) return SndMgr->StopMusic(), chargeFailed(play.m_vecReelMatrix);
    return tell(ack.m_result == -1 ? GameErrorCode::BET_ERROR : GameErrorCode::SERVER_RESPONSE_ERROR, {this, [this] {
      SndMgr->StopMusic();
      spinRefused();
    }});
  }
  checkLines(ack.m_winLineLeft);
  checkLines(ack.m_winLineRight);
  play.m_vecCopyForMainFace = play.m_vecReelMatrix = faceOf(ack.m_resultSymbols);
  play.m_iState = ack.m_result;
  m_cmdMainSpinAck = ack;
  m_jackpots->Release();
  m_jackpots->_UpdateJPRollingTo(ack.m_jpMoneyCent);
  takeWin(ack.m_win, -1, false);
}

void MainGameStage::refuse(int32_t messageCode) {
  spinRefused();
  tell(messageCode, {Link.get(), &GameLink::leaveForLobby});
}

// --- the join

void MainGameStage::setUpBets() {
  constexpr int32_t kBeginLineBet = 1;
  const int32_t first = room.m_vecBetLevel.front();
  int32_t bet = play.m_iRecoveredBet < 1 ? first : play.m_iRecoveredBet;
  if (play.m_iState == RECOVER_STATE_MAIN)
    bet = std::ranges::count(room.m_vecBetLevel, kBeginLineBet) ? kBeginLineBet : first;
  Bars->bottom().SetBetLevel(room.m_vecBetLevel);
  Bars->bottom().SetBetForce(bet);
  play.m_iRecoveredBet = bet;
}

void MainGameStage::setUp() {
  m_jackpots->InitializeJPRolling(m_cmdJoinLobbyComplete.m_themeSetting, m_cmdJoinLobbyComplete.m_jpMoney);
  m_jackpots->HideAll();
  m_transStage->Hide();
  m_stageFreeGame->reset();
  for (const Ref<BonusStage>& bonus : bonusGames()) bonus->Hide();
  m_stageBonus1->m_oddsTable->SetOddsNumber(m_cmdOddsListAck.m_bonus1Odds);
  m_stageBonus2->m_oddsTable->SetOddsNumber(m_cmdOddsListAck.m_bonus2Odds);
  m_stageBonus3->m_oddsTable->SetOddsNumber(m_cmdOddsListAck.m_bonus3Odds);
  ShowMainLayers(true);
  std::vector<std::vector<int32_t>> pays;
  for (const ST_OddsList& symbol : m_cmdOddsListAck.m_mainOdds)
    pays.emplace_back(symbol.m_odds.rbegin(), symbol.m_odds.rend());
  InfoMgr->SetInfoOdds(pays);
}

Routine MainGameStage::resume() {
  const int32_t state = play.m_iState;
  if (state < RECOVER_STATE_FREE || state > RECOVER_STATE_BONUS3) {
    play.m_iTotalWin = 0;
    m_slotMgt->SetEndFace(play.m_vecCopyForMainFace);
    Link->ready();
    co_return;
  }
  restoreRound();
  m_isResumed = true;
  Link->ready();
  co_await playOther(state);
}

// --- the round

void MainGameStage::onSpin() {
  SndMgr->PlayBGM("SD_08Wheel_01");
  Bars->stake(play.m_iTotalBet);
}

Routine MainGameStage::conclude() {
  SndMgr->StopMusic();
  co_await seconds(0.2);
  m_slotMgt->Listen->Release();
  const Cmd_MainSpinAck& ack = m_cmdMainSpinAck;
  const int32_t prize = ack.m_result;
  const bool isBonus = prize >= PRIZE_BONUS1 && prize <= PRIZE_BONUS3;
  co_await m_linePatternCtl->Play(ack.m_winLineLeft, ack.m_winLineRight, play.m_iBet, 0.47f, isBonus);
  co_await StartSymbolGreeting();
  if (isBonus || prize == PRIZE_FREE) {
    co_await m_transStage->Close(prize == PRIZE_FREE);
    m_transStage->Open();
    co_await playOther(isBonus ? prize : RECOVER_STATE_FREE);
    co_return;
  }
  const bool isJackpot = prize >= PRIZE_PJP && prize <= PRIZE_JP2;
  if (isJackpot)
    co_await jackpotWin(prize - PRIZE_PJP);
  else
    co_await PlayYouWin(totalWin(), false);
  Bars->count(totalWin(), Purse::Rolling);
  requestSettle();
  if (isAutoSpin() && totalWin() >= 1) co_await seconds(0.6);
  if (isJackpot) {
    SndMgr->StopMusic();
    m_jackpots->HideAll();
    _initShow(false);
  }
  releaseBet();
}

Routine MainGameStage::StartSymbolGreeting() {
  LinePatternModel& lines = *m_linePatternCtl;
  switch (const int32_t prize = m_cmdMainSpinAck.m_result) {
    case PRIZE_PJP:
    case PRIZE_JP1:
    case PRIZE_JP2:
      co_return co_await lines.jackpotLine(uint8_t(SYMBOL_GIRL + prize - PRIZE_PJP));
    case PRIZE_BONUS1:
    case PRIZE_BONUS2:
    case PRIZE_BONUS3:
      co_return co_await lines.bonusSymbols(prize - PRIZE_BONUS1);
    case PRIZE_FEATURE1:
      co_return co_await lines.featurePair(SYMBOL_TIGER, totalWin());
    case PRIZE_FEATURE2:
      co_return co_await lines.featurePair(SYMBOL_MONKEY, totalWin());
    case PRIZE_FREE:
      co_return co_await lines.freePair(true);
    default:
      co_return;
  }
}

Routine MainGameStage::jackpotWin(int jackpot) {
  co_await m_jackpots->Play(jackpot, totalWin());
  Bars->bottom().SetWinMoneyNow(totalWin());
  co_await Bars->waitForTake();
  co_await m_jackpots->Take(jackpot, totalWin());
}

Routine MainGameStage::PlayYouWin(int32_t win, bool beForceShowYouWin) {
  Bars->bottom().SetWinMoneyNow(win);
  return m_youWin->Play(play.m_iTotalBet > 0 ? float(win) / float(play.m_iTotalBet) : 0, win, beForceShowYouWin);
}

void MainGameStage::clearShow() {
  SlotRound::clearShow();
  m_linePatternCtl->Clear();
}

// --- the other games

std::vector<Ref<BonusStage>> MainGameStage::bonusGames() const {
  return {m_stageBonus1.get(), m_stageBonus2.get(), m_stageBonus3.get()};
}

void MainGameStage::ShowMainLayers(bool beShow) {
  for (const Ref<Object>& layer : m_mainGameLayers) layer->setActive(beShow);
}

// Free spins or a bonus game, from its first picture to the player's Take.
Routine MainGameStage::playOther(int32_t playState) {
  Bars->SetAllBtnsDisable(true);
  if (playState == RECOVER_STATE_FREE) {
    m_stageFreeGame->begin(m_isResumed ? m_cmdJoinLobbyComplete.m_freeRemainedCounts
                                       : int32_t(m_cmdMainSpinAck.m_freeGameTimes));
    co_await m_stageFreeGame->play(m_isResumed);
    co_return co_await OtherGameBlackFadeInAndBackToMainGame(totalWin(), m_stageFreeGame->credited());
  }
  const Ref<BonusStage> bonus = bonusGames().at(size_t(playState - RECOVER_STATE_BONUS1));
  clearShow();
  ShowMainLayers(false);
  co_await bonus->Play(m_isResumed);
  co_await OtherGameBlackFadeInAndBackToMainGame(bonus->win());
}

Routine MainGameStage::OtherGameBlackFadeInAndBackToMainGame(int32_t win, int32_t credited) {
  requestSettle();
  co_await m_transStage->FadeOut();
  SndMgr->StopMusic();
  SndMgr->StopSound();
  m_stageFreeGame->reset();
  for (const Ref<BonusStage>& bonus : bonusGames()) bonus->Hide();
  play.m_vecReelMatrix = play.m_vecCopyForMainFace;
  clearShow();
  m_slotMgt->SetEndFace(play.m_vecReelMatrix);
  ShowMainLayers(true);
  m_linePatternCtl->m_Lines->Close(win < 1);
  m_slotMgt->_SymbolAllSetDark(win > 0);
  Bars->SetBtnState(win > 0 ? SlotBars::TAKE_UNENABLE : SlotBars::DISABLE);
  m_transStage->FadeIn();
  co_await seconds(0.8);
  co_await PlayYouWin(win, true);
  if (win > 0) {
    co_await Bars->waitForTake();
    if (m_isResumed)
      _updUsrMoney();
    else
      Bars->count(win - credited, Purse::Rolling);
  }
  SndMgr->StopMusic();
  clearShow();
  Bars->bottom().SetWinMoneyNow(0);
  releaseBet();
}

}  // namespace FennowPlus
