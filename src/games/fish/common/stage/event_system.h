#pragma once

#include "engine/engine.h"

namespace fish {

// What a shooter's systems and screens tell each other without knowing each other. One stands in the scene.
struct BD2Plus_EventSystem : Component {
  Event<bool> EVENT_CLICK_AUTO_SHOOT_BTN;  // the menu's new setting, for the fort
  Event<bool /*up*/> EVENT_CLICK_CHAGNE_BET_BTN;
  Event<> EVENT_CLICK_CHANGE_CANNON_BTN;
  Event<> EVENT_PLAYER_READY;  // the player's first shot
  Event<int32_t /*added*/> EVENT_LOCAL_PLAYER_CREDIT_CHANGED;
  Event<bool> EVENT_TOGGLE_AUTO_SHOOT;  // to the menu, which owns the setting
  Event<int32_t /*code*/> EVENT_MATCH_ERROR;
};

}  // namespace fish
