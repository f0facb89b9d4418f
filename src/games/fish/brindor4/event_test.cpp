/*
 * Follows the events' window from the lobby's sign into the game, where it opens when an event
 * begins, can be reopened by the tag and lists winners. The later tests check when it has to wait:
 * until a jackpot's reward is gone, and until the player's own ride is over and counted. They
 * steer the server by named deals or by cheat keys, and watch the screen with time limits.
 */
#include <gtest/gtest.h>

#include "engine/scene/scene.h"
#include "games/fish/brindor4/net/network_manager.h"
#include "games/fish/player/fish_player.h"
#include "games/test/game_visit.h"
#include "lobby/bars/lobby_event_manager.h"

namespace Brindor4 {
namespace {

GamePlayer script() {
  // The player is looked up by name and not by place, and a missing one throws here instead of
  // failing later in a test.
  for (const GamePlayer& player : gamePlayers())
    if (player.name == "PX_Cadrowin") return player;
  throw Error("there is no script");
}

TEST(Brindor4Events, AreToldInTheLobbysWindow) {
  const std::string panel = "Canvas/Event Panel/", window = panel + "BRD4_Event/Page/Window/";
  GameVisit visit({"brindor4"}, {"game_events"});
  eng::Driver& d = visit.d;
  const std::string sign = "74_Brindor4_new/Fish Event";
  ASSERT_TRUE(d.until([&] { return d.canTap(sign); }, 5));
  visit.picture("lobby");
  d.tap(sign);
  ASSERT_TRUE(d.until([&] { return d.sees("BRD4_Event/Page/Window/Picture"); }, 5));
  d.tap("BRD4_Event/Page/Window/Close");
  visit.enter(script());
  EXPECT_TRUE(d.until([&] { return d.sees(window + "Picture"); }, 20));
  visit.picture("event_panel");
  d.tap(window + "Close");
  d.run(0.5);
  EXPECT_FALSE(d.sees(window + "Picture"));
  for (const char* deal : {"god", "tuktukwin"}) {  // another event takes the place of the one that runs
    visit.server.deal(deal);
    ASSERT_TRUE(d.until([&] { return d.sees(window + "Picture"); }, 20)) << deal;
    d.run(1);
    visit.picture("event_" + std::string(deal));
    d.tap(window + "Close");
    d.run(0.5);
  }
  d.tap("Canvas/Event Tag");
  d.run(0.5);
  // The window has been opened by the event and again by the tag, yet the picture may be requested
  // only once.
  EXPECT_EQ(visit.server.count("http</web/BRD4Event/Event_03.jpg*"), 1);
  d.tap(window + "Record");
  ASSERT_TRUE(d.until([&] { return d.sees(window + "Records/List/Rows/Row"); }, 5));
  visit.picture("event_winners");
  d.tap(window + "Close");
  d.run(0.5);
  visit.picture("event_tag");
  // Key 11 starts the event whose number goes with it.
  scene::one<Network::NetworkManager>()->sendCheatKey(11, int32_t(Network::EventType::DragonBoatEvent));
  EXPECT_TRUE(d.until([&] { return d.sees(window + "Picture"); }, 20));
  d.tap(window + "Close");
  d.run(0.5);
  // Key 2 carries no event and switches the running one off, which must take the tag away too.
  scene::one<Network::NetworkManager>()->sendCheatKey(2);  // it closes
  EXPECT_TRUE(d.until([&] { return !d.sees("Canvas/Event Tag"); }, 5));
}

TEST(Brindor4Events, OfTheLobbyComeAlongIntoTheGame) {
  GameVisit visit({"brindor4"});
  int begun = 0;
  // The listener has to be there before the game is entered, or the one call would be missed.
  LobbyEventManager::Instance().EnterGameCallBack.add([&] { ++begun; });
  visit.enter(script());
  EXPECT_EQ(begun, 1);
}

TEST(Brindor4Events, WaitWithTheirWindowUntilAJackpotIsOver) {
  const std::string picture = "Canvas/Event Panel/BRD4_Event/Page/Window/Picture";
  GameVisit visit({"brindor4"}, {"game_events"});
  eng::Driver& d = visit.d;
  ASSERT_TRUE(d.until([&] { return d.canTap("74_Brindor4_new/Fish Event"); }, 5));
  visit.enter(script());
  ASSERT_TRUE(d.until([&] { return d.sees(picture); }, 20));
  d.tap("Canvas/Event Panel/BRD4_Event/Page/Window/Close");
  d.run(0.5);
  visit.server.deal("jackpot");  // which opens its event
  holdFire(d, 1);
  // The reward may not exist yet or may be there but inactive, so both are checked, and it is
  // looked up anew on each call.
  const auto reward = [] {
    return scene::find("Jackpots/Reward_JP_Grand") && scene::find("Jackpots/Reward_JP_Grand")->active();
  };
  // Until the reward comes up the window must stay shut at every half second; the clock's limit of
  // 100 keeps the loop from running forever.
  for (d.run(1); !reward() && Clock::now() < 100; d.run(0.5)) EXPECT_FALSE(d.sees(picture));
  // The same holds for as long as the reward is on the screen.
  for (; reward(); d.run(0.5)) EXPECT_FALSE(d.sees(picture));
  visit.picture("event_after_jackpot");
  EXPECT_TRUE(d.until([&] { return d.sees(picture); }, 20));
}

TEST(Brindor4Events, OpenNoWindowOverTheRideThatThePlayerHasWon) {
  const std::string window = "Canvas/Event Panel/BRD4_Event/Page/Window/";
  GameVisit visit({"brindor4"}, {"game_events"});
  eng::Driver& d = visit.d;
  ASSERT_TRUE(d.until([&] { return d.canTap("74_Brindor4_new/Fish Event"); }, 5));
  visit.enter(script());
  ASSERT_TRUE(d.until([&] { return d.sees(window + "Picture"); }, 20));
  d.tap(window + "Close");
  visit.server.deal("tuktuk");  // which opens its event
  holdFire(d, 1);
  // The window is the signal here: at the moment it shows, the credit on the screen must already
  // equal the server's money.
  ASSERT_TRUE(d.until([&] { return d.sees(window + "Picture"); }, 60));
  EXPECT_EQ(digitsOf(d.read(script().credit)), visit.server.money()) << "it is over, and its win counted";
}

}  // namespace
}  // namespace Brindor4
