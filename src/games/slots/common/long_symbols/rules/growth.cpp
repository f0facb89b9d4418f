/*
 * Works out which cells a reel must add so that a long symbol cut off by its three-row window
 * shows whole, and which three symbols make up each mode's long one.
 */
#include "games/slots/common/long_symbols/rules/growth.h"

#include "games/slots/common/long_symbols/rules/protocol.h"

namespace long_symbols {

// The missing pieces are counted from the visible one, so the codes in p must be consecutive, as
// piecesOf gives them. With pieces 20, 21, 22 a window of 22, 5, 6 grows up by 2 into 20, 21, 22,
// 5, 6. The middle piece in the middle row means that all is in view.
Growth growthOf(int32_t top, int32_t mid, int32_t bottom, const Pieces& p) {
  constexpr int32_t none = SymbolNum::DEF_SYMBOL_MAX;
  if (mid == p[1]) return {0, 0, {none, none, top, mid, bottom}};
  if (top == p[1]) return {1, 0, {none, top - 1, top, mid, bottom}};
  if (top == p[2]) return {2, 0, {top - 2, top - 1, top, mid, bottom}};
  if (bottom == p[1]) return {0, 1, {none, top, mid, bottom, bottom + 1}};
  if (bottom == p[0]) return {0, 2, {top, mid, bottom, bottom + 1, bottom + 2}};
  return {0, 0, {none, none, top, mid, bottom}};
}

Pieces piecesOf(int32_t mode) {
  if (mode < 0 || mode > 4) return {};
  const int32_t top = SymbolNum::DEF_SYMBOL_BIG_GOLD_MONKEY_1 - 3 * mode;  // monkey, horse ... dragon
  return {top, top + 1, top + 2};
}

int32_t drawnAs(int32_t symbol, bool isInFree) {
  return isInFree && symbol == SymbolNum::DEF_SYMBOL_EIGHT ? SymbolNum::DEF_SYMBOL_SPECIAL_EIGHT : symbol;
}

}  // namespace long_symbols
