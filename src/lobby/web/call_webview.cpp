#include "lobby/web/call_webview.h"

#include "app/config/game_config.h"
#include "app/main/check_version.h"
#include "app/main/engine_money.h"
#include "app/main/game_app.h"
#include "app/sound/sound_manager.h"
#include "app/text/localization_system.h"
#include "app/top/top_view_model.h"
#include "engine/scene/scene.h"
#include "engine/service/crypto.h"
#include "engine/service/http.h"
#include "engine/ui/media.h"
#include "entry/catalogue/lobby_game_def.h"
#include "entry/visit.h"
#include "session/network/client_network.h"
#include "vyrn/web/plexa_webview.h"

REGISTER_COMPONENT(CallWebview)

using plexaslib::GameConfig_PX;
using PlatformView = VyrnForPlexa::VyrnWebview;

namespace {

[[maybe_unused]] const bool kSpeaks = [] {
  webWords = [](const std::string& key) { return LocalizationSystem::GetLocalizedValue(key); };
  return true;
}();

std::string userName() {
  const auto* user = GameApp::user();
  return user ? user->userName() : "";
}

std::string language() {
  const std::string lang = GameConfig_PX::GetPXLang();
  return lang.empty() ? "en-us" : lang;
}

int32_t anyNumber() { return Random::global().range(100000, 999999); }

std::string withAccount(const std::string& page) {
  return text::format("{0}?lobby=1&account={1}&token={2}", {page, http::escape(userName()), anyNumber()});
}

}  // namespace

CallWebview& CallWebview::Instance() {
  if (!m_Instance) scene::use("app/web_page");
  return *m_Instance;
}

void CallWebview::onCreate() {
  m_Instance = *this;
  scene::keep(object());
  recordMask->setActive(false);
  m_WebPane->closed.add({this, &CallWebview::onClosed});
  m_paneSize = m_WebPane->object().size();
  PlatformView::Inst().follow(*m_WebPane);
  PlatformView::hidden.add({this, &CallWebview::DestroyWebPaneObj});
  EngineMoney::webViewOpen.add({this, &CallWebview::tellIfOpen});
  GameApp::closesAPage.add({this, &CallWebview::onBackKey});
  ClientNetwork::depositPageOpen.add({this, &CallWebview::tellIfPaying});
  ClientNetwork::moneyAdded.add({this, &CallWebview::onMoneyAdded});
}

// --- pages

void CallWebview::GameHistoryWebview() { GameHistoryWebview(Visit::gameID()); }
void CallWebview::GameHistoryWebview(int32_t iGameID) {
  WebPaneShow(
      text::format("{0}&gameID={1}&lang={2}", {withAccount(GameConfig_PX::GetPXGameLogURL()), iGameID, language()}));
}
void CallWebview::h5GameHistoryWebview() {
  const std::string game = LobbyGameDef::Instance().GetGameNameByGameIDFromAllGameList(Visit::gameID());
  WebPaneShow(text::format("{0}?ApiUrl={1}&game={2}&user={3}&lang={4}&logo={5}",
                           {GameConfig_PX::GetH5GameLogURL(), m_strH5GameLogUrl, http::escape(game),
                            http::escape(userName()), language(), GameConfig_PX::GetH5GameLogLogoName()}));
}
void CallWebview::MGLottoRoundHistoryWebview() {
  WebPaneShow(GameConfig_PX::GetMGLottoGameLogURL() + "?lang=" + language());
}
void CallWebview::LobbyHistoryWebview() {
  WebPaneShow(withAccount(GameConfig_PX::GetPXTransLogURL()) + "&lang=" + language());
}

void CallWebview::VNCustomerServiceWebview() { WebPaneShow(withAccount(GameConfig_PX::GetVNCustomerServiceURL())); }

void CallWebview::LobbyQRCodeWebview(std::string_view url) {
  WebPaneShow(url);
  m_bQRCodePageOpened = true;
}

void CallWebview::PX_LWM_DepositWebview(std::string_view url) {
  const std::string user = userName();  // without the operator's sign in front
  WebPaneShow(text::format("{0}?account={1}&lang=en&tttt={2}",
                           {url, http::escape(user.size() > 4 ? user.substr(3) : user), Clock::ticks()}));
}

void CallWebview::PX_LWM_WithdrawWebview(std::string_view url) {
  const std::string user = userName(), time = std::to_string(Clock::unixMs() / 1000);
  const std::string token = crypto::hex(crypto::digest(crypto::Md5, user + GameConfig_PX::getWithdrawKey() + time));
  WebPaneShow(text::format("{0}?Username={1}&ts={2}&token={3}", {url, http::escape(user), time, token}));
}

void CallWebview::VNWithdrawServiceWebview() { PX_LWM_WithdrawWebview(CheckVersion::m_sWithdrawUrl); }

void CallWebview::VNTransferScoreWebview() {
  WebPaneShow(GameConfig_PX::GetVNTransURL() + http::escape(userName()) + "&v=" + std::to_string(anyNumber()));
}

void CallWebview::THDeposit_3level_webview(Object& area, std::string_view cafe, std::string_view bank,
                                           std::string_view bankAcc) {
  DestroyWebPaneObj();
  m_areaPane = area.get<WebView>() ? area.get<WebView>() : Ref<WebView>(area.add<WebView>());
  m_areaPane->open(text::format("{0}?account={1}&cafe={2}&bank={3}&bankAcc={4}",
                                {GameConfig_PX::GetTH3rdDepositUrl(), http::escape(userName()), http::escape(cafe),
                                 http::escape(bank), http::escape(bankAcc)}));
}

// --- the view

void CallWebview::WebPaneShow(std::string_view url, bool fullScreenEnabled) {
  DestroyWebPaneObj();
  if (url.find("://") >= url.find('?'))  // the operator has named no place for it
    return TopViewModel::Tell(LocalizationSystem::GetLocalizedValue("id_web_none"));
  constexpr Vec2 kMiddle{0.5f, 0.5f};
  Object& page = m_WebPane->object();
  page.setAnchors(fullScreenEnabled ? Vec2{} : kMiddle, fullScreenEnabled ? Vec2{1, 1} : kMiddle);
  page.setSize(fullScreenEnabled ? recordMask->size() : m_paneSize);
  recordMask->setActive(true);
  m_WebPane->open(url);
}

void CallWebview::DestroyWebPaneObj() {
  m_bQRCodePageOpened = false;
  if (m_areaPane) m_areaPane->close();
  m_WebPane->close();
  recordMask->setActive(false);
}

bool CallWebview::IsOpen() const { return recordMask->active() || PlatformView::Inst().Enable(); }

void CallWebview::onClosed() {
  plexaslib::SoundManager::Instance().PlaySoundByOrder(s_Webview_close);
  DestroyWebPaneObj();
}

void CallWebview::onBackKey(bool& hasClosed) {
  if (!recordMask->active()) return;
  hasClosed = true;
  onClosed();
}

void CallWebview::onMoneyAdded() {
  if (m_bQRCodePageOpened) invoke({this, &CallWebview::closeQRCodePage}, 5);
}
void CallWebview::closeQRCodePage() {
  if (m_bQRCodePageOpened) DestroyWebPaneObj();
}
