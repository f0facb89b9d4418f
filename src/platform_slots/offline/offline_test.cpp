/*
 * Plays the offline servers through the commands a client would send, and checks replies, refusals
 * and stored settings. A player object reseeds the shared generator, adds its bet to each request
 * and lets the presentation's parsers read the replies that carry data. For two games a watcher
 * tracks the bubbles from the replies alone and reckons the win a second time. The third game is
 * driven by forced modes, and its special games are played out. A pending special game blocks the
 * next spin, so it has to be finished first.
 */
#include <gtest/gtest.h>

#include <algorithm>
#include <set>

#include "engine/service/store.h"
#include "platform_slots/core/slot_game_ex.h"
#include "platform_slots/offline/core/line_data.h"
#include "platform_slots/offline/local_data_server.h"
#include "platform_slots/offline/local_logic_server.h"
#include "vyrn/base/hall_test.h"

namespace VyrnSlotGame {
namespace {

// The reply is caught by the callback and returned straight after SendCmd, so this relies on the
// server answering before that call returns. Without an answer the result is an empty Json.
Json sendOffline(Vyrn::Vyrn_BaseLocalServer& server, const std::string& command, const Json& request = {}) {
  Json reply;
  server.SendCmd(command == "get_jp_info" ? "jackpot" : "game", command, request,
                 [&](const Vyrn::VyrnReply& r) { reply = r.vyrnData; }, "1", 0, {}, {});
  return reply;
}

// The presentation's readers find five reels in it, and a win where lines or ways are marked.
void expectReadable(const std::string& command, const Json& data) {
  namespace Ex = QEB_GAME_EX::SlotGameEx;
  if (command == "start_game") {
    const Ex::StartGameExArgs start = Ex::ParseStartGameData(data);
    EXPECT_EQ(start.FakeWheelDataList.at(0).FakeWheelDataAry.size(), 5u);
    EXPECT_EQ(start.FakeWheelDataList.at(0).ResultWheelDataAry.size(), 5u);
    EXPECT_GT(start.OddsDic.at(18).at(4), 0);
    EXPECT_EQ(start.GameStatusData.SpecialGameID >= 0, start.GameStatusData.SGState != Ex::SpecialGameState::NO_SG);
  } else if (command == "spin" || data["sg_map"]["2"].has("result_wheels")) {
    // A spin carries its board in the data itself, a free spin under "2" of sg_map. In the jackpot
    // game "2" is a plain number, which the test for result_wheels keeps out.
    const Ex::WheelBlockResultArgs block = command == "spin" ? Ex::ParseSpinData(data).WheelResultArgsList.at(0)
                                                             : Ex::ParseWheelResultData(data["sg_map"]["2"]);
    EXPECT_EQ(block.ResultAry.size(), 5u);
    for (const Ex::BingoArgs& win : block.BingoArgsList) {
      EXPECT_EQ(win.BingoPosList.size(), 5u);
      EXPECT_GT(data["win_type"].whole(), 0);
    }
  }
}

// A client of the logic server. Its commands return the reply's data, or the status of a refusal.
struct OfflinePlayer {
  OfflinePlayer(const char* game, int bet_id) : server(game) {
    // Reseeds in place the generator that the server's module was given by reference, so what is
    // drawn from here on does not depend on the tests that ran before.
    Random::global() = Random(7);
    request.set("game_id", game)
        .set("bet_id", bet_id)
        .set("bet_lines_or_ways", game == std::string("qebTessilys") ? 50 : 100);
  }
  // The extra fields are merged into a copy of the request, so an override such as another
  // bet_lines_or_ways holds for this one command.
  Json ask(const char* command, const std::string& more = "{}") {
    Json all = request;
    const Json reply = sendOffline(server, command, merge(all, Json::parse(more)));
    if (reply.has("data")) expectReadable(command, reply["data"]);
    return reply.has("data") ? reply["data"] : reply["result"];
  }
  Json spin(int dev_mode) { return ask("spin", R"({"dev_mode":)" + std::to_string(dev_mode) + "}"); }
  // The free game reads its choice from key "4", the jackpot game its pick from key "1".
  Json step(int sg_id, const char* key = "4", int choice = 1, int dev_mode = 0) {
    const Json data = Json::object().set(key, choice);
    return ask("next_fever", Json::object().set("sg_id", sg_id).set("data", data).set("dev_mode", dev_mode).write());
  }
  Json state() { return ask("start_game")["game_state"]; }
  void finish() {
    for (int steps = 0, id; (id = int(state()["current_sg_id"].whole())) >= 0; ++steps) {
      // Stops a game that does not come to its end; 500 steps are far more than these need.
      ASSERT_LT(steps, 500);
      // In the jackpot game the pick runs round the 18 items. A pick that is already open is
      // refused without a change, so the round simply goes on to the next one.
      id ? step(id, "1", steps % 18) : step(id);
    }
  }

