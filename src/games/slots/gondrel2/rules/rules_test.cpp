#include <gtest/gtest.h>

#include "games/slots/gondrel2/rules/local_server.h"

namespace {

using namespace line_slots;
using Server = Gondrel2_LocalServer;

TEST(Gondrel2Animals, TheElephantCoversOneOfFivePatterns) {
  const auto type = [](std::vector<size_t> positions) {
    std::vector<uint8_t> held(slot::kCells);
    for (const size_t position : positions) held[position] = 1;
    return gondrel2::bigWildStopType(held);
  };
  EXPECT_EQ((std::vector{type({1}), type({1, 6}), type({1, 6, 11}), type({6, 11}), type({11})}),
            (std::vector{0, 1, 2, 3, 4}));
  EXPECT_EQ((std::vector{type({}), type({6}), type({1, 11})}), (std::vector{-1, -1, -1}));
}

TEST(Gondrel2Animals, ABetHasOneField) {
  const CollectedField field{2, {6, 7, 8, 9, 10, 0, 0}};
  EXPECT_EQ(gondrel2::fieldFault({field}, 2), "");
  EXPECT_EQ(gondrel2::fieldFault({field}, 3), "00000000");
  EXPECT_EQ(gondrel2::fieldFault({field, field}, 2), "100010000678910678910");
  EXPECT_EQ(gondrel2::animalsOf({6, 0, 12, 10}), (std::vector<uint8_t>{6, 10}));
}

TEST(Gondrel2Records, AMainSpinHasItsFieldsInWireOrder) {
  const auto command = commandOf(10, Gondrel2_MainSpinAck{1, 6, {7}, {{2, {8}}}, {9}, {{3, {4}, 5, 3, 10, 20}}});
  const std::vector<uint8_t> bytes{1, 0, 0, 0, 6, 1, 0, 7, 1, 0, 2,  0, 0, 0, 1,  0, 8, 1,
                                   0, 9, 1, 0, 3, 1, 0, 4, 5, 3, 10, 0, 0, 0, 20, 0, 0, 0};
  EXPECT_TRUE(std::ranges::equal(command.contentData(), bytes));
}

struct Gondrel2Local : testing::Test {
  Server server;
  Server::Command reply;
  Gondrel2Local() {
    server.replied = [this](Server::Command& command) { reply = command; };
    server.join();
  }
  Server::Command& ask(Server::Command request) {
    request.ResetContentPosition();
    server.receive(request);
    reply.ResetContentPosition();
    reply.ReadObject<int64_t>();
    return reply;
  }
  Gondrel2_MainSpinAck spin(int32_t key, int32_t bet = 1) {
    ask(commandOf(CHEAT, key));
    ask(commandOf(MAIN_GAME_SPIN, 1, bet)).ReadInt32();
    return reply.ReadObject<Gondrel2_MainSpinAck>();
  }
};

TEST_F(Gondrel2Local, KeysNameTheWins) {
  EXPECT_EQ(spin(Server::NoKey).m_iTotalWin, 0);
  EXPECT_EQ(spin(Server::TenTimes, 20).m_iTotalWin, 3000);
  const Gondrel2_MainSpinAck fifty = spin(Server::FiftyTimes);
  EXPECT_EQ(fifty.m_iTotalWin, 750);
  EXPECT_EQ(fifty.m_vecLineInfo.at(0).m_iLineWin, 450);
  EXPECT_EQ(fifty.m_vecLineInfo.at(0).m_uiLineOdds, 75u);
  EXPECT_EQ(spin(Server::NoWin).m_iTotalWin, 750);
}

TEST_F(Gondrel2Local, CraneAndLionSpinThreeTimes) {
  for (const int32_t key : {5, 6, 7, 9, 6}) spin(key);
  EXPECT_EQ(ask(commandOf(MAIN_GAME_SETTLE, 1)).ReadInt32(), GAME_STU_FREE_START);
  std::vector<int> leaders{ask(commandOf(FREE_GAME_START, 1)).ReadObject<uint8_t>()};
  int32_t total = 0;
  while (reply.ReadInt32() == GAME_STU_FREEGAME && leaders.size() < 20) {
    total = ask(commandOf(FREE_GAME_SPIN, 1)).ReadObject<Gondrel2_FreeSpinAck>().m_iTotalWin;
    leaders.push_back(ask(commandOf(FREE_GAME_SETTLE, 1)).ReadObject<uint8_t>());
  }
  EXPECT_EQ(leaders, (std::vector{5, 6, 6, 4, 3, 1, 6, 6, 4, 0}));
  EXPECT_EQ(total, 225 + 750 + 750 + 2700 + 750);
}

}  // namespace
