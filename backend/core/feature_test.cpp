#include "feature.h"

#include <gtest/gtest.h>

#include <nlohmann/json.hpp>

#include "commands.h"
#include "crypt.h"
#include "entry/catalogue/catalogue.h"
#include "peer.h"
#include "server.h"

namespace backend::example {
namespace {

// A feature with one of everything: bets earn stamps, and the service sells a ticket that always wins.
constexpr uint32_t stampService = 14;
enum Command : uint8_t { Stamps = 1, Buy = 2 };
struct Card {
  int64_t stamps = 0;
};
int64_t& stampsOf(Account& account) { return account.kept.get<Card>("stamps").stamps; }

struct Counter : GameHost {
  using GameHost::GameHost;
  void joined() override { m_seat.reply(Stamps, stampsOf(m_seat.account())); }
  void command(Message& in) override {
    if (m_seat.purse().charge(in.i32()) != Refusal::None) return;
    m_seat.purse().owe(1);
    m_seat.purse().settle();
  }
};

void setUpStamps(Feature& feature) {
  feature.addService(stampService, hostOf<Counter>);
  feature.onPlay([&feature](const Play& play) {
    stampsOf(play.account) += play.bet;
    for (Seat* seat : feature.seatsAt(stampService)) seat->reply(Stamps, stampsOf(seat->account()));
  });
  feature.addPlatformModule("Stamps", [](Account& account, const std::string& command, const Json& data) {
    return command == "GET" ? Json{{"Name", account.name}, {"Page", data.at("Page")}} : Json();
  });
  feature.addMerchantCommand(
      "stamps/list", {.order = {"SetupType", "PlayerAccount"}},
      [](Account* account, Feature::Form& form) { return Json{account->id, form["SetupType"]}; });
  feature.addPage("/events/popup/ADCtrl.json", [](auto&) { return Response{"[1]"}; });
  feature.config = {{"APIConfig/TicketUrl", "a&b"}, {"Debug/@value", "1"}};
  feature.versions = {{"LableOption/Lable_Minigame", "1"}};
  feature.lobbyFlags = {8, 9};
}

class Features : public testing::Test {
 protected:
  Features() { Peer::now = 0; }
  std::unique_ptr<Peer> logIn() {
    auto peer = std::make_unique<Peer>([this] { server.loop.advance(Peer::now); }, server.ports.base);
    EXPECT_EQ(peer->login(16), 1);
    peer->send(215);
    EXPECT_EQ(peer->next().type, 215);
    return peer;
  }
  Response fetch(Request request) { return (*server.page(request.path))(request); }
  bool says(const std::string& path, const std::string& text) {
    return fetch({.path = path}).body.find(text) != std::string::npos;
  }
  Json platform(const std::string& endpoint, const Json& request) {
    const std::string data = base64(request.dump()), key = fetch({.path = "/platform/"}).body;
    const Json wrapper{{"vyrn_sign", hex(hmacSha1(key, data))}, {"vyrn_data", data}};
    const Response r = fetch({.path = "/platform/" + endpoint, .body = utf16(base64(wrapper.dump()))});
    return r.status == 200 ? Json::parse(unbase64(r.body)) : Json(r.status);
  }

