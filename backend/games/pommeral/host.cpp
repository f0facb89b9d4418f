// Pommeral's bet buys 88 times its line bet on every level, so the two animals that only turn golden later are rare:
// the highest level gives back three in a hundred more than the lowest.
#include "backend/long_symbols/long_host.h"

namespace backend::pommeral {
namespace {

const long_symbols::Tables tables{
    .baseBets = {88},
    .lineBets = {1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 15, 20, 30, 40, 50},
    .levelsByLineBet = true,
    .goldAtFirst = 2,
    .mainStrips = {"PHTTKHQAATJDmATQSKTKJ8mHTmHHJmTAmKH8", "TAHQDTHPSHHmKJmTmHWHmAWmHKTS8AQJTHK8",
                   "PFTKmmTH8AHDSKQJWmAKWHTmHQT8mQ8TJHmT", "PHQWHDHAPHTKHTKJHAmSJ8TmTmmQAWHKTmJT",
                   "PKTJ8mJmmSP8m8mDmHTT8QAH8HQKHmHAmTHm"},
    .firstPots = {20000, 10000, 5000, 3000},
    .jackpotMode = 11};

const bool isHosted = addGame({.name = "PX_Pommeral",
                               .kind = "Slot",
                               .themes = {{"PX_Pommeral_01", {.maxGate = 10000000}}},
                               .deals = {"free", "eggs", "jackpot"},
                               .host = long_symbols::hostWith(tables),
                               .title = "Pommeral"});

}  // namespace
}  // namespace backend::pommeral
