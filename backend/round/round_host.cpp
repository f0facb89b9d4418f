#include "round_host.h"

#include <algorithm>

#include "framework/game/core/result_codes.h"

namespace backend {

bool RoundHost::knows(std::string_view deal) const {
  return SlotHost::knows(deal) || (!deal.empty() && std::ranges::count(m_keys, deal));
}

bool RoundHost::shows(const Spin& spin, std::string_view deal) const {
  if (!deal.starts_with('x')) return SlotHost::shows(spin, deal);
  const int64_t from = std::stoi(std::string(deal.substr(1))), times = spin.win.total / round().bet;
  return !spin.freeSpins && spin.bonus.empty() && times >= from && times < from + 10;
}

void RoundHost::cheat(int32_t key) {
  if (size_t(key) < m_keys.size()) m_seat.wish = m_keys[size_t(key)];
}

slot::ErrorCode RoundHost::spinAt(int32_t lineBet, const std::vector<int32_t>& offered, int lines) {
  using enum slot::ErrorCode;
  if (!std::ranges::count(offered, lineBet)) return PLAYER_BET_LEVEL;
  switch (spin(lineBet, int64_t(lineBet) * lines)) {
    case Refusal::None:
      return NONE;
    case Refusal::OutOfPhase:
      return PLAYER_STATE;
    case Refusal::NoCredit:
      return PLAYER_MONEY_NOT_ENOUGH_BET;
    case Refusal::BelowGate:
      return PLAYER_MONEY_UNDER_MINGATE;
    case Refusal::AboveGate:
      return PLAYER_MONEY_OVER_MAXGATE;
    default:
      return PLAYER_BET_OUT_OF_RANGE;
  }
}

int32_t RoundHost::olderSpinAt(int32_t lineBet, const std::vector<int32_t>& offered, int lines) {
  using namespace game_result;
  using enum slot::ErrorCode;
  switch (spinAt(lineBet, offered, lines)) {
    case NONE:
      return ERR_NUM_NULL;
    case PLAYER_STATE:
      return ERR_SPIN_FAILED_UNKNOWN;
    case PLAYER_MONEY_NOT_ENOUGH_BET:
      return ERR_CHARGE_FAILED_INSUFFICIENT_CREDIT;
    case PLAYER_MONEY_OVER_MAXGATE:
      return ERR_CHARGE_FAILED_OVER_MAXGATE;
    case PLAYER_MONEY_UNDER_MINGATE:
      return ERR_CHARGE_FAILED_UNDER_MINGATE;
    default:
      return lineBet <= 0 ? ERR_SPIN_FAILED_MINUS_BET : ERR_SPIN_FAILED_OVER_MAXBET;
  }
}

Face RoundHost::restingFace(const Machine& machine) {
  Chance always(11);
  return drawUntil([&] { return draw(machine, always); },
                   [&](const Face& f) { return !evaluate(machine, f, 1, 1).total; });
}

slot::Face RoundHost::shown(const Spin& spin, const Machine& machine) {
  return flat(spin.face.empty() ? restingFace(machine) : spin.face);
}

}  // namespace backend
