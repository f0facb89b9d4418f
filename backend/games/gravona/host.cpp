// Gravona's strips are drawn up so that about nine tenths of all bets come back at every base bet: six in the main
// game, two in free games, the rest in scatters and jackpots.
#include "backend/long_symbols/long_host.h"

namespace backend::gravona {
namespace {

const long_symbols::Tables tables{
    .baseBets = {48, 68, 88, 108, 128},
    .lineBets = {1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 15, 20, 30, 40, 50},
    .mainStrips = {"PHTTPHQAATPDmATDSTTKT8mHTmHHJmTPmPPD", "TAHQDTHPSHHmKDmTmHWHmAWmHPTS8PPJDHTP",
                   "PFTPmmTH8AHDSPQJWmAKWHTmHHTDmQ8DJHmT", "PHQWHDHAPHDKHTKDHDmSJ8TmTmmQAWHHDmHT",
                   "PPTJ8mJmmSP8m8mDmHTD8QAD8HPKHmHHmTHm"},
    .firstPots = {20000, 10000, 5000, 3000}};

const bool isHosted = addGame({.name = "PX_Gravona",
                               .kind = "Slot",
                               .themes = {{"PX_Gravona_01", {.maxGate = 10000000}}},
                               .deals = {"free", "jackpot"},
                               .host = long_symbols::hostWith(tables),
                               .title = "Gravona"});

}  // namespace
}  // namespace backend::gravona
