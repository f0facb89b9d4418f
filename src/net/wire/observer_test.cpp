/*
 * Tests of the map and array observers, driven by hand-built commands instead of a server. tell()
 * packs a record list into an inner command, wraps that in an outer one and hands it over, while
 * the observer's own outgoing commands end in a callback. Sightings logs its hooks as text, so
 * order counts as well as content.
 */
#include <gtest/gtest.h>

#include "net/wire/observer.h"

namespace {

using Va2::Common::Command;

struct Sightings : Va2::MapObserver<int32_t, uint8_t> {
  using MapObserver::MapObserver;
  std::string seen;
  void OnInsertItem(const int32_t& key, const uint8_t& item) override {
    seen += std::to_string(key) + "=" + std::to_string(item) + " ";
  }
  void OnEraseItem(const int32_t& key) override { seen += std::to_string(key) + " gone "; }
};

// What the server sends: an observer's command inside one of the game's.
template <class Observer, class... U>
void tell(Observer& observer, uint8_t type, const U&... updates) {
  Command inner(type);
  (inner.WriteObject(updates), ...);
  Command outer(40, inner);
  // Writing leaves the position behind the content, and OnCommand reads from the front.
  outer.ResetContentPosition();
  observer.OnCommand(outer);
}

}  // namespace

TEST(Observers, ChangesWaitForTheEndOfTheExport) {
  using Update = Va2::ItemUpdate<int32_t, uint8_t>;
  // Outlives the map, so that the last check also covers what its destructor might send.
  std::string sent;
  {
    const auto send = [&](const Command& c) { sent += std::to_string(c.Clone().ReadObject<Command>().type()); };
    Sightings map("map", send, 40);
    tell(map, Sightings::S2O_EXPORT, Update{1, 10}, Update{2, 20});
    tell(map, Sightings::S2O_UPDATE_ITEMS, Update{1, 0, true}, Update{3, 30});
    // Emptying the log here proves that the updates for 1 and 3 are still held back.
    EXPECT_EQ(std::exchange(map.seen, ""), "1=10 2=20 ");
    EXPECT_FALSE(map.IsReady());
    tell(map, Sightings::S2O_EXPORT_END);
    // Key 9 was never in the map, yet its erasure is reported.
    tell(map, Sightings::S2O_UPDATE_ITEMS, Update{9, 0, true});
    EXPECT_EQ(map.seen, "1 gone 3=30 9 gone ");
    EXPECT_TRUE(map.IsReady());
    EXPECT_EQ(map.items(), (std::map<int32_t, uint8_t>{{2, 20}, {3, 30}}));
    EXPECT_THROW(tell(map, Sightings::S2O_UPDATE_ITEMS, uint8_t(1)), eng::Error) << "an update cut short";
    map.Unlink();
  }
  EXPECT_EQ(sent, "12") << "linked once, unlinked once";
}

TEST(Observers, AnArrayPassesOverWhatLiesOutside) {
  Va2::ArrayObserver<uint8_t> five("five", 5, [](const Command&) {}, 40);
  using Update = Va2::ItemUpdate<uint16_t, uint8_t>;
  // Index 7 is skipped without spoiling the record behind it.
  tell(five, five.S2O_EXPORT, Update{7, 1}, Update{4, 2});
  EXPECT_EQ(five.GetItemAt(4), 2);
  EXPECT_FALSE(five.GetItemAt(0));
  EXPECT_THROW(five.GetItemAt(5), eng::Error);
  tell(five, five.S2O_EXPORT, Update{4, 2, true});
  EXPECT_EQ(five.GetItemAt(4), 0) << "an erased item is a new one";
}
