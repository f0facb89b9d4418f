#pragma once

#include "engine/engine.h"

// What the player did in the lobby, for the usage log, which adds itself: the event's number, a text of its own, the
// game's id.
inline Event<int32_t, std::string, int32_t> lobbyUsage;
