#include "games/slots/elvarra/main_game.h"

#include <algorithm>

#include "games/slots/common/rules/bets.h"
#include "games/slots/elvarra/free_game.h"
#include "games/slots/elvarra/show_result.h"
#include "games/slots/elvarra/wheel_mgr.h"

REGISTER_COMPONENT(Elvarra_MainGame)

using enum Elvarra_Protocol::PlayerState;

constexpr int kRespinChannel = 5, kWinSoundChannel = 6;
constexpr float kHintDelay = 10, kMusicFade = 0.5f;

Elvarra_MainGame::Elvarra_MainGame() {
  using enum Elvarra_Protocol::Command;
  rules.freeStartState = rules.freeState = PLAYER_STATE_FREEGAME;
  rules.jackpotState = PLAYER_STATE_JPGAME;
  rules.jackpot = {ELVARRA_U2G_JPGAME_START_REQ, ELVARRA_U2G_JPGAME_SPIN_REQ, ELVARRA_U2G_JPGAME_SETTLE_REQ,
                   ELVARRA_G2U_JPGAME_START_ACK, ELVARRA_G2U_JPGAME_SPIN_ACK, ELVARRA_G2U_JPGAME_SETTLE_ACK,
                   ELVARRA_G2U_BROADCAST_JP_ACK};
  rules.quietChannels = {kRespinChannel, kWinSoundChannel};
  rules.freeGamesStopMusic = false;  // it fades out
}

// --- before the spin

void Elvarra_MainGame::setUp() {
  SndMgr->StopSound();  // what a lost connection has left playing
  m_goPetalParicleGroup->setActive(true);
  m_bIsRespin = false;
  Results->reset();
  OwnFreeGame->reset();
  WheelMgr->SetReelChain(m_vecMainReelData);
}

Routine Elvarra_MainGame::resume() {
  WheelMgr->SetEndFace(play.m_vecReelMatrix);
  const bool wasFree = play.m_iState == PLAYER_STATE_FREEGAME;
  if (!wasFree) SndMgr->PlayBGM("BGM_MAIN");
  if (play.m_iState == PLAYER_STATE_MAINGAME) {
    Results->showBigWilds(play.m_vecReelMatrix);
    MsgMgr->ShowMsg(SlidingMsgMgr::CLICK_SPIN);
    Link->ready();
    co_return;
  }
  restoreRound();
  if (play.m_iState == PLAYER_STATE_RESPIN) {
    m_bIsRespin = true;
    beginRespinMusic();
    Results->reSpinLook(true);
  }
  Link->ready();
  if (m_bIsRespin) co_await Results->ShowSpecialWildChange(play.m_vecReelMatrix, std::vector(slot::kReels, 1));
  co_await goOn(wasFree);
  if (play.m_iState == PLAYER_STATE_JPGAME) co_await jackpotGame();
}

void Elvarra_MainGame::onRest() {
  if (!MsgMgr->m_bNowMsgUp) MsgMgr->askForSpinIn(kHintDelay);
}

void Elvarra_MainGame::askAnew() {
  if (MsgMgr->eNowMsg == SlidingMsgMgr::CLICK_SPIN) return;
  MsgMgr->HideMsg();
  MsgMgr->askForSpinIn(kHintDelay);
}

void Elvarra_MainGame::clearShow() {
  SlotRound::clearShow();
  Results->stopWilds();
}

// --- the spin

void Elvarra_MainGame::stopReels(bool atOnce) {
  if (atOnce && step() == DO_STOP && !Bars->isTurboMode()) SndMgr->Play("SE_SPIN_START");
  SlotRound::stopReels(atOnce);
}

void Elvarra_MainGame::onSpin() {
  MsgMgr->stopAsking();
  MsgMgr->AutoHideMsg(0.2f);
  Results->SpecialWildScroll();
}

Routine Elvarra_MainGame::conclude() {
  requestSettle();
  co_await answer();
  co_await _delayShowResult();
  co_await goOn(false);
}

Routine Elvarra_MainGame::goOn(bool wasFree) {
  while (play.m_iState == PLAYER_STATE_RESPIN) co_await respin();
  if (play.m_iState == PLAYER_STATE_FREEGAME)
    co_await playFreeGames(wasFree);
  else if (play.m_iState != PLAYER_STATE_JPGAME)
    co_await _delayShowYouWin();
  releaseBet();
  co_await seconds(0.1);
}

