/*
 * Finds and pays the ways on a face of five reels with three rows, where a cell can hold a second
 * symbol. expanded makes the second symbols from the first; targetsAt then names what can start in
 * a cell of the first reel, and waysFrom follows it to the right. evaluate and winLines both build
 * on these two: evaluate keeps the result by starting row and adds the scatters, while winLines
 * merges the rows by symbol for display. isMet judges a finished evaluation, so it has to get the
 * same face and line bet.
 */
#include "games/slots/sorvil/rules/ways.h"

#include <algorithm>

#include "engine/core/ref.h"

namespace Sorvil {

// It is also the offset into the odds: a way of three reels reads index 0, one of five index 2.
constexpr int kShortestWay = 3;

// Rows count from the bottom but entries from the top, so the row is turned over: the bottom cell
// of reel 1 is 1 * 3 + 3 - 1 - 0 = 5, its top cell 3.
static int entryOf(int reel, int rowFromBottom) { return reel * slot::kRows + slot::kRows - 1 - rowFromBottom; }

uint8_t Face::flagsFor(int entry, uint8_t target) const {
  // An empty second place holds SYMBOL_MAX, which is neither a target nor the wild, so it sets no
  // flag.
  const auto fits = [target](uint8_t symbol) { return NO_FRAME_SYMBOL_ID(symbol) == target || symbol == SYMBOL_Wild; };
  return uint8_t((fits(before[size_t(entry)]) ? OWN_WINS : 0) | (fits(after[size_t(entry)]) ? SECOND_WINS : 0));
}

Face faceOf(const std::vector<uint8_t>& before, const std::vector<uint8_t>& after) {
  const Face face{slot::ChangeReelMatrix(before), slot::ChangeReelMatrix(after)};
  // SYMBOL_MAX may stand in the second list, where it means empty, but a cell's own symbol must be
  // a real one.
  if (std::ranges::max(face.before) >= SYMBOL_MAX || std::ranges::max(face.after) > SYMBOL_MAX)
    throw eng::Error("a face has an unknown symbol");
  return face;
}

// The ways of a symbol that start in one cell are all of one length: as far as each reel has a cell for it.
static WinLineData waysFrom(const Face& face, int start, uint8_t target) {
  // lineLen is both the number of reels reached and the index of the next one. The count is a
  // product: 1, 2 and 1 fitting cells make 2 ways. A split cell counts once, even if both halves
  // fit.
  WinLineData ways{target, 1, 1, {start}};
  for (; ways.lineLen < slot::kReels; ++ways.lineLen) {
    int here = 0;
    for (int row = 0; row < slot::kRows; ++row) {
      const int entry = entryOf(ways.lineLen, row);
      if (!face.flagsFor(entry, target)) continue;
      ways.indexes.push_back(entry);
      ++here;
    }
    if (here == 0) break;
    ways.lineCounts *= here;
  }
  return ways;
}

static std::vector<uint8_t> targetsAt(const Face& face, int start) {
  std::vector<uint8_t> targets;
  for (const uint8_t symbol : {face.before[size_t(start)], face.after[size_t(start)]}) {
    const uint8_t target = NO_FRAME_SYMBOL_ID(symbol);
    // This drops wilds, scatters and the empty mark. A cell with 14 of its own and an added 4
    // gives the target 4 once; twice would pay its ways double.
    if (target < SYMBOL_Wild && !std::ranges::count(targets, target)) targets.push_back(target);
  }
  return targets;
}

std::vector<WinLineData> winLines(const Face& face, int leastLength) {
  std::vector<WinLineData> groups;
  for (int row = 0; row < slot::kRows; ++row) {
    const int start = entryOf(0, row);
    for (const uint8_t target : targetsAt(face, start)) {
      const WinLineData ways = waysFrom(face, start, target);
      if (ways.lineLen < leastLength) continue;
      const auto group = std::ranges::find(groups, target, &WinLineData::targetSymbol);
      if (group == groups.end()) {
        groups.push_back(ways);
      } else {
        // Ways of the same symbol from another row share their length and their cells on the later
        // reels, so just the count and the starting cell are added.
        group->lineCounts += ways.lineCounts;
        group->indexes.push_back(start);
      }
    }
  }
  return groups;
}

Struct_GameSetting gameSetting() {
  Struct_GameSetting setting;
  // The tables run from three reels up, the record from five down: {5, 25, 100} is sent as {100,
  // 25, 5}.
  const auto sent = [](const std::array<int32_t, 3>& odds) { return Struct_SymbolOdds{{odds.rbegin(), odds.rend()}}; };
  for (const auto& odds : MAIN_GAME_SYMBOL_ODDS) setting.m_vecMainSymbolOdds.push_back(sent(odds));
  setting.m_stScatterOdds = sent(SCATTOR_SYMBOL_ODDS);
  return setting;
}

const std::array<slot::Strip, slot::kReels>& REEL_FACE_TABLE() {
  // The wild, 20, is on the three middle strips alone, so on faces drawn from them targetsAt
  // passes over no wild.
  static const std::array<slot::Strip, slot::kReels> strips{{
      {0, 6, 1,  6, 2, 3,  4, 7, 5, 8, 0, 1, 2, 3,  6, 7, 0,  1, 2, 3, 8, 9,  10, 2,  4, 1, 0,  11, 0, 2, 8,
       4, 5, 12, 0, 1, 10, 0, 6, 2, 4, 5, 7, 8, 11, 1, 2, 13, 5, 6, 3, 6, 15, 8,  17, 4, 9, 19, 2,  3, 21},
      {0, 1, 6,  2,  3, 6, 4,  5, 7, 0,  8,  1, 2,  3,  6, 7, 0,  1, 2, 3,  8,  9, 10, 2,
       4, 1, 0,  11, 0, 2, 8,  4, 5, 12, 1,  2, 10, 0,  2, 6, 4,  5, 8, 7,  11, 1, 2,  13,
       5, 6, 15, 8,  6, 9, 17, 9, 0, 1,  19, 2, 3,  20, 4, 5, 21, 6, 7, 21, 8,  1, 21},
      {0, 1, 2, 6,  3, 4,  6, 5,  7, 0, 1,  8, 2, 3, 6, 7, 0,  1, 2, 3,  8, 9, 10, 0, 2, 4, 5, 11,
       1, 2, 8, 13, 5, 15, 8, 17, 9, 1, 19, 3, 6, 4, 8, 7, 20, 5, 7, 21, 3, 6, 21, 8, 6, 4, 6, 21},
      {0, 1, 2, 7, 6, 3,  4, 6, 5,  0, 1, 2,  8, 3, 6, 7, 0, 1,  2, 3, 8,  9, 10, 5,  0, 12, 2, 1, 10,
       0, 8, 2, 4, 5, 11, 1, 2, 13, 5, 7, 15, 8, 6, 0, 7, 8, 17, 9, 0, 19, 1, 3,  20, 6, 8,  3, 5, 21},
      {0, 1, 2, 3,  4, 6, 5,  7, 6, 0,  1, 2, 3, 8,  6, 7, 0, 1, 2, 3,  8, 9, 10, 5, 0, 12, 7, 8,  10, 0, 18,
       2, 4, 5, 11, 1, 2, 13, 5, 0, 15, 9, 8, 6, 17, 8, 7, 9, 1, 6, 19, 8, 7, 21, 6, 4, 8,  3, 21, 2,  1, 21},
  }};
  return strips;
}

slot::Face expanded(const slot::Face& before, bool isFree) {
  slot::Face after(slot::kCells, SYMBOL_MAX);
  if (!isFree && !std::ranges::count(before, SYMBOL_Scatter)) return after;
  // With 11 at the bottom of a reel and 10 at its top, the bottom one first puts 1 into the two
  // cells above; the top one then puts 0 into the middle and the bottom. The top cell keeps its 1.
  for (int row = 0; row < slot::kRows; ++row) {  // the upper one of two overrules the lower
    for (int reel = 0; reel < slot::kReels; ++reel) {
      const int shooter = entryOf(reel, row);
      const uint8_t symbol = before[size_t(shooter)];
      if (!IS_SYMBOL_HAS_FRAME(symbol)) continue;
      for (int other = 0; other < slot::kRows; ++other)
        if (other != row) after[size_t(entryOf(reel, other))] = NO_FRAME_SYMBOL_ID(symbol);
    }
  }
  return after;
}

Evaluation evaluate(const Face& face, int32_t lineBet) {
  Evaluation result;
  slot::Face flags(slot::kCells, 0);
  for (int row = 0; row < slot::kRows; ++row) {
    const int start = entryOf(0, row);
    int32_t odds = 0, longest = 0, count = 0;
    for (const uint8_t target : targetsAt(face, start)) {
      const WinLineData ways = waysFrom(face, start, target);
      if (ways.lineLen < kShortestWay) continue;
      odds += MAIN_GAME_SYMBOL_ODDS[target][size_t(ways.lineLen - kShortestWay)] * ways.lineCounts;
      longest = std::max(longest, ways.lineLen);
      count += ways.lineCounts;
      // The flags are joined by OR because two targets can win in the same cell with different
      // halves.
      for (const int entry : ways.indexes) flags[size_t(entry)] |= face.flagsFor(entry, target);
    }
    result.lines.m_iLineOdds.push_back(odds);
    result.lines.m_iLineNum.push_back(longest);
    result.lines.m_iLineCnt.push_back(count);
    const uint8_t flag = flags[size_t(start)];
    // A row reports one symbol. If both halves of its first cell win, that is the cell's own, with
    // its frame if it has one, while the odds cover both.
    result.lines.m_ubLineSymbol.push_back(flag & OWN_WINS      ? face.before[size_t(start)]
                                          : flag & SECOND_WINS ? face.after[size_t(start)]
                                                               : uint8_t(SYMBOL_MAX));
    result.totalWin += odds * lineBet;
  }
  result.lines.m_iLineLocation = slot::inServerOrder(flags);
  // More than five scatters count as five, which keeps the index below within the three odds. They
  // pay by the line bet, wherever they stand.
  result.scatterNum = std::min(int32_t(std::ranges::count(face.before, SYMBOL_Scatter)), slot::kReels);
  if (result.scatterNum >= 3) result.scatterOdds = SCATTOR_SYMBOL_ODDS[size_t(result.scatterNum - 3)];
  result.scatterWin = result.scatterOdds * lineBet;
  result.totalWin += result.scatterWin;
  return result;
}

bool isMet(int32_t cheatKey, const Face& face, const Evaluation& result, int32_t lineBet) {
  // The division drops the remainder: at a line bet of 2 the total bet is 50, so a win of 498
  // gives 9 and misses DEF_CHEATKEY_10, while 500 gives 10. A line bet below 1 would otherwise
  // divide by zero.
  const int32_t rate = lineBet < 1 ? 0 : result.totalWin / (lineBet * TOTAL_LINES);
  const Struct_LineInfo& lines = result.lines;
  const auto isFive = [&](int32_t symbol) {  // -1: any
    for (size_t row = 0; row < lines.m_iLineNum.size(); ++row)
      if (lines.m_iLineNum[row] == slot::kReels &&
          (symbol < 0 || NO_FRAME_SYMBOL_ID(lines.m_ubLineSymbol[row]) == symbol))
        return true;
    return false;
  };
  switch (cheatKey) {
    case DEF_CHEATKEY_10:
    case DEF_CHEATKEY_20:
    case DEF_CHEATKEY_30:
      return rate >= 10 * cheatKey;
    case DEF_CHEATKEY_FEATURE:
      return std::ranges::any_of(face.after, [](uint8_t symbol) { return symbol != SYMBOL_MAX; });
    case DEF_CHEATKEY_FREEGAME:
      return result.scatterNum >= 3;
    case DEF_CHEATKEY_FIVEOFKIND:
      return isFive(-1);
    case DEF_CHEATKEY_NOWIN:
      return result.totalWin <= 0;
    case DEF_CHEATKEY_0_5x:
    case DEF_CHEATKEY_5_10x:
      return rate >= 1 && rate <= 500;
    default:
      // The keys 157 to 160 run against the symbols: 157 asks for 9 - 0 = 9, 160 for 9 - 3 = 6.
      // Keys outside that range which have no case above count as met.
      return cheatKey < DEF_CHEATKEY_ROLE1 || cheatKey > DEF_CHEATKEY_ROLE4 ||
             isFive(SYMBOL_Role1 - (cheatKey - DEF_CHEATKEY_ROLE1));
  }
}

}  // namespace Sorvil
