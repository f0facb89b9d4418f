/*
 * Declares a frame controller whose settings choose how a spin's wins are shown and whose private
 * routines run that show over time. Two routines can be alive together: m_nowShowFlow steps
 * through the lines, while m_waitsForRoll waits for the count to end. The first starts the second,
 * yet each is stopped separately.
 */
#pragma once

#include "platform_slots/award/frame_controller.h"
#include "platform_slots/award/line_lights.h"

namespace QEB_GAME_EX {

// Frames with lamps, line drawings and dark sheets, which start the bar's count themselves: all lines at once or one by
// one, by whether auto spin is on. The win effect follows when the count has ended.
class SS_FrameControllerEx : public FrameControllerExBase {
 public:
  ENUM(ShowMode, int32_t, Single, ShowAll)
  ENUM(LightMode, int32_t, ShowWhenNormal, HideWhenNormal)

  void InitAndStart(const std::vector<BingoArgs>&, Ref<WheelblockCtrlExBase>, const AwardData&) override;
  void ShowSymbolAnim(const ReelGrid&, Ref<WheelblockCtrlExBase>, bool isSpecialSymbol) override;
  void StopSymbolAnim(const ReelGrid&, bool isSpecialSymbol) override;
  void StopSGSymbolAnim() override {}
  void AllStop() override;

  Event<> m_StopNumOfKindAni;
  bool m_isShowLine = true;
  bool m_isAutoNeedShowWinMsg = false, m_isNormalNeedShowWinMsg = false;
  // Looping also needs more than one line; a single line just stays up.
  bool m_isAutoNeedShowLoopFlag = false, m_isNormalNeedShowLoopFlag = false;
  ShowMode m_AutoSpinShowMode = ShowAll, m_NormalShowMode = Single;
  // ShowWhenNormal starts the lamps as disabled, the other value as normal; shown lines then
  // highlight theirs.
  LightMode m_LightMode = ShowWhenNormal;
  std::vector<Ref<SS_BingoLightCom>> m_vecSS_BingoLightConverter;  // these two by line id, from 1
  std::vector<Ref<Object>> m_vecBingoLine;
  std::vector<Ref<Object>> m_vecObjHide;
  Ref<SS_SymbolDarkCtrl> m_SymbolDarkCtrl;
  Ref<Object> m_TFFrameRoot;
  FIELDS_ON(FrameControllerExBase, m_StopNumOfKindAni, m_isShowLine, m_isAutoNeedShowWinMsg, m_isNormalNeedShowWinMsg,
            m_isAutoNeedShowLoopFlag, m_isNormalNeedShowLoopFlag, m_AutoSpinShowMode, m_NormalShowMode, m_LightMode,
            m_vecSS_BingoLightConverter, m_vecBingoLine, m_vecObjHide, m_SymbolDarkCtrl, m_TFFrameRoot)

 protected:
  void onCreate() override;

 private:
  // At 30 per second, a win of 45 counts for 1.5 seconds.
  static constexpr float SINGLE_INTERVAL_TIME = 1.3f, kWinPerSecond = 30, kBigWinRollTime = 4;

  void StartProcess();
  void rollFor(float secs);
  Routine ShowAllFlow();
  Routine ShowSingleFlow();
  Routine WaitGameRollingFinish();
  void OnGameRollingFinish();
  void OnSkipShowResultAnim();
  // Empties the member before the call, so a callback runs at most once though several paths get
  // here, and a new one set by the callback is not wiped.
  void tellFirstPass() { std::exchange(m_OneBingoLineShowFinish, {})(); }
  void showLine(const BingoArgs&, bool on);
  void setLamps(SS_BingoLightCom::State);
  bool isBigWin() const { return m_AwardData.m_WinType > WinType::SmallWin; }

  AwardData m_AwardData;
  ShowMode m_nowShowMode = Single;
  bool m_bIsAutoSpin = false, m_isGameRollingFinish = false;
  Run m_nowShowFlow, m_waitsForRoll;
  Tween m_WaitGameRollingFinish;
  Subscriptions m_heard;
};

}  // namespace QEB_GAME_EX
