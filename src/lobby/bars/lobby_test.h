#pragma once

#include "app/main/game_app.h"
#include "app/top/top_view_model.h"
#include "engine/scene/files.h"
#include "lobby/catalogue/usage.h"
#include "lobby/download/content_test.h"
#include "lobby/download/lobby_ab_loader.h"
#include "session/login/login_model.h"
#include "session/network/client_network.h"

// The lobby's scene with its bundles, and a player who has logged in.
struct Lobby : testing::Test, ContentServer, ILobby {
  Va2::User::Login::LoginModel model{{.gameKind = 2}};
  std::vector<int32_t> usage;

  Lobby() {
    ILobby::instance = this;
    Bundle::open(
        packed("rooms", {{"Start.xml", "<scene><object name='MainEntry'><GameApp/><DontDestroy/></object></scene>"}}));
    if (scene::fileOf("Login3").folder.empty()) Bundle::open(packed("login", {{"Login3.xml", "<scene/>"}}));
    model.OnFoundCentralStatusEvent.add({this, [](const WbLegacy::Wb1LoginTransceiverEventDesc& e) {
                                           ClientNetwork::Instance().DoLogin(
                                               {.userName = e.username,
                                                .password = e.password,
                                                .checkKey = e.checkKey,
                                                .ipEndpoint = {e.centralStatus.ip, uint16_t(e.centralStatus.port)}},
                                               false);
                                         }});
    configure("");
    lobbyUsage.add({this, [this](int32_t event, const std::string&, int32_t) { usage.push_back(event); }});
    d.afterFrame = [this] {
      model.MainProcess();
      server.time(Clock::real());
    };
  }
  void configure(const std::string& more) {
    plexaslib::GameConfig_PX::SetConfigSettingXml(Xml::parse(text::format(
        "<ConfigSetting><Assetbundle><IP>127.0.0.1</IP><Port>{0}</Port><Folder>ab</Folder></Assetbundle>"
        "<TraceLog><IP>127.0.0.1</IP><Port>{0}</Port></TraceLog><VyrnLobbyServer><URL>http://127.0.0.1:{0}/platform/"
        "</URL><GameId>1</GameId></VyrnLobbyServer>{1}</ConfigSetting>",
        {server.http, more})));
  }
  void startLogin() override {
    model.DirectLogin({.userName = "demo", .password = "demo1", .ipEndpoint = {"127.0.0.1", uint16_t(server.l1)}});
  }
  void enter() {
    scene::load("Start");
    d.run(0.2);
    scene::load("LobbyABDownload");
    d.until([] { return scene::current() == "Login3"; });
    startLogin();
    d.until([] { return scene::current() == "Lobby3_1"; });
    d.until([] { return scene::find("MenuList") != nullptr; });
    d.run(0.3);
  }
};
