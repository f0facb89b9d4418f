#include <gtest/gtest.h>

#include "app/config/game_config.h"
#include "app/config/refusal.h"
#include "app/text/localization_system.h"
#include "engine/scene/scene.h"
#include "engine/service/device.h"
#include "games/slots/common/boards/board_free_game.h"
#include "games/test/game_visit.h"
#include "games/test/play_books.h"
#include "lobby/jackpots/announce.h"

namespace {

std::string hexOf(std::string_view words) {
  std::string digits;
  for (const uint8_t byte : words) digits += {"0123456789abcdef"[byte / 16], "0123456789abcdef"[byte % 16]};
  return digits;
}

class Ulvagen : public testing::Test {
 protected:
  Ulvagen() { visit.enter(gamePlayers().at(0)); }

  void openRules() {
    d.tap("TopBar/Bar/Menu");
    d.run(0.3);
    d.tap("TopBar/Menu List/Game/Rules");
    d.run(0.5);
  }
  void waitToSee(const char* path) {
    d.until([&] { return d.sees(path); }, 60);
  }
  void endWithTheBonus() {  // the next free spin is the last, and pays 5 beside the bonus
    visit.server.fault("game>3", "content", hexOf(R"({"result": {"id": 0}, "data": {"sg_id": 0, "sg_state": 4,
      "this_win_amount": 245, "win_type": 4, "sg_map": {"0": 0, "1": 18, "FGWin": 285, "Bonus": {"Win": 240, "Odds": 12},
        "2": {"result_wheels": {"0": [3, 4, 5, 6, 7], "1": [8, 9, 10, 11, 12], "2": [3, 4, 5, 6, 7],
                                "3": [8, 9, 10, 11, 12], "4": [3, 4, 5, 6, 7]}}}}})"));
  }

  GameVisit visit{{"game88"}};
  eng::Driver& d = visit.d;
};

TEST_F(Ulvagen, TheExtraBetCostsHalfABetMore) {
  d.tap("TotalPlay/ExtraBet");
  d.run(2);
  tapFirst(d, {"ExtraBet/Offer/Board/Accept"});
  d.run(2);
  const int64_t before = visit.server.money();
  visit.play("lose");
  EXPECT_EQ(before - visit.server.money(), 30);
}

TEST_F(Ulvagen, APressOfSpinThatIsRefusedIsReportedAsNoBet) {
  PlayBooks books(visit);
  visit.server.tell("money +200000000");  // more than the platform lets play
  d.run(5);
  visit.confirmMessage();
  d.tap("MainGroup/Spin");
  d.run(1);
  EXPECT_NE(visit.confirmMessage(), "");
  d.press("MainGroup/Spin"), d.run(1.5), d.release();
  d.tap("AutoTimeBtnGroup/TimesBtn");
  d.run(1);
  EXPECT_NE(visit.confirmMessage(), "") << "nor the first of automatic spins";
  books.expectReported();
}

TEST_F(Ulvagen, TheBearStandsWhereThePlayerLeftHim) {
  visit.play("bear");
  const float place = eng::scene::find("Figure")->worldPos().x;
  visit.leave();
  visit.enter(gamePlayers().at(0));
  d.run(1);
  EXPECT_TRUE(d.sees("Figure"));
  EXPECT_EQ(eng::scene::find("Figure")->worldPos().x, place);
  visit.play("lose");
  EXPECT_FALSE(d.sees("Figure"));
}

