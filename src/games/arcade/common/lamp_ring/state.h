#pragma once

#include "framework/game/core/ratio_ctrl.h"
#include "framework/game/round/banners.h"
#include "framework/game/round/round_game.h"
#include "games/arcade/common/lamp_ring/join.h"
#include "games/arcade/common/lamp_ring/panel/bet_panel_mgr.h"
#include "games/arcade/common/lamp_ring/stage.h"

namespace lamp_ring {

// What the main game and its four states all work with.
template <class Part>
class AtRing : public Part {
 public:
  Ref<Join> join;  // the frame's own, with all that a ring's says
  Ref<Stage> stage;
  Ref<BetPanelMgr> BetPanel;
  Ref<SoundMgr> SndMgr;
  Ref<betting::BetResultBanner> betResult;
  FIELDS_ON(Part, join, stage, BetPanel, SndMgr, betResult)

 protected:
  GameData& data() const { return join->data; }
  BetBtnMgr& betButtons() const { return *BetPanel->m_betBtnMgr; }
  BetBarBtnMgr& betBar() const { return *BetPanel->m_betBarMgr; }
  void lockHome(bool isLocked) {
    this->TopBar->SetHomeBtnDisable(isLocked || (join->traits.locksLocalHome && join->link->isLocal()));
  }
};

class State : public AtRing<betting::RoundState> {
 public:
  static constexpr float DEF_DELAY_WAIT_ADD = 60, DEF_DELAY_BET_WAIT_ADD = 120, DEF_DELAY_SPIN_WAIT_ADD = 120;

 protected:
  // Where the server runs the rounds by its clock.
  void watch(float delay, float margin, std::string_view name, double dueAfter = Patience::kNever);
};

// Waits for a round to open: after joining, and after one that the client had to sit out.
class StateWait : public State {
 public:
  bool m_bPlaysWaitingTune = false;  // else the round's music goes on

  Routine run() override;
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
