#include "games/arcade/common/caldrith_machine/game_app.h"

#include "app/config/resource_load.h"
#include "app/sound/sound_manager.h"
#include "app/version.h"
#include "framework/game/cheat/cheat_panel.h"
#include "framework/game/client/game_link.h"
#include "framework/kit/ui/info_page.h"
#include "games/arcade/common/caldrith_machine/btn_bar_ctl.h"
#include "games/arcade/common/caldrith_machine/data/game_audio.h"
#include "games/arcade/common/caldrith_machine/data/game_data.h"
#include "games/arcade/common/caldrith_machine/panel/bet_panel_ctl.h"
#include "games/arcade/common/caldrith_machine/panel/history_ctl.h"
#include "games/arcade/common/caldrith_machine/panel/signs.h"
#include "games/arcade/common/caldrith_machine/ring/run_ctl.h"
#include "games/arcade/common/caldrith_machine/seats/machine_ctl.h"
#include "games/arcade/common/caldrith_machine/show/draw_show.h"
#include "games/arcade/common/caldrith_machine/show/prize_anima_ctl.h"
#include "games/arcade/common/caldrith_machine/show/win_panel_ctl.h"

REGISTER_COMPONENT(caldrith_machine::GameSrcCtl)

namespace caldrith_machine {

GameApp::GameApp(Edition ofMachine) : edition(std::move(ofMachine)) { options.logApp = edition.logApp; }

kit::BaseStage& GameApp::begin() {
  data->edition = m_audio->edition = &edition;
  link->rules.head = &CommandHead::none;
  link->otherwise = {this, [this](Va2::Common::Command& command) {
    if (running()) fsm.OnCommand(command);
  }};
  link->left.add({this, &GameApp::OnExitThemeCB});
  btnBarCtl->home.add({this, &GameApp::leaveTheme});
  btnBarCtl->info.add({this, [this] {
    if (m_curMainGameSrc) m_curMainGameSrc->infoPageCtl->Toggle();
  }});
  _InitializeCheatPanel();
  return loginStage;
}

void GameApp::_InitializeCheatPanel() {
  if (plexaslib::VersionEx::IS_RELEASE_VERSION) return m_cheatPanel->object().setActive(false);
  for (const auto& [label, key] : edition.cheatItems) m_cheatPanel->AddItem(label, text::number(key));
  m_cheatPanel->SetCheatItemBtnClickedCB({this, [this](const std::string& key) {
    data->SendCommand(U2G_CHEATKEY_REQ, Cmd_CheatKeyReq{uint32_t(std::stoul(key))});
  }});
}

Routine GameApp::CreateMainGameSrc() {
  Object& shape = MAIN_GAME_CLONE_TARGET->object();
  m_curMainGameSrc = shape.clone(shape.parent()).get<GameSrcCtl>();
  co_await kit::waitTime(300);
  kit::GameLog::Log("GameSrcCtl instance binding success");
}

void GameApp::DestroyMainGameSrc() {
  if (m_curMainGameSrc) m_curMainGameSrc->object().destroyNow();
}

void GameApp::leaveTheme() {
  link->leave();
  OnExitThemeCB();
}

void GameApp::LeaveGame() {
  OnExitThemeCB();
  auto& sounds = plexaslib::SoundManager::Instance();
  sounds.PlaySoundByOrder(sounds.GetSoundFromDic(PX_ResourceLoad::SOUND_SYSTEM_DEF_BTN_CLICKED));
  link->leaveForLobby();
}

}  // namespace caldrith_machine
