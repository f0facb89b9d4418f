/*
 * Lights and darkens cells to present wins, scatters and vanishing symbols on a face that the
 * caller passes in. ShowLineResult and blink run for a set time and clear up after themselves,
 * while showNormalWin returns at once and may leave a loop running behind it. The routines take
 * face and lines by value, since they go on across waits when the caller's own may be gone.
 */
#include "games/slots/tovarin/show_result.h"

#include "games/slots/common/seat/slot_bars.h"
#include "games/slots/tovarin/rules/cascade.h"

REGISTER_COMPONENT(Tovarin_ShowResultMgr)

using enum Tovarin_Protocol::Symbol;

// --- lines

Routine Tovarin_ShowResultMgr::ShowLineResult(slot::Face face, Lines lines, int32_t before) {
  constexpr double m_fDelayShowNextLine = 0.7;
  constexpr int kLineChannel = 4;
  for (const Slot_LineInfo& line : lines) {
    showOnly(face, {line});
    // Line numbers start at 1, the sounds at 0.
    SndMgr->playOn(kLineChannel, {"LINE_WIN", line.m_iLineID - 1}, 0.75f);
    // The bar gets a running total: from 100, lines of 30 and 20 show 130 and then 150.
    Bars->bottom().SetWinMoneyNow(before += line.m_iLineWin);
    co_await seconds(m_fDelayShowNextLine);
  }
  Clear();
}

Routine Tovarin_ShowResultMgr::blink(slot::Face face, Lines lines) {
  showAll(face, lines);
  co_await seconds(1.5);
  Clear();
}

void Tovarin_ShowResultMgr::showNormalWin(const slot::Face& face, const Lines& lines) {
  showAll(face, lines);
  SndMgr->Play("NORMAL_WIN");
  // A single line needs no loop, as its turn would look the same as all lines together.
  if (lines.size() > 1) start(loopLines(face, lines));
}

// All of them, and each by itself, until the screen is cleared.
Routine Tovarin_ShowResultMgr::loopLines(slot::Face face, Lines lines) {
  constexpr double kAllTime = 1.6, kOneTime = 1.3;
  // There is no way out from within; the loop runs until it is stopped from outside.
  for (;;) {
    co_await seconds(kAllTime);
    for (const Slot_LineInfo& line : lines) {
      showOnly(face, {line});
      co_await seconds(kOneTime);
    }
    showAll(face, lines);
  }
}

// --- scatters

void Tovarin_ShowResultMgr::ShowScatterBGToNormal(const slot::Face& face) {
  for (int entry = 0; entry < slot::kCells; ++entry) SetDarkReel(entry, face.at(size_t(entry)) != MAIN_SYMBOL_SCATTER);
}

void Tovarin_ShowResultMgr::ShowBigFrameWinSymbolEff(const slot::Face& face) {
  // Cells are numbered reel by reel, so this is the first cell of the last reel.
  constexpr int kLastColumn = tovarin::kLastReel * slot::kRows;
  ShowScatterBGToNormal(face);
  // This has to follow the call above, which sets the darkness of all cells, the last reel's too.
  // That reel is lit but left out of the cheering.
  for (int entry = kLastColumn; entry < slot::kCells; ++entry) SetDarkReel(entry, false);
  cheer({face.begin(), face.begin() + kLastColumn}, MAIN_SYMBOL_SCATTER);
}

void Tovarin_ShowResultMgr::ShowScatterBingoEff(const slot::Face& face) {
  ShowScatterBGToNormal(face);
  cheer(face, MAIN_SYMBOL_SCATTER);
}

// --- single symbols

void Tovarin_ShowResultMgr::showSymbolDisappearEff(const std::set<int>& entries) {
  constexpr float kTime = 0.3f;
  for (const int entry : entries) {
    // A still copy on the cell takes the place of the reel's own symbol and is the one that turns
    // and shrinks. Its picture comes from the current face, so call this before the next face is
    // set.
    WheelMgr->SetSymbolVisible(entry, false);
    cell(entry).showStill(WheelMgr->picture(WheelMgr->face().at(size_t(entry))));
    const Ref<Object> symbol = cell(entry).m_img->object();
    tween::turn(symbol, {0, 0, 120}, kTime);
    tween::scale(symbol, {0, 0, 1}, kTime).ease(Ease::InBack).onDone({this, [this, entry] { cell(entry).Hide(); }});
    const Ref<Object> leaves = m_SymbolDisapperEff.at(size_t(entry));
    // Off and on again, so that the leaves start anew even if they are still active from an
    // earlier time.
    leaves->setActive(false);
    leaves->setActive(true);
  }
}
