/*
 * Drives a slot's rounds as a queue of steps: NextProcess takes the front step, DoProcess runs it,
 * and a step either asks for the next one itself or leaves that to an event or a reply. Init has
 * to come before the replies, as it finds the reels, award and special games they are handed to. A
 * special game takes the turn by leaving the queue where it is, and OnBackToMainGameMode sets it
 * going again. Tips, stops and pauses hold the queue through flags that NextProcess reads.
 */
#include "platform_slots/host/main_game_host.h"

#include "platform_slots/award/award_controller.h"
#include "platform_slots/core/slot_base_func.h"
#include "platform_slots/host/special_game_agent.h"
#include "platform_slots/pages/info_controller.h"
#include "platform_slots/pages/popup_tips.h"
#include "platform_slots/reels/symbols.h"
#include "platform_slots/reels/wheels_block_manager.h"
#include "platform_slots/tools/screen_layout.h"

REGISTER_COMPONENT(QEB_GAME_EX::MainGameHostEx)

namespace QEB_GAME_EX {

void MainGameHostEx::onCreate() {
  if (!MonoRef) current = MonoRef = this;
}

void MainGameHostEx::onStart() {
  SlotBaseFunc::SetBaseCameraClearType();
  gdk().Event_SceneIsReady();
}

void MainGameHostEx::onDestroy() {
  // Listeners of s_Exit can still reach the host through MonoRef, which is cleared last and only
  // by the host it points to.
  s_Exit();
  m_heard.clear();
  music.StopAndKillMainGameBGM();
  gdk().Event_SceneIsExit();
  if (MonoRef.get() == this) current = MonoRef = nullptr;
}

void MainGameHostEx::Init() {
  tween::defaultClock = By::Real;
  m_StatusQueue.clear();
  m_WheelsManager = object().first<WheelsBlockManagerEx>();
  m_AwardController = object().first<AwardControllerEx>();
  m_SpecialGameAgent = object().first<SpecialGameAgent>();
  m_InfoController = object().first<GameInfoControllerBase>();
  m_CVUI_InfoCtrl = object().first<CVUI_InfoCtrl>();
  m_SymbolSetting = object().first<SymbolSetting>();
  m_GamePopupTipManager = object().first<GamePopupTipManager>();

  m_heard.add(gdk().Event_Spin, {this, [this] {
    // A spin counts only at ReadyToSpin. If the game is paused then, NextProcess holds it back,
    // and lifting the pause starts it.
    if (m_NowGameStatus == ReadyToSpin) NextProcess();
  }});
  m_heard.add(gdk().Event_ClickStop, {m_WheelsManager.get(), &WheelsBlockManagerEx::QuickStop});
  m_heard.add(gdk().Event_ClickInfoBtn, {this, &MainGameHostEx::OnClickInfoBtn});
  m_heard.add(gdk().Event_SetStartGameData, {this, [this] { SetStartGameData(SlotGameDataEx::s_StartGameData); }});
  m_heard.provide(gdk().Event_CheckIsDoQuickStop, {this, [this] { return m_WheelsManager->CheckIsDoQuickStop(); }});
  m_WheelsManager->Event_Finished.add({this, [this] {
    // The exchange lets one stop of the reels move the queue once. While a special game holds
    // WaitForWheelStop the flag is false, so the reels' stopping does not end the step.
    if (std::exchange(m_waitsForWheels, false) && m_NowGameStatus == WaitForWheelStop) NextProcess();
  }});
  m_WheelsManager->Event_PrewinStart.add({this, [this] {
    if (m_waitsForWheels) music.SetMainGameBGMLower("prewin");
  }});
  if (m_SpecialGameAgent) {
    m_SpecialGameAgent->Init();
    m_SpecialGameAgent->Evnet_BackToMaingameMode.add({this, &MainGameHostEx::OnBackToMainGameMode});
  }
  if (m_GamePopupTipManager) m_GamePopupTipManager->Init({this, &MainGameHostEx::OnGamePopUpTipAllHide});
  m_SGtoMGNeedDelayTime = SlotGameDataEx::s_fSGtoMGNeedDelayTime;
  m_WheelsManager->Init();
  m_IsWantToPauseGame = m_IsSGRecoveryOnWheelRotate = false;
  if (m_InfoController) m_InfoController->Init();
  if (m_CVUI_InfoCtrl) m_CVUI_InfoCtrl->Init();
  object().first<SlotAudioManager>()->Init();
  if (const auto layout = object().first<PlatformAdjustment>())
    layout->Init(SlotGameDataEx::s_ScreenOffsetV2, SlotGameDataEx::s_fScreenScale);
  s_Init();
}

Ref<WheelsBlockManagerEx> MainGameHostEx::GetWheelsBlockManagerEx() const { return m_WheelsManager; }
Ref<SpecialGameAgent> MainGameHostEx::GetSpecialGameAgent() const { return m_SpecialGameAgent; }
Ref<AwardControllerEx> MainGameHostEx::GetAwardController() const { return m_AwardController; }
Ref<SymbolSetting> MainGameHostEx::GetSymbolSetting() const { return m_SymbolSetting; }

bool MainGameHostEx::HideAllAward() {
  if (m_AwardController) m_AwardController->HideAllAward();
  return bool(m_AwardController);
}

GamePlayMode MainGameHostEx::GetNowPlayMode() const {
  return m_SpecialGameAgent && m_SpecialGameAgent->NowSpecialGamePlayMode() ? GamePlayMode::SpecialGame
                                                                            : GamePlayMode::Normal;
}

bool MainGameHostEx::IsReadyToEnterSG() const {
  return m_SpecialGameAgent && m_SpecialGameAgent->CheckReadyToEnterSpecialGame();
}

bool MainGameHostEx::IsNeedBingoAlarm() const { return m_SpecialGameAgent && m_SpecialGameAgent->IsNeedBingoAlarm(); }

// --- the replies

void MainGameHostEx::keepFrom(const Json& data) {
  if (data.has("extra_info")) Extra_Info = data["extra_info"];
  if (data.has("game_state")) FreeGameReCoverData = data["game_state"];
}

void MainGameHostEx::SetStartGameData(const Json& data) {
  const StartGameExArgs args = ParseStartGameData(data);
  keepFrom(data);
  if (data.has("ExtraBet")) ExtraBetData = data["ExtraBet"];
  ReceiveStartGameRequest(args);
}

// Fills the queue but does not start it: the status stays ProcessStart until OnGamePopUpTipAllHide
// or another caller of NextProcess moves on.
void MainGameHostEx::ReceiveStartGameRequest(const StartGameExArgs& args) {
  m_NowGameStatus = ProcessStart;
  SetMainGameProcessQueue();
  if (m_InfoController) m_InfoController->SetOddsDic(args.OddsDic);
  if (m_CVUI_InfoCtrl) m_CVUI_InfoCtrl->SetInfoData(args.OddsDic, args.ExtraInfo);
  m_WheelsManager->SetFakeWheelsData(args.FakeWheelDataList);

  const bool resumes = args.GameStatusData.SGState != SpecialGameState::NO_SG;
  const auto timing = resumes && m_SpecialGameAgent ? m_SpecialGameAgent->SetRecovery(args.GameStatusData)
                                                    : SpecialGameEnterTiming::AfterShowAward;
  // A special game to resume or a coupon replays the award: the queue becomes ShowAward,
  // AfterShowAward, ProcessFinish in place of a full round, and the fake wheels' scatter positions
  // serve as the result.
  if (resumes || args.IsHaveCoupon) {
    SpinResultExArgs won{.TotalWin = args.TotalWin, .GameStatusData = args.GameStatusData};
    for (const WheelDataArgs& block : args.FakeWheelDataList)
      won.WheelResultArgsList.push_back(
          {.WheelCtrlIndex = block.WheelCtrlIndex, .ScatterAry = block.ScatterToWheelPosAry});
    m_AwardController->Reset();
    m_AwardController->Init(won);
    SetAwardProcessQueue();
    if (!args.IsItemUse) gdk().Event_ShowWinAnim(args.TotalWin, 0);
    gdk().Event_IsRecoveryStatus();
  }

  if (!m_IsStarted) {
    s_Event_AfterStartGameRequest(args);
  } else {
    s_Event_AfterStartGameRequestOnNotReload(args);
    tween::call(this, 0.1f, [] { gdk().Event_ClickChangeBet(); });
  }
  m_IsSGRecoveryOnWheelRotate = timing == SpecialGameEnterTiming::WheelRotating;
  // A game that enters while the wheels rotate can't wait for AfterShowAward. The queue is
  // stopped, and OnGamePopUpTipAllHide enters the game once the tips are gone.
  if (m_IsSGRecoveryOnWheelRotate) {
    m_IsStopProcess = true;
    gdk().Event_IsRecoveryStatus();
  }
  m_IsStarted = true;
}

void MainGameHostEx::SetSpinData(const Json& data) {
  // Names the stage under way: an exception up to the listeners of the raw reply is reported as
  // ParseError, and one from applying the result, or from the step that NextProcess then runs, as
  // InitError.
  auto failure = ErrorCode::ParseError;
  try {
    const SpinResultExArgs args = ParseSpinData(data);
    keepFrom(data);
    s_Event_OnGetSpinJsonData(data);
    failure = ErrorCode::InitError;
    ReceiveSpinRequest(args);
  } catch (const std::exception& e) {
    ErrorCode::SendErrorCodeEvent(failure, ErrorCode::Spin, e.what());
  }
}

void MainGameHostEx::ReceiveSpinRequest(const SpinResultExArgs& args) {
  bool isTaken = false;
  s_Event_SpinRequest(args, isTaken);
  if (!isTaken && m_NowGameStatus == WaitForSpinRequestCallBack) {
    m_WheelsManager->SpinRequest(args.WheelResultArgsList);
    // The agent must know of a won game before NextProcess, because the WaitForWheelStop step
    // already asks whether one is to be entered.
    if (m_SpecialGameAgent) m_SpecialGameAgent->SetRequest(args.GameStatusData);
    m_AwardController->Init(args);
  }
  NextProcess();
}

void MainGameHostEx::SetFeverGameData(const Json& data) {
  const int32_t id = wholeOf(data["sg_id"]);
  if (m_SpecialGameAgent) m_SpecialGameAgent->ProcessExecutingRemote(id, data);
  s_Event_SGRequest(id, data);
}

// --- the queue

void MainGameHostEx::fillQueue(GameStatus from) {
  m_StatusQueue.clear();
  // Relies on the order of GameStatus: from ShowAward the queue holds ShowAward, AfterShowAward
  // and ProcessFinish.
  for (int step = from; step <= ProcessFinish; ++step) m_StatusQueue.push_back(GameStatus(step));
}

void MainGameHostEx::SetStopProcess(bool on, bool next) {
  m_IsStopProcess = on;
  // Without next the current step runs again instead of being passed over, so ReadyToSpin raises
  // its event once more.
  if (!on) next ? NextProcess() : DoProcess();
}

void MainGameHostEx::SetPleasePauseGame(bool pause) {
  if (std::exchange(m_IsWantToPauseGame, pause) == pause) return;
  SlotAudioManager::Instance->SetMute(pause || SlotGameDataEx::m_bIsMute);
  // A step still under way moves the queue itself when it ends; only one that ended during the
  // pause needs a push here.
  if (!pause && !m_IsDoProcessing) NextProcess();
}

void MainGameHostEx::NextProcess() {
  m_IsDoProcessing = false;
  // The status is still that of the step just done. From Spin to WaitForWheelStop a pause is not
  // heeded, so a spin under way runs until the wheels have stopped.
  const bool mayPause = m_NowGameStatus == ReadyToSpin || m_NowGameStatus >= WheelsAllStopped;
  if (m_IsStopProcess || (m_IsWantToPauseGame && mayPause) || m_StatusQueue.empty()) return;
  m_NowGameStatus = m_StatusQueue.front();
  m_StatusQueue.pop_front();
  DoProcess();
}

void MainGameHostEx::DoProcess() {
  m_IsDoProcessing = true;
  switch (m_NowGameStatus) {
    case ProcessStart:
    case WaitForSpinRequestCallBack:
      return;
    case ReadyToSpin:
      return gdk().Event_ReadyToSpin();
    case Spin:
      PlayMainGameBGM();
      m_WheelsManager->Spin();
      m_AwardController->Reset();
      return NextProcess();
    case WaitForWheelStop:
      return waitForWheels();
    case WheelsAllStopped:
      gdk().Event_WheelStop();
      return NextProcess();
    case ShowAward:
      return showAward();
    case AfterShowAward:
      return afterAward();
    case ProcessFinish:
      s_Event_ProcessFinished();
      gdk().Event_ProcessFinish();
      music.SetDelayToHideMainGameBGM();
      SetMainGameProcessQueue();
      return NextProcess();
  }
}

void MainGameHostEx::waitForWheels() {
  gdk().Event_WaitForWheelStop();
  // When a special game enters now, the queue stands still until it is over. With DoNextProcess as
  // its ending, the round then goes on at WheelsAllStopped.
  m_waitsForWheels = !CheckEnterSpecialGame(SpecialGameEnterTiming::WheelRotating);
}

void MainGameHostEx::showAward() {
  using Award = AwardControllerEx;
  m_heard.add(Award::s_StartShowBingoEvent, {this, [this] { music.SetMainGameBGMLower("win"); }});
  m_heard.add(gdk().Event_WinSoundIsComplete, {this, &MainGameHostEx::PlayMainGameBGM});
  m_heard.add(Award::s_BeforeDoBingoAlarm, {this, [this] {
    // Otherwise the end of the win sound would bring the music back up during the alarm.
    m_heard.remove(gdk().Event_WinSoundIsComplete);
    music.SetMainGameBGMLower("Alarm");
    m_SpecialGameAgent->OnWhenSpecialAlarm();
  }});
  m_heard.add(Award::s_FinishEvent, {this, [this] {
    // The award events are shared with the special games' awards, so a handler left behind would
    // move this queue at the wrong time.
    for (Event<>* event : {&Award::s_FinishEvent, &Award::s_BeforeDoBingoAlarm, &Award::s_StartShowBingoEvent,
                           &gdk().Event_WinSoundIsComplete})
      m_heard.remove(*event);
    NextProcess();
  }});
  m_AwardController->DoStart();
}

void MainGameHostEx::afterAward() {
  // Called when the game begins, which with a start button is only after the press.
  const Callback<void()> entered{this, [this] {
    m_AwardController->OnEnterSpGameBtnClick();
    m_WheelsManager->SetWheelBlocksHideOverFrameSymbol();
  }};
  if (CheckEnterSpecialGame(SpecialGameEnterTiming::AfterShowAward, entered)) return;
  m_WheelsManager->SetPlayMode(GamePlayMode::Normal);
  NextProcess();
}

// --- special games, tips and pages

bool MainGameHostEx::CheckEnterSpecialGame(SpecialGameEnterTiming timing, Callback<void()> entered) {
  return m_SpecialGameAgent && m_SpecialGameAgent->EnterSpecialGameMessage(timing, [entered](bool isFirstOrResumed) {
    if (isFirstOrResumed) gdk().Event_SpecialGameStarted();
    if (entered) entered();
  });
}

void MainGameHostEx::OnBackToMainGameMode(SpecialGameEndProcess end) {
  m_IsStopProcess = false;
  gdk().Event_SpecialGameEnded();
  PlayMainGameBGM();
  m_WheelsManager->SetPlayMode(GamePlayMode::Normal);
  // The queue was left where the game took over: after AfterShowAward, ProcessFinish follows;
  // after WaitForWheelStop, WheelsAllStopped does. The other two endings refill it to repeat the
  // award or the check for a further special game.
  if (end == SpecialGameEndProcess::DoNextProcess)
    return invoke({this, &MainGameHostEx::NextProcess}, m_SGtoMGNeedDelayTime);
  fillQueue(end == SpecialGameEndProcess::NeedShowAward ? ShowAward : AfterShowAward);
  NextProcess();
}

void MainGameHostEx::CheckShowTips() {
  if (!m_GamePopupTipManager) return OnGamePopUpTipAllHide();
  m_IsStopProcess = true;
  m_GamePopupTipManager->ShowNextTip();
}

void MainGameHostEx::OnGamePopUpTipAllHide() {
  const bool resumes = std::exchange(m_IsSGRecoveryOnWheelRotate, false);
  if (resumes) CheckEnterSpecialGame(SpecialGameEnterTiming::WheelRotating);
  // A game resumed here takes the turn, so the current step is run again rather than passed: at
  // ProcessStart that does nothing, and the award queue waits. At ReadyToSpin the repeat offers
  // the spin again after the tips.
  SetStopProcess(false, !resumes && m_NowGameStatus != ReadyToSpin);
  s_Event_PopUpAllHide();
}

void MainGameHostEx::OnClickInfoBtn() {
  if (m_InfoController)
    m_InfoController->Show(0);
  else if (m_CVUI_InfoCtrl)
    m_CVUI_InfoCtrl->Open();
}

void MainGameHostEx::ShowInfoWithTargetPage(int page) {
  if (m_InfoController) m_InfoController->Show(page);
}

void MainGameHostEx::PlayMainGameBGM() {
  // This method is itself a listener of the event and drops out here, so it answers one win sound
  // per award.
  m_heard.remove(gdk().Event_WinSoundIsComplete);
  if (GetNowPlayMode() == GamePlayMode::Normal) music.ForcePlayMainGameBGM();
}

}  // namespace QEB_GAME_EX
