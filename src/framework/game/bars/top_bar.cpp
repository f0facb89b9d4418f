#include "framework/game/bars/top_bar.h"

#include "app/config/common_string_table.h"
#include "app/config/game_config.h"
#include "app/main/check_version.h"
#include "app/main/game_app.h"
#include "engine/scene/scene.h"
#include "engine/service/device.h"
#include "engine/sound/sound.h"
#include "framework/game/bars/bar_host.h"
#include "framework/game/bars/react.h"
#include "framework/game/ui/number_animation.h"

using plexaslib::CommonStringTable;
using Config = plexaslib::GameConfig_PX;

namespace {

void showIf(const Ref<Object>& o, bool shown) {
  if (o) o->setActive(shown);
}

}  // namespace

void PX_TopBar::onCreate() {
  GameApp::backInGame.add({this, &PX_TopBar::OnHomeBtnClicked});
  if (const auto number = object().find("Credit/Number")) m_Number = number->get<PX_NumberAnimation>();
  m_HomeUIButton = bind("HomeBtn", m_bHomeClicked);
  m_InfoUIButton = bind("InfoBtn", m_bInfoClicked);
  m_SpeakerOnUIButton = bind("Setting/Speaker/OnBtn", m_bSpeakerClicked);
  m_SpeakerOffUIButton = bind("Setting/Speaker/OffBtn", m_bSpeakerClicked);
  if (!m_Setting)
    m_Setting = bind("Setting", m_bSettingClicked);
  else
    m_Setting->click.add([] { m_bSettingClicked = true; });
}

Ref<Button> PX_TopBar::bind(std::string_view path, bool& latch) {
  const Ref<Object> found = object().find(path);
  const Ref<Button> button = found ? found->get<Button>() : Ref<Button>();
  if (button) button->click.add([&latch] { latch = true; });
  return button;
}

void PX_TopBar::ForceStart() {
  const bool inGame = m_iMode != 0;
  if (m_ScoreLabel) m_ScoreLabel->text = CommonStringTable::GetMsg(CommonStringTable::LOBBY_SCORE_TEXT);
  m_bMusicMute = BarHost::get().isMuted(m_bMusicMute);
  showSpeaker();
  showIf(object().find("Credit"), true);
  if (m_InfoUIButton) m_InfoUIButton->object().setActive(inGame);
  if (m_HomeUIButton) m_HomeUIButton->object().setActive(inGame);
  showIf(m_LogoutBtn, !inGame);
  if (inGame) {
    showIf(m_systemnewbtn, false);
    showIf(m_plus, false);
  }
  showIf(m_speaker, false);
  if (Config::GetCustomerService() == "0") showIf(m_customerService, false);
  if (!inGame && Config::GetScoreWeb() == "0") {
    showIf(m_plus, false);
    if (const auto plate = object().find("Credit/CreditBg")) react(plate->get<Button>(), false);
  }
  if (Config::HideHIstoryBtn())
    if (const auto history = scene::find("TopBar/TopJP/Btn (1)")) react(history->get<Button>(), false);
}

void PX_TopBar::showSpeaker() {
  if (GameApp::Session()) BarHost::get().mute(m_bMusicMute);
  showIf(object().find("Setting/Speaker"), true);
  if (m_SpeakerOnUIButton) m_SpeakerOnUIButton->object().setActive(!m_bMusicMute);
  if (m_SpeakerOffUIButton) m_SpeakerOffUIButton->object().setActive(m_bMusicMute);
}

void PX_TopBar::onUpdate() {
  if (std::exchange(m_bSpeakerClicked, false) && !m_bSpeakerBtnDisable) OnSpeakerClicked();
  if (std::exchange(m_bHomeClicked, false) && !m_bHomeBtnDisable) OnHomeBtnClicked();
  if (std::exchange(m_bInfoClicked, false) && !m_bInfoBtnDisable) OnInfoBtnClicked();
  if (std::exchange(m_bSettingClicked, false)) OnSettingBtnClicked();
  react(m_HomeUIButton, !m_bHomeBtnDisable);
  react(m_InfoUIButton, !m_bInfoBtnDisable);
  react(m_SpeakerOnUIButton, !m_bSpeakerBtnDisable);
  react(m_SpeakerOffUIButton, !m_bSpeakerBtnDisable);
  if (m_Number) purse.show(*m_Number);
}

