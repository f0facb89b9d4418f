#pragma once

#include "framework/game/round/round_link.h"
#include "games/arcade/common/animal_ring/table/bet_panel.h"

namespace animal_ring {

// The room and the round as both editions know them. Each adds its commands.
class Join : public betting::RoundLink {
 public:
  GameData data;
  std::vector<UnitType> units;  // of bets
  std::vector<HistoryItem> history;

  virtual void Send_Cheat(int32_t cheatKey) = 0;

 protected:
  void enterRoom(const RoomLimits&, std::string_view unitBet, int32_t mainMinBet, const PreviousRounds&, const Colors&);
};

}  // namespace animal_ring
