#pragma once

#include "engine/engine.h"

// The four boards of the tree jackpot: they roll towards the values that the server broadcasts.
class GV_JpBoardMgr : public Component {
 public:
  std::vector<Ref<Label>> m_vecJpBoardTxt;  // Mini, Minor, Major, Grand

  void SetJpValues(const std::vector<int32_t>& vecJpValues, bool bForceUpdate);  // Grand, Major, Minor, Mini
  void onBroadcastGVJpAck();
  void StopUpdate();
  void StopUpdateAndShowFinal();
  void CanUpdate();

  FIELDS(sized(m_vecJpBoardTxt, 4))
};
