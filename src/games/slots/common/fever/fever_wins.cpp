#include "games/slots/common/fever/fever_wins.h"

#include <algorithm>

REGISTER_COMPONENT(FeverWins)

std::vector<Slot_LineInfo> FeverWins::linesOf(const std::vector<pX01_WinLine>& wins) const {
  std::vector<Slot_LineInfo> lines;
  for (const pX01_WinLine& win : wins) {
    if (win.m_lineIndex < 0 || win.m_lineIndex >= int32_t(m_Lines->m_vecLine.size()) || win.m_lineWin < 0)
      throw Error("there is no such line");
    const std::string& rows = m_Lines->m_vecLine[size_t(win.m_lineIndex)];
    Slot_LineInfo& line =
        lines.emplace_back(Slot_LineInfo{.m_iLineID = win.m_lineIndex + 1, .m_iLineWin = win.m_lineWin});
    for (size_t reel = 0; reel < rows.size() && reel < win.m_isSymbolWin.size(); ++reel)
      if (win.m_isSymbolWin[reel] == 1)
        line.m_vec_ucLinePosition.push_back(slot::positionOf(int(reel) * slot::kRows + rows[reel] - '0'));
  }
  return lines;
}

Routine FeverWins::showLines(slot::Face face, std::vector<Slot_LineInfo> lines, Callback<void(int index)> onLine) {
  m_isAlone = true;
  for (size_t i = 0; i < lines.size(); ++i) {
    Clear(true);
    _ShowAllResult(face, {lines[i]});
    onLine(int(i));
    co_await seconds(m_fShowLineTime);
  }
}

void FeverWins::showCheering(const slot::Face& face, uint8_t first, uint8_t last) {
  Clear(true);
  for (int entry = 0; entry < int(face.size()); ++entry) {
    const uint8_t symbol = face[size_t(entry)];
    if (symbol < first || symbol > last) continue;
    WheelMgr->SetSymbolVisible(entry, false);
    cell(entry).Show("cheer", WheelMgr->picture(symbol));
  }
}

void FeverWins::showLanding(int entry) {
  WheelMgr->SetSymbolVisible(entry, false);
  cell(entry).Show("land", WheelMgr->picture(WheelMgr->face()[size_t(entry)]), {this, [this, entry] {
    cell(entry).Hide();
    WheelMgr->SetSymbolVisible(entry, true);
  }});
}

void FeverWins::showAll(const slot::Face& face, const std::vector<Slot_LineInfo>& lines) {
  m_isAlone = false;
  Clear(!lines.empty());
  _ShowAllResult(face, lines);
}

void FeverWins::showFlashing(const slot::Face& face, const std::vector<Slot_LineInfo>& lines) {
  std::vector<int32_t> ids;
  for (const Slot_LineInfo& line : lines) ids.push_back(line.m_iLineID);
  showAll(face, lines);
  HideWinFrame();
  m_Lines->Close(true);
  m_Lines->Flash(ids);
}

bool FeverWins::belongs(const slot::Face&, int entry, const Slot_LineInfo& line) const {
  return std::ranges::count(line.m_vec_ucLinePosition, slot::positionOf(entry)) > 0;
}

// A line alone is over soon: its symbols spring forward. Together they make their own motions.
void FeverWins::showWin(int entry, uint8_t symbol, const Slot_LineInfo& line, bool) {
  Slot_ResultShowMgr::showWin(entry, symbol, line, m_isAlone);
}
