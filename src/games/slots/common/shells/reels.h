#pragma once

#include "games/slots/common/reels/listening_reels.h"

// The reels of a slot with shells. One that may bring the missing scatter keeps the player waiting before it stops, and
// scatters are heard when they land. A game says which reels wait.
class ShellReels : public ListeningReels {
 public:
  float m_fHintTime = 3;

  FIELDS_ON(ListeningReels, m_fHintTime)

 protected:
  virtual bool waits(int reel, int scattersBefore) const = 0;
  // A scatter that lands there, after so many reels that have brought one.
  virtual bool greets(int /*reel*/, int /*reelsBefore*/, How) const { return true; }
  virtual void onHint(int /*reel*/) {}
  virtual void onScatter(int /*reel*/) {}  // it has greeted one

  float onTurn(int reel) override;
  void playLanding(int reel, How) override;
  void onClear() override;

 private:
  int scattersBefore(int reel) const;
  int reelsBefore(int reel) const;
  void hint(int reel);
};
