#include "games/arcade/common/caldrith_machine/game_app.h"

namespace caldrith_wc {

using namespace caldrith_machine;

// The football machine. France, Spain, Argentina, Brazil and Germany stand where the others have rabbit, monkey, panda,
// elephant and lion, and the champion's cup in the place of the dragon.
struct GameApp : caldrith_machine::GameApp {
  GameApp()
      : caldrith_machine::GameApp(
            {.GAME_ID = 3825,
             .GAME_NAME = "PX_CaldrithWC",
             .folder = "caldrith_wc",
             .buildStamp = "2018-6-6_10:36:22_17",
             .logApp = "caldrithWC_app",
             .server = {.moneyRatio = 1, .firstRoomId = 0},
             .cheatItems = {{"取消cheatKey", SERVER_CHEAT_KEY_NONE},
                            {"德國", SERVER_CHEAT_KEY_LION},
                            {"巴西", SERVER_CHEAT_KEY_ELEPHANT},
                            {"阿根廷", SERVER_CHEAT_KEY_PANDA},
                            {"西班牙", SERVER_CHEAT_KEY_MONKEY},
                            {"法國", SERVER_CHEAT_KEY_RABIT},
                            {"金杯", SERVER_CHEAT_KEY_DRAGON},
                            {"高倍數獎項", SERVER_CHEAT_KEY_BIG_PRIZE}},
             .figures = {"france", "spain", "argentina", "brazil", "germany", "champion"},
             .lightSprites = {"小法國_亮", "小西班牙_亮", "小阿根廷_亮", "小巴西_亮", "小德國_亮", "金杯01_亮"},
             .voices = {"France", "Spain", "Argentina", "Brazil", "Germany"},
             .dragonVoice = {{300, "GoldCupWin"}, {1400, "Champion"}},
             .WIN_PANEL_SYMBOL_WIDTH = {120, 120, 120, 120, 120, 120, 120, 120, 120},
             .historyHasRings = true,
             .chipFocusStepsDown = true,
             .throwsPause = true,
             .bonusHalfTurnChance = 0.6f}) {}
};

}  // namespace caldrith_wc

REGISTER_COMPONENT(caldrith_wc::GameApp)
