#pragma once

#include "games/fish/brindor2/rules/records.h"
#include "games/fish/common/stage/game_data.h"

namespace BD2 {

// What the server has said of the room, with the stage as it tells it.
struct BD2_GameData : fish::BD2Plus_GameData {
  int32_t m_iRoomID = 0;
  int8_t m_cSetLastFishID = dragon_23;  // what the player has last picked to lock on
  pX06_MainScriptInfo m_sMainScript;    // with the groups that are still to be added
};

}  // namespace BD2
