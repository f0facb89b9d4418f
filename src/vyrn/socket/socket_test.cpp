/*
 * Tests the table connection from the player's side: opening and failing, framing, finding
 * addresses, and the socket system on top. TableHall logs a player in and gathers what the
 * handlers report as words in told, so that the order of events can be compared with one string.
 * The platform's test server plays the other side, with answers set by tell() and disturbed by
 * fault(); Peer and ScriptedTable replace it where a test needs control of the bytes. Errors that
 * a case puts in the log are announced with expect() before the step that causes them.
 */
#include <gtest/gtest.h>

#include "engine/service/crypto.h"
#include "engine/service/device.h"
#include "engine/service/peer_test.h"
#include "vyrn/base/vyrn_debug.h"
#include "vyrn/http/platform_test.h"
#include "vyrn/socket/socket_system.h"

namespace Vyrn {

using Lib::SocketProtocalVersion;

namespace {

using SocketClient = VyrnSocketClient;

// A player who is logged in, and what a connection told, in words.
struct TableHall : PlatformHall {
  std::string told;
  SocketClient::Handlers handlers{
      .onOpen = [this](SocketClient::Client c) { told += c ? "open; " : "not open; "; },
      .onMsg = [this](SocketClient::Client,
                      const Json& m) { told += "msg " + m["ret"].text() + m["cmd"].text() + "; "; },
      .onClose = [this] { told += "closed; "; },
  };
  // The command's name and then its errorCode: a join whose connection ended reads "join -1; ".
  SocketClient::CallBackSocketWithError answer = [this](const SocketClient::Outcome& o) {
    told += o.cmd_json["cmd"].text() + " " + std::to_string(o.errorCode) + "; ";
  };

