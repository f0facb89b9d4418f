#include "framework/game/ui/run_light_mgr.h"

#include <gtest/gtest.h>

namespace {

TEST(RunLightMgr, SlowsDownOntoEveryLampInBothDirections) {
  constexpr int kLamps = 24;
  for (const bool isWayRev : {false, true}) {
    for (int end = 0; end < kLamps; ++end) {
      RunLightMgr light;
      std::vector<int> slow;
      light.stepped.set([&](int lamp) {
        if (light.status() == RunLightMgr::STOPPING) slow.push_back(lamp);
      });
      light.StartSpin(kLamps, 5, {{0.1f, 0.1f}, 0.03f, std::vector<float>(6, 0.1f)}, isWayRev, 0);
      light.StopSpin(end);
      for (int second = 1; light.status() != RunLightMgr::NONE; ++second) light.update(second);
      ASSERT_EQ(slow.size(), 6);
      EXPECT_EQ(slow.back(), end);
      EXPECT_EQ(slow.front(), (end + (isWayRev ? 5 : kLamps - 5)) % kLamps);
    }
  }
}

}  // namespace
