#pragma once

#include "games/slots/common/ways/listening_reels.h"

// Reels of which the last one keeps the player waiting for what the others have promised. Who stops them at once stops
// the others, and it listens all the same.
class PatientReels : public ListeningReels {
 public:
  float m_fBigFrameTime = 5;  // for which it does
  Event<> waits;              // it begins to

  bool willWait(const slot::Face&) const;  // on its way to this face it is still to do so
  void stopOthers(const slot::Face&);

  FIELDS_ON(ListeningReels, m_fBigFrameTime)

 protected:
  virtual bool isPromising(const slot::Face&) const = 0;
  void onSpin() override;
  float onTurn(int reel) override;
  void onRest(int reel, How) override;
  void onClear() override;
  int last() const { return reels() - 1; }

 private:
  void showBigFrame();
  Routine stopLast(slot::Face);

  bool m_bShowBigFrame = false;
  Run m_last;
};