void PX_TopBar::OnHomeBtnClicked() {
  if (m_HomeBtnClickedCB) m_HomeBtnClickedCB();
  BarHost::get().playClick();
  if (ISessionObject* session = GameApp::Session()) session->OnReturnSelectGame();
}
void PX_TopBar::OnInfoBtnClicked() {
  if (m_closebutton && m_closebutton->activeSelf()) Settingclick(false);  // the menu would lie over the pages
  if (m_InfoBtnClickedCB) m_InfoBtnClickedCB();
}
void PX_TopBar::OnSettingBtnClicked() {
  if (m_SettingBtnClickedCB) m_SettingBtnClickedCB();
}
void PX_TopBar::OnSpeakerClicked() {
  m_bMusicMute = !m_bMusicMute;
  showSpeaker();
}

void PX_TopBar::SetHomeBtnDisable(bool bDisable) {
  if (m_bHomeBtnDisable == bDisable) return;
  m_bHomeBtnDisable = bDisable;
  GameApp::lockIn(bDisable);
  m_DisableHomebtnCB(bDisable);
}
void PX_TopBar::SetSettingDisable(bool bDisable) {
  if (!m_Setting) return;
  if (bDisable) SettingGameMenu(false);
  react(m_Setting, !bDisable);
}
void PX_TopBar::SetAllBtnsDisable(bool bDisable) {
  SetHomeBtnDisable(bDisable);
  m_bSpeakerBtnDisable = m_bInfoBtnDisable = bDisable;
  SetSettingDisable(bDisable);
}

void PX_TopBar::SettingButton() {
  BarHost::get().playClick();
  Settingclick(true);
}
void PX_TopBar::CloseButton() {
  if (s_close) BarHost::get().play(s_close);
  Settingclick(false);
}
void PX_TopBar::Settingclick(bool open) {
  if (m_iMode == 1) SettingGameMenu(open);
  if (m_iMode == 0) SettingLobbyMeun(open);
}

void PX_TopBar::showHistory(const Ref<Object>& history, bool open) {
  showIf(history, open);
  if (history && open) react(history->get<Button>(), !Config::isFreePlayLogin);
}

void PX_TopBar::SettingGameMenu(bool open) {
  showIf(m_speaker, open);
  showHistory(m_history, open && !Config::HideHIstoryBtn());
  showIf(m_closebutton, open);
  if (m_settingBtn) react(m_settingBtn->get<Button>(), !open);
}

void PX_TopBar::SettingLobbyMeun(bool open) {
  showIf(m_speaker, open);
  if (Config::GetSocial() == "0") showIf(m_social, false);
  showIf(m_closebutton, open);
  showHistory(m_record, open);
  showIf(m_systemnewbtn, open);
  if (m_settingBtn) react(m_settingBtn->get<Button>(), !open);
  showIf(m_Password, open && Config::GetPassword() != "0");
}

void PX_TopBar::OpenGameHistory() {
  if (s_Webview_open) BarHost::get().play(s_Webview_open);
  BarHost::get().open(BarHost::GameHistory);
}
void PX_TopBar::OpenLobbyHistory() {
  if (s_Webview_open) BarHost::get().play(s_Webview_open);
  BarHost::get().open(BarHost::LobbyHistory);
}
void PX_TopBar::OpenURL() {
  if (m_iMode == 0 && !CheckVersion::m_sLWM_OfficialUrl.empty()) host::browse(CheckVersion::m_sLWM_OfficialUrl);
}

void PX_TopBar::CreditClick() {
  if (!Config::OpenChangeCurrency() || !m_Number) return;
  OnCreditclick = !OnCreditclick;
  const double ratio = OnCreditclick ? 1 : Config::GetRatio();
  if (m_ScoreLabel)
    m_ScoreLabel->text = CommonStringTable::GetMsg(OnCreditclick ? CommonStringTable::LOBBY_SCORE_TEXT
                                                                 : CommonStringTable::LOBBY_SCORE_MYR_TEXT);
  m_Number->object().get<Label>()->text = text::number(m_Number->GetNumber() * ratio);
  m_Number->SetRatio(ratio);
  m_Number->SetNumDisplayType(OnCreditclick ? "F0" : "F");
}

void PX_TopBar::ShowQRCodeBtn(bool bShow) { showIf(m_QRCodeBtn, bShow); }

void PX_TopBar::SetMoneyRollingTime(double dRollingTime) {
  if (m_Number) m_Number->SetRollingTime(dRollingTime);
}
void PX_TopBar::SetFinishRollingCB(Callback<void()> cb) { m_Number->SetFinishRollingCB(std::move(cb)); }

REGISTER_COMPONENT(PX_TopBar)
