/*
 * Gives three parts of the lobby their behaviour: the background cloned from a bundle, the page of
 * past jackpots, and the agreement. They share no state. The jackpot page's lists are filled and
 * emptied by the listeners of loadsRecords and dropsRecords.
 */
#include "lobby/menu/lobby_frame.h"

#include "app/config/resource_load.h"
#include "app/sound/sound_manager.h"
#include "entry/download/lobby_ab_loader.h"
#include "entry/usage.h"

void LobbyBgContainer::onStart() {
  if (const auto loader = LobbyABLoader::Instance())
    loader->LoadLobbyBg({this, &LobbyBgContainer::OnLoadLobbyBgAB});
  else
    log::write(log::Failure, "[LobbyBgContainer] Start()--> LobbyABLoader.Instance = null");
}

void LobbyBgContainer::OnLoadLobbyBgAB(Ref<Object> asset) {
  if (asset) asset->clone(object());
}

void Lobby2_JPMenuMethod::Page_Open() {
  constexpr int32_t kOpened = 4000008;  // of the usage log
  // A second tap on an open page must neither count again in the usage log nor load the records
  // twice.
  if (m_JPShowRecordPage->active()) return;
  lobbyUsage(kOpened, "", 0);
  // Listeners of loadsRecords find the page active; Page_Close keeps the mirrored order and drops
  // the records before hiding it.
  m_JPShowRecordPage->setActive(true);
  loadsRecords();
}

void Lobby2_JPMenuMethod::Page_Close() {
  if (!m_JPShowRecordPage->active()) return;
  dropsRecords();
  m_JPShowRecordPage->setActive(false);
}

void SystemNewsBtn::OnClick() {
  if (!m_agreementPage) return;
  m_agreementPage->setActive(true);
  // {0, 1} is the top of the text. Without the view the page still opens.
  if (const auto view = m_agreementPage->find("Scroll View"))
    if (const auto scroll = view->get<ScrollView>()) scroll->place = {0, 1};
  plexaslib::SoundManager::Instance().playSoundFromDic(PX_ResourceLoad::SOUND_SYSTEM_DEF_BTN_CLICKED);
}

REGISTER_COMPONENT(LobbyBgContainer)
REGISTER_COMPONENT(Lobby2_JPMenuMethod)
REGISTER_COMPONENT(SystemNewsBtn)