TEST_F(Ulvagen, ASpinsRequestAndReplyAreAsWrittenDown) {
  visit.server.fault("game>2", "content", hexOf(R"({"result": {"id": 0, "msg": "OK"}, "data": {"balance": 500130,
    "this_win_amount": 150, "total_win_amount": 150, "win_type": 1, "game_state": {"sg_state": 0},
    "wheel_blocks": [{"id": 0, "bingo_type": 0,
      "result_wheels": {"0": [8, 9, 6, 10, 11], "1": [8, 1, 1, 1, 9], "2": [8, 1, 1, 1, 9], "3": [3, 4, 6, 5, 7],
                        "4": [3, 12, 6, 2, 7]},
      "feature_wheels": {"rot_feature_map": [{"key": "0", "value": [0, "1", 1, 0, 0]}]},
      "bingo": [{"line_id": 0, "symbol_id": 6, "win": 150,
                 "pos": [[0, 1, 0], [0, 1, 0], [0, 1, 0], [0, 1, 0], [0, 1, 0]]}]}]}})"));
  d.tap("MainGroup/Spin");
  waitToSee("Lamp 1/Light");
  EXPECT_EQ(visit.server.journal("game<2").at(0).text,
            hexOf(R"({"game_id":"Ulvagen","bet_value":1,"bet_lines_or_ways":20,"dev_mode":0,"extra_bet":false})"));
  EXPECT_FALSE(d.sees("Lamp 2/Light"));
  EXPECT_EQ(eng::scene::find("Reel 5/Cell 3")->get<eng::Image>()->picture->name, "sym_02");
  const eng::Object &bear = *eng::scene::find("Figure"), &reel2 = *eng::scene::find("Reel 2");
  EXPECT_NEAR(reel2.toLocal(bear.worldPos()).x, 75, 0.01) << "between the second reel and the third";
  d.until([&] { return d.canTap("MainGroup/Spin"); });
  d.run(3);
  EXPECT_EQ(d.read("TopBar/Bar/Credit/Number"), "500,130");
}

TEST_F(Ulvagen, MoreSpinsAndTheBonusHaveTheirBoardsOnAWideScreen) {
  const eng::Vec2 usual = std::exchange(eng::device().screen, {1600, 720});
  visit.server.deal("again");
  d.tap("MainGroup/Spin");
  d.until([&] { return d.canTap("MainGroup/Start"); }, 60);
  visit.picture("wide_opening");
  d.tap("MainGroup/Start");
  waitToSee("Opening/More");
  d.run(0.6);
  visit.picture("wide_more");
  EXPECT_EQ(d.read("Opening/Spins"), "9");
  EXPECT_FALSE(d.sees("Opening/Free"));

  endWithTheBonus();
  d.until([&] { return !d.sees("FreeGame/Opening"); });
  const double lastSpin = eng::Clock::real();
  waitToSee("Bonus/Amount");
  EXPECT_LT(eng::Clock::real() - lastSpin, 7) << "the bonus is not shown as the spin's big win first";
  EXPECT_EQ(d.read("Buttons/Win/Sub"), "45");
  d.run(1.5);
  visit.picture("wide_bonus");
  EXPECT_EQ(d.read("Bonus/Amount") + " " + d.read("Bonus/Odds/Number"), "240 12");
  d.until([&] { return d.canTap("MainGroup/Spin"); }, 60);
  d.run(1);
  EXPECT_TRUE(d.sees("Grounds/Day") && !d.sees("Grounds/Night") && !d.sees("FreeGame/Cover"));
  eng::device().screen = usual;
}

TEST_F(Ulvagen, TheBonusBoardsStartEventBringsTheDayBackEarly) {
  visit.server.deal("free");
  d.tap("MainGroup/Spin");
  d.until([&] { return d.canTap("MainGroup/Start"); }, 60);
  d.tap("MainGroup/Start");
  endWithTheBonus();
  waitToSee("Bonus/Amount");
  eng::scene::find("FreeGame/Bonus")->get<QEB_GAME_EX::BoardAnimeEvent>()->OnAnimaStart();
  d.run(3.8);
  EXPECT_FALSE(d.sees("Grounds/Day"));
  d.run(0.9);
  EXPECT_TRUE(d.sees("Grounds/Day") && !d.sees("Grounds/Night"));
  d.until([&] { return d.canTap("MainGroup/Spin"); }, 60);
  d.run(2);
  EXPECT_TRUE(d.sees("Grounds/Day") && !d.sees("Grounds/Night"));
}

