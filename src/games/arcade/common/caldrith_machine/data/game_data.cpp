/*
 * Works out what the player can still spend, turns odds into text, and logs and sends the records
 * that SendCommand() has packed.
 */
#include "games/arcade/common/caldrith_machine/data/game_data.h"

#include "framework/game/client/game_link.h"
#include "games/arcade/common/caldrith_machine/data/game_config.h"

REGISTER_COMPONENT(caldrith_machine::GameData)
REGISTER_COMPONENT(caldrith_machine::GameConfigSet)

namespace caldrith_machine {

int64_t GameData::userMoney() const { return m_link->money(); }

// The bets are in units, hence the ratio: 1000 with bets of 30 at a ratio of 5 leaves 850. Bets
// above the money leave 0, not less.
int64_t GameData::referenceBetedMoney() const {
  return std::max<int64_t>(0, userMoney() - sumOf(bet) * theme().ratio());
}

std::string GameData::oddsText(int64_t value) const {
  // Odds are whole numbers over the lobby's denominator: 250 over 100 is formatted as the number
  // 2.5.
  return FloatFormat(double(value) / cmdJoinedLobbyCmp.value().m_iOddsDenominator);
}

void GameData::send(const Va2::Common::Command& command, std::string_view dump) {
  const uint8_t type = command.type();
  kit::GameLog::Log(text::format("send cmd: id({0}), data:{1}", {type, dump}));
  // The round has time limits of its own.
  if (type == U2G_JOIN_ROOM_REQ || type == U2G_ROOM_LIST_REQ || type == U2G_ROOM_LEAVE_ROOM_REQ)
    m_link->request(command);
  else
    m_link->send(command);
}

}  // namespace caldrith_machine
