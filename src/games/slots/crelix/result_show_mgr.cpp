/*
 * Shows won lines in two ways: ShowResult frames all of them at once, while
 * startShowSeparateResult starts a routine that dims the reels and goes through the lines one by
 * one, then lights the parked small slots. Both draw a line through _ShowSingleResult. One cell
 * index serves the reels, the overlays and the parked slots. Clear ends the routine and restores
 * symbols and brightness.
 */
#include "games/slots/crelix/result_show_mgr.h"

#include <algorithm>

#include "framework/game/sound/game_sound_mgr.h"
#include "games/slots/common/reels/result_reel_ctrl.h"
#include "games/slots/crelix/feature_mgr.h"
#include "games/slots/crelix/rules/tables.h"
#include "games/slots/crelix/wheel_mgr.h"

REGISTER_COMPONENT(Crelix777_LineMgr)
REGISTER_COMPONENT(Crelix777_ResultShowMgr)

Crelix777_LineMgr::Crelix777_LineMgr() { m_vecLine.assign(std::begin(crelix::kLineRows), std::end(crelix::kLineRows)); }

void Crelix777_ResultShowMgr::ShowResult(const std::vector<Crelix777_LineInfo>& lines) {
  for (const Crelix777_LineInfo& line : lines) _ShowSingleResult(line);
  // Off first, so that a link still active from an earlier win is activated anew.
  m_aniFiveLink->setActive(false);
  m_aniFiveLink->setActive(std::ranges::any_of(lines, [](const auto& line) { return line.m_iNumber >= slot::kReels; }));
}

void Crelix777_ResultShowMgr::_ShowSingleResult(const Crelix777_LineInfo& line) {
  const std::vector<int> parked = parkedCells();
  for (const int cell : crelix::cellsOf(line, line.m_iNumber)) {
    Slot_ResultReelCtrl& over = *m_arrResultReel.at(size_t(cell));
    over.ShowWinFrame();
    // Where a small slot is parked, the cell gets its frame, but the symbol below is neither
    // hidden nor animated.
    if (std::ranges::count(parked, cell)) continue;
    const uint8_t symbol = WheelMgr->face()[size_t(cell)];
    WheelMgr->SetSymbolVisible(cell, false);
    over.ShowAni(WheelMgr->SpriteStorage->_SetWinPrefix(symbol, false), WheelMgr->picture(symbol));
  }
}

void Crelix777_ResultShowMgr::startShowSeparateResult(std::vector<Crelix777_LineInfo> lines) {
  Clear();
  // The routine needs a line: with none, and no parked slots, its loop would never wait.
  if (!lines.empty()) start(_ShowSeparateResult(std::move(lines)));
}

Routine Crelix777_ResultShowMgr::_ShowSeparateResult(std::vector<Crelix777_LineInfo> lines) {
  constexpr double kEach = 1.5;
  co_await seconds(0.25);
  for (;;) {
    for (const Crelix777_LineInfo& line : lines) {
      // All five cells of the line are lit, though only its first m_iNumber cells get a frame.
      highlight(crelix::cellsOf(line, slot::kReels));
      LineMgr->Light(line.m_iLineNo + 1);
      _ShowSingleResult(line);
      // A single line with at most two feature symbols on the reels stays lit; otherwise the
      // rounds go on until Clear.
      if (lines.size() == 1 && WheelMgr->featureCount(slot::kReels - 1) <= 2) co_return;
      co_await seconds(kEach);
      clearFrames();
    }
    if (parkedCells().empty()) continue;
    highlight(parkedCells());
    co_await seconds(kEach);
  }
}

void Crelix777_ResultShowMgr::highlight(const std::vector<int>& cells) {
  WheelMgr->_SymbolAllSetDark(true);
  for (const int cell : cells) WheelMgr->_SymbolSetDark(cell, false);
  for (const Ref<Crelix777_FeatureMgr>& small : FeatureMgr)
    small->setDark(small->isParked() && !std::ranges::count(cells, small->cell()));
  SndMgr->Play("SE_F_WIN_1");
}

std::vector<int> Crelix777_ResultShowMgr::parkedCells() const {
  std::vector<int> cells;
  for (const Ref<Crelix777_FeatureMgr>& small : FeatureMgr)
    if (small->isParked()) cells.push_back(small->cell());
  return cells;
}

void Crelix777_ResultShowMgr::clearFrames() {
  LineMgr->Close(false);
  // The position in m_arrResultReel is taken as the cell number, so its order must be that of the
  // face.
  for (int cell = 0; const Ref<Slot_ResultReelCtrl>& over : m_arrResultReel) {
    over->Hide();
    over->HideWinFrame();
    WheelMgr->SetSymbolVisible(cell++, true);
  }
}

void Crelix777_ResultShowMgr::Clear() {
  stopAll();
  clearFrames();
  WheelMgr->_SymbolAllSetDark(false);
  for (const Ref<Crelix777_FeatureMgr>& small : FeatureMgr) small->setDark(false);
}
