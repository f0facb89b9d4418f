/*
 * Checks how replies made of plain numbers end up in the game data and the callbacks, and which
 * bytes the requests are framed as. The GravonaReplies tests feed commands to a link that holds
 * the slot's client, or catch what goes to the command sender. Reader and game data are singletons
 * shared by the tests, so a test sets the callbacks and values it depends on. The cheat test
 * drives the whole slot instead.
 */
#include <gtest/gtest.h>

#include "app/version.h"
#include "engine/core/world.h"
#include "engine/scene/scene.h"
#include "engine/test/driver.h"
#include "framework/game/core/cmd_sender.h"
#include "games/slots/gravona/client.h"
#include "games/slots/gravona/recv.h"
#include "games/slots/gravona/rules/game_data.h"
#include "games/slots/gravona/send.h"
#include "net/wire/command.h"

namespace {

using Va2::Common::Command;

// The slot with a session: replies and requests carry the counter.
struct GravonaReplies : testing::Test {
  GV_Recv& recv = GV_Recv::Instance();
  GV_GameData& d = GV_GameData::Instance();
  int calls = 0;
  Callback<void()> count = [this] { ++calls; };
  Ref<GameLink> link;
  GravonaReplies() {
    pX_cmdSender::Instance().Release();
    link = scene::create("Link").add<Gravona::GV_Client>();
    link->count.begin(1, 10000);
  }
  ~GravonaReplies() override { world::clear(); }
  void receive(int type, std::vector<int32_t> numbers) {
    Command cmd(type);
    for (const int32_t n : numbers) cmd.WriteInt32(n);
    // Writing leaves the position behind the last number; the link has to read from the first.
    cmd.ResetContentPosition();
    link->receive(cmd);
  }
};

TEST_F(GravonaReplies, AReplyIsReadAndItsCounterTakenOver) {
  recv.cbSpinSettleAck = recv.cbChargeFailedAck = recv.cbJpSpinAck = count;
  receive(11, {0, 7, 6});
  EXPECT_EQ(d.m_iNextStatus, 6);
  receive(6, {0, 8, 1, 68, 2, 136, 90});
  EXPECT_EQ(d.m_iTotalBet, 136);
  EXPECT_EQ(d.m_iCurCredit, 90);
  // The second number of a reply is its counter. After 9999 the link goes on with 1, since the
  // range begun with (1, 10000) leaves 10000 out.
  receive(30, {0, 9999, 5, 3, 4000, 200, 9, 6, 3, 0, 3, 3});
  EXPECT_EQ(d.m_iJpWin, 4000);
  EXPECT_EQ(d.m_iCoin4, 3);
  EXPECT_EQ(d.m_iJpWinType, 3);
  EXPECT_EQ(calls, 3);
  EXPECT_EQ(link->count.now, 1) << "the counter goes round";
}

TEST_F(GravonaReplies, WhatIsNoWholeReplyCallsNobody) {
  recv.cbSpinSettleAck = recv.cbSpinAck = count;
  receive(5, {0, 1, 2});
  receive(77, {});
  log::written.clear();
  // A reply 11 is accepted above as {0, 7, 6}. Here the status is absent, then 99, and neither may
  // reach the callback.
  receive(11, {0, 7});
  receive(11, {0, 7, 99});
  receive(10, {0, 8, 0, 0, 0, 0});
  EXPECT_EQ(calls, 0);
}

TEST_F(GravonaReplies, RequestsBeginWithTheCounter) {
  std::vector<std::string> sent;
  pX_cmdSender::Instance().setSendConnectFunc([&sent](Command& cmd) { sent.push_back(cmd.Frame(false)); });
  // 258 is 0x0102, so the counter shows as the bytes 02 01 00 00, lowest first. Both requests
  // carry it: sending does not advance it.
  link->count.now = 258;
  d.m_iJpSelect = 3;
  GV_Send::send_Spin_Req(68, 2);
  GV_Send::Send_JpSpinReq();
  GV_Send::Send_CheatReq(9);
  using namespace std::string_literals;
  ASSERT_EQ(sent.size(), 3u);
  EXPECT_EQ(sent[0], "\x0a\x0c\0\x02\x01\0\0\x44\0\0\0\x02\0\0\0"s);
  EXPECT_EQ(sent[1], "\x1e\x08\0\x02\x01\0\0\x03\0\0\0"s);
  EXPECT_EQ(sent[2], "\x64\x04\0\x09\0\0\0"s);
}

TEST(GravonaCheats, ATesterChoosesTheNextResult) {
  plexaslib::VersionEx::IS_RELEASE_VERSION = false;
  Driver d("gravona");
  int asked = -1;
  d.step();
  pX_cmdSender::Instance().setSendFunc(
      {}, [&asked](Command& cmd) { asked = cmd.type() == 100 ? cmd.contentData()[0] : -1; });
  d.tap("CheatPanel/CheatBtn");
  const auto entries = scene::find("CheatPanel/CheatBtn/MenuBg/List/Entries")->children();
  EXPECT_EQ(entries.at(10)->first<Label>()->text, "Scatter 3");
  // The entry at index 10 asks for item 9. A cheat request has no counter in front, so the first
  // content byte is the item itself.
  entries.at(10)->get<Button>()->click();
  EXPECT_EQ(asked, 9);
}

}  // namespace