  LocalLogicServer server;
  Json request;
};

// Looks a key up in a list of key and value pairs. An absent feature gives an empty Json, over
// which the callers' loops do nothing.
Json featureIn(const Json& block, const char* when, int key) {
  const Json features = block["feature_wheels"][when];
  for (int i = 0; i < features.count(); ++i)
    if (features.at(i)["key"].whole() == key) return features.at(i)["value"];
  return {};
}

// Keeps the bubbles as a client does, by what the replies say, and reckons each win from what is on show.
struct BubbleWatcher {
  // Call it once for every spin of a board, in order: bubbles seen earlier move by one row per
  // call, and a spin left out would put them in the wrong cells.
  int64_t winOf(const Json& block) {
    // Moved before the new ones are added, because those are reported where they stand on this
    // spin.
    for (LS_List& bubble : bubbles) --bubble[1];
    const Json added = featureIn(block, "rot_feature_map", 1), burst = featureIn(block, "end_feature_map", 2);
    for (const LS_List& at : gridOf(added["small_new_bubble"])) bubbles.push_back(at);
    // A big bubble is reported by one corner and covers two reels by two rows: {1,3} gives {1,3},
    // {1,4}, {2,3} and {2,4}.
    for (const LS_List& at : gridOf(added["big_new_bubble"]))
      for (int cell = 0; cell < 4; ++cell) bubbles.push_back({at[0] + cell / 2, at[1] + cell % 2});
    // The cells of burst bubbles go into this set and not into the list, so they are wild for this
    // spin alone.
    std::set<LS_List> wilds(bubbles.begin(), bubbles.end());
    for (const char* splits : {"small_bubble_split", "big_bubble_split"})
      for (int i = 0; i < burst[splits].count(); ++i)
        for (const LS_List& at : gridOf(burst[splits].at(i)["pos"])) wilds.insert(at);

    const LS_Grid board = gridOf(block["result_wheels"]);
    EXPECT_EQ(board.size(), 5u);
    int64_t win = 0;
    for (const LS_List& line : LS_LineDataEX::lines("Common", 5, 8)) {
      int best = 0;
      // A line pays its best symbol, counted from the first reel with wilds standing for it. Wilds
      // on the first two reels and a 12 on the third make a run of 3 for 12 but of 2 for the
      // others, so odds[12][2] is weighed against the others' odds[symbol][1].
      for (const int symbol : {1, 10, 11, 12, 13, 14, 15, 16, 17, 18}) {
        int run = 0;
        while (run < 5 && (board[run][line[run] + 1] == symbol || wilds.contains({run, line[run] + 1}))) ++run;
        if (run) best = std::max(best, odds[symbol][run - 1]);
      }
      win += best * 10;
    }
    return win;
  }

