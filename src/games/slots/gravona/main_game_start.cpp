/*
 * Connects the round to its session, brings the scene to the state the server reports, and handles
 * what the session sends later. onStart subscribes and opens the link; WaitJoinComplete then asks
 * for the reel strips and, once both have arrived, sets up reels, bets and jackpots. It ends in
 * the main game or in a free game that goes on. A reconnect clears the flags and sends the round
 * through the same setup again.
 */
#include "app/top/top_view_model.h"
#include "framework/game/bars/slot_bar.h"
#include "framework/game/bars/top_bar.h"
#include "framework/game/core/ratio_ctrl.h"
#include "framework/game/jackpot/jp_ctrl_mgr.h"
#include "framework/game/ui/more_msg.h"
#include "games/slots/gravona/active_mgr.h"
#include "games/slots/gravona/audio_mgr.h"
#include "games/slots/gravona/client.h"
#include "games/slots/gravona/free_game.h"
#include "games/slots/gravona/free_select_btn_mgr.h"
#include "games/slots/gravona/global_res.h"
#include "games/slots/gravona/gravona_mgr.h"
#include "games/slots/gravona/jp_board_mgr.h"
#include "games/slots/gravona/local_data.h"
#include "games/slots/gravona/main_game.h"
#include "games/slots/gravona/msg_mgr.h"
#include "games/slots/gravona/recv.h"
#include "games/slots/gravona/reel.h"
#include "games/slots/gravona/rules/game_data.h"
#include "games/slots/gravona/send.h"
#include "games/slots/gravona/show_result.h"
#include "games/slots/gravona/slot_bar_cover.h"
#include "games/slots/gravona/wheel_change.h"
#include "games/slots/gravona/wheel_mgr.h"

using Gravona::GV_Client;

// Order matters here: the listeners are added before the link is opened, so that a join can't come
// in unheard.
void GV_MainGame::onStart() {
  GlobalRes = GV_GlobalRes::Instance();
  GameLink& link = GV_Client::Instance();
  link.joined.add({this, &GV_MainGame::onRecvJoin});
  link.moneyAdded.add({this, &GV_MainGame::onMoneyAdded});
  link.liveMoneyAdded.add({this, &GV_MainGame::onLiveMoneyAdded});
  link.reconnected.add({this, &GV_MainGame::onReconnectNotify});
  link.left.add({this, &GV_MainGame::OnExitThemeCB});
  // The local server is built from the settings of the GV_LocalData on this same object, which
  // therefore has to be there.
  link.open(3233, "PX_Gravona", object().get<GV_LocalData>()->makeServer());
  PX_TopBar& top = *GlobalRes->m_TopBar;
  top.SetFinishRollingCB({this, [this] { m_bMoneyRolling = true; }});
  top.SetAllBtnsDisable(true);
  top.SetHomeBtnClickedCB({this, &GV_MainGame::onBtnHomeClick});
  top.SetInfoBtnClickedCB({this, &GV_MainGame::onInfoClick});
  PX_SlotBar& bar = *GlobalRes->m_SlotBar;
  bar.SetSpinBtnClickedCB({this, &GV_MainGame::onSpinClick});
  bar.SetChangeAutoSpinStateCB({this, &GV_MainGame::onAutoSpinStateChg});
  bar.SetPositiveBtnClickedCB({this, &GV_MainGame::onPosiNegaBtnClick});
  bar.SetNegativeBtnClickedCB({this, &GV_MainGame::onPosiNegaBtnClick});
  int32_t number = 0;
  for (const Ref<GV_Reel>& reel : GlobalRes->m_WheelMgr->m_vecReel) {
    reel->cbShake = {GlobalRes->m_AudioMgr.get(), [audio = GlobalRes->m_AudioMgr] {
                       audio->PlaySoundByOrder(GV_AudioMgr::ReelChannel, GV_AudioMgr::ReelStop, 1);
                     }};
    reel->cbStop = {GlobalRes->m_ShowResult.get(), &GV_ShowResult::ReelStopSymEft};
    // The reels are numbered from 0 in the order of the list.
    reel->m_iReelNum = number++;
  }
  m_stu = WAIT_JOIN_COMPLETE;
}

