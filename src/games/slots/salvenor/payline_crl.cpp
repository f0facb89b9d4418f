/*
 * Shows the wins of a spin in passes: all lines light up together, then their cells take over.
 * showWinLine awaits the first pass with its sounds, then either lets the maps cheer for three
 * seconds or starts loop, which repeats silent passes until it is stopped from outside.
 */
#include "games/slots/salvenor/payline_crl.h"

#include <algorithm>

#include "games/slots/salvenor/rules/records.h"

REGISTER_COMPONENT(Salvenor_PaylineCrl)

using enum Salvenor_Protocol::Symbol;

constexpr double kPause = 0.25, kLineTime = 1;

static uint8_t dearestOf(const slot::Face& face, const Salvenor_PaylineCrl::Lines& lines) {
  // The highest symbol number on any winning cell counts, a wild included: 5, 11, 5 gives 11. No
  // lines give 0.
  uint8_t dearest = 0;
  for (const Slot_LineInfo& line : lines)
    for (const uint8_t position : line.m_vec_ucLinePosition)
      dearest = std::max(dearest, face.at(size_t(slot::ChangeReel(position))));
  return dearest;
}

Routine Salvenor_PaylineCrl::showWinLine(slot::Face face, Lines lines, bool bShowBonusAnim) {
  if (!lines.empty()) co_await showLines(face, lines, bShowBonusAnim ? WithLines : WithSymbols);
  if (bShowBonusAnim) {
    constexpr double kCheerTime = 3;
    cheer(face, SYMBOL_BONUS);
    SndMgr->Play("SE_BONUS_START");
    co_await seconds(kCheerTime);
  } else {
    // The loop outlives this call, so it takes face and lines by value.
    start(loop(std::move(face), std::move(lines)));
  }
}

Routine Salvenor_PaylineCrl::loop(slot::Face face, Lines lines) {
  for (;;) {
    co_await seconds(kLineTime);
    showNone();
    co_await showLines(face, lines, Silent);
  }
}

// The dearer their symbols, the longer they stay.
Routine Salvenor_PaylineCrl::showLines(const slot::Face& face, const Lines& lines, Sounds sounds) {
  constexpr uint8_t kDearestLetter = 5;
  co_await seconds(kPause);
  if (sounds != Silent) SndMgr->Play("SE_WIN_LINE");
  for (const Slot_LineInfo& line : lines) m_Lines->Light(line.m_iLineID);
  co_await seconds(kLineTime);
  showNone();
  co_await seconds(kPause);
  showOnly(face, lines);
  const uint8_t dearest = dearestOf(face, lines);
  if (sounds == WithSymbols) SndMgr->Play({"SE_WIN_SYMBOL", dearest});
  // Wilds and above add a second, 6 to 10 half of one, letters nothing. With the loop's own
  // second, a 7 stays for 1.5.
  co_await seconds(dearest >= SYMBOL_WILD ? 1 : dearest > kDearestLetter ? 0.5 : 0);
}

void Salvenor_PaylineCrl::shineBonus(int reel) {
  for (int entry = reel * slot::kRows; entry < (reel + 1) * slot::kRows; ++entry)
    if (WheelMgr->face().at(size_t(entry)) == SYMBOL_BONUS) ShowScatterStop(entry);
}
