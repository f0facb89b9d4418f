#pragma once

#include "platform_slots/client/slot_lobby_agent.h"
#include "platform_slots/lobby/state_cycle.h"

class Common_SlotRewardManager_V2;
class DownBarUICtrl;

namespace VyrnSlotGame {

// Plays a slot whose scene was opened without the application: no account and no credit, a bar of its own, and the
// configuration of the scene's SlotGame. It stands before that and the host in the scene, and keeps still when the
// lobby has opened it.
class Demo_SlotPlatformLobby : public Component {
 public:
  ENUM(State, int32_t, Init, InitFinish, WaitForSpin, Spin, WaitForProcEnd, End)

  void LobbyEnterGame();
  void ExitGameToLobby(std::string lobbyScene);  // "": no other scene

  bool m_bIsAtGameScene = true, m_bInGameIsLandScape = true;
  FIELDS(m_bIsAtGameScene, m_bInGameIsLandScape)
  METHODS(ExitGameToLobby)

 protected:
  void onStart() override;
  void onDestroy() override { ExitGameToLobby(""); }

 private:
  void OnInitUIAndAward();
  void OnInitFinish();
  void OnSpin();
  void OnClickSpinBtn();
  void OnShowWinEffectProc();
  void OnWinEffectFinish() { m_SlotLobbyAgent->EnterProcEvent(SlotLobbyAgent::ProcInputEvent::WinEffectFinish); }
  void tellTheBet();

  Ref<SlotLobbyAgent> m_SlotLobbyAgent;
  Ref<Common_SlotRewardManager_V2> m_SlotAwardMgr;
  Ref<DownBarUICtrl> m_SlotDownBar;
  StateCycle<State> m_state;
  bool m_resumes = false;
  QEB_GAME_EX::Subscriptions m_heard;
};

}  // namespace VyrnSlotGame
