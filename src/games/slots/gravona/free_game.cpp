/*
 * Runs the free game as a state machine, one state a frame in onUpdate. A spin goes from INIT
 * through request, reply, reel stop and settlement to SHOW_RESULT, which starts the next spin, the
 * egg game or the final total. Replies only raise flags, which the waiting states look at. Longer
 * shows are routines: the state is parked in WAIT meanwhile, and the routine, or the end of the
 * reels' growth, moves it on. Round data is shared through gravona::data(), and the other parts of
 * the slot are reached through GlobalRes.
 */
#include "games/slots/gravona/free_game.h"

#include "app/config/game_error_code.h"
#include "app/top/top_view_model.h"
#include "framework/game/bars/slot_bar.h"
#include "framework/game/bars/top_bar.h"
#include "framework/game/core/after_call.h"
#include "framework/game/core/debug_console_log.h"
#include "framework/game/ui/more_msg.h"
#include "games/slots/gravona/audio_mgr.h"
#include "games/slots/gravona/client.h"
#include "games/slots/gravona/free_eft.h"
#include "games/slots/gravona/free_select_btn_mgr.h"
#include "games/slots/gravona/global_res.h"
#include "games/slots/gravona/gravona_mgr.h"
#include "games/slots/gravona/jp_eft.h"
#include "games/slots/gravona/jp_game.h"
#include "games/slots/gravona/jp_show_win.h"
#include "games/slots/gravona/msg_mgr.h"
#include "games/slots/gravona/recv.h"
#include "games/slots/gravona/rules/game_data.h"
#include "games/slots/gravona/send.h"
#include "games/slots/gravona/show_result.h"
#include "games/slots/gravona/show_win.h"
#include "games/slots/gravona/wheel_change.h"
#include "games/slots/gravona/wheel_mgr.h"

REGISTER_COMPONENT(GV_FreeGame)

void GV_FreeGame::onStart() {
  GlobalRes = GV_GlobalRes::Instance();
  // Sleeps until it is enabled for a free game; onEnable then hooks up the replies and onDisable
  // lets go of them.
  setEnabled(false);
}

void GV_FreeGame::onEnable() {
  GV_Recv& replies = GV_Recv::Instance();
  replies.cbFreeStartAck = {this, [this] { m_bFreeStartAck = true; }};
  replies.cbFreeSpinAck = {this, [this] { m_bFreeSpinAck = true; }};
  replies.cbFreeSettleAck = {this, [this] { m_bFreeSettleAck = true; }};
}

void GV_FreeGame::onDisable() {
  GV_Recv& replies = GV_Recv::Instance();
  replies.cbFreeStartAck = replies.cbFreeSpinAck = replies.cbFreeSettleAck = {};
}

void GV_FreeGame::onUpdate() {
  // m_ChkStu keeps the state seen in the previous frame, so isFirst is true for one frame after a
  // change.
  const bool isFirst = std::exchange(m_ChkStu, m_stu) != m_stu;
  switch (m_stu) {
    case NONE:
      break;
    case WAIT:
      Wait();
      break;
    case WAIT_START_CLICK:
      if (isFirst) enter();
      WaitStartClicked();
      break;
    case WAIT_SELECT:
      WaitSelect();
      break;
    case INIT:
      // The state stays INIT for the 0.3 seconds of _delaySendSpinReq; without isFirst each of
      // these frames would start another request.
      if (isFirst) Init();
      break;
    case SEND_SPIN_REQ:
      SendSpinReq();
      break;
    case WAIT_SPIN_ACK:
      WaitSpinAck();
      break;
    case WAIT_STOP:
      // A spin that could not be charged has nothing to settle and starts over from INIT.
      if (GlobalRes->m_WheelMgr->m_bAllStop) m_stu = gravona::data().m_bChargeFailed ? INIT : SEND_SETTLE;
      break;
    case SEND_SETTLE:
      m_stu = WAIT_SETTLE_ACK;
      GV_Send::Send_FreeSettleReq();
      break;
    case WAIT_SETTLE_ACK:
      if (m_bFreeSettleAck) WaitSettleAck();
      break;
    case SHOW_RESULT:
      ShowResult();
      break;
    case SHOW_YOU_WIN:
      // Parked before the routine starts, otherwise the next frame would start it again.
      m_stu = WAIT;
      start(_delayShowFreeWin());
      break;
    case FREE_EXIT:
      if (m_bFreeTakeClicked) FreeExit();
      break;
    case CHK_GV_JP_END:
      // Reading the flag also clears it, so that the end of one egg game is not taken for the end
      // of the next.
      if (std::exchange(GlobalRes->m_JpGame->m_bIsJpFinish, false)) ChkGVJpEnd();
      break;
  }
}

