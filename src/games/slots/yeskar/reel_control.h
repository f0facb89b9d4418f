#pragma once

#include "games/slots/common/ways/patient_reels.h"

// Yeskar's reels. Exactly two scatters on the first four hold the last one back. Wilds look otherwise in the free
// games.
class Yeskar_ReelControl : public PatientReels {
 public:
  Ref<Picture> m_sprMainWild;  // the storage has that of the free games

  Event<int /*entry*/, int /*count*/> calls;  // a scatter has landed, and enough can still come
  void dress(bool isFree);

  FIELDS_ON(PatientReels, m_sprMainWild)

 protected:
  void onCreate() override;
  bool isPromising(const slot::Face&) const override;
  void onLand(int reel, How) override;

 private:
  bool m_isFree = false;
};
