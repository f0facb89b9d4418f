#include "lobby/login/change_password.h"

#include "app/config/refusal.h"
#include "app/text/localization_system.h"
#include "lobby/login/login_stage.h"
#include "lobby/login/login_test.h"

struct ChangePassword : LoginScreen {
  PX_ChangePassword* page = nullptr;

  void SetUp() override {
    begin();
    d.tap("LoginWindow/Login");
    reaches("Lobby3_1");
    agree();
    Object& screen = scene::create("Page");
    screen.add<Screen>();
    page = scene::use("lobby/change_password", screen).get<PX_ChangePassword>().get();
    page->ShowChangePWPage(true, true);
    d.step(2);
  }
  std::string submit(const std::string& now, const std::string& wanted, const std::string& again, double limit = 5) {
    const std::pair<const char*, std::string> fields[] = {{"Current", now}, {"New", wanted}, {"Again", again}};
    for (const auto& [name, text] : fields) d.type(std::string("Page/Window/") + name, text);
    d.tap("Page/Window/Confirm");
    d.until([this] { return box() != "none"; }, limit);
    return box();
  }
  static std::string says(const char* key) {
    return LocalizationSystem::GetLocalizedValue(std::string("id_changepassword_") + key);
  }
  int requests() { return server.count("http</api/lobby/player/resetpassword"); }
};

TEST_F(ChangePassword, RefusesWhatTheServersWouldNotTake) {
  d.picture("change_password.png");
  const struct {
    const char *wanted, *again, *key;
  } cases[] = {{"demo1", "demo1", "samepassword"},    {"Secret12", "Secret13", "wrongconfirm"},
               {"Abc12", "Abc12", "need6to14"},       {"Summer2024Winter2025", "Summer2024Winter2025", "need6to14"},
               {"Abc 1234", "Abc 1234", "errorchar"}, {"secret12", "secret12", "needenglishandnumber"}};
  for (const auto& c : cases) {
    EXPECT_EQ(submit("demo1", c.wanted, c.again), says(c.key));
    answer();
  }
  EXPECT_EQ(requests(), 0);
  EXPECT_EQ(submit("wrong", "Secret12", "Secret12"), says("checkerror"));
  answer();
  server.tell("page /api/lobby/player/resetpassword {\"Code\":-1,\"Message\":\"Closed\"}");
  EXPECT_EQ(submit("demo1", "Secret12", "Secret12"), refusalText("Closed -1", 0));
}

TEST_F(ChangePassword, CountsForTheNextLoginToo) {
  bool isDone = false;
  page->AddCloseChangePasswordPage([&] { isDone = true; });
  EXPECT_EQ(submit("demo1", "Secret12", "Secret12"), says("success"));
  answer();
  EXPECT_TRUE(isDone);
  EXPECT_FALSE(d.sees("Page/Window"));
  EXPECT_EQ(secrets::get("login/demo"), "Secret12");

  server.tell("script drop");  // the session logs in again by itself
  d.until([this] { return server.count("l1<1") == 2; });
  EXPECT_EQ(LoginStage::m_sPasswd, "Secret12");
  d.run(3);
  EXPECT_EQ(box(), "none");
}

TEST_F(ChangePassword, IsSureAlsoWhenAnAnswerIsLost) {
  server.fault("http>/api/lobby/player/resetpassword", "drop");  // the change itself has worked
  EXPECT_EQ(submit("demo1", "Secret12", "Secret12", 60), says("success"));
  EXPECT_EQ(requests(), 2);
  answer();
  page->ShowChangePWPage(true, true);
  server.fault("http>/api/lobby/player/resetpassword", "status", "404", -1);
  EXPECT_EQ(submit("Secret12", "Secret13", "Secret13", 200), "API Error!!");
  EXPECT_EQ(requests(), 8);
}
