#pragma once

#include <array>

#include "games/slots/veltora/rules/records.h"

namespace veltora {

constexpr int kElements = 5, kGods = 8;

// As the client's reels show them: each reel has an element of its own.
enum Symbol : uint8_t { Dog = 1, Crane, Phoenix, Kirin, Child, Man, Woman, Taigong, Earth, Wild = Earth + kElements };
uint8_t symbolOf(int32_t ofServer, int cell);  // 0: there is no such symbol

// What an element's three reels show. The element itself changes into what the others need.
enum ListenSymbol : int32_t { Peach = 1, Token1, Token2, Token3, Seven1, Seven2, Seven3, Element, God1, God2 };
constexpr int kListenSymbols = God2;
using ListenFace = std::array<int32_t, 3>;
int32_t godOf(int element, int32_t listenSymbol);  // 0: it is none

// The combinations, from the smallest: three tokens, peaches, then a token of each kind, three sevens, a seven of each
// kind, and two of gods, which win a round of the game for fifteen alike instead.
constexpr int kCombinations = 11, kPaying = 9;
int32_t combinationOf(const ListenFace&);  // -1: none
ListenFace changed(ListenFace);            // without the elements; as it was when they can't help

std::array<int, kElements> elementsIn(const slot::Face&);  // in a face of the client's, by reel
pX05_GameSetting setting();

}  // namespace veltora
