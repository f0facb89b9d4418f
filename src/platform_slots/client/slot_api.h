#pragma once

#include "platform_slots/client/slot_game_config.h"
#include "platform_slots/core/slot_game_ex.h"
#include "vyrn/base/singleton.h"
#include "vyrn/http/http_system.h"

namespace VyrnSlotGame {

class SlotGame;

enum class SpinRespProcess : int32_t { ShowResult, SendNextSpinCmd, Wait };

// What a slot tells the lobby's side, and asks of it. Nobody has to listen or answer.
struct SlotHooks {
  struct CmdHooks {
    Callback<Json()> set, add;       // the whole request's data; or, without that, its member "custom"
    Callback<Json(Json)> recombine;  // the reply to be used instead
    Event<const Json&> received;     // a usable reply, before the game gets it
  };
  CmdHooks StartGameCmd, SpinCmd, NextFeverCmd, InGameJpCmd;
  Callback<SpinRespProcess()> OnSetSpinRespProcessFunc;

  Callback<SlotGameConfig()> OnInitGameConfig;
  Event<Ref<Object>, Ref<Object>, Ref<Object>> OnInitUIAndAwardEvent;  // roots: of bars, of other UI, of wins
  Event<> OnSceneReadyEvent, OnSlotMachineReadyEvent, OnStartGameRecoverEvent, OnReplayInitReadyEvent,
      OnReplayFinishedEvent;
  Event<const Json&> OnReceiveStartGameDataEvent, OnInitBetEvent, OnGameReadyEvent, OnWaitForWheelStopEvent;
  Event<> OnReadyToSpinEvent, OnWheelAllStopEvent, OnEnterSpGameEvent, OnSpGameStartedEvent, OnSpGameEndedEvent;
  Event<> OnProcessFinishedEvent;  // who listens calls ToNextProcess
  Event<QEB_GAME_EX::WinType> OnShowAwardStartEvent;
  Event<bool> OnShowAwardFinishedEvent;

  Event<bool, bool> OnActiveDownBarEvent;  // shown, moving
  Event<bool> OnActiveStartBtnEvent, OnSwitchCanSpinEvent, OnSwitchCanChangeBetEvent, OnSwitchCanSetExtraBetEvent,
      OnSwitchCanStopWheelEvent, OnSwitchCanSkipAwardEvent, OnSwitchCanSpeedUpEvent, OnSwitchCanStartEvent,
      OnActiveFreeGameBarEvent, OnInitExtraBetStatusEvent;
  Event<> OnBlockInputEvent, OnGameClickToOpenExtraBetEvent;
  Event<int32_t, int32_t> OnShowFreeGameBarSpinTimesEvent;
  Event<std::string> OnShowFreeGameBarTextEvent;
  Event<std::string, int32_t> OnShowCustomFreeGameBarEvent;
  Event<double, float> OnShowWinAnimEvent, OnShowWinAnimFromZeroEvent;
  Callback<Vec2()> OnGetExtraBetPosFunc;
  Callback<bool()> OnGetExtraBetStatusFunc;

  Event<bool> OnEnableSpGameWinSoundLoopEvent, OnSetWinEffectToSpWinStatusEvent;
  Event<> OnResetWinEffectEvent;
  Event<const QEB_GAME_EX::AwardData&> OnShowWinEffectEvent;  // who listens calls WinEffectFinish
  Event<double> OnBetEvent;
  Event<double, double> OnWinEvent;  // this win, the total

  Event<> OnInfoPageOpenEvent, OnInfoPageClosedEvent, OnInGamePopupOneOpenedEvent, OnInGamePopupAllClosedEvent;
  Callback<Ref<Object>(int32_t, bool)> OnGetWinnerListGobjFunc;
  Event<std::string, std::string> OnSavePlayerPrefsDataEvent;
  Callback<std::string(std::string)> OnGetPlayerPrefsDataFunc;

  using Command = Vyrn::VyrnBaseHttpSystem::Command;
  Event<ErrorCode, const ErrorDetail&> OnErrorEvent;
  Event<const Command&, int, float> OnSendCmdRetryingEvent;  // which repeat, and its time-out
  Event<const Command&> OnSendCmdRetryFinishedEvent;
};

// Between the lobby's side and the slot that runs: hooks in one direction, and in the other calls that never throw.
//
//   SlotAPI::Instance().call(&SlotGame::ChangeBet, 25, 10.0, 10);
class SlotAPI : public VyrnGame::ISingleton<SlotAPI>, public SlotHooks {
 public:
  static void SetSlotGame(Ref<SlotGame> game) { Instance().slotGame = std::move(game); }

  template <class... P, class... A>
  void call(void (SlotGame::*operation)(P...), A&&... arguments) try {
    (*slotGame.*operation)(std::forward<A>(arguments)...);
  } catch (const std::exception& e) {
    OnErrorEvent(ErrorCode::SlotAPI_Error, {.text = e.what()});
  }

 private:
  Ref<SlotGame> slotGame;
};

}  // namespace VyrnSlotGame