TEST_F(Ulvagen, TheRulesTellTheServersOddsInThePlayersLanguageAndOpenAtTheTop) {
  using Words = LocalizationSystem;
  for (const auto& [language, title] : {std::pair{Words::Thailand, "รางวัลสัญลักษณ์"},
                                        {Words::ChineseTraditional, "圖案賠率"},
                                        {Words::VN, "BẢNG TRẢ THƯỞNG"}}) {
    visit.leave();
    Words::ChangeAllLocalization(language);
    visit.enter(gamePlayers().at(0));
    openRules();
    visit.picture("rules_" + Words::GetLangStr());
    EXPECT_EQ(text::replaced(d.read("Words 2/OfPays"), "\u200b", ""), title);
    EXPECT_EQ(d.read("Pay 3/Odds"), "5 - 400\n4 - 100\n3 - 30");
    d.drag("Sheet/View", {0, 460}, 2);
    visit.picture("rules_further_" + Words::GetLangStr());
    d.tap("Info/Board/Sheet/Close");
  }
  openRules();
  EXPECT_NEAR(eng::scene::find("View/Page")->pos().y, eng::scene::find("Sheet/View")->size().y / 2, 1);
  d.tap("Info/Board/Sheet/Close");
  visit.play("win");
}

TEST_F(Ulvagen, TenFastAutomaticSpinsGoThroughAFreeGame) {
  d.tap("Buttons/Fast");
  visit.server.deal("free");
  d.press("MainGroup/Spin");
  d.run(1.5);
  d.release();
  d.tap("AutoTimeBtnGroup/TimesBtn");
  JPAnnounce::Instance().AddLinkingJPAnnounce(4040, 2, "An***a", "100");
  d.until([&] { return d.sees("Jackpot News/Win"); }, 200);
  EXPECT_FALSE(d.canTap("TopBar/Bar/Menu")) << "news come between two spins";
  d.until([&] { return d.canTap("TopBar/Bar/Menu"); }, 200);
  d.run(1);
  EXPECT_EQ(visit.server.count("game<2"), 10);
  EXPECT_EQ(digitsOf(d.read("TopBar/Bar/Credit/Number")), visit.server.money());
  EXPECT_TRUE(d.canTap("MainGroup/Spin"));
}

TEST_F(Ulvagen, ASpinOrAFreeSpinWhoseAnswerIsLostIsPlayedOnce) {
  const auto loses = [&](const char* reply, const char* how, const char* deal) {
    visit.server.fault(reply, how);
    visit.server.deal(deal);
    d.tap("MainGroup/Spin");
    visit.seeOpenedAnew(17);
    d.run(3);
    EXPECT_EQ(digitsOf(d.read("TopBar/Bar/Credit/Number")), visit.server.money());
  };
  loses("game>2", "close", "lose");
  EXPECT_EQ(visit.server.count("game<2"), 1);
  loses("game>2", "drop", "win");
  EXPECT_EQ(visit.server.count("game<2"), 2);
  loses("game>3", "close", "free");
  EXPECT_EQ(visit.server.count("game<2"), 3);
  visit.play("win");
}

TEST(UlvagenAlone, PlaysOnTheDevelopmentPlatformWithoutTheLobby) {
  backend::Control server{backend::Hosted{.games = {"game88"}}};
  plexaslib::GameConfig_PX::OnConfigLoaded(server.tell("config"));
  eng::Driver d{"app/Blank"};
  d.afterFrame = [&] { server.time(eng::Clock::real()); };
  eng::scene::load("game88/Game122_Ulvagen");
  const GamePlayer player = gamePlayers().at(0);
  const auto rest = [&] {
    d.until([&] { return !tapFirst(d, player.taps) && player.rests(d); }, 200);
    d.run(3);
    EXPECT_EQ(digitsOf(d.read(player.credit)), server.money());
  };
  rest();
  for (const char* deal : {"big", "free"}) {
    server.deal(deal);
    player.begin(d);
    d.run(1);
    rest();
  }
  EXPECT_GT(server.books().won, 0);
}

}  // namespace
