#pragma once

#include "games/table/kordane/poker_see_mgr.h"
#include "games/table/kordane/state.h"

// The drawing: the squeeze where the table has one, the opening of both cards, and the wait for the settlement.
class Kordane_StatePlay : public Kordane_State {
 public:
  Ref<Kordane_PokerSeeMgr> m_PokerSeeMgr;

  Routine run() override;
  FIELDS_ON(Kordane_State, m_PokerSeeMgr)

 protected:
  void onStart() override;

 private:
  Routine squeeze();
  Routine BoringDealer();
  Routine OpenAllWithNoModel();
};
