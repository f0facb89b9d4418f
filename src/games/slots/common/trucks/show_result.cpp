#include "games/slots/common/trucks/show_result.h"

#include <algorithm>

#include "games/slots/common/reels/pay_lines.h"
#include "games/slots/common/reels/reel_set.h"
#include "games/slots/common/reels/result_reel_ctrl.h"
#include "games/slots/common/rules/rows_from_top.h"

REGISTER_COMPONENT(Truck_ShowResult)

using namespace trucks;

void Truck_ShowResult::ShowWinLine(const SpinWins& wins, int32_t totalBet) {
  InitShowResult();
  m_wins = wins;
  m_iTotalBet = totalBet;
  showAll();
  for (const LineInfo& line : m_wins.m_vecLineInfo)
    m_bHave3Car |= line.m_uiLineWin > 0 && line.m_ubLineNum >= 3 && line.m_ubLineSymbol >= FirstTruck &&
                   line.m_ubLineSymbol <= LastTruck;
  says(int32_t(wins.m_uiWin) >= kBigWinFrom * totalBet ? BigWin : YouWin, int32_t(wins.m_uiWin), 0);
}

void Truck_ShowResult::goOn() {
  if (m_wins.m_uiWin > 0) start(LineLoop());
}

std::vector<int32_t> Truck_ShowResult::allSteps() const {
  std::vector<int32_t> steps;
  for (int32_t entry = 0; const LineInfo& line : m_wins.m_vecLineInfo) {
    if (line.m_uiLineWin > 0) steps.push_back(entry);
    ++entry;
  }
  if (hasScatterWin()) steps.push_back(kScatters);
  return steps;
}

std::vector<int32_t> Truck_ShowResult::loopSteps() const {
  std::vector<int32_t> steps = allSteps();
  if (steps.size() == 1) steps.clear();
  return steps;
}

Routine Truck_ShowResult::LineLoop() {
  const std::vector<int32_t> steps = loopSteps();
  for (;;) {
    co_await seconds(allLineTime());
    for (const int32_t step : steps) {
      showStep(step);
      co_await seconds(m_fLoopWaitTime);
    }
    says(YouWin, int32_t(m_wins.m_uiWin), 0);
    if (steps.empty()) co_return;
    showAll();
  }
}

void Truck_ShowResult::showAll() {
  beginStep();
  for (int32_t entry = 0; const LineInfo& line : m_wins.m_vecLineInfo) {
    if (line.m_uiLineWin > 0) {
      lightLine(entry);
      for (const uint8_t cell : line.m_vecLineSpace) showCell(slot::from_top::entryOf(cell));
    }
    ++entry;
  }
  if (hasScatterWin()) showScatters();
}

void Truck_ShowResult::showStep(int32_t step) {
  beginStep();
  if (step == kScatters) {
    showScatters();
    return says(ScatterWin, scatterWin(), 0);
  }
  const LineInfo& line = m_wins.m_vecLineInfo.at(size_t(step));
  lightLine(step);
  for (const uint8_t cell : line.m_vecLineSpace) showCell(slot::from_top::entryOf(cell));
  says(LineWin, int32_t(line.m_uiLineWin), step % kLines);
}

void Truck_ShowResult::showScatters() {
  const slot::Face& face = WheelMgr->face();
  for (const int cell : scatterCells(face, scattersOf(face))) showCell(cell);
}

void Truck_ShowResult::lightLine(int32_t entry) { m_Lines->Light(entry % kLines + 1); }
void Truck_ShowResult::closeLines(bool isDark) { m_Lines->Close(isDark); }

void Truck_ShowResult::showCell(int cell) {
  if (cell < 0) return;
  const uint8_t symbol = WheelMgr->face().at(size_t(cell));
  Slot_ResultReelCtrl& over = *m_arrResultReel.at(size_t(cell));
  m_bHaveWild |= symbol == Wild;
  WheelMgr->_SymbolSetDark(cell, false);
  WheelMgr->SetSymbolVisible(cell, false);
  over.ShowWinFrame();
  over.Show(symbol == Wild || symbol == Scatter ? m_sWildMotion : m_sMotion, WheelMgr->picture(symbol));
}

bool Truck_ShowResult::hasScatterWin() const {
  return std::ranges::any_of(m_wins.m_vecScatterOdds, [](uint32_t odds) { return odds > 0; });
}

int32_t Truck_ShowResult::scatterWin() const {
  const auto odds = std::ranges::find_if(m_wins.m_vecScatterOdds, [](uint32_t each) { return each > 0; });
  return int32_t(*odds) * m_iTotalBet;
}

void Truck_ShowResult::beginStep() {
  clearCells();
  dimOthers();
  closeLines(true);
}

void Truck_ShowResult::dimOthers() { WheelMgr->_SymbolAllSetDark(true); }

void Truck_ShowResult::clearCell(int cell) {
  m_arrResultReel.at(size_t(cell))->Hide();
  m_arrResultReel[size_t(cell)]->HideWinFrame();
  WheelMgr->SetSymbolVisible(cell, true);
}

void Truck_ShowResult::clearCells() {
  for (int cell = 0; cell < int(m_arrResultReel.size()); ++cell) clearCell(cell);
  WheelMgr->_SymbolAllSetDark(false);
  closeLines(false);
}

void Truck_ShowResult::InitShowResult() {
  stopAll();
  clearCells();
  m_wins = {};
  m_bHaveWild = m_bHave3Car = false;
}
