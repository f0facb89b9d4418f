#include "games/table/baccarat/rules/coup.h"

#include "games/table/common/roads/roads.h"

namespace baccarat {

ADDTYPE CheckCard(Sides sides) {
  const table::DrawingInfo &banker = sides[BetNum_Banker], &player = sides[BetNum_Player];
  if (player.m_sbGetCardTimes == 1 && banker.m_sbGetCardTimes == 0) return ADDTYPE::Player;
  if (player.m_sbGetCardTimes == 0 && banker.m_sbGetCardTimes == 1) return ADDTYPE::Banker;
  if (player.m_sbGetCardTimes != 1 || banker.m_sbGetCardTimes != 1) return ADDTYPE::Non;
  return twoCardPoint(player) <= 5 && twoCardPoint(banker) <= 2 ? ADDTYPE::TwoSame : ADDTYPE::TwoDiffer;
}

int winnerOf(Sides sides) {
  const int lead = sides[BetNum_Banker].m_sbPointValue - sides[BetNum_Player].m_sbPointValue;
  return lead > 0 ? BetNum_Banker : lead < 0 ? BetNum_Player : BetNum_Tie;
}

int8_t historyByte(Sides sides) {
  const table::DrawingInfo &banker = sides[BetNum_Banker], &player = sides[BetNum_Player];
  return table::RoadEntry{winnerOf(sides), std::max(banker.m_sbPointValue, player.m_sbPointValue), isPair(banker),
                          isPair(player)}
      .packed();
}

void deal(table::DrawingInfo& side, table::Card card) {
  side.add(card);
  side.m_sbGetCardTimes = side.count() > 2;
  side.m_sbPointValue = int8_t((side.m_sbPointValue + pointOf(card)) % 10);
}

bool bankerDraws(int bankerPoint, int playersThird) {
  if (bankerPoint <= 3) return bankerPoint < 3 || playersThird != 8;
  return playersThird >= 2 * (bankerPoint - 3) && playersThird <= 7;
}

WinLevel winLevelOf(int64_t totalBet, int64_t totalWin) {
  const int64_t net = totalBet < 1 ? 0 : totalWin - totalBet;
  if (net >= 30000) return WinLevel::Super;
  if (net >= 10000) return WinLevel::Mega;
  if (net >= 5000) return WinLevel::Big;
  if (net >= 1000) return WinLevel::You;
  return totalWin > 0 ? WinLevel::Small : WinLevel::None;
}

std::vector<PayoutChip> payoutChips(int area, int64_t stake, const std::vector<int32_t>& odds, bool isTie) {
  constexpr int64_t kMostChips = 50;
  const int64_t numerator = table::entryOf(odds, area), base = table::entryOf(odds, BetNum_Base);
  if (base <= 0 || (isTie && area <= BetNum_Player)) return {};
  const int64_t paid = stake * numerator / base;
  if (area == BetNum_Big || area == BetNum_Banker) return {{paid, true}};
  if (area == BetNum_Small) return {{stake, false}, {paid - stake, true}};

  std::vector<PayoutChip> chips;
  const auto count = size_t(std::clamp<int64_t>(numerator / base, 0, kMostChips));
  for (size_t place = 1; place <= count; ++place)
    chips.push_back({stake, place % kChipsInColumn == 0 || place == count});
  return chips;
}

}  // namespace baccarat
