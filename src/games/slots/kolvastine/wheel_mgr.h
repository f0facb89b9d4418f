#pragma once

#include "games/slots/common/ways/listening_reels.h"

// Kolvastine's reels. From the second bonus symbol on each further reel keeps the player waiting, and a bonus symbol is
// heard while three can still come.
class Kolvast_WheelMgr : public ListeningReels {
 public:
  void expect(const slot::Face& landed, const slot::Face& grown);  // what they will stop on

 protected:
  float onTurn(int reel) override;
  void onRest(int reel, How) override;
  void playLanding(int reel, How) override;

 private:
  int m_iBonusStartReel = -1;
  std::array<bool, slot::kReels> m_bBonusSymAudio{};
};
