/*
 * Draws from chance tables and turns lists, grids and strips from text or JSON into vectors and
 * back. The draws go through drawBetween, which includes both ends, so gates and weights are
 * measured against a number from 1 up.
 */
#include "platform_slots/offline/core/tables.h"

#include <algorithm>
#include <numeric>

#include "engine/core/text.h"

namespace VyrnSlotGame {

int drawBetween(eng::Random& random, int least, int most) { return random.range(least, most + 1); }

// With {30, 100} the draws 1 to 30 win; a threshold of 0 can't win, since the least draw is 1.
bool get_result_by_gate(eng::Random& random, LS_Gate gate) {
  return gate.threshold >= drawBetween(random, 1, gate.range);
}

int drawIndex(eng::Random& random, const LS_List& weights) {
  int rest = drawBetween(random, 1, std::accumulate(weights.begin(), weights.end(), 0));
  // Weights {5, 0, 3} draw from 1 to 8: a 6 leaves 1 after the first two and ends at index 2. A
  // weight of 0 is passed over, as the rest is still above 0 there.
  for (int i = 0; i < std::ssize(weights); ++i)
    if ((rest -= weights[i]) <= 0) return i;
  throw eng::Error("a weighted table without any weight");
}

// {1000, 500, 100} gives 1 for a line bet of 500 and 3, past the last place, for 50.
int get_bet_level(const LS_List& thresholds, int line_bet) {
  return int(std::ranges::find_if(thresholds, [=](int least) { return line_bet >= least; }) - thresholds.begin());
}

std::vector<LS_Grid> readStrips(std::string_view written, std::string_view table) {
  constexpr size_t kFirstSymbol = 3;
  std::vector<LS_Grid> sets;
  for (const std::string& line : eng::text::split(written, "\n")) {
    // The space keeps out the lines of a table whose name merely begins the same way.
    if (!line.starts_with(std::string(table) + ' ')) continue;
    const std::vector<std::string> words = eng::text::split(line, " ");
    // The reel number isn't read: a strip goes to the end of the last set, so lines must come with
    // rising sets and their reels in order. A set lower than an earlier one would cut off those
    // above it.
    sets.resize(std::stoul(words.at(1)) + 1);
    LS_List& strip = sets.back().emplace_back();
    for (size_t i = kFirstSymbol; i < words.size(); ++i) strip.push_back(std::stoi(words[i]));
  }
  if (sets.empty()) throw eng::Error("no strips " + std::string(table));
  return sets;
}

Json toJson(const LS_List& numbers) {
  // A reply is mostly symbols and marks: hundreds of small numbers, which need not be made anew.
  constexpr int kLeast = -1, kMost = 30;
  static const std::vector<Json> small = [] {
    std::vector<Json> all;
    for (int n = kLeast; n <= kMost; ++n) all.emplace_back(n);
    return all;
  }();
  Json list = Json::list();
  // -1 is at index 0 and 30 at index 31; other numbers are made on the spot.
  for (const int n : numbers) list.add(n >= kLeast && n <= kMost ? small[n - kLeast] : Json(n));
  return list;
}

Json toJson(const LS_Grid& grid) {
  Json list = Json::list();
  for (const LS_List& reel : grid) list.add(toJson(reel));
  return list;
}

Json numbered(const LS_Grid& grid) {
  Json object = Json::object();
  for (size_t i = 0; i < grid.size(); ++i) object.set(std::to_string(i), toJson(grid[i]));
  return object;
}

LS_List listOf(const Json& list) {
  LS_List numbers(size_t(list.count()));
  for (int i = 0; i < list.count(); ++i) numbers[i] = int(list.at(i).whole());
  return numbers;
}

// Members are taken by place, not by name, so an object has to list its reels in order.
LS_Grid gridOf(const Json& lists) {
  LS_Grid grid;
  for (int i = 0; i < lists.count(); ++i) grid.push_back(listOf(lists.at(i)));
  return grid;
}

Json& merge(Json& into, const Json& by) {
  for (int i = 0; i < by.count(); ++i) into.set(by.key(i), by.at(i));
  return into;
}

}  // namespace VyrnSlotGame
