#include "games/slots/harrowind/line_pattern_model.h"

#include <algorithm>

#include "games/slots/common/round/slot_bars.h"
#include "games/slots/harrowind/slot_mgt.h"

REGISTER_COMPONENT(Harrowind::LinePatternModel)

namespace Harrowind {

using enum Define::Symbol;

int32_t LinePatternModel::lineOf(const CMD_LineInfo& info) { return (info.m_lineNo - 1) % Define::SLOT_LINES + 1; }

void LinePatternModel::darken() {
  m_lines->Close(true);
  m_slotMgt->_SymbolAllSetDark(true);
}

Routine LinePatternModel::Play(slot::Face face, std::vector<CMD_LineInfo> script, bool showsBonus) {
  constexpr double kEachLine = 0.5, kNothing = 0.01;
  Clear();
  if (script.empty() && !showsBonus) {
    co_await seconds(kNothing);
    co_return;
  }
  for (const CMD_LineInfo& info : script) {
    darken();
    m_lines->Light(lineOf(info));
    for (size_t step = 0; step < info.m_lineLen; ++step)
      m_slotMgt->_SymbolSetDark(Define::LINE_DEF.at(info.m_lineNo - 1u).at(step), false);
    Bars->bottom().AddWinMoneyNow(info.m_lineWin);
    SndMgr->Play("SD_21Line");
    co_await seconds(kEachLine);
  }

  darken();
  std::vector<int32_t> lines;
  for (const CMD_LineInfo& info : script) {
    lines.push_back(lineOf(info));
    for (size_t step = 0; step < info.m_lineLen; ++step) {
      const int cell = Define::LINE_DEF.at(info.m_lineNo - 1u).at(step);
      m_frames.at(size_t(cell))->m_imgWinFrame->color = m_lines->colorOf(lineOf(info));
      m_frames[size_t(cell)]->ShowWinFrame();
      PlaySymbolEffect(face, cell);
    }
  }
  m_lines->Flash(lines);
  if (!showsBonus) co_return;
  for (int cell = 0; cell < Define::kCells; ++cell)
    if (face.at(size_t(cell)) == SYMBOL_BONUS) PlaySymbolEffect(face, cell);
  SndMgr->Play("SD_22Win");
}

// The wild goes on moving, but nobody waits for it.
void LinePatternModel::PlaySymbolEffect(const slot::Face& face, int cell) {
  constexpr double kPicture = 0.8, kBonus = 1.2, kWild = 0.4;
  static constexpr const char* kMotions[] = {"",     "jump", "swing", "shake", "jump", "flip",
                                             "beat", "glow", "beat",  "",      "jump"};
  const uint8_t symbol = face.at(size_t(cell));
  m_slotMgt->SetSymbolVisible(cell, false);
  m_frames.at(size_t(cell))->ShowAni(kMotions[symbol], m_slotMgt->picture(symbol));
  const double secs = symbol == SYMBOL_BONUS ? kBonus : symbol == SYMBOL_WILD ? kWild : kPicture;
  m_effectsOver = std::max(m_effectsOver, Clock::now() + secs);
}

void LinePatternModel::Clear() {
  m_lines->Close(false);
  m_slotMgt->_SymbolAllSetDark(false);
  for (int cell = 0; cell < Define::kCells; ++cell) {
    m_frames.at(size_t(cell))->Hide();
    m_frames[size_t(cell)]->HideWinFrame();
    m_slotMgt->SetSymbolVisible(cell, true);
  }
}

void LinePatternModel::PlaySymbolWinSound(int symbol) {
  static constexpr const char* kMusic[] = {"SD_13Line2", "SD_12Line1", "SD_14Line3", "SD_15Line4",
                                           "SD_16Line5", "SD_18Line7", "SD_17Line62"};
  if (!isPicture(symbol)) return;
  if (symbol == SYMBOL_LAMP) SndMgr->Play("SD_17Line61");
  SndMgr->PlayBGM(kMusic[symbol - SYMBOL_LION]);
}

}  // namespace Harrowind
