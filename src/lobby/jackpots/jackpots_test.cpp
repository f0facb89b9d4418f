#include "games/test/coin/coin.h"
#include "lobby/bars/lobby_test.h"
#include "lobby/jackpots/announce.h"
#include "lobby/jackpots/must_hit_receiver.h"
#include "lobby/news/calm.h"

namespace {

struct JackpotNews : Lobby {
  static constexpr int32_t kTheme = 32330001;
  const std::string pool = "56_Gravona/Icon/Slot Must Hit", rising = "Jackpot News/Must Hit", win = "Jackpot News/Win";

  JackpotNews() : Lobby({.features = {"jackpot_news"}}) {}
  void SetUp() override { enter(); }
  static MHBJP_ConfigDataReceiver& pools() { return *MHBJP_ConfigDataReceiver::Instance(); }
  static void settings(const std::string& period = "2025-01-01 00:00:00,2026-01-01 00:00:00") {
    pools().OnBroadGSJPConfigEvent(kTheme, 0, "0," + period + ",5000,10000,7000,9000");
  }
};

TEST_F(JackpotNews, APoolBurnsOnItsIconAndEachRiseIsAnnounced) {
  settings();
  const struct {
    int32_t value;
    bool isAnnounced, embers, blaze;
  } steps[] = {{6000, false, false, false}, {7000, false, false, false}, {7001, true, true, false},
               {8000, false, true, false},  {9500, true, false, true},   {5000, false, false, false}};
  for (const auto& step : steps) {
    SCOPED_TRACE(step.value);
    pools().OnBroadGSJPEvent(kTheme, 0, step.value);
    pools().OnBroadGSJPEvent(kTheme, 1, 9999);  // another kind of jackpot
    d.run(2);
    EXPECT_EQ(d.sees(rising), step.isAnnounced);
    EXPECT_NE(d.read(pool + "/Value"), text::number(step.value)) << "it rolls";
    d.run(29);
    EXPECT_EQ(d.read(pool + "/Value"), text::number(step.value));
    EXPECT_EQ(d.sees(pool + "/Embers"), step.embers);
    EXPECT_EQ(d.sees(pool + "/Blaze"), step.blaze);
  }
  settings("yesterday,tomorrow");
  d.step();
  EXPECT_TRUE(d.sees(pool)) << "damaged settings change nothing";
  settings("2025-01-01 00:00:00,2025-02-01 00:00:00");
  d.step();
  EXPECT_FALSE(d.sees(pool));
}

TEST_F(JackpotNews, ARisenPoolIsAnnouncedOnceAndNotAfterEachReconnection) {
  for (const bool isAgain : {false, true}) {
    if (isAgain) pools().OnBroadGSJPEvent(kTheme, 0, 7900);  // may come before the settings
    settings();
    pools().OnBroadGSJPEvent(kTheme, 0, 8000);
    d.run(2);
    EXPECT_EQ(d.sees(rising), !isAgain);
    d.run(8);
    pools().ClearData();
  }
}

TEST_F(JackpotNews, BannersTakeTurnsAndNeedNoIcon) {
  JPAnnounce& banners = JPAnnounce::Instance();
  banners.AddLinkingJPAnnounce(4040, 2, "An***a", "1,200");  // a game without an icon
  banners.AddLinkingJPAnnounce(3233, 9, "Bo***b", "300");
  banners.AddMHBAppearAnnounce(3233);
  d.run(2);
  EXPECT_EQ(d.read(win + "/Player") + d.read(win + "/Amount"), "An***a1,200");
  EXPECT_FALSE(d.sees(win + "/Icon") || d.sees(rising));
  d.run(7);
  EXPECT_EQ(d.read(rising + "/Game"), "Gravona");
  EXPECT_FALSE(d.sees(win));
  d.run(7);
  EXPECT_EQ(d.read(win + "/Player"), "Bo***b");
  EXPECT_TRUE(d.sees(win + "/Icon"));

  banners.AddMHBAppearAnnounce(3233);
  appears(rising);
  d.run(1.5);
  d.tap(rising + "/Go");
  EXPECT_EQ(std::ranges::count(usage, 5000001), 1);
}

TEST_F(JackpotNews, ABannerMakesRoomForTheLobbysWindows) {
  JPAnnounce::Instance().AddMHBAppearAnnounce(3233);
  d.run(2);
  EXPECT_TRUE(d.canTap(rising + "/Go"));
  d.tap("Bar/Lobby Jackpot");
  d.run(1);
  d.picture("jackpot_banner_under_window.png");
  EXPECT_FALSE(d.canTap(rising + "/Go"));
}

TEST_F(JackpotNews, OnlyTheMegaJackpotsGrandJumpsUp) {
  const std::string banner = "Mega News/Root/Slide/Banner";
  server.tell("feature jackpot_news mega 2");
  server.tell("feature jackpot_news fortune 3");
  d.run(2);
  EXPECT_FALSE(d.sees(banner));
  server.tell("feature jackpot_news mega 3");
  d.run(2);
  EXPECT_TRUE(d.sees(banner + "/Icon"));
  EXPECT_TRUE(d.read(banner + "/Amount").starts_with("100,0"));
  d.run(5);
  EXPECT_FALSE(d.sees(banner));
}

TEST_F(JackpotNews, TheHistoryListsWinnersByPool) {
  const std::string page = "Fortune Page/Window/";
  server.fault("http>/api/ReadFortuneJP", "body",
               R"({"Code":0,"Data":{"list":[)"
               R"({"JPValue":2500,"UserName":"Winnie","ThemeID":32330001,"CreateTime":"2025-05-04T03:02:01"},)"
               R"({"JPValue":7,"UserName":"Al","ThemeID":1,"CreateTime":"2025"}]}})",
               3);
  d.tap("Bar/Lobby Jackpot");
  ASSERT_TRUE(appears(page + "List 0/Rows/Row"));
  d.tap(page + "Tab 2");
  EXPECT_EQ(column(page + "List 2/Rows", "Winner"), "Wxxxxe|Al|");
  EXPECT_EQ(column(page + "List 2/Rows", "Time"), "2025-05-04 03:02|2025|");
  EXPECT_TRUE(d.sees(page + "List 2/Rows/Row/Badges/Pool 1"));

  d.tap(page + "Other");
  ASSERT_TRUE(appears("Mega Page/Window/List 0/Rows/Row/Icon"));
  d.picture("jackpot_history.png");
  EXPECT_EQ(scene::find("Mega Page/Window/List 0/Rows")->children().size(), 4u);

  server.fault("http>/api/ReadFortuneJP", "status", "503");
  d.tap("Mega Page/Window/Other");
  d.run(1);
  EXPECT_FALSE(d.sees("Fortune Page") || d.sees("Mega Page")) << "without its lists a page closes";
  d.tap("Bar/Lobby Jackpot");
  EXPECT_TRUE(appears(page + "List 0/Rows/Row"));
}

struct NewsInAGame : Lobby {
  NewsInAGame() : Lobby({.games = {"coin"}, .features = {"jackpot_news"}}) { coin::open(); }
  void SetUp() override {
    enter();
    d.tap("Games/Content/56_Gravona/Icon");
    ASSERT_TRUE(d.until([this] { return !scene::find("LoadingGame") && d.canTap("SlotBar/SpinBtn"); }, 60));
  }
  static void winElsewhere(const std::string& amount) {
    JPAnnounce::Instance().AddLinkingJPAnnounce(4040, 2, "An***a", amount);
  }
  const std::string win = "Jackpot News/Win";
};

TEST_F(NewsInAGame, WaitForTheEndOfTheRoundAndThenOnlyTheNewestComes) {
  server.fault("game>10", "delay", "9");
  d.tap("SlotBar/SpinBtn");
  d.run(0.5);
  for (const char* amount : {"100", "200", "300"}) winElsewhere(amount);
  JPAnnounce::Instance().AddMHBAppearAnnounce(3233);  // of this very game
  for (int halves = 0; halves < 16; ++halves, d.run(0.5)) ASSERT_FALSE(d.sees(win));
  ASSERT_TRUE(appears(win, 3));
  EXPECT_EQ(d.read(win + "/Amount"), "300");
  d.run(0.1);
  d.tap(win);
  d.run(0.8);
  EXPECT_FALSE(d.sees(win)) << "tapped away";
}

TEST_F(NewsInAGame, AllComeThatWaitedOnlyForAnotherNotice) {
  {
    const news::Turn turn;
    winElsewhere("100"), winElsewhere("200");
    d.run(1);
  }
  for (const char* amount : {"100", "200"})
    EXPECT_TRUE(d.until([&] { return d.sees(win) && d.read(win + "/Amount") == amount; }, 12)) << amount;
}

TEST_F(NewsInAGame, ComeBetweenTheSpinsOfAutomaticPlayAndLeaveSoon) {
  d.press("SlotBar/SpinBtn");
  d.run(1);
  d.release();
  winElsewhere("100");
  d.run(3);
  EXPECT_FALSE(d.sees(win)) << "over the numbers of spins";
  d.tap("SlotBar/AutoSpinPanel/Spin4Btn");
  ASSERT_TRUE(appears(win, 3));
  d.run(3.2);
  EXPECT_FALSE(d.sees(win));
}

}  // namespace
