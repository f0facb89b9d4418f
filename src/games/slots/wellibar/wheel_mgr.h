#pragma once

#include "games/slots/common/ways/patient_reels.h"

// Wellibar's reels. Scatters on two of the first four make the last one wait; guests who were collected are wet.
class WL_WheelMgr : public PatientReels {
 public:
  Event<int /*entry*/> calls;  // a scatter, water gun or water truck has landed

  void collect(int count) { m_iCollected = count; }  // from the next spin on those guests are wet
  void wetGuests();                                  // or at once

 protected:
  void onCreate() override;
  bool isPromising(const slot::Face&) const override;
  void onSpin() override;
  void onLand(int reel, How) override;

 private:
  int m_iCollected = 0, m_CurrentCollectSymbolNum = 0;  // the second: as the reels show it
  int m_iScatterSymbolAmt = 0;                          // heard in this spin
};
