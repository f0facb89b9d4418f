#pragma once

#include "engine/engine.h"

// What the player did, for the usage log, which adds itself. The numbers are those of PX_ClickLogID.

// In the lobby: the event's number, a text of its own, the game's id.
inline Event<int32_t, std::string, int32_t> lobbyUsage;

// On the login screen, where there is no session yet that would know the account: the event's number, the account as it
// is known there, a text of its own.
inline Event<int32_t, std::string, std::string> loginUsage;
