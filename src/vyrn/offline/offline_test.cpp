#include <gtest/gtest.h>

#include "vyrn/base/hall_test.h"
#include "vyrn/offline/local_server.h"
#include "vyrn/offline/socket_server.h"

namespace Vyrn {

TEST(LocalServer, AnswersWithinTheCall) {
  Hall d;
  Vyrn_BaseLocalServer server;
  Vyrn_BaseLocalServerSystem quests("Quest");
  quests.registerCmd("GET", [](const Json& data) { return Json::object().set("twice", data["n"].whole() * 2); });
  server.registerSystem(quests);
  std::string told;
  const VyrnCallback hear = [&](const VyrnReply& r) {
    told += std::string(enumName(r.status)) + r.vyrnData.write() + r.sn + r.extraLocalData.text() + "; ";
  };
  const Json data = Json::object().set("n", 4);
  server.SendCmd("Quest", "GET", data, hear, "7", 0, "mine", {});
  server.SendDrtCmd("Quest", "GET", data, hear, "8", 0, "mine", {});
  EXPECT_EQ(told, R"(Ok{"twice":8}7mine; Ok{"twice":8}8mine; )");
  told.clear();
  d.expect("LocalServer未註冊該System[ Quest ] 的 Cmd[ SET ]");
  d.expect("LocalServer未註冊該System[ Shop ]");
  server.SendCmd("Quest", "SET", data, hear, "9", 0, "", {});
  server.SendCmd("Shop", "GET", data, hear, "9", 0, "", {});
  EXPECT_EQ(told, "NetworkErrornull9; NetworkErrornull9; ");
}

TEST(SocketLocalServer, SeatsAPlayerAndPushesMessages) {
  struct Dealer : Vyrn_BaseLocalSocketServerSystem {
    using Vyrn_BaseLocalSocketServerSystem::Vyrn_BaseLocalSocketServerSystem;
    void update(float passTime) override { sendMessage("card", Json::object().set("after", double(passTime))); }
  };
  Hall d;
  const auto server = std::make_shared<Vyrn_BaseSocketLocalServer>();
  VyrnBaseSocketSystem game(server, "game"), table(server, "table");
  std::string told;
  for (const char* name : {"any", "join", "card"})
    game.registerOnMsg(name, [&told, name](const Json& data) { told += name + data.write() + "; "; });
  const VyrnSocketClient::CallBackSocketWithError hear = [&](const VyrnSocketClient::Outcome& o) {
    told += std::to_string(o.errorCode) + "; ";
  };
  d.expect("LocalServer未註冊該System[ table ]");
  table.sendCmd("any", {}, hear);
  server->registerLsSystem(server->TableSystem);
  table.sendCmd("any", {}, hear);
  server->TableJoin("t1", 3);
  d.expect("LocalServer未註冊該System[ table ] 的 Cmd[ leave ]");
  table.sendCmd("leave", {}, hear);
  EXPECT_EQ(told, "3; any{}; join{}; 3; ");

  told.clear();
  {
    Dealer dealer(*server, "game", 0.5f), idle(*server, "game", 0);
    d.run(1.1);
  }
  d.run(1);
  EXPECT_EQ(told, R"(card{"after":0.5}; card{"after":0.5}; )");
}

}  // namespace Vyrn
