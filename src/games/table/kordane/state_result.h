#pragma once

#include "games/table/common/panels/win_display.h"
#include "games/table/kordane/poker_see_mgr.h"
#include "games/table/kordane/state.h"

// The settlement: the winner, the player's win, the chips' ways and the credit; then on to the next round's betting if
// that can still be joined.
class Kordane_StateResult : public Kordane_State {
 public:
  Ref<Kordane_PokerSeeMgr> m_PokerSeeMgr;
  Ref<table::WinDisplay> winDisplay;
  Ref<betting::RoundMessage> m_MessageHint;

  Routine run() override;
  void onRecvBetting() override;
  FIELDS_ON(Kordane_State, m_PokerSeeMgr, winDisplay, m_MessageHint)

 private:
  static constexpr float DEF_SHOW_RESULT_TIME_HAVE_WIN = 5, DEF_SHOW_RESULT_TIME_NO_WIN = 2, DEF_END_DELAY = 4;
  Routine SetModelWin();
  void _ShowResult();
  Routine _waitToShowResult(float showTime);

  bool m_awaitsBetting = false;  // the result has been shown
};