// Serves two waits: for the player's choice of a mode, where a select ID of 0 means none yet, and
// for the reels to be back after a win, which leads to SHOW_RESULT.
void GV_FreeGame::Wait() {
  if (m_bisWait && GlobalRes->m_FreeSelectBtnMgr->m_iSelectID) {
    m_bisWait = false;
    GV_Send::Send_FreeStartReq(gravona::data().m_iSpecialSymbol);
    m_stu = WAIT_SELECT;
  }
  if (std::exchange(GlobalRes->m_WheelChange->m_bisScaleEnd, false)) m_stu = SHOW_RESULT;
}

void GV_FreeGame::clearWinShow() {
  GlobalRes->m_ShowResult->WinFrameInit(false);
  GlobalRes->m_ShowResult->SymAniClose();
}

void GV_FreeGame::hideMessages() {
  GlobalRes->m_MsgMgr->HideMsg();
  GlobalRes->m_MoreMsg->CloseMsgAndInit();
}

void GV_FreeGame::refreshCredit() { GlobalRes->m_TopBar->SetMoneyNow(Gravona::GV_Client::Money()); }

// The new music starts only after the old has faded out. A caller can co_await this or start it
// beside its own work, as ChkGVJpEnd does.
Routine GV_FreeGame::changeMusic() {
  const Ref<GV_AudioMgr> audio = GlobalRes->m_AudioMgr;
  audio->PlayMusicFadeOut(0.5f);
  co_await until([audio] { return audio->GetFadeOutOver(); });
  audio->PlayMusicFadeIn(GV_AudioMgr::FG_BGM, 0.5f, 0.5f);
  co_await until([audio] { return audio->GetFadeInOver(); });
}

// One spin

void GV_FreeGame::Init() {
  gravona::data().m_bChargeFailed = m_bisNoSelect = m_bisWait = false;
  // Cleared before the request goes out, or the reply to the last spin would pass for the one to
  // come.
  m_bFreeStartAck = m_bFreeSpinAck = m_bFreeSettleAck = false;
  GlobalRes->m_FreeSelectBtnMgr->m_iSelectID = 0;
  clearWinShow();
  GlobalRes->m_GravonaMgr->GravonaIdle();
  start(_delaySendSpinReq());
}

Routine GV_FreeGame::_delaySendSpinReq() {
  co_await seconds(0.3);
  m_stu = SEND_SPIN_REQ;
}

void GV_FreeGame::SendSpinReq() {
  m_stu = WAIT_SPIN_ACK;
  GlobalRes->m_WheelMgr->StartSpin();
  GV_Send::Send_FreeSpinReq();
  hideMessages();
}

