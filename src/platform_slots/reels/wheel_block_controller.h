#pragma once

#include "platform_slots/reels/wheel.h"

namespace QEB_GAME_EX {

class FeatureControllerEx;

// A set of reels with one result, as the manager, the special games and the frames know it.
class WheelblockCtrlExBase : public Component {
 public:
  virtual void Init(int32_t index) = 0;
  virtual void SetWheelData(const ReelGrid& strips, const ReelGrid& shown) = 0;  // either may be empty
  virtual void SpinAll(GamePlayMode) = 0;
  virtual void SpinAll(const WheelRotateInfo&) = 0;
  virtual void SpinRequest(const WheelBlockResultArgs&) = 0;  // throws at a result that its reels can't show
  virtual void StopAll() = 0;
  virtual void QuickStop() = 0;
  virtual void HideOverFrameSymbol() = 0;
  virtual void ShowBingoSymbolAnim(const ReelGrid& marks, bool isSpecial) = 0;
  virtual void StopSymbolsShowAnimation(const ReelGrid& marks, bool isSpecial) = 0;
  virtual void StopAllSymbolsShowAnimation() = 0;
  virtual void StopSGSymbolsShowAnimation() = 0;
  virtual Ref<Object> GetSymbolTransByVisibleSortedIndex(int reel, int row) const = 0;  // row 0 is the top visible one

  Event<> Event_PrepareSpin, Event_AllSpin;
  Event<int32_t, int> Event_PrewinStart, Event_PrewinFinished;  // block, reel
  Event<int32_t> Event_AllStopped, Event_Finished;              // Finished: after the features, too
  WheelStatus GameStatus = WheelStatus::Initialize;
};

// Starts its reels together and hands them their results group by group, with suspense on the reels that the server
// marks and features before and after.
class CVUI_WheelBlockControllerEx : public WheelblockCtrlExBase {
 public:
  void Init(int32_t index) override;
  void SetWheelData(const ReelGrid& strips, const ReelGrid& shown) override;
  void SpinAll(GamePlayMode mode) override { SpinAll(GetRotateInfo(mode)); }
  void SpinAll(const WheelRotateInfo&) override;
  void SpinRequest(const WheelBlockResultArgs&) override;
  void StopAll() override;
  void QuickStop() override;
  void HideOverFrameSymbol() override { Event_HideOverFrameSymbol(WheelAry); }
  void ShowBingoSymbolAnim(const ReelGrid& marks, bool isSpecial) override;
  void StopSymbolsShowAnimation(const ReelGrid& marks, bool isSpecial) override { Event_StopBingo(marks, isSpecial); }
  void StopAllSymbolsShowAnimation() override { Event_StopBingo({}, false); }
  void StopSGSymbolsShowAnimation() override {}
  Ref<Object> GetSymbolTransByVisibleSortedIndex(int reel, int row) const override;

  void PrepareSpin();
  void SpinSingle(int reel, const WheelRotateInfo&);
  void DoWheelsStop(float delay);  // the next group; for whoever listens to Event_DoCustomNextStop
  WheelRotateInfo& GetRotateInfo(GamePlayMode);
  SymbolInfos GetSymbolArrayInfo(const Strip& ids) const;
  Ref<CVUI_SymbolEx> GetSymbolByIndex(int reel, int index) const;  // none outside
  Ref<CVUI_SymbolEx> GetSymbolByVisibleSortedIndex(int reel, int row) const;
  bool CheckSymbolIDInResult(int reel, int32_t id) const;  // on a visible cell
  bool CheckIsPrewinWheel(int reel) const {
    return size_t(reel) < m_PrewinAry.size() && m_PrewinAry[size_t(reel)] == 1;
  }
  CVUI_WheelEx& wheel(int reel) const { return *WheelAry.at(size_t(reel)); }
  int WheelAmount() const { return int(WheelAry.size()); }
  bool IsDoQuickStop() const { return m_IsDoQuickStop; }
  bool IsPrewin() const { return !m_PrewinAry.empty(); }
  const ReelGrid& GetResultAry() const { return m_ResultAry; }
  const ReelGrid& GetShowSpecialSymbolIDList() const { return m_StopShowSpecialSymbolIDList; }

