#pragma once

#include "engine/core/callback.h"
#include "games/slots/common/rules/reel_records.h"
#include "games/slots/ombrisk/rules/records.h"

// What Ombrisk's pandas do about a result that the server has drawn: scenes, wilds that they bring, free strips.
namespace ombrisk {

constexpr int kRows = Ombrisk_Protocol::kWindow.rows, kCells = Ombrisk_Protocol::kWindow.cells();
constexpr int kWildReels = 4;  // all but the first

std::vector<Slot_LineInfo> winsOf(const std::vector<PX31_LineInfo>&, const slot::Face&);

// The first of the last three reels that has exactly two scatters on its left; slot::kReels: none has.
int heldReel(const slot::Face&);

enum class Scene : uint8_t { None, FlagSuccess, FlagDefeat, StepOnBall, PickUpBall };
// By how many times the bet was won; `draw` gives a number below the one that it gets.
Scene sceneFor(int32_t times, Scene forced, const eng::Callback<int(int)>& draw);

// The cells of wilds on winning lines, but for the lines' first cells; each once.
std::vector<int> wildsToDeliver(const slot::Face&, const std::vector<Slot_LineInfo>&);

// Of a free spin: the wilds on the win that has most of them behind its first cell; fewer than two are none.
std::vector<int> wildsToCatch(const slot::Face&, const std::vector<Slot_LineInfo>&);
// That face before the cubs pull the symbols below these cells down by a row; `draw` gives the symbols that leave.
slot::Face beforeTheCatch(slot::Face, const std::vector<int>& wilds, const eng::Callback<uint8_t()>& draw);

// The strips of the free games' spin of that number, from 1.
std::vector<slot::Strip> stripsOf(int spins);
// What the strips show at the beginning of a free spin. The first reel stays as it is.
slot::Face openingFace(slot::Face, const std::vector<slot::Strip>&, int wildNum);

}  // namespace ombrisk
