#include <gtest/gtest.h>

#include "engine/scene/scene.h"
#include "games/fish/brindor4/events/jackpot_board.h"
#include "games/fish/player/fish_visit.h"

namespace Brindor4 {
namespace {

struct Brindor4Jackpots : testing::Test, FishVisit {
  Brindor4Jackpots() : FishVisit("brindor4") { sitDown("PX_Cadrowin"); }
};

TEST_F(Brindor4Jackpots, AreShownToAllAndPaidToTheWinner) {
  int halves = 0;
  int64_t before = 0;
  eachHalfSecond = [&] {
    if (++halves % 2 == 0) look("jackpot");
    for (const char* ball : {"Grand", "Major", "Minor"})
      if (d.sees(std::string("Jackpots/Notices/Notice_") + ball))
        EXPECT_LT(digitsOf(d.read(ownCredit())), before + 1000) << "its coins have not flown yet";
  };
  for (int wins = 0; wins < 3; ++wins) {
    before = server.money();
    play("jackpot");
    EXPECT_GT(server.money(), before + 1000);
    expectCredit();
  }
  d.tap("Jackpots/Board");
  d.run(0.5);
  look("winners");
  const std::vector<Ref<Object>> rows = scene::find("Jackpots/Winners/Window/View/List")->children();
  ASSERT_EQ(rows.size(), 3);  // the newest first
  for (size_t i = 0; const char* jackpot : {"Minor", "Major", "Grand"}) EXPECT_TRUE(rows[i++]->find(jackpot)->active());
  d.tap("Jackpots/Winners/Window/Close");
  EXPECT_FALSE(d.sees("Jackpots/Winners/Window"));

  server.tell("silence 10");  // no value of its own comes meanwhile
  const auto burns = [this](int32_t value) {
    const Ref<Object> grand = scene::find("Jackpots/Board/Grand");  // which is won by 100,000
    grand->get<JPEvent::SingleJPCtrl>()->UpdateJPValue(value, 0.1f);
    d.run(0.2);
    look("fire");
    return grand->find("Fire 1")->active() ? 1 : grand->find("Fire 2")->active() ? 2 : 0;
  };
  for (const auto& [value, fire] : {std::pair(69'999, 0), {70'000, 1}, {89'999, 1}, {90'000, 2}, {50'000, 0}})
    EXPECT_EQ(burns(value), fire) << value;
}

TEST_F(Brindor4Jackpots, AreNotLostWhenTheLevelEnds) {
  const auto dealt = [this](const std::string& deal, const std::string& shown) {
    server.deal(deal);
    d.press("Canvas/Field");
    d.until([&] { return d.sees(shown); }, 30);
    d.release();
  };
  dealt("jackpot", "Jackpots/Notices/Notice_Grand");
  dealt("level", "Cutscene/Ocean");
  d.run(6);
  look("curtain");
  d.until([this] { return d.sees("Jackpots/Reward_JP_Grand"); }, 60);
  comeToRest();
  expectCredit();
}

}  // namespace
}  // namespace Brindor4
