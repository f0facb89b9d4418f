#pragma once

#include "games/slots/common/reels/listening_reels.h"

namespace YK2 {

class YK2_ResultShowMgr;

// Yarnock 2's reels. In the main game one scatter is enough for the third and fourth reel to keep the player waiting;
// in a free spin they tell of each hero that lands.
class YK2_WheelMgr : public ListeningReels {
 public:
  Ref<YK2_ResultShowMgr> ResultShowMgr;

  void dimOrdinary(bool dark);  // all but the enemies and the hero

  FIELDS_ON(ListeningReels, ResultShowMgr)

 protected:
  float onTurn(int reel) override;
  void onRest(int reel, How) override;

 private:
  int scatterNum(int upToReel) const;  // reels with a scatter; none in a free spin
};

}  // namespace YK2
