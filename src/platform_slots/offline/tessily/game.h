#pragma once

#include "platform_slots/offline/core/slot_game_system.h"

namespace VyrnSlotGame {

LS_GameModule tessilyModule(eng::Random&);

// Tessily: five reels of three rows that pay by ways, with wild reels, gold reels, a free game that the player chooses
// and a jackpot game. The higher the bet, the lower its level, and the more reels and jackpots take part.
struct LS_qebTessilys_game : LS_GameInfo {
  enum SpecialGame { FeverID, JackpotGameID };
  enum RotFeature { WingsNotice = 0, WildReels = 1, CoveredGold = 4 };
  enum EndFeature { Covers = 2, GoldRecord = 3 };
  static constexpr int kLevels = 4, kSelections = 3, kJackpots = 4;
  template <class T>
  using ByLevel = std::array<T, kLevels>;
  template <class T>
  using BySelection = std::array<T, kSelections>;

  struct GoldAward {
    bool win_grand_jp, win_jp_game, win;
  };
  struct JackpotGate {  // holds from its line bet on
    int line_bet;
    std::array<float, kJackpots> jp_game_rate;
    std::array<bool, kJackpots> jp_rate;
    int all_gold_wheel_gate;  // of a million
    std::array<int, kJackpots> bet_exchange;
  };
  struct JackpotInfo {
    int init_value;
    float init_buffer_rate;
  };

  LS_qebTessilys_game();
  int bet_level(int line_bet) const { return get_bet_level(gold_sym, line_bet); }

  LS_List gold_sym{1000, 300, 100, 10};

  ByLevel<LS_Weighted<LS_List>> whole_col_wild, fever_whole_col_wild;  // the reels that turn wild; first none
  LS_Gate wild_wings_notice{100, 100}, remove_feature{80, 100};

  ByLevel<LS_Weighted<int>> gold_wheel, fever_gold_wheel;  // how many reels turn gold
  std::map<int, GoldAward> gold_featue_award{
      {3, {false, false, true}}, {4, {false, true, true}}, {5, {true, true, false}}};
  ByLevel<LS_Weighted<int>> award_win_three;  // in total bets
  LS_Weighted<int> award_win_four{{2, 3, 4, 5, 6, 8, 10}, {90000, 100000, 80000, 60000, 40000, 20000, 10000}};
  // By their number, then by the first of them: the chance in a hundred for each reel to be covered.
  std::map<int, LS_Grid> gold_wheel_cover_show{{3, {{0, 10, 30, 0, 0}, {0, 10, 30, 0, 0}, {0, 0, 30, 0, 10}}},
                                               {4, {{0, 100, 50, 50, 0}, {0, 50, 0, 100, 50}}},
                                               {5, {{0, 100, 50, 50, 50}}}};
  LS_Grid bet_level_open_cover_map{{1, 2, 3, 4}, {2, 3, 4}, {3, 4}, {4}};
  LS_Gate gold_wheel_wings_notice{0, 100}, other_gold_wheel{5, 100};

  BySelection<int> spin_times{13, 10, 8};
  BySelection<LS_List> wild_multi{{{2, 3}, {2, 4}, {2, 5}}};
  ByLevel<LS_Grid> wild_weight{{{{662, 500}, {873, 500}, {926, 500}},
                                {{777, 500}, {901, 500}, {942, 500}},
                                {{700, 500}, {1000, 500}, {1000, 500}},
                                {{2, 1}, {2, 1}, {2, 1}}}};

  int total_item_amount = 18, win_limit_amount = 3;
  LS_Grid item_amount_by_bet{{3, 4, 5, 6}, {0, 5, 6, 7}, {0, 0, 8, 10}, {0, 0, 0, 18}};
  BySelection<LS_Gate> jp_free_game_gate{{{40, 100}, {52, 100}, {65, 100}}};  // takes a free spin's jackpot away
  std::vector<JackpotGate> jackpot_gate;
  float avg_hit_frequency = 0.9673f;
  int total_jp_gate = 100'000'000;
  std::array<JackpotInfo, kJackpots> jp_info{
      {{20'000'000, 0.1f}, {7'500'000, 0.1f}, {2'000'000, 0.1f}, {500'000, 0.2f}}};
  LS_IngameJackpotHandler::GoldJackpot gold_jp_info{.base_coin = 880'000'000, .max_bet_value = 100'000};
};

}  // namespace VyrnSlotGame
