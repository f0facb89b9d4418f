#include "app/engine/game_engine.h"
#include "app/text/localization_system.h"
#include "framework/game/bars/bar_host.h"
#include "lobby/news/broadcast.h"
#include "lobby/news/play_statistics.h"
#include "session/core/credit.h"
#include "session/network/client_test.h"

namespace {

using plexaslib::BroadcastConfigLoader;

// What comes from the servers for the tickers, and what goes to them from the games.
struct Reports : Client {
  Object& news = scene::create("News");
  Reports() {
    scene::keep(news);
    news.add<StatisticsManager>();
    news.add<BroadcastConfigLoader>();
    news.add<GameEngine>();
  }
  void SetUp() override {
    enterLobby();
    assets::root() = "assets";
    session.m_iJoinedGameID = 3233;
    ClientNetwork::joinedGame(3233, 32330001);
  }
  std::vector<std::string> sent() {
    std::vector<std::string> all;
    for (const auto& e : server.journal("base<207")) all.push_back(e.text.substr(0, e.text.find(kTimes)));
    return all;
  }
  static constexpr const char* kTimes = "1300323032352d";  // "2025-..."
};

TEST_F(Reports, OfPlayAreSummedUp) {
  FishBetWinStatistics::AddFishBetWin(0, 0, 5, 10, 0, "7", 2, false);
  FishBetWinStatistics::AddFishBetWin(0, 0, 5, 0, 50, "7", 2, false);
  FishBetWinStatistics::AddFishBetWin(1, 2, 5, 10, 0, "7", 2, true);
  BarHost::get().countBet(1, 100, true);
  using Rows = std::vector<std::string>;
  d.run(9);
  EXPECT_EQ(sent(), Rows{});
  d.run(3);
  const Rows fish = {
      "004d00a10c00001151ed0105000000010000000a0000003200000001003702000000000000"
      "00",
      "004d00010000000200000005000000010000000a000000000000000100370200000001000000"};
  EXPECT_EQ(sent(), fish);
  d.run(10);
  EXPECT_EQ(sent().at(2), "014e00a10c00001151ed01010000000100000064000000000000000100000020a10700bca00700");

  // Three minutes of play without a rest are one row.
  for (int i = 0; i < 185; ++i) {
    SlotBetWinStatistics::AddSlotBetWin(0, 0, 2, 1000000000, 0, false, 7, 8);
    d.run(1);
  }
  ASSERT_EQ(sent().size(), 4u);
  EXPECT_EQ(sent()[3].substr(30, 16), "b5000000ffffff7f");
}

// Whatever the bar shows: by what the player has, less what came from elsewhere.
TEST_F(Reports, CountEachWinOfASpinOnce) {
  GameApp::enterGame();
  ClientNetwork::joinedGame(3233, 32330001);
  Va2::User::Credit& credit = session.m_userClient->credit();
  const auto pay = [&](int64_t money) { credit.told(credit.now() + money); };
  BarHost& bar = BarHost::get();
  pay(50), bar.countWins(1, false);  // free games that were resumed
  bar.countBet(1, 100, false);
  pay(-100), pay(250);
  bar.countWins(1, false), bar.countWins(1, false);
  bar.countBet(1, 100, false);
  pay(-100 + 30), pay(500), credit.added += 500;  // a friend's gift
  bar.countApart(1000), pay(1000);                // a jackpot that the spin has not won
  bar.countWins(1, false);
  bar.countBet(1, 100, false);
  pay(-100);
  bar.countWins(1, false), pay(7);  // told late
  bar.countBet(1, 100, false), bar.uncountBet(1, 100, false);
  bar.countWins(1, false);
  GameApp::leaveGame();
  d.step();
  pay(1000);  // with a mail
  d.run(22);
  ASSERT_EQ(sent().size(), 1u);
  EXPECT_EQ(sent()[0].substr(30, 24), "030000002c01000051010000");  // 3 bets, 300, 337
}

TEST_F(Reports, OfWinsReachTheTickers) {
  std::string shown;
  TopViewModel::broadcasts.add({&news, [&](const std::string& text, int game, bool isPromotion) {
    shown += text + "|" + std::to_string(game) + (isPromotion ? "!" : "") + " ";
  }});
  const std::string win = "a10c0000 01000000 0400 41003b0035003000",
                    english = "[FFD75E]A[-][FFFFFF] won [-][FFD75E]50[-][FFFFFF] in [-][FFD75E]Gravona[-][FFFFFF]![-]";
  const struct {
    LocalizationSystem::Language language;
    std::string content, shown;
  } cases[] = {
      {LocalizationSystem::VN, win, english + "|3233 "},
      {LocalizationSystem::ChineseTraditional, win,
       "[FFFFFF]恭喜 [-][FFD75E]A[-][FFFFFF] 赢得 "
       "[-][FFD75E]50[-][FFFFFF]（[-][FFD75E]Gravona[-][FFFFFF]）！[-]|3233 "},
      {LocalizationSystem::English, "a10c0000 01000000 0100 4100", ""},           // no amount
      {LocalizationSystem::English, "a10c0000 63000000 0400 41003b00350030", ""}  // no such message
  };
  for (const auto& c : cases) {
    shown.clear();
    LocalizationSystem::ChangeAllLocalization(c.language);
    server.push("base", 201, c.content);
    d.run(0.1);
    EXPECT_EQ(shown, c.shown);
  }
  server.push("service10", 200, "a10c0000 07000000 09000000 01000000 0400 41003b0035003000");
  d.run(0.1);
  EXPECT_EQ(shown, english + "|7! ");
}

TEST(Broadcasts, FillPlacesInOrder) {
  const struct {
    const char *pattern, *arguments, *text;
  } cases[] = {{"%s won %s", "ABC;500", "ABC won 500"},
               {"%s won %s", "ABC;500;X", "ABC won 500"},
               {"%s won %s", "ABC", ""},
               {"%s won %s", "ABC;", "ABC won "},
               {"Hello", "", "Hello"},
               {"%s", "Closed today; open tomorrow", "Closed today; open tomorrow"}};
  for (const auto& c : cases) EXPECT_EQ(BroadcastConfigLoader::fill(c.pattern, c.arguments), c.text);
}

}  // namespace
