/*
 * Builds the settings of this machine and hands them to the shared game app, which is then
 * registered as a component. One function fills in the fields this machine sets for itself and
 * leaves the others at the defaults of Edition. It then adds to two lists, the local server's past
 * rounds and the cheat menu, and the app's constructor passes the result to its base.
 */
#include "games/arcade/common/caldrith_machine/game_app.h"

#include "games/arcade/common/caldrith_machine/rules/bet_rules.h"

namespace caldrith_plus {

using namespace caldrith_machine;

namespace {

Edition plusEdition() {
  Edition plus{.GAME_ID = 3854,
               .GAME_NAME = "PX_CaldrithPlus",
               .folder = "caldrith_plus",
               .buildStamp = "2019-6-3_9:32:40_669",
               .logApp = "caldrithPlus_app",
               .server = {.wire = {Wire::Newer},
                          .minBet = 10,
                          .oddsDenominator = 10,
                          .dragonOneIn = 100,
                          .odds = {6, 8, 8, 12, 6, 8, 8, 12, 19, 19, 24, 19, 19}},
               .ANIMAL_BONUS = 8,
               .slots = BET_MAX_LEN,
               .lostBetAlpha = 0.6f,
               .takesLastSecond = true,
               .autoJoinPassword = 0,
               .framesAfterKey = 1};
  // Enters eight past rounds: the first with the three stops 1, 10 and 12, then one round for each
  // single stop from 2 to 8. The first list names the vector type from which the type of the other
  // lists is deduced, so one entry has to keep it.
  for (const std::vector<uint8_t>& stops : {std::vector<uint8_t>{1, 10, 12}, {2}, {3}, {4}, {5}, {6}, {7}, {8}})
    plus.server.history.push_back({PRIZE_TYPE_NORMAL, stops, NO_DRAGON, doubleOddsFor()});
  // Added at the end, so that entries the edition already has stay in front.
  plus.cheatItems.insert(plus.cheatItems.end(), {{"Double", SERVER_CHEAT_KEY_DOUBLE},
                                                 {"藍龍", SERVER_CHEAT_KEY_BLUE_DRAGON_HEAD},
                                                 {"紅龍", SERVER_CHEAT_KEY_RED_DRAGON_HEAD},
                                                 {"X2+Caldrith", SERVER_CHEAT_KEY_DOUBLE_AND_DRAGON},
                                                 {"X2+藍龍", SERVER_CHEAT_KEY_DOUBLE_AND_BLUE_DRAGON_HEAD},
                                                 {"X2+紅龍", SERVER_CHEAT_KEY_DOUBLE_AND_RED_DRAGON_HEAD}});
  return plus;
}

}  // namespace

// The newest machine. It takes bets on the two colours, has odds in tenths, free stops and a ball that doubles a prize.
struct GameApp : caldrith_machine::GameApp {
  GameApp() : caldrith_machine::GameApp(plusEdition()) {}
};

}  // namespace caldrith_plus

REGISTER_COMPONENT(caldrith_plus::GameApp)
