#pragma once

#include "framework/game/sound/game_sound_mgr.h"
#include "games/slots/common/cells/cell_reel.h"

// The fifteen cells of the slots with trucks, which stop column by column.
class Truck_WheelMgr : public CellSet {
 public:
  Ref<GameSoundMgr> SndMgr;
  std::vector<float> m_vecStopTime{0.3f, 0.25f, 0.2f, 0.2f, 0};  // from each column to the next

  FIELDS_ON(CellSet, SndMgr, m_vecStopTime)

 protected:
  void onCreate() override;
  void onStop(How) override;
  float onTurn(int cell) override;
};
