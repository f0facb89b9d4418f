#include "games/slots/common/remblo/main_game.h"

#include <gtest/gtest.h>

#include "app/config/game_error_code.h"
#include "engine/scene/scene.h"
#include "games/slots/common/test/local_slot.h"

namespace {

using namespace remblo;
using plexaslib::GameErrorCode;

constexpr int32_t kSixScatters = 5, kFullBoard = 6;
const std::vector<uint8_t> kPlainFace{3, 4, 5, 6, 7, 4, 5, 6, 7, 3, 5, 6, 7, 3, 4};

struct RemblattoSlot : testing::Test, LocalSlot {
  RemblattoSlot() : LocalSlot("remblatto") {}

  void choose(const std::string& game) {
    spin(kSixScatters);
    d.until([&] { return d.canTap("Choice/" + game + "/Card"); });
    d.tap("Choice/" + game + "/Card");
  }
  std::string valueAt(int cell) { return scene::one<RembloScatterAnimMgr>()->odds(cell).get<Label>()->text; }
  void awaitTotal() {
    d.until([this] { return d.sees("Result/Board/Total"); }, 200);
  }
  void rejoin(int32_t state, const RecoverData& was) {
    receive(commandOf(JOIN_LOBBY_COMPLETE, 0,
                      JoinAck{0,
                              0,
                              {0, 0, 1, 48, 128, 1, 5, {0, 48, 68}, {1, 5}},
                              {{}, {}, {8, 6}, {0, 25}, 10'001},
                              {state, 68, 5},
                              was,
                              {}}));
  }
};

TEST_F(RemblattoSlot, TheBaseChoosesGoldenSymbolsAndTheShareOfThePool) {
  EXPECT_EQ(d.read("Pool/Value"), "6,888");
  d.tap("Golden/MinusBtn");
  d.step(2);
  EXPECT_EQ(d.read("Pool/Value"), "5,166");
  EXPECT_TRUE(d.sees("Pool/Down 1") && d.sees("Machine/Dark"));
  EXPECT_EQ(reels.picture(11), reels.SpriteStorage->picture(6));
  EXPECT_EQ(reels.picture(5), reels.SpriteStorage->picture(10));
  d.run(1);
  d.picture("remblatto_base.png");

  receive(commandOf(BROADCAST_REMBLO_JP, 10'001));
  d.run(3);
  EXPECT_EQ(d.read("Pool/Value"), "7,500");
  EXPECT_FALSE(d.sees("Machine/Dark"));
  for (int level = 3; level > 0; --level) d.tap("Golden/MinusBtn"), d.step(2);
  EXPECT_TRUE(d.sees("Pool/Raise") && d.sees("Pool/Hint"));
}

TEST_F(RemblattoSlot, StepByStepScattersCollectAndTheBoardAddsThemUp) {
  choose("Step");
  d.until([this] { return d.sees("MainGroup/FreeGame"); });
  d.until([this] { return d.read("FreeGame/Sub (1)") == "4"; }, 120);
  EXPECT_EQ(valueAt(7), "292");
  EXPECT_EQ(valueAt(6), "876");
  EXPECT_EQ(valueAt(9), "1752");  // with the golden one before it, of the same spin
  d.picture("remblatto_step.png");
  d.until([this] { return d.read("FreeGame/Sub (1)") == "5"; });
  EXPECT_EQ(d.read("FreeGame/Sub (2)"), "6");
  d.until([this] { return d.read("FreeGame/Sub (2)") == "7"; });
  awaitTotal();
  EXPECT_EQ(d.read("Value/Board/Number"), "7592");
  EXPECT_EQ(d.read("Result/Board/Total/Number"), "7592");
  d.run(1);
  d.picture("remblatto_total.png");
  playOut();
  EXPECT_EQ(reels.count(Scatter_Red), 9);
  EXPECT_EQ(d.read("Pool/Value"), "6,888");

  choose("Free");  // nothing of the last one is left
  awaitTotal();
  EXPECT_EQ(d.read("Normal/Sum"), "292");
  EXPECT_EQ(d.read("Result/Board/Total/Number"), "0");
}

TEST_F(RemblattoSlot, AFullBoardPaysThePoolAndLeavesNoChoice) {
  spin(kFullBoard);
  d.until([this] { return d.sees("Remblatto/Curtain/Left"); }, 60);
  d.run(0.3);
  d.picture("remblatto_curtain.png");
  awaitTotal();
  EXPECT_EQ(d.read("Result/Board/Total/Number"), "100000");
}

TEST_F(RemblattoSlot, AnInterruptedFreeGameGoesOnWithItsValueAndItsSumIsChecked) {
  for (const bool isRight : {true, false}) {
    rejoin(GAME_STU_FREEGAME, {340, NormalFree, 7, 8, 1200 + 35 * 5, 35, 20'000, {}, kPlainFace, kPlainFace});
    EXPECT_EQ(d.read("Welcome/Played"), "7");
    EXPECT_EQ(d.read("Normal/Sum"), "13320");
    d.picture("remblatto_welcome.png");
    d.tap("MainGroup/Start");
    d.until([this] { return !reels.isSpinFinish(); });
    const Values green{0, 0, 0, 0, 10, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0};
    receive(commandOf(FREEGAME_SPIN, 0, round.Link->count.now,
                      FreeSpinAck{8, 8, 0, 0, 0, 1425 + !isRight, 45, {{}, green, {}}, kPlainFace}));
    if (isRight) {
      awaitTotal();
      EXPECT_EQ(d.read("Terms/Wins/Number"), "1200");
      EXPECT_EQ(d.read("Result/Board/Total/Number"), "1425");
    } else {
      d.until([] { return tells(GameErrorCode::GetMsg(GameErrorCode::DISCONNECTED_MASTER_KICKED)); });
      d.run(10);
      EXPECT_FALSE(d.sees("Result/Board/Total"));
    }
  }
}

TEST_F(RemblattoSlot, AnInterruptedChoiceIsOfferedAgain) {
  rejoin(GAME_STU_FREEGAME_SELECT,
         {.m_Scatters = {{8, 0}, {}, {}}, .m_vec_ucMainReelMatix = kPlainFace, .m_vec_ucReelMatix = kPlainFace});
  d.until([this] { return d.canTap("Choice/Free/Card"); });
  EXPECT_EQ(round.play.m_iTotalBet, 340);
  EXPECT_EQ(d.read("Pool/Value"), "2,500");
}

TEST_F(RemblattoSlot, SpinsThatTheServerCountsOtherwiseAreTold) {
  choose("Step");
  d.until([this] { return d.sees("Machine/Step"); });
  forge(FREEGAME_SPIN, FreeSpinAck{.m_iFreeCurrentRunTimes = 1,
                                   .m_iFreeTotalTimes = 9,
                                   .m_iFreeHitAgainTimes = 1,
                                   .m_vecReelMatrix = kPlainFace});
  d.until([] { return tells("Your network connection is unstable.\n (709070070)"); });
}

TEST_F(RemblattoSlot, AnImplausibleWinIsNotShown) {
  forge(MAINGAME_SPIN, 0, MainSpinAck{1'715'001, 0, {}, kPlainFace, {}});
  spin();
  d.run(5);
  constexpr int32_t code = GameErrorCode::SERVER_DATA_ERROR_MAINGAME_SPIN_ACK;
  EXPECT_TRUE(tells(GameErrorCode::GetMsg(code) + "(" + text::number(code) + ")"));
  EXPECT_EQ(round.step(), SlotRound::WAIT_SPIN_ACK);
}

}  // namespace
