#include "games/slots/torvane/show_result.h"

#include <algorithm>

#include "games/slots/common/column/msg_mgr.h"
#include "games/slots/torvane/long_wild.h"
#include "games/slots/torvane/rules/wilds.h"

REGISTER_COMPONENT(Torvane_ShowResult)

using torvane::Level;
constexpr Level kLevels[] = {torvane::Vines, torvane::Athena};

// --- wins

void Torvane_ShowResult::ShowAllLine(const slot::Face& face, const Lines& lines) {
  showOnly(face, lines);
  dance(lines);
}

void Torvane_ShowResult::dance(const Lines& lines) {
  for (const Level level : kLevels)
    longWild(level).dance(std::ranges::any_of(
        lines, [level](const Slot_LineInfo& line) { return line.m_iLineNum > torvane::reelOf(level); }));
}

void Torvane_ShowResult::goOn(slot::Face face, Lines lines) {
  m_loop = start(loopLines(std::move(face), std::move(lines)));
}

Routine Torvane_ShowResult::loopLines(slot::Face face, Lines lines) {
  constexpr double kLineTime = 2, kPause = 0.5;
  for (;;) {
    for (const Slot_LineInfo& line : lines) {
      ShowAllLine(face, {line});
      MsgMgr->ShowMsg(SlidingMsgMgr::LINE_WIN, line.m_iLineWin, line.m_iLineID);
      co_await seconds(kLineTime);
    }
    ShowAllLine(face, {});
    co_await seconds(kPause);
  }
}

void Torvane_ShowResult::ShowScatter(const slot::Face& face) {
  HideWinFrame();
  for (const Level level : kLevels) longWild(level).dance(false);
  if (m_Lines) m_Lines->Close(true);
  for (int entry = 0; entry < slot::kCells; ++entry) {
    const bool pays = face.at(size_t(entry)) == torvane::SCATTER;
    SetDarkReel(entry, !pays);
    WheelMgr->SetSymbolVisible(entry, !pays);
    pays ? cell(entry).Show("beat", WheelMgr->picture(torvane::SCATTER)) : cell(entry).Hide();
  }
}

// --- the ladies

Torvane_LongWild& Torvane_ShowResult::longWild(Level level) const {
  return *m_vecLongWild.at(size_t(level - torvane::Vines));
}

void Torvane_ShowResult::stand(Level level) {
  longWild(level).stand();
  coverReels();
}

void Torvane_ShowResult::standWhereLong(const slot::Face& face) {
  for (const Level level : kLevels)
    if (torvane::isLong(face, level)) stand(level);
}

void Torvane_ShowResult::scrollAway(Level level) {
  longWild(level).scrollAway();
  coverReels();
}

void Torvane_ShowResult::coverReels() {
  uncoverAll();
  for (const Level level : kLevels)
    for (int row = 0; row < slot::kRows && longWild(level).isStanding(); ++row)
      cover(torvane::reelOf(level) * slot::kRows + row);
}
