#pragma once

#include <optional>

#include "games/slots/zindle2/rules/records.h"

// What the fa symbols do to a face. Cells are its entries.
namespace zindle2 {

constexpr uint8_t kGold = ZDL2_Protocol::GAME_SYMBOL_FAGOLD, kSilver = ZDL2_Protocol::GAME_SYMBOL_FASILVER,
                  kScatter = ZDL2_Protocol::GAME_SYMBOL_SCATTER, kPurple = ZDL2_Protocol::GAME_SYMBOL_FAPURPLE;

// The rows that the lines run through, reel by reel; 0 is the top row.
inline constexpr const char* kLineRows[] = {"11111", "00000", "22222", "01210", "21012",
                                            "00122", "22100", "10001", "12221"};

// Where a purple fa's silver half goes; the gold one goes the other way.
enum PurpleCutType : uint8_t { SILVER_RD = 1, SILVER_LU, SILVER_RU, SILVER_LD, SLIVER_L, SILVER_R };
struct Cut {
  int purple, gold, silver;
  bool isDiagonal;
};
std::optional<Cut> cutOf(int cell, uint8_t type);  // none for an unknown type, and where a half would leave the reels

slot::Face withPurple(slot::Face, const std::vector<uint8_t>& wildData);  // what the reels stop on
std::vector<int> cellsOf(const slot::Face&, uint8_t symbol);
bool isAllGold(const slot::Face&, int reel);
// The first gold cell of each reel that has one and is not all gold; in the main game only if there are two of them.
std::vector<int> goldFalls(const slot::Face&, bool isFreeGame);
slot::Face changed(const slot::Face& drawn, const std::vector<uint8_t>& wildData, bool isFreeGame);  // by all of that

uint8_t GetAllSameWinSymbolID(const slot::Face&);
std::vector<int> cellsOfWin(size_t entry, int symbols);  // entry: of a spin's lists of lines

}  // namespace zindle2
