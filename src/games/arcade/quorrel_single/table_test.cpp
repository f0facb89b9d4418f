#include <gtest/gtest.h>

#include <algorithm>
#include <cmath>
#include <set>

#include "app/top/top_view_model.h"
#include "app/version.h"
#include "engine/scene/scene.h"
#include "games/arcade/quorrel_single/main_game.h"
#include "games/test/behind.h"
#include "games/test/game_visit.h"

namespace {

using namespace animal_ring;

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
    EXPECT_EQ(winner->_oriAnimal->bones, numbered(stage->m_vecFigure, animal)) << bet;
    EXPECT_TRUE(numbered(winner->PlaneShine, color)->active()) << bet;
    EXPECT_TRUE(d.sees("Strip/Cell 2"));
    const Ref<lamp_ring::ReelCtrl> reel = scene::one<lamp_ring::ReelCtrl>();
    EXPECT_EQ(reel->m_vecSptReel[1]->picture, reel->m_vecPicture[size_t(card)]) << bet;
  }
}

TEST(QuorrelStage, TheWinnerStepsOutVanishesAndDancesInTheMiddle) {
  Driver d("quorrel_single");
  const Ref<AnimalStageControl> stage = scene::one<AnimalStageControl>();
  const Ref<AnimAnimalHost> winner = stage->AnimalModelWithAnim[0];
  stage->MoveWinAnimalIn(ANIMAL_ZEBRA, true);
  d.run(2.9);
  EXPECT_TRUE(d.sees("Animal 01/Body/Figure"));
  EXPECT_LT(length(winner->m_body->worldPos()), stage->m_fDishRadius);
  d.run(1);
  EXPECT_FALSE(d.sees("Animal 01/Body/Figure") || d.sees("Dance/Dancer"));
  d.run(0.5);
  EXPECT_TRUE(d.sees("Dance/Dancer"));
  EXPECT_EQ(stage->m_dancer->bones, numbered(stage->m_vecFigure, ANIMAL_ZEBRA));
  EXPECT_EQ(stage->m_dancer->skin, "gold");
  stage->ClearNewTurn();
  EXPECT_TRUE(d.sees("Animal 01/Body/Figure"));
  EXPECT_EQ(winner->m_body->worldPos(), winner->object().worldPos());
}

// A skeleton stands still for a name that it does not have.
TEST(QuorrelStage, EveryAnimalHasItsClips) {
  Driver d("quorrel_single");
  for (const Ref<Bones>& animal : scene::one<AnimalStageControl>()->m_vecFigure)
    for (const char* name :
         {"Stand", "Halt", "Prepare_1", "Prepare_2", "Jump", "Win_scale", "Dance", "Wait", "Ready", "Jackpot"})
      EXPECT_FALSE(animal->clip(name).moves.empty()) << animal->name << " " << name;
}

std::string times(int count, const std::string& hex) { return count ? hex + times(count - 1, hex) : ""; }

struct QuorrelSingleTable : testing::Test {
  GameVisit visit{{"quorrel_single"}};
  Driver& d = visit.d;
  const Ref<Quorrel3DSp_MainGame> game = (visit.enter(gamePlayers().at(0)), scene::one<Quorrel3DSp_MainGame>());

  void playTo(const std::string& deal, const std::string& seen) {
    visit.server.deal(deal);
    d.tap("Fields/Field 01"), d.tap("ChipBar/Row/Confirm");
    ASSERT_TRUE(d.until([&] { return d.sees(seen); }, 400));
  }
  void waitForTheBoard() {
    ASSERT_TRUE(d.until([this] { return d.canTap("Fields/Field 01"); }, 100));
  }
  std::string lastSent(const std::string& type) { return visit.server.journal("game<" + type).back().text; }

