/*
 * Lights all winning lines of a spin together, holds them for a moment and then lets the round go
 * on. A slow spin by hand with several lines and no bonus then has them repeated one at a time.
 * Each turn goes through disableAll and enableLine, so that symbols of the line before come to
 * rest first. The greeting of landed scatters runs apart from this cycle.
 */
#include "games/slots/lisbrook/show_ctrl_flow.h"

REGISTER_COMPONENT(Lisbrook_ShowCtrlFlow)

Routine Lisbrook_ShowCtrlFlow::cycle() {
  constexpr float kFirstShowTime = 1, kLoopLineTime = 0.6f, kDelayToFree = 2;
  WheelMgr->_SymbolAllSetDark(true);
  for (const shells::WinLine& line : m_spin.lines) enableLine(line);
  // A single line never enters the loop below, so it has to be set alone here.
  if (m_spin.lines.size() == 1) alone(m_spin.lines[0]);
  if (m_spin.startsBonus) {
    SndMgr->Play("SE_FREEGAME_ALARM");
    // The second alarm is put off by the length of the first, so that they sound one after the
    // other.
    SndMgr->DelayPlay("ScatterAlarm", SndMgr->lengthOf("SE_FREEGAME_ALARM"));
  } else {
    SndMgr->Play("LoopLine");
  }
  // A bonus holds for 2 s even in a fast spin; otherwise it is 0.6 s when fast and 1 s when not.
  co_await seconds(m_spin.startsBonus ? kDelayToFree : m_spin.isFast ? kLoopLineTime : kFirstShowTime);
  m_bShowLineOK = m_bGoesOn = true;

  while (m_spin.lines.size() > 1 && m_spin.isManual && !m_spin.isFast && !m_spin.startsBonus) {
    for (const shells::WinLine& line : m_spin.lines) {
      disableAll();
      enableLine(line);
      alone(line);
      co_await seconds(kLoopLineTime);
    }
    // The last line thus stays for 1.2 s before the round of lines starts again.
    co_await seconds(kLoopLineTime);
  }
}

void Lisbrook_ShowCtrlFlow::enableLine(const shells::WinLine& line) {
  ShellWinShow::enableLine(line);
  for (const uint8_t entry : line.m_vecWinPos) animate(entry);
}

void Lisbrook_ShowCtrlFlow::disableAll() {
  disableLines();
  for (const shells::WinLine& line : m_spin.lines)
    for (const uint8_t entry : line.m_vecWinPos) still(entry);
}

void Lisbrook_ShowCtrlFlow::PlayScatterInAnim(int reel) {
  // With three rows, reel 2 covers the entries 6 to 8.
  for (int entry = reel * WheelMgr->rows(); entry < (reel + 1) * WheelMgr->rows(); ++entry) {
    if (WheelMgr->face()[size_t(entry)] != shells::Scatter) continue;
    WheelMgr->SetSymbolVisible(entry, false);
    cell(entry).Show(m_SpriteStorage->m_iScatterStopPrefix, WheelMgr->picture(shells::Scatter),
                     {this, [this, entry] { still(entry); }});
  }
}

void Lisbrook_ShowCtrlFlow::Clear() {
  ShellWinShow::Clear();
  WheelMgr->_SymbolAllSetDark(false);
}