void GV_FreeGame::WaitSpinAck() {
  const GV_GameData& d = gravona::data();
  GV_WheelMgr& wheels = *GlobalRes->m_WheelMgr;
  // The reels have been turning since the request, so they must be stopped here too. WAIT_STOP
  // then sees m_bChargeFailed and returns to INIT.
  if (d.m_bChargeFailed) {
    refreshCredit();
    wheels.StopReel();
    m_stu = WAIT_STOP;
  }
  if (!m_bFreeSpinAck) return;
  refreshCredit();
  GlobalRes->m_FreeEft->m_txtFreeNum->text = text::number(d.m_iFreeTimes);
  // Five reels of three rows, one reel after the other: reel 2, row 1 is at 2 * 3 + 1 = 7. Cells
  // beyond that are left out, and missing ones stay 0.
  std::vector<int32_t> face(15);
  for (size_t reel = 0; reel < d.m_vecFreeReelFace.size() && reel < 5; ++reel) {
    const std::vector<GV_FaceData>& cells = d.m_vecFreeReelFace[reel].m_vecFaceData;
    for (size_t row = 0; row < cells.size() && row < 3; ++row) face[reel * 3 + row] = cells[row].m_iSymbol;
  }
  wheels.SetReelFace(face);
  GlobalRes->m_ShowResult->ChkReelStopAni(true);
  wheels.ChkHaveListen();
  GV_WheelChange& growth = *GlobalRes->m_WheelChange;
  // m_bisChk lets the comparison with the server's reels run once, and not on each spin while it
  // stays set.
  if (d.m_cHaveExtraFreeReelFace > 0 && !growth.m_bisChk) {
    growth.m_bisChk = true;
    growth.ReelState();
    growth.CompareData();
  }
  if (growth.m_bisErr) return reportMismatch();
  wheels.StopReel();
  m_stu = WAIT_STOP;
}

// The reels go on, and the player can only leave.
void GV_FreeGame::reportMismatch() {
  using plexaslib::GameErrorCode;
  m_stu = WAIT;
  pX_DebugConsoleLog::Log("", "The grown reels are not those of the server", pX_DebugConsoleLog::LogType::Error);
  TopViewModel::Instance().ShowMessageUI(
      TopViewModel::MessageUI_Priority::Critical, TopViewModel::MessageUI_BtnType::OnlyConfirm,
      GameErrorCode::GetMsg(GameErrorCode::LEAVEGAME_GAME_DISCONNECT), {GlobalRes.get(), &GV_GlobalRes::GiveBarsBack});
}

void GV_FreeGame::WaitSettleAck() {
  if (gravona::data().m_iTotalWin <= 0) {
    m_stu = SHOW_RESULT;
    return;
  }
  GV_WheelChange& growth = *GlobalRes->m_WheelChange;
  if (gravona::data().m_cHaveExtraFreeReelFace == 1) {
    if (!std::exchange(growth.m_bEnterChk, true)) {
      if (GlobalRes->m_ShowResult->m_bHaveWildSym)
        pX_AfterCall::Instance().callEx(1.5f, {&growth, &GV_WheelChange::ShowLongReel});
      else
        growth.ShowLongReel();
    }
    if (!std::exchange(growth.m_bisScale, false)) return;
  }
  m_stu = WAIT;
  start(_showWinFrame());
}

Routine GV_FreeGame::_showWinFrame() {
  GV_GameData& d = gravona::data();
  const int32_t win = d.m_iTotalWin, bet = d.m_iPlayerTotalBet;
  GlobalRes->m_ShowResult->WinFrameShow();
  GlobalRes->m_ShowResult->ShowSingleSymbol(true);
  // The running total begins with the main game's win: 100 there and 2,000 here make 2,100 on the
  // bar.
  d.m_iFreeAddMainWin += win;
  // Whole division: a win of 2,000 on a bet of 68 gives 29 and so the sound Win3. A bet of 0
  // counts as 0 times.
  GlobalRes->m_AudioMgr->PlaySoundByOrder(GV_AudioMgr::WinChannel, GV_AudioMgr::winSound(bet ? win / bet : 0), 0);
  GlobalRes->m_MsgMgr->ShowMsg(GV_MsgMgr::YOU_WIN);
  GlobalRes->m_MoreMsg->ShowMsg(bet ? float(win) / float(bet) : 0);
  GlobalRes->m_SlotBar->SetWinMoney(d.m_iFreeAddMainWin);
  co_await seconds(1);
  refreshCredit();
  co_await seconds(1);
  if (GlobalRes->m_WheelChange->m_bEnterChk)  // both set m_bisScaleEnd, now or when the reels are back
    GlobalRes->m_WheelChange->LongSymbolReturn();
  else
    GlobalRes->m_WheelChange->LongSymbolInit();
}

// What follows

