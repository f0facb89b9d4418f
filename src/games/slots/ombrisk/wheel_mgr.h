#pragma once

#include "games/slots/common/ways/patient_reels.h"

// Ombrisk's reels: scatters call as long as three can still come, all in step, and wilds spring forward.
class Ombrisk_WheelMgr : public PatientReels {
 public:
  std::vector<Ref<Object>> m_vecScatterAni;  // by cell
  std::vector<Ref<Object>> m_vecDelivered;   // by cell: a panda has brought the wild there, which lies still then

  void shake();  // as they begin to turn

  FIELDS_ON(PatientReels, m_vecScatterAni, m_vecDelivered)

 protected:
  bool isPromising(const slot::Face&) const override;
  int patient(const slot::Face&) const override;
  void onSpin() override;
  void onLand(int reel, How) override;
  void onRest(int reel, How) override;
  void onClear() override;

 private:
  bool isHeard(int reel) const;
  void callFrom(int entry);
  void spring(int entry);
  void DisableAllScatterAni();

  std::vector<int> m_called;  // the cells of the scatters that were heard in this spin
};
