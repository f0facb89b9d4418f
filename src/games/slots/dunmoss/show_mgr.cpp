/*
 * Shows wins by hiding reel symbols and playing animated cells in their places. winsOf() turns a
 * result into a list of cells and lines; ShowAllLine() shows the whole list at once, and
 * ShowLoopLine() then goes through it one by one in m_loop. That loop has no end of its own once
 * there are wins, so Clear() has to stop it.
 */
#include "games/slots/dunmoss/show_mgr.h"

#include <algorithm>
#include <numeric>

#include "games/slots/dunmoss/odds_table.h"
#include "games/slots/dunmoss/wheel_mgr.h"

namespace Dunmoss {

REGISTER_COMPONENT(Dunmoss::JQ_ShowMgr)

std::vector<JQ_ShowMgr::Win> JQ_ShowMgr::winsOf(const pX47_GameResult& result) {
  std::vector<Win> wins;
  for (const pX47_LineInfo& win : result.m_vecLineInfo) wins.push_back({cellsOf(win), win.m_cLineIndex});
  // Nine different symbols make one win over the whole face, and it takes the place of the wins of
  // equal symbols.
  if (result.m_iAllDifferentWin > 0) {
    Win& all = wins.emplace_back();
    all.cells.resize(kCells);
    std::iota(all.cells.begin(), all.cells.end(), 0);
  } else {
    for (const pX47_AnypayInfo& win : result.m_vecAnypayInfo) wins.push_back({cellsOf(win)});
  }
  return wins;
}

void JQ_ShowMgr::cover(int cell, uint8_t symbol, std::string_view motion) {
  Reels->SetSymbolVisible(cell, false);
  m_vecCell.at(size_t(cell))->Show(motion, Reels->picture(symbol));
}

void JQ_ShowMgr::uncover(int cell) {
  Reels->SetSymbolVisible(cell, true);
  m_vecCell.at(size_t(cell))->Hide();
}

void JQ_ShowMgr::setLine(int line, bool isShown) {
  if (line < 0) return;
  m_vecLine.at(size_t(line))->setActive(isShown);
  m_vecArrow.at(size_t(line))->color = isShown ? Color{} : Color{0.5f, 0.5f, 0.5f, 1};
}

void JQ_ShowMgr::show(const Win& win, const Face& face) {
  setLine(win.line, true);
  for (const int cell : win.cells) {
    const uint8_t symbol = face.at(size_t(cell));
    if (symbol == FREESPIN) SndMgr->Play("Free_win");
    // A cell may belong to several wins; one that is covered already keeps its motion instead of
    // starting it again.
    if (!m_vecCell[size_t(cell)]->isShow()) cover(cell, symbol, Reels->SpriteStorage->_SetWinPrefix(symbol, false));
    if (win.line < 0) m_vecCell[size_t(cell)]->ShowWinFrame(true);
  }
}

void JQ_ShowMgr::hide(const Win& win, const std::vector<int>& nextCells) {
  setLine(win.line, false);
  for (const int cell : win.cells) {
    m_vecCell[size_t(cell)]->HideWinFrame();
    // Cells that the next win needs stay covered: from 0, 4, 8 to 2, 4, 6, cell 4 plays on while 0
    // and 8 are uncovered.
    if (!std::ranges::count(nextCells, cell)) uncover(cell);
  }
}

void JQ_ShowMgr::Clear() {
  // Asked before the stop, while the loop can still be seen running.
  if (m_loop.running()) OddsTable->DisableVariableTable();
  m_loop.stop();
  OddsTable->DisableOddsFrame();
  for (int line = 0; line < kLines; ++line) setLine(line, false);
  for (int cell = 0; cell < kCells; ++cell) {
    uncover(cell);
    m_vecCell[size_t(cell)]->HideWinFrame();
  }
  Reels->_SymbolAllSetDark(false);
}

Routine JQ_ShowMgr::ShowAllLine(pX47_GameResult result, float secs) {
  Clear();
  Reels->_SymbolAllSetDark(true);
  OddsTable->PlayOddsFrame(result);
  // The wins stay up when the time is over, until the loop or Clear() takes them down.
  for (const Win& win : winsOf(result)) show(win, result.m_vecReelMatrix);
  co_await seconds(secs);
}

void JQ_ShowMgr::ShowLoopLine(pX47_GameResult result, int32_t winBeforeTheFire) {
  m_loop = start(loop(std::move(result), winBeforeTheFire));
}

Routine JQ_ShowMgr::loop(pX47_GameResult result, int32_t winBeforeTheFire) {
  const std::vector<Win> wins = winsOf(result);
  // Without wins the loop ends here, so the remainder by wins.size() below never divides by zero.
  if (wins.empty()) co_return;
  co_await seconds(1);
  OddsTable->DisableOddsFrame();
  for (const Win& win : wins) hide(win, wins.front().cells);
  OddsTable->PlayOddsTable(result, winBeforeTheFire);
  for (size_t now = 0;; now = (now + 1) % wins.size()) {
    show(wins[now], result.m_vecReelMatrix);
    co_await seconds(m_DelayLoopEachLineTime);
    // A single win stays up, with its line and frames left on.
    if (wins.size() > 1) hide(wins[now], wins[(now + 1) % wins.size()].cells);
  }
}

void JQ_ShowMgr::PlayStopSymbolAni(int cell) {
  const uint8_t symbol = Reels->face()[size_t(cell)];
  if (symbol != FREESPIN && symbol != FEATURE) return;
  SndMgr->Play(symbol == FREESPIN ? "Free_in" : "Feature_Stop");
  cover(cell, symbol, Reels->SpriteStorage->m_iScatterListenPrefix);
}

Routine JQ_ShowMgr::PlayFreeTriggerAni() {
  SndMgr->Play("Free_tri");
  cover(kCentre, FREESPIN, Reels->SpriteStorage->m_iScatterTriggerPrefix);
  co_await seconds(1);
  uncover(kCentre);
}

}  // namespace Dunmoss
