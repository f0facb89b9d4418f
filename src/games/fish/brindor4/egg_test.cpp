/*
 * Checks the egg hunt at three depths. Plain tests cover how puzzle data merges and where eggs may
 * lie, the fixture plays whole deals against a test server and compares its money before and
 * after, and the last test walks through the lobby into the game for the windows and pictures. The
 * deals also cover a lost answer and an event that closes while a prize is due.
 */
#include <gtest/gtest.h>

#include "engine/scene/scene.h"
#include "games/fish/brindor4/events/egg_event.h"
#include "games/fish/player/fish_visit.h"

namespace Brindor4::EggEvent {
namespace {

// The prize follows from the sid, so a bonus of 800 can only have come from puzzle 8.
PuzzleInfo puzzle(uint32_t type, uint32_t sid, std::vector<int8_t> pieces) { return {type, sid, 100 * sid, pieces}; }

TEST(Brindor4Puzzles, OnlyGrowUntilAFullOneGivesWayToTheNext) {
  using enum EventItemType;
  EventData data;
  data.SetPuzzleInfo(puzzle(1, 7, {1, 1, 0, 0, 0, 0, 0, 0, 0}), false);
  EXPECT_EQ(data.GetPuzzleSID(Silver), 7);
  // With false the pieces are merged: 0 and 1 from the first call and 2 to 8 from this one make
  // the puzzle full, although neither call holds all nine.
  data.SetPuzzleInfo(puzzle(1, 7, {0, 0, 1, 1, 1, 1, 1, 1, 1}), false);
  EXPECT_TRUE(data.GetNowPuzzleInfo(Silver)->isFull());
  data.SetPuzzleInfo(puzzle(1, 8, std::vector<int8_t>(kPieces)), false);  // of another puzzle: only its prize counts
  EXPECT_TRUE(data.GetNowPuzzleInfo(Silver)->isFull());
  EXPECT_EQ(data.GetPuzzleBonus(Silver), 800);
  // With true the old puzzle is replaced, so the nine pieces shrink to the one given here.
  data.SetPuzzleInfo(puzzle(1, 8, {0, 0, 0, 1, 0, 0, 0, 0, 0}), true);
  EXPECT_EQ(data.GetPuzzleCount(Silver), 1);
  EXPECT_EQ(data.GetPuzzleSID(Silver), 8);
  data.SetPuzzleInfo(puzzle(3, 1, {1}), true);  // no puzzle
  EXPECT_EQ(data.GetPuzzleCount(Coin), -1);
  // Piece 4 counts once though it comes twice, and 9 lies past the last piece, 8, so the count
  // stays at 1.
  data.SetPuzzleGet(Copper, 4);
  data.SetPuzzleGet(Copper, 4);
  data.SetPuzzleGet(Copper, 9);
  EXPECT_EQ(data.getNewPieces(Copper)->getCount, 1);
}

TEST(Brindor4Puzzles, EggsComeToLieBesideTheFishAndOnTheScreen) {
  // The middle, two corners and an edge: at the borders the clamping eats part of the steps, and
  // the distance of 50 must still be reached. Each start is tried 50 times because the way is
  // random.
  for (const Vec2 from : {Vec2(), Vec2{590, 310}, Vec2{-590, 310}, Vec2{0, -310}})
    for (int i = 0; i < 50; ++i) {
      const Vec2 at = EggEventGameStage::Scatter(from);
      EXPECT_GE(Length(at - from), 50);
      EXPECT_LE(std::abs(at.x), 590);
      EXPECT_LE(std::abs(at.y), 310);
    }
}

struct Brindor4Eggs : testing::Test, FishVisit {
  Brindor4Eggs() : FishVisit("brindor4") { sitDown("PX_Cadrowin"); }
};

TEST_F(Brindor4Eggs, BringCoinsAndPiecesAndAFullPuzzleItsPrize) {
  int halves = 0;
  std::string deal;
  eachHalfSecond = [&] {
    // Every second call takes a picture, which makes one a second.
    if (++halves % 2 == 0) look(deal);
  };
  const int64_t before = server.money();
  play(deal = "egg");
  expectCredit();
  const int64_t afterEggs = server.money();
  EXPECT_GT(afterEggs, before + 200);
  const auto pieces = [](int type) { return scene::one<PuzzleIconCtrl>()->GetPuzzleCount(EventItemType(type)); };
  EXPECT_EQ(pieces(1), 1);
  play(deal = "puzzle");
  expectCredit();
  EXPECT_GT(server.money(), afterEggs + 300);
  EXPECT_EQ(pieces(0), 0);  // the next one has begun
  eachHalfSecond = {};
  d.tap("Egg Hunt/Puzzles");
  d.run(0.5);
  look("list");
  d.tap("Egg Hunt/Puzzles/List/Silver");
  d.run(1.5);
  look("collection");
  EXPECT_EQ(d.read("Egg Hunt/Collection/Page/Window/Count/Number"), "1");
  d.tap("Egg Hunt/Collection/Page/Window/Right");
  d.run(0.5);
  look("collection");
  d.tap("Egg Hunt/Collection/Page/Window/Close");
}

TEST_F(Brindor4Eggs, PayAPrizeWhoseAnswerIsLost) {
  const int64_t before = server.money();
  // The first answer is lost, so the same request must reach the server twice, and the seat must
  // still be free at the end.
  server.fault("game>72", "drop");
  play("puzzle");
  EXPECT_EQ(server.count("game>72"), 2);
  EXPECT_GT(server.money(), before + 300);
  EXPECT_FALSE(scene::one<fish::BD2Plus_FortSystem>()->GetLocalFort().LockStatus());
  expectCredit();
}

TEST_F(Brindor4Eggs, PayAPrizeThatWasClaimedWhenTheEventCloses) {
  constexpr int8_t kSwitchEvent = 2;
  const auto isLocked = [] { return scene::one<fish::BD2Plus_FortSystem>()->GetLocalFort().LockStatus() != 0; };
  // The locked seat shows that the prize has been asked for. The hook removes itself first, since
  // the key is a switch and a second press would open the event again.
  eachHalfSecond = [&] {
    if (!isLocked()) return;
    eachHalfSecond = {};
    scene::one<Network::NetworkManager>()->sendCheatKey(kSwitchEvent);
  };
  const int64_t before = server.money();
  play("puzzle");
  // An empty hook proves that the event was really closed during the claim.
  EXPECT_FALSE(eachHalfSecond);
  EXPECT_FALSE(d.sees("Egg Hunt/Puzzles"));
  EXPECT_FALSE(isLocked());
  EXPECT_GT(server.money(), before + 300);
  expectCredit();
}

TEST(Brindor4EggHunt, HasTheLobbysPictureAndItsWinners) {
  const std::vector<GamePlayer> players = gamePlayers();
  const auto script = std::ranges::find(players, std::string("PX_Cadrowin"), &GamePlayer::name);
  const std::string event = "Canvas/Event Panel/BRD4_Event/Page/Window/";
  GameVisit visit({"brindor4"}, {"game_events"});
  eng::Driver& d = visit.d;
  visit.enter(*script);
  ASSERT_TRUE(d.until([&] { return d.canTap(event + "Close"); }, 20));  // each table begins with the hunt
  d.tap(event + "Close");
  d.run(0.5);
  d.tap("Egg Hunt/Bonus");
  EXPECT_TRUE(d.until([&] { return d.sees(event + "Records/List/Rows/Row"); }, 5));
  visit.picture("winners");
  d.tap(event + "Close");
  d.run(0.5);
  scene::one<EggEventPanel>()->openPuzzle(2);
  d.run(0.5);
  EXPECT_EQ(scene::find("Egg Hunt/Collection/Page/Window/Puzzle Golden/Picture")->get<Image>()->picture->texture,
            "gold_egg");
  visit.picture("golden");
}

}  // namespace
}  // namespace Brindor4::EggEvent
