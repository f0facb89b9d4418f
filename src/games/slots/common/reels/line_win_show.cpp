#include "games/slots/common/reels/line_win_show.h"

#include <algorithm>

#include "games/slots/common/rules/window.h"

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

void Slot_LineWinShow::showAll(const slot::Face& face, const std::vector<Slot_LineInfo>& lines) {
  constexpr Color kCommonFrame{1, 0.85f, 0};
  showOnly(face, lines, lines.size() > 1 ? std::optional(kCommonFrame) : std::nullopt);
  std::vector<int32_t> numbers;
  for (const Slot_LineInfo& line : lines) numbers.push_back(line.m_iLineID);
  m_Lines->Flash(numbers);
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

void Slot_LineWinShow::stir(int entry, uint8_t symbol, std::string_view motion, Callback<void()> passed) {
  WheelMgr->SetSymbolVisible(entry, false);
  cell(entry).Show(motion, WheelMgr->picture(symbol), std::move(passed));
}

void Slot_LineWinShow::cheer(const slot::Face& face, uint8_t symbol) {
  for (int entry = 0; entry < int(face.size()); ++entry)
    if (face[size_t(entry)] == symbol) stir(entry, symbol, "cheer");
}

void Slot_LineWinShow::turn(int entry, uint8_t symbol) {
  slot::Face face = WheelMgr->face();
  face.at(size_t(entry)) = symbol;
  WheelMgr->SetEndFace(face);
  stir(entry, symbol, "land", {this, [this, entry] {
    cell(entry).Hide();
    WheelMgr->SetSymbolVisible(entry, true);
  }});
}

bool Slot_LineWinShow::belongs(const slot::Face&, int entry, const Slot_LineInfo& line) const {
  const auto window = slot::Window::of(WheelMgr->reels(), WheelMgr->rows());
  return std::ranges::count(line.m_vec_ucLinePosition, window.cellOf(entry)) > 0;
}
