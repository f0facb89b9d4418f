/*
 * Sets down which server command may follow which step of a round, in a strict and a lenient
 * table, and builds the order from the one the guard asks for. A row names the command, the step
 * it leads to, or NONE if it has no step of its own, and the steps it may follow.
 */
#include "games/arcade/common/lamp_ring/rules/recv_order.h"

namespace lamp_ring {
namespace {

using Order = betting::RoundOrder;
using enum Order::RecvCmd;
using enum Order::Mark;

constexpr Order::Steps kBetweenRounds = Order::after(JOIN_ROOM, RESULT);

constexpr Order::Rule kStrict[] = {
    {G2U_JOIN_LOBBY_COMPLETE, JOIN_LOBBY_COMPLETE, Order::after(NONE)},
    {G2U_JOIN_ROOM_ACK, JOIN_ROOM, Order::after(JOIN_LOBBY_COMPLETE)},
    {G2U_GAME_BETTING, BETTING, Order::after(JOIN_ROOM), Opens},
    {G2U_UPDATE_BET_STATE, NONE, Order::after(BETTING)},
    {G2U_BET_ACK, NONE, Order::after(BETTING, STOP_BETTING), Answers},
    {G2U_GAME_STOP_BETTING, STOP_BETTING, Order::after(BETTING), 0, "GAME_STOP_BETTING", kBetweenRounds},
    {G2U_GAME_DRAWING, DRAW, Order::after(JOIN_ROOM, STOP_BETTING), NeedsAnswer | ForWaiting, "GAME_DRAWING",
     kBetweenRounds},
    {G2U_GAME_RESULTING, RESULT, Order::after(DRAW), 0, "GAME_RESULTING", kBetweenRounds}};

// Rows are taken from kStrict by index, so a row added or moved there shifts these too. Here a
// bet's answer fits any step, and the drawing isn't marked NeedsAnswer.
constexpr Order::Rule kLenient[] = {kStrict[0],
                                    kStrict[1],
                                    kStrict[2],
                                    kStrict[3],
                                    {G2U_BET_ACK, NONE, Order::kAnyStep},
                                    {G2U_GAME_STOP_BETTING, STOP_BETTING, Order::after(BETTING), 0, "GAME_STOP_BETTING",
                                     Order::after(JOIN_ROOM, STOP_BETTING, RESULT)},
                                    {G2U_GAME_DRAWING, DRAW, Order::after(JOIN_ROOM, STOP_BETTING), ForWaiting,
                                     "GAME_DRAWING", Order::after(JOIN_ROOM, DRAW, RESULT)},
                                    kStrict[7]};

}  // namespace

betting::RoundOrder orderOf(Traits::Guard guard) {
  // std::span takes the number of rows into its type and both branches must agree, so the two
  // tables need equally many rows, now eight.
  return Order(guard == Traits::Guard::Strict ? std::span(kStrict) : std::span(kLenient), "SPIN");
}

}  // namespace lamp_ring
