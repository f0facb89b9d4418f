#include "events.h"

namespace backend::brindor4 {

using namespace fish;
using namespace Brindor4;
using enum FishType;
using Network::EventType;

namespace {

// Sends its fish through the sea, one after the other.
class FishEvent : public TableEvent {
 public:
  FishEvent(Table& table, FishType fish) : TableEvent(table), m_fish(fish) {}

  void tick() override {
    constexpr int kEach = 22;
    if (m_seconds++ % kEach == 0) swim("AI_41_Path_" + std::to_string(between(m_table.chance(), 1, 4)), 1, -1);
  }
  bool brings(const Fish& fish) const override { return fish.info.Kind == kind(m_fish); }
  void sendFish(int keptFor) override {
    constexpr double kBefore = 1.3;
    swim("AI_DEALS_Path_1", -kBefore, keptFor);
  }

 protected:
  virtual void swim(const std::string& path, double ahead, int keptFor) {
    m_table.send(path, kind(m_fish), ahead, keptFor);
  }
  const FishType m_fish;

 private:
  int m_seconds = 0;
};

void letLive(Fish& fish) {
  fish.isDead = false;
  fish.keptFor = -1;
}

struct XmasEvent : FishEvent {
  explicit XmasEvent(Table& table) : FishEvent(table, CHRISTMAS_FISH) {}
  void caughtItsOwn(Fish& fish, int32_t, BlastResultInfo&) override { letLive(fish); }
};

// Its result says whether the boat sinks.
struct DragonBoatEvent : FishEvent {
  explicit DragonBoatEvent(Table& table) : FishEvent(table, DRAGON_BOAT_FISH) {}
  void caughtItsOwn(Fish& fish, int32_t odds, BlastResultInfo& result) override {
    constexpr int32_t kSinks = 80;
    result.m_RushTime = odds >= kSinks;
    if (odds < kSinks) letLive(fish);
  }
};

// What its fish are worth grows on their way, and their level with it.
class RisingEvent : public FishEvent {
 public:
  RisingEvent(Table& table, FishType fish, std::vector<int32_t> levels)
      : FishEvent(table, fish), m_levels(std::move(levels)) {}

  void tick() override {
    constexpr double kRises = 0.35;
    FishEvent::tick();
    std::vector<Network::SyncOddsFishData> risen;
    for (Fish* fish : m_table.school.onScreen())
      if (const auto worth = m_odds.find(fish->sid()); brings(*fish) && worth != m_odds.end() &&
                                                       worth->second < m_levels.back() + 50 &&
                                                       happens(m_table.chance(), kRises)) {
        worth->second += 5 * between(m_table.chance(), 1, 4);
        risen.push_back({fish->sid(), worth->second, levelOf(worth->second)});
      }
    if (!risen.empty()) m_table.broadcast(uint8_t(Network::S2C_PROTOCOL::SYNC_ODDS_FISH), 0, risen);
  }
  std::optional<int32_t> oddsOf(const Fish& fish) const override {
    const auto worth = m_odds.find(fish.sid());
    return worth != m_odds.end() ? std::optional(worth->second) : std::nullopt;
  }
  void caughtItsOwn(Fish& fish, int32_t odds, BlastResultInfo& result) override {
    result.m_RushTime = levelOf(odds);
    result.m_RushOdds = int16_t(odds);
    m_odds.erase(fish.sid());
  }

 protected:
  void swim(const std::string& path, double ahead, int keptFor) override {
    const int32_t odds = 5 * between(m_table.chance(), 4, 16);
    m_odds[m_table.send(path, kind(m_fish), ahead, keptFor, Table::Risen{odds, levelOf(odds)})] = odds;
  }

 private:
  int32_t levelOf(int32_t odds) const { return int32_t(std::ranges::upper_bound(m_levels, odds) - m_levels.begin()); }

  const std::vector<int32_t> m_levels;  // the odds from which the next one counts
  std::map<int32_t, int32_t> m_odds;    // by fish
};

struct GodEvent : RisingEvent {
  explicit GodEvent(Table& table) : RisingEvent(table, GOD_OF_WEALTH_FISH, {50, 80, 110, 140, 170}) {}
};
struct TukTukEvent : RisingEvent {
  explicit TukTukEvent(Table& table) : RisingEvent(table, PARTY_TUK_TUK, {60, 120}) {}
};

[[maybe_unused]] const bool areRun = addEvent({EventType::XmasFishEvent, {}, &openEvent<XmasEvent>}) &&
                                     addEvent({EventType::GodFishEvent, {}, &openEvent<GodEvent>}) &&
                                     addEvent({EventType::PartyTukTukEvent, {}, &openEvent<TukTukEvent>}) &&
                                     addEvent({EventType::DragonBoatEvent, {}, &openEvent<DragonBoatEvent>});

}  // namespace
}  // namespace backend::brindor4
