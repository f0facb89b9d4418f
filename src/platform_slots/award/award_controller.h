#pragma once

#include <optional>

#include "platform_slots/core/slot_gdk.h"

namespace QEB_GAME_EX {

class FrameControllerExBase;
class WheelblockCtrlExBase;

// Shows what one spin has won, once the reels stand: frames, the platform's win effect, the alarm of a special game,
// the special symbols. It draws nothing itself. Whoever starts it hears s_FinishEvent, also when there is no award.
class AwardControllerEx : public Component {
 public:
  using AwardData = QEB_GAME_EX::AwardData;
  struct ShowFrameObj {
    Ref<WheelblockCtrlExBase> m_WheelBlockControllerEx;
    Ref<FrameControllerExBase> m_FrameControllerEx;
    FIELDS(m_WheelBlockControllerEx, m_FrameControllerEx)
  };

  static inline Event<> s_StartShowBingoEvent, s_FinishEvent, s_BeforeDoBingoAlarm, s_DoShowSGSymbolAnim,
      s_ForceHideAllAward;
  static inline Event<const std::vector<BingoArgs>&> s_StartShowBingoDataEvent;
  static inline Event<int32_t> s_ShowCustomStartAward;  // a game tells the platform its total win

  void Init(const SpinResultExArgs&, float frameStayTime = 2);
  void DoStart();
  void Reset();
  void HideBingoFrame();
  void ResetWinEffect() { gdk().Event_ResetWinEffect(); }
  void StopBingoEffect() { HideBingoFrame(), ResetWinEffect(); }
  void HideAllAward();  // the frames that repeat after the award
  void OnEnterSpGameBtnClick();
  void SetSpGameWinSoundLoopEnable(bool on) { gdk().Event_SetSGWinSoundEnable(on); }
  WinType GetThisSpinWinType() const { return m_AwardData ? m_AwardData->m_WinType : WinType::NoWin; }
  float GetShowWinDelay(WinType t) const {
    return t >= WinType::BigWin && t <= WinType::SuperWin ? m_fBigWinShowDelay : 0;
  }

  std::vector<ShowFrameObj> m_ShowFrameObj;  // by the blocks' ids
  float m_fStartShowDelay = 0, m_fBigWinShowDelay = 1.5f, m_fShowSGSymbolDelay = 2;
  FIELDS(m_ShowFrameObj, m_fStartShowDelay, m_fBigWinShowDelay, m_fShowSGSymbolDelay)

 protected:
  void onStart() override;

 private:
  const ShowFrameObj& objOf(const AwardData::BingoFrameData& entry) const {
    return m_ShowFrameObj.at(size_t(entry.m_iWheelBlockIndex));
  }
  Routine show();
  Routine showBingoFrames();
  Routine showWin();
  Routine playBingoAlarm();
  Routine showSpecialSymbols();
  void onFirstPassEnd() { m_bIsShowFirstBingoFrameEnd = true; }
  void stopListening();

  std::optional<AwardData> m_AwardData;
  bool m_bIsShowFirstBingoFrameEnd = false, m_bIsShowBingoWinEnd = false, m_areFramesUp = false, m_hasEnded = false;
  Subscriptions m_heard;
};

}  // namespace QEB_GAME_EX
