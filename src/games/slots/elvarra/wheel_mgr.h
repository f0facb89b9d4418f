#pragma once

#include "games/slots/common/reels/listening_reels.h"

// Elvarra's reels. After the second scatter the others keep the player waiting, one after the other. In a respin some
// are held, and each of the rest slows down for a long while before it stops.
class Elvarra_WheelMgr : public ListeningReels {
 public:
  bool mayListen = true;  // not in free games

  void respin(std::vector<int32_t> reels);
  Routine stopRespin(slot::Face);  // until they are at rest

 protected:
  void onSpin() override;
  void onStop(How) override;
  float onTurn(int reel) override;
  void onLand(int reel, How) override;
  void onRest(int reel, How) override;

 private:
  float& fastStepOf(int reel) const;

  std::vector<int32_t> m_respun;
  int m_iHaveListenIn = -1;
};
