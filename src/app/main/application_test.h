#pragma once

#include <gtest/gtest.h>

#include "app/config/game_config.h"
#include "app/main/engine_money.h"
#include "app/main/game_app.h"
#include "app/top/top_view_model.h"
#include "backend/control.h"
#include "engine/scene/scene.h"
#include "engine/test/driver.h"

// A session that only writes down what the application asks of it.
struct HeardSession : ISessionObject {
  std::string heard;
  void Update() override {}
  void networkAnswers() override { heard += "online "; }
  void Disconnect() override { heard += "disconnect "; }
  void LeaveGame() override { heard += "leave "; }
  void OnReturnSelectGame() override { heard += "select "; }
  void OnReturnLogin() override { heard += "login "; }
  bool DoLogout() override {
    heard += "logout ";
    return true;
  }
  void SendUserEnRealIP(const std::string& ip) override { heard += ip + " "; }
  Va2::User::IUserClient* userClient() const override { return nullptr; }
};

struct PlainEngine : EngineMoney {
  std::string heard;
  bool single = false;
  void Close() override { heard += "close "; }
  bool IsFinishLoadingConfig() const override { return false; }
  bool IsSingleMode() const override { return single; }
  bool IsCardMode() const override { return false; }
  bool IsNoMarqueeMode() const override { return false; }
  void mfcGoTop() override { heard += "top "; }
  void onUpdate() override { sendClientMoney(); }
};

// The application above an empty scene, with the servers' pages.
struct Application {
  HeardSession session;
  backend::Control server;
  Driver d{"app/Blank"};

  Application() {
    using plexaslib::GameConfig_PX;
    std::string config = server.tell("config");
    config.insert(config.find("</GameConfig>"),
                  "<PlatformWebKey>key</PlatformWebKey><ServerTag IP='127.0.0.1'>near</ServerTag>");
    GameConfig_PX::OnConfigLoaded(config);
    GameConfig_PX::SetConfigSettingXml(
        Xml::parse(text::format("<ConfigSetting><TraceLog><IP>127.0.0.1</IP><Port>{0}</Port></TraceLog>"
                                "<Assetbundle><IP>127.0.0.1</IP></Assetbundle></ConfigSetting>",
                                {server.http})));
    ISessionObject::make = [this] { return Ref<ISessionObject>(session); };
    d.afterFrame = [this] { server.time(Clock::real()); };
  }
  std::string box() {
    return TopViewModel::Instance().IsShowMessageUI() ? d.read("TopFrame/MessageBox/Window/Text") : "none";
  }
  void answer(const char* button) { d.tap(std::string("TopFrame/MessageBox/Window/Btn_") + button); }
};
