#include "lobby/bars/lobby_test.h"
#include "lobby/events/event_records.h"
#include "lobby/events/lobby_events.h"

namespace {

struct GameEvents : Lobby {
  GameEvents() : Lobby({.features = {"game_events"}}) {}
  void SetUp() override { enter(); }
};

TEST_F(GameEvents, TheShootersComesAndGoesByTheClock) {
  const std::string window = "BRD4_Event/Page/Window/";
  server.tell("feature game_events 0;5;60");
  scene::one<Event_BRD4PreviewTimeGet>()->CheckEventPreviewTime();
  d.run(4);
  EXPECT_FALSE(d.sees("Fish Event Icon"));
  ASSERT_TRUE(appears("Fish Event Icon/Egg Tag", 3));
  d.tap("Fish Event Icon");
  ASSERT_TRUE(appears(window + "Picture"));
  EXPECT_EQ(server.count("http</web/BRD4Event/Event_00_00.jpg*"), 1);
  EXPECT_FALSE(d.canTap("Bar/Menu"));
  d.picture("event_fish.png");

  server.fault("http>/api/fishegg", "body",
               R"({"Code":"0","Data":[{"PlayerAccount":"a","CreateTime":"1","Prize":2,"Amonut":5},)"
               R"({"PlayerAccount":"","CreateTime":"2","Prize":0,"Amonut":6},)"
               R"({"PlayerAccount":"c","CreateTime":"3","Prize":8,"Amonut":7}]})");
  d.tap(window + "Record");
  ASSERT_TRUE(appears(window + "Records/List/Rows/Row"));
  EXPECT_EQ(column(window + "Records/List/Rows", "Win"), "5|7|");
  d.tap(window + "Event");
  d.tap(window + "Record");
  d.run(1);
  EXPECT_EQ(scene::find(window + "Records/List/Rows")->children().size(), 12u);
  d.picture("event_fish_winners.png");
  d.key("back");
  EXPECT_TRUE(d.canTap("Bar/Menu"));
  EXPECT_TRUE(d.until([this] { return !d.sees("Fish Event Icon"); }, 60));
}

TEST_F(GameEvents, APictureThatFailedIsFetchedAgain) {
  const std::string window = "Slot_Event/Page/Window/";
  server.fault("http>/web/BRD4Event/*", "status", "404");
  d.run(0.5);
  d.tap("Slot Event Icon");
  d.run(1);
  EXPECT_FALSE(d.sees(window + "Busy") || d.sees(window + "Picture"));
  d.key("back");
  d.tap("Slot Event Icon");
  EXPECT_TRUE(appears(window + "Picture"));
  EXPECT_EQ(d.read(window + "Label/Text"), "SLOT FESTIVAL");
  d.picture("event_slots.png");
}

TEST_F(GameEvents, TheThirdShootersListKeepsItsLastWinners) {
  Object& records = scene::use("notices/brd3_records", *scene::find("Event Windows"));
  const auto rows = [&] {
    records.get<Event_BRD3RecordRood>()->GetRecord();
    appears("Event Windows/Records/List");
    return records.find("List/Rows")->children().size();
  };
  server.fault("http>/api/brd3winners", "body", R"({"Code":"3","Message":"closed"})");
  EXPECT_EQ(rows(), 0u);
  EXPECT_TRUE(d.sees("Event Windows/Records/List/Nobody"));
  EXPECT_EQ(rows(), 12u);
  d.picture("event_third_shooter.png");
  server.fault("http>/api/brd3winners", "status", "500");
  EXPECT_EQ(rows(), 12u);
}

}  // namespace
