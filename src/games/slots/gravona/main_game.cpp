#include "games/slots/gravona/main_game.h"

#include "app/config/game_error_code.h"
#include "app/top/top_view_model.h"
#include "framework/game/bars/slot_bar.h"
#include "framework/game/bars/top_bar.h"
#include "framework/game/core/after_call.h"
#include "framework/game/core/cmd_sender.h"
#include "framework/game/jackpot/jp_board_mgr.h"
#include "framework/game/jackpot/jp_ctrl_mgr.h"
#include "framework/game/ui/more_msg.h"
#include "games/slots/gravona/active_mgr.h"
#include "games/slots/gravona/audio_mgr.h"
#include "games/slots/gravona/client.h"
#include "games/slots/gravona/free_eft.h"
#include "games/slots/gravona/free_game.h"
#include "games/slots/gravona/global_res.h"
#include "games/slots/gravona/gravona_mgr.h"
#include "games/slots/gravona/jp_eft.h"
#include "games/slots/gravona/jp_game.h"
#include "games/slots/gravona/jp_show_win.h"
#include "games/slots/gravona/msg_mgr.h"
#include "games/slots/gravona/rules/game_data.h"
#include "games/slots/gravona/send.h"
#include "games/slots/gravona/show_result.h"
#include "games/slots/gravona/show_win.h"
#include "games/slots/gravona/slot_bar_cover.h"
#include "games/slots/gravona/wheel_change.h"
#include "games/slots/gravona/wheel_mgr.h"
#include "games/slots/gravona/wild_obj_mgr.h"

REGISTER_COMPONENT(GV_MainGame)

using Gravona::GV_Client;

namespace {

int32_t winRate() {
  return idiv(gravona::data().m_iTotalWin, gravona::data().m_iPlayerTotalBet);
}  // whole times the bet

}  // namespace

void GV_MainGame::onUpdate() {
  switch (m_stu) {
    case NONE:
    case WAIT:
      break;
    case WAIT_JOIN_COMPLETE:
      WaitJoinComplete();
      break;
    case INIT:
      init();
      break;
    case WAIT_SPIN_CLICK:
      WaitSpinClick();
      break;
    case WAIT_SPIN_ACK:
      WaitSpinAck();
      break;
    case WAIT_STOP:
      WaitStop();
      break;
    case SEND_SETTLE:
      SendSettle();
      break;
    case WAIT_SETTLE_ACK:
      if (!m_bSettleAck) break;
      m_stu = SHOW_RESULT;
      start(_delayShowResult());
      break;
    case SHOW_RESULT:
      if (m_bShowResultOK) goOn(SHOW_YOU_WIN);
      break;
    case SHOW_YOU_WIN:
      m_stu = WAIT;
      start(_delayShowYouWin());
      break;
    case CHANGE_INTO_GV_JP:
      m_stu = CHK_GV_JP_END;
      start(JP_Win_to_Zero());
      start(_ChangeIntoGVJp());
      break;
    case CHK_GV_JP_END:
      ChkGVJpEnd();
      break;
    case CHANGE_INTO_JP:
      ChangeIntoJp();
      break;
    case CHK_JP_END:
      ChkJpEnd();
      break;
    case CHANGE_INTO_FREE:
      m_stu = WAIT;
      start(_ChangeIntoFree());
      break;
    case CHK_FREE_END:
      ChkFreeEnd();
      break;
    case WAIT_MONEY_ROLLING:
      WaitMoneyRolling();
      break;
  }
}

void GV_MainGame::_initShow() {
  GlobalRes->m_SlotBar->SetWinMoneyNow(0);
  GlobalRes->m_ShowResult->WinFrameInit(false);
  GlobalRes->m_ShowResult->SymAniClose();
  GlobalRes->m_ShowWin->ShowWinInit();
}

void GV_MainGame::_initFlag() {
  m_bSpinAck = m_bSettleAck = m_bMoneyRolling = false;
  m_bSpinStartClick = m_bSpinStopClick = m_bShowResultOK = false;
  gravona::data().m_bChargeFailed = false;
}

void GV_MainGame::checkMoney() {
  m_bCanSpinNext = GlobalRes->m_SlotBar->SetMoney(GV_Client::Money(), m_bIgnoreCheckBtn);
}

