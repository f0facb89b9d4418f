#include "games/table/ludmire/table/bets.h"

#include "app/config/game_error_code.h"
#include "engine/core/text.h"

namespace ludmire {

using plexaslib::GameErrorCode;

std::string Refusal::text() const {
  return eng::text::replaced(GameErrorCode::GetMsg(uint32_t(code)), "%s", eng::text::number(limit));
}

Refusal Means::ofBet(int32_t bet) const {
  const int64_t ratio = table.mRatio;
  if (money < bet * ratio) return {GameErrorCode::ERRORID_COIN_NOT_ENOUGH};
  if (money > ratio * table.mMaxCredit) return {GameErrorCode::EXPIRE_MAX_CREDIT};
  if (bet > int64_t(info.mMaxBet)) return {GameErrorCode::BET_ERROR_MAX_BET, ratio * info.mMaxBet};
  if (bet < 1 || bet < int64_t(info.mMinBet)) return {GameErrorCode::BET_ERROR_MIN_BET, ratio * info.mMinBet};
  if (money < ratio * table.mMinCredit) return {GameErrorCode::JOINGAME_MONEY_IS_BELOW_MINIMUM};
  return {};
}

Refusal Means::ofStake(int32_t win, int32_t stake) const {
  const int64_t ratio = table.mRatio;
  if (money + win * ratio < stake * ratio) return {GameErrorCode::ERRORID_COIN_NOT_ENOUGH};
  return {};
}

Refusal Means::ofDouble(int32_t win, int32_t stake, int64_t possibleWin) const {
  const int64_t ratio = table.mRatio, held = money + win * ratio;
  if (stake >= int64_t(info.mMaxDoubleBet)) return {GameErrorCode::BET_ERROR_MAX_BET, ratio * info.mMaxDoubleBet};
  if (possibleWin >= int64_t(info.mMaxDoubleWin)) return {GameErrorCode::EXPIRE_MAX_CREDIT};
  if (stake < 1 || held > ratio * table.mMaxCredit || held < ratio * table.mMinCredit)
    return {GameErrorCode::BET_ERROR};
  return {};
}

bool Means::offers(SEL sel, int32_t win) const {
  const int32_t stake = stakeFor(sel, win);
  return stake > 0 && !ofStake(win, stake) && !ofDouble(win, 2 * win, int64_t(4) * win);
}

int Means::highestLevel(const std::vector<int32_t>& levels) const {
  for (int level = int(levels.size()) - 1; level >= 0; --level)
    if (money >= int64_t(levels[size_t(level)]) * table.mRatio && levels[size_t(level)] <= int64_t(info.mMaxBet))
      return level;
  return kNoBet;
}

std::vector<int32_t> betLevels(const Cmd_GameInfoAck& info) {
  constexpr uint32_t kStep = 10, kMost = 1000;
  std::vector<int32_t> levels;
  for (uint64_t bet = info.mMinBet; bet <= info.mMaxBet && levels.size() < kMost; bet += kStep)
    levels.push_back(int32_t(bet));
  return levels;
}

int levelFor(int wanted, int highest) {
  if (highest < 0 || wanted < 0) return highest;
  return wanted > highest ? 0 : wanted;
}

}  // namespace ludmire
