/*
 * Plays a spin's winning lines in turn while the win on the bar counts up. The normal and the
 * fever show share one loop and differ in pace, frames and ending: the first closes with the lines
 * together, the second darkens the symbols and closes the lines.
 */
#include "games/slots/pelmora/show_result.h"

#include "games/slots/common/seat/slot_bars.h"
#include "games/slots/pelmora/rules/protocol.h"

REGISTER_COMPONENT(Pelmora_ShowResult)

Routine Pelmora_ShowResult::showEach(const slot::Face& face, const Lines& lines, double lineTime, int32_t before,
                                     bool hasFrames) {
  // Both references point into the calling routine, which holds its own copies and awaits this
  // one, so they last across the waits.
  for (const Slot_LineInfo& line : lines) {
    showOnly(face, {line});
    if (!hasFrames) HideWinFrame();
    SndMgr->Play("SHOW_LINE");
    // The sum runs on from what the bar had: with 100 before, lines of 20 and 30 show 120 and then
    // 150.
    Bars->bottom().SetWinMoneyNow(before += line.m_iLineWin);
    co_await seconds(lineTime);
  }
}

Routine Pelmora_ShowResult::showLineResult(slot::Face face, Lines lines, int32_t before, float rate, bool isFever) {
  constexpr double kLineTime = 0.5, kBeforeFever = 2;
  constexpr float kSmallWin = 3;
  co_await seconds(isFever ? kBeforeFever : kLineTime);
  co_await showEach(face, lines, kLineTime, before, true);
  // Without lines there is nothing to light, but the finishing sound still plays.
  if (!lines.empty()) showAll(face, lines);
  SndMgr->Play(isFever || rate > kSmallWin ? "SHOW_LINE_FINISH" : "SHOW_LINE_SMALL_FINISH");
  if (isFever) co_await seconds(kLineTime);
}

Routine Pelmora_ShowResult::showFeverSymbolResult(slot::Face face) {
  constexpr double kUntilCheer = 2, kCheerTime = 4;
  co_await seconds(kUntilCheer);
  showNone();
  WheelMgr->_SymbolAllSetDark(true);
  cheer(face, Pelmora_Protocol::SYMBOL_FEVER);
  SndMgr->Play("FEVERGAME");
  SndMgr->DelayPlay("FEVERCOMING", 2);
  co_await seconds(kCheerTime);
}

Routine Pelmora_ShowResult::FevershowLineResult(slot::Face face, Lines lines, int32_t before) {
  constexpr double kLineTime = 0.4;
  co_await seconds(kLineTime);
  co_await showEach(face, lines, kLineTime, before, false);
  showNone();
  WheelMgr->_SymbolAllSetDark(true);
  m_Lines->Close(true);
}
