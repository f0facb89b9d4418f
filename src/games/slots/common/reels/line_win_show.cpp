#include "games/slots/common/reels/line_win_show.h"

#include <algorithm>

void Slot_LineWinShow::showOnly(const slot::Face& face, const std::vector<Slot_LineInfo>& lines,
                                std::optional<Color> frames) {
  showNone();
  WheelMgr->_SymbolAllSetDark(true);
  if (m_Lines) m_Lines->Close(true);
  std::vector<Color>& colours = m_SpriteStorage->m_arrWinFrameColor;
  colours.clear();
  if (frames)
    for (const Slot_LineInfo& line : lines) colours.resize(std::max(colours.size(), size_t(line.m_iLineID)), *frames);
  _ShowAllResult(face, lines);
}

void Slot_LineWinShow::showNone() {
  HideWinFrame();
  for (int entry = 0; entry < int(m_arrResultReel.size()); ++entry) {
    cell(entry).Hide();
    WheelMgr->SetSymbolVisible(entry, true);
  }
  WheelMgr->_SymbolAllSetDark(false);
  if (m_Lines) m_Lines->Close(false);
}

bool Slot_LineWinShow::belongs(const slot::Face&, int entry, const Slot_LineInfo& line) const {
  return std::ranges::count(line.m_vec_ucLinePosition, slot::positionOf(entry)) > 0;
}
