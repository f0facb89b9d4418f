#include "entry/loading/theme_selected_btn.h"

#include "app/sound/sound_manager.h"
#include "session/network/client_network.h"

REGISTER_COMPONENT(LobbyThemeSelectedBtn)

void LobbyThemeSelectedBtn::OnClick() {
  if (std::exchange(m_bClicked, true)) return;
  ClientNetwork::Instance().JoinGame(m_sThemeName);
  auto& sounds = plexaslib::SoundManager::Instance();
  sounds.PlaySound(sounds.GetSoundFromDic(object().name));  // "Classic", "High" or "Super"
}