// The replies set flags that the states poll. A failed charge is noted in the shared game data
// instead, where the egg game clears it before each pick.
void GV_MainGame::onEnable() {
  GV_Recv& replies = GV_Recv::Instance();
  replies.cbReelInfoAck = {this, [this] { m_bReelInfoAck = true; }};
  replies.cbFreeReelInfoAck = {this, [this] { m_bFreeReelInfoAck = true; }};
  replies.cbSpinAck = {this, [this] { m_bSpinAck = true; }};
  replies.cbSpinSettleAck = {this, [this] { m_bSettleAck = true; }};
  replies.cbChargeFailedAck = {this, [] { GV_GameData::Instance().m_bChargeFailed = true; }};
}

void GV_MainGame::onDisable() {
  GV_Recv& replies = GV_Recv::Instance();
  replies.cbReelInfoAck = replies.cbFreeReelInfoAck = {};
  // The jackpot broadcast goes too, although it is setUpJackpots and not onEnable that attaches
  // it.
  replies.cbSpinAck = replies.cbSpinSettleAck = replies.cbChargeFailedAck = replies.cbBroadcastGVJpAck = {};
  // GlobalRes is null if the component is disabled before onStart has run.
  if (GlobalRes && GlobalRes->m_AudioMgr) {
    GlobalRes->m_AudioMgr->StopSound(true);
    GlobalRes->m_AudioMgr->StopMusic();
  }
}

// Does nothing more until both kinds of strips are there, then does the whole setup in one go.
void GV_MainGame::WaitJoinComplete() {
  GV_GameData& d = GV_GameData::Instance();
  // The flag is taken and cleared, so the requests go out once for each join and not on every
  // frame.
  if (std::exchange(d.m_bJoinLobbyComplete, false)) {
    GV_Send::send_Reel_Info_Req();
    GV_Send::send_Free_Reel_Info_Req();
  }
  if (!m_bReelInfoAck || !m_bFreeReelInfoAck) return;
  // A neutral state for the time of the setup. It is replaced below, by CHK_FREE_END in
  // resumeFreeGame or by INIT.
  m_stu = WAIT;
  setUpReels();
  setUpBets();
  GlobalRes->m_WheelMgr->SetReelFaceNow(d.m_recoverData.m_vecMainReelFace);
  GlobalRes->m_WheelMgr->SetReelFacePreLater(false);
  _updUsrMoney(GV_Client::Money(), true);
  GlobalRes->HideInfo();
  GlobalRes->SetInfoOddsAndBaseRange();
  _initShow();
  GlobalRes->m_MsgMgr->ShowMsg(GV_MsgMgr::CLICK_SPIN);
  GlobalRes->m_MsgMgr->SetFrameColor(false, true);
  GlobalRes->m_MoreMsg->CloseMsgAndInit();
  GlobalRes->m_WheelChange->_SetSpecialSymbol(d.m_recoverData.m_iFreeSelectIndex);
  GlobalRes->m_FreeSelectBtnMgr->m_iSelectID = 0;
  // The setup starts out as the main game; whether a free game goes on is decided further down.
  d.m_bIsInFree = false;
  GlobalRes->m_GravonaMgr->SetTreeInit();
  GlobalRes->m_GravonaMgr->GravonaInit();
  setUpJackpots();
  // The main game's music and its first state are only for a player without a free game to resume.
  if (!resumeFreeGame()) {
    m_stu = INIT;
    GlobalRes->m_AudioMgr->Play(GV_AudioMgr::MainGame, true, 0.5f);
  }
  // Comes last, when the reels, bets and jackpots are in place.
  GV_Client::Instance().ready();
}

