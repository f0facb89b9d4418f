#include "lobby/cashier/live/live_webview.h"

#include "app/download/json_analysis.h"
#include "app/main/game_app.h"
#include "app/sound/sound_manager.h"
#include "app/text/localization_system.h"
#include "app/top/top_view_model.h"
#include "engine/service/device.h"
#include "lobby/bars/lobby_controllers.h"
#include "lobby/cashier/live/live_game.h"
#include "lobby/web/call_webview.h"
#include "vyrn/web/plexa_webview.h"

using VyrnForPlexa::VyrnWebview;

class LiveWebview::Events : public IWebViewCallback {
 public:
  explicit Events(Ref<LiveWebview> view) : m_view(std::move(view)) {}
  void onLoadFinish(const std::string& url) override { m_view->onLoadFinish(url); }
  void onLoadFail(const std::string&) override { log::write(log::Debug, "onLoadFail"); }
  void onLoadShouldClose() override { m_view->GoBack(); }

 private:
  Ref<LiveWebview> m_view;
};

void LiveWebview::onCreate() {
  IosBackBtn->get<Button>()->click.add({this, &LiveWebview::GoBack});
  IosCloseBtn->get<Button>()->click.add({this, &LiveWebview::CloseBtnClick});
  GameApp::closesAPage.add({this, &LiveWebview::onBackKey});
}

// --- the login

std::string LiveWebview::linkIn(const std::string& reply, const char* data, const char* key) try {
  const std::string link = Json::parse(reply)[data][key].text();
  return link.starts_with("https://") || link.starts_with("http://") ? link : "";
} catch (const Error&) {
  return "";
}

std::string LiveWebview::refusal(const std::string& reply, const char* key,
                                 const std::map<std::string, std::string>& texts) try {
  const std::string code = JsonAnalysis(reply).GetValue(key);
  return LocalizationSystem::GetLocalizedValue(texts.contains(code) ? texts.at(code) : "id_live_unknown") + "(" + code +
         ")";
} catch (const Error&) {
  return LocalizationSystem::GetLocalizedValue("id_live_silent");
}

void LiveWebview::GameStart(LiveGame& game, const std::string& table) {
  m_game = game;
  m_state = LoggingIn;
  setInLobby(table.empty());
  VyrnWebview::Inst().actSetLoadCallbackCB = {
      this, [this] { VyrnWebview::Inst().LoadCallback = std::make_shared<Events>(this); }};
  start(TimeOut());
  start(request(table));
}

Routine LiveWebview::request(std::string table) {
  const Http request = login(*m_game, table);
  co_await request;
  if (request.status() != 200) {
    TopViewModel::Tell(refusalIn(request.body()));
    abandon();
  } else if (const std::string page = pageIn(request.body()); !page.empty()) {  // else the time-out ends it
    log::write(log::Debug, "enter " + m_game->providerName());
    onLoggedIn(*m_game, table);
    load(page);
  }
}

Routine LiveWebview::TimeOut() {
  co_await seconds(m_game->GetTimeout());
  TopViewModel::Tell(LocalizationSystem::GetLocalizedValue("id_live_late"));
  abandon();  // with the login, whose answer may still come
  m_game->Create(true);
}

// --- the pages

void LiveWebview::load(const std::string& url) {
  VyrnWebview& view = VyrnWebview::Inst();
  view.Dispose();
  m_state = Loading;
  m_isInPane = device().platform != Device::Ios;
  if (m_isInPane) {
    view.SetMargins(0, 0, 0, 0);
    CallWebview::Instance().WebPaneShow(url, true);
    view.actSetLoadCallbackCB();
  } else {
    view.LoadUrl(url, {}, VyrnWebview::Own);
    view.SetMargins(0, int(IosBg->size().y / screenHeight * device().screen.y), 0, 0);
  }
}

void LiveWebview::onLoadFinish(const std::string& url) {
  if (m_state != Loading && m_state != Inside) return;
  setInLobby(url.find("table") == url.npos);
  m_state = Inside;
  stopAll();
  m_game->m_loadingBg->setActive(false);
  if (!m_isInPane) VyrnWebview::Inst().Show();
  plexaslib::SoundManager::Instance().SetPause(true);
  LiveIos->setActive(device().platform == Device::Ios);
  if (const auto root = LobbyWebViewRootCtrl::Instance()) root->ShowWebViewCam();
}

void LiveWebview::setInLobby(bool is) {
  m_isInLobby = is;
  IosBackBtn->setActive(!is);
}

// --- the ways out

void LiveWebview::onBackKey(bool& hasClosed) {
  if (m_state == Closed) return;
  hasClosed = true;
  GoBack();
}

void LiveWebview::GoBack() {
  if (m_isInLobby || LobbyUrl.empty() || m_state != Inside) return CloseBtnClick();
  if (std::exchange(m_isInPane, false)) CallWebview::Instance().DestroyWebPaneObj();
  VyrnWebview::Inst().LoadUrl(LobbyUrl, {}, VyrnWebview::Own);
  log::write(log::Debug, "return " + m_game->providerName() + " lobby");
  setInLobby(true);
}

void LiveWebview::CloseBtnClick() {
  if (m_state != Loading && m_state != Inside) return;
  log::write(log::Debug, "leave " + m_game->providerName());
  abandon();
  plexaslib::SoundManager::Instance().PlaySoundByOrder(s_Webview_close);
  m_game->close();
}

void LiveWebview::abandon() {
  const State was = std::exchange(m_state, Closed);
  if (was == Closed) return;
  stopAll();
  LobbyUrl.clear();
  m_game->m_loadingBg->setActive(false);
  if (was == LoggingIn) return;
  VyrnWebview::Inst().Hide();
  VyrnWebview::Inst().Dispose();
  plexaslib::SoundManager::Instance().SetPause(false);
  LiveIos->setActive(false);
  if (const auto root = LobbyWebViewRootCtrl::Instance()) root->HideWebViewCam();
}
