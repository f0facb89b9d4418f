/*
 * Leads from the entry of a free game to its first spin. EnterFree restarts the component in
 * WAIT_START_CLICK, and enter picks one of three ways: a resumed run gets its numbers back and
 * waits for Start, a new one on the lowest gold-symbol level also waits for Start, and the others
 * go on to the choice by themselves after a delay. These ways meet in setUp and then
 * _delayFreeTitleChange, during which m_stu stays at WAIT until the routine sets INIT.
 */
#include "framework/game/bars/slot_bar.h"
#include "framework/game/core/after_call.h"
#include "framework/game/jackpot/jp_board_mgr.h"
#include "framework/game/jackpot/jp_ctrl_mgr.h"
#include "games/slots/gravona/audio_mgr.h"
#include "games/slots/gravona/free_eft.h"
#include "games/slots/gravona/free_game.h"
#include "games/slots/gravona/free_select_btn_mgr.h"
#include "games/slots/gravona/global_res.h"
#include "games/slots/gravona/msg_mgr.h"
#include "games/slots/gravona/reel.h"
#include "games/slots/gravona/rules/game_data.h"
#include "games/slots/gravona/send.h"
#include "games/slots/gravona/wheel_change.h"
#include "games/slots/gravona/wheel_mgr.h"

bool GV_FreeGame::isLowestLevel() const { return GlobalRes->m_SlotBar->m_iLines == 48; }

void GV_FreeGame::EnterFree() {
  // A routine left from an earlier run could still set m_stu and push the new run into a wrong
  // state.
  stopAll();
  setEnabled(true);
  m_bisFreeGame = true;
  // With NONE the state of the last frame differs from WAIT_START_CLICK even if the component was
  // left in that very state.
  m_ChkStu = NONE;
  m_stu = WAIT_START_CLICK;
}

void GV_FreeGame::enter() {
  m_bFreeTakeClicked = m_bIsFreeFinish = false;
  gravona::data().m_bIsInFree = true;
  GlobalRes->m_SlotBar->SetStartBtnClickedCB({this, [this] { press(m_bFreeStartClicked, GV_GlobalRes::START); }});
  takeOverTakeButton();
  if (isResumed()) {
    restore();
    start(_delayStartBtnShow());
  } else if (isLowestLevel() && !m_bIsRecovery) {
    start(_delayStartBtnShow());
  } else {
    start(_delayChangeShow());
  }
}

// Serves Start and Take alike; clicked is the flag that the state machine polls. START and TAKE
// keep their button in view but disabled, so it takes one press.
void GV_FreeGame::press(bool& clicked, GV_GlobalRes::BtnState buttons) {
  GlobalRes->setSlotBtnStu(buttons);
  GlobalRes->m_AudioMgr->Play(GV_AudioMgr::Spin, false, 0.5f);
  clicked = true;
}

void GV_FreeGame::takeOverTakeButton() {
  GlobalRes->m_SlotBar->SetTakeBtnClickedCB({this, [this] { press(m_bFreeTakeClicked, GV_GlobalRes::TAKE); }});
}

// A player who rejoins after 3 of 8 spins sees 3 and 8 again, with the win collected so far.
void GV_FreeGame::restore() {
  const GV_RecoverData& before = gravona::data().m_recoverData;
  gravona::data().m_iFreeAddMainWin = before.m_iFreeAccumulateWin;
  gravona::data().m_iSpecialSymbol = before.m_iFreeSelectIndex;
  GlobalRes->m_SlotBar->SetWinMoneyNow(before.m_iFreeAccumulateWin);
  GlobalRes->m_WheelChange->_SetSpecialSymbol(before.m_iFreeSelectIndex);
  setUp(before.m_iFreeRunTimes, before.m_iFreeTotalTimes);
}

