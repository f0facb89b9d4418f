#include "games/slots/tiravel/rules/result.h"

#include <algorithm>

#include "games/slots/common/rules/rows_from_top.h"

namespace tiravel {

using enum Tiravel_Protocol::Symbol;

slot::Face faceOf(const std::vector<int8_t>& ofServer) {
  return slot::from_top::faceOf({ofServer.begin(), ofServer.end()});
}

static std::vector<Slot_LineInfo> winsOf(const std::vector<pX11_LineInfo>& lines) {
  std::vector<Slot_LineInfo> wins;
  for (size_t index = 0; index < lines.size() && index < Tiravel_Protocol::kLines; ++index) {
    if (lines[index].m_iLWinIs < 1) continue;
    Slot_LineInfo& win = wins.emplace_back();
    win.m_iLineID = int32_t(index) + 1;
    win.m_iLineWin = lines[index].m_iLWinIs;
    for (size_t reel = 0; reel < slot::kReels && reel < lines[index].m_cLSymWinIs.size(); ++reel)
      if (lines[index].m_cLSymWinIs[reel] != 0)
        win.m_vec_ucLinePosition.push_back(
            slot::positionOf(int(reel) * slot::kRows + Tiravel_Protocol::kLineRows[index][reel] - '0'));
    win.m_iLineNum = int32_t(win.m_vec_ucLinePosition.size());
  }
  return wins;
}

Result resultOf(const pX11_WinInfo& info) {
  Result result{.landed = faceOf(info.m_iSymPreWild),
                .face = faceOf(info.m_iSymFinalWild),
                .lines = winsOf(info.m_sLineInfo),
                .eggWin = info.m_iFreeScattorOdds};
  const slot::Face eggs = faceOf(info.m_cFreeScattorIs);
  for (int entry = 0; entry < slot::kCells; ++entry) {
    if (result.landed[size_t(entry)] != result.face[size_t(entry)]) result.wilds.push_back(entry);
    if (eggs[size_t(entry)] != 0) result.eggs.push_back(entry);
  }
  return result;
}

static uint8_t symbolAt(const slot::Face& face, uint8_t position) {
  return face.at(size_t(slot::ChangeReel(position)));
}

bool isDoubled(const slot::Face& face, const Slot_LineInfo& win) {
  const auto wilds = std::ranges::count_if(win.m_vec_ucLinePosition,
                                           [&](uint8_t position) { return symbolAt(face, position) == SYMBOL_WILD; });
  return wilds > 0 && wilds < std::ssize(win.m_vec_ucLinePosition);
}

int voiceOf(const Result& result, int32_t lineBet) {
  if (std::ranges::any_of(result.lines, [&](const Slot_LineInfo& win) { return isDoubled(result.face, win); }))
    return 1;
  const auto best = std::ranges::max_element(result.lines, {}, &Slot_LineInfo::m_iLineWin);
  if (best == result.lines.end() || best->m_vec_ucLinePosition.empty() || result.eggWin != 0 || lineBet < 1) return 0;
  constexpr int32_t kOdds[][3] = {{2, 25, 125}, {2, 25, 125}, {0, 20, 100}, {0, 15, 75}, {0, 15, 75}};
  uint8_t picture = symbolAt(result.face, best->m_vec_ucLinePosition[0]);
  if (picture >= SYMBOL_JACKPOT) picture -= SYMBOL_JACKPOT - SYMBOL_TIRAVEL;
  if (picture < SYMBOL_TIRAVEL || picture > SYMBOL_WHIP) return 0;
  const auto& odds = kOdds[picture - SYMBOL_TIRAVEL];
  const auto found = std::ranges::find(odds, best->m_iLineWin / lineBet);
  return found == std::end(odds) ? 0 : int(found - std::begin(odds)) + 2;
}

int32_t jackpotFor(int32_t totalBet, int32_t jackpot, const std::vector<pX_PJPLevel>& levels) {
  if (levels.size() < 2 || totalBet < levels[0].m_iBet) return 0;
  return totalBet < levels[1].m_iBet ? jackpot / 2 : jackpot;
}

}  // namespace tiravel
