/*
 * Stores the server's answers and later plays each spin from them: the ways first, then the water,
 * then the credit. The Recv methods fill the fields that showSpin and showYouWin read. The win bar
 * rolls in parts that add up to the server's total, except when a banner is due, which then does
 * the rolling. Free spins take the same path with m_bInFreeGame set, which brings in the truck's
 * wins.
 */
#include "games/slots/wellibar/main_game.h"

#include <algorithm>
#include <numeric>

#include "games/slots/wellibar/feature.h"
#include "games/slots/wellibar/free_game.h"
#include "games/slots/wellibar/rules/local_server.h"
#include "games/slots/wellibar/show_result.h"
#include "games/slots/wellibar/wheel_mgr.h"

REGISTER_COMPONENT(WL_MainGame)

WL_MainGame::WL_MainGame() : SplashRound(WL_Protocol::kCommands) {}

// --- the protocol

void WL_MainGame::connect() {
  SplashRound::connect();
  Link->on<uint32_t, uint32_t, splash::ThemeSetting, int32_t, std::vector<splash::MainSymbolOdds>, WL_RecoverData,
           std::vector<Slot_ReelData>, std::vector<Slot_ReelData>, splash::JPSetting>(
          WL_Protocol::kCommands.join, {this, &WL_MainGame::Recv_JoinLobbyComplete})
      .head(&CommandHead::withResult);
  onAnswer<WL_SpinAck>(WL_Protocol::kCommands.spin, {this, &WL_MainGame::Recv_SpinAck});
  onAnswer<WL_FreeSpinAck>(WL_Protocol::kCommands.freeSpin, {this, &WL_MainGame::Recv_FreeGameSpinAck});
  Reels->calls.add({m_ShowResult.get(), &WL_ShowResultCtrl::alert});
  // Comes last, when the handlers for the first answers are in place.
  open(WL_Protocol::kGameID, WL_Protocol::kGameName, std::make_unique<WL_LocalServer>());
}

void WL_MainGame::Recv_JoinLobbyComplete(const uint32_t& firstCount, const uint32_t& resetCount,
                                         const splash::ThemeSetting& theme, const int32_t& level,
                                         const std::vector<splash::MainSymbolOdds>& odds,
                                         const WL_RecoverData& recovery, const std::vector<Slot_ReelData>& strips,
                                         const std::vector<Slot_ReelData>& freeStrips,
                                         const splash::JPSetting& jackpot) {
  // Thrown before play is assigned, so a bad level leaves the round's state as it was.
  if (level < 1) throw Error("a bet has no level");
  const slot::Face face = checked(WL_Protocol::kWindow.faceOf(recovery.m_vecInitReelFace));
  // A state other than free is taken up as the main game, without a total carried over.
  const bool isFree = knownState(recovery.m_iState) == splash::PLAYER_STATE_FREE;
  play = {.m_iState = isFree ? splash::PLAYER_STATE_FREE : splash::PLAYER_STATE_MAIN,
          .m_iRecoveredBet = recovery.m_iMainGameBet,
          .m_iTotalWin = isFree ? recovery.m_iTotalWin : 0,
          .m_vecReelMatrix = face,
          .m_vecCopyForMainFace = face,
          .m_iFreeGameRunCnt = recovery.m_FreeGameInfo.m_iFreeCurTimes,
          .m_iFreeGameTotalCnt = recovery.m_FreeGameInfo.m_iFreeTotalTimes};
  Bars->bottom().m_iLines = level;
  WL_FreeGameCtrl& free = *m_FreeGameCtrl;
  free.m_vecReelChainData = strips;
  free.m_vecFreeReelChainData = freeStrips;
  // Kept for freeGames, which puts the drops back on the panel when the games are recovered.
  m_iCollected = isFree ? recovery.m_FreeGameInfo.m_vectCharacterCollect : 0;
  takeRoom(firstCount, resetCount, theme, jackpot, odds);
  joinComplete();
}

void WL_MainGame::takeFace(const std::vector<uint8_t>& face, const std::vector<WL_LineInfo>& lines, int32_t mainWin) {
  play.m_vecReelMatrix = checked(WL_Protocol::kWindow.faceOf(face));
  play.m_vecLineInfo = wellibar::winsOf(lines);
  m_uiMainWin = mainWin;
}

void WL_MainGame::Recv_SpinAck(const WL_SpinAck& ack) {
  const WL_MainGameInfo& info = ack.m_MainGameInfo;
  takeFace(ack.m_vecMainReelFace, info.m_vecLineInfo, info.m_iMainWin);
  // Without the flag the wins are dropped here, because showSpin takes a positive sum for a
  // feature.
  m_vecFeatureWin = wellibar::byEntry(ack.m_ubHitFeatureGame == 1 ? info.m_vecFeatureWin : std::vector<int32_t>{});
  m_ubHitFreeGame = ack.m_ubHitFreeGame == 1;
  // No free game has run yet at this point, so those remaining are the total.
  play.m_iFreeGameTotalCnt = ack.m_iRemainingFreeTimes;
  takeWin(int32_t(ack.m_uiTotalWin), -1, false);
}

