#pragma once

#include "games/slots/common/shells/reels.h"

class SlotRound;

// Marquell's reels. From the third on each waits that stands behind exactly two scatters, but never in the free games.
// The spin's tune ends when one does.
class Marquell_WheelMgr : public ShellReels {
 public:
  Ref<SlotRound> Round;
  FIELDS_ON(ShellReels, Round)

 protected:
  bool waits(int reel, int scattersBefore) const override;
  void onHint(int reel) override;
};
