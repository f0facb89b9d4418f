/*
 * Connects Haldrune's server messages to the shared line slot round and adds its own steps to a
 * main spin. Wins and faces go to the shared round, while the free game counts and the wild reels
 * go to the free game component. A high win with a reel full of wilds starts the feature wild
 * before the reels stop, and a banner win is taken before the show is cleared.
 */
#include "games/slots/haldrune/main_game.h"

#include <algorithm>

#include "framework/game/client/game_link.h"
#include "games/slots/common/reels/game_data.h"
#include "games/slots/common/reels/sound_mgr.h"
#include "games/slots/common/round/win_banners.h"
#include "games/slots/haldrune/feature_wild.h"
#include "games/slots/haldrune/free_game.h"
#include "games/slots/haldrune/rules/local_server.h"
#include "games/slots/haldrune/rules/records.h"

REGISTER_COMPONENT(HDR_MainGame)

HDR_MainGame::HDR_MainGame() {
  rules.stopWait = 0.8f;
  rules.quietChannels = {Slot_SoundMgr::kWinChannel};
  rules.autoStopChannel = HDR_FreeGame::kAutoStopChannel;
}

void HDR_MainGame::connect() {
  using namespace line_slots;
  onJoin<HDR_GameSettings, RecoverData>({this, [this](const HDR_GameSettings& settings, const RecoverData& recovery) {
    OwnFreeGame->m_vec_iFreeGameTimes = settings.m_vec_iFreeGameTimes;
    InfoMgr->tell("free games", settings.m_vec_iFreeGameTimes);
    takeGame(oddsOf(settings.m_vec_stMainSymbolOdds), recovery);
  }});
  onMainSpin<HDR_MainSpinAck>({this, [this](const HDR_MainSpinAck& ack) {
    takeSpin(ack.m_iTotalWin, ack.m_vecReelMatrix, linesOf(ack.m_vecLineInfo));
  }});
  onAnswer<int32_t, int32_t>(FREE_GAME_START, {this, &HDR_MainGame::takeFreeStart});
  onAnswer<HDR_FreeSpinAck>(FREE_GAME_SPIN, {this, [this](const HDR_FreeSpinAck& ack) {
    // Stored before takeFreeSpin, so that the hits are there when the free game stops its reels.
    OwnFreeGame->m_vecHitWild = ack.m_vec_ucHitWild;
    takeFreeSpin(ack);
  }});
  open(HDR_Protocol::kGameID, HDR_Protocol::kGameName, std::make_unique<HDR_LocalServer>());
}

void HDR_MainGame::setUp() {
  // Hides a feature wild that is still up and gives its reels their strips back. With none shown
  // it does nothing.
  onStopped();
  LineSlotRound::setUp();
  SndMgr->PlayBGM("BGM_MAIN");
}

void HDR_MainGame::onRest() {
  for (const int32_t channel : {0, 2, 3, 4, 5}) SndMgr->StopSoundByOrder(channel);
}

void HDR_MainGame::onSpin() { SndMgr->ResumeBGM(); }

Routine HDR_MainGame::beforeStop() {
  constexpr float kFeatureRate = 7;
  // Reels 1 to 3 are tried from the left, and the first full one ends the search because isShown
  // turns true.
  for (int reel = 1; reel <= 3 && rate() >= kFeatureRate && !FeatureWild->isShown(); ++reel) {
    // Here the cells lie reel by reel: with three rows, reel 2 starts at index 6.
    const auto top = play.m_vecReelMatrix.begin() + reel * slot::kRows;
    if (std::count(top, top + slot::kRows, HDR_Protocol::Wild) == slot::kRows) FeatureWild->ShowFeatureWild(reel);
  }
  listenIfNear();
  co_await seconds(0.1);
  if (FeatureWild->isShown()) co_await FeatureWild->turnWild();
}

void HDR_MainGame::onStopped() { FeatureWild->HideFeatureWild(SlotGameData->m_ReelInfo.m_vec_stMainReel); }

Routine HDR_MainGame::afterYouWin() {
  if (WinMgr->tierOf(rate()) < 0) co_return;
  // Auto spin takes the win without a click.
  if (!isAutoSpin()) co_await Bars->clicked(SlotBars::WAIT_TO_TAKE, &SlotBars::takeClicked);
  Bars->SetBtnState(SlotBars::TAKE_UNENABLE);
  Bars->bottom().SetWinMoneyRollingTime(2);
  Bars->bottom().SetWinMoney(0);
  co_await seconds(3);
  _initShow(false);
}
