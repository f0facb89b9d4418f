#pragma once

#include <cstddef>

#include "games/slots/common/rules/face.h"

// What the slots of fa symbols share: gold and silver fa are wild, gold falls down its reel, nine lines pay from both
// sides, and a window of one symbol pays by itself. Cells are a face's entries.
namespace fa {

constexpr uint8_t kGold = 0, kSilver = 1, kGodOfWealth = 2, kGodOfFortune = 3, kScatter = 10;

// The rows that the lines run through, reel by reel; 0 is the top row.
inline constexpr const char* kLineRows[] = {"11111", "00000", "22222", "01210", "21012",
                                            "00100", "22122", "10001", "12221"};
constexpr int kLines = 9;

std::vector<int> cellsOf(const slot::Face&, uint8_t symbol);
bool isAllGold(const slot::Face&, int reel);
uint8_t GetAllSameWinSymbolID(const slot::Face&);
std::vector<int> cellsOfWin(size_t entry,
                            int symbols);  // entry: of a spin's lists of lines, the nine from the left first

}  // namespace fa
