#pragma once

#include "framework/game/cheat/cheat_keys.h"
#include "games/table/chinese_poker/states.h"
#include "games/table/common/panels/sliding_pages.h"

// Thirteen cards for up to four players: joins, and runs the phases one after the other until the player leaves.
class ChinesePoker_MainGame : public Component {
 public:
  Ref<ChinesePoker_Join> server;
  Ref<ChinesePoker_GlobalResource> GlobalResource;
  Ref<PX_TopBar> TopBar;
  Ref<GameSoundMgr> SndMgr;
  Ref<betting::TimeOutChk> TimeOutChk;
  Ref<table::SlidingPages> infoPages;
  Ref<CheatKeys> testers;
  Ref<ChinesePoker_StateHall> m_stateHall;
  Ref<ChinesePoker_StateWait> m_stateWait;
  Ref<ChinesePoker_StateBetting> m_stateBetting;
  Ref<ChinesePoker_StatePlay> m_statePlay;
  Ref<ChinesePoker_StateResult> m_stateResult;

  void onInfoClick();
  FIELDS(server, GlobalResource, TopBar, SndMgr, TimeOutChk, infoPages, testers, m_stateHall, m_stateWait,
         m_stateBetting, m_statePlay, m_stateResult)
  METHODS(onInfoClick)

 protected:
  void onStart() override;

 private:
  using Start = ChinesePoker_StateHall::Start;
  void onJoinLobbyComplete();
  void onRecoverWait();
  void onLeaveRoom();
  void restart(Start);  // from the hall, whatever runs
  void stop(ChinesePoker_Join::EM_GAME_STATE);
  void leavePhase();
  Routine play(Start);
  Routine runPhase(ChinesePoker_Join::EM_GAME_STATE, Ref<ChinesePoker_State>);
  Start next();  // after a result

  Ref<ChinesePoker_State> m_phase;  // the one that runs
  Run m_play;
  bool ForceLeaveRoom = false;  // the server asks for it during the result, which is shown to its end
};
