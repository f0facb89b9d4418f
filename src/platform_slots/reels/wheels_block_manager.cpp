/*
 * Starts and stops the blocks of reels group by group and reports once the last active one has
 * finished. Init comes first and runs once: it sorts the list, on which the grouping rests, and
 * adds the listeners. Spin starts the blocks, SpinRequest hands out the reply and begins the
 * stopping, and QuickStop can cut that short. Starting and stopping may overlap; m_hasResult and
 * m_blocksToStart tell each routine how far the other is.
 */
#include "platform_slots/reels/wheels_block_manager.h"

#include <algorithm>

REGISTER_COMPONENT(QEB_GAME_EX::WheelsBlockManagerEx)

namespace QEB_GAME_EX {

void WheelsBlockManagerEx::Init() {
  // Both routines expect a group's members side by side; the stable sort keeps their listed order
  // within the group.
  std::ranges::stable_sort(WheelControllerList, {}, &WheelCtrlItem::SpinIndex);
  for (const WheelCtrlItem& item : WheelControllerList) {
    item.WheelBlock->object().setActive(item.ActiveOnStart);
    item.WheelBlock->Init(item.WheelIndex);
    item.WheelBlock->Event_Finished.add({this, [this] {
      // Spin sets the count to the number of active blocks, so with three of them the third finish
      // brings it to 0.
      if (--m_SpiningWheelControllerCount <= 0) Event_Finished();
    }});
    item.WheelBlock->Event_PrewinStart.add({this, [this](int32_t block, int) { Event_PrewinStart(block); }});
  }
}

Ref<WheelblockCtrlExBase> WheelsBlockManagerEx::GetWheelBlock(int32_t index) const {
  const auto item = std::ranges::find(WheelControllerList, index, &WheelCtrlItem::WheelIndex);
  return item == WheelControllerList.end() ? nullptr : item->WheelBlock;
}

std::vector<WheelsBlockManagerEx::WheelCtrlItem> WheelsBlockManagerEx::active() const {
  auto items = WheelControllerList;
  std::erase_if(items, [](const WheelCtrlItem& item) { return !item.ActiveOnStart; });
  return items;
}

void WheelsBlockManagerEx::SetFakeWheelsData(const std::vector<WheelDataArgs>& blocks) {
  for (const WheelDataArgs& data : blocks)
    if (const auto block = GetWheelBlock(data.WheelCtrlIndex))
      block->SetWheelData(data.FakeWheelDataAry, data.ResultWheelDataAry);
}

void WheelsBlockManagerEx::SetPlayMode(GamePlayMode mode) {
  if (m_GamePlayMode != GamePlayMode::FastSpin) m_GamePlayMode = mode;
}

void WheelsBlockManagerEx::SetWheelBlocksHideOverFrameSymbol() {
  for (const WheelCtrlItem& item : WheelControllerList) item.WheelBlock->HideOverFrameSymbol();
}

void WheelsBlockManagerEx::Spin(const std::optional<WheelRotateInfo>& info) {
  m_hasResult = false;
  if (WheelControllerList.empty()) return;
  const WheelCtrlItem& first = WheelControllerList.front();
  if (first.WheelBlock->GameStatus == WheelStatus::Rotate || first.WheelBlock->GameStatus == WheelStatus::ReadyToStop)
    return;
  m_SpiningWheelControllerCount = int(active().size());
  m_IsDoQuickStop = false;
  // Only spinByGroups counts this down. A lone block starts within this call, so 0 keeps
  // stopByGroups from waiting for it.
  m_blocksToStart = WheelControllerList.size() > 1 ? active().size() : 0;
  if (WheelControllerList.size() > 1)
    start(spinByGroups());
  else if (first.ActiveOnStart)
    info ? first.WheelBlock->SpinAll(*info) : first.WheelBlock->SpinAll(m_GamePlayMode);
}

Routine WheelsBlockManagerEx::spinByGroups() {
  for (int32_t group = 0; const WheelCtrlItem& item : active()) {
    // One gap for each step of SpinIndex: with 0, 0 and 2 two blocks start at once and the third
    // after two gaps. Once the reply is in, the gaps still to come take the stop time.
    for (; group < item.SpinIndex; ++group)
      co_await seconds(m_hasResult ? m_WheelCtrlStopGapTime : m_WheelCtrlSpinGapTime);
    item.WheelBlock->SpinAll(m_GamePlayMode);
    --m_blocksToStart;
  }
}

void WheelsBlockManagerEx::SpinRequest(const std::vector<WheelBlockResultArgs>& results) {
  // Checked before any block is given its result, so a throw leaves the blocks as they were.
  for (const WheelCtrlItem& item : active())
    if (!std::ranges::count(results, item.WheelIndex, &WheelBlockResultArgs::WheelCtrlIndex))
      throw Error(text::format("a spin has no result for the block {0}", {item.WheelIndex}));
  for (const WheelBlockResultArgs& result : results)
    if (const auto block = GetWheelBlock(result.WheelCtrlIndex)) block->SpinRequest(result);
  m_hasResult = true;
  m_stopping = start(stopByGroups(results));
}

Routine WheelsBlockManagerEx::stopByGroups(std::vector<WheelBlockResultArgs> results) {
  const auto items = active();
  // With five active blocks and two still to start this is 3: blocks 3 and 4 each wait for their
  // own start and then get their result again.
  const size_t firstLateOne = items.size() - m_blocksToStart;
  for (size_t i = 0; i < items.size(); ++i) {
    const WheelCtrlItem& item = items[i];
    if (i >= firstLateOne) {  // a block that starts after the reply has come forgets its result on starting
      while (i >= items.size() - m_blocksToStart) co_await frame();
      item.WheelBlock->SpinRequest(*std::ranges::find(results, item.WheelIndex, &WheelBlockResultArgs::WheelCtrlIndex));
    }
    // One gap between two groups, however far apart their SpinIndex values are.
    if (i > 0 && item.SpinIndex != items[i - 1].SpinIndex) co_await seconds(m_WheelCtrlStopGapTime);
    item.WheelBlock->StopAll();
  }
}

void WheelsBlockManagerEx::QuickStop() {
  const auto isStopping = [](const WheelCtrlItem& item) {
    return item.WheelBlock->GameStatus == WheelStatus::ReadyToStop;
  };
  if (!m_hasResult || m_IsDoQuickStop || !std::ranges::all_of(active(), isStopping)) return;
  m_IsDoQuickStop = true;
  // Ends stopByGroups, which could otherwise still call StopAll on a block after its quick stop.
  m_stopping.stop();
  for (const WheelCtrlItem& item : active()) item.WheelBlock->QuickStop();
}

}  // namespace QEB_GAME_EX
