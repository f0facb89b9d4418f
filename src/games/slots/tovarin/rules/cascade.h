#pragma once

#include <array>
#include <span>

#include "games/slots/common/rules/face.h"
#include "games/slots/tovarin/rules/records.h"

// What arrows and medals make of a face, as Tovarin's server and its reels both see it.
namespace tovarin {

constexpr int kLastReel = slot::kReels - 1;
bool hasGoldArrow(const slot::Face&);   // on the last reel: elsewhere it does nothing
bool awaitsScatter(const slot::Face&);  // two on the first four reels keep the player waiting for the last one

// The first friend is wild from one medal on, the next from three, the last from six.
constexpr int kMedalsFor[] = {1, 3, 6};
uint8_t withMedals(uint8_t symbol, int medals);
uint8_t plain(uint8_t symbol);  // without them

std::vector<Slot_LineInfo> winsOf(const std::vector<pX21_WinLine>&);  // without the lines that win nothing

// How the symbols of one reel fall when some have vanished, from the top row down.
struct Fall {
  int from = 0;  // the row from which it slides; kAbove: it is new
  float delay = 0;
  bool operator==(const Fall&) const = default;
};
constexpr int kAbove = -1;
std::array<Fall, slot::kRows> fallOf(std::array<bool, slot::kRows> isLeft);

}  // namespace tovarin
