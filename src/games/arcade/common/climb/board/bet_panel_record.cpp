#include "games/arcade/common/climb/board/bet_panel_record.h"

#include <algorithm>

#include "app/config/game_error_code.h"
#include "app/top/top_view_model.h"
#include "framework/game/client/game_link.h"
#include "framework/game/core/ratio_ctrl.h"

REGISTER_COMPONENT(climb::BetPanelRecord)

namespace climb {

int64_t BetPanelRecord::credit() const { return inCredits(link->money()); }

void BetPanelRecord::setTheme(const ThemeInfo& settings) {
  theme = settings;
  book.rules = {.ignoresPressAtMax = true, .countsWholeChip = false};
  pX_RatioCtrl::Instance().Ratio(theme.m_iMoneyRatio);
  book.limits = {theme.m_iMinGate, theme.m_iMaxGate, theme.m_iMinBet, theme.m_iMaxBet, {}, {}};
  for (int id = 0; id < kBets; ++id) {
    book.limits.m_vecMinBet.push_back(theme.minOf(id));
    book.limits.m_vecMaxBet.push_back(theme.maxOf(id));
  }
}

void BetPanelRecord::setOdds(const Numbers& table) {
  if (table.size() >= kBets) odds = table;
}

void BetPanelRecord::RecordInit() {
  book.nextRound();
  for (size_t i = 0; i < kPairs; ++i) m_vecUserBetRec[i] = {kPairOdds[i]};
  m_sideBets = {};
  m_iLastTotalBet = 0;
}

void BetPanelRecord::keyByOdds() {
  for (size_t i = 0; i < kPairs; ++i) m_vecUserBetRec[i].odds = odds[i];
}

betting::Refusal BetPanelRecord::place(int betId) {
  // A chip that the panel's maximum cuts down must be covered whole all the same.
  const int64_t room = theme.maxOf(betId) - book.bet(betId);
  const bool wouldBeCut = room > 0 && room < m_iNowCoinNum && book.limits.gate(credit()) == Refusal::None &&
                          !book.limits.isOverMaxTotalBet(total() + room);
  if (wouldBeCut && total() + m_iNowCoinNum > credit()) return Refusal::NotEnoughMoney;
  return book.place(betId, m_iNowCoinNum, credit()).refusal;
}

betting::Refusal BetPanelRecord::rebet() {
  if (const Refusal gate = book.limits.gate(credit()); gate != Refusal::None) return gate;
  if (book.limits.isOverMaxTotalBet(m_iLastTotalBet)) return Refusal::OverMaxTotal;
  betting::BetBook::Bets bets;
  for (size_t i = 0; i < kPairs; ++i) {
    const auto kept = std::ranges::find(m_vecUserBetRec, odds[i], &Kept::odds);
    bets.push_back(kept == m_vecUserBetRec.end() ? 0 : kept->bet);
  }
  bets.insert(bets.end(), m_sideBets.begin(), m_sideBets.end());
  return book.load(bets, credit());
}

betting::Refusal BetPanelRecord::doubleAll() { return book.doubleAll(credit()); }

void BetPanelRecord::erase(int betId) {
  betting::BetBook::Bets bets = book.bets();
  bets.at(size_t(betId)) = 0;
  book.set(std::move(bets));
}

void BetPanelRecord::BetToLocalRecord(int64_t total) {
  for (int id = 0; id < kPairs; ++id)
    if (const auto kept = std::ranges::find(m_vecUserBetRec, odds[size_t(id)], &Kept::odds);
        kept != m_vecUserBetRec.end())
      kept->bet = book.bet(id);
  std::copy(book.bets().begin() + kPairs, book.bets().end(), m_sideBets.begin());
  m_iLastTotalBet = total;
}

bool BetPanelRecord::canRebet(bool mindsGate) const {
  return m_iLastTotalBet > 0 && m_iLastTotalBet <= credit() &&
         (!mindsGate || book.limits.gate(credit()) == Refusal::None);
}

bool BetPanelRecord::tell(Refusal refusal, Callback<void()> closed) const {
  if (refusal != Refusal::UnderMinTotal) return betting::tellRefusal(refusal, book.limits, std::move(closed));
  TopViewModel::Tell(betting::limitText(plexaslib::GameErrorCode::BET_ERROR_MIN_BET, theme.m_iMinBet),
                     std::move(closed));
  return true;
}

}  // namespace climb
