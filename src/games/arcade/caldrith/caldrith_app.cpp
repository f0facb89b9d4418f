#include "games/arcade/common/caldrith_machine/game_app.h"

namespace caldrith {

using namespace caldrith_machine;

// The first machine: five animals on a carousel, round a dragon's head. All of it is in common/caldrith.
struct CaldrithApp : GameApp {
  CaldrithApp()
      : GameApp({.GAME_ID = 3820,
                 .GAME_NAME = "PX_Caldrith",
                 .folder = "caldrith",
                 .buildStamp = "2018-5-31_21:42:59_720",
                 .logApp = "caldrith_app"}) {}
};

}  // namespace caldrith

REGISTER_COMPONENT(caldrith::CaldrithApp)