// The scene and the reels of the chosen mode.
void GV_FreeGame::setUp(int32_t played, int32_t total) {
  GlobalRes->m_FreeEft->m_txtFreeNum->text = text::number(played);
  GlobalRes->m_FreeEft->m_txtTotalNum->text = text::number(total);
  GlobalRes->m_FreeEft->ShowFreeTitle();
  GlobalRes->m_FreeEft->FreeBGChange(1);
  GlobalRes->m_MsgMgr->SetFrameColor(true, true);
  GV_WheelMgr& wheels = *GlobalRes->m_WheelMgr;
  wheels._setFreeFakeReel();
  for (size_t i = 0; i < wheels.m_vecReel.size(); ++i) {
    // Each reel starts at the head of its own strip; at() throws if there are fewer strips than
    // reels.
    wheels.m_vecReel[i]->m_vecFakeFreeReelList = gravona::data().m_vecFreeFakeReel.at(i).m_vecReelData;
    wheels.m_vecReel[i]->m_iFakeFreeReelIndex = 0;
  }
  wheels.SetReelFacePreLater(true);
  GlobalRes->m_SlotBar->SetFinishRollingCB(
      {this, [this] { GlobalRes->m_AudioMgr->StopSoundbyOrder(GV_AudioMgr::ListenChannel); }});
  const Ref<pX_JpCtrlBase> shared = pX_JpCtrlMgr::Instance().JpCtrl();
  if (shared && shared->JpBoardMgr) shared->JpBoardMgr->FadeOutBarBoard(0.5f);
}

Routine GV_FreeGame::_delayStartBtnShow() {
  if (!isResumed()) co_await seconds(0.5);
  GlobalRes->setSlotBtnStu(GV_GlobalRes::WAIT_TO_START);
}

Routine GV_FreeGame::_delayChangeShow() {
  co_await seconds(m_bIsRecovery ? 1 : 2.5);
  GlobalRes->m_AudioMgr->Play(GV_AudioMgr::FG_begining, false, 0.5f);
  clearWinShow();
  GlobalRes->setSlotBtnStu(GV_GlobalRes::START);
  m_stu = WAIT_SELECT;
}

void GV_FreeGame::WaitStartClicked() {
  if (!m_bFreeStartClicked) return;
  clearWinShow();
  m_stu = WAIT_SELECT;
  // A resumed run already has its mode from restore, so it skips WAIT_SELECT, set just above, and
  // goes straight to the title change.
  if (!isResumed()) return;
  m_stu = WAIT;
  start(_delayFreeTitleChange());
}

void GV_FreeGame::WaitSelect() {
  if (GlobalRes->m_FreeSelectBtnMgr->m_iSelectID) {
    // A marked mode is not enough: begin needs the acknowledged start, because it reads the total
    // number of spins from the game data.
    if (m_bFreeStartAck) begin();
  } else if (isLowestLevel()) {
    // Tells begin that no door was opened, so that it neither closes one nor plays the sound for
    // it.
    m_bisNoSelect = true;
    gravona::data().m_iSpecialSymbol = 0;
    GlobalRes->m_WheelChange->_SetSpecialSymbol(0);
    GV_Send::Send_FreeStartReq(0);
  } else {
    openSelection();
  }
}

void GV_FreeGame::openSelection() {
  // Leaves WAIT_SELECT at once, or the next step would open the door again.
  m_stu = WAIT;
  m_bisWait = true;
  GlobalRes->m_FreeSelectBtnMgr->FadeOut({});
  pX_AfterCall& later = pX_AfterCall::Instance();
  later.callEx(0.45f, {GlobalRes->m_FreeSelectBtnMgr.get(), &GV_FreeSelectBtnMgr::ShowBtnList});
  later.callEx(3.5f, {this, [this] { GlobalRes->m_AudioMgr->Play(GV_AudioMgr::Free_golden, true, 0.5f); }});
}

void GV_FreeGame::begin() {
  // A mark left here would make the next free game take its mode as chosen.
  GlobalRes->m_FreeSelectBtnMgr->m_iSelectID = 0;
  if (!m_bisNoSelect) {
    GlobalRes->m_AudioMgr->Play(GV_AudioMgr::FG_begining2, false, 0.5f);
    GlobalRes->m_FreeSelectBtnMgr->CloseDoor();
  }
  gravona::data().m_iFreeAddMainWin = gravona::data().m_iTotalWin;  // still the spin's that won the free game
  setUp(0, gravona::data().m_iFreeTotalTimes);
  m_stu = WAIT;
  start(_delayFreeTitleChange());
}

Routine GV_FreeGame::_delayFreeTitleChange() {
  // Holds back the first spin until the title has changed; the music follows, and only then INIT.
  co_await until([titles = GlobalRes->m_FreeEft] { return titles->GetFreeChangeOk(); });
  co_await changeMusic();
  m_stu = INIT;
}
