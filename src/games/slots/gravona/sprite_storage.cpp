/*
 * Registers the picture store, which Instance() returns from onCreate until onDestroy.
 */
#include "games/slots/gravona/sprite_storage.h"

REGISTER_COMPONENT(GV_SpriteStorage)
