/*
 * Plays the live casinos through the lobby against a test server and follows the player's money.
 * While a provider's page is open the server's balance should be 0; after leaving, it should
 * return with whatever was won or added. The further tests disturb this with refused logins, bad
 * addresses, failed or lost transfers, a silent line and a login that answers too late.
 */
#include "app/main/game_app.h"
#include "lobby/cashier/live/ev_game.h"
#include "lobby/cashier/live/vivo_game.h"
#include "lobby/features/feature_test.h"

namespace {

const std::string kPane = "WebPage/Mask/Page/Page", kView = "Webview/Page/Page", kEv = "/api/live/EV/";

struct LiveCasino : FeatureLobby {
  LiveCasino() : FeatureLobby({"live_casino"}) {}
  void arrive() {
    enter();
    tapSoon("MenuList/Tab 6");
    d.run(1);
    // Taken once the lobby has settled, as the baseline that later balances are compared with.
    before = server.money();
  }
  bool holds(int64_t money) {
    return d.until([&] { return server.money() == money; }, 10);
  }
  std::string sent(const std::string& path) { return server.journal("http<" + path).back().text; }
  int64_t before = 0;
};

TEST_F(LiveCasino, TakesTheBalanceAlongAndBringsItBack) {
  arrive();
  look("live_lobby");
  d.tap("Games/Content/Ev/Icon");
  ASSERT_TRUE(appears(kPane) && holds(0));
  look("live_page");
  server.tell("money +300");
  EXPECT_TRUE(holds(0)) << "what comes meanwhile follows";
  cutLink();
  EXPECT_TRUE(d.sees(kPane) && server.money() == 0);
  server.tell("feature live_casino win 50");
  d.key("back");
  // The 350 is the 300 added while the player was inside plus the 50 won.
  EXPECT_EQ(credit(), before + 350);
  while (box() != "none") answer();

  scene::one<EVGame>()->Open("BaccaratSqueeze");
  ASSERT_TRUE(appears(kPane) && holds(0));
  std::string logins;
  // Opening a table also sends a login for the lobby to the same path, so the last entry need not
  // be the table's; all of them are joined and searched.
  for (const auto& login : server.journal("http<" + kEv + "player/login")) logins += login.text;
  EXPECT_NE(logins.find("GameCategory=Baccarat&GameTableId=zixzea8nrf1675oh&Ip=127.0.0.1"), logins.npos);
  // Closing a table leads to the lobby with the wallet still at the provider; only the second
  // close brings it back.
  d.tap(kPane + "/Close");
  ASSERT_TRUE(appears(kView)) << "from a table to the provider's lobby";
  EXPECT_EQ(server.money(), 0);
  d.tap(kView + "/Close");
  EXPECT_EQ(credit(), before + 350);

  device().platform = Device::Ios;
  scene::one<VivoGame>()->Open("Roulette");
  ASSERT_TRUE(appears(kView) && holds(0));
  EXPECT_NE(sent("/api/live/vivo/player/playerLogin")
                .find("GameName=Roulette&LimitID=7090&Lobby=false&PlayerAccount=demo&TableId=1"),
            logins.npos);
  look("live_ios");
  d.tap("Vivo/Frame/Header/Close");
  EXPECT_EQ(credit(), before + 350);
  EXPECT_TRUE(d.canTap("Bar/Menu"));
  EXPECT_EQ(server.count("error"), 0);
  cutLink();
  EXPECT_TRUE(d.sees("MenuList/Tab 6")) << "it is asked for before the new login knows the games";
}

TEST_F(LiveCasino, LosesNoMoneyToAnswersThatFail) {
  arrive();
  server.tell("feature live_casino refuse -90005");
  d.tap("Games/Content/Ev/Icon");
  EXPECT_TRUE(told("Bad Request.(-90005)"));

  // The reply reports success but its address is no web page, so the login must fail before any
  // money moves.
  server.fault("http>" + kEv + "player/login", "body", R"({"code":0,"data":{"entry":"file:///x"}})");
  d.tap("Games/Content/Ev/Icon");
  d.run(5);
  look("live_loading");
  EXPECT_EQ(server.money(), before) << "there is no page";
  EXPECT_TRUE(told("Login time out, Please check your network and login later"));

  d.tap("Games/Content/Ev/Icon");
  ASSERT_TRUE(appears(kPane) && holds(0));
  const int transfers = server.count("http<" + kEv + "cashier/create");
  // Three faults use up the three tries that LiveGame::transfer makes for the way back, after
  // which the player is told.
  server.fault("http>" + kEv + "cashier/create", "status", "503", 3);
  d.key("back");
  EXPECT_TRUE(told("Your balance could not be fetched from EV Live Casino. It will be fetched when you next log in."));
  EXPECT_EQ(server.count("http<" + kEv + "cashier/create"), transfers + 3);

  d.tap("Games/Content/Ev/Icon");
  ASSERT_TRUE(appears(kPane) && holds(0));
  // Only one answer is lost here. The transfer waits up to 5 seconds for it and 2 more before
  // repeating, which fits into the 10 that follow.
  server.fault("http>" + kEv + "cashier/create", "drop");
  d.key("back");
  d.run(10);
  EXPECT_EQ(credit(), before) << "a transfer back whose answer is lost is soon repeated";

  d.tap("Games/Content/Ev/Icon");
  ASSERT_TRUE(appears(kPane) && holds(0));
  // Returning to the login stops the transfers, so the money comes back through the one that
  // LiveGame::Init starts after the new login.
  GameApp::OnReturnLogin();
  logInAs("demo", "demo1");
  EXPECT_FALSE(d.sees(kPane));
  EXPECT_EQ(credit(), before);
  server.tell("money +5");
  EXPECT_EQ(credit(), before + 5) << "nobody is inside any more";
}

TEST_F(LiveCasino, TellsNobodyOfABalanceForWantOfANetwork) {
  arrive();
  // The third try waits for a line that answers again, so the silence should pass without a
  // message.
  server.tell("silence 32");
  scene::one<EVGame>()->close();
  d.run(45);
  EXPECT_EQ(box(), "none");
}

TEST_F(LiveCasino, DropsALateLogin) {
  server.tell("set MoreVersions <EVTimeout>5</EVTimeout>");
  // Status 1 is neither 0 nor 2, the values that count as open, so Vivo gets no icon. The fault is
  // set before arrive because availability is asked during the login.
  server.fault("http>/api/live/vivo/player/checkPlayerIsEnableLiveGame", "body", R"({"Code":0,"Data":{"Status":1}})");
  arrive();
  EXPECT_FALSE(d.sees("Games/Content/Vivo"));
  // The answer takes 8 seconds against a timeout of 5, so it arrives after the player has been
  // told of the failure.
  server.fault("http>" + kEv + "player/login", "delay", "8");
  d.tap("Games/Content/Ev/Icon");
  EXPECT_TRUE(told("Login time out, Please check your network and login later", 6));
  EXPECT_EQ(credit() + credit(), 2 * before);
  EXPECT_FALSE(d.sees(kPane));
}

}  // namespace
