#include <gtest/gtest.h>

#include "backend/core/peer.h"
#include "backend/core/server.h"
#include "backend/slots/jackpot_pools.h"

namespace backend {

TEST(MustHitNews, TheLobbyHearsOfThePoolsOfGamesThatHaveOne) {
  addGame({.id = 3232, .name = "Plain", .themes = {{"Plain_01"}}});
  addGame({.id = 3274, .name = "Pooled", .themes = {{"Pooled_01"}}, .deals = {"musthit"}});
  Server server({.hasFixedPorts = false});
  Peer base([&server] { server.loop.advance(Peer::now); }, server.ports.base);
  ASSERT_EQ(base.login(16), 1);
  base.send(215);
  base.next(215);
  const int32_t value = MustHitPool::of(server, 32740001).value();
  Peer::now = 3;
  EXPECT_EQ(base.next(), frameOf(65, 32740001, 0,
                                 Narrow{"0,2025-06-01 10:00:03,2025-07-02 10:00:03," + std::to_string(value + 3) +
                                        ",10000,7000,9000"}));
  EXPECT_EQ(base.next(), frameOf(47, 32740001, 0, value + 3));
  Peer::now = 31;
  base.next(47);
  EXPECT_EQ(base.next(47), frameOf(47, 32740001, 0, value + 30));

  base.send(19, Writer().u32(0).bytes);
  EXPECT_EQ(base.next().type, 0);
  Peer::now = 35;
  EXPECT_EQ(base.next().type, 65) << "for the lobby that a game is left for";
}

}  // namespace backend
