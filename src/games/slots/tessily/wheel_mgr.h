#pragma once

#include "games/slots/common/reels/listening_reels.h"
#include "games/slots/tessily/feature.h"
#include "games/slots/tessily/golden_reel_ctrl.h"

namespace TSL {

class TSL_ResultShowMgr;

// Tessily's reels with their golden backgrounds. Scatters count from the left without a gap; from two on the next reel
// runs faster and longer, unless it is about to be wild.
class TSL_WheelMgr : public ListeningReels {
 public:
  Ref<TSL_ResultShowMgr> ResultShowMgr;
  std::vector<Ref<TSL_GoldenReelCtrl>> m_arrGoldenReel;
  std::vector<Ref<Picture>> m_arrSptFreeWild;  // by mode

  Feature feature;  // of the spin that they stop on

  void showGolden(const slot::Face&);  // on reels at rest
  void SetFreeWild(int32_t mode);      // TSL_Protocol::None: the main game's

  FIELDS_ON(ListeningReels, ResultShowMgr, m_arrGoldenReel, m_arrSptFreeWild)

 protected:
  void onCreate() override;
  void onSpin() override;
  void onStop(How) override;
  float onTurn(int reel) override;
  void onLand(int reel, How) override;
  void onRest(int reel, How) override;

 private:
  SlotReel::Column leadIn(int reel);
  int scatterOn(int reel) const;   // the entry of its lowest; -1: none
  bool holds(int upToReel) const;  // the chain of scatters reaches so far
  bool listensAfter(int reel) const;

  Ref<Picture> m_wild;
  bool m_isCut = false;  // all were stopped at once
};

}  // namespace TSL
