/*
 * Turns the faces, lines and settings that are sent into what the reels and the own jackpot use.
 * Cells are numbered down one reel and then down the next, three to a reel. fixReelMatrix brings a
 * sent face into that order, which cellsOf and featureCell rely on.
 */
#include "games/slots/crelix/rules/tables.h"

#include <algorithm>

#include "engine/core/ref.h"

namespace crelix {

using slot::kRows;

int multiplierOf(int32_t featureType) {
  constexpr int bySlot[] = {-1, -1, 6, 6, 7};
  // A negative type becomes huge as size_t, so one comparison guards both ends.
  return size_t(featureType) < std::size(bySlot) ? bySlot[featureType] : -1;
}

slot::Face fixReelMatrix(int reels, const std::vector<int32_t>& sent) {
  if (int(sent.size()) != reels * kRows) throw eng::Error("fixReelMatrix size Error");
  slot::Face face;
  for (int entry = 0; entry < reels * kRows; ++entry) {
    // With five reels, entry 4 is reel 1, row 1, and is read from 1 + 5 * (2 - 1) = 6.
    const int32_t symbol = sent[size_t(entry / kRows + reels * (kRows - 1 - entry % kRows))];
    if (symbol != uint8_t(symbol)) throw eng::Error("a face has an unknown symbol");
    face.push_back(uint8_t(symbol));
  }
  return face;
}

std::vector<Slot_ReelData> stripsOf(const std::vector<std::vector<int32_t>>& sent) {
  std::vector<Slot_ReelData> strips;
  for (const std::vector<int32_t>& strip : sent) strips.push_back({{strip.begin(), strip.end()}});
  return strips;
}

std::vector<int> cellsOf(const Crelix777_LineInfo& line, int reels) {
  std::vector<int> cells;
  for (int reel = 0; size_t(line.m_iLineNo) < std::size(kLineRows) && reel < std::min(reels, slot::kReels); ++reel)
    cells.push_back(reel * kRows + kLineRows[line.m_iLineNo][reel] - '0');
  return cells;
}

int featureCell(const slot::Face& face, int reel) {
  for (int cell = reel * kRows; cell < (reel + 1) * kRows; ++cell)
    if (face.at(size_t(cell)) >= Crelix777_Protocol::Feature) return cell;
  return -1;
}

int32_t getOwnJPPersent(const Crelix777_ThemeSetting& theme, int32_t bet) {
  // Levels are line bets but bet is the total, so level 20 matches a bet of 1000.
  for (size_t i = 0; i < theme.m_vec_iBetScoreLv.size() && i < theme.m_vec_iCrelixJPPersent.size(); ++i)
    if (int64_t(theme.m_vec_iBetScoreLv[i]) * Crelix777_Protocol::kLines == bet) return theme.m_vec_iCrelixJPPersent[i];
  return 0;
}

int teasingCurve(const std::vector<int64_t>& prizes, int place) {
  const auto prize = [&](int step) { return prizes[(size_t(place + step) + prizes.size()) % prizes.size()]; };
  const bool isPeak = prize(0) > prize(-1) && prize(0) > prize(1);
  // A peak is teased with its smaller neighbour, other places with the larger one. Prizes 831,
  // 5566, 6666 around a place give 1, towards 6666; 5566, 6666, 831 give 1 as well, towards 831.
  return (prize(1) > prize(-1)) == isPeak ? 2 : 1;
}

}  // namespace crelix
