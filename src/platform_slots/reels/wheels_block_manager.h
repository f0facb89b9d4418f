#pragma once

#include <optional>

#include "platform_slots/reels/wheel_block_controller.h"

namespace QEB_GAME_EX {

// All blocks of reels of a scene, for the host: they start and stop in groups, and have finished when the last one has.
class WheelsBlockManagerEx : public Component {
 public:
  struct WheelCtrlItem {
    int32_t WheelIndex = 0;  // the replies' "id"
    Ref<WheelblockCtrlExBase> WheelBlock;
    int32_t SpinIndex = 0;  // its group
    bool ActiveOnStart = true;
    FIELDS(WheelIndex, WheelBlock, SpinIndex, ActiveOnStart)
  };

  void Init();
  void SetFakeWheelsData(const std::vector<WheelDataArgs>&);
  void Spin(const std::optional<WheelRotateInfo>& = {});       // only a lone block takes settings of the caller's
  void SpinRequest(const std::vector<WheelBlockResultArgs>&);  // throws when a block that takes part gets no result
  void QuickStop();
  bool CheckIsDoQuickStop() const { return m_IsDoQuickStop; }
  void SetPlayMode(GamePlayMode);  // FastSpin, once set, stays
  void SetWheelBlocksHideOverFrameSymbol();
  Ref<WheelblockCtrlExBase> GetWheelBlock(int32_t index) const;

  Event<int32_t> Event_PrewinStart;
  Event<> Event_Finished;
  std::vector<WheelCtrlItem> WheelControllerList;
  float m_WheelCtrlSpinGapTime = 0.5f, m_WheelCtrlStopGapTime = 0.5f;
  FIELDS(WheelControllerList, m_WheelCtrlSpinGapTime, m_WheelCtrlStopGapTime)

 private:
  std::vector<WheelCtrlItem> active() const;
  Routine spinByGroups();
  Routine stopByGroups(std::vector<WheelBlockResultArgs>);

  int m_SpiningWheelControllerCount = 0;
  GamePlayMode m_GamePlayMode = GamePlayMode::Normal;
  bool m_IsDoQuickStop = false, m_hasResult = false;
  size_t m_blocksToStart = 0;  // the last of the active ones
  Run m_stopping;
};

}  // namespace QEB_GAME_EX
