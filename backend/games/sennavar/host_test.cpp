#include <gtest/gtest.h>

#include "backend/core/platform_visitor.h"

namespace backend::sennavar {
namespace {

class SennavarHost : public testing::Test {
 protected:
  Json ask(PlatformCommand type, Json request = Json::object()) {
    return askPlatformGame(player, "Sennavar", type, std::move(request));
  }
  Json spin(int lineBet, const char* deal = nullptr) {
    if (deal) player.seat->host().deal(deal);
    return ask(SpinReels, {{"bet_value", lineBet}, {"bet_lines_or_ways", 100}});
  }

  House house{1};
  Visitor player{house, games().at(0), "demo", 6000};
};

}  // namespace

TEST_F(SennavarHost, CountsBetsByValueAndBooksTheMoney) {
  const Json start = ask(StartGame, {{"bet_id", 0}})["data"];
  EXPECT_EQ(start["bet_list"].dump(),
            "[5,10,25,30,40,50,100,150,200,300,500,1000,1800,5000,8000,10000,25000,50000,100000]");
  EXPECT_EQ(start["game_state"]["current_bet"], 5);

  EXPECT_EQ(spin(48)["result"]["id"], 22) << "an id, not a value";
  EXPECT_EQ(spin(100).dump(), R"({"result":{"id":21,"msg":"HAVE NOT ENOUGH COIN"}})");
  EXPECT_EQ(ask(SpinReels, {{"bet_value", 30}, {"bet_lines_or_ways", 50}})["result"]["id"], 2);
  EXPECT_EQ(player.account.money, 6000);

  const Json won = spin(30, "win")["data"];
  int64_t ofLines = 0;
  for (const Json& line : won["wheel_blocks"][0]["bingo"]) ofLines += line["win"].get<int64_t>();
  EXPECT_GE(ofLines, 3000);
  EXPECT_EQ(won["this_win_amount"], ofLines);
  EXPECT_EQ(won["balance"], 3000 + ofLines);
  EXPECT_EQ(player.account.money, 3000 + ofLines);
  player.join();
  EXPECT_EQ(ask(StartGame, {{"bet_id", 0}})["data"]["game_state"]["current_bet"], 30);
}

TEST_F(SennavarHost, AFreeGameGoesOnWithItsBubblesAfterALostLink) {
  int64_t won = spin(5, "again")["data"]["this_win_amount"];
  const int64_t spins = ask(NextFever)["data"]["sg_map"]["1"];
  const Json first = ask(NextFever)["data"];
  const int64_t again = first["sg_map"]["6"];
  won += first["this_win_amount"].get<int64_t>();
  won += ask(NextFever, {{"dev_mode", 14}})["data"]["this_win_amount"].get<int64_t>();

  player.join();
  const Json start = ask(StartGame, {{"bet_id", 50}})["data"], map = start["game_state"]["current_script"]["sg_map"];
  EXPECT_EQ(start["game_state"]["current_bet"], 5);
  EXPECT_EQ(start["total_win_amount"], won);
  EXPECT_EQ(map["0"], spins + again - 2);
  EXPECT_EQ(map["1"], spins + again);
  EXPECT_EQ(map["4"].back().dump(), "[3,9]");
  EXPECT_EQ(spin(5)["result"]["id"], 29);

  Json last;
  while (!player.seat->host().rests()) last = ask(NextFever)["data"];
  EXPECT_EQ(player.account.money, 5500 + last["total_win_amount"].get<int64_t>());
}

TEST_F(SennavarHost, BurstHeartsAreToldWhereTheyStand) {
  const Json block =
      ask(SpinReels, {{"bet_value", 5}, {"bet_lines_or_ways", 100}, {"dev_mode", 25}})["data"]["wheel_blocks"][0];
  const Json burst = block["feature_wheels"]["end_feature_map"][0]["value"];
  EXPECT_EQ(burst["symbol_explosion"].at(0), burst["big_explosion_bubble"].at(0)) << "on a board of hearts";
}

}  // namespace backend::sennavar
