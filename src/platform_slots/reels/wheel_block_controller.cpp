/*
 * Runs one spin of a set of reels from start to finish. The order of calls matters: SpinAll clears
 * the last result and starts the reels, SpinRequest stores the new one, and StopAll does nothing
 * until a result is there. Stopping is a chain: DoWheelsStop sets timers for the waiting reels of
 * group m_StopIndex, a timer gives its reel the result, and that moves the index on to the next
 * group. The reels report back through their events, and m_RotateWheelAry shrinks until the end
 * features can play and Event_Finished goes out. QuickStop cuts into the same chain by ending
 * timers early.
 */
#include "platform_slots/reels/wheel_block_controller.h"

#include <algorithm>
#include <numeric>

#include "platform_slots/core/scene_host.h"
#include "platform_slots/core/slot_audio_manager.h"
#include "platform_slots/reels/feature_controller.h"

REGISTER_COMPONENT(QEB_GAME_EX::CVUI_WheelBlockControllerEx)
REGISTER_COMPONENT(QEB_GAME_EX::Plexa_CVUI_WheelBlockControllerEx)

namespace QEB_GAME_EX {

// WheelAry must be filled by now, as the default groups and the lists of timers take their size
// from it. Three reels without set groups get 0, 1, 2 and so stop one after another.
void CVUI_WheelBlockControllerEx::Init(int32_t index) {
  WheelCtrlIndex = index;
  m_FeatureController = object().first<FeatureControllerEx>();
  m_FakeRotSpriteCtrl = object().first<CVUI_WheelFakeRotControllerEx>();
  if (StopWheelSequenceAry.empty()) {
    StopWheelSequenceAry.resize(WheelAry.size());
    std::iota(StopWheelSequenceAry.begin(), StopWheelSequenceAry.end(), 0);
  }
  m_pendingStops.resize(WheelAry.size());
  m_pendingPrewins.resize(WheelAry.size());
  for (int i = 0; i < WheelAmount(); ++i) {
    wheel(i).Init(i);
    wheel(i).Event_SymbolSpecialPlay.add({this, &CVUI_WheelBlockControllerEx::OnSingleWheelStopAndSymbolsPlay});
    wheel(i).Event_WheelStopped.add({this, &CVUI_WheelBlockControllerEx::OnSingleWheelStopped});
  }
  NowRotateInfo = GetRotateInfo(GamePlayMode::Normal);
}

// Hands out the list entry itself, so a change made through it lasts for later spins. With an
// empty list, at(0) throws.
WheelRotateInfo& CVUI_WheelBlockControllerEx::GetRotateInfo(GamePlayMode mode) {
  const auto info = std::ranges::find(WheelRotateInfoList, mode, &WheelRotateInfo::PlayModeName);
  return info == WheelRotateInfoList.end() ? WheelRotateInfoList.at(0) : *info;
}

// --- symbols

int CVUI_WheelBlockControllerEx::depthStep() const {
  // Three reels of five views give a step of 15.
  int all = 0;
  for (const Ref<CVUI_WheelEx>& reel : WheelAry) all += reel->SymbolAmount();
  return all;
}

SymbolInfos CVUI_WheelBlockControllerEx::GetSymbolArrayInfo(const Strip& ids) const {
  const Ref<SymbolSetting> table = sceneHost().GetSymbolSetting();
  const int step = depthStep();
  SymbolInfos infos;
  for (const int16_t id : ids) infos.push_back(table->require(id, step));
  return infos;
}

void CVUI_WheelBlockControllerEx::SetWheelData(const ReelGrid& strips, const ReelGrid& shown) {
  for (size_t i = 0; i < WheelAry.size(); ++i) {
    if (i < strips.size()) WheelAry[i]->SetFakeWheelSymbolAry(GetSymbolArrayInfo(strips[i]));
    if (i < shown.size()) WheelAry[i]->SetResultWheelSymbolAry(GetSymbolArrayInfo(shown[i]));
  }
  GameStatus = WheelStatus::Initialize;
}

// A negative reel becomes a huge size_t, so the one comparison rejects it as well as an index that
// is too large.
Ref<CVUI_SymbolEx> CVUI_WheelBlockControllerEx::GetSymbolByIndex(int reel, int index) const {
  return size_t(reel) < WheelAry.size() ? wheel(reel).GetSymbolEx(index) : nullptr;
}

Ref<CVUI_SymbolEx> CVUI_WheelBlockControllerEx::GetSymbolByVisibleSortedIndex(int reel, int row) const {
  return size_t(reel) < WheelAry.size() ? GetSymbolByIndex(reel, row + wheel(reel).OutOfTopSymbolAmount) : nullptr;
}

Ref<Object> CVUI_WheelBlockControllerEx::GetSymbolTransByVisibleSortedIndex(int reel, int row) const {
  const auto view = GetSymbolByVisibleSortedIndex(reel, row);
  return view ? &view->object() : nullptr;
}

// Reads the stored result and not the views, so it can answer while the reels still turn; before
// SpinRequest has stored one, at() throws. With one hidden cell on top and three visible ones it
// looks at entries 1 to 3.
bool CVUI_WheelBlockControllerEx::CheckSymbolIDInResult(int reel, int32_t id) const {
  const auto top = m_ResultAry.at(size_t(reel)).begin() + wheel(reel).OutOfTopSymbolAmount;
  return std::count(top, top + wheel(reel).VisibleSymbolAmount, id);
}

void CVUI_WheelBlockControllerEx::ShowBingoSymbolAnim(const ReelGrid& marks, bool isSpecial) {
  // A listener to Event_ShowBingo takes over completely and gets the raw marks; the views are
  // gathered only without one.
  if (Event_ShowBingo) return Event_ShowBingo(marks, isSpecial);
  SymbolViews views;
  forMarked(marks, [&](int reel, int row) {
    if (const auto view = GetSymbolByVisibleSortedIndex(reel, row)) views.push_back(view);
  });
  Event_ShowBingoPlus(views, isSpecial);
}

// --- spinning

void CVUI_WheelBlockControllerEx::PrepareSpin() {
  // SpinSingle does not reset any of this, so whoever starts reels one by one has to call
  // PrepareSpin first. Emptying m_ResultAry keeps StopAll from using the result of the spin
  // before.
  m_IsStopAudioPlayed = m_IsDoQuickStop = m_IsWheelStartToStopped = false;
  m_RotateWheelAry.clear();
  m_ResultAry.clear();
  Event_PrepareSpin();
}

void CVUI_WheelBlockControllerEx::SpinAll(const WheelRotateInfo& info) {
  PrepareSpin();
  for (int i = 0; i < WheelAmount(); ++i) SpinSingle(i, info);
  Event_AllSpin();
}

void CVUI_WheelBlockControllerEx::SpinSingle(int reel, const WheelRotateInfo& info) {
  NowRotateInfo = info;
  IsNowRotateWheel = true;
  wheel(reel).Spin(info, m_FakeRotSpriteCtrl);
  m_RotateWheelAry.push_back(reel);
  Event_SpinSingleWheel(reel, wheel(reel));
  GameStatus = WheelStatus::Rotate;
}

void CVUI_WheelBlockControllerEx::SpinRequest(const WheelBlockResultArgs& args) {
  // All reels are checked before anything is stored, so a result that throws leaves the earlier
  // state whole. A reel with three visible cells and one hidden at either end needs at least five
  // symbols.
  for (size_t i = 0; i < WheelAry.size(); ++i)
    if (i >= args.ResultAry.size() || int(GetSymbolArrayInfo(args.ResultAry[i]).size()) < WheelAry[i]->SymbolAmount())
      throw Error(text::format("a result lacks symbols for reel {0}", {i}));
  m_StopShowSpecialSymbolIDList = args.ScatterAry;
  m_PrewinAry = args.PreWinAry;
  m_ResultAry = args.ResultAry;
  if (m_FeatureController) m_FeatureController->SetFeatureData(args.FeaturList);
  if (args.ScatterAry.empty() && Event_BuildStopShowArray)
    m_StopShowSpecialSymbolIDList = Event_BuildStopShowArray(WheelAry, m_ResultAry);
  // Comes last, so that listeners can already read the new result through the getters.
  Event_GetSpinRequest(args);
}

// --- stopping

void CVUI_WheelBlockControllerEx::StopAll() {
  if (m_ResultAry.empty()) return;
  m_StopIndex = 0;
  start(stopAfterFeatures());
}

// Also guards playFeatures, which uses m_FeatureController without a check for null.
bool CVUI_WheelBlockControllerEx::hasFeature(FeatureType section) const {
  return m_FeatureController &&
         (m_FeatureController->CheckIsFeature(section) || m_FeatureController->CheckHasPlayFeature(section));
}

// Waits for a feature that is playing, starts the next one, and goes round again as long as one
// was started or is still queued.
Routine CVUI_WheelBlockControllerEx::playFeatures(FeatureType section) {
  do {
    while (m_FeatureController->CheckHasPlayFeature(section)) co_await frame();
  } while (m_FeatureController->PlayFeatureProcess(section, m_ResultAry) ||
           m_FeatureController->CheckIsFeature(section));
}

Routine CVUI_WheelBlockControllerEx::stopAfterFeatures() {
  if (hasFeature(FeatureType::Rotating)) co_await playFeatures(FeatureType::Rotating);
  DoAllStop();
}

void CVUI_WheelBlockControllerEx::DoAllStop() {
  GameStatus = WheelStatus::ReadyToStop;
  for (const Ref<CVUI_WheelEx>& reel : WheelAry)
    if (reel->awaitsResult()) reel->ReadyToStop();
  // A quick stop asked for before this point has only left its flag. The flag must be cleared
  // first, because QuickStop returns at once when it finds it set.
  if (std::exchange(m_IsDoQuickStop, false) && CanQuickStop) return QuickStop();
  DoWheelsStop(NowRotateInfo.ReadyToStopDelayTime);
}

float CVUI_WheelBlockControllerEx::gapBefore(int reel) const {
  return groupOf(reel) == 0 ? 0 : wheel(reel).NowRotateInfo.value_or(NowRotateInfo).WheelStopGapTime;
}

// A group that is empty, or has a reel that is stopping already, holds nothing up.
void CVUI_WheelBlockControllerEx::DoWheelsStop(float delay) {
  // With groups 0, 1, 1 the first call schedules reel 0 and returns with m_StopIndex at 0; the
  // call after its result schedules reels 1 and 2 together. The groups must not be empty, as max
  // needs an element.
  for (const int last = std::ranges::max(StopWheelSequenceAry);; ++m_StopIndex) {
    bool scheduled = false, skipped = false;
    for (int reel = 0; reel < WheelAmount(); ++reel) {
      if (groupOf(reel) != m_StopIndex) continue;
      (wheel(reel).awaitsResult() ? scheduled : skipped) = true;
      if (wheel(reel).awaitsResult()) scheduleStop(reel, delay + gapBefore(reel));
    }
    if ((scheduled && !skipped) || m_StopIndex >= last) return;
  }
}

void CVUI_WheelBlockControllerEx::scheduleStop(int reel, float delay) {
  // The delay that comes in already holds the normal gap, and the suspense gap is added to it: 0.3
  // and 2 seconds make 2.3. That gap has to be read after SetRotateInfo, which brings in the
  // suspense settings.
  if (CheckIsPrewinWheel(reel)) {
    ShowPrewin(reel,
               delay + NowRotateInfo.BreakAndBoundTime + (reel > 0 ? wheel(reel - 1).GetSymbolRotationTime() : 0));
    wheel(reel).SetRotateInfo(GetRotateInfo(GamePlayMode::Prewin));
    delay += wheel(reel).NowRotateInfo->WheelStopGapTime;
  }
  // Without this, scheduling a reel again would leave two timers that both give it a result.
  // Delays can be negative in a quick stop, hence the floor at 0.
  m_pendingStops[size_t(reel)].kill();
  m_pendingStops[size_t(reel)] = tween::call(this, std::max(stopDelay(delay), 0.f), [this, reel] {
    giveResult(reel);
    CallNextWheelReadyToStop(reel);
  }).clock(By::Fixed);
}

void CVUI_WheelBlockControllerEx::CallNextWheelReadyToStop(int reel) {
  // Reels of one group share a single step: the first to get its result raises m_StopIndex, and
  // the others no longer match it. A listener to Event_DoCustomNextStop finds the index already
  // raised and has to call DoWheelsStop itself.
  if (m_RotateWheelAry.size() <= 1 || groupOf(reel) != m_StopIndex) return;
  ++m_StopIndex;
  const bool isPrewin = CheckIsPrewinWheel(reel);
  if (Event_DoCustomNextStop) return Event_DoCustomNextStop(reel, m_IsDoQuickStop, isPrewin);
  // The negative delay cancels the gap that DoWheelsStop adds, so -0.3 + 0.3 stops the next group
  // at once. After a reel with suspense the normal gap stays.
  DoWheelsStop(m_IsDoQuickStop && !isPrewin ? hurriedDelay() : 0);
}

void CVUI_WheelBlockControllerEx::ShowPrewin(int reel, float delay) {
  wheel(reel).Prewin();
  m_pendingPrewins[size_t(reel)].kill();
  const auto begin = [this, reel] { Event_PrewinStart(WheelCtrlIndex, reel); };
  if (delay > 0)
    m_pendingPrewins[size_t(reel)] = tween::call(this, delay, begin);
  else
    begin();
}

void CVUI_WheelBlockControllerEx::QuickStop() {
  if (m_IsDoQuickStop || !CanQuickStop) return;
  m_IsDoQuickStop = true;
  if (hasFeature(FeatureType::Rotating) || GameStatus != WheelStatus::ReadyToStop) return;  // DoAllStop will see to it
  // Gives out results from left to right until it meets a waiting reel with suspense. That one
  // keeps its suspense: if it is under way its timer runs on, otherwise its group is scheduled now
  // without the normal gap. The reels after it follow through the timer's callback.
  for (int reel = 0; reel < WheelAmount(); ++reel) {
    m_StopIndex = groupOf(reel);
    if (!wheel(reel).awaitsResult()) continue;
    if (CheckIsPrewinWheel(reel)) {
      if (!wheel(reel).IsPrewining()) DoWheelsStop(-NowRotateInfo.WheelStopGapTime);
      return;
    }
    m_pendingStops[size_t(reel)].kill();
    giveResult(reel);
  }
}

// --- at rest

void CVUI_WheelBlockControllerEx::OnSingleWheelStopAndSymbolsPlay(int reel, const SymbolViews& views) {
  bool hasOwnSound = false;
  Event_CheckAndShowCustomStopEffect(reel, views, hasOwnSound);
  if (!hasOwnSound) PlaySoundWhenStop();
}

void CVUI_WheelBlockControllerEx::PlaySoundWhenStop() {
  // In a quick stop only the first call sounds, so five reels that land together don't play five
  // sounds; otherwise each call does.
  if (!std::exchange(m_IsStopAudioPlayed, true) || !m_IsDoQuickStop) audio::once("normal_stop");
}

void CVUI_WheelBlockControllerEx::OnSingleWheelStopped(int reel, const SymbolViews& views) {
  // A reel that is not in the list was not started in this spin or has been counted already, and
  // must not end the spin a second time.
  if (!std::erase(m_RotateWheelAry, reel)) return;
  if (CheckIsPrewinWheel(reel)) {
    // Otherwise a suspense that is still waiting could start after its end was announced.
    m_pendingPrewins[size_t(reel)].kill();
    Event_PrewinFinished(WheelCtrlIndex, reel);
  }
  const bool isFirst = !std::exchange(m_IsWheelStartToStopped, true);
  if (hasFeature(FeatureType::SingleEnd)) m_FeatureController->PlaySingleEndFeature(isFirst, reel);
  if (isFirst) Event_FirstWheelStopped(WheelCtrlIndex, reel, views);
  Event_SingleWheelStopped(WheelCtrlIndex, reel, views);
  if (!m_RotateWheelAry.empty()) return;
  GameStatus = WheelStatus::AllStopped;
  Event_AllStopped(WheelCtrlIndex);
  start(finishAfterFeatures());
}

// The second wait also covers features of other sections, such as those started as single reels
// stopped. Until it is over, IsNowRotateWheel stays true although the reels are at rest.
Routine CVUI_WheelBlockControllerEx::finishAfterFeatures() {
  if (hasFeature(FeatureType::End)) co_await playFeatures(FeatureType::End);
  while (m_FeatureController && m_FeatureController->CheckHasPlayFeature()) co_await fixedStep();
  IsNowRotateWheel = m_IsStopAudioPlayed = false;
  Event_Finished(WheelCtrlIndex);
}

}  // namespace QEB_GAME_EX
