#include "lobby/account/account_info.h"

#include "app/main/game_app.h"
#include "app/main/scene_flow.h"
#include "app/text/localization_system.h"
#include "engine/service/device.h"
#include "lobby/bars/lobby_event_manager.h"
#include "lobby/bars/lobby_test.h"
#include "lobby/icons/game_icon_controller.h"
#include "lobby/login/login_stage.h"

struct AccountPages : Lobby {
  void pictures(const char* name) {
    for (const int width : {1280, 1600}) {
      device().screen = {float(width), 720};
      d.run(0.3);
      d.picture(text::format("account_{0}_{1}.png", {name, width}));
    }
  }
  void write(const std::string& field, const char* words) {
    const auto it = scene::find(field)->get<TextField>();
    it->text = words;
    it->changed(words);
  }
  void openFromMenu(const char* entry) {
    d.tap("Bar/Menu");
    d.run(0.3);
    d.tap(std::string("Menu List/Lobby/") + entry);
    d.run(0.3);
  }
  void showDetails() {
    write("Account/Page/Password/Field", "demo1");
    d.tap("Account/Page/Password/Show");
    d.until([this] { return d.sees("Account/Page/Details"); }, 5);
  }
};

TEST_F(AccountPages, GiveAGiftForThePlayersDetails) {
  server.tell("set MoreVersions <RegisterGift>1</RegisterGift><AccountPhoneNum>1</AccountPhoneNum>");
  enter();
  d.until([this] { return d.sees("Account/Page/Gift"); }, 5);
  pictures("gift");
  d.tap("Gift/Close");
  d.tap("Icons/Gift Icon");
  d.tap("Gift/Go");
  write("Account/Page/Password/Field", "Demo1");
  d.tap("Password/Show");
  EXPECT_EQ(box(), words(91007));
  answer();
  pictures("password");
  EXPECT_EQ(server.count("http</api/account/ReadAccountInfo"), 0);

  showDetails();
  EXPECT_FALSE(scene::find("First/Save")->get<Button>()->interactable);
  d.type("Rows/Name/Field", "Nguyễn Văn An");
  d.tap("Bank/Choice");
  d.picture("account_banks.png");
  d.tap("Options/List/Content/Orchard Savings(205)");
  d.type("Rows/Number/Field", "0071000123");
  d.type("Rows/Phone/Field", "0901234567");
  d.tap("Code/Send");
  d.run(0.3);
  pictures("details");
  d.tap("First/Save");
  d.until([this] { return d.sees("Account/Page/Sure"); }, 5);
  pictures("sure");
  d.tap("Sure/Window/Yes");
  d.run(0.3);
  EXPECT_EQ(box(), words(91000));
  answer();
  EXPECT_FALSE(d.sees("Icons/Gift Icon"));

  openFromMenu("Account");
  showDetails();
  EXPECT_EQ(d.read("Rows/Bank/Field"), "Orchard Savings(205)");
  EXPECT_EQ(d.read("Rows/Name/Field"), "Nguyễn Văn An");
  EXPECT_EQ(d.read("Rows/Phone/Field"), "09******67");
  EXPECT_FALSE(d.sees("First/Save") || d.sees("Details/None"));
  pictures("kept");
}

TEST_F(AccountPages, SayWhyThereAreNoDetails) {
  enter();
  openFromMenu("Account");
  showDetails();
  EXPECT_TRUE(d.sees("Details/None"));
  pictures("none");
}

TEST_F(AccountPages, TellOfTheGiftInGamesToo) {
  server.tell("set MoreVersions <RegisterGift>1</RegisterGift>");
  enter();
  d.until([this] { return d.sees("Account/Page/Gift"); }, 5);
  d.tap("Gift/Close");
  GameApp::enterGame();
  scene::load("app/Blank");
  d.step(2);
  LobbyEventManager::Instance().SendOnEnterGameCB();
  d.run(0.5);
  d.tap("InGameEvents/List/View/Icons/Gift Icon");
  EXPECT_TRUE(d.sees("Account/Page/Gift"));
  d.tap("Gift/Close");
  EXPECT_EQ(server.count("http</api/account/CheckGift"), 1);
  ExitGame::leaving();
  EXPECT_FALSE(scene::find("InGameEvents/List/View/Icons/Gift Icon"));
  EXPECT_TRUE(scene::find("Icons/Gift Icon")) << "it waits for the lobby";
}

