/*
 * Translates in both directions between the hooks of SlotAPI and the lobby's numbered events. On
 * the way out, a hook's values are first stored in the agent's members, then the event is logged
 * and its handler looked up by the event's enum. On the way in, an event becomes one call on the
 * SlotGame, with arguments read from the members at that moment. OnEnterGame makes the
 * connections, and OnExitGame ends them before it releases the game. Some members are written from
 * both sides, so their value is that of the last writer.
 */
#include "platform_slots/client/slot_lobby_agent.h"

#include <array>

#include "platform_slots/client/slot_game.h"

namespace VyrnSlotGame {
namespace {

template <class E>
void ShowEventLog(std::string_view kind, E event) {
  const Date now = Clock::local(Clock::unixMs());
  // Only minutes and seconds are padded to two digits: five past nine and seven seconds reads
  // 9:05:07.
  log::write(log::Warning,
             text::format("<color='#00D0FF'>[SlotLobbyAgent: EventLog]{0}: {1}</color>\n{2}/{3}/{4} {5}:{6:D2}:{7:D2}",
                          {kind, enumName(event), now.year, now.month, now.day, now.hour, now.minute, now.second}));
}

template <class E, class Handler, class... A>
void runFrom(const std::map<E, Handler>& table, E event, const A&... arguments) {
  // An event without an entry and one with an empty handler are both passed over.
  if (const auto entry = table.find(event); entry != table.end() && entry->second) entry->second(arguments...);
}

// The order has to match both enums, because their values serve as the index: SpinCmd and
// OnGetSpinCmdResp are both 1 and lead to the second hooks.
std::array<SlotAPI::CmdHooks*, 4> commandHooks() {  // by NetworkSendEvent, and by NetworkRespEvent
  SlotAPI& hooks = SlotAPI::Instance();
  return {&hooks.StartGameCmd, &hooks.SpinCmd, &hooks.NextFeverCmd, &hooks.InGameJpCmd};
}

}  // namespace

void SlotLobbyAgent::raise(InitEvent event) {
  ShowEventLog("OnInitEvent", event);
  runFrom(OnInitEventDict, event);
}

void SlotLobbyAgent::raise(UiOutputEvent event) {
  ShowEventLog("OnUiOutputEvent", event);
  runFrom(OnUiOutputEventDict, event);
}

void SlotLobbyAgent::raise(ProcOutputEvent event) {
  ShowEventLog("OnProcOutputEvent", event);
  // Not done with runFrom, as a missing entry and an empty one differ here. Without an entry
  // nothing is sent. An empty one for OnProcessFinished sends ToSlotGameNextProcess at once, while
  // a real handler has to see to that itself.
  const auto entry = OnProcOutputEventDict.find(event);
  if (entry == OnProcOutputEventDict.end()) return;
  if (entry->second)
    entry->second();
  else if (event == ProcOutputEvent::OnProcessFinished)
    EnterProcEvent(ProcInputEvent::ToSlotGameNextProcess);
}

// The hook's values go into the members, in their order, and then the event is raised.
template <class E, class... A, class... Member>
void SlotLobbyAgent::bind(Event<A...>& hook, E event, Member&... stores) {
  // The members are captured by reference, so they must live as long as the subscription; pass
  // only members of the agent.
  m_heard.add(hook, {this, [this, event, &stores...]([[maybe_unused]] A... values) {
    // Values and members are paired one to one, so a hook needs as many members as it has values,
    // or none. With none the values are dropped; without this test such a hook wouldn't compile.
    if constexpr (sizeof...(Member) > 0) ((stores = values), ...);
    raise(event);
  }});
}

void SlotLobbyAgent::OnEnterGame() {
  using Proc = ProcOutputEvent;
  using Ui = UiOutputEvent;
  SlotAPI& hooks = SlotAPI::Instance();
  // The lobby's configuration is copied out when the hook asks for it, so changes made until then
  // still count. Without one, the scene's is copied into the member, where the lobby can read it.
  if (SlotGameConfig)
    m_heard.provide(hooks.OnInitGameConfig, [this] { return *SlotGameConfig; });
  else if (const auto game = SlotGame::Instance())
    SlotGameConfig = game->gameConfig;

  bind(hooks.OnInitUIAndAwardEvent, InitEvent::OnInitUIAndAward, BarRootObj, CustomRootObj, AwardRootObj);
  bind(hooks.OnSceneReadyEvent, InitEvent::OnSceneReady);
  bind(hooks.OnSlotMachineReadyEvent, InitEvent::OnSlotMachineReady);
  bind(hooks.OnGameReadyEvent, InitEvent::OnGameReady, StartGameRespJson);

  // In the order of NetworkRespEvent, as the loop uses one index for the hooks, the event and the
  // member. Index 1, for example, is the spin: OnGetSpinCmdResp, kept in SpinRespJson.
  Json* const replies[] = {&StartGameRespJson, &SpinRespJson, &NextFeverRespJson, &InGameJpRespJson};
  for (size_t i = 0; i < std::size(replies); ++i)
    m_heard.add(commandHooks()[i]->received,
                {this, [this, event = NetworkRespEvent(i), kept = replies[i]](const Json& reply) {
      ShowEventLog("OnNetworkRespEvent", event);
      // The assignment is an argument, so the reply is kept before the lookup, even if no handler
      // is there.
      runFrom(OnNetworkRespEventDict, event, *kept = reply);
    }});

  // Written out because the hook's second value has no member here, and bind takes all values or
  // none.
  m_heard.add(hooks.OnActiveDownBarEvent,
              [this](bool isShown, bool) { IsActiveDownBar = isShown, raise(Ui::OnActiveDownBar); });
  bind(hooks.OnSwitchCanSpinEvent, Ui::OnSwitchCanSpin, IsCanSpin);
  bind(hooks.OnSwitchCanChangeBetEvent, Ui::OnSwitchCanChangeBet, IsCanChangeBet);
  bind(hooks.OnSwitchCanSetExtraBetEvent, Ui::OnSwitchCanSetExtraBet, IsCanSetExtraBet);
  bind(hooks.OnSwitchCanStopWheelEvent, Ui::OnSwitchCanStopWheel, IsCanStopWheel);
  bind(hooks.OnSwitchCanSkipAwardEvent, Ui::OnSwitchCanSkipAward, IsCanSkipAward);
  bind(hooks.OnSwitchCanSpeedUpEvent, Ui::OnSwitchCanSpeedUp, IsCanSpeedUp);
  bind(hooks.OnBlockInputEvent, Ui::OnBlockInput);
  bind(hooks.OnActiveFreeGameBarEvent, Ui::OnActiveFreeGameBar, IsActiveFreeGameBar);
  bind(hooks.OnShowFreeGameBarSpinTimesEvent, Ui::OnShowFreeGameBarSpinTimes, FreeGameTimesNow, FreeGameTimesTotal);
  bind(hooks.OnShowFreeGameBarTextEvent, Ui::OnShowFreeGameBarText, FreeGameBarText);
  bind(hooks.OnShowCustomFreeGameBarEvent, Ui::OnShowCustomFreeGameBar);
  // This event and the next fill the same two members; only the event tells a handler which of the
  // two animations is meant.
  bind(hooks.OnShowWinAnimEvent, Ui::OnShowWinAnim, WinAnimVal, WinAnimRollSeconds);
  bind(hooks.OnShowWinAnimFromZeroEvent, Ui::OnShowWinAnimFromZeroEvent, WinAnimVal, WinAnimRollSeconds);
  // The lobby sends this same member back with SetExtraBet, so what the game reports here replaces
  // what the lobby had set.
  bind(hooks.OnInitExtraBetStatusEvent, Ui::OnInitExtraBetStatus, IsExtraBetSpinOn);
  bind(hooks.OnGameClickToOpenExtraBetEvent, Ui::OnGameClickToOpenExtraBet);

  bind(hooks.OnStartGameRecoverEvent, Proc::OnStartGameRecover);
  bind(hooks.OnReadyToSpinEvent, Proc::OnReadyToSpin);
  // Writes the member that the spin reply has also filled.
  bind(hooks.OnWaitForWheelStopEvent, Proc::OnWaitForWheelStop, SpinRespJson);
  // The flag is cleared by the agent itself, before the event, so a handler already finds stopping
  // off.
  m_heard.add(hooks.OnWheelAllStopEvent, [this] { IsCanStopWheel = false, raise(Proc::OnWheelAllStop); });
  bind(hooks.OnShowAwardStartEvent, Proc::OnShowAwardStart, AwardWinType);
  bind(hooks.OnShowWinEffectEvent, Proc::OnShowWinEffectProc, AwardData);
  m_heard.add(hooks.OnShowAwardFinishedEvent, [this](bool hasWon) {
    IsWinInThisSpin = hasWon;
    IsCanSkipAward = false;
    raise(Proc::OnShowAwardFinished);
  });
  bind(hooks.OnEnterSpGameEvent, Proc::OnEnterSpGame);
  m_heard.add(hooks.OnSpGameStartedEvent, [this] { IsInSpecialGame = true, raise(Proc::OnSpGameStarted); });
  m_heard.add(hooks.OnSpGameEndedEvent, [this] { IsInSpecialGame = false, raise(Proc::OnSpGameEnded); });
  bind(hooks.OnProcessFinishedEvent, Proc::OnProcessFinished);
  bind(hooks.OnErrorEvent, Proc::OnGameError, InGameErrorCode, InGameErrorObj);
}

void SlotLobbyAgent::OnExitGame() {
  // Comes first, so that hooks raised during the release no longer reach the lobby's handlers.
  m_heard.clear();
  SlotAPI::Instance().call(&SlotGame::Release);
}

void SlotLobbyAgent::SetCustomNetworkSendFunc(NetworkSendEvent command, Callback<Json()> provider) {
  // Fills the set hook, which takes precedence over add: the provider must return the command's
  // whole data, game_id included. A command outside the enum makes at throw.
  m_heard.provide(commandHooks().at(size_t(command))->set, provider);
}

void SlotLobbyAgent::EnterProcEvent(ProcInputEvent event) {
  ShowEventLog("EnterProcEvent", event);
  SlotAPI& game = SlotAPI::Instance();
  switch (event) {
    case ProcInputEvent::InitDownBarInfo:
      return game.call(&SlotGame::InitDownBarInfo, DownBarName, BarWtkDepth, BarCoinPos, BarSpinBtnPos, BarTotalBetPos);
    case ProcInputEvent::InitBet:
      // ExtraBetVal travels only with this event; ChangeBet sends the other three values without
      // it.
      return game.call(&SlotGame::InitBet, LinesOrCostVal, BetVal, BetId, ExtraBetVal);
    case ProcInputEvent::InitComplete:
      return game.call(&SlotGame::InitComplete);
    case ProcInputEvent::SetGameTiming:
      return game.call(&SlotGame::SetGameTiming, SlotGameTiming);
    case ProcInputEvent::RestartGame:
      return game.call(&SlotGame::RestartGame);
    case ProcInputEvent::ToSlotGameNextProcess:
      return game.call(&SlotGame::ToNextProcess);
    case ProcInputEvent::WinEffectFinish:
      return game.call(&SlotGame::WinEffectFinish);
    case ProcInputEvent::ErrorAccepted:
      return game.call(&SlotGame::SetErrorIsAccepted);
  }
}

void SlotLobbyAgent::EnterUiEvent(UiInputEvent event) {
  ShowEventLog("EnterUiEvent", event);
  SlotAPI& game = SlotAPI::Instance();
  switch (event) {
    case UiInputEvent::Spin:
      return game.call(&SlotGame::Spin);
    case UiInputEvent::StartSpGame:
      return game.call(&SlotGame::StartSpGame);
    case UiInputEvent::ChangeBet:
      return game.call(&SlotGame::ChangeBet, LinesOrCostVal, BetVal, BetId);
    case UiInputEvent::StopWheel:
      return game.call(&SlotGame::StopWheel);
    case UiInputEvent::SkipAward:
      return game.call(&SlotGame::SkipAward);
    case UiInputEvent::SpeedUpAward:
      return game.call(&SlotGame::SpeedUpAward);
    case UiInputEvent::OpenInfo:
      return game.call(&SlotGame::OpenInfo);
    case UiInputEvent::SetFastSpin:
      // The three mode events hand over the flag as it stands and don't toggle it. To switch fast
      // spin off, the lobby sets IsFastSpinMode to false and then sends the event; sending it
      // again repeats the same value.
      return game.call(&SlotGame::SetFastSpin, IsFastSpinMode);
    case UiInputEvent::SetAutoSpin:
      return game.call(&SlotGame::SetAutoSpin, IsAutoSpinMode);
    case UiInputEvent::SetExtraBet:
      return game.call(&SlotGame::SetExtraBet, IsExtraBetSpinOn);
    case UiInputEvent::SetSoundVolume:
      return game.call(&SlotGame::SetSoundVolume, SoundVolumeVal);
  }
}

}  // namespace VyrnSlotGame