void GV_MainGame::_updUsrMoney(int32_t money, bool rightNow) {
  if (rightNow)
    GlobalRes->m_TopBar->SetMoneyNow(money);
  else
    GlobalRes->m_TopBar->SetMoney(money);
  m_bCanSpinNext = GlobalRes->m_SlotBar->SetMoney(money, m_bIgnoreCheckBtn);
}

void GV_MainGame::restoreMusic() {
  constexpr float fadeIn = 1;
  GlobalRes->m_AudioMgr->StopSoundbyOrder(GV_AudioMgr::WinChannel);
  if (GlobalRes->m_AudioMgr->GetMusicVolume() < 0.1f) GlobalRes->m_AudioMgr->SetMusicFadeIn(fadeIn, 0.5f);
}

void GV_MainGame::WaitShowClickMsg() {
  GlobalRes->m_MsgMgr->UpMsg();
  GlobalRes->m_MsgMgr->SetMsg(GV_MsgMgr::CLICK_SPIN);
}

void GV_MainGame::askForSpinLater() {
  invoke({this, &GV_MainGame::WaitShowClickMsg}, 10);
  GlobalRes->m_MsgMgr->eNowMsg = GV_MsgMgr::CLICK_SPIN;
}

// The round

void GV_MainGame::init() {
  m_stu = WAIT;
  _initFlag();
  if (m_bFirstIn) {
    m_bFirstIn = false;
    m_bCanSpinNext = true;
  } else {
    GlobalRes->m_SlotBar->SetSpinState(PX_SlotBar::State_SpinFinish);
    m_bIgnoreCheckBtn = gravona::data().m_bIsAutoSpin;
    checkMoney();
  }
  if (JpCtrl) JpCtrl->UpdateJpMode();
  const bool isAuto = gravona::data().m_bIsAutoSpin;
  GlobalRes->setSlotBtnStu(isAuto ? GV_GlobalRes::DISABLE : GV_GlobalRes::WAIT_TO_SPIN);
  GlobalRes->m_TopBar->SetAllBtnsDisable(isAuto);
  GlobalRes->m_GravonaMgr->GravonaIdle();
  m_stu = WAIT_SPIN_CLICK;
}

void GV_MainGame::onSpinClick(int32_t totalbet) {
  if (m_stu == WAIT_STOP) {
    m_bSpinStopClick = true;
    GlobalRes->m_AudioMgr->Play(GV_AudioMgr::Spin, false, 0.5f);
  } else if (m_stu == WAIT_SPIN_CLICK && m_bCanSpinNext && _chkMaxMinGate(true)) {
    restoreMusic();
    GlobalRes->m_AudioMgr->Play(GV_AudioMgr::Spin, false, 0.5f);
    _initShow();
    GlobalRes->m_ActiveMgr->HideActiveBar();
    gravona::data().m_iPlayerTotalBet = totalbet;
    m_bSpinStartClick = true;
  }
}

void GV_MainGame::WaitSpinClick() {
  if (!m_bSpinStartClick) return;
  m_stu = WAIT_SPIN_ACK;
  GlobalRes->setSlotBtnStu(GV_GlobalRes::DISABLE);
  GlobalRes->m_TopBar->SetAllBtnsDisable(true);
  m_bIgnoreCheckBtn = true;
  GlobalRes->HideInfo();
  cancelInvoke({this, &GV_MainGame::WaitShowClickMsg});
  GlobalRes->m_MsgMgr->AutoHideMsg(0.2f);
  GlobalRes->m_MoreMsg->CloseMsgAndInit();
  GlobalRes->m_WheelMgr->StartSpin();
  const int32_t baseBet = GlobalRes->m_SlotBarCover->GetNowBase();
  GV_Send::send_Spin_Req(baseBet, idiv(gravona::data().m_iPlayerTotalBet, baseBet));
}

