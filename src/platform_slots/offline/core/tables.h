#pragma once

#include <string>
#include <vector>

#include "engine/core/json.h"
#include "engine/core/number.h"

// The shapes that the tables of all games are made of, how they are drawn from, and how they look in a reply.
namespace VyrnSlotGame {

using eng::Json;
using LS_List = std::vector<int>;
using LS_Grid = std::vector<LS_List>;  // reels from the left, each from its top row; also a set of strips

struct LS_Gate {  // a chance of `threshold` in `range`
  int threshold = 0, range = 1;
};

template <class T>
struct LS_Weighted {
  std::vector<T> result;
  LS_List weight;
};

int drawBetween(eng::Random&, int least, int most);
bool get_result_by_gate(eng::Random&, LS_Gate);
int drawIndex(eng::Random&, const LS_List& weights);  // throws when nothing has a weight

template <class T>
const T& get_result_by_weight(eng::Random& random, const LS_Weighted<T>& table) {
  return table.result.at(size_t(drawIndex(random, table.weight)));
}

// The place of the first of these falling thresholds that the line bet reaches; their number when it reaches none.
int get_bet_level(const LS_List& thresholds, int line_bet);

// The sets of one table out of what tools/strips wrote, where a line is "main_reels SET REEL: SYMBOL SYMBOL ...".
std::vector<LS_Grid> readStrips(std::string_view written, std::string_view table);

Json toJson(const LS_List&);
Json toJson(const LS_Grid&);
Json numbered(const LS_Grid&);  // {"0": [...], "1": [...]}
LS_List listOf(const Json&);
LS_Grid gridOf(const Json&);              // of either form
Json& merge(Json& into, const Json& by);  // every member, in place of one with its name

}  // namespace VyrnSlotGame
