#pragma once

#include "framework/game/bars/top_bar.h"
#include "framework/game/chips/table_game_bar.h"
#include "framework/game/round/banners.h"
#include "framework/game/round/count_down.h"
#include "framework/game/round/time_out_chk.h"
#include "framework/game/sound/game_sound_mgr.h"
#include "games/table/common/dice/bet_board.h"
#include "games/table/common/dice/round_link.h"

namespace table {

// What the main game of a dice table and its states all work with. The scene has one of each.
class RoundPart : public Component {
 public:
  using enum RoundLink::EM_GAME_STATE;
  Ref<RoundLink> join;
  Ref<PX_TopBar> TopBar;
  Ref<pX_TableGameBarManager> m_TableGameBarMgr;
  Ref<BetBoard> board;
  Ref<betting::TimeOutChk> TimeOutChk;
  Ref<GameSoundMgr> SndMgr;
  FIELDS(join, TopBar, m_TableGameBarMgr, board, TimeOutChk, SndMgr)

 protected:
  RoundData& round() const { return join->round; }
  betting::BetBook& book() const { return board->book; }
  int32_t money() const {
    return join->link->money();
  }  // the session's, which knows nothing of chips that were not sent
  void fadeMusicTo(std::string_view clip, float fadeOut, float fadeIn) const;
};

// One phase of a round. The main game runs one at a time, and goes on to `m_next` when its routine has ended; whatever
// else it has started is stopped then, and so is the watchdog.
class RoundState : public RoundPart {
 public:
  virtual Routine run() = 0;
  virtual void clear() {}
  virtual void onRecvBetUpdate() {}
  virtual void onRecvBetAck(bool /*bSucess*/, bool /*bReBet*/) {}  // of the betting state, also after it
  RoundLink::EM_GAME_STATE m_next = GAME_STATE_WAIT;

 protected:
  static Routine waitFor(Callback<bool()> isThere);  // on at once if it holds, and as long as the watchdog allows
  void beginWaiting();                               // an empty table, and the way home is open
};

// Enters the room, has the table set up, and runs the states one after the other until the player leaves.
class RoundGame : public RoundPart {
 public:
  Ref<Label> m_txtRoundNo;
  std::string DEF_ROUNDNO_PREFIX;
  FIELDS_ON(RoundPart, m_txtRoundNo, DEF_ROUNDNO_PREFIX)

 protected:
  void onStart() override;
  virtual void setUp() = 0;  // the room is joined
  virtual void onInfoClick() = 0;
  virtual Ref<RoundState> stateOf(RoundLink::EM_GAME_STATE) const = 0;

 private:
  void onJoinRoom();
  void showRoundNo() { m_txtRoundNo->text = DEF_ROUNDNO_PREFIX + text::number(round().m_uiRoundNo); }
  Routine playRounds();
  void leaveState();
  void breakOff();
  void stop(RoundLink::EM_GAME_STATE);

  Ref<RoundState> m_state;  // the one that runs
};

}  // namespace table
