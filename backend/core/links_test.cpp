/*
 * Plays clients against the server's links on a clock that the tests move by hand. A test gives
 * rules, faults and pushes to the server through its control object, then speaks as one or more
 * peers. It judges by the frames that come back, the journal's entries and whether a connection
 * still stands. Work that is due later shows up only after Peer::now has been moved on.
 */
#include <gtest/gtest.h>

#include "crypt.h"
#include "peer.h"

namespace backend {
namespace {

class Links : public testing::Test {
 protected:
  // The clock is static, so the time one test ended with would otherwise carry over into the next.
  Links() { Peer::now = 0; }

  // Reads off both answers to the entry, 23 and 60, so that what a test reads next is its own. A
  // failed ASSERT leaves only this helper, and the calling test goes on.
  void enterBase(Peer& base) {
    ASSERT_EQ(base.login(16), 1);
    base.send(22, Writer().narrow("DideduRorev").u16(2).u16(513).u32(0).bytes);
    ASSERT_EQ(base.next().type, 23);
    ASSERT_EQ(base.next().type, 60);
  }

  Control server;
};

}  // namespace

TEST_F(Links, LeadFromTheFirstLoginToAGame) {
  server.tell("host 3233 PX_Test 99_Test Test Slot PX_Test_01");
  server.tell("rule PX_Test join 0 00000000");
  server.tell("rule PX_Test 10 11 0a0b");

  Peer first(server, server.l1);
  ASSERT_EQ(first.login(1), 1);
  Frame f = first.next();
  ASSERT_EQ(f.type, 15);
  Reader central(f.content);
  EXPECT_EQ(central.fixed(32), "Wynmarch2");
  EXPECT_EQ(central.fixed(16), "127.0.0.1");
  EXPECT_EQ(central.i32(), server.login);
  ASSERT_EQ(first.next().type, 16);
  first.send(11, Writer().u32(1).fixed("", 68).bytes);
  EXPECT_EQ(hex(first.next().content), "01000000");
  first.send(12);
  EXPECT_FALSE(first.isOpen());

  Peer login(server, server.login);
  // The first login was answered with a new key, and the next link is opened with it; the base
  // server gets its key the same way.
  login.key = first.key;
  ASSERT_EQ(login.login(16, ""), 1);
  login.send(17, Writer().u32(-1).narrow("DideduRorev").bytes);
  f = login.next();
  ASSERT_EQ(f.type, 17);
  Reader permit(f.content);
  EXPECT_EQ(permit.u8(), 0);
  EXPECT_EQ(permit.narrow(), "127.0.0.1");
  EXPECT_EQ(permit.u16(), server.base);

  Peer base(server, server.base);
  base.key = login.key;
  ASSERT_EQ(base.login(16, ""), 1);
  // Type 0 means that no frame came. Logging in to the base server is not enough: message 22 is
  // what makes the login link send 20 and close.
  EXPECT_EQ(login.next().type, 0) << "let go before the player has arrived";
  base.send(22, Writer().narrow("DideduRorev").u16(2).u16(513).u32(0).bytes);
  f = base.next();
  ASSERT_EQ(f.type, 23);
  EXPECT_EQ(hex(f.content).substr(0, 28), "040064656d6f0400640065006d00");
  EXPECT_EQ(f.content.size(), 66u);
  EXPECT_EQ(login.next().type, 20);
  EXPECT_FALSE(login.isOpen());

  base.send(17, Writer().narrow("PX_Test").bytes);
  f = base.next(17);
  Reader themes(f.content);
  EXPECT_EQ(themes.u32(), 1u);
  EXPECT_EQ(themes.u8(), 1);
  ASSERT_EQ(themes.u16(), 1);
  EXPECT_EQ(themes.narrow(), "PX_Test_01");

  base.send(18, Writer().narrow("PX_Test_01").u8(1).u8(3).u32(8).bytes);
  f = base.next();
  ASSERT_EQ(f.type, 18);
  EXPECT_EQ(hex(f.content).substr(0, 18), "00000000001151ed01");
  // The join rule sends this without being asked, behind the answer to 18: type 0, length 4 as
  // 0400, then the rule's four bytes.
  EXPECT_EQ(hex(base.next().content),
            "00000000"
            "00"
            "0400"
            "00000000");
  base.send(136, Wrapped{0, {10, "x"}}.write());
  // The second rule answers message 10 with type 11, here 0b, then length 2 as 0200 and its
  // content.
  EXPECT_EQ(hex(base.next().content),
            "00000000"
            "0b"
            "0200"
            "0a0b");
  EXPECT_EQ(server.journal("game<10").at(0).text, "78");

  base.send(19, Writer().u32(0).u8(62).bytes);
  f = base.next();
  ASSERT_EQ(f.type, 19);
  EXPECT_EQ(f.content[0], 0);
  base.send(21);
  EXPECT_FALSE(base.isOpen());
  EXPECT_EQ(server.count("error"), 0);
}

// Each refusal reaches the client as a verdict before the link closes. The last case claims minor
// version 16 where the first login wants 1, so it gets 9 without its password being looked at.
TEST_F(Links, RefuseWithAReason) {
  server.tell("account rogue secret 0 10");
  const struct {
    uint8_t minorVersion;
    const char *user, *password;
    int verdict;
  } cases[] = {
      {1, "nobody", "demo1", 2}, {1, "demo", "wrong", 5}, {1, "rogue", "secret", 10}, {16, "demo", "demo1", 9}};
  for (auto& c : cases) {
    SCOPED_TRACE(c.verdict);
    Peer first(server, server.l1);
    EXPECT_EQ(first.login(c.minorVersion, c.password, c.user), c.verdict);
    EXPECT_FALSE(first.isOpen());
  }
  for (auto& e : server.journal()) EXPECT_EQ(e.text.find("secret"), std::string::npos) << e.key;
}

TEST_F(Links, LetTheNewestLoginWin) {
  Peer old(server, server.base), young(server, server.base);
  enterBase(old);
  // Both peers log in as the same default user, so the second entry ends the first connection.
  enterBase(young);
  EXPECT_FALSE(old.isOpen());
  EXPECT_TRUE(young.isOpen());
}

// The talker is heard every five seconds and gets the server's keep-alive at 20, 40 and so on to
// 160, which makes eight. The sleeper is dropped at 140, the first check beyond 120 seconds of
// silence.
TEST_F(Links, KeepTimeWithTheDriver) {
  Peer talker(server, server.base), sleeper(server, server.l1);
  enterBase(talker);
  ASSERT_EQ(sleeper.login(1), 1);
  for (Peer::now = 5; Peer::now <= 160; Peer::now += 5) {
    talker.send(2, Writer().u32(0).bytes);
    ASSERT_TRUE(talker.isOpen()) << Peer::now;
  }
  EXPECT_EQ(server.count("base>2"), 8);
  EXPECT_FALSE(sleeper.isOpen());
}

TEST_F(Links, AnswerByRuleWhatTheyDoNotKnow) {
  server.tell("rule service27 5 6 aa");
  server.tell("rule base 46 46 bb");
  Peer base(server, server.base);
  enterBase(base);
  base.send(168, Wrapped{27, {5, ""}}.write());
  EXPECT_EQ(hex(base.next(160).content),
            "1b000000"
            "06"
            "0100"
            "aa");
  base.send(46);
  EXPECT_EQ(hex(base.next(46).content), "bb");
  server.push("service27", 7, "cc");
  EXPECT_EQ(hex(base.next(160).content),
            "1b000000"
            "07"
            "0100"
            "cc");
}

TEST_F(Links, GoWrongOnDemand) {
  // Here cut keeps three of the answer's eight content bytes, and patch sets the byte at offset 4
  // to ff.
  const struct {
    const char *act, *value;
    std::string wire;  // of the answer to a question about the player's tags, ten seconds later
  } cases[] = {
      {"drop", "", ""},
      {"close", "", ""},
      {"cut", "3", hex(pack({70, std::string(3, '\0')}))},
      {"type", "71", hex(pack({71, std::string(8, '\0')}))},
      {"content", "0102", hex(pack({70, "\1\2"}))},
      {"patch", "4:ff", hex(pack({70, unhex("00000000ff000000")}))},
      {"delay", "9.5", hex(pack({70, std::string(8, '\0')}))},
      {"silence", "9.5", hex(pack({70, std::string(8, '\0')}))},
      {"gap", "0.5", hex(pack({70, std::string(8, '\0')}))},
  };
  for (auto& [act, value, wire] : cases) {
    SCOPED_TRACE(act);
    Peer base(server, server.base);
    enterBase(base);
    server.fault("base>70", act, value);
    base.send(70);
    const bool isLate = std::string_view("delay silence gap").find(act) != std::string_view::npos;
    // The late acts must not show the whole answer yet. For the others it is complete already, and
    // for drop and close that means nothing at all.
    EXPECT_EQ(hex(base.arrived()) == wire, !isLate);
    Peer::now += 10;
    EXPECT_EQ(hex(base.arrived()), wire);
    EXPECT_EQ(base.isOpen(), std::string_view(act) != "close");
  }
}

TEST_F(Links, BringRawBytesBehindAFrameThatIsOnItsWay) {
  Peer base(server, server.base);
  enterBase(base);
  // The frame now leaves one byte each 0.1 seconds. Raw bytes that did not wait for its end would
  // land inside it.
  server.fault("base>30", "gap", "0.1");
  server.push("base", 30);
  server.tell("raw base 0102");
  Peer::now += 5;
  EXPECT_EQ(hex(base.arrived()), hex(pack({30, ""})) + "0102");
}

TEST_F(Links, AreSilentBothWaysAndThenBringEverythingAtOnce) {
  Peer base(server, server.base);
  enterBase(base);
  const std::string tags = pack({70, std::string(8, '\0')});
  server.tell("silence 10");
  server.push("base", 30);
  base.send(70);
  for (Peer::now = 1; Peer::now < 10; ++Peer::now) ASSERT_EQ(hex(base.arrived()), "");
  EXPECT_EQ(server.count("base<70"), 0);
  // The loop left the clock at 10, where the silence ends. Frame 30 was held back from the start,
  // so it comes ahead of the answer to 70, a question that had not even been read.
  EXPECT_EQ(hex(base.arrived()), hex(pack({30, ""}) + tags));
  // What arrived is gathered until it is cleared, and the next check expects nothing.
  base.arrived().clear();

  server.tell("delay 3");
  server.push("base", 30);
  Peer::now += 2;
  EXPECT_EQ(hex(base.arrived()), "");
  // The frame was due at 13, and clearing the delay at 12 brings it at once.
  server.tell("clear");
  EXPECT_EQ(hex(base.arrived()), hex(pack({30, ""})));
}

}  // namespace backend
