#pragma once

#include "platform_slots/core/slot_game_ex.h"
#include "platform_slots/core/subscriptions.h"

namespace QEB_GAME_EX {
class FrameControllerExBase;
}

// The one door between the platform's client and a slot's presentation. Its operations store a setting or go to the
// host of the loaded scene; its events are raised by either side. It outlives every scene: listen with Subscriptions.
class SlotGDK {
 public:
  static SlotGDK& Instance();

  void InitGame();
  void ShowGameStartTips();
  void SetUsingLanguage(std::string_view code);
  void SetScreenOption(Vec2 offset, float scale);
  void SetBottomBarInfo(std::string name, int32_t depth, Vec3 coin, Vec3 spinBtn, Vec3 totalBet);
  void SetShutterModeEnable(bool on) { QEB_GAME_EX::SlotGameDataEx::m_bIsShutterMode = on; }
  void SetBetInfo(int32_t linesOrCost, double lineBet, double totalBet, Color);
  void SetMuted(bool);
  void SetCustomBigWinCoinParticle(Ref<Material>, float startSizeMax);
  void SetDynamicUIDepthMax(int32_t depth, QEB_GAME_EX::WinType above);

  // Each takes a whole reply.
  static Json ParseDataKey(const Json& reply) { return reply["data"]; }
  void SetStartGameData(const Json&);
  void SetSpinData(const Json&);
  void SetNextFeverData(const Json&);
  void SetInGameJackpotData(const Json&, float counterTime);
  void SendInGameJackpotData(Callback<void(const Json&, float)>);

  void SetProcessToWaiting(bool waiting, bool jumpToNext);
  void PleasePauseGame(bool);
  void HideAllAward();
  void CloseAwardWinEffect();
  bool CheckMainGameHostExist() const;
  QEB_GAME_EX::GamePlayMode GetPlayMode() const;
  bool IsItemUsing() const { return Event_CheckIsActivityExist && Event_CheckIsActivityExist("FREE_GAME_CARD"); }
  bool IsItemAward() const { return QEB_GAME_EX::SlotGameDataEx::m_bIsItemAwarding; }
  Ref<Object> GetDynamicUIRootObj() const;
  Ref<Object> GetSliceInputRootObj() const;
  Ref<Object> GetCVUIDownBar() const;

  // From the presentation: the steps of a round.
  Event<std::string> Error;
  Event<> Event_SceneIsReady, Event_SceneIsExit, Event_ReadyToSpin, Event_WaitForWheelStop, Event_WheelStop,
      Event_SpecialGameStarted, Event_SpecialGameEnded, Event_ProcessFinish, Event_IsRecoveryStatus;
  Event<QEB_GAME_EX::WinType> Event_ShowAwardStart;
  Event<bool> Event_ShowAwardFinished;  // something was won
  Event<int32_t, Json> SendNextFeverCmd;
  Event<bool> Event_NeedSendCommand;  // false: the game raises Event_SendSpinCommand when it wants the reply
  Event<> Event_SendSpinCommand, SendInGameJackpotDataCmd;
  Event<> Event_InGamePopupOneOpened, Event_InGamePopupAllClosed, Event_ShowSGEndWinBoard, Event_InfoPageClosed;

  // From the presentation: what the bars should show.
  Event<> Event_ShowEnterSpecialGameBtn, Event_HideEnterSpecialGameBtn, Event_DisableEnterSpecialGameBtn,
      Event_HideDownBar, Event_HideDownBarWithMove, Event_ShowDownBar, Event_ShowDownBarWithMove, Event_BlockButton,
      Event_GameClickToOpenExtraBet;
  Event<bool> Event_ActiveSpinBtn;  // true blocks it
  Event<bool> Event_ActiveStopBtn, Event_ActiveSpeedUpBtn, Event_ActiveFreeGameBar, Event_ActiveSkipBtn,
      Event_ActiveExtraBetBtnStatus;
  Event<int32_t, int32_t> Event_SetFreeGameBarSpinTimes;  // played, of all
  Event<std::string> Event_SetFreeGameBarText;
  Event<std::string, int32_t> Event_SetFreeGameBarCustom;
  Event<double, float> Event_ShowWinAnim, Event_ShowWinAnimCount, Event_ShowWinEffectTxtAnim;  // amount, seconds
  Event<std::string, std::vector<std::string>> Event_ShowBarMsg;

  // Wins.
  Event<const QEB_GAME_EX::AwardData&> Event_PlayWinEffect;  // whoever plays it raises Event_WinEffectIsDespawn
  Event<> Event_SetUseCustomWinManager, Event_ResetWinEffect, Event_WinEffectIsDespawn, Event_WinSoundIsComplete,
      Event_AssignWinEffectTextFinish, Event_ForceStopBigWinEffect, Event_WinNumAnimFinish, Event_BingoFrameEnd;
  Event<bool> Event_SetSGWinSoundEnable, Event_SetSpecialWinEffectStatus;
  Event<double> Event_AssignWinEffectText;
  Event<int32_t, double, bool> Event_ShowBingoSingleLine;  // line, win, whether a show of its kind runs
  Event<int32_t, int32_t> Event_ShowBingoLineOddsInfo;     // symbol, count
  Event<QEB_GAME_EX::FrameControllerExBase&> Event_FrameCtrlInit;

  // From the platform.
  Event<> Event_SetStartGameData, Event_PlatformInitFinsh, Event_RestartGame, Event_OnRoundEnd, Event_Spin,
      Event_ClickChangeBet, Event_ClickStop, Event_ClickSpGameStartBtn, Event_ClickSkipButton, Event_ClickInfoBtn,
      Event_ClickSpeedUpBtn, Event_ClickExtraBetInfoBtn;
  Event<bool> Event_ClickExtraBetBtn, Event_ActiveAutoSpin, Event_CheckAutoSpin, Event_CheckFastSpin,
      Event_SetGameTouchFlag;
  Event<int32_t> Event_ClickJPWinnerListContent, Event_ReleaseJPWinnerListContent;
  Event<std::string, Json> Event_ActiveActivity, Event_FinishActivity;
  Event<float> Event_SetAllAudioVolumn;

  // Questions; each may be without anybody who answers.
  Callback<void(const Json&, float)> CallBackInGameJackpotData;
  Callback<Ref<Object>(int32_t, bool)> GetWinnerListGobj;
  Callback<Vec2()> Event_GetExtraBetButtonPos;
  Callback<bool()> Event_GetExtraBetBtnStatus, Event_CheckIsDoQuickStop;
  Callback<bool(std::string)> Event_CheckIsActivityExist;
  Callback<void(std::string, std::string)> Event_SavePlayerPrefs;
  Callback<std::string(std::string)> Event_GetPlayerPrefs;
  Callback<float(std::string)> Event_GetBGMVolume;  // of the main music at "prewin", "win" and "Alarm"
};

namespace QEB_GAME_EX {
inline SlotGDK& gdk() { return SlotGDK::Instance(); }
}  // namespace QEB_GAME_EX
