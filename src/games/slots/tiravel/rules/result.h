#pragma once

#include "games/slots/tiravel/rules/records.h"

// What a roll of Tiravel's server has brought, in the order of the reels.
namespace tiravel {

struct Result {
  slot::Face landed, face;           // before the dinosaur has come, and after
  std::vector<int> wilds;            // entries that he turns
  std::vector<Slot_LineInfo> lines;  // that win
  std::vector<int> eggs;             // entries of those that count
  int32_t eggWin = 0;

  bool isFree() const { return eggs.size() >= Tiravel_Protocol::kFreeCount; }
};
Result resultOf(const pX11_WinInfo&);  // throws when it is incomplete

slot::Face faceOf(const std::vector<int8_t>& ofServer);

// Its run holds a wild and not only wilds.
bool isDoubled(const slot::Face&, const Slot_LineInfo&);

// How the best line is cheered: 1 for a doubled one, 2 to 4 for two to four of a picture in a row; 0: not at all.
int voiceOf(const Result&, int32_t lineBet);

// The part of a jackpot that a total bet plays for.
int32_t jackpotFor(int32_t totalBet, int32_t jackpot, const std::vector<pX_PJPLevel>&);

}  // namespace tiravel
