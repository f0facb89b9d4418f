#pragma once

#include <functional>
#include <map>
#include <set>
#include <string_view>
#include <vector>

#include "backend/core/chance.h"

// A slot's mathematics, as tables and two functions: draw() stops the reels, evaluate() says what that pays.
namespace backend {

using Strip = std::vector<int>;              // a window shows neighbours, the first on top; the ends meet
using Face = std::vector<std::vector<int>>;  // by reel, then from the top
using Line = std::vector<int>;               // its row on each reel, from the top
constexpr int noSymbol = -1;

struct Machine {
  std::vector<Strip> strips;
  std::vector<int> rows{3};  // of each reel; one number: of all
  std::vector<Line> lines;   // none: all ways from the left
  // By symbol, the odds of the longest runs, the one over all reels last: {5, 20, 100} on five reels pays three, four
  // and five. They are times the line bet, the scatter's times the whole bet.
  std::map<int, std::vector<int>> pays;
  std::set<int> wilds;          // stand for all but the scatter and `alone`; on lines they may have pays of their own
  std::set<int> alone;          // no wild stands for these
  std::map<int, int> factors;   // a run is multiplied by each of these symbols in it; by ways, once for each reel
  std::map<int, int> countsAs;  // pieces of a long symbol, a golden one that pays as the plain one
  bool paysFromRightToo = false;
  int scatter = noSymbol;
  bool scattersChain = false;  // they count reel by reel from the left, not anywhere
  std::set<int> scatterWilds;  // what counts as a scatter besides
};

struct Cell {
  int reel, row;
  bool operator==(const Cell&) const = default;
};

struct Hit {
  int symbol = noSymbol;
  int line = -1;  // from 0; none for ways and scatters
  int length = 0, odds = 0, ways = 1, factor = 1;
  bool isFromRight = false;
  int64_t win = 0;
  std::vector<Cell> cells;
};

struct Win {
  bool takesPart(Cell) const;
  void multiply(int factor);  // all of it, as in free games

  int64_t total = 0;
  std::vector<Hit> hits;  // by line or by symbol; the scatters' is last, if they pay
  int scatters = 0;       // how many count, paid or not
  int64_t scatterWin = 0;
};

Win evaluate(const Machine&, const Face&, int64_t lineBet, int64_t bet);
Face draw(const Machine&, Chance&);

// stripsOf("TJQKAWS", {"TJQKTA", ...}): a symbol's number is its place among the signs.
std::vector<Strip> stripsOf(std::string_view signs, const std::vector<std::string_view>& reels);
// Strips on which symbol i lies counts[i] times, mixed alike in every run, with `apart` symbols never in one window.
Strip stripOf(const std::vector<int>& counts, uint32_t seed, const std::set<int>& apart = {}, int rows = 3);
std::vector<Line> linesOf(const std::vector<std::string_view>& rows);  // {"11111", "00000", "01210"}
int countOf(const Face&, int symbol);

}  // namespace backend
