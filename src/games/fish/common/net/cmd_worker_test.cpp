#include "games/fish/common/net/cmd_worker.h"

#include <gtest/gtest.h>

#include "games/fish/common/net/network.h"

namespace fish {
namespace {

TEST(CmdWorker, ParsesInOrderAndDropsRefusalsAndOtherCommands) {
  using enum ENUM_S2C_PROTOCOL;
  const auto shots = [](int32_t result, int32_t code) {
    return commandOf(BD2PLUS_S2C_BULLET_UPDATE, result, std::vector<BulletInfo>{{{code}}});
  };
  BD2Plus_SPCmdWorker worker;
  worker.IsEnable = false;
  EXPECT_FALSE(worker.AddCommand(shots(0, 1)));
  worker.IsEnable = true;
  for (const auto& command : {shots(5, 2), commandOf(BD2PLUS_S2C_PLAYER_UPDATE, 0), shots(0, 3)})
    EXPECT_TRUE(worker.AddCommand(command));

  std::optional<std::vector<BulletInfo>> parsed;
  while (!(parsed = worker.GetBulletInfo())) std::this_thread::yield();
  EXPECT_EQ(parsed->at(0).m_BulletCode, 3);
  EXPECT_EQ(worker.takeLog().back(), "[BD2Plus_RecvCommandWorker] command type error");
}

}  // namespace
}  // namespace fish
