#include "lobby/minigames/poker/game_data.h"

#include <gtest/gtest.h>

#include "lobby/minigames/poker/local_server.h"

namespace MGPoker {
namespace {

struct MiniPokerLine : testing::Test {
  MGPoker_GameData& data = MGPoker_GameData::Instance();
  MGPoker_LocalServer server;
  int spins = 0;
  MiniPokerLine() {
    server.replied = [this](Va2::Common::Command& reply) { hear(reply); };
    data.cbMainSpinAck.add([this] { ++spins; });
    server.join();
  }
  void hear(const Va2::Common::Command& reply) {
    auto copy = reply.Clone();
    data.OnCommand(copy);
  }
};

TEST_F(MiniPokerLine, ReadsTheLocalServerWhichTakesTheWholeBalanceAndNoMore) {
  EXPECT_EQ(data.m_vecReelMatrix, (Face{50, 11, 0, 43, 35}));
  EXPECT_EQ(data.jackpotAt(1, data.m_iJPReal), 12'345'678);
  for (const auto& [bet, taken] : {std::pair{1501, 0}, {1500, 1}}) {
    auto spin = commandOf(MGPOKER_U2G_MAIN_GAME_SPIN_REQ, data.m_iCommandCnt, bet).Clone();
    data.m_ThemeSetting.m_vecOdds.clear();  // no request has gone out by which a win could be judged
    server.receive(spin);
    EXPECT_EQ(spins, taken);
  }
  EXPECT_EQ(server.m_iLocalMoney, 0);
  EXPECT_EQ(outcomeOf({}, CARD_TYPE_BIGGER_THAN_J_PAIR, 1, 0).m_iTotalWin, 2);
  EXPECT_EQ(outcomeOf({}, CARD_TYPE_STRAIGHT_FLUSH_WITH_J, 100, 12'345'678).m_iTotalWin, 123'456);
}

TEST_F(MiniPokerLine, CountsRepliesAndDropsRepeatedOnes) {
  for (const auto& [reset, counter, next] : {std::array{10'000, 9999, 1}, {0, 9999, 10'000}, {-1, 1, 1}}) {
    data.m_iResetCommandCnt = reset;
    data.m_iCommandCnt = counter;
    hear(commandOf(MGPOKER_G2U_MAIN_GAME_SETTLE_ACK, 0, counter, 0));
    EXPECT_EQ(data.m_iCommandCnt, next) << reset;
  }
  data.m_iResetCommandCnt = 0;
  for (int i = 0; i < 2; ++i) hear(commandOf(MGPOKER_G2U_MAIN_GAME_SPIN_ACK, 0, 1, MainSpinAck{}));
  hear(commandOf(MGPOKER_G2U_MAIN_GAME_SPIN_ACK, 0, 2, MainSpinAck{.m_iTotalWin = 5}));
  EXPECT_EQ(spins, 1) << "neither the repeated reply nor a win without a bet";
}

}  // namespace
}  // namespace MGPoker