void GV_FreeGame::ShowResult() {
  switch (gravona::data().m_iNextStatus) {
    case GV_Protocol::PLAYER_STATE_FREEGAME:
      m_stu = INIT;
      // Without additional spins the next one starts at once; otherwise the title is shown first
      // and its routine sets INIT.
      if (gravona::data().m_iAddFreeTimes <= 0) break;
      m_stu = WAIT;
      start(_showFreeTitleAgain());
      break;
    case GV_Protocol::PLAYER_STATE_GARVONA_JP:
      m_stu = CHK_GV_JP_END;
      hideMessages();
      clearWinShow();
      GlobalRes->m_JpGame->EnterJp();
      break;
    default:
      m_stu = SHOW_YOU_WIN;
      hideMessages();
      break;
  }
}

Routine GV_FreeGame::_showFreeTitleAgain() {
  const Ref<GV_FreeEft> titles = GlobalRes->m_FreeEft;
  const Ref<GV_AudioMgr> audio = GlobalRes->m_AudioMgr;
  const int32_t total = gravona::data().m_iFreeTotalTimes, added = gravona::data().m_iAddFreeTimes;
  GlobalRes->m_ShowResult->WinFrameInit(false);
  GlobalRes->m_ShowResult->ShowFreeScatterWild();
  co_await seconds(2.5);
  audio->PlayMusicFadeOut(0.5f);
  audio->PlaySoundByOrder(GV_AudioMgr::AlarmChannel, GV_AudioMgr::FreeAlarm, 0);
  co_await seconds(2.5);
  audio->StopSoundbyOrder(GV_AudioMgr::AlarmChannel);
  titles->ShowFreeTitleAgain();
  audio->Play(GV_AudioMgr::FG_begining, true, 0.5f);
  co_await until([titles] { return titles->GetShowTitleAgain(); });
  co_await seconds(1);
  // Counts the additional spins over into the total. With 6 added and 16 in all it shows 5 and 11,
  // then 4 and 12, and ends with 0 and 16.
  for (int32_t left = added; left-- > 0;) {
    titles->m_txtFreeNumAgain->text = text::number(left);
    titles->m_txtTotalNum->text = text::number(total - left);
    co_await seconds(0.1);
  }
  co_await seconds(0.5);
  titles->HideShowTitleAgain();
  co_await changeMusic();
  co_await seconds(0.5);
  // Clears the frames that ShowFreeScatterWild may have put up before the next spin begins.
  GlobalRes->m_ShowResult->WinFrameInit(false);
  m_stu = INIT;
}

// Swaps the egg scene for the reels again and goes back to SHOW_RESULT, where the spin that won
// the eggs finds out what follows it.
void GV_FreeGame::ChkGVJpEnd() {
  const GV_JpEft& eggs = *GlobalRes->m_JpEft;
  for (const Ref<Object>& o : {eggs.m_goJpBG, eggs.m_goEggGroupRoot, eggs.m_goJpRoot, eggs.m_goBG}) o->setActive(false);
  eggs.m_goMainBG->setActive(true);
  GlobalRes->m_jpShowWin->HideJpWinPanel();
  takeOverTakeButton();
  GlobalRes->setSlotBtnStu(GV_GlobalRes::START);
  start(changeMusic());
  m_stu = SHOW_RESULT;
}

Routine GV_FreeGame::_delayShowFreeWin() {
  const int32_t total = gravona::data().m_iFreeAddMainWin, bet = GlobalRes->m_SlotBar->GetNowTotalBet();
  co_await seconds(1);
  // Celebrate gets the total as a whole multiple of the bet and returns how many seconds to wait
  // for it.
  co_await seconds(GlobalRes->m_ShowWin->Celebrate(bet ? total / bet : 0));
  GlobalRes->m_SlotBar->SetWinMoneyNow(total);
  refreshCredit();
  co_await seconds(1);
  // From here on, onUpdate waits for the take button, which the next line offers.
  m_stu = FREE_EXIT;
  GlobalRes->setSlotBtnStu(GV_GlobalRes::WAIT_TO_TAKE);
}

void GV_FreeGame::FreeExit() {
  // Leaves FREE_EXIT at once, as m_bFreeTakeClicked stays set and would bring the next frame here
  // again.
  m_stu = WAIT;
  m_bFreeStartClicked = m_bisFreeGame = false;
  m_bIsFreeFinish = true;
}
