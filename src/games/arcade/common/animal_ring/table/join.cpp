#include "games/arcade/common/animal_ring/table/join.h"

namespace animal_ring {

void Join::enterRoom(const RoomLimits& limits, std::string_view unitBet, int32_t mainMinBet,
                     const PreviousRounds& before, const Colors& colors) {
  data = {limits, colors, before.odds};
  units = BetBarBtnMgr::unitsOf(unitBet, mainMinBet, limits.m_iMoneyRatio);
  history = before.m_preTurnHistory;
  dgJoinRoomAck();
}

}  // namespace animal_ring
