#include "games/slots/pashwin/rules/records.h"

std::vector<Slot_LineInfo> pashwin::winsOf(const std::vector<PW_LineInfo>& lines, const PW_ScatterWin& scatters,
                                           const slot::Face& face) {
  std::vector<Slot_LineInfo> wins;
  for (int32_t line = 0; line < std::min(int32_t(lines.size()), PW_Protocol::kLines); ++line) {
    const PW_LineInfo& info = lines[size_t(line)];
    if (!info.IsBingo()) continue;
    Slot_LineInfo win{info.m_ubLineSymbol,      {}, line + 1, info.m_ubLineNum, info.m_uiLineOdds, 0,
                      int32_t(info.m_uiLineWin)};
    for (int reel = 0; reel < std::min(info.m_ubLineNum, slot::kReels); ++reel)
      win.m_vec_ucLinePosition.push_back(
          slot::positionOf(reel * slot::kRows + slot::kTwentyFiveLines[line][reel] - '0'));
    wins.push_back(std::move(win));
  }
  if (scatters.win < 1) return wins;
  Slot_LineInfo win{PW_Protocol::Scatter, {}, 0, scatters.count, scatters.odds, 0, scatters.win};
  for (int entry = 0; entry < int(face.size()); ++entry)
    if (face[size_t(entry)] >= PW_Protocol::Wild) win.m_vec_ucLinePosition.push_back(slot::positionOf(entry));
  wins.push_back(std::move(win));
  return wins;
}
