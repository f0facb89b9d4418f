#pragma once

#include "games/slots/common/reels/listening_reels.h"
#include "games/slots/common/seat/slot_seat.h"

// Reels of which one, usually the last, keeps the player waiting for what the others have promised. Who stops them at
// once stops the others, and it listens all the same.
class PatientReels : public ListeningReels {
 public:
  float m_fBigFrameTime = 5;  // for which it does
  Event<> waits;              // it begins to

  bool willWait(const slot::Face&) const;                                // on its way to this face it is still to do so
  bool isWaiting() const { return m_bShowBigFrame && !isSpinFinish(); }  // it does
  void stopOthers(const slot::Face&);
  // A moment later the player may stop it, too.
  Routine offerStop(SlotSeat&, double after, Callback<void()> stop);

  FIELDS_ON(ListeningReels, m_fBigFrameTime)

 protected:
  virtual bool isPromising(const slot::Face&) const = 0;
  virtual int patient(const slot::Face&) const { return reels() - 1; }  // the one that waits, if the face is promising
  void onSpin() override;
  float onTurn(int reel) override;
  void onRest(int reel, How) override;
  void onClear() override;

 private:
  void showBigFrame(int reel);
  void stopOn(const slot::Face&, int reel);
  Routine stopPatient(slot::Face);

  bool m_bShowBigFrame = false;
  Run m_last;
};