  using Wheels = std::vector<Ref<CVUI_WheelEx>>;
  Event<int, CVUI_WheelEx&> Event_SpinSingleWheel;
  Event<const WheelBlockResultArgs&> Event_GetSpinRequest;
  Event<int, bool, bool> Event_DoCustomNextStop;  // the reel that got its result, quick stop, that reel's suspense
  Event<int32_t, int, const SymbolViews&> Event_FirstWheelStopped, Event_SingleWheelStopped;
  Event<int, const SymbolViews&, bool&> Event_CheckAndShowCustomStopEffect;  // true: in place of the stop sound
  Event<const ReelGrid&, bool> Event_ShowBingo, Event_StopBingo;             // Stop without marks: all
  Event<const SymbolViews&, bool> Event_ShowBingoPlus;
  Event<const Wheels&> Event_HideOverFrameSymbol;
  Callback<ReelGrid(const Wheels&, const ReelGrid&)> Event_BuildStopShowArray;
  int32_t WheelCtrlIndex = 0;
  WheelRotateInfo NowRotateInfo;
  bool IsNowRotateWheel = false, CanQuickStop = true;

  Wheels WheelAry;
  std::vector<int> StopWheelSequenceAry;             // each reel's group; none: from left to right
  std::vector<WheelRotateInfo> WheelRotateInfoList;  // the first serves for a mode that has none
  FIELDS(WheelAry, StopWheelSequenceAry, WheelRotateInfoList)

 protected:
  virtual float gapBefore(int reel) const;
  virtual float stopDelay(float delay) const { return delay; }
  virtual float hurriedDelay() const { return -NowRotateInfo.WheelStopGapTime; }
  virtual int depthStep() const;  // between the layers of symbols
  virtual void PlaySoundWhenStop();

 private:
  int groupOf(int reel) const { return StopWheelSequenceAry.at(size_t(reel)); }
  bool hasFeature(FeatureType) const;  // queued or playing
  Routine playFeatures(FeatureType);
  Routine stopAfterFeatures();
  Routine finishAfterFeatures();
  void DoAllStop();
  void scheduleStop(int reel, float delay);
  void giveResult(int reel) { wheel(reel).Stop(GetSymbolArrayInfo(m_ResultAry.at(size_t(reel)))); }
  void CallNextWheelReadyToStop(int reel);
  void ShowPrewin(int reel, float delay);
  void OnSingleWheelStopAndSymbolsPlay(int reel, const SymbolViews&);
  void OnSingleWheelStopped(int reel, const SymbolViews&);

  Ref<FeatureControllerEx> m_FeatureController;            // the first below it, if any
  Ref<CVUI_WheelFakeRotControllerEx> m_FakeRotSpriteCtrl;  // likewise
  ReelGrid m_ResultAry, m_StopShowSpecialSymbolIDList;
  Strip m_PrewinAry;
  std::vector<int> m_RotateWheelAry;
  std::vector<Tween> m_pendingStops, m_pendingPrewins;  // by reel
  int m_StopIndex = 0;
  bool m_IsDoQuickStop = false, m_IsWheelStartToStopped = false, m_IsStopAudioPlayed = false;
};

// The same with a fixed rhythm: half a second before each group, and none in a quick stop without suspense.
class Plexa_CVUI_WheelBlockControllerEx : public CVUI_WheelBlockControllerEx {
 protected:
  float gapBefore(int) const override { return 0; }
  float stopDelay(float delay) const override { return IsDoQuickStop() && !IsPrewin() ? 0 : delay + 0.5f; }
  float hurriedDelay() const override { return 0; }
  int depthStep() const override { return 0; }
};

}  // namespace QEB_GAME_EX
