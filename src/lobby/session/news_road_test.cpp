#include "engine/service/device.h"
#include "lobby/bars/lobby_test.h"
#include "lobby/jackpots/must_hit_receiver.h"
#include "lobby/mailbox/mail_data.h"
#include "lobby/news/ticker.h"

namespace {

// The lobby with all that the operator has to tell, and the slot behind it.
struct LivelyLobby : Lobby {
  LivelyLobby() : Lobby({.features = {"mail", "gems", "jackpot_news", "notices", "popup", "game_events"}}) {
    hasBeenHere();
  }

  static constexpr const char *kMail = "MailBox/Page/Window/", *kPopup = "Event Popup/Page/Window/";
  bool tells(const std::string& path, const std::string& words, double limit = 60) {
    return d.until([&] { return d.sees(path) && d.read(path).find(words) != std::string::npos; }, limit);
  }
  int64_t shown(const std::string& credit) {
    std::string digits = d.read(credit);
    std::erase_if(digits, [](char c) { return c < '0' || c > '9'; });
    return std::stoll(digits);
  }
  int icons(const std::string& name) {
    return int(std::ranges::count_if(scene::all<Button>(), [&](const Ref<Button>& button) {
      return button->object().name == name && button->object().activeSelf();
    }));
  }
  void playGravona() {
    d.tap("Games/Content/56_Gravona/Icon");
    reaches("LoadingGame", 60);
    d.until([] { return !scene::find("LoadingGame"); });
    d.until([this] { return d.canTap("SlotBar/SpinBtn"); });
  }
  void look(const std::string& name) {
    d.picture("news_" + name + ".png");
    device().screen = {1600, 720};
    d.step(2);
    d.picture("news_" + name + "_wide.png");
    device().screen = {1280, 720};
    d.step(2);
  }
};

TEST_F(LivelyLobby, TellsEachPlayerTheirOwn) {
  const std::string mail = kMail, popup = kPopup;
  enter();
  ASSERT_TRUE(appears(popup + "Entry/Content/Picture"));
  EXPECT_EQ(d.read(popup + "Menu"), "Fortune Jackpot");
  look("popup");
  d.tap(popup + "Close");
  EXPECT_TRUE(tells("Marquee/Strip/Window/Text", "Welcome!"));
  EXPECT_TRUE(tells("Marquee/Strip/Window/Text", " won "));

  const Ref<MHBJP_ConfigDataReceiver> pools = MHBJP_ConfigDataReceiver::Instance();
  pools->OnBroadGSJPConfigEvent(32330001, 0, "0,2025-01-01 00:00:00,2035-01-01 00:00:00,5000,10000,7000,9000");
  server.push("base", 47, "1151ed01 00000000 28230000");  // 9,000
  server.tell("feature jackpot_news mega 3");
  server.tell("feature jackpot_news fortune 1");
  EXPECT_TRUE(appears("Jackpot News/Must Hit"));
  d.run(3);
  EXPECT_TRUE(d.sees("56_Gravona/Icon/Slot Must Hit/Embers"));
  EXPECT_TRUE(d.sees("Mega News/Root/Slide/Banner"));
  EXPECT_EQ(d.read("Gems/Widget/Count"), "3");
  EXPECT_TRUE(d.sees("Bar/Mail/Dot"));
  look("lobby");
  EXPECT_TRUE(appears("Jackpot News/Win"));

  const int64_t before = shown("Bar/Credit/Number");
  d.tap("Bar/Mail");
  ASSERT_TRUE(appears(mail + "Main/Mails/Get"));
  d.tap(mail + "Main/Mails/Get");
  d.run(1);
  look("mail");
  EXPECT_TRUE(d.until([&] { return shown("Bar/Credit/Number") == server.money(); }));
  EXPECT_GT(server.money(), before);
  d.key("back");
  d.run(5);
  d.tap("Bar/Lobby Jackpot");
  EXPECT_TRUE(appears("Fortune Page/Window/List 0/Rows/Row/Icon"));
  look("history");
  d.key("back");

  playGravona();
  EXPECT_TRUE(tells("Ticker/Top Bar/Strip/Text", " won "));
  server.tell("feature jackpot_news fortune 2");
  EXPECT_TRUE(appears("Jackpot News/Win"));
  d.run(1.2);
  look("game");
  d.tap("TopBar/HomeBtn");
  ASSERT_TRUE(reaches("Lobby3_1"));
  d.run(4);
  EXPECT_FALSE(d.sees(popup + "Close")) << "only after a login";
  EXPECT_FALSE(TopViewBroadCast::Instance());
  EXPECT_EQ(icons("Events Icon"), 1);
  EXPECT_EQ(icons("Slot Event Icon"), 1);
  EXPECT_TRUE(d.sees("56_Gravona/Icon/Slot Must Hit"));

  server.tell("feature gems 5000");
  d.run(1);
  EXPECT_EQ(d.read("Gems/Widget/Count"), "8");

  server.tell("money +100");
  d.run(0.5);
  server.tell("script drop");
  d.until([this] { return server.count("base<22") == 2; });
  d.run(5);
  EXPECT_TRUE(box().starts_with("Credits added: 100")) << box();
  answer();
  EXPECT_EQ(icons("Events Icon"), 1);
  EXPECT_EQ(d.read("Gems/Widget/Count"), "8");

  server.tell("account second secret12 777");
  server.tell("feature jackpot_news fortune 0");
  server.tell("feature jackpot_news fortune 1");
  d.tap("Bar/Menu");
  d.run(0.5);
  d.tap("Menu List/Lobby/Logout");
  ASSERT_TRUE(reaches("Login3"));
  d.run(2);
  EXPECT_FALSE(d.sees("Jackpot News/Win"));
  fill("second", "secret12");
  d.tap("LoginWindow/Login");
  ASSERT_TRUE(reaches("Lobby3_1"));
  d.run(1.5);
  agree();
  ASSERT_TRUE(appears("Events Icon/Dot")) << "a first login on this phone begins with the games";
  d.run(1);
  EXPECT_EQ(icons("Events Icon"), 1);
  EXPECT_EQ(icons("Slot Event Icon"), 1);
  EXPECT_EQ(d.read("Gems/Widget/Count"), "3");
  EXPECT_FALSE(d.sees("56_Gravona/Icon/Slot Must Hit"));
  EXPECT_TRUE(MailBox::MailBoxData::Instance().m_MailDataDic.empty());
  d.tap("Bar/Mail");
  ASSERT_TRUE(appears(mail + "Main/Mails/Get"));
  EXPECT_TRUE(d.canTap(mail + "Main/Mails/Get")) << "this player's welcome gift is still there";
  EXPECT_EQ(server.complaints(), std::vector<std::string>{});
}

TEST_F(LivelyLobby, KeepsWhatElseIsToBeReadWhenTheLineIsBack) {
  enter();
  for (int deposit = 0; deposit < 2; ++deposit) server.tell("money +100"), d.run(0.5);
  TopViewModel::Tell("Your request may have been sent.");
  server.tell("script drop");
  d.until([this] { return server.count("base<22") == 2; });
  d.run(5);
  EXPECT_EQ(box(), "Your request may have been sent.");
}

struct JackpotInASlot : LivelyLobby, testing::WithParamInterface<int> {};

TEST_P(JackpotInASlot, ComesBackWithTheServersCredit) {
  server.tell(eng::text::format("set JackpotMode {0}", {GetParam()}));
  enter();
  appears(std::string(kPopup) + "Close");
  d.key("back");
  d.run(0.5);
  playGravona();
  const int64_t before = server.money();
  server.deal("major");
  d.tap("SlotBar/SpinBtn");
  d.run(1);
  for (int turn = 0; turn < 600 && (server.books().open || !d.canTap("SlotBar/SpinBtn")); ++turn) {
    for (const char* button : {"SlotBar/StartBtn", "SlotBar/TakeBtn", "Treasure 1/Button", "Treasure 2/Button"})
      if (d.canTap(button)) d.tap(button);
    d.run(0.5);
  }
  d.run(1);
  EXPECT_TRUE(d.canTap("SlotBar/SpinBtn"));
  EXPECT_GT(server.money(), before + 1000);
  EXPECT_EQ(shown("TopBar/Credit/Number"), server.money());
  EXPECT_EQ(server.complaints(), std::vector<std::string>{});
}

INSTANTIATE_TEST_SUITE_P(Mode, JackpotInASlot, testing::Values(9, 11, 12));

}  // namespace