  // In this room the lamps are red, green and yellow in turn, and a field takes 1 to 2 credits of 10 cents.
  void joinTheWrittenRoom() {
    visit.leave();
    visit.server.fault("game>0", "content",
                       "07" + times(3, "00000000") + "10270000" +
                           times(3,
                                 "64000000"
                                 "c8000000") +
                           "0a000000"
                           "0000"
                           "000000"
                           "0100"
                           "01"  // where it stopped last, and the lamps of that round
                           "0300"
                           "050302000000000300"
                           "000000000000000000"
                           "04010103000000000c"
                           "0c00" +
                           times(11, "0500") +
                           "2e00"
                           "0300"
                           "020002000900"
                           "1800" +
                           times(8, "010203"));
    visit.enter(gamePlayers().at(0));
  }
  std::vector<int> shown(const std::vector<Ref<Object>>& prompts) {
    std::vector<int> places;
    for (size_t i = 0; i < prompts.size(); ++i)
      if (prompts[i]->active()) places.push_back(int(i));
    return places;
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
  EXPECT_EQ(d.read("Teaser/Number"), "*" + text::number(game->join->data.m_prizeInfo.bonusOdds()));
  EXPECT_EQ(d.read("Awards/Bonus/Odds"), d.read("Teaser/Number"));
}

TEST_F(QuorrelSingleTable, TheRoomAndTheBetAreAsTheirBytesSay) {
  joinTheWrittenRoom();
  EXPECT_EQ(d.read("Fields/Field 12/Odds"), "46");
  EXPECT_EQ(d.read("Fields/Field 15/Odds"), "9");
  EXPECT_EQ(scene::find("History/Round 01/Symbol")->get<Image>()->picture->name, "Penguin_green");
  EXPECT_EQ(scene::find("History/Round 01/Odds")->get<Image>()->picture->name, "3x");
  EXPECT_FALSE(d.sees("History/Round 02"));
  EXPECT_EQ(d.read("History/Round 03/Count"), "12");

  d.tap("Fields/Field 06");
  for (int presses = 0; presses < 4; ++presses) d.tap("Fields/Field 15");
  d.tap("ChipBar/Row/Confirm"), d.run(0.2);
  EXPECT_EQ(lastSent("30"), "0c00" + times(5, "00000000") + "0a000000" + times(6, "00000000") + "0300" +
                                times(2, "00000000") +
                                "14000000"
                                "1e000000");
  EXPECT_EQ(shown(scene::one<QR3DSP_BetPrompts>()->LightDish_Prompt), (std::vector{1, 4, 7, 10, 13, 16, 19, 22}));
}

TEST_F(QuorrelSingleTable, AnAnimalPrizePutsStarsOverThoseThatWereBacked) {
  joinTheWrittenRoom();
  const Ref<QR3DSP_BetPrompts> prompts = scene::one<QR3DSP_BetPrompts>();
  // Zebras win, with the ring unturned: 3 and 15 stand before red, 11 before green, and the golden 23 does not count.
  visit.server.fault("game>30", "content",
                     "00"
                     "03"
                     "15"
                     "00"
                     "02"
                     "01"
                     "05000000"
                     "ff"
                     "00"
                     "000200"
                     "0000"
                     "00"
                     "0000"
                     "00000000"
                     "32000000");
  visit.server.fault("game>31", "content",
                     "00"
                     "0000"
                     "0c00" +
                         times(12, "0700") +
                         "0300"
                         "020002000b00");
  d.tap("Fields/Field 03"), d.tap("Fields/Field 06"), d.tap("ChipBar/Row/Confirm");
  ASSERT_TRUE(d.until([&] { return d.sees("Animal 04/Prompt"); }, 60));
  EXPECT_EQ(shown(prompts->AnimalPrompt), (std::vector{3, 15}));
  EXPECT_TRUE(shown(prompts->LightDish_Prompt).empty());
  EXPECT_FALSE(d.sees("Prizes/Card")) << "no card was drawn";

  ASSERT_TRUE(d.until([&] { return d.canTap("ChipBar/Row/Take"); }, 60));
  EXPECT_EQ(d.read("Show/Win/Amount"), "YOU WIN 50");
  d.run(100);
  EXPECT_EQ(visit.server.count("game<31"), 0);
  d.tap("ChipBar/Row/Take");
  waitForTheBoard();
  EXPECT_EQ(lastSent("31"), "");
  EXPECT_TRUE(shown(prompts->AnimalPrompt).empty());
  EXPECT_EQ(d.read("Fields/Field 15/Odds"), "11");
  EXPECT_EQ(scene::find("History/Round 01/Symbol")->get<Image>()->picture->name, "Horse_all");
}

TEST_F(QuorrelSingleTable, ARefusedBetHasItsDrawingAndTheNextOneIsTaken) {
  visit.server.fault("game>30", "patch", "0:05");
  playTo("lose", "Result/Show");
  EXPECT_TRUE(d.sees("Table/Note/Band"));
  EXPECT_EQ(d.read("ChipBar/Row/TotalBet/Label"), "0");
  waitForTheBoard();
  EXPECT_FALSE(d.sees("Table/Note/Band"));
  visit.play("win");
}

TEST_F(QuorrelSingleTable, WhoThinksForLongIsLeftInPeace) {
  d.run(200);
  visit.play("lose");
}

TEST_F(QuorrelSingleTable, TheBannerComesEveryTenthRound) {
  std::set<int> rounds;
  int round = 1;
  const auto look = [&] {
    if (d.sees("Table/Game Start")) rounds.insert(round);
  };
  look();
  d.run(2.1);
  visit.eachHalfSecond = look;
  while (++round <= 12) visit.play("lose");
  EXPECT_EQ(rounds, (std::set{1, 12}));
}

TEST_F(QuorrelSingleTable, TestersAskForAPrizeByTwoBytes) {
  visit.leave();
  plexaslib::VersionEx::IS_RELEASE_VERSION = false;
  visit.enter(gamePlayers().at(0));
  d.tap("CheatPanel/CheatBtn");
  scene::find("CheatBtn/MenuBg/List/Entries")->children().at(8)->get<Button>()->click();
  d.tap("Fields/Field 01"), d.tap("ChipBar/Row/Confirm");
  EXPECT_EQ(lastSent("80"), "0700");
  EXPECT_TRUE(d.until([&] { return d.sees("Bonus/Hub") && d.read("Bonus/Hub/Stage") == "STAGE 5"; }, 100));
}

TEST_F(QuorrelSingleTable, APrizeOfAnUnknownKindCanStillBeTaken) {
  visit.server.fault("game>30", "patch", text::format("{0}:09", {behind(uint8_t())}));  // its kind
  playTo("win", "ChipBar/Row/Take");
  d.tap("ChipBar/Row/Take");
  ASSERT_TRUE(d.until([&] { return d.canTap("Fields/Field 01"); }));
  EXPECT_EQ(digitsOf(d.read("TopBar/Credit/Number")), visit.server.money());
}

}  // namespace
