#include "lobby/login/login_screen.h"

#include "app/config/game_config.h"
#include "app/sound/sound_manager.h"
#include "app/text/localization_system.h"
#include "session/network/client_network.h"

REGISTER_COMPONENT(LoginLanguageManager)
REGISTER_COMPONENT(LogoImgAdjust)
REGISTER_COMPONENT(LogoutBtn)

void LoginLanguageManager::onStart() { showOnlyCurrent(); }

void LoginLanguageManager::showOnlyCurrent() {
  const size_t current = size_t(LocalizationSystem::GetLanguage()) + 1;
  for (size_t i = 0; i < m_BtnList.size(); ++i) m_BtnList[i]->setActive(i == current);
}

void LoginLanguageManager::ChangeLanguage(int32_t index) {
  m_IsShow = !m_IsShow;
  if (m_IsShow) {
    for (const auto& entry : m_BtnList) entry->setActive(true);
    return;
  }
  if (index > 0) LocalizationSystem::ChangeAllLocalization(LocalizationSystem::Language(index - 1));
  showOnlyCurrent();
}

void LogoImgAdjust::onStart() {
  for (const LogoTextureData& logo : m_LogoData) {
    if (logo.Name != plexaslib::GameConfig_PX::GetLogo()) continue;
    m_LogoImag->picture = logo.Sprite;
    return m_LogoImag->nativeSize();
  }
}

void LogoutBtn::OnClick() {
  ClientNetwork::Instance().OnReturnLogin();
  auto& sounds = plexaslib::SoundManager::Instance();
  sounds.PlaySoundByOrder(sounds.GetSoundFromDic("SystemDefBtnClicked"));
}
