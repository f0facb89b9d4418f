#include "games/slots/gravona/jp_game.h"

REGISTER_COMPONENT(GV_JpGame)

void GV_JpGame::EnterJp() {}
