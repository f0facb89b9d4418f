#pragma once

#include "framework/game/cheat/cheat_keys.h"
#include "framework/game/client/game_link.h"
#include "framework/kit/ui/gauges.h"

namespace Dunmoss {

class JQ_GameFlowStateMachine;

// The testers' panel: results that the server is to bring, and what a tester wants out of the picture.
class JQ_CheatKey : public Component {
 public:
  Ref<CheatKeys> Cheats;
  Ref<GameLink> Link;
  Ref<JQ_GameFlowStateMachine> Round;
  Ref<Image> cheatKeyBtn;
  Ref<kit::FPSCtl> GO_FPS;
  FIELDS(Cheats, Link, Round, cheatKeyBtn, GO_FPS)

 protected:
  void onStart() override { Cheats->chosen.add({this, &JQ_CheatKey::onCheatBtn}); }

 private:
  enum Key : int32_t { FAST_SPIN = -7, HINT_FREE, SHOW_FPS, HIDE_FPS, SHOW_BROADCAST, HIDE_BROADCAST, HIDE_CHEAT_KEY };
  void onCheatBtn(int32_t key);
};

}  // namespace Dunmoss
