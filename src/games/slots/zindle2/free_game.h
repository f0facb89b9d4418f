#pragma once

#include "engine/motion/animator.h"
#include "games/slots/common/round/slot_free_game.h"

class FaFreeUIMgr;
class ZDL2_MainGame;
class pX_MovieDownload;

namespace eng {
struct Video;
}

// Zindle 2's free games. Their spins are the main game's, but that gold bats fill whole reels while the others spin,
// and that a single gold fa is enough to fall. Doors that close lead into them, and a film that opens these; a white
// flash while the film is not here.
class ZDL2_FreeGame : public SlotFreeGame {
 public:
  Ref<ZDL2_MainGame> MainGame;
  Ref<FaFreeUIMgr> FreeUIMgr;
  Ref<pX_MovieDownload> MovieMgr;
  Ref<Video> m_movCtrl;
  Ref<Animator> m_aniDoors;  // closes them as soon as it is shown

  ZDL2_FreeGame();
  void reset() override;

  FIELDS_ON(SlotFreeGame, MainGame, FreeUIMgr, MovieMgr, m_movCtrl, m_aniDoors)

 protected:
  Routine turnIn() override;
  void showRecovered() override;
  Routine waitForStart() override;
  void showCount() override;
  Routine stopReels() override;
  Routine beforeSettle() override;
  Routine showResult() override;
  Routine addTimes() override;
  bool goesOn() const override;
  Routine showTotal() override;
  Routine turnOut() override;

 private:
  Routine showScatter();
  Routine showMovie();
  void dress();
};
