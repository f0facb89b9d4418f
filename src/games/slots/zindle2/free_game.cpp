#include "games/slots/zindle2/free_game.h"

#include "engine/ui/media.h"
#include "framework/game/core/cmd_sender.h"
#include "framework/game/movie/movie_download.h"
#include "games/slots/common/fa/free_ui_mgr.h"
#include "games/slots/common/fa/result_show_mgr.h"
#include "games/slots/common/fa/win_mgr.h"
#include "games/slots/common/round/free_look.h"
#include "games/slots/zindle2/main_game.h"
#include "games/slots/zindle2/rules/features.h"
#include "games/slots/zindle2/wheel_mgr.h"

REGISTER_COMPONENT(ZDL2_FreeGame)

constexpr const char* DEF_MOV_NAME = "48_FreeGame_show_cn";

ZDL2_FreeGame::ZDL2_FreeGame() {
  rules = {.bar = SlotBars::START_UNENABLE, .music = "", .spinSound = "", .takeSound = "", .isHushed = true};
}

void ZDL2_FreeGame::reset() {
  FreeUIMgr->BgCtrl->reset();
  FreeUIMgr->HideFreeUI();
  MainGame->showJackpotBoard(true);
  m_aniDoors->object().setActive(false);
  m_movCtrl->object().setActive(false);
  if (!pX_cmdSender::Instance().isLocalMode()) MovieMgr->StartDownLoad(DEF_MOV_NAME);
}

// --- into them

Routine ZDL2_FreeGame::turnIn() {
  data().m_iFreeGameTotalCnt = MainGame->spin().HitFreeTimes;
  co_await showScatter();
  MainGame->showJackpotBoard(false);
  if (MovieMgr->load(m_movCtrl, DEF_MOV_NAME))
    co_await showMovie();
  else
    co_await FreeUIMgr->flash(true, {this, &ZDL2_FreeGame::dress});
}

Routine ZDL2_FreeGame::showMovie() {
  m_aniDoors->object().setActive(true);
  sounds().Play("SE_DOOR_OPEN");
  co_await seconds(m_aniDoors->lengthOf("Close"));
  m_movCtrl->object().setActive(true);
  m_movCtrl->play();
  m_aniDoors->object().setActive(false);
  sounds().Play("SE_FREE_TURN");
  sounds().Play("SE_DOOR_CLOSE");
  co_await until({this, [this] { return !m_movCtrl->playing(); }});
  m_movCtrl->object().setActive(false);
  co_await FreeUIMgr->turn(true, {this, &ZDL2_FreeGame::dress});
}

void ZDL2_FreeGame::showRecovered() {
  MainGame->showJackpotBoard(false);
  FreeUIMgr->BgCtrl->show(true);
  dress();
}

// Scatters that a fa has covered come back first.
Routine ZDL2_FreeGame::showScatter() {
  ZDL2_MainGame& game = *MainGame;
  game.Results->HideAllLines();
  game.Reels->ShowMaskAll();
  game.SndMgr->Play("SE_TO_SCATTER");
  co_await game.Results->ShowTurnToChgSyb(fa::cellsOf(game.spin().vecMainFace, fa::kScatter), {fa::kGold, fa::kSilver},
                                          fa::kScatter);
  co_await game.Results->ShowScatterResult();
}

void ZDL2_FreeGame::dress() {
  Round->clearShow();
  Round->Bars->bottom().SetWinMoneyNow(data().m_iTotalWin);
  Round->Bars->SetAllBtnsDisable(true);
  Round->Bars->SetBtnState(SlotBars::START_UNENABLE);
}

Routine ZDL2_FreeGame::waitForStart() {
  data().m_iFreeGameTotalTimes = data().m_iFreeGameTotalCnt;
  FreeUIMgr->ShowFreeTimesTitle(data().m_iFreeGameRunCnt, data().m_iFreeGameTotalCnt);
  co_await seconds(FreeUIMgr->titleTime());
  co_await FreeUIMgr->dropGoldBats();
  sounds().PlayBGM("BGM_FREE");
  co_await SlotFreeGame::waitForStart();
}

// --- a spin

void ZDL2_FreeGame::showCount() { FreeUIMgr->showCount(data().m_iFreeGameRunCnt, data().m_iFreeGameTotalTimes); }

Routine ZDL2_FreeGame::stopReels() {
  std::vector<int> golden;
  for (int reel = 0; reel < slot::kReels; ++reel)
    if (fa::isAllGold(data().m_vecReelMatrix, reel)) golden.push_back(reel);
  if (!golden.empty()) {
    sounds().Play("SE_GOLDBAT_EXTEND");
    sounds().Play("VOICE_GOLDBAT_EXTEND");
    co_await FreeUIMgr->ShowGoldBatEfft(golden);
  }
  reels().Stop(data().m_vecReelMatrix);
}

Routine ZDL2_FreeGame::beforeSettle() { return MainGame->showFeatures(true); }

Routine ZDL2_FreeGame::showResult() {
  data().m_iFreeGameTotalTimes = data().m_iFreeGameTotalCnt;
  showCount();
  return MainGame->showLines();
}

Routine ZDL2_FreeGame::addTimes() {
  if (const int32_t times = MainGame->spin().HitFreeTimes; times > 0) {
    co_await showScatter();
    sounds().Play("SE_FREE_TOTAL_ADD");
    co_await FreeUIMgr->ShowAddFreeTimes(times == 20 ? "+20" : times == 50 ? "+50" : "+10");
  } else if (data().m_iFreeWin > 0) {
    co_await MainGame->Results->ShowWinAni();
  }
}

bool ZDL2_FreeGame::goesOn() const { return MainGame->spin().HitFreeTimes > 0 || SlotFreeGame::goesOn(); }

// --- and out

Routine ZDL2_FreeGame::showTotal() {
  FreeUIMgr->HideGoldBat();
  const int tier = std::max(Round->WinMgr->tierOf(Round->rate()), 0);
  if (tier > 0) sounds().StopMusic();
  co_await MainGame->Panels->ShowPanel(tier, data().m_iTotalWin);
  Round->_updUsrMoney();
}

Routine ZDL2_FreeGame::turnOut() {
  co_await seconds(2);
  co_await FreeUIMgr->flash(false, {this, [this] {
    backToMain();
    sounds().StopSound();
    sounds().StopMusic();
    sounds().PlayBGM("BGM_MAIN");
    MainGame->showJackpotBoard(true);
  }});
}
