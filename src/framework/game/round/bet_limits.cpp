#include "framework/game/round/bet_limits.h"

#include <algorithm>

#include "app/config/game_error_code.h"
#include "app/text/localization_system.h"
#include "app/top/top_view_model.h"

namespace betting {
namespace {

using plexaslib::GameErrorCode;

int64_t entryOf(const std::vector<int32_t>& list, int area) {
  return size_t(area) < list.size() ? list[size_t(area)] : 0;
}

}  // namespace

Refusal BetLimits::gate(int64_t money) const {
  if (money < m_iMinGate) return Refusal::MoneyBelowGate;
  return m_iMaxGate >= 1 && money >= m_iMaxGate ? Refusal::MoneyAboveGate : Refusal::None;
}

int64_t BetLimits::minOf(int area) const { return entryOf(m_vecMinBet, area); }
int64_t BetLimits::maxOf(int area) const { return entryOf(m_vecMaxBet, area); }

int64_t BetLimits::fitted(int area, int64_t bet) const {
  if (bet <= 0) return 0;
  bet = std::max(bet, minOf(area));
  return maxOf(area) > 0 ? std::min(bet, maxOf(area)) : bet;
}

std::string limitText(uint32_t errorCode, int64_t limit) {
  std::string words = GameErrorCode::GetMsg(errorCode);
  const size_t place = std::min(words.find("%s"), words.find("%S"));
  if (place == std::string::npos) {
    const bool isHighest = errorCode == GameErrorCode::BET_ERROR_MAX_BET;
    const std::string bound =
        LocalizationSystem::GetLocalizedValue(isHighest ? "id_round_highest_bet" : "id_round_lowest_bet");
    return words + "\n" + text::format(bound, {text::number(limit, "N0")});
  }
  return words.replace(place, 2, text::number(limit));
}

std::string refusalText(Refusal refusal, const BetLimits& limits) {
  switch (refusal) {
    case Refusal::MoneyBelowGate:
      return GameErrorCode::GetMsg(GameErrorCode::JOINGAME_MONEY_IS_BELOW_MINIMUM);
    case Refusal::MoneyAboveGate:
      return GameErrorCode::GetMsg(GameErrorCode::JOINGAME_MONEY_IS_ABOVE_MAXIMUM);
    case Refusal::NotEnoughMoney:
      return GameErrorCode::GetMsg(GameErrorCode::ERRORID_COIN_NOT_ENOUGH);
    case Refusal::OverMaxTotal:
      return limitText(GameErrorCode::BET_ERROR_MAX_BET, limits.m_iMaxTotalBet);
    case Refusal::UnderMinTotal:
      return GameErrorCode::GetMsg(GameErrorCode::BET_ERROR_DATA);
    default:
      return "";
  }
}

bool tellRefusal(Refusal refusal, const BetLimits& limits, Callback<void()> closed) {
  const std::string words = refusalText(refusal, limits);
  if (words.empty()) return false;
  TopViewModel::Tell(words, std::move(closed));
  return true;
}

std::string shortAmount(int64_t amount) {
  return amount < 1000 ? text::number(amount) : text::number(double(amount) / 1000) + "K";
}

std::string wholeThousands(int64_t amount) { return shortAmount(amount < 1000 ? amount : amount / 1000 * 1000); }

}  // namespace betting
