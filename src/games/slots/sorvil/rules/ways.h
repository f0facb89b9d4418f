#pragma once

#include <array>

#include "games/slots/sorvil/rules/records.h"

// Sorvil's 243 ways. A cell may hold two symbols, its own and one that an arrow has added, and either can win; so what
// a face shows is two lists, in the order of the reels, the second with SYMBOL_MAX where there is no other symbol.
namespace Sorvil {

enum WinFlag : uint8_t { OWN_WINS = 1, SECOND_WINS = 2 };

struct Face {
  slot::Face before, after;

  bool isSplit(int entry) const { return after[size_t(entry)] != SYMBOL_MAX; }
  uint8_t flagsFor(int entry, uint8_t target) const;  // which of its symbols are the target, or wild
};

Face faceOf(const std::vector<uint8_t>& before, const std::vector<uint8_t>& after);  // in the servers' order; throws

// All ways of one symbol, as they are shown together.
struct WinLineData {
  uint8_t targetSymbol = SYMBOL_MAX;
  int lineLen = 0, lineCounts = 0;
  std::vector<int> indexes;  // the cells, by entry
};
std::vector<WinLineData> winLines(const Face&, int leastLength);

// --- the servers' half

inline constexpr std::array<std::array<int32_t, 3>, 10> MAIN_GAME_SYMBOL_ODDS{{{5, 25, 100},
                                                                               {10, 25, 100},
                                                                               {10, 50, 100},
                                                                               {10, 50, 100},
                                                                               {15, 75, 100},
                                                                               {15, 75, 250},
                                                                               {15, 100, 500},
                                                                               {15, 75, 250},
                                                                               {50, 500, 1000},
                                                                               {50, 750, 1000}}};
inline constexpr std::array<int32_t, 3> SCATTOR_SYMBOL_ODDS{2, 10, 50};  // for three, four and five
Struct_GameSetting gameSetting();
const std::array<slot::Strip, slot::kReels>& REEL_FACE_TABLE();

// The second symbols: each framed symbol, and each wild, shoots itself into the rest of its reel. In the main game that
// takes a scatter in sight.
slot::Face expanded(const slot::Face& before, bool isFree);

struct Evaluation {
  int32_t totalWin = 0, scatterOdds = 0, scatterNum = 0, scatterWin = 0;
  Struct_LineInfo lines;
};
Evaluation evaluate(const Face&, int32_t lineBet);
bool isMet(int32_t cheatKey, const Face&, const Evaluation&, int32_t lineBet);  // true of a key without a condition

}  // namespace Sorvil