Routine Elvarra_MainGame::_delayShowResult() {
  co_await Results->landed();
  if (std::ranges::any_of(m_vecLargeWild, [](int32_t grows) { return grows > 0; })) {
    if (!Results->isReSpinLook()) {
      beginRespinMusic();
      Results->m_patReSpinStart->setActive(true);
      Results->showPetals(true);
      co_await seconds(1);
      Results->reSpinLook(true);
    }
    SndMgr->playOn(4, "FeatureTrigger");
    co_await Results->ShowSpecialWildChange(play.m_vecReelMatrix, m_vecLargeWild);
    co_await seconds(0.5);
    Results->m_patReSpinStart->setActive(false);
  }
  if (play.m_iTotalWin < 1) co_return;
  Results->ShowAll(play.m_vecReelMatrix);
  playWinSound();
  MsgMgr->ShowMsg(SlidingMsgMgr::YOU_WIN, play.m_iTotalWin);
  Bars->bottom().SetWinMoney(m_bIsRespin ? m_iRespinAccumulateWin : play.m_iTotalWin);
  co_await seconds(2);
  Bars->count(play.m_iTotalWin, Purse::Rolling);
}

// A line of either woman has a sound of its own, and the golden one comes first.
void Elvarra_MainGame::playWinSound() {
  const auto wins = [this](uint8_t symbol) {
    return std::ranges::count(play.m_vecLineInfo, symbol, &Slot_LineInfo::m_iSymbolIndex) > 0;
  };
  const float times = slot::winRate(step() == SHOW_FREE_GAME ? play.m_iFreeWin : play.m_iTotalWin, play.m_iTotalBet);
  SndMgr->playOn(kWinSoundChannel, wins(Elvarra_Protocol::GoldWoman)     ? "GoldWoman"
                                   : wins(Elvarra_Protocol::SilverWoman) ? "SilverWoman"
                                   : times >= 15                         ? "SE_WIN_BIG_ODDS"
                                   : times >= 3                          ? "SE_WIN_MIDDLE_ODDS"
                                                                         : "SE_WIN_SMALL_ODDS");
}

void Elvarra_MainGame::beginRespinMusic() {
  SndMgr->FadeOut(kMusicFade);
  SndMgr->Play("RespinLoop", 0, true, kRespinChannel);
}

Routine Elvarra_MainGame::respin() {
  using enum Elvarra_Protocol::Command;
  m_bIsRespin = true;
  co_await seconds(1);
  Results->Clear();
  MsgMgr->HideMsg();
  co_await Results->RespinTitle();
  WheelMgr->SetReelChain(m_vecRespinReelData);
  Reels->respin(Results->freeReels());
  ask(ELVARRA_U2G_MAINGAME_RESPIN_REQ, ELVARRA_G2U_MAINGAME_RESPIN_ACK, counter());
  co_await answer();
  co_await Reels->stopRespin(play.m_vecReelMatrix);
  settle(ELVARRA_U2G_MAINGAME_RESETTLE_REQ);
  co_await answer();
  co_await _delayShowResult();
}

// Respins that have won anything end with a banner.
Routine Elvarra_MainGame::_delayShowYouWin() {
  const int32_t win = m_bIsRespin ? m_iRespinAccumulateWin : play.m_iTotalWin;
  const int tier = WinMgr->tierOf(slot::winRate(win, play.m_iTotalBet));
  double wait = isAutoSpin() ? 1 : 0.5;
  MsgMgr->HideMsg();
  if (m_bIsRespin) Results->stopWilds();
  if (tier >= 0 || (m_bIsRespin && win > 0)) {
    co_await showBanner(std::max(tier, 0), win, true);
    if (isAutoSpin()) wait = 2;
  } else if (win > 0 && !isAutoSpin()) {
    Results->canShowLoopAni(play.m_vecReelMatrix);
  }
  co_await seconds(win > 0 ? wait : isAutoSpin() ? 0.5 : 0.1);
  if (m_bIsRespin && tier < 0) SndMgr->FadeInMusic("BGM_MAIN", kMusicFade);  // else the banner's plays on
  endRespins();
}

Routine Elvarra_MainGame::showBanner(int tier, int32_t win, bool) {
  constexpr double kLookAtFreeWin = 4;
  SndMgr->StopMusic();
  SndMgr->playOn(kRespinChannel, {"WinWord", tier});
  SndMgr->Play({"WinMusic", tier}, 0, tier > 0, kWinSoundChannel);
  co_await WinMgr->Show(tier, win);
  if (step() == SHOW_FREE_GAME) co_await seconds(kLookAtFreeWin);
}

void Elvarra_MainGame::endRespins() {
  m_bIsRespin = false;
  if (!Results->isReSpinLook()) return;
  Results->reSpinLook(false);
  SndMgr->StopSoundByOrder(kRespinChannel);
  WheelMgr->SetReelChain(m_vecMainReelData);
}

// --- the special games

Routine Elvarra_MainGame::freeGames(bool isRecovered) {
  endRespins();
  if (!isRecovered) play.m_iTotalWin = 0;  // theirs is counted anew
  WheelMgr->SetReelChain(m_vecFreeReelData);
  co_await OwnFreeGame->play(isRecovered);
  WheelMgr->SetReelChain(m_vecMainReelData);
}

Routine Elvarra_MainGame::jackpotGame() {
  co_await seconds(2);
  endRespins();
  m_goPetalParicleGroup->setActive(false);
  co_await SlotRound::jackpotGame();
  m_goPetalParicleGroup->setActive(true);
}
