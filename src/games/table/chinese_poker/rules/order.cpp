/*
 * Admits or refuses the server's commands by the step the round has reached, and moves that step
 * on. A table holds one rule per command, with the steps it may follow as a bit mask; admits()
 * looks up the rule, tests the mask and then asks for what a mask can't tell, such as an
 * acknowledged bet. Step and flags are kept between calls, so commands have to be passed in the
 * order they arrive.
 */
#include "games/table/chinese_poker/rules/order.h"

#include <algorithm>

namespace chinese_poker {
namespace {

using P = ChinesePokerProtocol;
using O = RecvOrder;

struct Rule {
  P::Command command;
  O::RecvCmd leadsTo;  // NONE: the round stays where it is
  uint16_t after;
  bool forWatchers = false;  // at any step, for who has joined halfway
};
// One bit per step: after(JOIN_ROOM, BETTING) is 16 + 32 = 48. The highest step, RESULT, is bit 10
// and fits the sixteen bits.
template <class... Steps>
constexpr uint16_t after(Steps... steps) {
  return uint16_t((0 | ... | (1 << steps)));
}
constexpr uint16_t kAnyStep = 0xFFFF;

// JOIN_ROOM stands among the steps before each phase because whoever enters a room may find its
// round at any point.
constexpr Rule kRules[] = {{P::JOIN_LOBBY_COMPLETE, O::JOIN_LOBBY_COMPLETE, after(O::NONE)},
                           {P::RECOVER, O::RECOVER, kAnyStep},
                           {P::JOIN_ROOM, O::JOIN_ROOM, after(O::HALL)},
                           {P::LEAVE_ROOM, O::NONE, kAnyStep},
                           {P::HALL_LIST, O::HALL, kAnyStep},
                           {P::GAME_MATCHING, O::BETTING, after(O::JOIN_ROOM, O::RESULT)},
                           {P::GAME_STOP_MATCHING, O::STOP_BETTING, after(O::JOIN_ROOM, O::BETTING), true},
                           {P::GAME_SORTING_CARD, O::SORT_CARD, after(O::JOIN_ROOM, O::STOP_BETTING), true},
                           {P::GAME_STOP_SORTING_CARD, O::STOP_SORT_CARD, after(O::JOIN_ROOM, O::SORT_CARD), true},
                           {P::GAME_DRAWING, O::DRAW, after(O::JOIN_ROOM, O::STOP_SORT_CARD), true},
                           {P::GAME_RESULTING, O::RESULT, after(O::JOIN_ROOM, O::DRAW), true},
                           {P::UPDATE_MATCHING, O::NONE, after(O::JOIN_ROOM, O::BETTING), true},
                           {P::UPDATE_SORTING_CARD, O::NONE, after(O::JOIN_ROOM, O::SORT_CARD), true},
                           {P::BET, O::NONE, after(O::JOIN_ROOM, O::BETTING, O::STOP_BETTING), true},
                           {P::SORTING_CARD, O::NONE, after(O::JOIN_ROOM, O::SORT_CARD, O::STOP_SORT_CARD), true},
                           {P::CHEAT, O::NONE, kAnyStep},
                           {P::CHAT, O::NONE, kAnyStep}};

}  // namespace

// A refusal leaves step and flags as they were, since each check comes before the first change.
bool RecvOrder::admits(uint8_t command, const Screen& screen) {
  const auto rule = std::ranges::find(kRules, command, &Rule::command);
  if (rule == std::end(kRules)) return false;
  const bool isFree = rule->forWatchers && screen.hasJoinedHalfway;
  if (!isFree && !(rule->after >> m_rcBefRecvStu & 1)) return false;

  const bool hasJustJoined = m_rcBefRecvStu == JOIN_ROOM;
  switch (command) {
    case P::GAME_MATCHING:
      if (!screen.isInHall) return false;
      m_bRecvBetAck = false;
      break;
    case P::GAME_SORTING_CARD:
      // Cards are for those who have bet, unless the player watches or has just come in and the
      // bet was never seen here.
      if (!isFree && !hasJustJoined && !m_bRecvBetAck) return false;
      m_bRecvSortAck = false;
      break;
    case P::GAME_DRAWING:
      if (!isFree && !hasJustJoined && !m_bRecvSortAck) return false;
      break;
    case P::UPDATE_MATCHING:
      if (!isFree && !hasJustJoined && !screen.isWaiting) return false;
      break;
    case P::BET:
      // One bet a round; only the next GAME_MATCHING clears the flag.
      if (m_bRecvBetAck) return false;
      m_bRecvBetAck = true;
      break;
    case P::SORTING_CARD:
      m_bRecvSortAck = true;
      break;
  }
  if (rule->leadsTo != NONE) m_rcBefRecvStu = rule->leadsTo;
  return true;
}

}  // namespace chinese_poker
