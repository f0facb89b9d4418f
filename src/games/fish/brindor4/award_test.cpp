/*
 * Plays each award from deal to payment against a test server and checks that the player's money
 * grows. The fixture seats a player, and expectAward runs one deal, watching the screen every half
 * second and comparing the balance before and after. The last test does without that helper,
 * because there the client misses messages.
 */
#include <gtest/gtest.h>

#include "engine/scene/scene.h"
#include "games/fish/brindor4/ui/award_panel.h"
#include "games/fish/common/forts/fort_system.h"
#include "games/fish/player/fish_visit.h"

namespace Brindor4 {
namespace {

struct Brindor4Awards : testing::Test, FishVisit {
  Brindor4Awards() : FishVisit("brindor4") { sitDown("PX_Cadrowin"); }

  void expectAward(const std::string& deal) {
    int halves = 0;
    eachHalfSecond = [&] {
      // Every fourth call, so a look is taken once in two seconds.
      if (++halves % 4 == 0) look(deal);
      // It would cover the award's banner. Only a plain shot's catch is pulled to the seat.
      for (const Ref<UI::ScoreRoll>& roll : scene::all<UI::ScoreRoll>())
        EXPECT_NE(roll->object().name, "goldRollScore");
    };
    // Read anew for each deal, since the deals of one test share a seat and its money.
    const int64_t before = server.money();
    play(deal);
    // The hook refers to locals of this function, so it must be gone before they are.
    eachHalfSecond = {};
    EXPECT_GT(server.money(), before + 100) << deal;
    expectCredit();
  }
};

TEST_F(Brindor4Awards, OfCrabsAndTheJellyfishPayTheirPlayer) {
  for (const char* deal : {"bomb", "laser", "drill", "hammer", "wheel", "electric"}) expectAward(deal);
}

TEST_F(Brindor4Awards, OfKingsPayTheirPlayer) {
  for (const char* deal : {"boss", "taco", "crab", "crystal", "crocodile", "turtle"}) expectAward(deal);
}

TEST_F(Brindor4Awards, OfDragonsAndSpiritsPayTheirPlayer) {
  for (const char* deal : {"firedragon", "thunderdragon", "mermaid", "phoenix", "reddragon"}) expectAward(deal);
}

TEST_F(Brindor4Awards, OfEventsPayTheirPlayer) {
  for (const char* deal : {"xmas", "god", "tuktukwin", "tuktuk", "dragonboatwin", "dragonboat"}) expectAward(deal);
}

TEST_F(Brindor4Awards, ArePaidAlsoToAPlayerWhoNeverHearsOfThem) {
  const int64_t before = server.money();
  server.deal("bomb");
  d.run(0.2);
  // Set only after the deal has had 0.2 s to run. The long run that follows gives the award time
  // to be paid without the client's help.
  server.fault("game>30", "drop");
  holdFire(d, 0.1);
  d.run(70);
  EXPECT_GT(server.money(), before + 100);
}

}  // namespace
}  // namespace Brindor4
