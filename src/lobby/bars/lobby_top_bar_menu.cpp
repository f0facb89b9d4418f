#include "app/config/game_config.h"
#include "app/config/resource_load.h"
#include "app/main/game_app.h"
#include "app/sound/sound_manager.h"
#include "engine/scene/scene.h"
#include "engine/service/crypto.h"
#include "engine/service/device.h"
#include "engine/service/http.h"
#include "engine/service/store.h"
#include "entry/loading/platform_games.h"
#include "entry/usage.h"
#include "entry/visit.h"
#include "framework/game/bars/bar_host.h"
#include "lobby/bars/lobby_top_bar.h"
#include "lobby/login/change_password.h"
#include "session/network/client_network.h"

// What the buttons of the lobby's top bar do.

using Config = plexaslib::GameConfig_PX;
using plexaslib::SoundManager;

namespace {

enum TopBarUsage : int32_t {
  kCashier = 4000002,
  kInfo = 4000004,
  kGameHistory = 4000005,
  kHome = 4000006,
  kLogout = 4000007,
  kChangePassword = 2002001
};

void playClick() { SoundManager::Instance().playSoundFromDic(PX_ResourceLoad::SOUND_SYSTEM_DEF_BTN_CLICKED); }

void note(TopBarUsage event) { lobbyUsage(event, "", 0); }
void noteInGame(TopBarUsage event) {
  lobbyUsage(event, "", ClientNetwork::IsInstanceExist() ? ClientNetwork::Instance().m_iJoinedGameID : 0);
}

// The operator's form for questions, with what it should know of the player and the device.
std::string servicePage(const std::string& userName) {
  const std::vector<std::string> about{device().model, device().system, std::to_string(device().memoryMb)};
  std::string memo, escaped;
  for (const std::string& part : about) {
    memo += (memo.empty() ? "" : "@") + part;
    escaped += (escaped.empty() ? "" : "@") + http::escape(part);
  }
  const std::string id = Config::GetCustomerServiceCID();
  const std::string check = id + "EN" + memo + "0" + userName + "25" + "False" + "0" + Config::getCustomerServiceKey();
  return text::format("{0}?CID={1}&LAN=EN&MEMO={2}&MNO=0&NICKNAME={3}&PLATFORM=25&UPLOAD=False&VL=0&CHECK_CODE={4}",
                      {Config::getCustomerServiceUrl(), id, escaped, http::escape(userName),
                       crypto::hex(crypto::digest(crypto::Sha1, check), true)});
}

}  // namespace

void Lobby_TopBar::ShowMenuList() {
  m_CurrentShowMenu = !m_CurrentShowMenu;
  m_MenuBtnImage->picture = m_CurrentShowMenu ? m_ShowMenuSprite : m_CloseMenuSprite;
  MenuListScaler->play(m_CurrentShowMenu);
  if (m_besideMenu) m_besideMenu->setActive(m_CurrentShowMenu);
  if (m_SettingBtnClickedCB) m_SettingBtnClickedCB();
}

void Lobby_TopBar::closeMenu(bool& hasClosed) {
  if (hasClosed || !m_CurrentShowMenu) return;
  ShowMenuList();
  hasClosed = true;
}

void Lobby_TopBar::OnSpeakerClicked() {
  const bool isMute = !GetMusicMute();
  if (ClientNetwork::IsInstanceExist()) {
    SoundManager::Instance().SetSoundMute(isMute);
    SoundManager::Instance().SetMusicMute(isMute);
  }
  showSpeaker(isMute);
  if (m_SoundBtnClickedCB) m_SoundBtnClickedCB();
}

void Lobby_TopBar::ShowVIPReward() {
  opensVip();
  ShowVIPDayHints(0);
  pulseBadge(false);
}

void Lobby_TopBar::OnDepositServiceBtn() {
  playClick();
  note(kCashier);
}
void Lobby_TopBar::OnWithdrawServiceBtn() { OnDepositServiceBtn(); }

void Lobby_TopBar::OnPersonalInfomation() {
  opensAccount();
  playClick();
}

void Lobby_TopBar::OnAgreementBtn() {
  opensAgreement();
  playClick();
}

void Lobby_TopBar::OnTransferHistoryBtn() {
  playClick();
  BarHost::get().open(BarHost::LobbyHistory);
}

void Lobby_TopBar::OnCustomerService() {
  playClick();
  if (!Config::GetCustomerServiceCID().empty())
    BarHost::get().open(BarHost::LiveChat, servicePage(m_userClient ? m_userClient->userName() : ""));
}

void Lobby_TopBar::OnGameHistory() {
  playClick();
  noteInGame(kGameHistory);
  const bool isOfPlatform = PlatformGames::Instance().isPlaying() && Visit::gameName() != "Sennavar";
  BarHost::get().open(isOfPlatform ? BarHost::WebGameHistory : BarHost::GameHistory);
}

void Lobby_TopBar::OnInfoBtnClicked() {
  if (m_InfoBtnClickedCB) m_InfoBtnClickedCB();
  playClick();
  noteInGame(kInfo);
}

void Lobby_TopBar::OnLogout() {
  settings::set("AutoLoginType", "");
  if (GameApp::isInGame()) {
    noteInGame(kHome);
    if (m_HomeBtnClickedCB) m_HomeBtnClickedCB();
  } else {
    note(kLogout);
    if (ClientNetwork::IsInstanceExist()) ClientNetwork::Instance().OnReturnLogin();
  }
  playClick();
}

void Lobby_TopBar::OnChangePW() {
  if (const auto page = scene::one<PX_ChangePassword>()) page->ShowChangePWPage(true, true);
  note(kChangePassword);
}

void Lobby_TopBar::OnQRCodeBtn() {
  if (m_QRCodeWindowPrefab) m_QRCodeWindowPrefab->clone(object().parent());
}
