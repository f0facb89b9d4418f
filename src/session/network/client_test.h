#pragma once

#include <gtest/gtest.h>

#include "app/config/game_config.h"
#include "app/config/game_error_code.h"
#include "app/main/game_app.h"
#include "app/main/game_define.h"
#include "app/top/top_view_model.h"
#include "backend/control.h"
#include "engine/assets/loader.h"
#include "engine/scene/scene.h"
#include "engine/test/driver.h"
#include "net/client/game_client.h"
#include "session/login/login_model.h"
#include "session/network/client_network.h"

// A game as the session sees it.
struct SomeGame : Va2::User::IGameClientCallbacks {
  Ref<Va2::User::IUserClient> user;
  std::shared_ptr<Va2::User::IGameClient> game;
  std::string name, told;

  void OnInit(Ref<Va2::User::IUserClient> session, const std::string& gameName) override {
    user = session;
    name = gameName;
    user->FindThemes(gameName);
  }
  void Join(const std::string& theme) override {
    game = user->CreateGameClient(*this);
    game->Join(theme, GameSpace::GameDefine::RELEASE_VERSION);
  }
  void Leave() override {
    if (game && game->IsJoined()) game->Leave();
  }
  void OnJoined() override { told += "joined "; }
  void OnJoinFailed() override { told += "not joined "; }
  void OnLeft() override { told += "left "; }
  void OnCommand(Va2::Common::Command& command) override { told += "got" + std::to_string(command.type()) + " "; }
  void SendCommand(const Va2::Common::Command& command) override { game->SendCommand(command); }
  void OnMoneyAdded(int64_t money, int64_t) override { told += std::to_string(money) + " "; }
  std::string GetGameName() override { return name; }
};

// The application and its session against the backend. Of the lobby there is only what the session needs of it; the
// login stage logs in as on a phone, or directly.
struct Client : testing::Test, ILobby {
  backend::Control server;
  Driver d;
  Va2::User::Login::LoginModel model{{.gameKind = 2}};
  SomeGame game;
  std::string password = "demo1", games, choice;
  std::string platformGame, left, asked;  // the one that is open; that was; that the player wants to be in again
  bool directly = false;
  int logins = 0, refusals = 0;
  bool wasInGame = false;  // when the lobby's features heard of the login
  ClientNetwork& session = ClientNetwork::Instance();

  explicit Client(const backend::Hosted& hosted = {}, std::vector<std::string> options = {})
      : server(hosted, std::move(options)), d((assets::root() = "src/session/network/test_assets", "rooms/Start")) {
    using plexaslib::GameConfig_PX;
    ILobby::instance = this;
    GameConfig_PX::OnConfigLoaded(server.tell("config"));
    configure("");
    model.OnFoundCentralStatusEvent.add({this, [this](const WbLegacy::Wb1LoginTransceiverEventDesc& e) {
      session.DoLogin({.userName = e.username,
                       .password = e.password,
                       .initialGameName = GameSpace::GameDefine::GAME_NAME,
                       .checkKey = e.checkKey,
                       .ipEndpoint = {e.centralStatus.ip, uint16_t(e.centralStatus.port)}},
                      directly);
    }});
    d.afterFrame = [this] {
      model.MainProcess();
      server.time(Clock::real());
    };
    d.run(0.2);
    scene::load("Login3");
  }
  void configure(const std::string& more) {
    plexaslib::GameConfig_PX::SetConfigSettingXml(
        Xml::parse(text::format("<ConfigSetting><TraceLog><IP>127.0.0.1</IP><Port>{0}</Port></TraceLog>"
                                "<VyrnLobbyServer><URL>http://127.0.0.1:{0}/platform/</URL><GameId>1</GameId></"
                                "VyrnLobbyServer>{1}</ConfigSetting>",
                                {server.http, more})));
  }
  void startLogin() override {
    ++logins;
    const int port = directly ? server.base : server.l1;
    const Va2::Types::ConnectParameters who{
        .userName = "demo", .password = password, .ipEndpoint = {"127.0.0.1", uint16_t(port)}};
    if (directly)
      model.DirectLoginToBase(who);
    else
      model.DirectLogin(who);
  }
  void openEvents() override { wasInGame = GameApp::isInGame(); }
  void setGameList(const std::string& list) override { games = list; }
  void chooseTheme(const std::vector<Va2::ThemeInfo>& themes, const std::string& of) override {
    choice = of + ":";
    for (const auto& theme : themes) choice += " " + theme.themeName;
  }
  bool isInPlatformGame() override { return !platformGame.empty(); }
  void leavePlatformGame() override { left = std::exchange(platformGame, ""); }
  Game prepareReturn(const std::string& name) override {
    return name.empty() ? Game{.name = left, .isPlatformSlot = true} : Game{.name = name};
  }
  void enterPlatformGame(const std::string& name, Answer success, Answer) override {
    asked += name + " ";
    success(Json::object().set("Code", refusals-- > 0 ? -202 : 0));
  }

  bool reaches(const std::string& scene, double limit = 10) {
    return d.until([&] { return scene::current() == scene; }, limit);
  }
  void enterLobby() {
    startLogin();
    ASSERT_TRUE(reaches("Lobby3_1"));
  }
  void enterGame() {
    scene::load("LoadingGame");
    game.told.clear();
    session.RegistGameClient(game, 3233, "PX_Gravona");
    ASSERT_TRUE(d.until([this] { return game.told.find("got0") != game.told.npos; }, 5));
  }
  // The connection is lost, and the player waits. Whatever scene there was, the way back opens another one.
  void lose(const std::string& how = "script drop") {
    server.tell(how);
    ASSERT_TRUE(d.until([] { return isWaiting(); }, 130));
    scene::load("Login3");
    d.step();
  }
  static bool isWaiting() { return scene::find("Reconnect Window/Window") != nullptr; }
  std::string box() {
    return TopViewModel::Instance().IsShowMessageUI() ? d.read("TopFrame/MessageBox/Window/Text") : "none";
  }
  static std::string words(int code) { return plexaslib::GameErrorCode::GetMsg(uint32_t(code)); }
  void confirm() { d.tap("TopFrame/MessageBox/Window/Btn_Confirm"); }
};
