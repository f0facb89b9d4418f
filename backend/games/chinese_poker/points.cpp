#include "points.h"

namespace backend::chinese_poker {

const std::vector<ChinesePoker_ThemeInfo>& halls() {
  static const std::vector<ChinesePoker_ThemeInfo> all = [] {
    ChinesePoker_ThemeInfo low{.m_iHallID = P::HALL_TYPE_LOW,
                               .m_iHallType = P::HALL_TYPE_LOW,
                               .m_iAntes = 50,
                               .m_iCommision = 50,
                               .m_iOdds = {13, 10, 5, 8, 4, 2, 3, 2, 3, 2},
                               .m_iMinGate = 5000,
                               .m_iBringInMoney = 3000,
                               .m_iHomerunTop = 20,
                               .m_iGunTop = 15,
                               .m_iPlayTime = 8,
                               .m_iOpen = 1};
    ChinesePoker_ThemeInfo high = low, free = low;
    high.m_iHallID = high.m_iHallType = P::HALL_TYPE_HIGH;
    high.m_iAntes = 500;
    high.m_iCommision = 30;
    high.m_iMinGate = 50000;
    high.m_iBringInMoney = 30000;
    free.m_iHallID = free.m_iHallType = P::HALL_TYPE_FREE;  // costs nothing, and brings nothing
    free.m_iAntes = free.m_iCommision = free.m_iMinGate = free.m_iBringInMoney = 0;
    free.m_iPlayTime = 3;
    return std::vector{low, high, free};
  }();
  return all;
}

namespace {

constexpr int kShot = 2, kHomeRun = 4;

int oddsOf(size_t row, const table::PokerHand& hand, const std::vector<int32_t>& odds) {
  const bool isMiddle = row == Middle, hasAces = hand.powers[0] == table::kCardNumbers;
  switch (hand.type) {
    case table::StraightFlush:
      return odds[isMiddle ? P::ODDS_STRAIGHT_FLUSH_MIDDLE : P::ODDS_STRAIGHT_FLUSH_BACK];
    case table::FourOfAKind:
      return odds[isMiddle ? P::ODDS_FOUR_MIDDLE : P::ODDS_FOUR_BACK];
    case table::FullHouse:
      if (hasAces) return odds[isMiddle ? P::ODDS_ACES_FULL_MIDDLE : P::ODDS_ACES_FULL_BACK];
      return isMiddle ? odds[P::ODDS_FULL_HOUSE_MIDDLE] : 1;
    case table::ThreeOfAKind:
      return row == Front ? odds[P::ODDS_THREE_FRONT] : 1;
    case table::OnePair:
      return row == Front ? odds[P::ODDS_PAIR_FRONT] : 1;
    default:
      return 1;
  }
}

// With an entry for each seat, empty ones too.
ChinesePoker_DrawingInfo drawingOf(const std::map<int, Rows>& byChair) {
  ChinesePoker_DrawingInfo drawing;
  drawing.m_vecHandRank.resize(kRows, {std::vector<int8_t>(P::kSeats)});
  for (int32_t chair = 0; chair < P::kSeats; ++chair) {
    drawing.m_vecAllPlayerHandCard.push_back(byChair.contains(chair) ? handOf(byChair.at(chair))
                                                                     : ChinesePoker_PlayerHand());
    drawing.m_vecAllPlayerWinInfo.push_back({.m_iSeatID = chair,
                                             .m_vecHandsRank = std::vector<int8_t>(kRows),
                                             .m_vecHandsWin = std::vector<int32_t>(kRows),
                                             .m_vecHandsWinFinal = std::vector<int32_t>(kRows),
                                             .m_vecAllWinSeat = std::vector<int8_t>(P::kSeats)});
  }
  return drawing;
}

void rankRows(const std::map<int, RowHands>& hands, ChinesePoker_DrawingInfo& drawing) {
  for (const auto& [chair, own] : hands) {
    ChinesePoker_PlayerWinInfo& info = drawing.m_vecAllPlayerWinInfo[size_t(chair)];
    info.m_iWinType = own[Back].type == kDragon;
    for (size_t row = 0; row < kRows; ++row) {
      int8_t better = 0;
      for (const auto& [other, theirs] : hands) {
        const int won = table::compareHands(own[row], theirs[row]);
        better += won < 0;
        info.m_vecHandsRank[row] += won > 0;
      }
      drawing.m_vecHandRank[row].m_iRank[size_t(chair)] = int8_t(better + 1);
    }
  }
}

bool shoots(const RowHands& own, const RowHands& theirs) {
  for (size_t row = 0; row < kRows; ++row)
    if (table::compareHands(own[row], theirs[row]) <= 0) return false;
  return true;
}

void findShots(const std::map<int, RowHands>& hands, std::vector<ChinesePoker_PlayerWinInfo>& infos) {
  const auto isDragonAt = [&](int chair) { return infos[size_t(chair)].m_iWinType != 0; };
  for (const auto& [chair, own] : hands) {
    size_t shot = 0;
    for (const auto& [other, theirs] : hands)
      if (!isDragonAt(chair) && !isDragonAt(other) && shoots(own, theirs)) {
        infos[size_t(chair)].m_vecAllWinSeat[size_t(other)] = 1;
        ++shot;
      }
    infos[size_t(chair)].m_cHomeRun = shot > 1 && shot == hands.size() - 1;
  }
}

void payDragon(ChinesePoker_PlayerWinInfo& winner, ChinesePoker_PlayerWinInfo& loser, int32_t odds) {
  for (auto [info, points] : {std::pair(&winner, odds), std::pair(&loser, -odds)}) {
    info->m_iSpecialOdds += points;
    info->m_iTotalWinPoint += points;
    info->m_iRealTotalWinPoint += points;
  }
}

// The rows that one of two players has won from the other.
void payRows(ChinesePoker_PlayerWinInfo& winner, ChinesePoker_PlayerWinInfo& loser, const RowHands& own,
             const RowHands& theirs, const ChinesePoker_ThemeInfo& hall) {
  const bool isShot = winner.m_vecAllWinSeat[size_t(loser.m_iSeatID)] != 0;
  const bool isHomeRun = isShot && winner.m_cHomeRun != 0;
  const int times = isHomeRun ? kHomeRun : isShot ? kShot : 1;
  int32_t sum = 0;
  for (size_t row = 0; row < kRows; ++row) {
    if (table::compareHands(own[row], theirs[row]) <= 0) continue;
    const int32_t points = oddsOf(row, own[row], hall.m_iOdds);
    winner.m_vecHandsWin[row] += points, loser.m_vecHandsWin[row] -= points;
    winner.m_vecHandsWinFinal[row] += points * times, loser.m_vecHandsWinFinal[row] -= points * times;
    sum += points * times;
  }
  const int32_t real = isHomeRun ? std::min(sum, hall.m_iHomerunTop) : isShot ? std::min(sum, hall.m_iGunTop) : sum;
  winner.m_iTotalWinPoint += sum, loser.m_iTotalWinPoint -= sum;
  winner.m_iRealTotalWinPoint += real, loser.m_iRealTotalWinPoint -= real;
}

}  // namespace

ChinesePoker_DrawingInfo compare(const std::map<int, Rows>& byChair, const ChinesePoker_ThemeInfo& hall) {
  ChinesePoker_DrawingInfo drawing = drawingOf(byChair);
  std::map<int, RowHands> hands;
  for (const auto& [chair, rows] : byChair) hands[chair] = check(rows);
  rankRows(hands, drawing);
  findShots(hands, drawing.m_vecAllPlayerWinInfo);
  for (const auto& [chair, own] : hands)
    for (const auto& [other, theirs] : hands) {
      if (chair == other) continue;
      ChinesePoker_PlayerWinInfo& winner = drawing.m_vecAllPlayerWinInfo[size_t(chair)];
      ChinesePoker_PlayerWinInfo& loser = drawing.m_vecAllPlayerWinInfo[size_t(other)];
      const bool isDragon = winner.m_iWinType != 0, meetsDragon = loser.m_iWinType != 0;
      if (isDragon && !meetsDragon) payDragon(winner, loser, hall.m_iOdds[P::ODDS_DRAGON]);
      if (!isDragon && !meetsDragon) payRows(winner, loser, own, theirs, hall);
    }
  return drawing;
}

}  // namespace backend::chinese_poker