// Gives each reel its strips for the main and the free game. There must be at least one strip of
// each kind per reel, as at throws otherwise.
void GV_MainGame::setUpReels() {
  GV_GameData& d = GV_GameData::Instance();
  // In the main game the reels spin with a copy of the real strips.
  d.m_vecMainFakeReel = d.m_vecMainGameReel;
  GlobalRes->m_WheelMgr->_setFreeFakeReel();
  // Picks a random starting place on a strip.
  const auto place = [](const std::vector<int8_t>& strip) { return Random::global().range(0, int32_t(strip.size())); };
  size_t i = 0;
  for (const Ref<GV_Reel>& reel : GlobalRes->m_WheelMgr->m_vecReel) {
    reel->m_vecFakeMainReelList = d.m_vecMainFakeReel.at(i).m_vecReelData;
    reel->m_iFakeMainReelIndex = place(reel->m_vecFakeMainReelList);
    reel->m_vecFakeFreeReelList = d.m_vecFreeFakeReel.at(i).m_vecReelData;
    reel->m_iFakeFreeReelIndex = place(reel->m_vecFakeFreeReelList);
    ++i;
  }
}

// Restores the bets the player had. Without a recovered base bet it takes 128, and a line bet that
// is no longer offered becomes the first of the range: with 1, 2 and 5 on offer, 3 becomes 1. The
// range must not be empty.
void GV_MainGame::setUpBets() {
  const GV_GameData& d = GV_GameData::Instance();
  const std::vector<int32_t>& lineBets = d.m_ThemeInfo.m_vecLineBetRange;
  const int32_t lineBet = d.m_recoverData.m_iCurLineBet, baseBet = d.m_recoverData.m_iCurBaseBet;
  pX_RatioCtrl::Instance().Ratio(d.m_ThemeInfo.m_iRatio);
  GlobalRes->m_SlotBar->SetBetLevel(lineBets);
  GlobalRes->m_SlotBarCover->SetBaseForce(baseBet ? baseBet : 128);
  const bool known = std::find(lineBets.begin(), lineBets.end(), lineBet) != lineBets.end();
  GlobalRes->m_SlotBar->SetBetForce(known ? lineBet : lineBets.at(0));

  // Read after SetBaseForce, so the active bar and the symbols match the restored base bet.
  const int32_t level = GlobalRes->m_SlotBarCover->GetNowBaseIndex();
  GlobalRes->m_ActiveMgr->SetActiveAndTopJp(level, true);
  GlobalRes->m_WheelMgr->SetActiveSymbol(level);
  GlobalRes->m_SlotBarCover->SetEventListener();
  // The player's buttons are connected after the restored bets have been set.
  GlobalRes->m_SlotBarCover->SetGoldNegaBtnCB({this, &GV_MainGame::onGoldSymPosiNegaBtnClick});
  GlobalRes->m_SlotBarCover->SetGoldPosiBtnCB({this, &GV_MainGame::onGoldSymPosiNegaBtnClick});
}

// Sets up two separate jackpots: the tree's boards with their own values and broadcasts, and the
// shared one, which is told this game's message numbers.
void GV_MainGame::setUpJackpots() {
  const GV_GameData& d = GV_GameData::Instance();
  // Forced, so the boards start at the server's values and don't roll up from zero.
  GlobalRes->m_jpBoardMgr->SetJpValues(d.m_JPInfomation.m_vecGravonaJPBoardValues, true);
  // The same callback that CanUpdate attaches again after an egg game.
  GV_Recv::Instance().cbBroadcastGVJpAck = {GlobalRes->m_jpBoardMgr.get(), &GV_JpBoardMgr::onBroadcastGVJpAck};
  pX_JpCtrlMgr& shared = pX_JpCtrlMgr::Instance();
  shared.InitProtocol(GV_Protocol::GV_U2G_JPGAME_START_REQ, GV_Protocol::GV_U2G_JPGAME_SPIN_REQ,
                      GV_Protocol::GV_U2G_JPGAME_SETTLE_REQ, GV_Protocol::GV_G2U_JPGAME_START_ACK,
                      GV_Protocol::GV_G2U_JPGAME_SPIN_ACK, GV_Protocol::GV_G2U_JPGAME_SETTLE_ACK,
                      GV_Protocol::GV_G2U_BROADCAST_JP_ACK);
  JpCtrl = shared.JpCtrl();
  // Without a controller the shared jackpot is simply left out.
  if (JpCtrl) JpCtrl->Init(GlobalRes->m_SlotBar, d.m_ThemeInfo.m_pjpLevel, d.m_JPInfomation.m_vecJPBoardValues);
}

