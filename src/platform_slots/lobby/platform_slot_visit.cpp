#include "platform_slots/lobby/platform_slot_visit.h"

#include <algorithm>

#include "app/main/game_app.h"
#include "app/sound/sound_manager.h"
#include "app/text/localization_system.h"
#include "app/top/top_view_model.h"
#include "app/version.h"
#include "entry/loading/loading_bar.h"
#include "framework/game/bars/extra_bet.h"
#include "framework/game/core/ratio_ctrl.h"
#include "framework/game/downbar/game_down_bar.h"
#include "framework/game/downbar/game_down_bar_msg_mgr.h"
#include "framework/game/platform/vyrn_lobby_system.h"
#include "framework/game/show/slot_reward_manager_v2.h"
#include "lobby/bars/lobby_top_bar.h"
#include "net/client/user_client.h"
#include "platform_slots/award/award_controller.h"
#include "platform_slots/award/frame_controller.h"
#include "platform_slots/core/slot_audio_manager.h"
#include "platform_slots/lobby/slot_platform_lobby.h"
#include "session/core/credit.h"
#include "session/network/client_network.h"

namespace VyrnSlotGame {
namespace {

using Input = SlotLobbyAgent::UiInputEvent;
using Process = SlotLobbyAgent::ProcInputEvent;

int32_t forTheBar(int64_t amount) { return int32_t(std::clamp<int64_t>(amount, 0, INT32_MAX)); }

}  // namespace

// --- entering

void PlatformSlotVisit::enter(const GameIconData& game, const SlotGameConfig& config) {
  ClientNetwork::joinedGame(game.GetGameID(), 0);  // no game of the session's is joined
  pX_RatioCtrl::Instance().Ratio(1);               // the platform counts in cents
  m_bInGameIsLandscape = game.GetVyrnGameIsLandscape();
  m_bVyrnIsEveryFreeGameShowReward = game.GetVyrnGamemIsEveryFreeGameShowReward();
  m_SlotLobbyAgent = Agent::Instance();
  m_SlotLobbyAgent->SlotGameConfig = config;
  m_SlotLobbyAgent->EnterGame();
  BindLobbyAgentEvent();

  const Callback<void()> show{this, [this] {
    if (m_state.now() == WaitForSpin) showMoney();
  }};
  if (ClientNetwork::IsInstanceExist()) m_heard.add(ClientNetwork::Instance().creditChanged, show);
  m_ownCredit.corrected = show;
  Purse::local = {this, &PlatformSlotVisit::money};
  m_ownCredit.ask = {this, &PlatformSlotVisit::askForBalance};
}

void PlatformSlotVisit::onUpdate() {
  m_answer.isOver();  // never: the request itself ends
  m_ownCredit.update();
}

void PlatformSlotVisit::onDestroy() {
  m_heard.clear();
  if (m_SlotLobbyAgent) m_SlotLobbyAgent->ExitGame();
}

void PlatformSlotVisit::BindLobbyAgentEvent() {
  using Self = PlatformSlotVisit;
  using Proc = Agent::ProcOutputEvent;
  using Ui = Agent::UiOutputEvent;
  using Reply = Agent::NetworkRespEvent;
  Agent& agent = *m_SlotLobbyAgent;
  agent.OnInitEventDict = {{Agent::InitEvent::OnInitUIAndAward, {this, &Self::OnInitUIAndAward}},
                           {Agent::InitEvent::OnGameReady, {this, &Self::OnGameIsReady}}};

  auto& steps = agent.OnProcOutputEventDict;
  steps[Proc::OnReadyToSpin] = [this] {
    OnClickSoundBtn();
    if (m_state.GoNextState(WaitForSpin)) OnWaitForSpin();
  };
  steps[Proc::OnWaitForWheelStop] = [this, &agent] {
    agent.IsFastSpinMode ? agent.EnterUiEvent(Input::StopWheel) : setButtons(Buttons::WAIT_TO_STOP);
  };
  steps[Proc::OnWheelAllStop] = [this] { setButtons(Buttons::DISABLE); };
  steps[Proc::OnShowWinEffectProc] = {this, &Self::OnShowWinEffectProc};
  steps[Proc::OnProcessFinished] = {this, &Self::OnProcessFinished};
  steps[Proc::OnEnterSpGame] = {this, &Self::OnEnterSpGame};
  steps[Proc::OnSpGameEnded] = {this, &Self::OnSpGameEnded};
  steps[Proc::OnStartGameRecover] = [this] { m_bIsInStartGameRecovery = true; };
  steps[Proc::OnGameError] = {this, &Self::OnGameError};

  auto& shows = agent.OnUiOutputEventDict;
  shows[Ui::OnShowFreeGameBarSpinTimes] = {this, &Self::OnShowFreeGameBarSpinTimes};
  shows[Ui::OnShowWinAnimFromZeroEvent] = shows[Ui::OnShowWinAnim] = {this, &Self::OnShowWinAnim};
  shows[Ui::OnSwitchCanSpin] = [this, &agent] { m_SlotDownBar->SetSpinBtnDisable(!agent.IsCanSpin); };
  shows[Ui::OnBlockInput] = [this] {
    setButtons(Buttons::DISABLE);
    m_SlotTopBar->SetAllBtnsDisable(true);
  };

  auto& replies = agent.OnNetworkRespEventDict;
  replies[Reply::OnGetStartGameCmdResp] = {this, &Self::OnStartGameCmdResp};
  replies[Reply::OnGetSpinCmdResp] = [this](const Json& reply) {
    if (m_state.now() == WaitForSpin) OnSpin();  // of a replay
    takeBalance(reply);
    m_state.GoNextState(WaitForProcEnd);
  };
  replies[Reply::OnGetNextFeverCmdResp] = [this](const Json& reply) {
    takeBalance(reply);
    Sg_State = reply["data"].has("sg_state") ? QEB_GAME_EX::wholeOf(reply["data"]["sg_state"]) : -1;
  };
  for (const auto command : {Agent::NetworkSendEvent::SpinCmd, Agent::NetworkSendEvent::NextFeverCmd})
    agent.SetCustomNetworkSendFunc(command, {this, &Self::OnSendCustomSpinCmd});
}

void PlatformSlotVisit::OnInitUIAndAward() {
  Agent& agent = *m_SlotLobbyAgent;
  PX_SlotPlatformLobby::PX_ScreenOrientation(m_bInGameIsLandscape);
  const std::string held = m_bInGameIsLandscape ? "" : "_upright";
  m_SlotDownBar = scene::use("common/down_bar" + held, agent.BarRootObj).get<PX_U_GameDownBar>();
  m_SlotTopBar = scene::use("platform_slots/top_bar" + held, agent.BarRootObj).get<Lobby_TopBar>();
  m_SlotAwardMgr = scene::use("common/win_show", agent.AwardRootObj).get<Common_SlotRewardManager_V2>();
  m_ExtraBetPannel = scene::use("common/extra_bet_panel", agent.BarRootObj).get<PX_U_ExtraBetPanelCtrl>();

  PX_U_GameDownBar& bar = *m_SlotDownBar;
  bar.SetButtonType(PX_U_GameDownBar::Slot_OnlyTotalPlayInBetArea, forTheBar(money()));
  Buttons::Instance().SetGameDownBar(bar);
  setButtons(Buttons::DISABLE);
  bar.AddSpinBtnClickedCB({this, &PlatformSlotVisit::OnClickSpinBtn});
  bar.AddStopBtnClickedCB({this, [&agent] { agent.EnterUiEvent(Input::StopWheel); }});
  bar.AddStartBtnClickedCB({this, &PlatformSlotVisit::OnClickStartBtn});
  bar.AddPositiveBtnClickedCB({this, &PlatformSlotVisit::OnClickChangeBetBtn});
  bar.AddNegativeBtnClickedCB({this, &PlatformSlotVisit::OnClickChangeBetBtn});
  bar.AddChangeAutoSpinStateCB({this, &PlatformSlotVisit::OnClickAutoSpinBtn});
  bar.AddSkipBtnClickedCB({this, [this, &agent] {
    if (!m_state.allows(agent.IsCanSkipAward, "OnClickSkipBtn")) return;
    agent.EnterUiEvent(Input::SkipAward);
    setButtons(Buttons::DISABLE);
  }});
  bar.AddTakeBtnClickedCB({this, [this] {
    if (!m_bVyrnIsEveryFreeGameShowReward) m_SlotAwardMgr->object().get<Common_SlotRewardEvent>()->VyrnSlotRewardEnd();
  }});
  bar.AddFastBtnClickedCB({this, [&bar, &agent] {
    agent.IsFastSpinMode = bar.isFastMode();
    agent.EnterUiEvent(Input::SetFastSpin);
  }});

  m_SlotTopBar->SetInfoBtnClickedCB({this, [&agent] { agent.EnterUiEvent(Input::OpenInfo); }});
  m_SlotTopBar->SetHomeBtnClickedCB({this, [] { PX_SlotPlatformLobby::Instance().CheckAndExitVyrnGame(); }});
  m_SlotTopBar->SetSoundBtnClickedCB({this, &PlatformSlotVisit::OnClickSoundBtn});
  m_SlotAwardMgr->SetRewardEndCB({this, [&agent] { agent.EnterProcEvent(Process::WinEffectFinish); }});
  m_heard.add(QEB_GAME_EX::AwardControllerEx::s_ShowCustomStartAward,
              {m_SlotDownBar.get(), &PX_U_GameDownBar::SetWinMoneyNow});
  m_heard.provide(QEB_GAME_EX::Plexa_FrameControllerEx::m_cbPlatformSingleLineInfomation,
                  [this](std::string win, int32_t line) {  // above the total
    SetDownBarMsg(text::format(LocalizationSystem::GetLocalizedValue(line == -1 ? "id_strip_scatter" : "id_strip_line"),
                               {win, line}));
  });
  if (!plexaslib::VersionEx::IS_RELEASE_VERSION) createCheatPanel();
}

void PlatformSlotVisit::OnStartGameCmdResp(const Json& reply) {
  const Json state = reply["data"]["game_state"];
  m_PlayerBetData = PlexaPlayerBetData::from(reply["data"]);
  m_state.set(Init);  // a restart sets everything up anew, too
  cur_BetVal = 0;
  Sg_State = state.has("sg_state") ? QEB_GAME_EX::wholeOf(state["sg_state"]) : -1;
  tellAgentTheBet();
}

void PlatformSlotVisit::tellAgentTheBet() {
  m_SlotLobbyAgent->LinesOrCostVal = m_PlayerBetData.m_iNowLinesOrCosts;
  m_SlotLobbyAgent->BetVal = m_SlotLobbyAgent->BetId = m_PlayerBetData.m_iNowBetVal;
}

void PlatformSlotVisit::tellGameTheBet() {
  cur_BetVal = m_PlayerBetData.m_iNowBetVal;
  tellAgentTheBet();
  m_SlotLobbyAgent->EnterUiEvent(Input::ChangeBet);
}

void PlatformSlotVisit::OnGameIsReady() {
  m_SlotLobbyAgent->EnterProcEvent(Process::InitComplete);
  if (!m_state.GoNextState(InitFinish)) return;
  credit().doubt();  // an earlier visit may have lost the answer to a spin
  const PlexaPlayerBetData& bets = m_PlayerBetData;
  m_SlotDownBar->InitLineAndBase(bets.m_bIsLinesGame ? bets.m_iMaxLinesOrCosts : 1,
                                 bets.m_bIsLinesGame ? 1 : bets.m_iMaxLinesOrCosts);
  m_SlotDownBar->SetBetLevel(bets.m_iBetRangeList);
  m_SlotDownBar->SetBetForce(bets.m_iNowBetVal);
  m_SlotLobbyAgent->EnterProcEvent(Process::InitBet);
  setUpExtraBet();
  PX_SlotPlatformLobby::ReSizeResolution();
  plexaslib::SoundManager::Instance().FadeOutMusic(0.25f);
  TopViewModel::Instance().close(LocalizationSystem::GetLocalizedValue("id_GameIsDownloading"));
  GameApp::SetGameReady();

  if (!std::exchange(m_bIsInStartGameRecovery, false)) return;
  m_bRecoveryClearFreeWinMessage = true;
  m_SlotTopBar->purse.begin();
  tellGameTheBet();
  m_state.set(WaitForProcEnd);
  OnClickSoundBtn();
  setButtons(Buttons::DISABLE);
}

// --- a spin

void PlatformSlotVisit::setButtons(Buttons::Status status) {
  m_buttons = status;
  if (status == Buttons::WAIT_TO_SPIN) m_SlotTopBar->SetAllBtnsDisable(m_SlotLobbyAgent->IsAutoSpinMode);
  Buttons::Instance().SetBtnState(status, m_SlotLobbyAgent->IsAutoSpinMode && status != Buttons::SHOW_FREE_TIME);
}

void PlatformSlotVisit::OnWaitForSpin() {
  m_SlotDownBar->SetSpinState(SpinBar::State_SpinFinish);  // lowers a bet that the money no longer covers
  setButtons(Buttons::WAIT_TO_SPIN);
  if (m_SlotDownBar->GetNowBet() != cur_BetVal) OnClickChangeBetBtn();
  m_SlotTopBar->purse.end();
}

void PlatformSlotVisit::OnClickChangeBetBtn() {
  if (!m_state.allows(m_state.now() == WaitForSpin, "OnClickChangeBetBtn")) return;
  if (!std::exchange(m_bRecoveryClearFreeWinMessage, false)) m_SlotDownBar->SetWinMoneyNow(0);
  m_SlotDownBar->MsgMgr->CloseMsg();
  QEB_GAME_EX::audio::once("ChangeBet");
  m_PlayerBetData.m_iNowBetVal = m_SlotDownBar->GetNowBet();
  m_PlayerBetData.m_iNowLinesOrCosts = m_PlayerBetData.m_iMaxLinesOrCosts;
  tellGameTheBet();
}

void PlatformSlotVisit::OnClickSpinBtn() {
  Agent& agent = *m_SlotLobbyAgent;
  if (agent.IsCanStopWheel) {
    setButtons(Buttons::DISABLE);
    return agent.EnterUiEvent(Input::StopWheel);
  }
  if (!m_state.allows(agent.IsCanSpin, "OnClickSpinBtn")) return;
  if (m_SlotDownBar->GetNowBet() != cur_BetVal) OnClickChangeBetBtn();
  if (money() > PlayerBalanceUpperlimit || money() < m_PlayerBetData.totalBet()) {
    TopViewModel::Tell(LocalizationSystem::GetLocalizedValue(money() > PlayerBalanceUpperlimit ? "id_platform_too_rich"
                                                                                               : "id_platform_poor"));
    m_SlotDownBar->uncountBet();
    if (agent.IsAutoSpinMode) m_SlotDownBar->OnAutoSpinBtnClicked();
    return invoke({this, &PlatformSlotVisit::OnWaitForSpin}, 0);  // the bar takes the press for a spin
  }
  setButtons(Buttons::DISABLE);
  m_SlotDownBar->SetWinMoneyNow(0);
  agent.EnterUiEvent(Input::Spin);
}

void PlatformSlotVisit::OnSpin() {
  setButtons(Buttons::DISABLE);
  m_SlotTopBar->SetAllBtnsDisable(true);
  m_SlotDownBar->MsgMgr->CloseMsg();
  QEB_GAME_EX::Plexa_FrameControllerEx::FrameLightOffCB();
  m_state.GoNextState(Spin);
}

Json PlatformSlotVisit::OnSendCustomSpinCmd() {
  m_answer.await(Patience::kNever);
  m_askedAt = credit().moment();
  m_SlotTopBar->purse.begin();
  if (!m_SlotLobbyAgent->IsInSpecialGame) {
    m_SlotTopBar->purse.stake(m_PlayerBetData.totalBet());
    OnSpin();
  } else if (b_IsFreeGameEveryNextFeverNoWin) {
    m_iSlotCheatKey = PX_VyrnSlotCheatKeyData::kNoWin;
  }
  return Json::object()
      .set("game_id", m_SlotLobbyAgent->SlotGameConfig->GameId)
      .set("bet_value", m_PlayerBetData.m_iNowBetVal)
      .set("bet_lines_or_ways", m_PlayerBetData.m_iNowLinesOrCosts)
      .set("dev_mode", std::exchange(m_iSlotCheatKey, 0))
      .set("extra_bet", m_PlayerBetData.m_IsUseExtraBet);
}

void PlatformSlotVisit::OnProcessFinished() {
  if (!m_state.GoNextState(CheckEvent) || !m_state.GoNextState(End)) return;
  showMoney();
  m_SlotLobbyAgent->EnterProcEvent(Process::ToSlotGameNextProcess);
}

void PlatformSlotVisit::OnClickStartBtn() {
  if (!m_state.allows(m_state.now() == WaitForProcEnd, "OnClickStartBtn")) return;
  cancelInvoke({this, &PlatformSlotVisit::OnClickStartBtn});
  setButtons(Buttons::DISABLE);
  m_SlotLobbyAgent->EnterUiEvent(Input::StartSpGame);
}

void PlatformSlotVisit::OnClickAutoSpinBtn(bool isOn) {
  if (isOn && !IsRewardEnd()) return;
  m_SlotLobbyAgent->IsAutoSpinMode = isOn;
  m_SlotLobbyAgent->EnterUiEvent(Input::SetAutoSpin);
  setButtons(m_buttons);  // the bar spins in its next frame
}

void PlatformSlotVisit::OnClickSoundBtn() {
  m_SlotLobbyAgent->SoundVolumeVal = plexaslib::SoundManager::Instance().GetSoundIsMute() ? 0 : 1;
  m_SlotLobbyAgent->EnterUiEvent(Input::SetSoundVolume);
}

// --- the credit

Va2::User::Credit& PlatformSlotVisit::credit() {
  const auto user = GameApp::user();
  return user ? user->credit() : m_ownCredit;
}

void PlatformSlotVisit::askForBalance(uint32_t moment) {
  const auto lobby = PX_VyrnLobbySystem::Instance().System();
  if (lobby)
    lobby->SendGetAssest({this,
                          [this, moment](const Json& reply) {
      if (reply.has("Asset")) m_ownCredit.answered(moment, reply["Asset"].whole());
    }},
                         {});
}

void PlatformSlotVisit::takeBalance(const Json& reply) {
  if (!m_answer.isOn()) return;
  m_answer.stop();
  LoadingBar::goesOn();
  if (!reply["data"].has("balance")) return;
  const int64_t fromElsewhere = credit().added;  // what this game has charged and paid is not
  credit().answered(m_askedAt, reply["data"]["balance"].whole());
  credit().added = fromElsewhere;
  m_SlotTopBar->purse.charged();
}

void PlatformSlotVisit::showMoney() {
  m_SlotTopBar->purse.end();
  m_SlotDownBar->SetMoney(forTheBar(money()));
}

}  // namespace VyrnSlotGame