void WL_MainGame::Recv_FreeGameSpinAck(const WL_FreeSpinAck& ack) {
  const WL_FreeGameInfo& info = ack.m_FreeGameInfo;
  takeFace(ack.m_vecMainReelFace, info.m_vecLineInfo, info.m_iFreeWin);
  m_vecFeatureWin = wellibar::byEntry(info.m_vecFeatureWin);
  m_vecFeatureWinByCar = wellibar::byEntry(info.m_vecFeatureWinByCar);
  m_FreeGameCtrl->m_iExtraTimes = info.m_iFreeExtraTimes;
  m_iCollected = info.m_vectCharacterCollect;
  play.m_iFreeGameRunCnt = info.m_iFreeCurTimes;
  play.m_iFreeGameTotalCnt = info.m_iFreeTotalTimes;
  // The server sends a running total. play still holds the one before this spin, so the difference
  // is the spin's own win: 40 after 10 makes 30. It has to be taken before takeWin gets the new
  // total.
  play.m_iFreeWin = int32_t(ack.m_uiTotalWin) - play.m_iTotalWin;
  takeWin(int32_t(ack.m_uiTotalWin), -1, true);
}

// --- the round

void WL_MainGame::setUp() {
  m_ubHitFreeGame = m_bInFreeGame = false;
  m_FreeGameCtrl->reset();
  WheelMgr->SetReelChain(m_FreeGameCtrl->m_vecReelChainData);
  SndMgr->PlayBGM("BGM_MAIN");
}

void WL_MainGame::clearShow() {
  SplashRound::clearShow();
  Feature->clear();
}

void WL_MainGame::stopReels(bool atOnce) {
  // Only a press while the reels can be stopped is held back for a waiting reel; other stops go
  // straight to the base. If the face is still to make a reel wait, the press stops just the
  // others.
  const bool isPressed = atOnce && step() == DO_STOP;
  if (isPressed && Reels->isWaiting()) return;  // that reel takes its time
  if (isPressed && Reels->willWait(play.m_vecReelMatrix)) return Reels->stopOthers(play.m_vecReelMatrix);
  SplashRound::stopReels(atOnce);
}

Routine WL_MainGame::showSpin() {
  const int32_t sum = play.m_iTotalWin;
  int32_t ofFeature = std::reduce(m_vecFeatureWin.begin(), m_vecFeatureWin.end());
  // Only free spins refill this list, so in the main game it may still hold wins of earlier free
  // games.
  if (m_bInFreeGame) ofFeature = std::reduce(m_vecFeatureWinByCar.begin(), m_vecFeatureWinByCar.end(), ofFeature);
  // Extra spins count as a feature even when the water wins nothing, or addSpin would be passed
  // over.
  const bool hasExtraTimes = m_FreeGameCtrl->m_iExtraTimes > 0, hasFeature = hasExtraTimes || ofFeature > 0;
  const bool isFast = m_bInFreeGame || isAutoSpin() || m_ubHitFreeGame || hasFeature;
  const bool hasBanner = !m_bInFreeGame && !m_ubHitFreeGame && !hasFeature && WinMgr->tierOf(rate()) >= 0;
  const slot::Face face = play.m_vecReelMatrix;
  m_ShowResult->Clear();
  if (m_uiMainWin > 0) {
    SndMgr->Play({"bingo_line", slot::tierOf(float(times(m_uiMainWin)), {0, 5, 10, 20})});
    m_ShowResult->showAllWins(face, play.m_vecLineInfo);
    if (times(m_uiMainWin) >= 10) co_await seconds(2.5);
    if (!hasBanner) {
      // With 40 in all and 30 of it from the water, the bar stops at 10 here and goes on to 40
      // after the spray.
      rollWin(sum - ofFeature, m_uiMainWin, isAutoSpin() ? 0.25 : 1);
      co_await seconds(isAutoSpin() ? 1.25 : 2);
    }
    m_ShowResult->Clear();
  }
  if (hasFeature) {
    if (hasExtraTimes) co_await m_FreeGameCtrl->addSpin(m_iCollected);
    // The jets go to the truck's cells alone; the remaining feature wins only show their amounts
    // beside them.
    if (m_bInFreeGame)
      co_await Feature->spray(WL_Protocol::WaterCar, m_vecFeatureWinByCar, m_vecFeatureWin);
    else
      co_await Feature->spray(WL_Protocol::WaterGun, m_vecFeatureWin);
    rollWin(sum, ofFeature, 0.25);
    co_await seconds(0.3);
  }
  if (!hasBanner) _updUsrMoney();
  // The lines repeat only when no feature, free game or automatic spin is to follow.
  if (!isFast && m_uiMainWin > 0) m_ShowResult->ShowLoopWinLine(face, play.m_vecLineInfo);
}

// The bar rolls for as long as the banner does. A win with a feature is in the credit by then.
Routine WL_MainGame::showYouWin() {
  const int tier = WinMgr->tierOf(rate());
  // A feature rules out hasBanner, so showSpin has already rolled the whole win in its parts;
  // passing 0 keeps it from counting twice.
  const bool isCounted = std::ranges::any_of(m_vecFeatureWin, [](int32_t win) { return win > 0; });
  if (tier >= 0) rollWin(play.m_iTotalWin, isCounted ? 0 : play.m_iTotalWin, WinMgr->m_vecRoll.at(size_t(tier)));
  return SplashRound::showYouWin();
}

Routine WL_MainGame::freeGames(bool isRecovered) {
  m_ubHitFreeGame = false;
  m_bInFreeGame = true;
  if (isRecovered) {
    // A fresh start gets its 0 drops in turnIn; a recovered one needs the count from the join
    // answer.
    m_FreeGameCtrl->UpdateSymbolCollect(m_iCollected);
    Reels->wetGuests();
  }
  co_await m_FreeGameCtrl->play(isRecovered);
  m_bInFreeGame = false;
}
