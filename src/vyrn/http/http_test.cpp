#include <gtest/gtest.h>

#include <atomic>

#include "engine/core/world.h"
#include "engine/service/crypto.h"
#include "engine/service/peer_test.h"
#include "engine/service/store.h"
#include "vyrn/base/vyrn_debug.h"
#include "vyrn/http/connection_quality.h"
#include "vyrn/http/envelope.h"
#include "vyrn/http/platform_test.h"

namespace Vyrn {

TEST(VyrnEnvelope, HasTheBytesThatThePlatformReads) {
  const std::string data = "eyJhIjoxfQ==";
  EXPECT_EQ(buildVyrnSign("test-key", data), "a7b47113f046793fc55b04d810f839fa5ffc9547");
  const std::string body = encodeRequest("test-key", Json::object().set("a", 1));
  std::string narrow;
  for (size_t i = 0; i < body.size(); i += 2) {
    narrow += body[i];
    ASSERT_EQ(body[i + 1], '\0');
  }
  EXPECT_EQ(crypto::fromBase64(narrow),
            R"({"vyrn_sign":"a7b47113f046793fc55b04d810f839fa5ffc9547","vyrn_data":")" + data + R"("})");
  EXPECT_THROW(encodeRequest("", {}), VyrnException);
  EXPECT_EQ(decodeRequest(data)["a"].whole(), 1);
  try {
    decodeRequest("c2VjcmV0LXRva2Vu");  // secret-token
    ADD_FAILURE();
  } catch (const VyrnException& e) {
    EXPECT_EQ(std::string(e.what()).find("secret"), std::string::npos) << e.what();
  }
}

TEST(VyrnClient, LogsInAndSendsCommands) {
  PlatformHall d;
  EXPECT_EQ(d.client.NetworkStatus(), 255);
  EXPECT_THROW(d.client.SendCmd("Lobby", "GET_ASSET", {}, d.hear), VyrnException);
  Json local = Json::object().set("mine", 7).set("auth", Json::object().set("lang", "en"));
  d.client.VyrnLogin(d.hear, d.url, "qeb", "demo", "t1", 5, local);
  ASSERT_TRUE(d.answered());
  EXPECT_EQ(summary(d.replies[0]), "auth Ok");
  EXPECT_EQ(d.replies[0].sn, "3");
  EXPECT_EQ(d.replies[0].extraLocalData.write(), R"({"mine":7,"auth":null})");
  EXPECT_EQ(d.client.NetworkStatus(), 0);
  EXPECT_EQ(d.server.journal("http</platform/").at(0).text, "GET sn=1 ");
  EXPECT_NE(d.asked(1).find(R"("vyrn_sn":"3","extra_data":{"lang":"en","OpenID":"demo"}})"), std::string::npos)
      << d.asked(1);

  d.client.SendCmd("Lobby", "ENTER_VYRN_GAME", {}, d.hear, "77", 5, "back");
  ASSERT_TRUE(d.answered(2));
  EXPECT_EQ(summary(d.replies[1]), "command Ok");
  EXPECT_EQ(d.replies[1].vyrnData.write(), R"({"Code":0})");
  EXPECT_EQ(d.replies[1].sn + d.replies[1].extraLocalData.text(), "77back");

  VyrnClient other;
  other.clone(d.client);
  other.SendDrtCmd("uuid", "getid", {}, d.hear);
  ASSERT_TRUE(d.answered(3));
  EXPECT_EQ(summary(d.replies[2]), "drtcmd Ok");
  EXPECT_EQ(d.replies[2].vyrnData.text().size(), 16u);
  EXPECT_EQ(ConnectionQuality::getCMDcounts(), 5);

  other.SetDefaultCmdCallback("Lobby", "GET_ASSET", d.hear);
  other.SendCmd("Lobby", "GET_ASSET");
  EXPECT_THROW(other.SendCmd("Lobby", "ENTER_VYRN_GAME"), VyrnException);
  ASSERT_TRUE(d.answered(4));
  EXPECT_EQ(summary(d.replies[3]), "command Ok");
}

TEST(VyrnClient, ReportsEachFailureOnce) {
  struct {
    const char *fault, *value, *expected;
    bool isForHandler = false;  // where there is one
  } const cases[] = {
      {"drop", "", "command Timeout", true},
      {"body", "", "command InvalidToken", true},
      {"body", "no Base64", "command NetworkError"},
      {"status", "500", "command NetworkError"},
  };
  PlatformHall d;
  d.login();
  for (const bool hasHandler : {false, true}) {
    for (const auto& c : cases) {
      std::string told;
      if (hasHandler) d.client.SetCmdErrHandler([&](auto&, const VyrnReply& r) { told += "handler " + summary(r); });
      d.server.fault("http>/platform/command", c.fault, c.value);
      d.client.SendCmd("Lobby", "GET_ASSET", {}, [&](const VyrnReply& r) { told += summary(r); }, "", 2);
      ASSERT_TRUE(d.until([&] { return !told.empty(); })) << c.expected;
      d.run(3);
      EXPECT_EQ(told, (hasHandler && c.isForHandler ? "handler " : "") + std::string(c.expected));
    }
  }
  d.client.SendCmd("Lobby", "NO_SUCH", {}, d.hear, "", 2);
  ASSERT_TRUE(d.answered());
  EXPECT_EQ(d.replies[0].error, "HTTP 404");
}

TEST(VyrnClient, HangsUpOnACallThatIsGivenUp) {
  PlatformHall d;
  d.login();
  std::atomic<bool> isOver = false;
  Peer silent([&isOver](int fd) {
    while (!Peer::read(fd, 1).empty()) {
    }
    isOver = true;
  });
  VyrnClient other;
  other.clone(d.client, "http://127.0.0.1:" + std::to_string(silent.port));
  other.SendCmd("SlotGame", "spin", {}, d.hear, "", 2);
  ASSERT_TRUE(d.answered());
  EXPECT_EQ(summary(d.replies[0]), "command Timeout");
  EXPECT_TRUE(framesUntil([&] { return isOver.load(); }));
}

TEST(VyrnClient, KeepsThePlayerWithoutShowingTheSecrets) {
  struct Lines : Thing {
    std::string all;
  } lines;
  log::written.add({&lines, [&lines](log::Level, std::string_view s) { lines.all += s; }});
  PlatformHall d;
  d.client.GuestLogin(d.hear, d.url, 5);
  ASSERT_TRUE(d.answered());
  const Json account = Json::object().set("password", "open sesame").set("PurchaseToken", "sesame, too");
  d.client.SendCmd("Lobby", "GET_ASSET", Json::object().set("all", Json::list().add(account)), d.hear);
  ASSERT_TRUE(d.answered(2));
  EXPECT_EQ(d.client.FromId(), d.client.AutoId());
  EXPECT_EQ(d.client.FromToken(), d.client.InviteCode());
  EXPECT_FALSE(d.client.IsNewPlayer());
  settings::save();
  for (const std::string& secret : {d.client.VyrnToken(), d.client.InviteCode(), std::string("sesame")}) {
    EXPECT_EQ(lines.all.find(secret), std::string::npos);
    for (const std::string& file : files::list(""))
      if (file.back() != '/') EXPECT_EQ(files::read(file).find(secret), std::string::npos) << file;
  }

  VyrnClient next;
  next.OldPlayerLogin(d.hear, d.url, 5);
  ASSERT_TRUE(d.answered(3));
  EXPECT_EQ(next.AutoId(), d.client.AutoId());
  EXPECT_EQ(d.server.count("platform<login"), 1);
  next.Logout();
  EXPECT_EQ(next.NetworkStatus(), 62);
  EXPECT_THROW(next.OldPlayerLogin(d.hear, d.url), VyrnException);
}

TEST(VyrnClient, TheNextLoginWorksWhereAPageCameInsteadOfTheKey) {
  PlatformHall d;
  d.server.fault("http>/platform/", "body", "<html>Welcome to our hotel</html>");
  d.client.VyrnLogin(d.hear, d.url, "qeb", "demo", "t1", 5);
  ASSERT_TRUE(d.answered());
  EXPECT_EQ(summary(d.replies[0]), "getKey NetworkError");
  d.client.VyrnLogin(d.hear, d.url, "qeb", "demo", "t1", 5);
  ASSERT_TRUE(d.answered(2));
  EXPECT_EQ(summary(d.replies[1]), "auth Ok");
}

TEST(VyrnClient, WhoCannotBeKeptPlaysAllTheSame) {
  PlatformHall d;
  EXPECT_TRUE(d.client.IsNewPlayer());
  files::write("secrets/in the way", "");
  d.client.VyrnLogin(d.hear, d.url, "qeb", "demo", "t1", 5);
  ASSERT_TRUE(d.answered());
  EXPECT_EQ(summary(d.replies[0]), "auth Ok");
}

TEST(VyrnClient, ARefusedPlayerIsNoSuccess) {
  PlatformHall d;
  d.client.VyrnLogin(d.hear, d.url, "vidudivo", "demo", "a wrong token", 5);
  ASSERT_TRUE(d.answered());
  EXPECT_EQ(summary(d.replies[0]), "login InvalidToken");
  EXPECT_EQ(d.client.NetworkStatus(), 254);
  EXPECT_TRUE(d.client.IsNewPlayer());
}

TEST(VyrnClient, RefusesWhatIsAskedForWrongly) {
  Hall d;
  VyrnClient client;
  const VyrnCallback hear = [] {};
  const auto says = [](auto&& call, const std::string& expected) {
    try {
      call();
      ADD_FAILURE() << "nothing thrown: " << expected;
    } catch (const VyrnException& e) {
      EXPECT_EQ(e.what(), "[VyrnDebug.Error] " + expected);
    }
  };
  says([&] { client.VyrnLogin({}, "", "", "", ""); }, "VyrnLogin fail: callback is null");
  says([&] { client.VyrnLogin(hear, "", "", "", ""); }, "VyrnLogin fail: gameUrl is null or empty");
  says([&] { client.VyrnLogin(hear, "u", "qeb", "a", ""); }, "VyrnLogin fail: fromToken is null or empty");
  says([&] { client.VyrnBind(hear, "guest", "", ""); }, "Bind fail: fromType cannot be guest");
  says([&] { client.VyrnBind(hear, "android", "a", "b"); }, "Bind fail: autoId is null or empty");
  says([&] { client.SendCmd("a", "b", {}, hear); }, "SendCmd fail: network not ready (255)");
  says([&] { client.SendDrtCmd("a", "b", {}, hear); }, "SendDrtCmd fail: vyrnKey not ready");
}

TEST(VyrnClient, BindsAnotherSource) {
  PlatformHall d;
  d.client.GuestLogin(d.hear, d.url, 5);
  ASSERT_TRUE(d.answered());
  const std::string account = d.client.AutoId();
  d.client.VyrnBind(d.hear, "android", "phone", "phone");
  ASSERT_TRUE(d.answered(2));
  EXPECT_EQ(summary(d.replies[1]), "bind Ok");
  VyrnClient later;
  later.DeviceLogin(d.hear, d.url, 5, {}, "phone");
  ASSERT_TRUE(d.answered(3));
  EXPECT_EQ(later.AutoId(), account);
}

TEST(VyrnClient, RenewsItsTokenUntilOneIsRefusedOrItIsStopped) {
  PlatformHall d;
  d.login();
  const std::string first = d.client.VyrnToken();
  VyrnClient::autoReflashToken(d.client, d.hear, 2, 5);
  d.run(4.5);
  EXPECT_EQ(d.replies.size(), 2u);
  EXPECT_NE(d.client.VyrnToken(), first);
  d.server.fault("http>/platform/auth", "body");
  d.run(6);
  ASSERT_EQ(d.replies.size(), 3u);
  EXPECT_EQ(summary(d.replies[2]), "auth InvalidToken");

  VyrnClient::autoReflashToken(d.client, d.hear, 2, 5);
  d.run(2.5);
  VyrnClient::autoReflashToken({});
  d.run(5);
  EXPECT_EQ(d.replies.size(), 4u);
}

TEST(VyrnClient, AClientThatIsGoneHearsNothing) {
  PlatformHall d;
  auto client = std::make_unique<VyrnClient>();
  client->VyrnLogin(d.hear, d.url, "qeb", "demo", "t1", 5);
  d.step();
  client.reset();
  d.run(2);
  EXPECT_TRUE(d.replies.empty());
}

}  // namespace Vyrn
