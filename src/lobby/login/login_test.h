#pragma once

#include <gtest/gtest.h>

#include "app/config/game_config.h"
#include "app/config/game_error_code.h"
#include "app/main/check_version.h"
#include "app/top/top_view_model.h"
#include "backend/control.h"
#include "engine/assets/archive.h"
#include "engine/scene/files.h"
#include "engine/scene/scene.h"
#include "engine/service/store.h"
#include "engine/test/driver.h"
#include "entry/usage.h"
#include "lobby/icons/game_icon_controller.h"

// The client against the backend, from its start to the login screen.
struct LoginScreen : testing::Test {
  backend::Control server;
  Driver d{"app/Blank"};
  std::string told;  // to the usage log

  explicit LoginScreen(const backend::Hosted& hosted = {}) : server(hosted) {
    if (scene::fileOf("Lobby3_1").folder.empty())
      Bundle::open(Archive::write("rooms", {{"Lobby3_1.xml", "<scene><object name='Lobby3_1'/></scene>"}}));
    plexaslib::GameConfig_PX::OnConfigLoaded(server.tell("config"));
    d.afterFrame = [this] { server.time(Clock::real()); };
    loginUsage.add([this](int32_t id, const std::string& user, const std::string& text) {
      told += eng::text::format("{0} {1} {2};", {id, user, text});
    });
  }
  void begin() {
    scene::load("app/Boot");
    reaches("Login3");
    d.until([] { return CheckVersion::m_bCheckVersionSuccess; }, 2);
    d.step();
  }
  bool reaches(const std::string& scene, double limit = 20) {
    return d.until([&] { return scene::current() == scene; }, limit);
  }
  void hasBeenHere() {  // nothing of a first visit, then
    server.tell("account demo demo1 500000");
    settings::set("EventsToldTo1001", "1");
  }
  void agree() {  // in the lobby, after an account's first login
    const auto isPast = [this] { return d.sees("Event Popup/Page") || GameIconController::CheckAllPageClose(); };
    d.until([&] { return d.sees("Agreement/Page") || isPast(); }, 5);
    if (d.sees("Agreement/Page")) d.tap("Agreement/Page/Window/Confirm");
  }
  void fill(const std::string& account, const std::string& password) {
    scene::find("LoginWindow/Account")->get<TextField>()->text = account;
    scene::find("LoginWindow/Password")->get<TextField>()->text = password;
  }
  std::string window() {
    return scene::find("LoginWindow/Account")->get<TextField>()->text + "/" +
           scene::find("LoginWindow/Password")->get<TextField>()->text;
  }
  std::string box() {
    return TopViewModel::Instance().IsShowMessageUI() ? d.read("TopFrame/MessageBox/Window/Text") : "none";
  }
  void answer(const char* button = "Confirm") { d.tap(std::string("TopFrame/MessageBox/Window/Btn_") + button); }
  static std::string words(int code) { return plexaslib::GameErrorCode::GetMsg(uint32_t(code)); }
};