  // The odds go by symbol and then by run length less one. The bubbles are {reel, row} cells kept
  // from call to call, so the main board and a free game each need a watcher of their own.
  LS_Grid odds, bubbles{};
};

class OfflineBubbles : public testing::TestWithParam<const char*> {
 protected:
  // Declared before the odds, which are asked of this player while the fixture is built.
  OfflinePlayer player{GetParam(), 1};
  const LS_Grid odds = gridOf(player.ask("start_game")["odds"]);
};
INSTANTIATE_TEST_SUITE_P(Games, OfflineBubbles, testing::Values("Sennavar", "Ulvagen"),
                         [](const auto& game) { return game.param; });

}  // namespace

TEST_P(OfflineBubbles, EveryWinFollowsFromWhatTheClientWasTold) {
  BubbleWatcher main{odds};
  int fevers = 0;
  for (int i = 0; i < 1200; ++i) {
    // Every twentieth spin is forced: i = 40 gives mode 2, i = 1180 gives mode 59.
    const int dev_mode = i % 20 ? 0 : i / 20;  // each of them, and some that there are not
    const Json spin = player.spin(dev_mode);
    int64_t total = main.winOf(spin["wheel_blocks"].at(0));
    ASSERT_EQ(spin["this_win_amount"].whole(), total) << i;
    // At i = 0, 300, 600 and 900 the loop goes on even without a special game and forces spins
    // until one comes, which is where the least count of 4 at the end stems from. Those spins go
    // through the watcher too, or its bubbles would lag behind.
    if (!spin["game_state"].has("current_sg_id") && i % 300) continue;
    while (player.state()["current_sg_id"].whole() < 0) total = main.winOf(player.spin(1)["wheel_blocks"].at(0));

    ++fevers;
    BubbleWatcher free{odds};
    Json step = player.step(0);
    for (int spins = 1; step["sg_state"].whole() != 4; ++spins) {
      // The eighth spin of each free game is forced, with a mode one higher each time: 25 in the
      // first, 26 in the second.
      step = player.step(0, "4", 0, spins == 8 ? 24 + fevers : 0);
      const int64_t win = free.winOf(step["sg_map"]["2"]);
      ASSERT_EQ(step["this_win_amount"].whole(), win) << i;
      // The running total starts from the win of the main spin that brought the free game.
      ASSERT_EQ(step["total_win_amount"].whole(), total += win);
      // Spins in all less spins left are the spins played, also when more are won on the way.
      ASSERT_EQ(step["sg_map"]["1"].whole() - step["sg_map"]["0"].whole(), spins);
    }
  }
  EXPECT_GE(fevers, 4);
}

TEST_P(OfflineBubbles, AFeverIsTakenUpAgainAndEndsOnTheMainBoard) {
  player.request.set("bet_id", 0);
  Json won;
  do won = player.spin(3)["wheel_blocks"].at(0);
  while (!won.has("win_special_symbols"));
  // The bet is changed while the free game waits; the reply below must still name bet 0, with
  // which it was won.
  player.request.set("bet_id", 6);
  Json start = player.ask("start_game");
  EXPECT_EQ(start["game_state"].write(),
            R"({"current_script":{},"current_sg_id":0,"sg_state":1,"current_bet_id":0,"current_lines":100})");
  EXPECT_EQ(start["wheel_blocks"].at(0)["win_special_symbols"].write(), won["win_special_symbols"].write());
  // Kept to show at the end that the free spins have left the main board's saved state alone.
  const std::string saved = start["extra_info"]["save"].write();
  EXPECT_GE(start["extra_info"]["save"]["5"].count(), 3);
  // A spin is refused while a special game waits, and so is a step for a game that is not the
  // current one.
  EXPECT_EQ(player.spin(0).write(), R"({"id":29,"msg":"OK"})");
  EXPECT_EQ(player.step(1)["id"].whole(), 31);

  const int64_t spins = player.step(0)["sg_map"]["0"].whole();
  bool haveFlown = false;
  Json step;
  for (int i = 0; i < 3; ++i)
    haveFlown |= featureIn((step = player.step(0))["sg_map"]["2"], "rot_feature_map", 0).truth();
  EXPECT_TRUE(haveFlown) << "they are certain on one of the first three spins";
  // A return in mid-game must show the last free board and the total so far, not the main board.
  start = player.ask("start_game");
  EXPECT_EQ(start["game_state"]["sg_state"].whole(), 3);
  EXPECT_EQ(start["wheel_blocks"].at(0)["init_wheels"].write(), step["sg_map"]["2"]["result_wheels"].write());
  EXPECT_EQ(start["total_win_amount"].whole(), step["total_win_amount"].whole());

  // Three spins are played already, so i starts at 3. The last one, where i + 1 equals spins, is
  // forced differently from those before it.
  for (int i = 3; i < spins; ++i) step = player.step(0, "4", 0, i + 1 < spins ? 32 : 27);
  EXPECT_EQ(step["sg_state"].whole(), 4);
  EXPECT_EQ(step["sg_map"]["5"].write(), won["result_wheels"].write());
  for (const LS_List& at : gridOf(featureIn(step["sg_map"]["2"], "rot_feature_map", 1)["small_new_bubble"]))
    EXPECT_LT(at[1], 9);
  EXPECT_EQ(player.ask("start_game")["extra_info"]["save"].write(), saved);
  // No game is current now, and -1, which the state reports for that, must not pass as a game's
  // id.
  EXPECT_EQ(player.step(-1)["id"].whole(), 31);
}

TEST(OfflineTessily, StartsAndRefusesWhatItDoesNotOffer) {
  OfflinePlayer player("qebTessilys", 48);
  Json start = player.ask("start_game");
  // 30 on each of 50 lines makes the total of 1500.
  EXPECT_EQ(start["bet_info"].at(2).write(), R"({"bet_id":48,"line_bet":30,"total_bet":1500,"unlock_level":0})");
  // The long tables are blanked so that the rest can be compared as one text, the order of its
  // keys included.
  for (const char* table : {"wheel_blocks", "odds", "special_odds", "bet_info"}) start.set(table, 0);
  EXPECT_EQ(
      start.write(),
      R"({"wheel_blocks":0,"auto_spin_info":{},"game_state":{"current_script":{},"current_sg_id":-1,"sg_state":0,)"
      R"("current_bet_id":48,"current_costs":50},"total_win_amount":0,"social_data":{"league_hint_enable":false,)"
      R"("user_info":{"coin":10000,"game_level":1,"exp":0,"vip_level":0}},"odds":0,"special_odds":0,"extra_info":)"
      R"({"gold_sym":[1000,300,100,10],"max_bet":0,"min_bet":880,"base_rate":100},"max_costs":50,"fixed_costs":1,)"
      R"("bet_id_min":1,"bet_value_min":10,"bet_id_max":13,"bet_value_max":100000,"bet_info":0})");
  const struct {
    const char *command, *request;
    int status;
  } cases[] = {{"spin", R"({"bet_lines_or_ways":49})", 2},
               {"spin", R"({"game_id":"Other"})", 2},
               {"spin", R"({"bet_id":0})", 22},
               {"spin", R"({"bet_id":[999]})", 22},
               {"next_fever", R"({"game_id":null})", 5},
               {"next_fever", "{}", 31}};
  for (const auto& c : cases) EXPECT_EQ(player.ask(c.command, c.request)["id"].whole(), c.status) << c.request;
  // Checked before the first spin: neither the start nor the refusals may have stored the
  // jackpots.
  EXPECT_FALSE(settings::has("VyrnSlotLocalServer_qebTessilys_JackpotInfo"));

  player.spin(7);
  EXPECT_EQ(Json::parse(settings::get("VyrnSlotLocalServer_qebTessilys_GameState"))["user_id"].text(), "100001");
  // Asked of a second server that has played nothing itself.
  EXPECT_EQ(OfflinePlayer("qebTessilys", 1).ask("get_jp_info").write(),
            R"({"0":20001500,"1":7501500,"2":2001500,"3":501500,"4":100001500,"jp_winners":[]})");
  EXPECT_THROW(LocalLogicServer("Other"), Error);
}

TEST(OfflineTessily, EachForcedModeBringsWhatItIsFor) {
  const struct {
    int dev_mode, sg_id, leastWin, gold;  // gold: reels in the feature's record, at least
  } cases[] = {{1, 0, 2500, 0},    {2, -1, 0, 0},     {3, -1, 1000, 3},  {4, 1, 1500, 4},   {5, 1, 98000, 5},
               {6, -1, 4500, 0},   {7, -1, 13500, 0}, {8, -1, 27000, 0}, {9, -1, 81000, 0}, {10, -1, 0, 0},
               {12, 1, 100000, 5}, {13, 0, 25000, 0}, {14, 1, 1000, 4}};
  OfflinePlayer player("qebTessilys", 1);
  for (const auto& c : cases) {
    SCOPED_TRACE(c.dev_mode);
    // Key 3 holds the gold record: "0" marks the reels, "1" is an amount that includes a jackpot's
    // award.
    const Json spin = player.spin(c.dev_mode), record = featureIn(spin["wheel_blocks"].at(0), "end_feature_map", 3);
    EXPECT_EQ(player.state()["current_sg_id"].whole(), c.sg_id);
    EXPECT_GE(spin["this_win_amount"].whole(), c.leastWin);
    EXPECT_GE(std::ranges::count(listOf(record["0"]), 1), c.gold);
    if (c.gold == 5) EXPECT_GE(record["1"].whole(), 97000) << "a ten-thousandth of pool and base";
    // Without this a special game left open would turn the next forced spin into a refusal.
    player.finish();
  }
  EXPECT_EQ(player.spin(11)["wheel_blocks"].at(0)["result_wheels"]["4"].write(), "[1,1,1,1,1]");
  player.finish();
  // Plain spins alternate with mode 99, which is not among the cases. A refused spin would have no
  // five gold entries and so fail here.
  for (int i = 0; i < 500; ++i, player.finish()) ASSERT_EQ(player.spin(i % 2 * 99)["extra_info"]["gold"].count(), 5);
}

TEST(OfflineTessily, AFreeGameIsChosenAndItsJackpotGamesFollowIt) {
  OfflinePlayer player("qebTessilys", 6);
  int64_t total = player.spin(1)["this_win_amount"].whole();
  EXPECT_EQ(player.state()["current_script"].write(), R"({"sg_state":1,"sg_map":{}})");
  // The choices are counted from 0, and 3 is already beyond the last. The refusal leaves the game
  // waiting, so the next choice is taken.
  EXPECT_EQ(player.step(0, "4", 3)["id"].whole(), 31);
  const Json chosen = player.step(0, "4", 1);
  EXPECT_EQ(chosen["sg_map"]["1"].whole(), 10);

  Json step;
  // Mode 1 wins further free spins, modes 4 and 5 a jackpot game each.
  for (const int dev_mode : {1, 4, 5}) {
    step = player.step(0, "4", 0, dev_mode);
    total += step["this_win_amount"].whole();
  }
  const Json gold = featureIn(step["sg_map"]["2"], "end_feature_map", 3), recovery = player.state()["current_script"];
  EXPECT_GT(gold["1"].whole(), 9'800'000) << "a hundredth of pool and base";
  EXPECT_EQ(gold["3"].whole(), 2);
  // 10 spins, 5 more won and 3 played leave 12, of 15 in all.
  EXPECT_EQ(recovery["sg_map"]["0"].whole(), 12);
  EXPECT_EQ(recovery["sg_map"]["1"].whole(), 15);
  EXPECT_EQ(recovery["sg_map"]["3"].write(), chosen["sg_map"]["3"].write());
  for (int i = 0; i < 12; ++i) total += (step = player.step(0, "4", 0, 2))["this_win_amount"].whole();
  EXPECT_EQ(step["sg_state"].whole(), 4);
  EXPECT_EQ(step["sg_map"]["7"].whole(), 2);
  // The total is held back while jackpot games are still to come; it arrives with the last board's
  // end.
  EXPECT_FALSE(step["social_data"].has("single_win"));

  for (const int boardsLeft : {1, 0}) {
    // Read before the board is opened, as the award is compared with the pool as it stood then.
    const Json pools = player.ask("get_jp_info");
    EXPECT_EQ(player.step(1)["sg_map"]["7"].whole(), boardsLeft);
    LS_List items(4);
    for (int pick = 0; (step = player.step(1, "1", pick))["sg_state"].whole() == 2; ++pick) {
      ++items.at(step["sg_map"]["2"].whole());
      const std::string before = player.state().write();
      // An item that is open already and an index past the last of the 18 are both refused.
      for (const int wrong : {pick, 18}) EXPECT_EQ(player.step(1, "1", wrong)["id"].whole(), 31);
      EXPECT_EQ(player.state().write(), before);
    }
    // The pick that ended the loop is not counted yet; it must be the third of its kind.
    EXPECT_EQ(++items.at(step["sg_map"]["2"].whole()), 3);
    for (const int kind : listOf(step["sg_map"]["5"]))
      if (kind >= 0) ++items[kind];
    // Opened and revealed items together make up the whole board: 3 + 4 + 5 + 6 = 18.
    EXPECT_EQ(items, (LS_List{3, 4, 5, 6}));
    EXPECT_EQ(step["this_win_amount"].whole(), pools[step["sg_map"]["2"].text()].whole());
    EXPECT_EQ(step["sg_map"]["10"].write(), boardsLeft ? R"({"win_special_symbols":{},"sg_id":1})" : "null");
    total += step["this_win_amount"].whole();
  }
  EXPECT_EQ(step["social_data"]["single_win"].whole(), total);
}

TEST(OfflineTessily, OnlyAPlayerWhoseCoinsCoverTheBetWinsTheGoldJackpot) {
  // One coin short of the bet, and exactly enough.
  for (const int coins : {49999, 50000}) {
    settings::set("VyrnSlotLocalServer_qebTessilys_PlayerData",
                  R"({"exp":0,"lv":1,"game_level":1,"vip_level":0,"coin":")" + std::to_string(coins) + "\"}");
    EXPECT_EQ(OfflinePlayer("qebTessilys", 6).spin(5)["this_win_amount"].whole() > 9'000'000, coins == 50000);
  }
}