void GV_MainGame::WaitSpinAck() {
  GV_WheelMgr& wheels = *GlobalRes->m_WheelMgr;
  if (gravona::data().m_bChargeFailed) {
    m_stu = WAIT_STOP;
    _updUsrMoney(GV_Client::Money(), true);
    wheels.StopReel();
    GlobalRes->setSlotBtnStu(GV_GlobalRes::WAIT_TO_STOP);
  }
  if (!m_bSpinAck) return;
  m_stu = WAIT_STOP;
  _updUsrMoney(GV_Client::Money(), true);
  std::vector<int32_t> face;
  for (size_t cell = 0; cell < 15; ++cell)
    face.push_back(gravona::data().m_vecMainReelFace.at(cell / 3).m_vecFaceData.at(cell % 3).m_iSymbol);
  wheels.SetReelFace(face);
  GlobalRes->m_ShowResult->ChkReelStopAni(false);
  wheels.ChkHaveListen();
  const bool turbo = GlobalRes->m_SlotBar->isTurboMode();
  if (turbo && !wheels.m_bHaveListen) {
    pX_AfterCall::Instance().callEx(0.3f, {this, [this] { m_bSpinStopClick = true; }});
    return;
  }
  wheels.StopReel();
  if (!turbo) GlobalRes->setSlotBtnStu(GV_GlobalRes::WAIT_TO_STOP);
}

void GV_MainGame::WaitStop() {
  GV_WheelMgr& wheels = *GlobalRes->m_WheelMgr;
  if (wheels.m_bAllStop) {
    GlobalRes->setSlotBtnStu(GV_GlobalRes::DISABLE);
    m_bMoneyRolling = gravona::data().m_bChargeFailed;
    m_stu = gravona::data().m_bChargeFailed ? WAIT_MONEY_ROLLING : SEND_SETTLE;
  } else if (m_bSpinStopClick && !wheels.m_bHaveListen) {
    GlobalRes->setSlotBtnStu(GV_GlobalRes::DISABLE);
    m_bSpinStopClick = false;
    wheels.StopReelNow();
  }
}

void GV_MainGame::SendSettle() {
  m_stu = WAIT_SETTLE_ACK;
  GV_Send::send_SpinSettle_Req();
}

Routine GV_MainGame::_delayShowResult() {
  const int32_t rate = winRate(), win = gravona::data().m_iTotalWin;
  co_await until([result = GlobalRes->m_ShowResult] { return result->ChkScatterShineStop(); });
  if (win > 0) {
    GlobalRes->m_ShowResult->WinFrameShow();
    GlobalRes->m_ShowResult->ShowSingleSymbol(false);
    GlobalRes->m_MsgMgr->ShowMsg(GV_MsgMgr::YOU_WIN);
    GlobalRes->m_AudioMgr->PlaySoundByOrder(GV_AudioMgr::WinChannel, GV_AudioMgr::winSound(rate), 0);
  }
  GlobalRes->m_MoreMsg->ShowMsg(float(win) / float(gravona::data().m_iPlayerTotalBet));
  GlobalRes->m_SlotBar->SetWinMoneyNow(win);
  if (win > 0) co_await seconds(1);
  GlobalRes->m_TopBar->SetMoneyNow(GV_Client::Money());
  m_bShowResultOK = true;
}

void GV_MainGame::goOn(State inMainGame) {
  switch (gravona::data().m_iNextStatus) {
    case GV_Protocol::PLAYER_STATE_MAINGAME:
      m_stu = inMainGame;
      break;
    case GV_Protocol::PLAYER_STATE_JPGAME:
      m_stu = CHANGE_INTO_JP;
      break;
    case GV_Protocol::PLAYER_STATE_FREEGAME_START:
      m_stu = CHANGE_INTO_FREE;
      break;
    case GV_Protocol::PLAYER_STATE_GARVONA_JP:
      m_stu = CHANGE_INTO_GV_JP;
      break;
    default:
      break;
  }
}

Routine GV_MainGame::_delayShowYouWin() {
  const int32_t rate = winRate();
  float wait = gravona::data().m_bIsAutoSpin ? 0.3f : 0.1f;
  if (rate >= GV_Protocol::YouWin) {
    co_await seconds(1.75);
    wait = GlobalRes->m_ShowWin->Celebrate(rate);
  }
  co_await seconds(wait);
  m_bMoneyRolling = true;
  m_stu = WAIT_MONEY_ROLLING;
}

void GV_MainGame::WaitMoneyRolling() {
  if (!m_bMoneyRolling) return;
  m_stu = WAIT;
  m_bFirstIn = false;
  m_bIgnoreCheckBtn = gravona::data().m_bIsAutoSpin;
  checkMoney();
  start(_waitToInit());
}

Routine GV_MainGame::_waitToInit() {
  co_await seconds(0.1);
  if (!GlobalRes->m_MsgMgr->m_bNowMsgUp) askForSpinLater();
  m_stu = INIT;
}

// Free game and jackpot games

