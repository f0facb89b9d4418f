#include "platform_slots/client/slot_game.h"

#include "platform_slots/core/slot_gdk.h"

REGISTER_COMPONENT(VyrnSlotGame::SlotGame)

namespace VyrnSlotGame {
namespace {

using QEB_GAME_EX::gdk;
using QEB_GAME_EX::SlotGameDataEx;

SlotAPI& api() { return SlotAPI::Instance(); }

bool allowed(bool guard, std::string_view refusal, log::Level level = log::Warning) {
  if (!guard) log::write(level, refusal);
  return guard;
}

std::string keyOf(std::string activity) {
  for (char& letter : activity) letter = char(std::tolower(uint8_t(letter)));
  return activity;
}

Json nextOf(std::deque<Json>& recorded) {
  const Json reply = recorded.front();
  recorded.pop_front();
  return reply;
}

}  // namespace

// --- from its creation to the first spin

void SlotGame::onAwake() {
  scene::keep(object());
  SlotAPI::SetSlotGame(this);
  errorHandler.OnErrorTrigger.set([](ErrorCode code, const ErrorDetail& detail) { api().OnErrorEvent(code, detail); });
  m_heard.add(gdk().Event_SceneIsReady, {this, [this] { start(onSceneReady()); }});
  m_heard.add(gdk().Event_SetUseCustomWinManager, {this, [this] { m_showsOwnWins = true; }});
}

void SlotGame::onStart() {
  if (api().OnInitGameConfig) gameConfig = api().OnInitGameConfig();
  Vyrn::VyrnBaseHttpSystem::ShowGameLog = gameConfig.ShowCmdLog;
  gdk().SetUsingLanguage(enumName(gameConfig.GameLangType));
  api().OnReplayInitReadyEvent();
  gameClient.OnInitNetwork.set({this, &SlotGame::onNetwork});
  try {
    gameClient.InitNework(gameConfig);
  } catch (const std::exception& e) {
    errorHandler.Trigger(ErrorCode::Network_LoginFail, {.text = e.what()});
  }
  m_doing = AwaitsStart;
}

void SlotGame::Release() {
  end();
  object().destroy();
}

void SlotGame::end() {
  stopAll();
  cancelInvokes();
  errorHandler.Clear();
  m_heard.clear();
  gameClient.Thing::end();  // answers that are still on their way find nobody
}

bool SlotGame::isOwn(const SlotAPI::Command& command) const {
  return command.cmdId == gameConfig.NetworkSetting.GameSystemName ||
         command.cmdId == gameConfig.NetworkSetting.JackpotSystemName;
}

void SlotGame::onNetwork(bool isReady, Vyrn::ResultStatus status) {
  using System = Vyrn::VyrnBaseHttpSystem;
  if (!isReady) return errorHandler.Trigger(ErrorCode::Network_LoginFail, {std::string(enumName(status)), status});
  m_heard.add(System::OnNetworkErrorEvent, {this, [this](Vyrn::ResultStatus how, const System::Command& failed) {
    if (!isOwn(failed)) return;
    errorHandler.Trigger(ErrorCode::Network_SendCmdFail,
                         {std::string(enumName(how)), how, failed.cmdId, failed.cmdName, failed.cmdData});
  }});
  m_heard.add(System::OnNetworkRetryEvent, {this, [this](const System::Command& command, int repeat, float timeout) {
    if (isOwn(command)) api().OnSendCmdRetryingEvent(command, repeat, timeout);
  }});
  m_heard.add(System::OnNetworkRetryFinishedEvent, {this, [this](const System::Command& command) {
    if (isOwn(command)) api().OnSendCmdRetryFinishedEvent(command);
  }});
  gameClient.OnStartGameEvent.set({this, &SlotGame::onStartGameReply});
  gameClient.OnSpinEvent.set({this, &SlotGame::onSpinReply});
  gameClient.OnNextFeverEvent.set({this, &SlotGame::onNextFeverReply});
  gameClient.OnGetJpInfoEvent.set({this, &SlotGame::onJackpotReply});
  sendStartGame();
}

Routine SlotGame::onSceneReady() {
  m_heard.remove(gdk().Event_SceneIsReady);
  Clock::targetFps = 60;
  while (m_doing == Launches) co_await frame();
  bindSteps();
  bindControls();
  bindWins();
  api().OnSceneReadyEvent();
  const Ref<Object> root = gdk().GetDynamicUIRootObj(), bar = gdk().GetCVUIDownBar();
  api().OnInitUIAndAwardEvent(bar ? bar : root, root, gdk().GetSliceInputRootObj());
  gdk().InitGame();
  api().OnSlotMachineReadyEvent();
  do co_await frame();  // the lobby's bars have started by then
  while (startGameData.kind() == Json::None);
  try {
    handOver();
  } catch (const std::exception& e) {
    errorHandler.Trigger(ErrorCode::Network_RespError_StartGame, {.text = e.what(), .CmdData = startGameData});
  }
}

void SlotGame::handOver() {
  api().OnReceiveStartGameDataEvent(startGameData);
  api().OnInitBetEvent(startGameData);
  m_doing = Rests;
  gdk().Event_SetStartGameData();
  gdk().Event_ClickChangeBet();
  gdk().SetProcessToWaiting(true, false);
  api().OnGameReadyEvent(startGameData);
  if (!api().OnInitGameConfig) InitComplete();  // no lobby does
}

Routine SlotGame::complete() {
  co_await fixedStep();
  if (!allowed(isGameReady(), "遊戲尚未準備好，無法開始", log::Failure)) co_return;
  gdk().Event_PlatformInitFinsh();
  gdk().ShowGameStartTips();
}

void SlotGame::RestartGame() {
  if (!allowed(isGameReady(), "遊戲初始化未完成過，無法執行重新開始流程", log::Failure)) return;
  m_isRestartDue = isInRound();
  if (m_isRestartDue) return;
  m_doing = Restarts;
  allowSpin(false);  // it would be paid for, and wiped out by the new start
  gdk().Event_RestartGame();
  sendStartGame();
}

void SlotGame::SetErrorIsAccepted() {
  errorHandler.SetProcessError(true);
  if (isInRound()) m_doing = Rests;  // its end may never come
}

// --- what the presentation tells

template <class... A>
static auto passTo(Event<A...>& hook) {
  return [&hook](A... arguments) { hook(arguments...); };
}

void SlotGame::bindSteps() {
  SlotGDK& game = gdk();
  m_heard.add(game.Event_NeedSendCommand, [this](bool withTheSpin) { m_sendsSpinItself = !withTheSpin; });
  m_heard.add(game.Event_SendSpinCommand, {this, &SlotGame::sendSpin});
  m_heard.add(game.SendNextFeverCmd, [this](int32_t id, const Json& data) { sendNextFever(id, data); });
  m_heard.add(game.SendInGameJackpotDataCmd, [this] {
    m_mayAskForPools = true;
    cancelInvoke({this, &SlotGame::askForJackpots});
    invoke({this, &SlotGame::askForJackpots}, 0,
           gameConfig.InGameJPCmdRepeatRate > 0 ? gameConfig.InGameJPCmdRepeatRate : 1);
  });
  m_heard.add(game.Event_ReadyToSpin, {this, &SlotGame::onReadyToSpin});
  m_heard.add(game.Event_WaitForWheelStop, {this, &SlotGame::onWaitForWheelStop});
  m_heard.add(game.Event_WheelStop, [this] {
    m_may[ToStop] = false;
    m_stopping.stop();
    api().OnWheelAllStopEvent();
  });
  m_heard.add(game.Event_ShowAwardStart, passTo(api().OnShowAwardStartEvent));
  m_heard.add(game.Event_ShowAwardFinished, passTo(api().OnShowAwardFinishedEvent));
  m_heard.add(game.Event_SpecialGameStarted, [] {
    api().OnSpGameStartedEvent();
    gdk().Event_CheckFastSpin(false);
  });
  m_heard.add(game.Event_SpecialGameEnded, [this] {
    m_doing = PlaysRound;
    api().OnSpGameEndedEvent();
    gdk().Event_CheckFastSpin(m_isFast);
  });
  m_heard.add(game.Event_ProcessFinish, {this, &SlotGame::onProcessFinish});
  m_heard.add(game.Event_IsRecoveryStatus, [this] {
    m_doing = PlaysRound;
    api().OnStartGameRecoverEvent();
    blockButtons();
  });
  m_heard.add(game.Error,
              [this](std::string code) { errorHandler.Trigger(ErrorCode::GameModule_Error, {.text = code}); });
  m_heard.add(game.Event_InfoPageClosed, passTo(api().OnInfoPageClosedEvent));
  m_heard.add(game.Event_InGamePopupOneOpened, passTo(api().OnInGamePopupOneOpenedEvent));
  m_heard.add(game.Event_InGamePopupAllClosed, passTo(api().OnInGamePopupAllClosedEvent));
  m_heard.provide(game.Event_SavePlayerPrefs, passTo(api().OnSavePlayerPrefsDataEvent));
  m_heard.provide(game.Event_GetPlayerPrefs, [](std::string key) {
    return api().OnGetPlayerPrefsDataFunc ? api().OnGetPlayerPrefsDataFunc(key) : "";
  });
  m_heard.provide(game.Event_CheckIsActivityExist,
                  [this](std::string key) { return m_ExpandActivityKeyList.contains(keyOf(key)); });
  m_heard.provide(game.GetWinnerListGobj, [](int32_t index, bool isOlder) {
    return api().OnGetWinnerListGobjFunc ? api().OnGetWinnerListGobjFunc(index, isOlder) : nullptr;
  });
}

void SlotGame::bindControls() {
  SlotGDK& game = gdk();
  m_heard.add(game.Event_ShowEnterSpecialGameBtn, [this] {
    m_doing = PlaysSpecialGame;
    m_may[ToStartSpGame] = true;
    api().OnEnterSpGameEvent();
    api().OnSwitchCanStartEvent(true);
    api().OnActiveStartBtnEvent(true);
  });
  m_heard.add(game.Event_HideEnterSpecialGameBtn, [] { api().OnActiveStartBtnEvent(false); });
  m_heard.add(game.Event_DisableEnterSpecialGameBtn, [] { api().OnSwitchCanStartEvent(false); });
  m_heard.add(game.Event_ShowDownBar, [] { api().OnActiveDownBarEvent(true, false); });
  m_heard.add(game.Event_ShowDownBarWithMove, [] { api().OnActiveDownBarEvent(true, true); });
  m_heard.add(game.Event_HideDownBar, [] { api().OnActiveDownBarEvent(false, false); });
  m_heard.add(game.Event_HideDownBarWithMove, [] { api().OnActiveDownBarEvent(false, true); });
  m_heard.add(game.Event_ActiveSpinBtn, [this](bool blocks) { api().OnSwitchCanSpinEvent(m_may[ToSpin] = !blocks); });
  m_heard.add(game.Event_ActiveStopBtn, [this](bool on) { api().OnSwitchCanStopWheelEvent(m_may[ToStop] = on); });
  m_heard.add(game.Event_ActiveSpeedUpBtn, [this](bool on) { api().OnSwitchCanSpeedUpEvent(m_may[ToSpeedUp] = on); });
  m_heard.add(game.Event_ActiveSkipBtn, {this, &SlotGame::allowSkip});
  m_heard.add(game.Event_BlockButton, {this, &SlotGame::blockButtons});
  m_heard.add(game.Event_ActiveFreeGameBar, passTo(api().OnActiveFreeGameBarEvent));
  m_heard.add(game.Event_SetFreeGameBarSpinTimes, passTo(api().OnShowFreeGameBarSpinTimesEvent));
  m_heard.add(game.Event_SetFreeGameBarText, passTo(api().OnShowFreeGameBarTextEvent));
  m_heard.add(game.Event_SetFreeGameBarCustom, passTo(api().OnShowCustomFreeGameBarEvent));
  m_heard.add(game.Event_ActiveExtraBetBtnStatus, passTo(api().OnInitExtraBetStatusEvent));
  m_heard.add(game.Event_GameClickToOpenExtraBet, passTo(api().OnGameClickToOpenExtraBetEvent));
  m_heard.provide(game.Event_GetExtraBetButtonPos,
                  [] { return api().OnGetExtraBetPosFunc ? api().OnGetExtraBetPosFunc() : Vec2{}; });
  m_heard.provide(game.Event_GetExtraBetBtnStatus,
                  [] { return api().OnGetExtraBetStatusFunc && api().OnGetExtraBetStatusFunc(); });
}

void SlotGame::bindWins() {
  SlotGDK& game = gdk();
  m_heard.add(game.Event_ShowWinAnim, passTo(api().OnShowWinAnimFromZeroEvent));
  m_heard.add(game.Event_ShowWinAnimCount, passTo(api().OnShowWinAnimEvent));
  m_heard.add(game.Event_SetSGWinSoundEnable, passTo(api().OnEnableSpGameWinSoundLoopEvent));
  m_heard.add(game.Event_SetSpecialWinEffectStatus, passTo(api().OnSetWinEffectToSpWinStatusEvent));
  m_heard.add(game.Event_PlayWinEffect, {this, &SlotGame::onPlayWinEffect});
  if (!m_showsOwnWins) m_heard.add(game.Event_ResetWinEffect, passTo(api().OnResetWinEffectEvent));
  m_heard.remove(game.Event_SetUseCustomWinManager);
  game.SetCustomBigWinCoinParticle({}, 0.3f);
}

void SlotGame::allowSpin(bool on) {
  m_may[ToSpin] = on;
  api().OnSwitchCanSpinEvent(on);
  api().OnSwitchCanChangeBetEvent(on);
  api().OnSwitchCanSetExtraBetEvent(on);
}

void SlotGame::allowSkip(bool on) { api().OnSwitchCanSkipAwardEvent(m_may[ToSkip] = on); }

void SlotGame::blockButtons() {
  std::fill_n(m_may.begin(), ToGoOn, false);
  api().OnBlockInputEvent();
}

void SlotGame::onReadyToSpin() {
  if (m_doing == Restarts) return;
  m_doing = Rests;
  if (m_isRestartDue) return invoke({this, &SlotGame::RestartGame}, 0);
  if (m_isInReplay) invoke({this, &SlotGame::checkReplay}, 0);
  api().OnReadyToSpinEvent();
  if (!m_isInReplay) allowSpin(true);
}

void SlotGame::onWaitForWheelStop() {
  m_may[ToStop] = true;
  if (!m_isFast) api().OnSwitchCanStopWheelEvent(true);
  api().OnWaitForWheelStopEvent(spinData);
  if (m_isFast && m_may[ToStop]) StopWheel();
}

void SlotGame::onPlayWinEffect(const QEB_GAME_EX::AwardData& award) {
  api().OnWinEvent(award.m_dThisWin, award.m_dTotalWin);
  if (m_showsOwnWins) return;
  if (!api().OnShowWinEffectEvent) return WinEffectFinish();
  api().OnShowWinEffectEvent(award);
  allowSkip(true);
}

void SlotGame::onProcessFinish() {
  m_may[ToGoOn] = m_may[ToSetExtraBet] = true;
  if (!api().OnProcessFinishedEvent) return ToNextProcess();
  gdk().SetProcessToWaiting(true, false);
  api().OnProcessFinishedEvent();
}

// --- commands and replies

void SlotGame::take(Json reply, const SlotAPI::CmdHooks& hooks, ErrorCode code, const std::string& command,
                    Callback<void(const Json&)> use) try {
  if (!reply.has("data") || reply["result"]["id"].whole() != 0) throw Error(reply["result"]["msg"].text());
  if (hooks.recombine) reply = hooks.recombine(reply);
  hooks.received(reply);
  use(reply);
} catch (const std::exception& e) {
  errorHandler.Trigger(code, {.text = e.what(), .CmdName = command, .CmdData = reply});
}

void SlotGame::sendStartGame() {
  if (m_replay.startGameData.kind() != Json::None) return onStartGameReply(std::exchange(m_replay.startGameData, {}));
  gameClient.SendStartGame(gameConfig.SelecetBetId);
}

void SlotGame::onStartGameReply(const Json& answer) {
  take(answer, api().StartGameCmd, ErrorCode::Network_RespError_StartGame, gameConfig.NetworkSetting.StartGameCmdName,
       [this](const Json& reply) {
    const Json data = reply["data"];
    SlotGameDataEx::s_fExtraBetValue = data.has("extra_bet") ? float(data["extra_bet"]["cost"].number()) : -1;
    gdk().SetStartGameData(startGameData = reply);
    if (m_doing == Restarts) handOver();
  });
}

void SlotGame::sendSpin() {
  spinData = {};
  m_doing = PlaysRound;
  if (m_isInReplay) return onSpinReply(m_replay.spins.empty() ? Json() : nextOf(m_replay.spins));
  gameClient.SendSpin(gameConfig.SelecetBetId, SlotGameDataEx::s_iLinesOrCost, gameConfig.CheatKey);
}

void SlotGame::onSpinReply(const Json& answer) {
  take(answer, api().SpinCmd, ErrorCode::Network_RespError_Spin, gameConfig.NetworkSetting.SpinCmdName,
       [this](const Json& reply) {
    spinData = reply;
    const auto process =
        api().OnSetSpinRespProcessFunc ? api().OnSetSpinRespProcessFunc() : SpinRespProcess::ShowResult;
    m_may[ToUseReply] = process == SpinRespProcess::Wait;
    goOnWith(process);
  });
}

void SlotGame::goOnWith(SpinRespProcess process) {
  if (process == SpinRespProcess::ShowResult) gdk().SetSpinData(spinData);
  if (process == SpinRespProcess::SendNextSpinCmd) gdk().Event_SendSpinCommand();
}

void SlotGame::ContinueSpinRespProcess(SpinRespProcess process) {
  if (allowed(std::exchange(m_may[ToUseReply], false), "SpinRespProcess沒有等待繼續的步驟，不予執行"))
    goOnWith(process);
}

void SlotGame::sendNextFever(int32_t id, const Json& data) {
  m_doing = PlaysSpecialGame;
  if (m_isInReplay && !m_replay.nextFevers.empty()) return onNextFeverReply(nextOf(m_replay.nextFevers));
  if (gameConfig.CheatKey == DevMode::FREE_SPIN) gameConfig.CheatKey = DevMode::NONE;
  gameClient.SendNextFever(id, data, gameConfig.CheatKey);
}

void SlotGame::onNextFeverReply(const Json& answer) {
  take(answer, api().NextFeverCmd, ErrorCode::Network_RespError_NextFever, gameConfig.NetworkSetting.NextFeverCmdName,
       [](const Json& reply) { gdk().SetNextFeverData(reply); });
}

void SlotGame::askForJackpots() {
  if (gameClient.IsNetworkReady() && std::exchange(m_mayAskForPools, false)) gameClient.SendGetJPInfo();
}

void SlotGame::onJackpotReply(const Json& answer) {
  take(answer, api().InGameJpCmd, ErrorCode::Network_RespError_InGameJp, gameConfig.NetworkSetting.GetJpInfoCmdName,
       [this](const Json& reply) {
    gdk().SetInGameJackpotData(reply, gameConfig.InGameJPCmdRepeatRate + 2);
    m_mayAskForPools = true;
  });
}

// --- the lobby's calls

void SlotGame::InitDownBarInfo(std::string name, int32_t depth, Vec3 coin, Vec3 spinBtn, Vec3 totalBet) {
  gdk().SetBottomBarInfo(std::move(name), depth, coin, spinBtn, totalBet);
}

void SlotGame::setBet(int32_t linesOrCost, double lineBet, int32_t betId) {
  gameConfig.SelecetBetId = betId;
  gdk().SetBetInfo(linesOrCost, lineBet, linesOrCost * lineBet, {});
}

void SlotGame::InitBet(int32_t linesOrCost, double lineBet, int32_t betId, float extraBet) {
  m_hasBet = true;
  setBet(linesOrCost, lineBet, betId);
  if (extraBet > 0) SlotGameDataEx::s_fExtraBetValue = extraBet;  // else the server's stands
}

void SlotGame::ChangeBet(int32_t linesOrCost, double lineBet, int32_t betId) {
  setBet(linesOrCost, lineBet, betId);
  if (m_doing >= Rests) gdk().Event_ClickChangeBet();
}

void SlotGame::SetGameTiming(const SlotGameTiming& timing) {
  SlotGameDataEx::s_fSpecialGameNextSpin = timing.SpecialGameNextSpin;
  SlotGameDataEx::s_fWinBoardShowDelayTime = timing.WinBoardShowDelayTime;
  SlotGameDataEx::s_fSpecialGameDelayShowEndTurn = timing.SpecialGameDelayShowEndTurn;
  SlotGameDataEx::s_fSGtoMGNeedDelayTime = timing.SGtoMGNeedDelayTime;
  SlotGameDataEx::s_fJackpotAlarmDuration = timing.JackpotAlarmDuration;
}

void SlotGame::ToNextProcess() {
  if (!allowed(std::exchange(m_may[ToGoOn], false), "不允許ToNextProcess")) return;
  gdk().SetProcessToWaiting(false, true);
  gdk().Event_OnRoundEnd();
}

void SlotGame::Spin() {
  if (!allowed(m_hasBet, "尚未設定下注資訊", log::Failure) || !allowed(m_may[ToSpin], "不允許Spin")) return;
  m_may[ToSetExtraBet] = false;
  m_doing = PlaysRound;
  allowSpin(false);
  api().OnBetEvent(SlotGameDataEx::s_dTotalBetValue);
  gdk().Event_Spin();
  if (!m_sendsSpinItself) gdk().Event_SendSpinCommand();
}

void SlotGame::StopWheel() {
  if (!allowed(std::exchange(m_may[ToStop], false), "不允許Stop")) return;
  api().OnSwitchCanStopWheelEvent(false);
  m_stopping = start(keepTryingToStop());
}

Routine SlotGame::keepTryingToStop() {
  constexpr double m_iKeepTryingStopValue = 0.2;
  while (!gdk().Event_CheckIsDoQuickStop()) {
    co_await seconds(m_iKeepTryingStopValue);
    gdk().Event_ClickStop();
  }
}

void SlotGame::StartSpGame() {
  if (allowed(std::exchange(m_may[ToStartSpGame], false), "不允許StartSpGame")) gdk().Event_ClickSpGameStartBtn();
}

void SlotGame::SkipAward() {
  if (allowed(std::exchange(m_may[ToSkip], false), "不允許Skip")) gdk().Event_ClickSkipButton();
}

void SlotGame::SpeedUpAward() {
  if (allowed(m_may[ToSpeedUp], "不允許SpeedUp")) gdk().Event_ClickSpeedUpBtn();
}

void SlotGame::OpenInfo() {
  gdk().Event_ClickInfoBtn();
  api().OnInfoPageOpenEvent();
}

void SlotGame::SetFastSpin(bool isFast) {
  m_isFast = isFast;
  if (m_doing == PlaysSpecialGame) return;
  if (isFast && m_may[ToStop]) StopWheel();
  gdk().Event_CheckFastSpin(isFast);
}

void SlotGame::SetExtraBet(bool isOn) {
  if (allowed(m_may[ToSetExtraBet], "不允許SetExtraBet")) gdk().Event_ClickExtraBetBtn(isOn);
}

void SlotGame::SetAutoSpin(bool isAuto) { gdk().Event_CheckAutoSpin(isAuto); }
void SlotGame::SetGameUICanTouch(bool canTouch) { gdk().Event_SetGameTouchFlag(canTouch); }
void SlotGame::OpenExtraBetInfo() { gdk().Event_ClickExtraBetInfoBtn(); }
void SlotGame::NotifyToSlotGameSkipBtnIsActive(bool isActive) { gdk().Event_ActiveSkipBtn(isActive); }
void SlotGame::WinEffectTxtAnimToGame(double value, float secs) { gdk().Event_ShowWinEffectTxtAnim(value, secs); }
void SlotGame::WinEffectFinish() { gdk().Event_WinEffectIsDespawn(); }
void SlotGame::WinEffectSoundComplete() { gdk().Event_WinSoundIsComplete(); }
void SlotGame::PauseGame(bool isPause) { gdk().PleasePauseGame(isPause); }
void SlotGame::SetSound(bool isMuted) { gdk().SetMuted(isMuted); }
void SlotGame::SetSoundVolume(float volume) { gdk().Event_SetAllAudioVolumn(volume); }
void SlotGame::ClickJPWinnerListContent(int32_t index) { gdk().Event_ClickJPWinnerListContent(index); }
void SlotGame::ReleaseJPWinnerListContent(int32_t index) { gdk().Event_ReleaseJPWinnerListContent(index); }

void SlotGame::ActiveActivity(std::string key, Json data) {
  m_ExpandActivityKeyList.insert(keyOf(key));
  gdk().Event_ActiveActivity(keyOf(key), data);
}

void SlotGame::FinishActivity(std::string key, Json data) {
  if (m_ExpandActivityKeyList.erase(keyOf(key))) gdk().Event_FinishActivity(keyOf(key), data);
}

// --- replays

bool SlotGame::mayReplay() const { return allowed(!m_isInReplay, "回放流程執行中，不允許再度執行回放", log::Failure); }

void SlotGame::SetReplayData(Replay recorded) {
  if (mayReplay()) m_replay = std::move(recorded);
}

void SlotGame::StartReplay() {
  if (!mayReplay()) return;
  const bool restarts = m_replay.startGameData.kind() != Json::None;
  m_isInReplay = restarts || !m_replay.spins.empty() || !m_replay.nextFevers.empty();
  if (m_isInReplay && (m_may[ToSpin] || (restarts && isGameReady())))
    checkReplay();  // else when the game is next ready to spin
}

void SlotGame::checkReplay() {
  if (m_replay.startGameData.kind() != Json::None) return RestartGame();
  if (!m_replay.spins.empty()) {
    m_may[ToSpin] = true;
    return Spin();
  }
  m_replay = {};
  m_isInReplay = false;
  api().OnReplayFinishedEvent();
  allowSpin(true);
}

}  // namespace VyrnSlotGame
