#pragma once

#include "engine/engine.h"
#include "engine/motion/skeleton.h"
#include "games/slots/ombrisk/rules/pandas.h"

class GameSoundMgr;
class Ombrisk_WheelMgr;

// Cubs that make the best win of a free spin. Its reels stop without the win's wilds; for each of them a cub comes
// down, pulls the symbols below by one row, and the wild flares up in the gap.
class Ombrisk_FreeGameDeliverWild : public Component {
 public:
  Ref<Ombrisk_WheelMgr> Reels;
  Ref<GameSoundMgr> SndMgr;
  std::vector<Ref<Skeleton>> m_vecGoPandaFall;    // for the last four reels
  std::vector<Ref<Object>> m_vecGoFire;           // the same
  std::vector<Ref<Object>> m_GoWildAni;           // by cell
  std::vector<Ref<Object>> m_vecGoCorrectSymbol;  // for the last four reels: images in a column that is pulled down

  Routine play(slot::Face, std::vector<int> wilds);  // the face in the end
  void init();

  FIELDS(Reels, SndMgr, m_vecGoPandaFall, m_vecGoFire, m_GoWildAni, m_vecGoCorrectSymbol)

 protected:
  void onStart() override { init(); }

 private:
  Routine catchWild(int entry);
  Routine carry(Ref<Skeleton> panda, Vec3 place, bool isLowest);
  void pull(int entry);
};