Routine GV_MainGame::_ChangeIntoFree() {
  co_await until([wilds = GlobalRes->m_WildObjMgr] { return wilds->GetAllComplete(); });
  GlobalRes->m_AudioMgr->PlayMusicFadeOut(0.5f);
  GlobalRes->m_FreeGame->m_bIsRecovery = false;
  GlobalRes->m_ShowResult->WinFrameInit(false);
  GlobalRes->m_ShowWin->ShowWinInit();
  GlobalRes->m_ShowResult->SymAniClose();
  GlobalRes->m_MsgMgr->HideMsg();
  GlobalRes->m_MoreMsg->CloseMsgAndInit();
  GlobalRes->m_ShowResult->ShowFreeScatterWild();
  co_await seconds(2.5);
  GlobalRes->m_AudioMgr->PlaySoundByOrder(GV_AudioMgr::AlarmChannel, GV_AudioMgr::FreeAlarm, 0);
  co_await seconds(1.5);
  GlobalRes->m_FreeGame->EnterFree();
  co_await seconds(3);
  m_stu = CHK_FREE_END;
}

void GV_MainGame::ChkFreeEnd() {
  if (!GlobalRes->m_FreeGame->GetIsFreeFinish()) return;
  m_stu = WAIT;
  gravona::data().m_bIsInFree = false;
  GlobalRes->m_FreeGame->FreeFinish();
  start(_WaitBG_Change());
}

Routine GV_MainGame::_WaitBG_Change() {
  GlobalRes->m_AudioMgr->StopSoundbyOrder(GV_AudioMgr::WinChannel);
  _initShow();
  GlobalRes->m_FreeEft->FreeBGChange(0);
  if (JpCtrl && JpCtrl->JpBoardMgr) JpCtrl->JpBoardMgr->FadeInBarBoard(0.5f);
  GlobalRes->m_MsgMgr->SetFrameColor(false, false);
  GlobalRes->m_MsgMgr->HideMsg();
  co_await until([effects = GlobalRes->m_FreeEft] { return effects->GetFreeChangeOk(); });
  GlobalRes->m_AudioMgr->PlayMusicFadeIn(GV_AudioMgr::MainGame, 0.5f, 0.5f);
  m_bMoneyRolling = true;
  goOn(WAIT_MONEY_ROLLING);
}

Routine GV_MainGame::JP_Win_to_Zero() {
  GlobalRes->m_SlotBar->SetWinMoneyNow(gravona::data().m_iTotalWin);
  GlobalRes->m_TopBar->SetMoneyNow(GV_Client::Money());
  co_await seconds(2);
  GlobalRes->m_MsgMgr->HideMsg();
  GlobalRes->m_SlotBar->SetWinMoneyNow(0);
}

Routine GV_MainGame::_ChangeIntoGVJp() {
  co_await seconds(0.3);
  co_await until([wilds = GlobalRes->m_WildObjMgr] { return wilds->GetAllComplete(); });
  GlobalRes->m_MsgMgr->HideMsg();
  GlobalRes->m_MoreMsg->CloseMsgAndInit();
  _initShow();
  co_await seconds(1.5);
  GlobalRes->m_JpGame->EnterJp();
}

void GV_MainGame::ChkGVJpEnd() {
  if (!std::exchange(GlobalRes->m_JpGame->m_bIsJpFinish, false)) return;
  m_stu = WAIT;
  start(_WaitGVJpEndChange());
}

Routine GV_MainGame::_WaitGVJpEndChange() {
  co_await seconds(0.5);
  GlobalRes->m_JpEft->m_goEggGroupRoot->setActive(false);
  GlobalRes->m_jpShowWin->HideJpWinPanel();
  co_await seconds(0.2);
  GlobalRes->m_SlotBar->SetWinMoneyNow(0);
  GlobalRes->m_AudioMgr->PlayMusicFadeIn(GV_AudioMgr::MainGame, 0.5f, 0.5f);
  GlobalRes->m_JpEft->m_goJpRoot->setActive(false);
  GlobalRes->m_JpEft->m_goMainBG->setActive(true);
  for (const Ref<Image>& image : GlobalRes->m_JpEft->m_vecJpChange)
    tween::color(image, {0, 0, 0, 0}, 0.3f).ease(Ease::Linear);
  m_bMoneyRolling = true;
  goOn(WAIT_MONEY_ROLLING);
}

