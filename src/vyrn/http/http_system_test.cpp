#include "vyrn/http/http_system.h"

#include <gtest/gtest.h>

#include "backend/control.h"
#include "vyrn/base/hall_test.h"
#include "vyrn/base/vyrn_debug.h"
#include "vyrn/http/vyrn_client.h"

namespace Vyrn {

namespace {

// Answers within the call: with the statuses in turn, then with Ok and the data that it was sent.
struct ScriptedServer : VyrnSystemClientInterface {
  std::vector<ResultStatus> statuses;
  std::vector<std::pair<double, std::string>> sent;  // when, and the serial number
  void SendCmd(const std::string&, const std::string&, const Json& data, VyrnCallback callback, const std::string& sn,
               float, const Json& local, const Json&) override {
    sent.emplace_back(Clock::now(), sn);
    ResultStatus status = ResultStatus::Ok;
    if (!statuses.empty()) {
      status = statuses.front();
      statuses.erase(statuses.begin());
    }
    callback({"", status, data, sn, local});
  }
};

// What all systems have told, in words.
struct SystemHall : Hall, Thing {
  std::string told;
  Callback<void(const Json&)> take = [this](const Json& data) { told += "got " + data.write() + "; "; };
  SystemHall() {
    using System = VyrnBaseHttpSystem;
    System::OnNetworkErrorEvent.add({this, [this](ResultStatus s, const System::Command& c) {
      told += c.cmdName + " failed: " + std::string(enumName(s)) + "; ";
    }});
    System::OnNetworkRetryEvent.add({this, [this](const System::Command& c, int number, float) {
      told += "again " + c.sn + "/" + std::to_string(number) + "; ";
    }});
    System::OnNetworkRetryFinishedEvent.add(
        {this, [this](const System::Command& c) { told += "done " + c.extraLocalData["cmdId"].text() + "; "; }});
  }
};

}  // namespace

TEST(VyrnHttpSystem, AnOfflineServerAnswersWithinTheCall) {
  SystemHall d;
  const auto server = std::make_shared<ScriptedServer>();
  VyrnBaseHttpSystem system(server, "Quest");
  system.registerOnMsg("GET", d.take);
  d.expect("未註冊該CmdName[ OTHER ]");
  system.sendCmd("OTHER");
  system.sendCmd("GET", Json::object().set("a", 1));
  EXPECT_EQ(d.told, R"(done Quest; got {"a":1}; )");
  EXPECT_EQ(server->sent.at(0).second, "1");
  d.told.clear();
  server->statuses = {ResultStatus::NetworkError, ResultStatus::NetworkError, ResultStatus::InvalidToken};
  system.sendCmd("GET", {}, true);
  system.sendCmd("GET", {}, false);
  system.sendDrtCmd("GET", {}, true);
  EXPECT_EQ(d.told, "GET failed: Timeout; GET failed: NetworkError; GET failed: InvalidToken; ");
}

TEST(VyrnHttpSystem, RepeatsAfterItsDelays) {
  SystemHall d;
  backend::Control server;
  d.afterFrame = [&] { server.time(Clock::real()); };
  VyrnClient client;
  VyrnBaseHttpSystem system(client, "Lobby", 1, {2, 4, 8, 16}), single(client, "Lobby", 1, {2});
  for (VyrnBaseHttpSystem* s : {&system, &single}) s->registerOnMsg("GET_ASSET", d.take);
  EXPECT_THROW(system.sendCmd("GET_ASSET"), VyrnException);  // not logged in

  bool isReady = false;
  client.VyrnLogin([&](const VyrnReply& r) { isReady = r.status == ResultStatus::Ok; },
                   "http://127.0.0.1:" + std::to_string(server.http) + "/platform/", "qeb", "demo", "t", 5);
  ASSERT_TRUE(d.until([&] { return isReady; }));

  server.fault("http>/platform/command", "status", "500", 2);
  const double start = Clock::now();
  system.sendCmd("GET_ASSET", {}, true);
  single.sendCmd("GET_ASSET", {}, true);
  ASSERT_TRUE(d.until([&] { return d.told.find("got") != std::string::npos; }));
  EXPECT_EQ(d.told, R"(GET_ASSET failed: Timeout; again 2/1; done Lobby; got {"Code":0,"Asset":0}; )");
  EXPECT_NEAR(Clock::now() - start, 4, 0.2);

  d.told.clear();
  server.fault("http>/platform/command", "drop", "", 4);
  system.sendCmd("GET_ASSET", {}, true);
  ASSERT_TRUE(d.until([&] { return d.told.find("failed") != std::string::npos; }, 40));
  EXPECT_EQ(d.told, "again 3/1; again 3/2; again 3/3; GET_ASSET failed: Timeout; ");
}

TEST(VyrnHttpSystem, ALateAnswerToAnEarlierHandlerIsDropped) {
  struct SlowServer : ScriptedServer {
    std::vector<std::function<void()>> answers;
    void SendCmd(const std::string&, const std::string&, const Json& data, VyrnCallback callback, const std::string& sn,
                 float, const Json& local, const Json&) override {
      answers.push_back([=] { callback({"", ResultStatus::Ok, data, sn, local}); });
    }
  };
  SystemHall d;
  const auto server = std::make_shared<SlowServer>();
  auto system = std::make_unique<VyrnBaseHttpSystem>(server, "Quest");
  system->registerOnMsg("GET", d.take);
  system->sendCmd("GET");
  system->registerOnMsg("GET", d.take);
  system->sendCmd("GET");
  server->answers[0]();
  EXPECT_EQ(d.told, "");
  system.reset();
  server->answers[1]();
  EXPECT_EQ(d.told, "");
}

}  // namespace Vyrn
