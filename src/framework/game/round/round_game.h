#pragma once

#include "framework/game/bars/top_bar.h"
#include "framework/game/chips/table_game_bar.h"
#include "framework/game/round/bet_board.h"
#include "framework/game/round/bet_seat.h"
#include "framework/game/round/round_link.h"
#include "framework/game/round/time_out_chk.h"
#include "framework/game/sound/game_sound_mgr.h"

namespace betting {

// One phase of a round. The main game runs one at a time, and goes on to `m_next` when its routine has ended; whatever
// else it has started is stopped then, and so is the watchdog.
class RoundState : public Component {
 public:
  using enum RoundLink::EM_GAME_STATE;
  Ref<RoundLink> join;
  Ref<PX_TopBar> TopBar;
  Ref<betting::TimeOutChk> TimeOutChk;
  FIELDS(join, TopBar, TimeOutChk)

  virtual Routine run() = 0;
  virtual void finish() {}  // puts on the table what its show leads to: the next phase may have cut it short, or off
  virtual void clear() {}   // also when the round breaks off
  virtual void onRecvBetUpdate() {}
  RoundLink::EM_GAME_STATE m_next = GAME_STATE_WAIT;

 protected:
  RoundData& round() const { return join->round; }
  int32_t money() const { return join->link->money(); }  // the session's, which knows nothing of chips not yet sent
};

// The frame of a game whose rounds run by the server's clock. It joins the room, has the game set up, and plays until
// the player leaves. A round that is lost breaks off, and the game waits for the next.
//
//   void HB_MainGame::clear() { wheel->rest(); }  // whatever it was doing
//   Routine HB_MainGame::setUp() { limits->show(join->data.m_ThemeSetting); co_return; }
//   Ref<RoundState> HB_MainGame::stateOf(RoundLink::EM_GAME_STATE stu) const { return states.at(stu); }
class RoundGame : public Component {
 public:
  using enum RoundLink::EM_GAME_STATE;
  Ref<RoundLink> join;
  Ref<PX_TopBar> TopBar;
  Ref<betting::TimeOutChk> TimeOutChk;
  FIELDS(join, TopBar, TimeOutChk)

 protected:
  RoundData& round() const { return join->round; }
  void onStart() override;
  virtual Routine setUp() = 0;  // the room is joined; the loading screen goes when it has ended
  virtual void onInfoClick() = 0;
  virtual void clear() = 0;
  virtual int64_t moneyOf(int32_t win) const { return win; }  // as the server tells it

  // A game whose phases are components says which, and they are run one after the other. One whose rounds are a routine
  // of its own plays those for ever, and enters each phase.
  virtual Ref<RoundState> stateOf(RoundLink::EM_GAME_STATE) const { return {}; }
  virtual Routine playRounds();
  void enter(RoundLink::EM_GAME_STATE);

 private:
  Routine play();
  void leaveState();
  void breakOff();

  Ref<RoundState> m_state;  // the one that runs
};

// A phase at a table: areas with their book, the chip bar below them, and sounds.
class TableState : public RoundState {
 public:
  Ref<BetBoard> board;
  Ref<pX_TableGameBarManager> m_TableGameBarMgr;
  Ref<GameSoundMgr> SndMgr;
  FIELDS_ON(RoundState, board, m_TableGameBarMgr, SndMgr)

 protected:
  BetBook& book() const { return board->book; }
  void beginWaiting();  // an empty table, and the way home is open
  void take(BetSeat&);  // the areas open and close with it, the bar shows its total, and each step is heard
  void beginBetting(BetSeat&, float seconds);
  void fadeMusicTo(std::string_view clip, float fadeOut, float fadeIn) const {
    SndMgr->fadeToMusic(clip, fadeOut, fadeIn);
  }
};

class TableGame : public RoundGame {
 public:
  Ref<BetBoard> board;
  Ref<GameSoundMgr> SndMgr;
  Ref<Label> m_txtRoundNo;
  std::string roundNoText = "{0}";  // or the id of one
  FIELDS_ON(RoundGame, board, SndMgr, m_txtRoundNo, roundNoText)

 protected:
  BetBook& book() const { return board->book; }
  void onStart() override;
  void clear() override;
};

}  // namespace betting
