#pragma once

#include "backend/core/game.h"
#include "games/slots/common/long_symbols/rules/records.h"

// The host of a slot with long symbols: five reels, wins by ways from the left, free games in which reels grow, and the
// eggs.
namespace backend::long_symbols {

// In strips: dpthm the golden dragon, phoenix, tiger, horse and monkey, DPTH the plain ones, AKQJ8, S scatter, W wild,
// F feature wild. A plain animal turns golden with the level of the bet.
struct Tables {
  using Strips = std::vector<std::string_view>;
  std::vector<int> baseBets, lineBets;
  bool levelsByLineBet = false;  // else by the base bet, which then also opens the pots one by one
  int goldAtFirst = 0;           // golden animals, and free games beside the monkey's, on the lowest level
  // Scatter first.
  std::vector<::long_symbols::GameOdds> odds{{5, 10, 50},  {150, 180, 300}, {35, 88, 180}, {20, 45, 125}, {15, 25, 100},
                                             {10, 15, 88}, {10, 15, 30},    {10, 15, 30},  {10, 15, 30},  {10, 15, 30},
                                             {5, 10, 15},  {5, 10, 15},     {5, 10, 15},   {5, 10, 15},   {2, 3, 8}};
  Strips mainStrips;
  // Monkey to dragon; the three reels in the middle get the long animal besides.
  std::array<Strips, 5> freeStrips{
      {{"m8mKK88JJmAQSA8m", "AQAASQKJKJ8AWK", "AJQQW88F8QASKA", "8AS8JAKQAWK8AA", "8ASAQmK8mJmm8KAJ"},
       {"AQS8JhKh8Ah8h8hK", "JKKKAQW888SA88", "888FJJW8KQ8QSA", "8SQK8Q8KAWJKQ8", "8JhKh8Q8hh8ShKAJ"},
       {"8StQttt8AJtt8K88", "J8Q8ASK8AQAW8K", "A8SA8Q8QWJJ8KF", "8SJKAQ8J8JJ8W8", "JQA8KtSttttQ8888"},
       {"SQApp8pp8p8J8Kpp", "8AJ8ASQ8Q8K8KW", "WQKAA88FKJ8SKK", "8QQJ8JW8JAKS8Q", "888KA8QJASpppppA"},
       {"Q88d8dJSdQdKdd8A", "A8KWK8AAS8AJ8Q", "W8AJKSJQF8QKK8", "8A88QSQAWKQJA8", "dddddSQKA8KKAQ8J"}}};
  std::vector<int> firstPots;  // grand to mini
  int jackpotMode = 0;
};

MakesHost hostWith(const Tables&);  // which outlive it

}  // namespace backend::long_symbols
