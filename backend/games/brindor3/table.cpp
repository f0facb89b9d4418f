#include "table.h"

#include "bonuses.h"

#include "engine/assets/folder.h"
#include "games/fish/brindor3/rules/level_fish.h"
#include "games/fish/brindor3/rules/weapons.h"
#include "games/fish/common/rules/arena_turn.h"

namespace backend::brindor3 {

using namespace fish;
using namespace Brindor3::Fish;
using enum Brindor3::Network::ENUM_S2C_PROTOCOL;
using enum ENUM_FISH_KIND;
using Brindor3::Network::JpBarUpdate;
using Brindor3::Network::JpPromoteNotify;
using Brindor3::Network::JpTreasureAck;
using Brindor3::Network::JpWinnerBroadcast;
using ::fish::LevelInfo;

namespace {

constexpr int32_t kOk = 0;

std::vector<::fish::FishPlan> readLevel(std::string_view folder, const std::string& script) {
  return ReadLevel(eng::assets::fileIn(folder, "levels/" + script + ".json"));
}

constexpr Kind kind(ENUM_FISH_KIND own) { return Kind(int32_t(own)); }

// A boss's level is called after it: MB02.
int bossOf(const Level& level) { return level.script[3] - '0'; }
constexpr ENUM_FISH_KIND kBosses[] = {FISH_KRAKEN_TACO,      FISH_KRAKEN_CRAB,   FISH_KRAKEN_CRYSTAL,
                                      FISH_KRAKEN_CROCODILE, FISH_KRAKEN_TURTLE, FISH_KRAKEN_DRAGON};

}  // namespace

const FishTable::Rules Table::rules{
    .levels = {{"M001", 180, 0},
               {"MB00", 120, 1},
               {"M002", 180, 2},
               {"MB01", 120, 3},
               {"M003", 180, 4},
               {"MB02", 120, 5},
               {"M004", 180, 6},
               {"MB03", 120, 7},
               {"M001", 180, 0},
               {"MB04", 120, 1},
               {"M002", 180, 2},
               {"MB05", 120, 3}},
    // clang-format off
    .odds = {{2, 2}, {3, 3}, {4, 4}, {5, 5}, {6, 6}, {7, 7}, {8, 8}, {9, 9}, {10, 10}, {12, 12}, {15, 15}, {18, 18}, {20, 20},
             {10, 30}, {10, 30}, {10, 30}, {50, 100}, {50, 100}, {50, 100}, {20, 60}, {30, 100}, {100, 100}, {},
             {100, 500}, {100, 500}, {100, 500}, {100, 500}, {100, 250}, {100, 250}, {}, {}, {}, {}, {}, {}, {}, {100, 500}},
    // clang-format on
    .baits = {{"win", kind(FISH_SEATURTLE)},
              {"big", kind(FISH_HUMPBACKWHALE)},
              {"boss", kind(FISH_KRAKEN_CRAB)},
              {"bomb", kind(FISH_CRAB_MULTI_BOMB)},
              {"laser", kind(FISH_CRAB_LASER)},
              {"drill", kind(FISH_CRAB_DRILL)},
              {"wheel", kind(FISH_CRAB_WHEEL)},
              {"electric", kind(FISH_ELECTRIC_JELLYFISH)},
              {"taco", kind(FISH_KRAKEN_TACO)},
              {"crab", kind(FISH_KRAKEN_CRAB)},
              {"crystal", kind(FISH_KRAKEN_CRYSTAL)},
              {"crocodile", kind(FISH_KRAKEN_CROCODILE)},
              {"turtle", kind(FISH_KRAKEN_TURTLE)},
              {"firedragon", kind(FISH_KRAKEN_DRAGON)},
              {"thunderdragon", kind(FISH_DRAGON_BOMB)}},
    .plainCannon = Brindor3::Player::WEAPON_FAST,
    .beamCannon = Brindor3::Player::WEAPON_FOCUSED,
    .flame = Brindor3::Player::BONUS_FLAME,
    .picksTables = [](const Theme&) { return false; },
    .twinCannon = Brindor3::Player::WEAPON_MACHINE_GUN,
    .sea = {.kinds = kKinds, .paths = {.jellyfishWaits = 0, .logTag = "[TM]", .field = kField}, .read = &readLevel},
    .mostInABlast = 30};

std::unique_ptr<Bonus> Table::bonusOf(Gunner& gunner, const Fish& fish, int32_t) {
  return bonusCarriedBy(fish, *this, gunner);
}

std::unique_ptr<Bonus> Table::windfall(Gunner& gunner, const std::string& name) {
  return bonusFromNowhere(name, *this, gunner);
}

void Table::changeCannon(Gunner& guest) {
  using namespace Brindor3::Player;
  static const std::vector<int32_t> kChoices{WEAPON_FAST, WEAPON_FAST, WEAPON_MACHINE_GUN, WEAPON_FOCUSED};
  if (happens(chance(), 0.4)) guest.cannon = oneOf(chance(), kChoices);
}

void Table::tellWheel(const Brindor3::Network::WheelBonusBegin& outcome) {
  broadcast(uint8_t(BD3_S2C_WHEEL_BONUS_BEGIN), kOk, outcome);
}

// --- its records

LevelInfo Table::levelInfo() const {
  const Level& shown = isPlaying() ? level() : nextLevel();
  const auto at = size_t(&shown - rules.levels.data());
  const Level& ofTheBoss = rules.levels[at | 1];  // each ground's follows it
  return {.m_MainScriptName = isPlaying() ? shown.name : std::string(LevelInfo::kPause),
          .m_MainScriptFrame = int32_t(timeOfLevel() * 1000),
          .m_MainScriptSceneID = int8_t(shown.scene),
          .m_FishLevelID = int8_t(shown.scene / 2),
          .m_BossLevelID = int8_t(bossOf(ofTheBoss))};
}

void Table::welcome(Seat& seat) {
  const ::fish::GameInfo game = gameInfo(seat);
  seat.reply(uint8_t(::fish::ENUM_S2C_PROTOCOL::BD2PLUS_S2C_GAME_INFO_ACK), kOk,
             Brindor3::Network::GameInfo{game.m_iRoomID,
                                         game.m_iPlayerMax,
                                         game.m_iPlayerID,
                                         {levelInfo()},
                                         game.m_vecPlayerInfo,
                                         game.m_vecDeathFishSID,
                                         game.m_iGamePassword});
}

void Table::tellScripts() { broadcast(uint8_t(BD3_S2C_LEVEL_UPDATE), kOk, std::vector{levelInfo()}); }

::fish::HitData Table::hitData(const fish::Fish&, Vec2 direction) const {
  return Brindor3::Network::PackDirection(direction);
}

// --- who sits here

void Table::entered(const Player& player) {
  FishTable::entered(player);
  tellOfPlayer(player, true);
}

void Table::left(const Player& player) {
  m_treasures.erase(player.chair);
  FishTable::left(player);
  tellOfPlayer(player, false);
}

void Table::tellOfPlayer(const Player& player, bool hasJoined) {
  const int64_t credit = player.purse->credit();
  broadcast(uint8_t(BD3_S2C_PLAYER_JOIN_LEAVE), kOk,
            ::fish::JoinInfo{.playerID = int8_t(player.chair),
                             .userName = player.nickname,
                             .money = double(credit * theme().limits.ratio),
                             .credit = int32_t(std::min<int64_t>(credit, INT32_MAX)),
                             .status = int8_t(hasJoined)});
}

// --- the jackpot event, for a player who is dealt it

void Table::grant(Gunner& gunner, const std::string& wish) {
  constexpr int32_t kMega = 1000, kBig = 300;  // bets
  if (wish != "treasure") return;
  m_treasures[gunner.chair] = 0;
  gunner.seat->send(frameOf(uint8_t(BD3_JP_PROMOTE_NOTIFY),
                            JpPromoteNotify{.m_cPromote = JpPromoteNotify::TreasureEvent,
                                            .m_vecBigWinLimit = {kMega * gunner.bet, kBig * gunner.bet}}));
}

void Table::fillTreasures() {
  constexpr int32_t kFull = 10'000, kEachSecond = 1'500;
  for (auto& [chair, energy] : m_treasures) {
    energy = std::min(kFull, energy + kEachSecond);
    const auto state = energy == kFull ? JpBarUpdate::CanOpen : JpBarUpdate::NotFull;
    m_gunners.at(chair).seat->send(frameOf(uint8_t(BD3_JPBAR_UPDATE), JpBarUpdate{state, energy}));
  }
}

void Table::openTreasure(Gunner& gunner) {
  constexpr int32_t kFull = 10'000;
  const auto treasure = m_treasures.find(gunner.chair);
  if (treasure == m_treasures.end() || treasure->second < kFull) return;
  const int32_t win = gunner.bet * oneOf(chance(), std::vector{50, 100, 400, 1200});
  m_treasures.erase(treasure);
  pay(gunner, win);
  gunner.seat->reply(uint8_t(BD3_JP_TREASURE_ACK), kOk, JpTreasureAck{.m_iFinalWin = win});
  broadcast(uint8_t(BD3_JP_WINNER_BROADCAST), JpWinnerBroadcast{gunner.nickname, win, win});
  gunner.seat->send(frameOf(uint8_t(BD3_JP_PROMOTE_NOTIFY), JpPromoteNotify{}));
}

// --- fish that come besides those of the level

void Table::woke() {
  FishTable::woke();
  m_treasures.clear();
  every(1, [this] {
    fillTreasures();
    if (isPlaying()) level().scene % 2 ? sendKings() : sendSchools();
  });
}

void Table::send(const ::fish::SupplySpecificFishInfo& info, int keptFor) {
  school.add(SteeringFish(info, [this] { return ::fish::ArenaTurn(school.time()); }), keptFor);
  broadcast(uint8_t(BD3_S2C_SUPPLY_SPECIFIC_FISHES), std::vector{info});
}

static const SupplyPaths& pathsIn(const std::string& folder) {
  static const SupplyPaths paths = [&folder] {
    SupplyPaths all;
    for (const char* name : {"AI_24_24", "AI_25_25", "AI_33_33", "AI_DEALS", "GA_SCHOOLS"})
      all.Load(name, eng::assets::fileIn(folder, std::string("levels/") + name + ".json"));
    return all;
  }();
  return paths;
}

void Table::send(const std::string& path, Kind fish, double ahead, int keptFor) {
  const ::fish::SupplyPathFishInfo info{path, int32_t(fish), school.freeSID(), int32_t((timeOfLevel() + ahead) * 1000)};
  school.add({pathsIn(game().assets).PathFish(info).value(), nullptr}, keptFor);
  broadcast(uint8_t(BD3_S2C_SUPPLY_PATH_FISHES), std::vector{info});
}

// Baits swim across the middle.
void Table::supply(Kind fish, const School::Way&, int keptFor) {
  if (fish != kind(FISH_KRAKEN_TACO)) return send("AI_DEALS_01", fish, 0, keptFor);
  send({.fish = {.m_FishID = int16_t(fish),
                 .m_FishSID = int16_t(school.freeSID()),
                 .m_StartTime = int32_t(timeOfLevel() * 1000),
                 .m_FishCount = 1}},
       keptFor);
}

void Table::sendSchools() {
  constexpr double kFirst = 20, kEvery = 26, kAhead = 1, kLastEnds = 40;
  constexpr int kSchools = 4, kMostFish = 40;
  if (timeOfLevel() < kFirst + m_sent * kEvery || timeOfLevel() > level().seconds - kLastEnds) return;
  ++m_sent;
  const Brindor3::Network::SupplyGroupFishInfo info{
      .groupName = "GA_SCHOOLS_0" + std::to_string(between(chance(), 1, kSchools)),
      .fishStartSID = school.freeSID(),
      .totalFishes = kMostFish,
      .groupStartTime = int32_t((timeOfLevel() + kAhead) * 1000)};
  const auto all = pathsIn(game().assets).groupFishes(info);
  for (const ::fish::FishPlan& fish : all.value()) school.add({fish, nullptr});
  broadcast(uint8_t(BD3_S2C_SUPPLY_GROUP_FISHES), std::vector{info});
}

void Table::sendKings() {
  constexpr double kFirst = 8, kAhead = 1, kLastEnds = 30;
  constexpr double kEvery[] = {5, 30, 44, 24, 36, 24};  // seconds from one to the next
  const int boss = bossOf(level());
  if (timeOfLevel() < kFirst + m_sent * kEvery[boss] || timeOfLevel() > level().seconds - kLastEnds) return;
  const int number = m_sent++;
  if (boss == 1 || boss == 2) {
    const int way = between(chance(), 1, boss == 1 ? 3 : 4);
    const std::string mirrored = happens(chance(), 0.5) ? "x" : "";
    return send((boss == 1 ? "AI_24_24_0" : "AI_25_25_0") + std::to_string(way) + mirrored, kind(kBosses[boss]),
                kAhead);
  }
  const int32_t places = 6, seed = boss == 0 ? number % places : roll(chance(), 100);
  const int16_t side = happens(chance(), 0.5) ? 1 : -1;
  const bool flies = kBosses[boss] == FISH_KRAKEN_DRAGON;
  const ENUM_FISH_KIND king = flies && number % 3 == 2 ? FISH_DRAGON_BOMB : kBosses[boss];
  send({.fish = {.m_FishID = int16_t(king),
                 .m_FishSID = int16_t(school.freeSID()),
                 .m_StartTime = int32_t((timeOfLevel() + kAhead) * 1000),
                 .m_FishCount = 1,
                 .m_FishInterval = int8_t(seed),
                 .m_StartX = int16_t(flies ? 0 : side * 1000),
                 .m_StartY = int16_t(flies ? 0 : between(chance(), -300, 300))}});
}

}  // namespace backend::brindor3
