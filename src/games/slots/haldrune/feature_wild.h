#pragma once

#include "engine/engine.h"
#include "games/slots/common/rules/reel_records.h"

class GameSoundMgr;
class ReelSet;

// The toad that turns a whole reel wild while it spins: he leaps up it, the reel runs on with wilds only, and a tall
// wild covers it until it has stopped. The first reel has none.
class HDR_FeatureWild : public Component {
 public:
  Ref<ReelSet> WheelMgr;
  Ref<GameSoundMgr> SndMgr;
  std::vector<Ref<Panel>> m_arrFeatureWild;  // from the second reel on; each with the animator of the leap
  std::vector<Ref<Object>> m_arrAllWild;
  slot::Strip m_vecFreeWildReel;

  void ShowFeatureWild(int reel);
  Routine turnWild();                                              // the reels that were named; then they may stop
  void HideFeatureWild(const std::vector<Slot_ReelData>& strips);  // they get their own back
  bool isShown() const { return !m_reels.empty(); }

  FIELDS(WheelMgr, SndMgr, m_arrFeatureWild, m_arrAllWild, m_vecFreeWildReel)

 private:
  std::vector<int> m_reels;
};
