#pragma once

#include <cstdint>

// What the session tells the usage log, by GameApp::usage.
inline constexpr int32_t kSystemConnected = 2, kSystemReconnected = 3, kSystemDisconnected = 4;
