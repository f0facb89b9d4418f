#pragma once

#include <array>
#include <cstdint>

// Bexalt's board: six wheels in a ring, clockwise from the top right, and the seventh in their middle. All nine lines
// pass the middle.
namespace Bexalt_Define {

enum Bexalt_SymbolID : uint8_t { M0_FROG, M1_MONKEY, M2_ALLIGATOR, M3_LEOPARD, M4_PYTHON, M5_EAGLE, M6_WILD, M7_SUN };
enum Bexalt_ScatterSymbolID : uint8_t { M0_BONUS, M1_FREESPINS };
enum Bexalt_BounsSymbolID : int32_t {  // what a piece of the temple has become
  SYMBOL_SUNTEMPLE_0_UNSELECT = 31,
  SYMBOL_SUNTEMPLE_1_SUN,  // the way on
  SYMBOL_SUNTEMPLE_2_STAR1,
  SYMBOL_SUNTEMPLE_3_STAR2,
  SYMBOL_SUNTEMPLE_4_STAR3,
  SYMBOL_SUNTEMPLE_5_EXIT
};

constexpr int kAnimals = 6, kWheels = 7, kCentre = 6, kScatterWheels = 3, kLines = 9;
constexpr std::array<int, 3> kPieces{4, 4, 2};  // on each floor of the temple

constexpr std::array<std::array<int, 2>, kLines> kLineEnds{
    // the wheels that a line joins through the middle
    {{4, 1}, {5, 2}, {3, 0}, {4, 5}, {5, 0}, {0, 1}, {1, 2}, {2, 3}, {3, 4}}};

}  // namespace Bexalt_Define