TEST_F(AccountPages, AskForTheAgreementOnce) {
  begin();
  d.tap("LoginWindow/Login");
  d.until([this] { return d.sees("Agreement/Page"); });
  const std::string text = d.read("Agreement/Page/Window/Text/Content/Words");
  EXPECT_TRUE(text.starts_with("LocalTest: User Agreement")) << text;
  EXPECT_NE(text.find("Android: 5.0 Minimum"), text.npos);
  pictures("agreement");
  EXPECT_FALSE(GameIconController::CheckAllPageClose());
  agree();
  EXPECT_TRUE(d.until(&GameIconController::CheckAllPageClose, 1));
  openFromMenu("Logout");
  reaches("Login3");
  LocalizationSystem::ChangeAllLocalization(LocalizationSystem::Thailand);
  d.until([] { return CheckVersion::m_bCheckVersionSuccess; }, 5);
  d.step(2);
  d.tap("LoginWindow/Login");
  EXPECT_TRUE(d.until(&GameIconController::CheckAllPageClose));
  EXPECT_FALSE(d.sees("Agreement/Page"));
  openFromMenu("Agreement");
  d.drag("Agreement/Page/Window/Text", {0, 200});
  agree();
}

TEST_F(AccountPages, OfALoginComeAgainWhenTheLineTakesThemAway) {
  const auto loseTheLine = [this] {
    const int logins = server.count("base<22");
    server.tell("script drop");
    d.until([&] { return server.count("base<22") > logins; });
    d.run(3);
  };
  server.tell("set MustChangePassword 1");
  server.fault("base>70", "delay", "2", 2);
  begin();
  d.tap("LoginWindow/Login");
  d.until([this] { return d.sees("Agreement/Page"); });
  loseTheLine();
  agree();
  const std::string wanted = LocalizationSystem::GetLocalizedValue("id_changepassword_pleasechangepassword");
  EXPECT_TRUE(d.until([&] { return box() == wanted; }, 3));
  loseTheLine();
  EXPECT_EQ(box(), wanted);
  answer();
  d.step();
  EXPECT_TRUE(d.sees("ChangePassword/Page"));
}

TEST_F(AccountPages, ChangeThePassword) {
  enter();
  openFromMenu("Account");
  d.tap("Account/Page/Password/Change");
  const auto fill = [this](const char* now, const char* wanted, const char* again) {
    write("AccountPassword/Page/Window/Current", now);
    write("AccountPassword/Page/Window/New", wanted);
    write("AccountPassword/Page/Window/Again", again);
    d.step();
    d.tap("AccountPassword/Page/Window/Confirm");
    d.run(0.3);
    return box();
  };
  EXPECT_EQ(fill("demo1", "Abc123", "abc123"), words(91006));
  answer();
  pictures("new_password");
  EXPECT_EQ(fill("Demo1", "Abc123", "Abc123"), words(91007));
  answer();
  EXPECT_EQ(server.count("merchant"), 0);
  EXPECT_EQ(fill("demo1", "Abc123", "Abc123"), words(91000));
  EXPECT_EQ(LoginStage::m_sPasswd, "Abc123");
  EXPECT_EQ(secrets::get("login/demo"), "Abc123");
}

TEST_F(AccountPages, ShareTheApp) {
  enter(
      "<CustomerServiceCID>7</CustomerServiceCID><LinkURL><PXTransLog>http://127.0.0.1/payments</PXTransLog></"
      "LinkURL>");
  d.tap("Bar/Menu");
  pictures("menu");
  d.tap("Outside");
  d.run(0.3);
  openFromMenu("Share");
  pictures("share");
  d.tap("QR Code/Window/Copy");
  EXPECT_EQ(host::paste(), text::format("http://127.0.0.1:{0}/web/page/app", {server.http}));
  d.tap("QR Code/Window/Close");
  d.step();
  EXPECT_FALSE(scene::find("QR Code"));
}

TEST(EncryptPhoneNum, KeepsTheEnds) {
  for (const auto& [number, shown] :
       {std::pair{"0901234567", "09******67"}, {"12345", "12*45"}, {"1234", "1234"}, {"123", "***"}, {"", ""}})
    EXPECT_EQ(EncryptPhoneNum::Encrypt(number), shown);
}
