#pragma once

#include "framework/game/core/round_order.h"
#include "games/table/common/rules/card_records.h"

namespace table {

// The commands of a room that a player may enter at any step of its round.
struct RoomOrder : betting::RoundOrder {
  static constexpr Rule kRules[] = {
      {table::JOIN_LOBBY_COMPLETE, JOIN_LOBBY_COMPLETE, after(NONE)},
      {table::JOIN_ROOM, JOIN_ROOM, after(JOIN_LOBBY_COMPLETE)},
      {GAME_BETTING, BETTING, after(JOIN_ROOM), Opens},
      {UPDATE_BET_STATE, NONE, after(JOIN_ROOM, BETTING)},
      {BET, NONE, after(JOIN_ROOM, BETTING, STOP_BETTING), Answers},
      {GAME_STOP_BETTING, STOP_BETTING, after(JOIN_ROOM, BETTING)},
      {GAME_DRAWING, DRAW, after(JOIN_ROOM, STOP_BETTING), NeedsAnswer | ForWaiting},
      {GAME_RESULTING, RESULT, after(JOIN_ROOM, DRAW), 0, "GAME_RESULTING", after(RESULT)},
      {CHEAT, NONE, kAnyStep}};
  RoomOrder() : RoundOrder(kRules) {}
};

}  // namespace table
