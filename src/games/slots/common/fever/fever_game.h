#pragma once

#include "games/slots/common/fever/fever_reels.h"
#include "games/slots/common/fever/fever_round.h"

// The fever: cells that show its symbol stay, the others turn again and again, for as long as the server says. Only the
// last face pays. `play` in the source reads from top to bottom; a game shows what happens.
class FeverGame : public Component {
 public:
  Ref<FeverRound> Round;
  Ref<FeverReels> Reels;

  Routine play();

  FIELDS(Round, Reels)

 protected:
  void onCreate() override;
  GameSoundMgr& sounds() const { return *Round->SndMgr; }

  virtual void onStartClick() {}
  virtual void onRespin() {}  // the cells turn
  virtual void onLock(int cell) = 0;
  virtual void onLastFace() {}      // its lines come next
  virtual Routine showTotal() = 0;  // and this after them
};
