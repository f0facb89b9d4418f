#include <gtest/gtest.h>

#include <algorithm>
#include <cmath>

#include "engine/scene/scene.h"
#include "games/arcade/quorrel_single/main_game.h"
#include "games/test/game_visit.h"

namespace {

using namespace quorrel;

TEST(QuorrelStage, ThePointerEndsOnEachAnimalInEachColour) {
  Driver d("quorrel_single");
  const Ref<AnimalStageControl> stage = scene::one<AnimalStageControl>();
  Colors colors;
  for (int dish = 0; dish < AnimalMaxNum; ++dish) colors.push_back(int8_t(COLOR_RED + dish % 3));
  const auto pointedAt = [&](const auto& parts) {
    const Vec3 ahead = stage->Pointer->find("Arrow")->up();
    return *std::ranges::max_element(parts, {},
                                     [&](const auto& part) { return dot(part->object().worldPos(), ahead); });
  };
  constexpr int kModelOfAnimal[] = {7, 3, 21, 14};
  for (int bet = 0; bet < kMainBets; ++bet) {
    const int animal = 1 + bet / 3, dish = onRing(bet * 7), color = colors[size_t(dish)];
    stage->ClearNewTurn(), stage->ChangeAnimalLight_Dark(colors), stage->SetVirtualPlay();
    d.run(1);
    const auto offset = int8_t(onRing(kModelOfAnimal[animal - 1] + dish)), card = int8_t(bet % 4);
    const auto show = stage->start(scene::one<StatePlay>()->show(
        {PRIZE_NORMAL, int8_t(dish), offset, int8_t(animal), int8_t(color), 2, card}, colors));
    ASSERT_TRUE(d.until([&] { return !show.running(); }));
    EXPECT_EQ(pointedAt(stage->LightDish)->picture, numbered(stage->m_vecBright, color)) << bet;
    const Ref<AnimAnimalHost> winner = pointedAt(stage->AnimalModelWithAnim);
    EXPECT_EQ(winner->_oriAnimal->object().get<Image>()->picture, numbered(stage->m_vecPlain, animal)) << bet;
    EXPECT_TRUE(winner->PlaneShine->enabled()) << bet;
    EXPECT_TRUE(d.sees("Strip/Cell 2"));
    const Ref<lampring::ReelCtrl> reel = scene::one<lampring::ReelCtrl>();
    EXPECT_EQ(reel->m_vecSptReel[1]->picture, reel->m_vecPicture[size_t(card)]) << bet;
  }
}

struct QuorrelSingleTable : testing::Test {
  GameVisit visit{{"quorrel_single"}};
  Driver& d = visit.d;
  const Ref<Quorrel3DSp_MainGame> game = (visit.enter(gamePlayers().at(0)), scene::one<Quorrel3DSp_MainGame>());

  void playTo(const std::string& deal, const std::string& seen) {
    visit.server.deal(deal);
    d.tap("Fields/Field 01"), d.tap("ChipBar/Row/Confirm");
    ASSERT_TRUE(d.until([&] { return d.sees(seen); }, 400));
  }
};

TEST_F(QuorrelSingleTable, AHeldFieldRepeatsAndEachStepCanBeUndone) {
  const int64_t before = visit.server.money();
  d.press("Fields/Field 04"), d.run(0.6), d.release();
  EXPECT_EQ(d.read("Fields/Field 04/Bet"), "150");
  d.tap("ChipBar/Row/Double"), d.tap("ChipBar/Row/Clear"), d.tap("ChipBar/Row/Undo");
  EXPECT_EQ(d.read("Fields/Field 04/Bet"), "300");
  EXPECT_EQ(digitsOf(d.read("TopBar/Credit/Number")), before - 300);
  EXPECT_FALSE(d.canTap("TopBar/HomeBtn"));
}

TEST_F(QuorrelSingleTable, TheLuckyWheelEndsOnAnExitWithTheServersOdds) {
  playTo("level5", "Bonus/Runner");
  ASSERT_TRUE(d.until([&] { return d.sees("Awards/Bonus"); }, 300));
  const int slot = onRing(int(std::lround(scene::one<BonusGame>()->m_Runner->angles().z / kSlotAngle)));
  EXPECT_EQ(lucky::RightWheelBonusList[size_t(slot)], lucky::Exit);
  EXPECT_EQ(d.read("Teaser/Number"), "*" + text::number(game->data.m_prizeInfo.bonusOdds()));
  EXPECT_EQ(d.read("Awards/Bonus/Odds"), d.read("Teaser/Number"));
}

TEST_F(QuorrelSingleTable, APrizeOfAnUnknownKindCanStillBeTaken) {
  visit.server.fault("game>30", "patch", "1:09");
  playTo("win", "ChipBar/Row/Take");
  d.tap("ChipBar/Row/Take");
  ASSERT_TRUE(d.until([&] { return d.canTap("Fields/Field 01"); }));
  EXPECT_EQ(digitsOf(d.read("TopBar/Credit/Number")), visit.server.money());
}

}  // namespace
