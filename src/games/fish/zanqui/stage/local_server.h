#pragma once

#include "games/fish/common/net/local_server.h"
#include "games/fish/zanqui/rules/records.h"

namespace BD2PlusZQ {

// Where a supplied fish sets out: beyond a corner of the field, for somewhere near the middle.
struct RandomSpawner {
  static int GetRandomQuadrant();  // 1 is the upper right, and on against the clock
  static eng::Vec2 GetRandomSpawnedLocation(int quadrant);
  static eng::Vec2 GetRandomSpawnedDirection(eng::Vec2 start);
};

// The shooters' local server, which also sends a monster fish every twenty seconds.
class LocalServer : public fish::LocalServer {
 public:
  explicit LocalServer(eng::Callback<float()> localGameTime) : m_localGameTime(std::move(localGameTime)) {}

  void update(float secs) override;

 protected:
  void sendTable(const fish::GameInfo&) override;

 private:
  void SupplyFishes();

  eng::Callback<float()> m_localGameTime;
  std::optional<float> m_untilSupply;
  int16_t m_sid = 0;
};

}  // namespace BD2PlusZQ
