#pragma once

#include "backend/rooms/betting_room.h"
#include "games/table/common/rules/card_records.h"
#include "games/table/common/rules/round_records.h"

// What the hosts of the card and dice tables share.
namespace backend {

table::ThemeInfo themeInfo(const BettingRoom&);  // with limits for each area, and the guests' chips as its levels
table::LeaderBoard leaderBoard(const BettingRoom&, uint32_t playerId);

// One player at such a table. Bets that are only reported count at the close.
class TableHost : public GameHost {
 public:
  using GameHost::GameHost;

 protected:
  BettingRoom* bettingRoom() const { return static_cast<BettingRoom*>(m_seat.room); }
  Refusal takeBets(uint32_t round, int32_t type, BettingRoom::Amounts);
  void shownAfter(double secs, uint32_t round, BettingRoom::Phase);  // the client needs so long after it has said so

 private:
  uint32_t m_finalRound = 0;
};

}  // namespace backend