TEST(OfflineDataServer, ReplaysTheScenesRepliesInARing) {
  Hall d;
  LocalDataServer server;
  d.expect("該物件尚未建立");
  EXPECT_EQ(sendOffline(server, "spin").write(), "{}");

  TextAsset start, rounds;
  start.text = R"({"data":{"a":1}})";
  rounds.text = R"({"data":"A"}+{"result":{"id":9},"data":"B"})";
  // Created after the server, which has to find it when a command comes.
  DS_GameDAO& replies = scene::create("Replies").add<DS_GameDAO>();
  replies.startGameData = start;
  replies.TestData = rounds;
  EXPECT_EQ(sendOffline(server, "start_game").write(), start.text);
  EXPECT_EQ(sendOffline(server, "spin").write(), R"({"data":"A","result":{"id":0,"msg":"OK"}})");
  // The recorded status 9 is replaced by 0. Spins and free spins draw on the same two replies, so
  // the next call starts over with "A".
  EXPECT_EQ(sendOffline(server, "next_fever").write(), R"({"result":{"id":0,"msg":"OK"},"data":"B"})");
  EXPECT_EQ(sendOffline(server, "next_fever")["data"].text(), "A");
  EXPECT_EQ(sendOffline(server, "get_jp_info").write(), "{}");
}

}  // namespace VyrnSlotGame
