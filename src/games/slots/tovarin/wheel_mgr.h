#pragma once

#include <set>

#include "games/slots/common/ways/patient_reels.h"

// Tovarin's reels. Two scatters on the first four hold the last one back, even when the player stops them; and in the
// free games symbols fall into the places of those that have vanished.
class Tovarin_WheelMgr : public PatientReels {
 public:
  std::vector<Ref<Object>> m_GoldDustEff;  // by cell, where a symbol has landed
  bool isFree = false;                     // nothing does then

  Routine fall(slot::Face next, std::set<int> gone);  // entries whose symbols have vanished

  FIELDS_ON(PatientReels, m_GoldDustEff)

 protected:
  void onStart() override;
  void onSpin() override;
  bool isPromising(const slot::Face&) const override;
  void onLand(int reel, How) override;
  void onClear() override;

 private:
  void drop(int entry, float rows, float delay);

  std::vector<Vec3> m_places;    // of the cells at rest, by entry
  int m_iCurrentScatterCnt = 0;  // heard in this spin
};
