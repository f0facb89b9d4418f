// Mirrowen's base bet is the same on every level, so the two symbols that only turn golden later are rare.
#include "backend/egg_bowl/egg_bowl_host.h"

namespace backend::mirrowen {
namespace {

const egg_bowl::Tables tables{
    .baseBets = {98, 108, 112, 115, 118},
    .levelsByLineBet = true,
    .goldAtFirst = 2,
    .topLevel = 3,
    .odds = {{500, 100, 50}, {200, 60, 25}, {200, 50, 25}, {120, 40, 20}},
    .mainStrips = {"FIIDK9IQAFFIQFFFJAIIO9JCTDOOSOTKIF", "WCIOIDAISJ9QJFFIIF9WIFIFOTKFFQAKTODO",
                   "WFOITFCFKFIWI9FFDQIIQKI9AIJOJSTOFODA", "IITDFIOAFJTKWIIADIKSFQ9OFQCFOI9FWOFJ",
                   "FJQFOF9DIDTAQAJIFKIOCIFIISTKFI9FOO"},
    .freeStrips = {"FIIFFIFOFOOOOOFIIFIDIFOCODISIOIFF", "FFOOIIODOIIIOOWFOFIFFFSCIFDIOIWFOFI",
                   "OIFIOIIOCIWFFWFOOFIOODFFFSOIOIIDFFI", "DSFIIIIFWOFIFCOIFFOFIFFIOOODIWOOFOI",
                   "IOOFIIIFICIDIOFFOFOOIFDOFIOFFISOF"},
    .firstPots = {30000, 12000, 6000, 2500},
    .jackpotMode = 12};

const bool isHosted = addGame({.name = "PX_Mirrowen",
                               .kind = "Slot",
                               .themes = {{"PX_Mirrowen_01", {.maxGate = 10000000}}},
                               .deals = {"free", "eggs", "jackpot"},
                               .host = egg_bowl::hostWith(tables),
                               .title = "Mirrowen"});

}  // namespace
}  // namespace backend::mirrowen
