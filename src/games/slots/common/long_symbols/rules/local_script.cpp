/*
 * Holds fixed tables of free spins and egg picks, and looks them up by a running number that the
 * caller keeps. Pieces are written as negative placeholders, so one script serves every mode.
 */
#include "games/slots/common/long_symbols/rules/local_script.h"

#include "games/slots/common/long_symbols/rules/protocol.h"
#include "games/slots/common/pick/pick_server.h"

namespace long_symbols {
namespace {

constexpr int32_t S = SymbolNum::DEF_SYMBOL_SCATTER, F = SymbolNum::DEF_SYMBOL_FEATURE_WILD;
constexpr int32_t P1 = kPiece1, P2 = kPiece2, P3 = kPiece3;

constexpr ScriptedCell kSpin0[] = {{1, 0, P2}, {1, 1, P3}, {3, 0, P3}, {2, 2, F}};
constexpr ScriptedCell kSpin1[] = {{0, 1, S}, {1, 0, P2}, {1, 1, S}, {2, 0, P3}, {2, 1, F}, {2, 2, S}};
constexpr ScriptedCell kSpin2[] = {{1, 0, P2}, {1, 1, S}, {2, 0, P2}, {2, 1, P3}, {2, 2, S}, {3, 2, S}};
constexpr ScriptedCell kSpin3[] = {{2, 0, P3}, {3, 0, P3}};
constexpr ScriptedCell kSpin4[] = {{1, 0, P3}, {2, 0, P2}, {2, 1, P3}, {3, 0, P3}};
constexpr ScriptedCell kSpin5[] = {{1, 0, P2}, {1, 1, P3}, {2, 0, P3}, {3, 0, P2}, {3, 1, P3}};
constexpr ScriptedCell kSpin6[] = {{1, 0, P2}, {1, 1, P3}, {2, 0, P3}, {3, 0, P3}};
constexpr ScriptedCell kSpin7[] = {{1, 2, P1}, {2, 1, F}, {3, 1, P1}, {3, 2, P2}};
constexpr ScriptedCell kSpin8[] = {{1, 1, P1}, {1, 2, P2}, {2, 1, F}, {2, 2, P1}};
constexpr ScriptedCell kSpin9[] = {{1, 2, P1}, {2, 0, F}, {2, 1, P1}, {2, 2, P2}, {3, 2, P1}};

// The marks follow the grown column, packed to the bottom. In the first spin reel 1 has P2 and P3
// on top, grows up by one and wins with cells 1 to 3, hence 01110; reel 3 has P3 on top, grows by
// two and wins with 11100.
constexpr ScriptedSpin kSpins[] = {
    {kSpin0, "00010 01110 00001 11100 00000"},    {kSpin1, "00001 01110 11100 00011 00100", 6},
    {kSpin2, "00011 01111 01110 00100 00000", 6}, {kSpin3, "00001 00110 11100 11100 00011", 0, true},
    {kSpin4, "00100 11100 01111 11111 00011"},    {kSpin5, "00110 01111 11100 01111 00111"},
    {kSpin6, "00111 01111 11111 11111 00111"},    {kSpin7, "00111 00111 00010 01111 00001"},
    {kSpin8, "00100 01111 11111 00100 00100"},    {kSpin9, "00110 01111 00111 01111 00011"},
};

constexpr ScriptedPick kPicks[] = {{INGOT_NUM}, {INGOT_NUM}, {MINI_NUM},  {MAJOR_NUM},     {MINI_NUM},
                                   {MAJOR_NUM}, {MINOR_NUM}, {MINOR_NUM}, {MINI_NUM, 4000}};
constexpr ScriptedPick kThirdIngot = {INGOT_NUM};

}  // namespace

const ScriptedSpin& scriptedSpin(size_t number) {
  constexpr size_t all = std::size(kSpins), half = all / 2;
  // With ten spins, numbers 10 to 14 give spins 5 to 9 again, and so does 15 onwards. The extra
  // spins and the jackpot stand in the first half and so come once.
  return kSpins[number < all ? number : half + (number - all) % half];
}

const ScriptedPick& scriptedPick(size_t number, bool bonus) {
  // The eighth pick turns from the second minor into the third ingot; the ninth still ends the
  // game with the third mini.
  if (bonus && number == 7) return kThirdIngot;
  return kPicks[std::min(number, std::size(kPicks) - 1)];
}

}  // namespace long_symbols
