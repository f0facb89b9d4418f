#include "app/config/game_config.h"
#include "app/config/option_setting.h"
#include "backend/control.h"
#include "engine/scene/scene.h"
#include "engine/service/device.h"
#include "engine/service/store.h"
#include "engine/test/driver.h"
#include "lobby/bars/lobby_test.h"
#include "lobby/news/notification_manager.h"

namespace {

// It is Monday, 2 June 2025, 10:00 at UTC+8.
struct Notifications : testing::Test {
  backend::Control server;
  Driver d{"app/Blank"};
  std::string shown;

  Notifications() {
    d.afterFrame = [this] { server.time(Clock::real()); };
    notices::shown.add({&scene::create("Ear"), [this](const std::string&, const std::string& text) {
      const Date now = Clock::local(Clock::unixMs());
      shown += text::format("{0} {1}.{2:D2}h ", {text, now.day, now.hour});
    }});
    plexaslib::GameConfig_PX::SetConfigSettingXml(
        Xml::parse(text::format("<ConfigSetting><Assetbundle><IP>127.0.0.1</IP><Port>{0}</Port><Folder>ab</Folder>"
                                "</Assetbundle></ConfigSetting>",
                                {server.http})));
  }
  void publish(const char* entries) {
    server.fault("http>/ab/PXNotification.xml", "body",
                 "<LocalNotification>" + std::string(entries) + "</LocalNotification>", -1);
  }
  static int planned() {
    const std::string ids = settings::get("LocalNotification_notifyID");
    int n = !ids.empty();
    for (size_t at = 0; (at = ids.find("；", at)) != ids.npos; ++at) ++n;
    return n;
  }
};

TEST_F(Notifications, ArePlannedFromTheOperatorsList) {
  publish(
      "<schedule><msg>past</msg><date>2025-06-02</date><time>09:59:00</time></schedule>"
      "<schedule><msg>once</msg><date>2025-06-02</date><time>10:10:00</time></schedule>"
      "<schedule><msg>no date</msg><time>10:10:00</time></schedule>"
      "<daily><msg>day</msg><time>09:00:00</time></daily>"
      "<weekly><msg>week</msg><time>20:00:00</time><weekDay>2</weekDay></weekly>");
  auto& manager = scene::create("Manager").add<NotificationManager>();
  d.run(1);
  EXPECT_EQ(planned(), 1 + 29 + 4);
  d.run(620);
  EXPECT_EQ(shown, "once 2.10h ");
  d.run(1200);
  EXPECT_EQ(planned(), 29 + 4);  // the list was read again, and nothing is planned twice
  manager.setNotificationSwitch(false);
  EXPECT_EQ(planned(), 0);
}

TEST_F(Notifications, AreSwitchedInTheirPanel) {
  publish("<daily><msg>day</msg><time>12:00:00</time></daily>");
  scene::create("Manager").add<NotificationManager>();
  Object& screen = scene::create("Screen");
  screen.add<Screen>();
  scene::use("app/notification_panel", screen).get<NotificationSetPanel>()->ShowSetPanel();
  d.run(1);
  EXPECT_TRUE(d.sees("Window/Switch/On"));
  d.picture("notifications.png");
  d.tap("Window/Switch");
  EXPECT_TRUE(d.sees("Window/Switch/Off"));
  EXPECT_EQ(planned(), 30);
  d.tap("Window/Close");
  EXPECT_EQ(planned(), 0);
  EXPECT_FALSE(NotificationManager::IsOpen());
  EXPECT_FALSE(d.sees("Notifications/Panel"));
}

TEST_F(Lobby, KeepsWhatThePlayerSwitchesInItsMenu) {
  enter();
  const auto tap = [this](const char* row) {
    d.tap("Bar/Menu");
    d.run(0.3);
    d.tap(std::string("Menu List/") + row);
    d.run(0.3);
  };
  tap("Speaker");
  const plexaslib::OptionItem stored = plexaslib::OptionSetting::read(files::read("option.cfg"));
  EXPECT_TRUE(stored.m_bMusicMute && stored.m_bSoundMute);
  d.tap("Bar/Menu");
  tap("Lobby/Notifications");
  d.tap("Notifications/Panel/Window/Switch");
  d.tap("Notifications/Panel/Window/Close");
  EXPECT_FALSE(NotificationManager::IsOpen());
}

}  // namespace