void GV_MainGame::ChangeIntoJp() {
  m_stu = CHK_JP_END;
  stopAll();
  _initShow();
  GlobalRes->m_AudioMgr->StopSoundbyOrder(5);
  start(JP_Win_to_Zero());
  JpCtrl->JpGameStart();
}

void GV_MainGame::ChkJpEnd() {
  if (!JpCtrl->IsJpGameFinish()) return;
  m_stu = INIT;
  _initShow();
  _updUsrMoney(GV_Client::Money(), true);
  GlobalRes->m_AudioMgr->Play(GV_AudioMgr::MainGame, true, 0.5f);
}

// Buttons

void GV_MainGame::onPosiNegaBtnClick() {
  if (m_stu != WAIT_SPIN_CLICK) return;
  GlobalRes->m_AudioMgr->Play(GV_AudioMgr::InfoBtn, false, 0.5f);
  clearForNewBet();
}

void GV_MainGame::clearForNewBet() {
  _initShow();
  restoreMusic();
  if (GlobalRes->m_MsgMgr->eNowMsg != GV_MsgMgr::CLICK_SPIN) {
    GlobalRes->m_MsgMgr->HideMsg();
    askForSpinLater();
  }
  GlobalRes->m_MoreMsg->CloseMsgAndInit();
  checkMoney();
  GlobalRes->HideInfo();
  if (JpCtrl) JpCtrl->UpdateJpMode();
}

void GV_MainGame::onGoldSymPosiNegaBtnClick() {
  if (m_stu != WAIT_SPIN_CLICK) return;
  const bool raised = GlobalRes->m_SlotBarCover->GetJpOpenClose();
  GlobalRes->m_AudioMgr->Play(raised ? GV_AudioMgr::JP_GoldG_on : GV_AudioMgr::JP_GoldG_off, false, 1);
  clearForNewBet();
  GlobalRes->m_MsgMgr->HideMsg();
  const int32_t level = GlobalRes->m_SlotBarCover->GetNowBaseIndex();
  GlobalRes->m_ActiveMgr->SetActiveAndTopJp(level, false);
  GlobalRes->m_WheelMgr->SetActiveSymbol(level);
  GlobalRes->m_ActiveMgr->ShowActiveBar();
  gravona::data().m_vecMainFakeReel = gravona::data().m_vecMainGameReel;
  GlobalRes->m_WheelMgr->_setFreeFakeReel();
}

void GV_MainGame::onAutoSpinStateChg(bool bInAutoSpin) {
  gravona::data().m_bIsAutoSpin = bInAutoSpin;
  GlobalRes->m_SlotBar->SetAutoSpinBtnActive(bInAutoSpin);
}

void GV_MainGame::onInfoClick() {
  GlobalRes->m_AudioMgr->Play(GV_AudioMgr::InfoBtn, false, 0.5f);
  _initShow();
  restoreMusic();
  GlobalRes->ShowInfo();
  if (GlobalRes->m_MsgMgr->eNowMsg != GV_MsgMgr::CLICK_SPIN) {
    if (GlobalRes->IsInfoShown()) GlobalRes->m_MsgMgr->HideMsg();
    askForSpinLater();
  }
  GlobalRes->m_MoreMsg->CloseMsgAndInit();
}

void GV_MainGame::onBtnHomeClick() { GV_Client::Instance().leaveForLobby(); }

bool GV_MainGame::_chkMaxMinGate(bool bShowMsg) {
  const int32_t credit = pX_cmdSender::Instance().isLocalMode() ? 10000 : GV_Client::Money();
  const GV_ThemeInfo& theme = gravona::data().m_ThemeInfo;
  const bool low = credit < theme.m_iMinGate;
  if (!low && (theme.m_iMaxGate < 1 || credit < theme.m_iMaxGate)) return true;
  if (bShowMsg) {
    GlobalRes->setSlotBtnStu(GV_GlobalRes::DISABLE);
    TopViewModel::Instance().ShowMessageUI(
        TopViewModel::MessageUI_Priority::Critical, TopViewModel::MessageUI_BtnType::OnlyConfirm,
        plexaslib::GameErrorCode::GetMsg(low ? plexaslib::GameErrorCode::JOINGAME_MONEY_IS_BELOW_MINIMUM
                                             : plexaslib::GameErrorCode::JOINGAME_MONEY_IS_ABOVE_MAXIMUM),
        {GlobalRes.get(), &GV_GlobalRes::GiveBarsBack});
  }
  return false;
}
