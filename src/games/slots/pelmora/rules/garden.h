#pragma once

#include <array>

#include "games/slots/common/rules/face.h"
#include "games/slots/pelmora/rules/records.h"

// Where cats, rabbit and heroine go on Pelmora's cells; server and client agree on it. Cells are entries of a face.
namespace pelmora {

// What three, four and five of a symbol pay, times the line bet, and all fifteen, times the total bet. The server does
// not send them: it has the same.
constexpr std::array<std::array<int32_t, 4>, Pelmora_Protocol::SYMBOL_FEVER> kPays{{{50, 200, 1000, 0},
                                                                                    {40, 150, 800, 100},
                                                                                    {25, 100, 400, 80},
                                                                                    {20, 80, 300, 60},
                                                                                    {15, 60, 250, 50},
                                                                                    {12, 50, 200, 40},
                                                                                    {10, 35, 120, 25},
                                                                                    {10, 35, 120, 25},
                                                                                    {7, 20, 80, 20},
                                                                                    {7, 20, 80, 20},
                                                                                    {7, 20, 80, 20}}};

std::array<int, slot::kCells> bombOrder();  // in which the cats' bombs fall, one after the other
std::vector<int> changedCells(const slot::Face& before, const slot::Face& after);

// Three of these on the middle row of the first, third and fifth reel win the fever; two keep the player waiting.
constexpr std::array kFeverCells{1, 7, 13};
bool awaitsFever(const slot::Face&);

// The fever's rounds, from 1. The rabbit comes from the right and hops on by one reel a round, on a row of its own; the
// heroine follows from the left on the row above it, from the third round on. Both are wild where they land.
constexpr int kRounds = 8, kWatchRounds = 4;  // after which of them the player picks a watch
constexpr int kNowhere = -1;
int rabbitCell(int round, int rowFromBottom);
int heroineCell(int round, int rabbitRow);
int numberCell(int round,
               int rabbitRow);  // of the wild that multiplies: where the rabbit stood when a watch was picked

std::vector<Slot_LineInfo> winsOf(const std::vector<pX20_WinLine>&);  // of the lines that win

}  // namespace pelmora
