#pragma once

#include "games/slots/common/reels/listening_reels.h"

// Torvane's reels. In the main game wilds and red jars pulse where they land, and the first two wilds are heard.
class Torvane_WheelMgr : public ListeningReels {
 public:
  std::vector<Ref<Object>> m_vecStopAni;  // by entry: a flash behind what has landed
  bool isFree = false;

  FIELDS_ON(ListeningReels, m_vecStopAni)

 protected:
  void onSpin() override;
  void onRest(int reel, How) override;

 private:
  void playStopAni(int entry, float time);
  int m_iWildNum = 0;
};
