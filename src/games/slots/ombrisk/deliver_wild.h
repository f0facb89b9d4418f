#pragma once

#include "engine/engine.h"
#include "engine/motion/skeleton.h"
#include "games/slots/ombrisk/rules/pandas.h"

class GameSoundMgr;
class Ombrisk_WheelMgr;

namespace ombrisk {
constexpr float kAbove = 420, kBelow = -450;  // from where cubs fall onto the reels, and where they leave
}

// The cubs that fall onto Ombrisk's reels and leave wilds behind: one on each reel with wilds that win, and in each
// free spin one on each of the last four reels, after these have wound back to their newest wilds.
class Ombrisk_DeliverWild : public Component {
 public:
  Ref<Ombrisk_WheelMgr> Reels;
  Ref<GameSoundMgr> SndMgr;
  std::vector<Ref<Object>> m_Light;             // by reel
  std::vector<Ref<Skeleton>> m_vecGoPandaFall;  // for the last four reels
  std::vector<Ref<Object>> m_vecGoWild;         // by cell: the wild that is opened there
  std::vector<Ref<Object>> m_vecColumn;         // for the last four reels: images in a column that is wound back
  Ref<Object> CoverGO, m_GoBlackBG;             // of a free spin: dark places for the new wilds; dark reels
  Event<> placed;                               // a free spin's wild

  Routine deliver(std::vector<int> entries);  // the reels still turn, without these wilds
  Routine windBack(slot::Face opening, std::vector<slot::Strip>);
  Routine addWilds();
  void init();

  FIELDS(Reels, SndMgr, m_Light, m_vecGoPandaFall, m_vecGoWild, m_vecColumn, CoverGO, m_GoBlackBG)

 protected:
  void onStart() override { init(); }

 private:
  Routine fall(int entry);
  Routine pass(int entry);
  void open(int entry);
};
