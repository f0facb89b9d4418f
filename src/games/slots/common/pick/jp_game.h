#pragma once

#include "games/slots/common/pick/jp_board_mgr.h"
#include "games/slots/common/pick/jp_count_down.h"
#include "games/slots/common/pick/jp_eft.h"

// The turns of a pick jackpot: an egg is picked, by the player or when the time is up, asked for, opened and settled,
// until the server ends the game. The way in, the win and the way out are the slot's.
//
//   eggs.m_JpEft->InitEgg();  co_await eggs.Pick(&link);  eggs.m_JpEft->OpenRemainEgg(link.pick.left);
//   ...  eggs.m_jpBoardMgr->CanUpdate();
class PickJpGame : public Component {
 public:
  ENUM(JpState, int32_t, WAIT, WAIT_CHOOSE, WAIT_SPIN_ACK, WAIT_OPEN, WAIT_SETTLE_ACK)
  Ref<PickJpEft> m_JpEft;
  Ref<PickJpBoardMgr> m_jpBoardMgr;
  Ref<PickJpCountDown> m_jpCountDown;
  bool m_bWaitsForOpen = true;  // else the next pick may begin while an egg still opens
  bool m_bDeafAtOnce = false;   // the boards, from the first pick on and not only from the last

  JpState m_stu = WAIT;

  Routine Pick(PickServer*);         // at its end the boards show the win
  Routine winUnpicked(PickServer*);  // one turn without eggs

  FIELDS(m_JpEft, m_jpBoardMgr, m_jpCountDown, m_bWaitsForOpen, m_bDeafAtOnce)

 private:
  Routine WaitChoose();
};
