#pragma once

#include <nlohmann/json.hpp>

#include "platform_games.h"
#include "visitor.h"

namespace backend {

// For tests of a host of the slot platform: the visitor's command to that game, and its reply.
inline Json askPlatformGame(Visitor& player, std::string_view game, PlatformCommand type, Json request) {
  request["game_id"] = game;
  player.arrived.clear();
  player.seat->receive({type, request.dump()});
  return Json::parse(player.arrived.back().content);
}

}  // namespace backend
