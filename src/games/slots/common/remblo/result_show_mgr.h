#pragma once

#include "games/slots/common/remblo/wheel_mgr.h"

class Slot_ResultReelCtrl;

// Shows the ways that a spin has won: frames round all of them, and then, in the main game, one symbol after the other
// in motion until it is cleared. In a free game they move at once.
class RembloResultShowMgr : public Component {
 public:
  static constexpr int32_t kKindChannel = 7;  // five of a kind, and red scatters that land

  Ref<RembloWheelMgr> WheelMgr;
  Ref<GameSoundMgr> SndMgr;
  std::vector<Ref<Slot_ResultReelCtrl>> m_arrResultReel;  // with a label for a scatter's value
  Ref<Object> m_5ofAKind;
  float m_fFrameTime = 0.5f, m_fLineTime = 2.4f;

  Routine ShowResult(slot::Face, std::vector<remblo::LineInfo>, bool goesOn);  // goesOn: symbol by symbol
  void Clear();

  FIELDS(WheelMgr, SndMgr, m_arrResultReel, m_5ofAKind, m_fFrameTime, m_fLineTime)

 private:
  Routine _ShowSeparateResult(slot::Face, std::vector<remblo::LineInfo>);
  bool _ShowSingleResult(const slot::Face&, const remblo::LineInfo&, bool moves);  // false: no cell belongs to it
  void uncover(int cell);

  bool m_bool5ofAKind = false;
};