  const bool isServed = addFeature("stamps", setUpStamps);
  Server server{{.hasFixedPorts = false, .hasControl = true, .features = {}}};
};

}  // namespace

TEST_F(Features, AServiceOpensWithTheLoginHearsOfPlayAndGoesWithTheLink) {
  EXPECT_EQ(logIn()->next(160).type, 0) << "it is off";
  runCommand(server, "feature stamps on");
  auto peer = logIn();
  EXPECT_EQ(peer->nextInside(160, Stamps), frameOf(Stamps, int64_t{0}));
  peer->send(168, Wrapped{stampService, {Buy, "\1"}}.write());
  peer->send(168, Wrapped{stampService, frameOf(Buy, 30)}.write());
  EXPECT_EQ(peer->nextInside(160, Stamps), frameOf(Stamps, int64_t{30}));
  EXPECT_EQ(runCommand(server, "books"), "30 1 0\n");
  EXPECT_NE(runCommand(server, "journal").find("complaint\tservice14, request 2: cut short"), std::string::npos);

  peer = logIn();
  EXPECT_EQ(peer->nextInside(160, Stamps), frameOf(Stamps, int64_t{30}));
  EXPECT_EQ(server.features.at("stamps").seatsAt(stampService).size(), 1u);
}

TEST_F(Features, ListsAndPagesTellOnlyOfWhatIsOn) {
  for (const bool isOn : {false, true}) {
    server.features.at("stamps").isOn = isOn;
    EXPECT_EQ(says("/content/ConfigSetting.xml", "<TicketUrl>a&amp;b</TicketUrl></APIConfig>"), isOn);
    EXPECT_EQ(says("/content/ConfigSetting.xml", "password=\"demo1\" value=\"1\""), isOn);
    EXPECT_EQ(says("/content/RAVizorIvozizEdodera3.xml", "<Lable_Minigame>1<"), isOn);
    EXPECT_EQ(fetch({.path = "/events/popup/ADCtrl.json"}).body, isOn ? "[1]" : "[]");
    EXPECT_EQ(server.gameList(), "1:" + std::to_string(std::size(kCatalogue)) + (isOn ? "&0:8;1:2" : "&0:10"));
  }
}

TEST_F(Features, ModulesAndMerchantCommandsKnowThePlayerOrAreClosed) {
  logIn();
  const std::string token = server.accounts.find("demo")->platformToken;
  Json command =
      platform("auth", platform("login", {{"from_type", "vidudivo"}, {"from_id", "demo"}, {"from_token", token}}));
  command.update({{"cmd_id", "Stamps"}, {"cmd_name", "GET"}, {"cmd_data", {{"Page", 2}}}});
  const auto list = [this](const std::string& signedText) {
    return fetch({.path = "/api/stamps/list",
                  .body = "PlayerAccount=demo&SetupType=3",
                  .headers = {{"merchantname", "m"}, {"sign", base64(sha256(signedText + "&PrivateKey=local-only"))}}});
  };
  EXPECT_EQ(platform("command", command).dump(), R"({"cmd_data":{"Code":-10}})");
  EXPECT_EQ(list("SetupType=3&PlayerAccount=demo").body, R"({"Code":0,"Message":"","Data":[]})");

  runCommand(server, "feature stamps on");
  EXPECT_EQ(platform("command", command).dump(), R"({"cmd_data":{"Name":"demo","Page":2}})");
  command["cmd_name"] = "BURN";
  EXPECT_EQ(platform("command", command), 404);
  EXPECT_EQ(list("SetupType=3&PlayerAccount=demo").body, R"([1001,"3"])");
  EXPECT_EQ(list("PlayerAccount=demo&SetupType=3").status, 403);
}

TEST_F(Features, APlatformGameIsPlayedByWebRequestsAndTheSessionHearsOfTheMoneyAtItsEnd) {
  struct Echo : GameHost {
    using GameHost::GameHost;
    void command(Message& in) override {
      m_seat.purse().charge(30);
      m_seat.send({in.type, Json{{"wish", m_seat.wish}}.dump()});
    }
  };
  addGame({.id = 6299, .name = "Echo", .themes = {{"Echo"}}, .isOfPlatform = true, .host = hostOf<Echo>});
  const auto peer = logIn();
  const std::string token = server.accounts.find("demo")->platformToken;
  Json command =
      platform("auth", platform("login", {{"from_type", "vidudivo"}, {"from_id", "demo"}, {"from_token", token}}));
  const auto ask = [&](const char* module, const char* name, const char* game) {
    command.update({{"cmd_id", module}, {"cmd_name", name}, {"cmd_data", {{"game_id", game}}}});
    return platform("command", command).dump();
  };
  EXPECT_EQ(ask("SlotGame", "start_game", "Other"), "404");
  EXPECT_EQ(ask("SlotGame", "start_game", "Echo"), R"({"cmd_data":{"wish":""}})");
  runCommand(server, "deal big");
  EXPECT_EQ(ask("SlotGame", "spin", "Echo"), R"({"cmd_data":{"wish":"big"}})");
  runCommand(server, "fault game>2 1 cut 1");
  EXPECT_EQ(ask("SlotGame", "spin", "Echo"), R"({"cmd_data":"{"})");
  EXPECT_EQ(peer->next().type, 0);

  ask("Lobby", "LEAVE_VYRN_GAME", "Echo");
  EXPECT_EQ(peer->next().content, Writer().u32(500000 - 90).bytes);
  EXPECT_THROW(runCommand(server, "deal big"), std::runtime_error);
}

}  // namespace backend::example
