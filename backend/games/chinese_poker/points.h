#pragma once

#include <map>

#include "games/table/chinese_poker/rules/rows.h"

namespace backend::chinese_poker {

using namespace ::chinese_poker;
using P = ChinesePokerProtocol;

const std::vector<ChinesePoker_ThemeInfo>& halls();

// Each plays against each: a row won brings its odds. Who wins all three rows has shot the other, which counts twice;
// who shoots everybody, two or three, has a home run, which counts four times. A dragon beats all without a comparison.
// The hall's caps hold for each loser, so that nobody can lose more than the bring-in.
ChinesePoker_DrawingInfo compare(const std::map<int, Rows>& byChair, const ChinesePoker_ThemeInfo& hall);

}  // namespace backend::chinese_poker
