/*
 * Plays the pick game from the server's side: the fixture takes the requests from the queue,
 * checks their types and answers them, while the tests tap treasures and read the scene. A round
 * goes from startLevel() through score() to settle(), in the order in which the controller asks.
 * The tests cover a full game over two levels, requests that get no answer, a status without
 * meaning followed by a rejoin, and replies that must be dropped.
 */
#include "framework/game/jackpot_games/pick/game_ctrl.h"
#include "framework/game/jackpot_games/pick/goal_bar_mgr.h"
#include "framework/game/jackpot_games/pick/join.h"
#include "framework/game/jackpot_games/slot_test.h"

struct PickGame : BareSlot {
  static constexpr int32_t kGoesOn = 7, kOver = 1;  // this slot's own numbers
  const List kPools{2518, 18864, 152207, 1284530};
  List scores;
  int32_t collected = 0, level = 0;

  void begin() {
    open(9);
    // Any status but 7 and 1 becomes -1, which means neither going on nor over.
    QMR_Join::Instance().cbJPConvertStates = [](int32_t s) { return s == kGoesOn ? 4 : s == kOver ? 0 : -1; };
    join();
    game().JpGameStart();
  }
  void startLevel(int32_t number, int32_t target) {
    EXPECT_EQ(nextRequest().type(), 30);
    level = number;
    // Twelve places, none opened; collected is left alone, as the score runs on from level to
    // level.
    scores.assign(12, 0);
    tell(&pX_JpCtrlMgr::Recv_JpStartAck, 0, kGoesOn, 3, target, kPools, level);
  }
  // Answers the next pick, and gives its place.
  int32_t score(int32_t points, int32_t picksLeft, int32_t pool = -1, int32_t win = 0) {
    Command pick = nextRequest();
    EXPECT_EQ(pick.type(), 31);
    EXPECT_EQ(pick.contentLength(), 4);
    const int32_t place = pick.ReadInt32();
    // A pick worth 0 leaves its place at 0, so this notices only a second pick of a place that
    // scored.
    EXPECT_EQ(scores.at(size_t(place)), 0) << "opened before";
    scores[size_t(place)] = points;
    // With the last pick the server also tells what the unopened places held, here 150 each.
    if (picksLeft == 0) std::ranges::replace(scores, 0, 150);
    tell(&pX_JpCtrlMgr::Recv_JpSpinAck, 0, kGoesOn, picksLeft, points, collected += points, level, scores, pool, win,
         kPools);
    // The controller asks for the settlement by itself once the pick is shown; the test answers
    // with settle().
    EXPECT_EQ(nextRequest().type(), 32);
    return place;
  }
  void settle(int32_t status) { tell(&pX_JpCtrlMgr::Recv_JpSettleAck, 0, status); }
  static float power() { return scene::find("Power/Line")->pos().y; }
};

