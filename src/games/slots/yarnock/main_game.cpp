#include "games/slots/yarnock/main_game.h"

#include <algorithm>

#include "games/slots/yarnock/bonus_game.h"
#include "games/slots/yarnock/fever_eft.h"
#include "games/slots/yarnock/fever_game.h"
#include "games/slots/yarnock/show_result.h"
#include "games/slots/yarnock/wheel_mgr.h"
#include "games/slots/yarnock/wild_mgr.h"

REGISTER_COMPONENT(YrnK_MainGame)

using enum YrnK_Protocol::PlayerState;

constexpr int kMainStopChannel = 3, kPanelChannel = 6;
constexpr float kHintDelay = 10;

static bool movesAsItLands(uint8_t symbol) { return symbol == YrnK_Protocol::Wild || symbol == YrnK_Protocol::Bonus; }

YrnK_MainGame::YrnK_MainGame() {
  using enum YrnK_Protocol::Command;
  rules.jackpotState = PLAYER_STATE_JPGAME;
  rules.jackpot = {YrnK_U2G_JPGAME_START_REQ, YrnK_U2G_JPGAME_SPIN_REQ, YrnK_U2G_JPGAME_SETTLE_REQ,
                   YrnK_G2U_JPGAME_START_ACK, YrnK_G2U_JPGAME_SPIN_ACK, YrnK_G2U_JPGAME_SETTLE_ACK,
                   YrnK_G2U_BROADCAST_JP_ACK};
  rules.quietChannels = {0, 1, 2, 3, 4, 5, 6};
  rules.cleanScreenHasMusic = false;
}

// --- before the spin

void YrnK_MainGame::setUp() {
  SndMgr->StopSound();  // what a lost connection has left playing
  BonusGame->reset();
  FeverGame->reset();
}

Routine YrnK_MainGame::resume() {
  WheelMgr->SetEndFace(play.m_vecReelMatrix);
  MsgMgr->ShowMsg(SlidingMsgMgr::CLICK_SPIN);
  const int32_t status = play.m_iState;
  if (status != PLAYER_STATE_MAINGAME) {
    restoreRound();
    play.m_iTotalBet = m_recoverData.m_iCurTotalBet;
  }
  Link->ready();
  MustHit->show(moment());
  if (status == PLAYER_STATE_MAINGAME) co_return;
  if (status == PLAYER_STATE_FEVERGAME) co_await feverGame(m_recoverData);
  if (play.m_iState == PLAYER_STATE_BONUSGAME)
    co_await bonusGame(status == PLAYER_STATE_BONUSGAME ? std::optional(m_recoverData) : std::nullopt);
  if (play.m_iState == PLAYER_STATE_JPGAME) co_await jackpotGame();
  releaseBet();
}

void YrnK_MainGame::onRest() {
  if (play.m_iTotalWin > 0 || isAutoSpin()) return;
  Results->m_Lines->Close(true);
  MsgMgr->askForSpinIn(kHintDelay);
}

void YrnK_MainGame::onBetChanged() {
  Results->m_Lines->Close(true);
  if (MsgMgr->eNowMsg != SlidingMsgMgr::CLICK_SPIN) askAnew();
}

void YrnK_MainGame::askAnew() {
  MsgMgr->HideMsg();
  MsgMgr->stopAsking();
  MsgMgr->askForSpinIn(kHintDelay);
}

void YrnK_MainGame::clearShow() {
  SlotRound::clearShow();
  Results->forget();
  WildMgr->WildInit();
  FeverEft->FeverEftInit();
}

// --- the spin

void YrnK_MainGame::onSpin() {
  constexpr float kMsgTime = 0.2f;
  m_bWaitSymStopAni = false;
  MsgMgr->stopAsking();
  MsgMgr->AutoHideMsg(kMsgTime);
  if (!SndMgr->isBGMPlaying()) SndMgr->PlayBGM("BGM_MAIN");
}

void YrnK_MainGame::stopReels(bool atOnce) {
  for (int cell = 0; cell < slot::kCells && atOnce; ++cell)
    m_bWaitSymStopAni |= Cells->isSpinning(cell) && movesAsItLands(play.m_vecReelMatrix[size_t(cell)]);
  if (atOnce && step() == DO_STOP && !Bars->isTurboMode()) SndMgr->playOn(kMainStopChannel, "MainStop");
  SlotRound::stopReels(atOnce);
}

Routine YrnK_MainGame::conclude() {
  requestSettle();
  co_await answer();
  if (play.m_iState == GAME_STU_MUSTJPGAME) co_await mustHitJackpot();
  const bool hasFever = play.m_iState == PLAYER_STATE_FEVERGAME;
  co_await (hasFever ? feverGame({}) : _showWildAndLine());
  if (play.m_iState == PLAYER_STATE_BONUSGAME)
    co_await bonusGame({});
  else if (!hasFever && play.m_iState == PLAYER_STATE_MAINGAME)
    co_await _delayShowYouWin();
  releaseBet();
  co_await seconds(0.1);
}

