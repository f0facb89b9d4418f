#include "app/main/check_version.h"
#include "app/main/game_app.h"
#include "engine/service/device.h"
#include "engine/service/package_test.h"
#include "lobby/login/login_test.h"

// A newer client is to be had, on a system that installs packages.
struct Update : testing::Test {
  static std::string makePackages() {
    files::write("served/local_9.9.9.apk", signedPackage("update.apk"));
    return files::place("served");
  }
  backend::Control server{{}, {"--bundles", makePackages()}};
  Driver d{"app/Blank"};
  std::string installed;
  std::vector<int32_t> usage;

  Update() {
    plexaslib::GameConfig_PX::OnConfigLoaded(server.tell("config"));
    d.afterFrame = [this] { server.time(Clock::real()); };
    device().signer = kPackageSigner;
    host::installer = [this](const std::string& file) { installed = file; };
    GameApp::usage.add([this](int32_t id) { usage.push_back(id); });
    server.tell("set Version 9.9.9");
  }
  void accept() {
    scene::load("app/Boot");
    d.until([this] { return box() != "none"; });
    d.tap("TopFrame/MessageBox/Window/Btn_OK");
  }
  std::string box() {
    return TopViewModel::Instance().IsShowMessageUI() ? d.read("TopFrame/MessageBox/Window/Text") : "none";
  }
  int pieces() { return server.count("http</content/9.9.9/local_9.9.9/local_9.9.9_*"); }
};

TEST_F(Update, IsInstalledWhenItComesFromUs) {
  server.fault("http>/content/9.9.9/local_9.9.9/local_9.9.9_1.bin", "delay", "1");
  server.fault("http>/content/9.9.9/local_9.9.9/local_9.9.9_2.bin", "damage");
  accept();
  d.run(0.5);
  EXPECT_EQ(d.read("Update/Panel/Window/Percent"), "33%");
  d.picture("update.png");
  d.until([this] { return !installed.empty(); });
  EXPECT_EQ(installed, files::place("local_Update.apk"));
  EXPECT_EQ(files::read("local_Update.apk"), signedPackage("update.apk"));
  EXPECT_EQ(pieces(), 4);
  EXPECT_TRUE(files::list("Downloads/local_9.9.9").empty());
  EXPECT_EQ(usage.back(), 1000005);
  d.until([] { return scene::current() == "LobbyExit"; });
}

TEST_F(Update, IsRefusedWhenSomebodyElseHasSignedIt) {
  device().signer = std::string(64, '0');
  accept();
  d.until([this] { return box().find("not genuine") != std::string::npos; });
  EXPECT_EQ(installed, "");
  EXPECT_FALSE(files::has("local_Update.apk"));
}

TEST_F(Update, IsTriedAgainWhenTheServerFails) {
  server.fault("http>/content/9.9.9/local_9.9.9/*", "status", "500", 5);
  accept();
  d.until([this] { return box() != "none"; }, 40);
  d.tap("TopFrame/MessageBox/Window/Btn_Confirm");
  d.until([this] { return !installed.empty(); });
}

TEST_F(Update, GoesNowhereElse) {
  server.tell("set Version ../9.9.9");
  accept();
  d.until([this] { return box() != "none"; });
  EXPECT_EQ(server.count("http<*apk_version.bin"), 0);
}
