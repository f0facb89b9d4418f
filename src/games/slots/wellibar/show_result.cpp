/*
 * Shows the wins of a spin, first together and then singly, one second each, by handing different
 * sets of lines to the same showOnly.
 */
#include "games/slots/wellibar/show_result.h"

#include <algorithm>

REGISTER_COMPONENT(WL_ShowResultCtrl)

constexpr Color kFrame{0.1f, 0.75f, 1};

void WL_ShowResultCtrl::showAllWins(const slot::Face& face, const Lines& lines) {
  showOnly(face, lines, kFrame);
  int32_t longest = 0;
  for (const Slot_LineInfo& line : lines) longest = std::max(longest, line.m_iLineNum);
  if (longest >= 4) (longest >= 5 ? m_5ofAKind : m_4ofAKind)->setActive(true);
}

void WL_ShowResultCtrl::ShowLoopWinLine(slot::Face face, Lines lines) {
  Clear();
  // An empty list must not get to the cycle: its endless loop would never reach a co_await, and
  // the game would hang.
  if (!lines.empty()) start(cycle(std::move(face), std::move(lines)));
}

Routine WL_ShowResultCtrl::cycle(slot::Face face, Lines lines) {
  for (;;)
    for (const Slot_LineInfo& line : lines) {
      showOnly(face, {line}, kFrame);
      co_await seconds(1);
    }
}

void WL_ShowResultCtrl::alert(int entry) { stir(entry, WheelMgr->face().at(size_t(entry)), "wait"); }
