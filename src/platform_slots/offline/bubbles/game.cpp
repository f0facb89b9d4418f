/*
 * Fills the tables of the bubble slots and pairs each game with its calculator. The two named
 * modules differ only in the game object they hand to bubbleModule, which also takes one from the
 * caller. The base constructor sets bets, pays, strips and bubble weights; a derived constructor's
 * body runs after it, so the settings made there cannot be read here yet.
 */
#include "platform_slots/offline/bubbles/game.h"

#include "platform_slots/offline/bubbles/calculator.h"

namespace VyrnSlotGame {
namespace {

constexpr std::string_view kBubbleStrips =
#include "platform_slots/offline/bubbles/strips.inc"
    ;

}  // namespace

LS_GameModule bubbleModule(std::unique_ptr<LS_BubbleGame> game, eng::Random& random) {
  // Built before the move, which leaves `game` null. The object itself keeps its address, so
  // references to it stay good.
  auto calculator = std::make_unique<LS_BubbleCalculator>(*game, random);
  return {std::move(game), std::move(calculator), {}};
}

LS_GameModule sennavarModule(eng::Random& random) {
  return bubbleModule(std::make_unique<LS_qebSennavar_game>(), random);
}

LS_GameModule ulvagenModule(eng::Random& random) {
  return bubbleModule(std::make_unique<LS_qebUlvagen_game>(), random);
}

LS_BubbleGame::LS_BubbleGame(const char* id) {
  game_id = game_name = id;
  reel_amount = check_reel_amount = 5;
  reel_length = 10;
  check_reel_length = 8;
  // Positions in bet_list, arranged so that the line bets rise: 2 is 25, 48 is 30, 49 is 40, 3 is
  // 50.
  total_bet_id = {0, 1, 2, 48, 49, 3, 4, 40, 35, 15, 5, 6, 63, 9, 37, 10, 21, 12, 13};
  slot_type = LS_MainGame_enum::LINE;
  client_version = 4;
  max_lines = 100;
  extra_info.set("anemone_gate", toJson(anemone_gate));
  extra_info.set("anemone_wheel", numbered(readStrips(kBubbleStrips, "anemone_wheel")[0]));

  base_game_rate = 9800;
  sub_game_rate = 280;
  special_odds = {{"free_spin", {0, 0, 0, 0, 0}}, {"fever", {0, 0, 8, 10, 12}}, {"fever_again", {0, 0, 8, 10, 12}}};
  const LS_List middle{10, 20, 50}, low{5, 10, 25};
  setOdds(18, {{1, {20, 40, 300}},
               {10, {15, 30, 100}},
               {11, {15, 25, 80}},
               {12, middle},
               {13, middle},
               {14, low},
               {15, low},
               {16, low},
               {17, low},
               {18, low}});
  main_reels = readStrips(kBubbleStrips, "main_reels");
  fever_reels = readStrips(kBubbleStrips, "fever_reels");
  fake_fever_reels = fake_main_reels = readStrips(kBubbleStrips, "fake_main_reels");

  const LS_Grid bigReels{{0}, {0}, {1}, {2}, {3}, {0, 2}, {0, 3}, {1, 3}};
  const LS_List smallCounts{0, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 40};
  // Weights pair with values by position. Both big tables have their whole weight on the first
  // entry, and a count of 0 small ones has none.
  main = {.bottom_small_bubble = {0, 140},
          .bottom_big_bubble = {bigReels, {100, 0, 0, 0, 0, 0, 0, 0}},
          .fly_small_bubble = {smallCounts, {0, 341, 449, 310, 6, 3, 2, 1, 1, 4, 6, 1}},
          .fly_big_bubble = {{0, 1, 2, 3, 4}, {1, 0, 0, 0, 0}}};
  // Of the 1000 in the big bottom table, 937 + 15 fall on the two {0} entries.
  fever = {.bottom_small_bubble = {1, 40},
           .bottom_big_bubble = {bigReels, {937, 15, 15, 15, 15, 1, 1, 1}},
           .fly_small_bubble = {smallCounts, {0, 620, 630, 190, 5, 3, 3, 2, 1, 1, 1, 1}},
           .fly_big_bubble = {{0, 1, 2, 3, 4, 5}, {1000, 702, 20, 3, 1, 1}}};
}

}  // namespace VyrnSlotGame
