/*
 * Declares the scene's root object, which owns the round's state, and the static events through
 * which others follow it. The queue setters pick which steps come next, and NextProcess and
 * DoProcess work them off. Replies come in through SetStartGameData, SetSpinData and
 * SetFeverGameData, and gameHost gives other code the shared instance.
 */
#pragma once

#include <deque>

#include "platform_slots/core/scene_host.h"
#include "platform_slots/core/slot_gdk.h"
#include "platform_slots/host/main_game_music.h"

namespace QEB_GAME_EX {

class AwardControllerEx;
class CVUI_InfoCtrl;
class GameInfoControllerBase;
class GamePopupTipManager;
class SpecialGameAgent;
class WheelsBlockManagerEx;

// The root of a platform slot's scene. It runs each round as a queue of steps, hands the replies to reels, award and
// special games, which it finds below itself, and tells the facade of every step. The platform drives it through
// SlotGDK.
class MainGameHostEx : public SceneHost {
 public:
  // The order is that of a round: fillQueue counts through the values, and NextProcess compares
  // them to tell whether a pause may hold.
  ENUM(GameStatus, int32_t, ProcessStart, ReadyToSpin, Spin, WaitForSpinRequestCallBack, WaitForWheelStop,
       WheelsAllStopped, ShowAward, AfterShowAward, ProcessFinish)

  static inline Ref<MainGameHostEx> MonoRef;
  static inline Event<> s_Init, s_Exit, s_Event_ProcessFinished, s_Event_PopUpAllHide;
  static inline Event<const SpinResultExArgs&, bool&> s_Event_SpinRequest;  // true: the listener applies it itself
  static inline Event<const Json&> s_Event_OnGetSpinJsonData;
  static inline Event<int32_t, const Json&> s_Event_SGRequest;

  void Init() override;
  void CheckShowTips() override;
  void SetStartGameData(const Json&);
  void SetSpinData(const Json&) override;
  void SetFeverGameData(const Json&) override;

  // With on false the queue moves again: next true takes the next step, false repeats the current
  // one.
  void SetStopProcess(bool on, bool next = true) override;
  void SetPleasePauseGame(bool) override;
  void NextProcess();
  void DoProcess();
  void SetMainGameProcessQueue() { fillQueue(ReadyToSpin); }
  // Puts a waiting step in front: the queue is ProcessStart, ShowAward, AfterShowAward,
  // ProcessFinish, and ProcessStart ends only at another NextProcess call.
  void SetFeverGameProcessQueue() { fillQueue(ShowAward), m_StatusQueue.push_front(ProcessStart); }
  void SetAwardProcessQueue() { fillQueue(ShowAward); }
  void SetAfterShowAwardProcessQueue() { fillQueue(AfterShowAward); }
  void ClearProcessQueue() { m_StatusQueue.clear(); }
  void SetSGtoMGDelayTime(float secs) { m_SGtoMGNeedDelayTime = secs; }
  void ShowInfoWithTargetPage(int page) override;
  bool HideAllAward() override;

  GameStatus NowGameStatus() const { return m_NowGameStatus; }
  GamePlayMode GetNowPlayMode() const override;
  bool IsReadyToEnterSG() const override;
  bool IsNeedBingoAlarm() const override;
  Ref<WheelsBlockManagerEx> GetWheelsBlockManagerEx() const;
  Ref<SpecialGameAgent> GetSpecialGameAgent() const;
  Ref<AwardControllerEx> GetAwardController() const;
  Ref<SymbolSetting> GetSymbolSetting() const override;

  MainGameMusic music{*this};
  Json ExtraBetData, Extra_Info, FreeGameReCoverData;  // the last "ExtraBet", "extra_info" and "game_state"
  FIELDS(m_CreatorRoot, m_SliceInputRoot, m_CVUI_DownBar)

 protected:
  void onCreate() override;
  void onStart() override;
  void onDestroy() override;

 private:
  void fillQueue(GameStatus from);
  void keepFrom(const Json& data);
  void ReceiveStartGameRequest(const StartGameExArgs&);
  void ReceiveSpinRequest(const SpinResultExArgs&);
  void OnGamePopUpTipAllHide();
  void OnClickInfoBtn();
  void waitForWheels();
  void showAward();
  void afterAward();
  bool CheckEnterSpecialGame(SpecialGameEnterTiming, Callback<void()> entered = {});
  void OnBackToMainGameMode(SpecialGameEndProcess);
  void PlayMainGameBGM();

  // The current step is already taken out and stands in m_NowGameStatus.
  std::deque<GameStatus> m_StatusQueue;
  GameStatus m_NowGameStatus = ProcessStart;
  // m_IsStopProcess holds the queue at any step, m_IsWantToPauseGame only after ReadyToSpin and
  // from WheelsAllStopped on. m_IsDoProcessing is true from a step's start until NextProcess is
  // asked for.
  bool m_IsWantToPauseGame = false, m_IsStopProcess = false, m_IsStarted = false, m_IsDoProcessing = false;
  bool m_IsSGRecoveryOnWheelRotate = false, m_waitsForWheels = false;
  float m_SGtoMGNeedDelayTime = 1;
  Ref<WheelsBlockManagerEx> m_WheelsManager;
  Ref<AwardControllerEx> m_AwardController;
  Ref<SpecialGameAgent> m_SpecialGameAgent;
  Ref<GameInfoControllerBase> m_InfoController;
  Ref<CVUI_InfoCtrl> m_CVUI_InfoCtrl;
  Ref<SymbolSetting> m_SymbolSetting;
  Ref<GamePopupTipManager> m_GamePopupTipManager;
  Subscriptions m_heard;
};

// Call it only while a host lives, from its onCreate to its onDestroy, as it dereferences MonoRef.
inline MainGameHostEx& gameHost() { return *MainGameHostEx::MonoRef; }

}  // namespace QEB_GAME_EX