  TableHall() { login(); }
  int portOfTables(SocketClient& client) {
    int port = 0;
    client.getConnectInfo([&](const SocketClient::ConnectInfo& info) { port = info.port; });
    // A failed answer leaves port at 0 too, so the wait then runs to its limit and 0 is returned.
    until([&] { return port != 0; });
    return port;
  }
  bool hears(const std::string& part, double limit = 10) {
    return until([&] { return told.find(part) != std::string::npos; }, limit);
  }
};

// Base64 has no zero byte, so one can mark the end of a message.
std::string frameOf(const std::string& json) { return crypto::base64(json) + '\0'; }

Json readFrame(int fd) {
  // The length is given because "\0" taken as a C string would be empty.
  std::string text = Peer::readTo(fd, std::string_view("\0", 1));
  if (text.empty()) return {};
  text.pop_back();
  return Json::parse(crypto::fromBase64(text));
}

// A table server that lets everybody in and then does what the test wants.
struct ScriptedTable : Peer {
  explicit ScriptedTable(std::function<void(int)> play)
      : Peer([play](int fd) {
          // The first frame is the client's auth, and the reply gives its sn back. A script
          // therefore starts at the first command after the login.
          write(fd, frameOf(Json::object().set("ret", "auth").set("sn", readFrame(fd)["sn"]).write()));
          play(fd);
        }) {}
};

}  // namespace

TEST(VyrnSocketClient, SitsDownAtATableOverEachWay) {
  TableHall d;
  for (const bool isWebSocket : {false, true}) {
    for (const auto version : {SocketProtocalVersion::ver1, SocketProtocalVersion::ver2}) {
      d.told.clear();
      SocketClient client(d.client, {.isWebSocket = isWebSocket, .iProtocalVersion = version});
      Json seat;
      client.tableFastJoin({.onConnected =
                                [&](SocketClient::Client c, const Json& reply) {
        if (c) seat = reply;
      },
                            .onMsg = d.handlers.onMsg,
                            .onClose = d.handlers.onClose,
                            .join_exdata = "座位 😀"},
                           "poker");
      ASSERT_TRUE(d.until([&] { return seat.has("ret"); }));
      // This onConnected writes nothing to told, hence no "open"; the replies to auth and any
      // reach onMsg as well.
      EXPECT_EQ(d.told, "msg auth; msg any; ");
      // Long enough for one alive message and its reply; a second would break the exact comparison
      // below.
      d.run(3);
      EXPECT_GT(client.lastAliveTimestamp(), 0);
      // Still unanswered when the socket closes, so its callback gets -1, after onClose.
      client.tableJoin("t1", d.answer);
      client.closeSocket();
      EXPECT_TRUE(d.hears("join -1"));
      EXPECT_EQ(d.told, "msg auth; msg any; msg alive; closed; join -1; ");
      // After closeSocket() a new try is refused within the call itself, and a command then gets
      // -2, not the -1 of one that lost its connection.
      client.tryConnect("127.0.0.1", 1, false, d.handlers);
      client.sendCmd("late", {}, "", d.answer);
      EXPECT_TRUE(d.told.ends_with("not open; late -2; "));
    }
  }
  const auto asked = d.server.journal("table<any");
  ASSERT_EQ(asked.size(), 4u);
  const Json any = Json::parse(asked[0].text);
  EXPECT_EQ(any["data"].write() + any["sys"].text(), R"({"type":"poker","exdata":"座位 😀"}table)");
  // Above 2^53 a double can't hold every whole number, so sn has to stay an integer all the way.
  EXPECT_GT(any["sn"].whole(), int64_t(1) << 53);
  // Bits 10 to 19 of sn hold the player's id modulo 1024: an id of 1030 gives 6.
  EXPECT_EQ(any["sn"].whole() / 1024 % 1024, std::stoi(d.client.VyrnId()) % 1024);
}

TEST(VyrnSocketClient, TellsOnceHowOpeningFailed) {
  struct {
    const char *name, *fault, *value, *expected, *logged;
    bool isWebSocket = false;
  } const cases[] = {
      {"refused", "body", R"({"status":5})", "not open; msg auth; closed; ", "auth failed status:5"},
      {"unanswered", "drop", "", "msg alive; not open; closed; ", "auth failed errorCode:-1"},
      {"unclear", "body", R"({"status":"x"})", "not open; msg auth; closed; ", "_callback_onAuth"},
      {"cut off", "close", "", "not open; closed; ", ""},
      {"cut off", "close", "", "not open; closed; ", "", true},
  };
  TableHall d;
  for (const auto& c : cases) {
    d.told.clear();
    SocketClient client(d.client, {.isWebSocket = c.isWebSocket});
    const int port = d.portOfTables(client);
    d.server.fault("table>auth", c.fault, c.value);
    if (*c.logged) d.expect(c.logged);
    // The cut off cases leave logged empty and log the same as an unanswered auth.
    if (std::string(c.fault) == "close") d.expect("auth failed errorCode:-1");
    client.tryConnect("127.0.0.1", port, false, d.handlers);
    // A second try while the first is under way gets no client and leaves the first alone.
    client.tryConnect("127.0.0.1", port, false, {.onOpen = [&](SocketClient::Client second) { EXPECT_FALSE(second); }});
    EXPECT_TRUE(d.hears("closed")) << c.name;
    // Runs on after the end, so that a handler called twice would show in told.
    d.run(4);
    EXPECT_EQ(d.told, c.expected) << c.name;
  }

  // The Peer is gone once its port is read, so nobody listens there.
  const auto closedPort = [] { return Peer([](int) {}).port; };
  // Takes the connection but leaves the WebSocket's handshake unanswered, which leads to the
  // timeout.
  const Peer silent([](int fd) { Peer::readTo(fd, "never"); });
  for (const bool isWebSocket : {false, true}) {
    d.told.clear();
    SocketClient client(d.client, {.isWebSocket = isWebSocket});
    if (!isWebSocket) d.expect("BeginConnect");
    d.expect("connect failed");
    client.tryConnect("127.0.0.1", isWebSocket ? silent.port : closedPort(), false, d.handlers);
    d.run(4);
    EXPECT_EQ(d.told, "not open; closed; ");
  }

  d.told.clear();
  SocketClient lost(d.client, {});
  // One error for each of the three tries in findHost().
  for (int attempt = 0; attempt < 3; ++attempt) d.expect("ReceiveMessage.GetHostAddresses");
  d.expect("connect failed");
  lost.tryConnect("nowhere.invalid", 1, false, d.handlers);
  EXPECT_TRUE(d.hears("not open; closed; "));

  d.told.clear();
  VyrnClient stranger;
  d.expect("VyrnId or VyrnToken is empty");
  // Refused before a connection is begun, so no "closed" follows.
  SocketClient(stranger, {}).tryConnect("127.0.0.1", 1, false, d.handlers);
  d.run(1);
  EXPECT_EQ(d.told, "not open; ");
}

TEST(VyrnSocketClient, GivesAFrameItsShareOfMessages) {
  TableHall d;
  const ScriptedTable table([](int fd) {
    Peer::write(fd,
                frameOf(R"({"cmd":"a"})") + frameOf("no JSON") + frameOf(R"({"cmd":"b"})") + frameOf(R"({"cmd":"c"})"));
    Peer::readTo(fd, "never");
  });
  std::vector<int64_t> frames;
  SocketClient client(d.client, {.timeoutMS = 0, .aliveTimeoutMS = 0, .iPackagePerFrame = 1});
  d.expect("_onMsg");
  client.tryConnect("127.0.0.1", table.port, false, {.onMsg = [&] { frames.push_back(Clock::frame()); }});
  ASSERT_TRUE(d.until([&] { return frames.size() == 4; }));
  // frames holds auth, a, b and c. At one message a frame, a in frame 10 puts b in 11 and c in 12.
  // The text that is no JSON comes between a and b and uses up no share, or the difference would
  // be 3.
  EXPECT_EQ(frames[3] - frames[1], 2);
}

TEST(VyrnSocketClient, ACommandHearsOfTheEndWhenItsReplyIsLostWithIt) {
  TableHall d;
  const ScriptedTable table([](int fd) {
    const Json bet = readFrame(fd);
    // The script ends with this reply, so raise stays unanswered and the connection closes right
    // behind the answer to bet.
    Peer::write(fd, frameOf(Json::object().set("ret", "bet").set("sn", bet["sn"]).write()));
  });
  SocketClient client(d.client, {.timeoutMS = 0, .aliveTimeoutMS = 0});
  d.handlers.onOpen = [&](SocketClient::Client c) {
    c->sendCmd("bet", {}, "", d.answer);
    c->sendCmd("raise", {}, "", d.answer);
  };
  client.tryConnect("127.0.0.1", table.port, false, d.handlers);
  ASSERT_TRUE(d.hears("raise"));
  // It depends on timing whether the reply or the end is noticed first. Both orders are right as
  // long as each command hears once: bet gets 0 or -1, raise gets -1.
  EXPECT_TRUE(d.told == "msg auth; closed; bet -1; raise -1; " ||
              d.told == "msg auth; bet 0; msg bet; closed; raise -1; ")
      << d.told;
}

TEST(TableDiscovery, ChoosesTheAddressForItsConnection) {
  // expected reads status, ip:port and msg; success has an empty msg, hence the space at its end.
  // In the third case ::1:4 is cut at its last colon into ::1 and 4. In the fourth ws6url is
  // passed over because isIp6 is off, which leaves url.
  struct {
    const char *answer, *expected;
    bool isWebSocket = true, isIp6 = false;
  } const cases[] = {
      {R"("url":"a:1","surl":"b:2","wsurl":"c:3")", "0 a:1 ", false},
      {R"("url":"a:1","surl":"b:2","wsurl":"c:3")", "0 c:3 "},
      {R"("url":"a:1","wsurl":"c:3","ws6url":"::1:4","wss6url":"e:5")", "0 ::1:4 ", true, true},
      {R"("url":"a:1","ws6url":"d:4")", "0 a:1 "},
      {R"("url":":1")", "-2 :0 url parse error"},
      {R"("url":"a:1","surl":"b")", "-3 :0 surl parse error"},
      {R"("url":"a:1","wsurl":"c")", "-4 :0 wsurl parse error"},
      {R"("url":"a:x")", "-1 :0 no number: x", false},
      {R"("url":"a:65536")", "-1 :0 no port: 65536", false},
      {R"("status":9,"msg":"full")", "9 :0 full"},
  };
  TableHall d;
  for (const auto& c : cases) {
    d.server.tell(std::string("platform table/connect {") + c.answer + "}");
    SocketClient client(d.client, {.isWebSocket = c.isWebSocket, .bIsIPV6 = c.isIp6});
    // A bad port is thrown and logged; a missing colon or a status from the server comes back as a
    // plain result.
    if (std::string(c.expected).starts_with("-1")) d.expect("onConnectInfo");
    std::string got;
    client.getConnectInfo([&](const SocketClient::ConnectInfo& info) {
      got = std::to_string(info.status) + " " + info.ip + ":" + std::to_string(info.port) + " " + info.msg;
    });
    EXPECT_TRUE(d.until([&] { return !got.empty(); }));
    EXPECT_EQ(got, c.expected);
  }
}

TEST(TableDiscovery, ListsTables) {
  TableHall d;
  SocketClient client(d.client, {.isWebSocket = true});
  const auto list = [&](const char* tables) {
    d.server.tell(std::string(R"(platform table/tables {"tables":)") + tables + "}");
    std::string got;
    client.getTablesList([&](const SocketClient::TablesList& answer) {
      got = std::to_string(answer.status) + answer.msg;
      for (const auto& t : answer.tables)
        got += " " + t.tableID + "@" + t.ip + ":" + std::to_string(t.port) + "/" + std::to_string(t.players);
    }, 10, 0);
    d.until([&] { return !got.empty(); });
    return got;
  };
  // "b" has no colon, [7] no text, and 7 is no list, so these are skipped. The last entry has its
  // wsurl in place 5, so a WebSocket goes to w:6, while the id t3 still comes from the url. The
  // number of players may be text.
  EXPECT_EQ(list(R"([["a:1/t1",2],["b",1],[7],7,["c:3/t3","4","s:5",null,null,"w:6"]])"), "0 t1@a:1/2 t3@w:6/4");
  d.expect("_onTablesList");
  // One url without its /id spoils the whole list: t1 is not kept either.
  EXPECT_EQ(list(R"([["a:1/t1",2],["b:2",1]])"), "-1a table without its number: b:2");
  VyrnClient stranger;
  EXPECT_THROW(SocketClient(stranger, {}).getTableInfo({}, "t1"), VyrnException);
}

TEST(TableDiscovery, AFastJoinTellsOfEveryFailure) {
  TableHall d;
  std::string got;
  const SocketClient::FastJoin join{.onConnected = [&](SocketClient::Client c, const Json& answer) {
    got = (c ? "seated " : "failed ") + answer.write();
  }};
  const auto result = [&](SocketClient& client) {
    got.clear();
    client.tableFastJoin(join);
    d.until([&] { return !got.empty(); });
    return got;
  };
  SocketClient client(d.client, {});
  const int port = d.portOfTables(client);
  // Here the connection succeeds and the seat is refused, so the answer is the table's reply to
  // any. In the last case the platform refuses and no connection is tried.
  d.server.fault("table>any", "body", R"({"status":3})");
  EXPECT_NE(result(client).find(R"("data":{"status":3})"), std::string::npos);
  EXPECT_TRUE(result(client).starts_with("seated")) << "the same object may try again";

  d.server.tell(R"(platform table/connect {"url":"10.0.0.1:7"})");
  SocketClient mapped(d.client, {.dictIPMap = {{{"10.0.0.1", 7}, {"127.0.0.1", port}}}});
  EXPECT_TRUE(result(mapped).starts_with("seated"));
  d.server.tell(R"(platform table/connect {"status":5})");
  SocketClient third(d.client, {});
  EXPECT_EQ(result(third), R"(failed {"status":5,"cmd_status":5})");
}

TEST(VyrnSocketSystem, SendsByItsIdAndTakesMessagesByName) {
  TableHall d;
  SocketClient client(d.client, {});
  VyrnBaseSocketSystem system(client, "table");
  const int port = d.portOfTables(client);
  bool isOpen = false;
  client.tryConnect("127.0.0.1", port, false, {.onOpen = [&](SocketClient::Client c) { isOpen = bool(c); }});
  ASSERT_TRUE(d.until([&] { return isOpen; }));
  system.sendCmd("new", {}, d.answer);
  ASSERT_TRUE(d.hears("new 0"));
  // The {} passed as data has no kind and goes out as an empty object.
  EXPECT_TRUE(d.server.journal("table<new").at(0).text.ends_with(R"("data":{},"sys":"table"})"));

  system.registerOnMsg("deal", [&](const Json& data) { d.told = "dealt " + data.write(); });
  system.SendMessage(Json::object().set("cmd", "other"));
  system.SendMessage(Json::object().set("cmd", "deal"));
  EXPECT_EQ(d.told, "dealt {}");

  Thing here;
  VyrnBaseSocketSystem::OnNetworkErrorEvent.add(
      {&here, [&](ResultStatus status, const std::string& id, const std::string& name, const Json&) {
    d.told = id + "/" + name + " " + std::string(enumName(status));
  }});
  device().network = Device::Offline;
  system.sendCmd("new", {}, d.answer);
  // Nothing from the answer callback: offline, the event takes its place.
  EXPECT_EQ(d.told, "table/new NetworkError");
}

}  // namespace Vyrn
