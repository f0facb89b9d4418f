/*
 * Puts the server's answers into the data the game plays from, with faces and masks turned into
 * the order of the reels, and works out from it the first bet and the run of scatters.
 */
#include "games/slots/kestrane/rules/game_data.h"

#include <algorithm>

namespace Kestrane {

// Assigning from the ack alone puts the fields outside it back to their defaults, so m_bIsInFree
// and the counts of an earlier session do not live on.
void Ksn_GameData::takeJoin(const Ksn_JoinAck& ack) {
  *this = {ack};
  std::vector<int32_t>& bets = m_ThemeInfo.m_vecLineBetRange;
  if (const auto zero = std::ranges::find(bets, 0); zero != bets.end()) bets.erase(zero);
  Ksn_RecoverData& r = m_RecoverData;
  r.m_vecMainReelFace = m_vecReelFace = slot::lastFace(r.m_vecMainReelFace);
  r.m_vec_ucReelMatix = slot::lastFace(r.m_vec_ucReelMatix);
  m_iNextStatus = r.m_iNextGameStatus;
  m_iTotalBet = r.m_iCurTotalBet;
  m_iTotalWin = r.m_iTotalWin;
  // Else they tell of free games that are over.
  if (m_iNextStatus != PLAYER_STATE_FREEGAME_START && m_iNextStatus != PLAYER_STATE_FREEGAME_SPIN) return;
  m_iFreeCurrentRunTimes = r.m_iFreeCurrentRunTimes;
  m_iFreeTotalTimes = m_FreeBroadFreeTimes = r.m_iFreeTotalTimes;
  m_iFreeMultiple = m_iFreeStartRate = r.m_iFreeMultiple;
}

void Ksn_GameData::takeHand(const Ksn_Hand& hand) {
  static_cast<Ksn_Hand&>(*this) = {slot::ChangeReelMatrix(hand.m_vecReelFace), hand.m_vecLineInfo,
                                   slot::ChangeReelMatrix(hand.m_vecWinSymbol)};
}

int32_t Ksn_GameData::firstBet(int32_t credit, int32_t base) const {
  const std::vector<int32_t>& bets = m_ThemeInfo.m_vecLineBetRange;
  // Multiplied in 64 bits, since a large bet times the base could overflow an int32_t.
  const auto isCovered = [=](int32_t bet) { return credit >= int64_t(bet) * base; };
  const int32_t last = m_RecoverData.m_iCurLineBet;
  if (last >= 1 && std::ranges::count(bets, last) && isCovered(last)) return last;
  // The second bet is preferred to the first: with bets {1, 2} and base 50, a credit of 100 gives
  // 2 and 99 gives 1. An empty range throws.
  return bets.size() > 1 && isCovered(bets[1]) ? bets[1] : bets.at(0);
}

int32_t Ksn_GameData::scatterRun() const {
  int32_t reels = 0;
  // Steps one reel at a time; scatters on reels 1, 2 and 4 give 2.
  for (auto top = m_vecReelFace.begin(); top != m_vecReelFace.end(); top += slot::kRows, ++reels)
    if (std::count(top, top + slot::kRows, Scatter) == 0) break;
  return reels;
}

}  // namespace Kestrane
