#pragma once

#include "framework/game/bars/top_bar.h"
#include "framework/game/round/time_out_chk.h"
#include "games/arcade/common/lamp_ring/join.h"
#include "games/arcade/common/lamp_ring/panel/bet_panel_mgr.h"
#include "games/arcade/common/lamp_ring/stage.h"

namespace lamp_ring {

// What the main game and its four states all work with.
class TableUser : public Component {
 public:
  Ref<Join> join;
  Ref<Stage> stage;
  Ref<PX_TopBar> TopBar;
  Ref<BetPanelMgr> BetPanel;
  Ref<SoundMgr> SndMgr;
  Ref<betting::TimeOutChk> TimeOutChk;
  FIELDS(join, stage, TopBar, BetPanel, SndMgr, TimeOutChk)

 protected:
  GameData& data() const { return join->data; }
  BetBtnMgr& betButtons() const { return *BetPanel->m_betBtnMgr; }
  BetBarBtnMgr& betBar() const { return *BetPanel->m_betBarMgr; }
  void lockHome(bool isLocked) {
    TopBar->SetHomeBtnDisable(isLocked || (join->traits.locksLocalHome && join->link->isLocal()));
  }
  static int32_t inCents(int64_t credits);
};

// One phase of a round. The main game runs it to its end, clears it, and goes on to the one that it has named.
class State : public TableUser {
 public:
  static constexpr float DEF_DELAY_WAIT_ADD = 60, DEF_DELAY_BET_WAIT_ADD = 120, DEF_DELAY_SPIN_WAIT_ADD = 120;
  Protocol::EM_GAME_STATE m_next = Protocol::GAME_STATE_WAIT;

  virtual Routine run() = 0;
  virtual void clear() = 0;  // also when the round breaks off

 protected:
  // Where the server runs the rounds by its clock.
  void watch(float delay, float margin, std::string_view name, double dueAfter = Patience::kNever);
};

// Waits for a round to open: after joining, and after one that the client had to sit out.
class StateWait : public State {
 public:
  bool m_bPlaysWaitingTune = false;  // else the round's music goes on

  Routine run() override;
  void clear() override {}
  FIELDS_ON(State, m_bPlaysWaitingTune)

 protected:
  void onStart() override;

 private:
  void _showWait();
};

// Has the draw shown, acknowledges it, and waits for the wins. The show is the game's.
class StatePlay : public State {
 public:
  Routine run() override;
  void clear() override {}

 protected:
  virtual Routine show() = 0;  // until it may be acknowledged
  void showBetStands();
  void checkPrizePosition();

  PrizeInfo m_prize;  // as it was when the show began
  Tween m_panelGoes;

 private:
  float expectedLength() const;
};

}  // namespace lamp_ring
