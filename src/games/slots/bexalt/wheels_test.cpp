#include <gtest/gtest.h>

#include "engine/scene/scene.h"
#include "engine/test/driver.h"
#include "games/slots/bexalt/scatter_wheels_control.h"

namespace {

struct BexaltWheels : testing::Test {
  Driver d{"bexalt/Coravale"};
  double secondsToRest(Bexalt_WheelsControl& wheels, const slot::Face& face, bool atOnce) {
    d.run(1);
    wheels.Spin();
    d.run(1);
    const double from = Clock::now();
    atOnce ? wheels.StopAllNow(face) : wheels.Stop(face);
    d.until([&] { return wheels.isSpinFinish(); }, 10);
    return Clock::now() - from;
  }
};

TEST_F(BexaltWheels, TheLastOneTakesItsTimeWhenAllOthersAreAlike) {
  Bexalt_WheelsControl& board = dynamic_cast<Bexalt_WheelsControl&>(*scene::find("Board")->get<ReelSet>());
  EXPECT_LT(secondsToRest(board, {2, 2, 2, 2, 2, 3, 2}, false), 2.8);
  EXPECT_GT(secondsToRest(board, {2, 2, 2, 2, 2, 2, 5}, false), 4);
  EXPECT_LT(secondsToRest(board, {2, 2, 2, 2, 2, 3, 2}, true), 1);
  EXPECT_GT(secondsToRest(board, {2, 2, 2, 2, 2, 2, 2}, true), 3) << "it can't be hurried";
}

}  // namespace
