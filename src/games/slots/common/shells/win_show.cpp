#include "games/slots/common/shells/win_show.h"

Routine ShellWinShow::ShowLine(Spin spin) {
  Clear();
  m_spin = std::move(spin);
  m_bShowLineOK = m_bGoesOn = false;
  m_Lines->Close(true);
  m_cycle = start(cycle());
  co_await until({this, [this] { return m_bGoesOn; }});
}

Wait ShellWinShow::lineOK() {
  return until({this, [this] { return m_bShowLineOK; }});
}

void ShellWinShow::animate(int entry) {
  const uint8_t symbol = m_spin.face.at(size_t(entry));
  WheelMgr->SetSymbolVisible(entry, false);
  cell(entry).Show(m_SpriteStorage->_SetWinPrefix(symbol, false), WheelMgr->picture(symbol));
}

void ShellWinShow::still(int entry) {
  WheelMgr->SetSymbolVisible(entry, true);
  cell(entry).Hide();
}

Color ShellWinShow::colorOf(const shells::WinLine& line) const {
  return line.m_cLineIndex == shells::kOfScatters ? m_SpriteStorage->m_arrWinFrameColor_Scatter
                                                  : m_Lines->colorOf(line.m_cLineIndex + 1);
}

void ShellWinShow::enableLine(const shells::WinLine& line) {
  for (const uint8_t entry : line.m_vecWinPos) {
    cell(entry).m_imgWinFrame->color = colorOf(line);
    cell(entry).ShowWinFrame();
  }
  m_Lines->Light(line.m_cLineIndex + 1);
}

void ShellWinShow::disableLines() {
  for (const Ref<Slot_ResultReelCtrl>& over : m_arrResultReel) over->HideWinFrame();
  m_Lines->Close(true);
}

void ShellWinShow::Clear() {
  m_cycle.stop();
  m_bShowLineOK = m_bGoesOn = true;
  disableLines();
  for (int entry = 0; entry < int(m_arrResultReel.size()); ++entry) still(entry);
  m_Lines->Close(false);
}
