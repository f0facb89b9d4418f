/*
 * Plays the registration through the screen against a test server, from the number to the lobby,
 * with a lost answer and with refusals in between. The fixture opens the page and asks for a code;
 * each test goes on from there by taps and typed text. The last test calls the password and number
 * rules directly, without a screen.
 */
#include "app/config/refusal.h"
#include "engine/service/device.h"
#include "lobby/login/login_stage.h"
#include "lobby/login/login_test.h"
#include "lobby/login/register_account.h"

struct Registration : LoginScreen {
  void askForCode(const char* number) {
    d.tap("LoginWindow/Register");
    d.type("Register/Mobile/Number", number);
    d.tap("Register/Mobile/Send");
    d.run(0.2);
  }
};

TEST_F(Registration, CreatesAnAccountAndLogsItIn) {
  begin();
  askForCode("0123456");
  d.type("Register/Mobile/Code", "1234");
  for (const int width : {1280, 1600}) {
    device().screen = {float(width), 720};
    d.run(0.2);
    d.picture(text::format("register_{0}.png", {width}));
  }
  d.tap("Register/Mobile/Next");
  ASSERT_TRUE(d.until([this] { return d.sees("Register/Account/Create"); }));
  // The page is visible here but still within its 0.4 seconds without touches; the 0.5 seconds
  // that follow let them pass.
  EXPECT_FALSE(d.canTap("Register/Account/Create")) << "by a second tap on the button that was there";
  d.run(0.5);
  EXPECT_EQ(d.read("Register/Account/Number"), "0123456");
  EXPECT_EQ(d.read("Register/Account/Name"), "lw_60123456");
  const auto typeTwice = [this](const char* password, const char* again) {
    for (const auto& [field, text] : {std::pair{"Password", password}, {"Again", again}}) {
      const std::string path = std::string("Register/Account/") + field;
      // Emptied first, so that the text of an earlier round does not remain in front of the new
      // one.
      scene::find(path)->get<TextField>()->text.clear();
      d.type(path, text);
    }
  };
  // Twelve characters, two more than the ten allowed.
  typeTwice("Summer202412", "Summer202412");
  d.tap("Register/Account/Create");
  EXPECT_TRUE(box().starts_with("The maxmum password length")) << "a part of it becomes the password";
  answer();
  // Each of the two would pass the format check, so it is the comparison that refuses them.
  typeTwice("abc123", "abc124");
  d.picture("register_account.png");
  d.tap("Register/Account/Create");
  EXPECT_EQ(box(), "Password and ConfirmPassword is not equal.");
  answer();
  // Correcting the second field is enough, because a refused attempt leaves both texts standing.
  scene::find("Register/Account/Again")->get<TextField>()->text = "abc123";
  d.tap("Register/Account/Create");
  EXPECT_TRUE(reaches("Lobby3_1"));
  EXPECT_EQ(LoginStage::m_sUserName, "lw_60123456");
  // The usage entry holds the event's number, the name with the normalised number, and the result.
  EXPECT_NE(told.find("1001002 lw_60123456 Success;"), told.npos) << told;
}

TEST_F(Registration, AnAccountWhoseCreationWasNotHeardOfIsThePlayersOwn) {
  begin();
  askForCode("5512345");
  d.type("Register/Mobile/Code", "1234");
  d.tap("Register/Mobile/Next");
  d.run(0.5);
  for (const char* field : {"Password", "Again"}) d.type(std::string("Register/Account/") + field, "abc123");
  // The connection closes during the creation, so create() keeps the number in m_unanswered and
  // the page stays open for another tap.
  server.fault("http>/mobi/player/create", "close");
  d.tap("Register/Account/Create");
  ASSERT_TRUE(d.until([this] { return box() != "none"; }));
  EXPECT_EQ(box(), words(plexaslib::GameErrorCode::DISCONNECTED_NETWORK_FAILED));
  answer();
  // The same number goes out again, so the lobby is reached whether the service creates the
  // account now or answers -90201 for one it has already made.
  d.tap("Register/Account/Create");
  EXPECT_TRUE(reaches("Lobby3_1"));
}

TEST_F(Registration, SaysWhatIsWrong) {
  begin();
  const std::string sms = "/PlatformWeb/SendLarnwickMobiSMS.ashx", create = "/mobi/player/create";
  server.tell("page " + sms + " -102");
  askForCode("88612345");
  EXPECT_EQ(box(), "Please try again after 5 mins.");
  answer();
  // A refused request must not claim that a code was sent; the hint appears after the answer 0
  // below.
  EXPECT_FALSE(d.sees("Register/Mobile/Sent"));
  server.tell("page " + sms + " 0");
  d.tap("Register/Mobile/Send");
  d.run(0.2);
  EXPECT_TRUE(d.sees("Register/Mobile/Sent"));
  // Set directly, which replaces the whole text. The wrong code must keep the player on the first
  // page, where the right one is then tried.
  scene::find("Register/Mobile/Code")->get<TextField>()->text = "4321";
  d.tap("Register/Mobile/Next");
  d.run(0.2);
  EXPECT_EQ(box(), "Auth Code is error.");
  answer();
  scene::find("Register/Mobile/Code")->get<TextField>()->text = "1234";
  d.tap("Register/Mobile/Next");
  d.run(0.5);
  // The page shows the typed 88612345 without its first 8; normalised() puts that 8 back for the
  // account.
  EXPECT_EQ(d.read("Register/Account/Number"), "8612345");

  for (const char* field : {"Password", "Again"})
    scene::find(std::string("Register/Account/") + field)->get<TextField>()->text = "abc123";
  // One known code, whose text is followed by the code in brackets, and one body that is not JSON,
  // which ends as "json error".
  const std::pair<const char*, std::string> answers[] = {
      {R"({"Code":-90705,"Message":"x"})", "The agent is not invalid.(-90705)"},
      {"sorry", refusalText("json error", 0)}};
  // Both rounds run on the same page, since a refusal turns the buttons on again and keeps the
  // passwords.
  for (const auto& [reply, message] : answers) {
    server.tell("page " + create + " " + reply);
    d.tap("Register/Account/Create");
    d.until([this] { return box() != "none"; });
    EXPECT_EQ(box(), message);
    answer();
  }
  d.tap("Register/Close");
  EXPECT_TRUE(d.sees("LoginWindow/Login"));
}

TEST(Register, KnowsWhichPasswordsMayBeUsed) {
  // The lengths lie at the limits: 5 and 11 characters are refused, 6 and 10 accepted. The texts
  // give just the beginning of the expected message.
  const std::pair<const char*, const char*> cases[] = {{"", "Password can not be empty."},
                                                       {"abc12", "The minimum password length"},
                                                       {"abcdefgh123", "The maxmum password length"},
                                                       {"abc 123", "The password must contain \"0~9"},
                                                       {"abcde12345", ""},
                                                       {"123456", ""}};
  for (const auto& [password, message] : cases)
    EXPECT_TRUE(RegisterAccountControl::VerifyPasswordFormat(password).starts_with(message)) << password;
  // Checked apart, because starts_with("") in the loop holds for whatever message comes back.
  EXPECT_TRUE(RegisterAccountControl::VerifyPasswordFormat("123456").empty());
  // One number for each branch: a leading 0, a leading 86, and neither.
  for (const auto& [shown, sent] : {std::pair{"0123", "60123"}, {"8613", "88613"}, {"5512", "5512"}})
    EXPECT_EQ(RegisterAccountControl::normalised(shown), sent);
}
