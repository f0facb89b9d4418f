#include <gtest/gtest.h>

#include "engine/scene/simulate.h"
#include "net/transport/line.h"
#include "net/transport/test_server.h"
#include "net/wire/hex.h"

namespace WbLegacy::Network {
namespace {

using Va2::Common::Command;

struct TransmitterTest : testing::Test {
  TestServer server;
  Transmitter link;
  std::string told;  // the events, a word each; commands by their type
  int commandsInPoll = 0, mostInPoll = 0;

  TransmitterTest() {
    eng::scene::sliceSecs = 1;
    link.OnConnectEvent.add([this] { told += "connect "; });
    link.OnReadyEvent.add([this] { told += "ready "; });
    link.OnDisconnectEvent.add([this] { told += "disconnect "; });
    link.OnAccessDeniedEvent.add([this](PERMISSION_TYPE p) { told += "denied" + std::to_string(int(p)) + " "; });
    link.OnCommandEvent.add([this](Command& c) {
      told += std::to_string(c.type()) + " ";
      mostInPoll = std::max(mostInPoll, ++commandsInPoll);
    });
    link.SetRemoteAddress(server.endpoint);
    link.loginPermissionData.userName = "demo";
    link.loginPermissionData.password = "demo1";
  }
  bool until(const std::function<bool()>& done, double frameSecs = 0.001) {
    return server.until([this] {
      commandsInPoll = 0;
      link.MainProcess();
    }, done, frameSecs);
  }
  bool untilTold(std::string_view what) {
    return until([&] { return told == what; });
  }
  void getReady() {
    ASSERT_EQ(link.Connect({.isEncrypt = true, .minorVersion = 1}), QebStatus::QEB_SUCCESS);
    ASSERT_TRUE(until([&] { return server.got.size() == 1; }));
    server.allow(PERMISSION_TYPE::OK, 77);
    ASSERT_TRUE(until([&] { return server.got.size() == 2; }));
    ASSERT_EQ(std::exchange(told, ""), "connect ready ");
  }
};

}  // namespace

TEST_F(TransmitterTest, ShakesHands) {
  getReady();
  const std::string zeros(34, '0');
  EXPECT_EQ(hex(server.raw).substr(0, 106), "013200ef009c9b9391" + zeros + "9c9b9391cf" + std::string(42, '0') + "ff");
  EXPECT_EQ(server.got[1].type(), 4);
  const auto ready = server.got[1].ReadObject<Protocols::LoginPermissionData>();
  EXPECT_EQ(ready.checkkey, 77u) << "the server's own record comes back to it";
  EXPECT_EQ(ready.permission, PERMISSION_TYPE::OK);
  EXPECT_EQ(link.id, 77u);

  EXPECT_TRUE(link.SendCommand(Command(60, 5)));
  EXPECT_TRUE(until([&] { return server.got.size() == 3; }));
  EXPECT_EQ(server.got[2].ReadInt32(), 5);

  link.Disconnect();
  EXPECT_TRUE(untilTold("disconnect "));
  EXPECT_TRUE(link.isClosed());
  EXPECT_FALSE(link.SendCommand(Command(60)));
}

TEST_F(TransmitterTest, FramesArriveWholeHoweverTheyAreCut) {
  getReady();
  for (const char byte : Command(30, 1).Frame(true)) {
    server.send(std::string_view(&byte, 1));
    until([n = 0]() mutable { return ++n > 2; });
  }
  EXPECT_TRUE(untilTold("30 "));

  std::string all;
  for (int type = 31; type < 38; ++type) all += Command(type, type).Frame(true);
  server.send(all);
  EXPECT_TRUE(untilTold("30 31 32 33 34 35 36 37 "));
  EXPECT_EQ(mostInPoll, 7) << "what has waited is read at once";

  server.send(Command(2).Frame(true) + Command(40).Frame(true) + Command(41, 1).Frame(true).substr(0, 5));
  server.hangUp();
  EXPECT_TRUE(untilTold("30 31 32 33 34 35 36 37 40 disconnect ")) << "what had arrived whole comes before the end";
}

TEST_F(TransmitterTest, ARefusalAndABrokenStreamEndTheConnection) {
  link.Connect({.isEncrypt = true, .minorVersion = 1});
  ASSERT_TRUE(until([&] { return server.got.size() == 1; }));
  server.send(Command(2));
  server.allow(PERMISSION_TYPE::VERSION_FAILED, 0);
  EXPECT_TRUE(untilTold("denied9 disconnect "));

  for (const char* header : {"\x20\x09\x08", "\x20\xFF\xFF"}) {  // 2,057 and 65,535 bytes to come
    told.clear();
    server.hangUp();
    server.got.clear();
    getReady();
    server.send(std::string(header, 3));
    EXPECT_TRUE(untilTold("disconnect "));
  }
}

TEST_F(TransmitterTest, AQuietServerIsLeftAndAliveSignsGoOut) {
  getReady();
  const auto seconds = [&](int n) { until([&] { return --n < 0; }, 1); };
  seconds(54);
  server.send(Command(2));
  seconds(110);
  EXPECT_TRUE(link.isReady()) << "a command keeps the link for two minutes more";
  const size_t signs = server.got.size() - 2;
  EXPECT_NEAR(double(signs), 164 / 5., 2);
  for (size_t i = 2; i < server.got.size(); ++i) EXPECT_EQ(server.got[i].type(), 2);
  seconds(15);
  EXPECT_EQ(told, "disconnect ");
}

TEST_F(TransmitterTest, ALoginMayTakeItsTimeWhileTheServersCanBeReached) {
  link.Connect({.isEncrypt = true, .minorVersion = 1});
  until([n = 50]() mutable { return Line::reached(), --n < 0; }, 1);
  server.allow(PERMISSION_TYPE::OK, 77);
  EXPECT_TRUE(until([&] { return link.isReady(); }));
}

TEST_F(TransmitterTest, AConnectionThatNobodyAnswersFailsWhileFramesGoOn) {
  TestServer deaf;  // its queue is full after two callers, and the third gets no answer
  eng::Socket callers[] = {eng::Socket::tcp("127.0.0.1", deaf.endpoint.port),
                           eng::Socket::tcp("127.0.0.1", deaf.endpoint.port)};
  ASSERT_TRUE(
      until([&] { return callers[0].state() == eng::Socket::Open && callers[1].state() == eng::Socket::Open; }));
  link.SetRemoteAddress(deaf.endpoint);
  EXPECT_EQ(link.Connect({.isEncrypt = true, .timeoutms = 3000}), QebStatus::QEB_SUCCESS);
  int frames = 0;
  EXPECT_TRUE(until([&] { return ++frames, !told.empty(); }, 0.1));
  EXPECT_EQ(told, "disconnect ");
  EXPECT_GT(frames, 25);
  EXPECT_LT(frames, 40);

  link.loginPermissionData.userName = std::string(22, 'x');
  EXPECT_EQ(link.Connect({}), QebStatus::QEB_FAILED) << "no field holds such a name";
  EXPECT_TRUE(link.isClosed());
}

TEST_F(TransmitterTest, AHandlerMayThrowOrDestroyTheTransmitter) {
  getReady();
  link.OnCommandEvent.add([](Command&) { throw eng::Error("a handler's fault"); });
  server.send(Command(50).Frame(true) + Command(51).Frame(true));
  EXPECT_TRUE(untilTold("50 disconnect "));

  auto own = std::make_unique<Transmitter>();
  own->SetRemoteAddress({"127.0.0.1", 1});
  own->OnDisconnectEvent.add([&] { own.reset(); });
  own->Connect({});
  EXPECT_TRUE(server.until([&] {
    if (own) own->MainProcess();
  }, [&] { return !own; }));
}

}  // namespace WbLegacy::Network
