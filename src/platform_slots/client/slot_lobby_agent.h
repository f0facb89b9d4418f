#pragma once

#include <map>
#include <optional>

#include "platform_slots/client/slot_api.h"
#include "platform_slots/core/subscriptions.h"
#include "vyrn/base/lobby_agent.h"

namespace VyrnSlotGame {

// Through it a lobby plays a slot of the platform. The lobby sets the configuration, enters, binds its handlers in the
// four tables and sends input events, which carry the values that it has set; a handler reads what its event has
// brought from the members below.
class SlotLobbyAgent : public VyrnGame::BaseLobbyAgent<SlotLobbyAgent> {
 public:
  // clang-format off
#define AGENT_EVENTS(Name, ...) \
  enum class Name : int32_t { __VA_ARGS__ }; \
  friend constexpr std::string_view enumNames(Name) { return #__VA_ARGS__; }
  // clang-format on
  AGENT_EVENTS(InitEvent, OnSceneReady, OnInitUIAndAward, OnSlotMachineReady, OnGameReady)
  AGENT_EVENTS(NetworkSendEvent, StartGameCmd, SpinCmd, NextFeverCmd, InGameJpCmd)
  AGENT_EVENTS(NetworkRespEvent, OnGetStartGameCmdResp, OnGetSpinCmdResp, OnGetNextFeverCmdResp, OnGetInGameJpCmdResp)
  AGENT_EVENTS(ProcInputEvent, InitDownBarInfo, InitBet, InitComplete, SetGameTiming, RestartGame,
               ToSlotGameNextProcess, WinEffectFinish, ErrorAccepted)
  AGENT_EVENTS(ProcOutputEvent, OnStartGameRecover, OnReadyToSpin, OnWaitForWheelStop, OnWheelAllStop, OnShowAwardStart,
               OnShowWinEffectProc, OnShowAwardFinished, OnEnterSpGame, OnSpGameStarted, OnSpGameEnded,
               OnProcessFinished, OnGameError)
  AGENT_EVENTS(UiInputEvent, Spin, StartSpGame, ChangeBet, StopWheel, SkipAward, SpeedUpAward, OpenInfo, SetFastSpin,
               SetAutoSpin, SetExtraBet, SetSoundVolume)
  AGENT_EVENTS(UiOutputEvent, OnActiveDownBar, OnSwitchCanSpin, OnSwitchCanChangeBet, OnSwitchCanSetExtraBet,
               OnSwitchCanStopWheel, OnSwitchCanSkipAward, OnSwitchCanSpeedUp, OnBlockInput, OnActiveFreeGameBar,
               OnShowFreeGameBarSpinTimes, OnShowFreeGameBarText, OnShowCustomFreeGameBar, OnShowWinAnim,
               OnShowWinAnimFromZeroEvent, OnInitExtraBetStatus, OnGameClickToOpenExtraBet)
#undef AGENT_EVENTS

  void EnterProcEvent(ProcInputEvent);
  void EnterUiEvent(UiInputEvent);
  void SetCustomNetworkSendFunc(NetworkSendEvent, Callback<Json()>);  // the whole data of that command

  std::map<InitEvent, Callback<void()>> OnInitEventDict;
  std::map<NetworkRespEvent, Callback<void(const Json&)>> OnNetworkRespEventDict;
  std::map<ProcOutputEvent, Callback<void()>>
      OnProcOutputEventDict;  // an empty one for OnProcessFinished goes on at once
  std::map<UiOutputEvent, Callback<void()>> OnUiOutputEventDict;

  // The lobby's. Without a configuration the game runs on that of its scene, and completes its start by itself.
  std::optional<VyrnSlotGame::SlotGameConfig> SlotGameConfig;
  VyrnSlotGame::SlotGameTiming SlotGameTiming;
  std::string DownBarName;
  Vec3 BarCoinPos, BarSpinBtnPos, BarTotalBetPos;
  int32_t BarWtkDepth = 0, LinesOrCostVal = 0, BetId = 0;
  double BetVal = 0;
  float SoundVolumeVal = 0, ExtraBetVal = 0;
  bool IsFastSpinMode = false, IsAutoSpinMode = false, IsExtraBetSpinOn = false;

  // The game's.
  Ref<Object> BarRootObj, CustomRootObj, AwardRootObj;
  Json StartGameRespJson, SpinRespJson, NextFeverRespJson, InGameJpRespJson;
  bool IsActiveDownBar = false, IsCanSpin = false, IsCanChangeBet = false, IsCanSetExtraBet = false,
       IsCanStopWheel = false, IsCanSkipAward = false, IsCanSpeedUp = false, IsActiveFreeGameBar = false,
       IsWinInThisSpin = false, IsInSpecialGame = false;
  int32_t FreeGameTimesNow = 0, FreeGameTimesTotal = 0;
  std::string FreeGameBarText;
  double WinAnimVal = 0;
  float WinAnimRollSeconds = 0;
  QEB_GAME_EX::WinType AwardWinType = QEB_GAME_EX::WinType::NoWin;
  QEB_GAME_EX::AwardData AwardData;
  ErrorCode InGameErrorCode = ErrorCode::Network_LoginFail;
  ErrorDetail InGameErrorObj;

 protected:
  void OnEnterGame() override;
  void OnExitGame() override;

 private:
  void raise(InitEvent);
  void raise(ProcOutputEvent);
  void raise(UiOutputEvent);
  template <class E, class... A, class... Member>
  void bind(Event<A...>& hook, E event, Member&... stores);

  QEB_GAME_EX::Subscriptions m_heard;
};

}  // namespace VyrnSlotGame
