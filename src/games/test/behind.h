#pragma once

#include "framework/game/core/command_type.h"
#include "net/wire/command.h"

// Where a field stands in a command, for a fault that changes it: behind values of these sizes.
//
//   server.fault("game>60", "patch", text::format("{0}:02", {behind(uint32_t(), Amounts(50))}));
template <class... A>
int behind(const A&... values) {
  return int(commandOf(CommandType(0), values...).contentData().size());
}
