#include "games/slots/gravona/free_game.h"

REGISTER_COMPONENT(GV_FreeGame)

void GV_FreeGame::EnterFree() {}
bool GV_FreeGame::GetIsFreeFinish() const { return true; }
bool GV_FreeGame::FreeFinish() { return true; }
