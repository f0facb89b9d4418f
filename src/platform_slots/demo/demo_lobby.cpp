/*
 * Plays one slot between the slot's agent and a bar of buttons. LobbyEnterGame hooks handlers into
 * the agent's event tables; its init events then build the bar and the win show in
 * OnInitUIAndAward and load the bet in OnInitFinish. From there the agent's output events move
 * m_state and set the status of the bar, while presses on the bar go back to the agent as input
 * events. A round runs from WaitForSpin through Spin and WaitForProcEnd to End, and a button that
 * comes in the wrong state is refused. ExitGameToLobby undoes the entry.
 */
#include "platform_slots/demo/demo_lobby.h"

#include "framework/game/show/slot_reward_manager_v2.h"
#include "platform_slots/demo/down_bar_ui.h"
#include "platform_slots/demo/slot_award_manager.h"
#include "platform_slots/lobby/slot_platform_lobby.h"

REGISTER_COMPONENT(VyrnSlotGame::Demo_SlotPlatformLobby)

namespace VyrnSlotGame {

using DemoBar = DownBarUICtrl::SlotStatus;
using DemoInput = SlotLobbyAgent::UiInputEvent;

void Demo_SlotPlatformLobby::onStart() {
  if (m_bIsAtGameScene && !PX_SlotPlatformLobby::IsInVyrnSlotGame()) LobbyEnterGame();
}

// May run twice, since onDestroy calls it too. The exchange empties m_SlotLobbyAgent before
// ExitGame, so that the agent is left once for an entry, and not at all when the game was never
// entered.
void Demo_SlotPlatformLobby::ExitGameToLobby(std::string lobbyScene) {
  m_state.set(Init);
  m_heard.clear();
  if (const auto agent = std::exchange(m_SlotLobbyAgent, nullptr)) agent->ExitGame();
  if (!lobbyScene.empty()) scene::load(lobbyScene);
}

void Demo_SlotPlatformLobby::LobbyEnterGame() {
  using Self = Demo_SlotPlatformLobby;
  using Proc = SlotLobbyAgent::ProcOutputEvent;
  using Ui = SlotLobbyAgent::UiOutputEvent;
  SlotLobbyAgent& agent = SlotLobbyAgent::Instance();
  m_SlotLobbyAgent = agent;
  agent.EnterGame();
  agent.OnInitEventDict = {{SlotLobbyAgent::InitEvent::OnInitUIAndAward, {this, &Self::OnInitUIAndAward}},
                           {SlotLobbyAgent::InitEvent::OnGameReady, {this, &Self::OnInitFinish}}};
  // After a press of the button the state is already Spin when the response comes. In a replay
  // nobody has pressed, so the step to Spin is made here, and WaitForProcEnd can follow it as in
  // any other round.
  agent.OnNetworkRespEventDict[SlotLobbyAgent::NetworkRespEvent::OnGetSpinCmdResp] = [this] {
    if (m_state.now() == WaitForSpin) OnSpin();  // of a replay
    m_state.GoNextState(WaitForProcEnd);
  };

  auto& steps = agent.OnProcOutputEventDict;
  steps[Proc::OnReadyToSpin] = [this] {
    if (m_state.GoNextState(WaitForSpin)) m_SlotDownBar->SetBtnsStatus(DemoBar::Idle);
  };
  steps[Proc::OnWaitForWheelStop] = [this] { m_SlotDownBar->SetBtnsStatus(DemoBar::WaitForStop); };
  steps[Proc::OnShowWinEffectProc] = {this, &Self::OnShowWinEffectProc};
  // The agent is sent on to its next process only when the state accepts the step to End.
  steps[Proc::OnProcessFinished] = [this, &agent] {
    if (m_state.GoNextState(End)) agent.EnterProcEvent(SlotLobbyAgent::ProcInputEvent::ToSlotGameNextProcess);
  };
  steps[Proc::OnEnterSpGame] = [this] {
    m_SlotDownBar->enterFreeGameTip->setActive(true);
    m_SlotDownBar->SetBtnsStatus(DemoBar::EnterFeverGame);
  };
  // Only noted here: OnInitFinish takes the flag, clears it, and starts in WaitForProcEnd instead
  // of InitFinish.
  steps[Proc::OnStartGameRecover] = [this] { m_resumes = true; };
  steps[Proc::OnGameError] = [&agent] { log::write(log::Failure, enumName(agent.InGameErrorCode)); };

  auto& shows = agent.OnUiOutputEventDict;
  shows[Ui::OnActiveFreeGameBar] = [this, &agent] { m_SlotDownBar->freeGameBar->setActive(agent.IsActiveFreeGameBar); };
  shows[Ui::OnShowFreeGameBarSpinTimes] = [this, &agent] {
    m_SlotDownBar->SetBtnsStatus(DemoBar::Spinning);
    m_SlotDownBar->SetFreeGameTimes(agent.FreeGameTimesNow, agent.FreeGameTimesTotal);
  };
  shows[Ui::OnShowWinAnim] = [this, &agent] {
    m_SlotDownBar->SetWinWithoutResetToZero(agent.WinAnimVal, agent.WinAnimRollSeconds);
  };
  shows[Ui::OnShowWinAnimFromZeroEvent] = [this, &agent] {
    m_SlotDownBar->SetWin(agent.WinAnimVal, agent.WinAnimRollSeconds);
  };
  // Both ways of showing a win end in OnWinEffectFinish: this static event for a SlotAwardManager
  // in the scene, and the callback given to SetRewardEndCB for the common show.
  m_heard.add(SlotAwardManager::s_FinishEvent, {this, &Self::OnWinEffectFinish});
}

// The handlers that LobbyEnterGame has set use m_SlotDownBar without asking whether it is there,
// so this has to run before the first of them that touches the bar.
void Demo_SlotPlatformLobby::OnInitUIAndAward() {
  SlotLobbyAgent& agent = *m_SlotLobbyAgent;
  PX_SlotPlatformLobby::PX_ScreenOrientation(m_bInGameIsLandScape);
  m_SlotDownBar =
      scene::use(m_bInGameIsLandScape ? "platform_slots/demo_bar" : "platform_slots/demo_bar_upright", agent.BarRootObj)
          .get<DownBarUICtrl>();
  m_SlotAwardMgr = scene::use("common/win_show", agent.AwardRootObj).get<Common_SlotRewardManager_V2>();
  m_SlotAwardMgr->SetRewardEndCB({this, &Demo_SlotPlatformLobby::OnWinEffectFinish});

  DownBarUICtrl& bar = *m_SlotDownBar;
  bar.Init();
  bar.autoSpinMenu->Init(true, {{10}, {25}, {50}, {100}, {AutoSpinMenu::kEndless}});
  bar.OnSpinClick.add({this, &Demo_SlotPlatformLobby::OnClickSpinBtn});
  // The agent hears of the skip even when the common show is not running, because the win may be
  // on a SlotAwardManager of the scene instead.
  bar.OnSkipClick.add({this, [this, &agent] {
    if (!m_SlotAwardMgr->IsRewardEnd()) m_SlotAwardMgr->Immediately_ShowEnd();
    agent.EnterUiEvent(DemoInput::SkipAward);
  }});
  bar.OnStopClick.add({this, [&agent] { agent.EnterUiEvent(DemoInput::StopWheel); }});
  bar.OnInfoClick.add({this, [&agent] { agent.EnterUiEvent(DemoInput::OpenInfo); }});
  bar.OnChangeBetClick.add({this, [this, &agent] {
    if (!m_state.allows(agent.IsCanChangeBet && m_state.now() == WaitForSpin, "OnClickChangeBetBtn")) return;
    // The agent's bet fields are filled before the event, so that whoever handles ChangeBet reads
    // the new bet.
    tellTheBet();
    agent.EnterUiEvent(DemoInput::ChangeBet);
  }});
  bar.OnStartClick.add({this, [this, &agent] {
    if (m_state.allows(m_state.now() == WaitForProcEnd, "OnClickStartBtn")) agent.EnterUiEvent(DemoInput::StartSpGame);
  }});
  bar.OnFastClick.add({this, [&agent](bool on) {
    agent.IsFastSpinMode = on;
    agent.EnterUiEvent(DemoInput::SetFastSpin);
  }});
  // Switching on makes the first spin at once. The later ones are pressed by the bar itself, each
  // time it is set to Idle.
  bar.OnAutoSpinClick.add({this, [this, &agent](bool on) {
    agent.IsAutoSpinMode = on;
    agent.EnterUiEvent(DemoInput::SetAutoSpin);
    if (on) OnClickSpinBtn();
  }});
}

// Reads SlotBetInfo, which is empty until InitBet has run; OnInitFinish therefore calls InitBet
// first.
void Demo_SlotPlatformLobby::tellTheBet() {
  const BetInfo& bets = *m_SlotDownBar->SlotBetInfo;
  m_SlotLobbyAgent->LinesOrCostVal = bets.CurCost;
  m_SlotLobbyAgent->BetVal = bets.GetCurrentBet().LineBet;
  m_SlotLobbyAgent->BetId = bets.GetCurrentBet().BetID;
}

void Demo_SlotPlatformLobby::OnInitFinish() {
  m_state.set(std::exchange(m_resumes, false) ? WaitForProcEnd : InitFinish);
  m_SlotDownBar->InitBet(BetInfo(m_SlotLobbyAgent->StartGameRespJson["data"]));
  tellTheBet();
  m_SlotLobbyAgent->EnterProcEvent(SlotLobbyAgent::ProcInputEvent::InitBet);
  m_SlotLobbyAgent->EnterUiEvent(DemoInput::ChangeBet);
}

void Demo_SlotPlatformLobby::OnSpin() {
  if (m_state.GoNextState(Spin)) m_SlotDownBar->SetBtnsStatus(DemoBar::Spinning);
}

// The state moves to Spin before the agent hears the press. A response that came back within
// EnterUiEvent would then find Spin, and not be taken for a replay.
void Demo_SlotPlatformLobby::OnClickSpinBtn() {
  OnSpin();
  m_SlotLobbyAgent->EnterUiEvent(DemoInput::Spin);
}

// A scene with a SlotAwardManager shows its wins with that. Without one, each gets the largest show there is.
void Demo_SlotPlatformLobby::OnShowWinEffectProc() {
  // The common show is given this fixed amount whatever was won; the award data goes only to a
  // SlotAwardManager.
  constexpr int32_t kShownWin = 100000;
  m_SlotDownBar->SetBtnsStatus(DemoBar::Awarding);
  if (const auto own = scene::one<SlotAwardManager>()) return own->PlayEffect(m_SlotLobbyAgent->AwardData);
  m_SlotAwardMgr->RewardShowWin(kShownWin, Common_SlotRewardManager_V2::SuperWin_Start, true, true);
}

}  // namespace VyrnSlotGame