// What has just landed ends its motion first.
Routine YrnK_MainGame::_showWildAndLine() {
  if (play.m_iTotalWin < 1) co_return;
  const slot::Face& landed = play.m_vecReelMatrix;
  if (m_bWaitSymStopAni || movesAsItLands(landed[14]) || movesAsItLands(landed[13]))
    co_await seconds(0.5);
  else if (movesAsItLands(landed[12]))
    co_await seconds(0.2);
  co_await WildMgr->show(landed);
  co_await Results->showLines(play.m_vecCopyForMainFace, m_vecLineInfo);
}

Routine YrnK_MainGame::_delayShowYouWin() {
  constexpr double kPanelDelay = 0.8;
  const int32_t win = play.m_iTotalWin;
  const bool isTurbo = Bars->isTurboMode(), isAuto = isAutoSpin();
  const int tier = win > 0 ? WinMgr->tierOf(float(winRate(win))) : -1;
  double wait = isAuto ? 0.8 : 0.1;
  if (win > 0) {
    SndMgr->StopMusic();
    Results->showFramed(play.m_vecCopyForMainFace);
  }
  if (tier >= 0) {
    SndMgr->Play(kPanelSound[tier], 0, true, kPanelChannel);
    co_await seconds(kPanelDelay);
    showPanel(tier, win);
    wait = tier == 2 && isTurbo && isAuto ? 3 : 2;
  } else if (win > 0) {
    MsgMgr->ShowMsg(SlidingMsgMgr::YOU_WIN, win);
    SndMgr->playOn(kPanelChannel, "NormalWin");
    if (!isAuto) Results->canShowLoopAni(play.m_vecCopyForMainFace);
  } else if (isAuto) {
    wait = isTurbo ? 0.2 : 0.5;
  }
  Bars->bottom().SetWinMoneyNow(win);
  _updUsrMoney();
  co_await seconds(wait);
}

void YrnK_MainGame::showPanel(int tier, int32_t win) {
  start(WinMgr->Show(tier, win));
  MsgMgr->ShowMsg(SlidingMsgMgr::BIG_WIN, win);
}

// --- the special games

Routine YrnK_MainGame::feverGame(std::optional<YrnK_RecoverData> recovery) {
  MustHit->show(moment());
  if (!recovery) co_await FeverGame->_FeverStart(play.m_vecReelMatrix);
  co_await FeverGame->play(recovery);
  MustHit->show(MustHitJackpot::InPlay);
}

Routine YrnK_MainGame::bonusGame(std::optional<YrnK_RecoverData> recovery) {
  if (!recovery) {
    MsgMgr->HideMsg();
    co_await BonusGame->delayShowIntoBonus(play.m_vecCopyForMainFace);
  }
  MustHit->show(moment());
  co_await BonusGame->play(recovery);
  _initShow(false);
  SndMgr->StopMusic();
  SndMgr->playOn(kPanelChannel, "SE_TAKE", 0.2f);
  _updUsrMoney();
  MustHit->show(MustHitJackpot::InPlay);
}

Routine YrnK_MainGame::mustHitJackpot() {
  MustHit->hit();
  request(YrnK_Protocol::YrnK_U2G_MUSTHITBY_JPGAME_SPIN_REQ);
  co_await answer();
  co_await MustHit->reward(m_iMustHitJPWin);
  request(YrnK_Protocol::YrnK_DW_G2U_MUSTHITBY_JPGAME_SETTLE_REQ);
  co_await answer();
}

Routine YrnK_MainGame::jackpotGame() {
  co_await seconds(0.5);
  SndMgr->StopMusic();
  MsgMgr->HideMsg();
  MustHit->show(MustHitJackpot::JackpotGame);
  co_await SlotRound::jackpotGame();
  MustHit->show(MustHitJackpot::InPlay);
}

// The stages of fever and fight have no room for a pool.
MustHitJackpot::Moment YrnK_MainGame::moment() const {
  switch (play.m_iState) {
    case PLAYER_STATE_FEVERGAME:
      return MustHitJackpot::Neither;
    case PLAYER_STATE_BONUSGAME:
      return MustHit->isOpen() ? MustHitJackpot::JackpotGame : MustHitJackpot::Neither;
    case PLAYER_STATE_JPGAME:
      return MustHitJackpot::JackpotGame;
  }
  return room.m_vecBetLevel.empty() ? MustHitJackpot::NotJoined : MustHitJackpot::AtRest;
}
