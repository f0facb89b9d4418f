/*
 * Serves a table without a real server and sends it a fish at intervals. Nothing is supplied until
 * sendTable has answered with the table, since only that starts m_untilSupply; from then on update
 * counts it down and SupplyFishes sets it anew.
 */
#include "games/fish/zanqui/stage/local_server.h"

#include "engine/core/number.h"
#include "games/fish/common/stage/debug.h"
#include "games/fish/zanqui/rules/weapons.h"

namespace BD2PlusZQ {

namespace {

using eng::Vec2;

constexpr float MAX_OFFSET = 200;
constexpr int16_t kFirstSID = 8000;

float wholeBetween(float least, float most) { return std::trunc(eng::Random::global().range(least, most)); }

}  // namespace

int RandomSpawner::GetRandomQuadrant() { return eng::Random::global().range(1, 5); }

Vec2 RandomSpawner::GetRandomSpawnedLocation(int quadrant) {
  constexpr Vec2 TR{640, 360};
  // Picks x from 640 to 840 and y from 360 to 560 in whole units; the quadrant then sets the
  // signs.
  const Vec2 far{wholeBetween(TR.x, TR.x + MAX_OFFSET), wholeBetween(TR.y, TR.y + MAX_OFFSET)};
  return {quadrant == 2 || quadrant == 3 ? -far.x : far.x, quadrant <= 2 ? far.y : -far.y};
}

Vec2 RandomSpawner::GetRandomSpawnedDirection(Vec2 start) {
  // A point within 200 of the middle, less the start: from (700, 400) to (100, -50) gives (-600,
  // -450). The length varies with the distance.
  return Vec2{wholeBetween(-MAX_OFFSET, MAX_OFFSET), wholeBetween(-MAX_OFFSET, MAX_OFFSET)} - start;
}

void LocalServer::sendTable(const fish::GameInfo& table) {
  std::vector<PlayerInfo> players;
  for (const fish::PlayerInfo& player : table.m_vecPlayerInfo) players.push_back({player, 25});
  GameInfo game = table.With(std::move(players));
  game.m_vecMainScript = {{"S03_M003", 0, 3}};
  reply(ENUM_S2C_PROTOCOL::BD2PLUS_S2C_GAME_INFO_ACK, int32_t(0), game);
  // The first fish comes after one second, later ones after twenty.
  m_untilSupply = 1;
  m_sid = kFirstSID;
}

void LocalServer::update(float secs) {
  if (m_untilSupply && (*m_untilSupply -= secs) <= 0) SupplyFishes();
}

void LocalServer::SupplyFishes() {
  constexpr int32_t kAhead = 5;
  if (m_sid == kFirstSID) Debug::Log("LocalServer - begin supply fishes", Debug::LOG_2);
  const Vec2 start = RandomSpawner::GetRandomSpawnedLocation(RandomSpawner::GetRandomQuadrant());
  const Vec2 direction = RandomSpawner::GetRandomSpawnedDirection(start);
  // The start is five seconds ahead, from whole seconds and in milliseconds: a clock of 12.7 gives
  // 17000.
  const SupplyFishInfo monster{.fish = {.m_FishID = int16_t(FISH_KRAKEN_MONSTERFISH),
                                        .m_FishSID = m_sid++,
                                        .m_StartTime = (int32_t(m_localGameTime()) + kAhead) * 1000,
                                        .m_FishCount = 1,
                                        .m_StartX = int16_t(start.x),
                                        .m_StartY = int16_t(start.y),
                                        .m_StartDirX = int16_t(direction.x),
                                        .m_StartDirY = int16_t(direction.y)}};
  reply(ENUM_S2C_PROTOCOL::BD2PLUS_S2C_SUPPLY_FISH, std::vector{monster});
  m_untilSupply = 20;
}

}  // namespace BD2PlusZQ
