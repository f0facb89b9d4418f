#include "backend/fish/host.h"

#include "games/fish/brindor2_plus/rules/weapons.h"

namespace backend::brindor2_plus {
namespace {

using namespace fish;
using namespace BD2Plus;
using enum Kind;

// Takes all fish of its kind. How many those are is settled when it begins, whatever the client then names.
class FrozenBonus : public Bonus {
 public:
  FrozenBonus(FishTable& table, Gunner& gunner, Kind kind, int32_t odds)
      : Bonus(table, gunner, CANNON_FROZEN), m_kind(kind), m_odds(odds), m_others(int32_t(ofItsKind().size())) {}

  int32_t worth() const override { return m_others * m_odds; }

  double begin(BlastResultInfo& result) override {
    constexpr double kSeaStands = 2.7;
    result.m_PlayerState = CANNON_FROZEN;
    result.m_RushTime = 1 + m_others;
    result.m_RushOdds = int16_t(m_odds + worth());
    m_table.holdClock(kSeaStands);
    m_table.pay(m_gunner, worth() * bet);
    return 0.3;
  }

  void strike(const BlastReq& blast, BlastResultInfo& result) override {
    for (const int16_t sid : blast.m_vecFishSID)
      if (Fish* fish = m_table.school.find(sid); fish && fish->info.Kind == m_kind && m_others-- > 0)
        m_table.kill(*fish, m_odds, result);
    isOver = true;
  }

  Move plan() override { return {.blast = BlastReq{code(0), ofItsKind()}, .pause = 1}; }

 private:
  std::vector<int16_t> ofItsKind() const {
    std::vector<int16_t> all;
    for (const Fish* fish : m_table.school.onScreen())
      if (fish->info.Kind == m_kind) all.push_back(fish->sid());
    return all;
  }

  Kind m_kind;
  int32_t m_odds, m_others;
};

class Table : public FishTable {
 public:
  static const Rules rules;
  explicit Table(Site site) : FishTable(std::move(site), rules) {}

 private:
  std::unique_ptr<Bonus> bonusOf(Gunner& gunner, const Fish& fish, int32_t odds) override {
    const Kind kind = fish.info.Kind;
    if (::fish::IsMarked(kind)) return std::make_unique<FrozenBonus>(*this, gunner, ::fish::Unmarked(kind), odds);
    if (rankOf(fish) != ::fish::Rank::Bonus) return nullptr;
    BlastBonus::Manner manner{.budget = between(chance(), 50, 130),
                              .place = [at = fish.position()](int) { return at; }};
    if (kind == FISH_BONUS_BOMB_CRAB) {
      manner = {CANNON_BOMB, 2000, 0, between(chance(), 2, 5), 3.1};
      manner.budget = manner.blasts * between(chance(), 25, 50);
      manner.place = &::fish::BombStation;
    } else if (kind == FISH_BONUS_TORPEDO_CRAB) {
      manner.type = CANNON_TORPEDO, manner.firstSerial = 4000, manner.before = 6.5, manner.flight = 2.5;
      manner.aims = 15;
      manner.place = [](int) { return Vec2{-120, 30}; };
    } else {
      manner.type = CANNON_ELECTRIC, manner.firstSerial = 3000, manner.reach = 600;
    }
    return std::make_unique<BlastBonus>(*this, gunner, std::move(manner));
  }
};

const FishTable::Rules Table::rules{
    .levels = {{"M001", 180, 0},
               {"MBKL01", 100, 3},
               {"M002", 180, 1},
               {"MBKT01", 100, 4},
               {"M003", 180, 5},
               {"MBKJ01", 100, 2}},
    // clang-format off
    .odds = {{2, 2}, {3, 3}, {4, 4}, {5, 5}, {6, 6}, {7, 7}, {8, 8}, {9, 9}, {10, 10}, {12, 12}, {15, 15}, {18, 18}, {20, 20},
             {20, 30}, {20, 35}, {25, 40}, {30, 60}, {40, 100}, {50, 90}, {50, 100}, {60, 110}, {100, 200}, {80, 160}, {120, 250},
             {}, {}, {}, {}, {100, 300}, {150, 500}, {150, 500}, {150, 600}, {}, {20, 20}, {20, 20}, {15, 15}},
    // clang-format on
    .baits = {{"win", FISH_SEATURTLE},
              {"big", FISH_GOLDEN_SHARK},
              {"boss", FISH_KRAKEN_LOBSTERGENERAL},
              {"bomb", FISH_BONUS_BOMB_CRAB},
              {"electric", FISH_BONUS_ELECTRO_JELLYFISH},
              {"frozen", FISH_FROZEN_NEMO},
              {"torpedo", FISH_BONUS_TORPEDO_CRAB}},
    .plainCannon = CANNON_FAST,
    .beamCannon = CANNON_TARGETED,
    .flame = CANNON_FLAME,
    .picksTables = [](const Theme& theme) { return theme.name == "PX_Brindor2Plus_01"; }};

bool addEntry(const std::string& room, const std::string& theme, Limits limits) {
  return addGame({.name = "PX_Brindor2Plus" + room,
                  .kind = "Fish",
                  .themes = {{"PX_Brindor2Plus" + room + theme, limits}},
                  .deals = {"bomb", "electric", "frozen", "torpedo", "flame", "boss", "level"},
                  .countsRepeats = true,
                  .host = hostOf<HostOf<Table>>,
                  .title = room.empty() ? "Brindor 2 Plus" : "Brindor 2+ " + room.substr(1)});
}

// In the first the player picks a table; the others seat them at once.
const bool isHosted = addEntry("", "_01", {.minBet = 10, .maxBet = 1000}) &&
                      addEntry("_Rookie", "_99", {.minBet = 1, .maxBet = 100}) &&
                      addEntry("_Normal", "_99", {.minBet = 10, .maxBet = 1000, .minGate = 100}) &&
                      addEntry("_Club", "_99", {.minBet = 100, .maxBet = 10000, .minGate = 5000});

}  // namespace
}  // namespace backend::brindor2_plus
