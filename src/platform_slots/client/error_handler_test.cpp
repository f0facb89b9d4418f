#include "platform_slots/client/error_handler.h"

#include <gtest/gtest.h>

#include "engine/test/driver.h"

namespace VyrnSlotGame {

TEST(SlotErrors, OneThatWaitsFollowsAfterFiveSecondsAndALaterOneAtOnce) {
  Driver d("app/Blank");
  ErrorHandler errors;
  std::vector<int> raised;
  errors.OnErrorTrigger.set([&](ErrorCode code, const ErrorDetail&) {
    raised.push_back(int(code));
    errors.SetProcessError(true);
  });
  errors.Trigger(ErrorCode::Network_RespError_Spin, {});
  errors.Trigger(ErrorCode::Network_RespError_InGameJp, {});
  d.run(4.8);
  EXPECT_EQ(raised, (std::vector{922}));
  d.run(0.4);
  errors.Trigger(ErrorCode::Network_SendCmdFail, {});
  d.step();
  EXPECT_EQ(raised, (std::vector{922, 924, 910}));

  errors.Trigger(ErrorCode::Network_SendCmdFail, {});
  errors.Clear();
  d.run(11);
  EXPECT_EQ(raised.size(), 3u);
}

}  // namespace VyrnSlotGame
