/*
 * Keeps the slot's shared data in one instance, built on first use.
 */
#include "games/slots/gravona/rules/game_data.h"

GV_GameData& GV_GameData::Instance() {
  static GV_GameData data;
  return data;
}
