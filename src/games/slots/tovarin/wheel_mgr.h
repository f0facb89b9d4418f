#pragma once

#include <set>

#include "games/slots/common/ways/listening_reels.h"

// Tovarin's reels. Two scatters on the first four hold the last one back, even when the player stops them; and in the
// free games symbols fall into the places of those that have vanished.
class Tovarin_WheelMgr : public ListeningReels {
 public:
  std::vector<Ref<Object>> m_GoldDustEff;  // by cell, where a symbol has landed
  Event<> waits;                           // the last reel begins to keep the player waiting
  bool isFree = false;                     // nothing does then

  bool willWait(const slot::Face&) const;  // on its way to this face the last reel is still to do so
  void stopOthers(const slot::Face&);
  Routine fall(slot::Face next, std::set<int> gone);  // entries whose symbols have vanished

  FIELDS_ON(ListeningReels, m_GoldDustEff)

 protected:
  void onStart() override;
  void onSpin() override;
  float onTurn(int reel) override;
  void onLand(int reel, How) override;
  void onRest(int reel, How) override;
  void onClear() override;

 private:
  void showBigFrame();
  Routine stopLast(slot::Face);
  void drop(int entry, float rows, float delay);

  std::vector<Vec3> m_places;  // of the cells at rest, by entry
  bool m_bShowBigFrame = false;
  int m_iCurrentScatterCnt = 0;  // heard in this spin
  Run m_last;
};
