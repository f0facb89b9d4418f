/*
 * Keeps the base bet and the gold-symbol level beside the slot bar. The base bet goes into the bar
 * as its line count, so the bar's total follows from it. One cover takes the base bet itself as
 * the level and steps it with two buttons; the other reads its level from the bar's line bet.
 * setRanges has to come first, since GetNowBase looks the bet up with at() and throws on an empty
 * range.
 */
#include "games/slots/common/bowl/slot_bar_cover.h"

#include <algorithm>

#include "app/config/common_string_table.h"
#include "app/config/game_error_code.h"
#include "app/top/top_view_model.h"
#include "framework/game/bars/react.h"
#include "framework/game/core/cmd_sender.h"
#include "framework/game/core/ratio_ctrl.h"

REGISTER_COMPONENT(BaseBetCover)
REGISTER_COMPONENT(LineBetCover)

namespace {

void warnNoCoins() {
  using plexaslib::GameErrorCode;
  TopViewModel::warn(GameErrorCode::GetMsg(GameErrorCode::ERRORID_COIN_NOT_ENOUGH));
}

}  // namespace

void BowlSlotBarCover::onStart() {
  using plexaslib::CommonStringTable;
  SetGoldPosiNegaBtnsDisable(true);
  if (m_uilGoldSymWord && !pX_cmdSender::Instance().isLocalMode())
    m_uilGoldSymWord->text = CommonStringTable::GetMsg(CommonStringTable::PMBC_GOLD_SYMBOL);
}

void BowlSlotBarCover::setRanges(const bowl::Room& room) {
  m_vecBaseBetRange = room.m_vecBaseBetRange;
  m_vecLineBetRange = room.m_vecLineBetRange;
}

// Steps back one from the first level above the bet, so the range must rise. With {10, 20, 50}, 25
// gives 1 and 80 gives 2; 5 gives 0, as does an empty range.
int32_t BowlSlotBarCover::levelOf(int32_t bet, const std::vector<int32_t>& range) {
  const auto above = std::ranges::find_if(range, [bet](int32_t level) { return level > bet; });
  return std::max(int32_t(above - range.begin()) - 1, 0);
}

void BowlSlotBarCover::SetBaseForce(int32_t iBase) {
  // Read before the index moves. In LineBetCover the level does not depend on the base, so
  // GetJpOpenClose is false after this.
  m_iPreLevel = level();
  m_iBaseIndex = levelOf(iBase, m_vecBaseBetRange);
  SetGoldSymAndTotalPlayLabel(GetNowBase());
}

void BowlSlotBarCover::SetGoldSymAndTotalPlayLabel(int32_t base) {
  // The line count goes in before the total is read, or the label would show the total of the old
  // base.
  m_SlotBar->m_iLines = base;
  m_uilGoldSymbol->text = text::number(base);
  m_uilTotalPlay->text = text::number(inCents(m_SlotBar->GetNowTotalBet()));
}

void BaseBetCover::onCreate() {
  m_btnGoldSymPositive->click.add({this, &BaseBetCover::OnGoldSymPosiBtnClicked});
  m_btnGoldSymNegative->click.add({this, &BaseBetCover::OnGoldSymNegaBtnClicked});
}

void BaseBetCover::SetBaseForce(int32_t iBase) {
  const int32_t credit = inCredits(money());
  // With low credits {100, 500}, a credit of 300 begins on base 100 and one of 500 or more keeps
  // iBase.
  const bool isLow = !m_vecLowCredit.empty() && credit < m_vecLowCredit.back();
  BowlSlotBarCover::SetBaseForce(isLow ? m_vecLowCredit[size_t(levelOf(credit, m_vecLowCredit))] : iBase);
}

void BaseBetCover::SetGoldPosiNegaBtnsDisable(bool bDisable) {
  react(m_btnGoldSymPositive, !bDisable);
  react(m_btnGoldSymNegative, !bDisable);
}

bool BaseBetCover::pays(int32_t level) const {
  double lineBet = 0;
  text::parse(m_uilPlay->text, lineBet);
  return money() >= m_vecBaseBetRange.at(size_t(level)) * lineBet;
}

void BaseBetCover::OnGoldSymPosiBtnClicked() {
  // A next level that is too dear leads back to level 0, as the top one does; the warning comes
  // only if the player was on 0 already.
  const bool isShort = level() < topLevel() && !pays(level() + 1);
  if (isShort && level() == 0) warnNoCoins();
  stepTo(isShort || level() == topLevel() ? 0 : level() + 1);
}

void BaseBetCover::OnGoldSymNegaBtnClicked() {
  int32_t lower = level() > 0 ? level() - 1 : topLevel();
  while (lower > 0 && !pays(lower)) --lower;
  if (!pays(lower)) warnNoCoins();
  stepTo(lower);
}

void BaseBetCover::stepTo(int32_t level) {
  m_iPreLevel = std::exchange(m_iBaseIndex, level);
  SetGoldSymAndTotalPlayLabel(GetNowBase());
  changed();
}

// The bar wraps round, minds the credit and says when that is short.
void LineBetCover::followBar(bool isStep) {
  // The total divided by the base is the line bet. The levels are updated on any call, but
  // listeners hear only of a player's step.
  m_iPreLevel =
      std::exchange(m_iCurrentLineLevelIndex, levelOf(m_SlotBar->GetNowTotalBet() / GetNowBase(), m_vecLineBetRange));
  if (isStep) changed();
}

std::vector<int32_t> LineBetCover::levelBets() const {
  std::vector<int32_t> bets = m_vecLineBetRange;
  for (int32_t& bet : bets) bet = inCents(bet);
  return bets;
}