// A free game that was interrupted goes on; jackpot games don't.
bool GV_MainGame::resumeFreeGame() {
  // Returns true if it has taken over the state; the caller must then not set INIT.
  GV_GameData& d = GV_GameData::Instance();
  const int32_t status = d.m_recoverData.m_iStatus;
  if (status != GV_Protocol::PLAYER_STATE_FREEGAME_START && status != GV_Protocol::PLAYER_STATE_FREEGAME) return false;
  GlobalRes->m_SlotBar->SetBetForce(d.m_recoverData.m_iCurLineBet);
  // The free game goes on with the total bet it was won with, as the server kept it.
  d.m_iPlayerTotalBet = d.m_recoverData.m_iCurTotalBet;
  GlobalRes->setSlotBtnStu(GV_GlobalRes::DISABLE);
  GlobalRes->m_MsgMgr->HideMsg();
  GlobalRes->m_MoreMsg->CloseMsgAndInit();
  GlobalRes->m_FreeGame->m_bIsRecovery = true;
  // In the START status the player has still to choose; in the other the choice was made and is
  // skipped. Both flags are set before EnterFree.
  GlobalRes->m_FreeGame->m_bisNoSelect = status == GV_Protocol::PLAYER_STATE_FREEGAME;
  GlobalRes->m_FreeGame->EnterFree();
  m_stu = CHK_FREE_END;
  return true;
}

// What the session reports while the game runs

void GV_MainGame::onRecvJoin() {
  _updUsrMoney(GV_Client::Money(), true);
  GlobalRes->m_TopBar->SetAllBtnsDisable(true);
}

void GV_MainGame::onMoneyAdded(int32_t, int32_t addMoney) { addToCredit(addMoney); }

void GV_MainGame::onLiveMoneyAdded(int32_t, int32_t addMoney) {
  TopViewModel::Instance().ShowMessageUI(
      TopViewModel::MessageUI_Priority::Critical, TopViewModel::MessageUI_BtnType::OnlyConfirm,
      text::format("LiveMoneyAdded : {0}", {addMoney}), {this, [this, addMoney] { addToCredit(addMoney); }});
}

void GV_MainGame::addToCredit(int32_t addMoney) {
  GlobalRes->m_TopBar->AddMoney(addMoney);
  checkMoney();
}

// Brings the round back to waiting for a join. Running routines are stopped, as they would go on
// changing a scene that is about to be set up anew.
void GV_MainGame::onReconnectNotify() {
  // Also drops a join flag from the old connection, so no strips are requested before the new
  // join.
  OnExitThemeCB();
  stopAll();
  m_bReelInfoAck = m_bFreeReelInfoAck = false;  // the new join tells where the player stands now
  m_stu = WAIT_JOIN_COMPLETE;
}

// Clears what must not outlast the session, on leaving as well as on a reconnect: the join flag
// and auto spin.
void GV_MainGame::OnExitThemeCB() {
  GV_GameData::Instance().m_bJoinLobbyComplete = false;
  GV_GameData::Instance().m_bIsAutoSpin = false;
}
