#pragma once

#include "framework/game/cheat/cheat_panel.h"
#include "framework/game/client/game_link.h"
#include "framework/kit/app/app.h"
#include "games/arcade/common/caldrith_machine/btn_bar_ctl.h"
#include "games/arcade/common/caldrith_machine/data/edition.h"
#include "games/arcade/common/caldrith_machine/data/game_audio.h"
#include "games/arcade/common/caldrith_machine/data/game_data.h"
#include "games/arcade/common/caldrith_machine/entry_states.h"
#include "games/arcade/common/caldrith_machine/play_state.h"
#include "games/arcade/common/caldrith_machine/rooms/select_room_ctl.h"

namespace caldrith_machine {

// The root of a machine's scene, with its three stages: login, the choice of a room, and play. A machine derives from
// it only to give its edition.
class GameApp : public kit::App {
 public:
  LoginState loginStage{*this};
  SelectRoomState selectRoomStage{*this};
  PlayState playStage{*this};

  Routine CreateMainGameSrc();
  void DestroyMainGameSrc();
  Ref<GameSrcCtl> mainGameSrc() const { return m_curMainGameSrc; }
  void LeaveGame();  // for the lobby

  const Edition edition;
  Ref<GameLink> link;
  Ref<GameData> data;
  Ref<BtnBarCtl> btnBarCtl;
  Ref<SelectRoomCtl> selectRoomCtl;
  FIELDS_ON(kit::App, link, data, btnBarCtl, selectRoomCtl, m_audio, m_cheatPanel, MAIN_GAME_CLONE_TARGET)

 protected:
  explicit GameApp(Edition);
  kit::BaseStage& begin() override;

 private:
  void leaveTheme();
  void _InitializeCheatPanel();
  Ref<GameAudio> m_audio;
  Ref<PX_CheatPanel_Scroll> m_cheatPanel;
  Ref<GameSrcCtl> MAIN_GAME_CLONE_TARGET, m_curMainGameSrc;
};

}  // namespace caldrith_machine
