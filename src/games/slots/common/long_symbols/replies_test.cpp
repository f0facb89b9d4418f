/*
 * Checks how LongClient reads replies and frames requests while a session counter is in use. The
 * fixture feeds it commands built in memory and keeps the frames that it sends in sent, so no
 * connection is needed. A request goes out before the replies, as isAnswered tells whether the
 * awaited one has come.
 */
#include <gtest/gtest.h>

#include "engine/core/world.h"
#include "engine/scene/scene.h"
#include "framework/game/core/cmd_sender.h"
#include "games/slots/common/long_symbols/client.h"
#include "net/wire/command.h"

namespace {

using Va2::Common::Command;

// With a session: replies and requests carry the counter.
struct LongReplies : testing::Test {
  Ref<LongClient> link;
  std::vector<std::string> sent;

  LongReplies() {
    pX_cmdSender::Instance().Release();
    link = scene::create("Link").add<LongClient>();
    link->count.begin(1, 10000);
    pX_cmdSender::Instance().setSendConnectFunc([this](Command& cmd) { sent.push_back(cmd.Frame(false)); });
  }
  ~LongReplies() override { world::clear(); }

  void receive(int type, std::vector<int32_t> numbers) {
    Command cmd(type);
    for (const int32_t n : numbers) cmd.WriteInt32(n);
    cmd.ResetContentPosition();
    link->receive(cmd);
  }
};

TEST_F(LongReplies, AReplyIsReadAndItsCounterTakenOver) {
  link->send_SpinSettle_Req();
  receive(11, {0, 7, 6});
  EXPECT_TRUE(link->isAnswered());
  EXPECT_EQ(link->play.next, bowl::Next::FreeGameWon);
  link->send_Spin_Req(68, 2);
  receive(6, {0, 8, 1, 68, 2, 136, 90});
  EXPECT_TRUE(link->isAnswered());
  EXPECT_TRUE(link->play.spin.m_bChargeFailed);
  // In order: result, counter, egg, content, win, bonus, the five counts of eggs left, and the
  // type of the win. The counter 9999 is the last below the limit of 10000, so the next one is 1
  // again.
  receive(30, {0, 9999, 5, 3, 4000, 200, 9, 6, 3, 0, 2, 1});
  EXPECT_EQ(link->pick.m_iJpWin, 4000);
  EXPECT_EQ(link->pick.left[INGOT_NUM], 2);
  EXPECT_EQ(link->pick.m_iJpWinType, 1);
  EXPECT_EQ(link->count.now, 1) << "the counter goes round";
}

TEST_F(LongReplies, WhatIsNoWholeReplyAnswersNothing) {
  link->send_SpinSettle_Req();
  receive(5, {0, 1, 2});
  receive(77, {});
  receive(11, {0, 7});
  receive(11, {0, 7, 99});
  EXPECT_FALSE(link->isAnswered());
  link->send_Spin_Req(68, 2);
  receive(10, {0, 8, 0, 0, 0, 0});
  // A whole settle reply, but a spin is what the client waits for.
  receive(11, {0, 9, 0});
  EXPECT_FALSE(link->isAnswered());
  log::written.clear();
}

TEST_F(LongReplies, RequestsBeginWithTheCounter) {
  link->count.now = 258;
  link->send_Spin_Req(68, 2);
  link->Send_JpSpinReq(3);
  link->Send_CheatReq(9);
  using namespace std::string_literals;
  ASSERT_EQ(sent.size(), 3u);
  // A frame is the type, two bytes of length and the numbers, low byte first: 258 is 02 01 00 00,
  // and three numbers make a length of 12. The s suffix keeps the zero bytes in the string.
  EXPECT_EQ(sent[0], "\x0a\x0c\0\x02\x01\0\0\x44\0\0\0\x02\0\0\0"s);
  EXPECT_EQ(sent[1], "\x1e\x08\0\x02\x01\0\0\x03\0\0\0"s);
  // The cheat request is the exception: its 4 bytes are the 9 alone, without a counter.
  EXPECT_EQ(sent[2], "\x64\x04\0\x09\0\0\0"s);
}

}  // namespace
