#pragma once

#include "engine/engine.h"
#include "games/arcade/common/lamp_ring/rules/records.h"

namespace lamp_ring {

// All that a game shows behind its bet panel, as the states of a round need it outside the draw itself.
class Stage : public Component {
 public:
  virtual void roomJoined() = 0;
  virtual void showWait() = 0;  // a round goes on without the player
  virtual void openBetting(const HistoryItem& lastRound) = 0;
  virtual void lightAll(const HistoryItem& lastRound) = 0;  // the panel is in, and hides the ring

  virtual void resultBegins() {}
  virtual void resultIsIn() {}
  virtual void winIsTaken() {}
  virtual bool changesAfter(const PrizeInfo&) const { return false; }
  virtual Routine change() { co_return; }
  virtual void resultEnds() = 0;
};

}  // namespace lamp_ring
