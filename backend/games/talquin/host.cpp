// Each of Talquin's base bets is what its golden symbols are worth, so that about nine tenths come back on every level.
#include "backend/egg_bowl/egg_bowl_host.h"

namespace backend::talquin {
namespace {

const egg_bowl::Tables tables{
    .baseBets = {15, 25, 36, 46, 64},
    .odds = {{1000, 200, 100}, {500, 100, 50}, {300, 80, 40}, {250, 50, 25}},
    .mainStrips = {"CAFQ99IKODCIQAFSTJFTCJ9IFKTOJODODI", "KQFQDTCAFIIAOJWJDD9FCI9JKWFIOO9TOSCT",
                   "A9IIFCKIDSFC9ITFATDOOWTQWJQOFDKJJO9C", "TCJKOCTQFDSIDIJFI9DOFCAOKIWFAT9Q9JOW",
                   "OJOFFIIFFJAIQDDQT9C9JK9ITCSAODKOCT"},
    .freeStrips = {"IOFSOFCCDDIFFOIIIOCODFDDFOFOOICDC", "FCOODOOFDDIIISIDFOWIOWDODOFFCCFICFC",
                   "IOFDCWIFIFOIDDOOFODSFICFIOODOCDFWCC", "CIOIDFOCDOFDWOOFFOFIIFICSCCODWFDIOD",
                   "DDFIOOCIFFCICOSFIFODCOOOOCFIDFIDD"},
    .firstPots = {18888, 8888, 4888, 1888},
    .jackpotMode = 9};

const bool isHosted = addGame({.name = "PX_Talquin",
                               .kind = "Slot",
                               .themes = {{"PX_Talquin_01", {.maxGate = 10000000}}},
                               .deals = {"free", "eggs", "jackpot"},
                               .host = egg_bowl::hostWith(tables),
                               .title = "Talquin"});

}  // namespace
}  // namespace backend::talquin
