#pragma once

#include "games/slots/common/reels/listening_reels.h"
#include "games/slots/tiravel/rules/result.h"

// Tiravel's reels. Behind the second egg that counts each reel keeps the player waiting, until the third has come; and
// every such egg is heard.
class Tiravel_WheelScrollMgr : public ListeningReels {
 public:
  bool isFree = false;  // eggs then have sounds of their own, other symbols none; and none is the jackpot's

  void expect(const tiravel::Result&);  // on which they will stop

 protected:
  void onStart() override;
  float onTurn(int reel) override;
  void onRest(int reel, How) override;
  void playLanding(int reel, How) override;

 private:
  bool waits(int reel) const { return reel >= WhichLine && reel <= LastLine; }
  std::array<bool, slot::kReels> FreeGameLine{};  // has an egg that counts
  int WhichLine = slot::kReels, LastLine = slot::kReels;
  int m_iEggs = 0;  // heard in this spin
};