TEST_F(PickGame, TwoLevelsArePlayedAndThePoolIsTaken) {
  begin();
  d->run(1.2);
  d->picture("jackpot_pick_1_title.png");
  startLevel(0, 1000);
  d->run(1);
  d->tap("Treasure 4/Button");
  EXPECT_EQ(score(500, 2), 3);
  EXPECT_EQ(d->read("Treasure 4/Score"), "500");
  EXPECT_EQ(d->read("Picks/Number"), "2");
  // 500 of 1000 with the first mark at 80.
  EXPECT_FLOAT_EQ(power(), 40) << "half way to the first mark";
  // Comes before the settlement is answered, so Mini must not drop to 1,000 yet.
  tell(&pX_JpCtrlMgr::Recv_BroadcastJpAck, List{1000, 18864, 152207, 1284530});
  d->step();
  EXPECT_EQ(d->read("Pools/Mini/Amount"), "2,518") << "the pools stand while a pick is shown";
  settle(kGoesOn);

  const double offered = Clock::now();
  d->run(3.2);
  EXPECT_EQ(d->read("Countdown"), "2");
  d->picture("jackpot_pick_2_countdown.png");
  // Nobody taps, so the game itself picks a treasure when its 5 seconds are over.
  d->until([this] { return !requests.empty(); });
  EXPECT_NEAR(Clock::now() - offered, 5, 0.2);
  score(200, 1);
  settle(kGoesOn);
  // Brings the score to 500 + 200 + 400 = 1100, past the target of 1000, so the frame and the hint
  // must show.
  score(400, 0);
  EXPECT_TRUE(d->sees("Award/Frame"));
  EXPECT_TRUE(d->sees("Arrow/Hint"));
  EXPECT_EQ(scene::find("Treasure 4/Score")->get<Label>()->color, Color{}) << "what was picked stays white";
  d->picture("jackpot_pick_3_level_ends.png");
  settle(kGoesOn);

  startLevel(1, 3000);
  d->run(3);
  for (const auto& [points, left] : {std::pair{900, 2}, {0, 1}}) {
    // Places 11 and 0, the two ends of the board; the second pick scores nothing.
    tapWhenOffered(left == 2 ? "Treasure 12/Button" : "Treasure 1/Button");
    score(points, left);
    settle(kGoesOn);
  }
  // The score is 1100 + 900 + 0 = 2000, midway between the targets 1000 and 3000, hence midway
  // between the marks at 80 and 162.
  EXPECT_FLOAT_EQ(power(), 121) << "half way between two marks";
  d->picture("jackpot_pick_4_second_level.png");
  tapWhenOffered("Treasure 2/Button");
  score(100, 0, 0, 2530);
  settle(kOver);
  d->until([this] { return canTap("TakeBtn"); });
  EXPECT_EQ(d->read("Win/Amount"), "2,530");
  // The slot's board takes over the amount won, not the 2518 of the last reply.
  EXPECT_EQ(board().Mini(), 2530);
  d->picture("jackpot_pick_5_win.png");
  take();
  EXPECT_FALSE(d->sees("Main/Board"));
}

TEST_F(PickGame, WhatIsNotAnsweredIsAskedAgain) {
  begin();
  // The first start request is taken and left unanswered, so startLevel() must find a second one.
  EXPECT_EQ(nextRequest().type(), 30);
  startLevel(0, 1000);
  tapWhenOffered("Treasure 4/Button");
  const int32_t place = nextRequest().ReadInt32();
  // The repeated pick has to name the same place and not a new one.
  EXPECT_EQ(score(500, 2), place);
}

TEST_F(PickGame, AStatusThatMeansNothingEndsInAMessageAndAfterARejoinItPlays) {
  begin();
  startLevel(0, 1000);
  score(100, 2);
  // 5 is converted to -1, so the game neither goes on nor ends, and a message has to be confirmed.
  settle(5);
  d->run(31);
  d->tap("Btn_Confirm");
  requests.clear();

  join();
  EXPECT_FALSE(d->sees("Main/Board"));
  game().JpGameStart();
  // The new game counts from nothing, but the fixture still holds the old score.
  collected = 0;
  startLevel(0, 1000);
  score(100, 0);  // no pool, and nothing won
  settle(kOver);
  take();
}

TEST_F(PickGame, RepliesThatAreRefusedShortOrOutOfRangeChangeNothing) {
  begin();
  // In turn: a refusal, a reply without its level, a level past the last, and a pool type past the
  // last. Had one been stored, the picks left would be 3 or 2.
  tell(&pX_JpCtrlMgr::Recv_JpStartAck, 1, kGoesOn, 3, 1000, kPools, 0);
  tell(&pX_JpCtrlMgr::Recv_JpStartAck, 0, kGoesOn, 3, 1000, kPools);
  tell(&pX_JpCtrlMgr::Recv_JpStartAck, 0, kGoesOn, 3, 1000, kPools, 4);
  tell(&pX_JpCtrlMgr::Recv_JpSpinAck, 0, kGoesOn, 2, 10, 10, 0, List{10}, 4, 0, kPools);
  EXPECT_EQ(QMR_GameData::Instance().m_iCurLvRemainingJPTimes, 0);
}
