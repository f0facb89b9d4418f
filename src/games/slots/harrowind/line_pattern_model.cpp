#include "games/slots/harrowind/line_pattern_model.h"

#include <algorithm>

#include "games/slots/common/seat/slot_bars.h"

REGISTER_COMPONENT(Harrowind::LinePatternModel)

namespace Harrowind {

using enum Define::Symbol;

static int32_t lineOf(const CMD_LineInfo& info) { return (info.m_lineNo - 1) % Define::SLOT_LINES + 1; }

static std::vector<int> cellsOf(const CMD_LineInfo& info) {
  const Define::Cells& line = Define::LINE_DEF.at(info.m_lineNo - 1u);
  return {line.begin(), line.begin() + std::min<int>(info.m_lineLen, slot::kReels)};
}

Routine LinePatternModel::Play(slot::Face face, std::vector<CMD_LineInfo> script, int32_t prizeType) {
  constexpr double kEachLine = 0.5, kNothing = 0.01, kOpening = 0.5;
  const bool showsBonus = prizeType >= Define::PRIZE_BONUS_XMAS && prizeType <= Define::PRIZE_BONUS_KITCHEN;
  Clear();
  if (script.empty() && !showsBonus) {
    co_await seconds(kNothing);
    co_return;
  }
  for (const CMD_LineInfo& info : script) {
    Clear(true);
    m_Lines->Light(lineOf(info));
    for (const int each : cellsOf(info)) SetDarkReel(each, false);
    Bars->bottom().AddWinMoneyNow(info.m_lineWin);
    SndMgr->Play("SD_21Line");
    co_await seconds(kEachLine);
  }

  Clear(true);
  std::vector<int32_t> lines;
  for (const CMD_LineInfo& info : script) {
    lines.push_back(lineOf(info));
    for (const int each : cellsOf(info)) {
      cell(each).m_imgWinFrame->color = m_Lines->colorOf(lineOf(info));
      cell(each).ShowWinFrame();
      PlaySymbolEffect(face.at(size_t(each)), each);
    }
  }
  m_Lines->Flash(lines);
  if (!showsBonus) co_return;
  std::vector<int> bonusCells;
  for (int each = 0; each < Define::kCells; ++each)
    if (face.at(size_t(each)) == SYMBOL_BONUS) bonusCells.push_back(each);
  for (const int each : bonusCells) PlaySymbolEffect(SYMBOL_BONUS, each);
  SndMgr->Play("SD_22Win");
  co_await seconds(kOpening);
  for (const int each : bonusCells)
    cell(each).Show("land", m_bonusEndings.at(size_t(prizeType - Define::PRIZE_BONUS_XMAS)));
}

// The wild goes on moving, but nobody waits for it.
void LinePatternModel::PlaySymbolEffect(uint8_t symbol, int each) {
  constexpr double kPicture = 0.8, kBonus = 1.6, kWild = 0.4;
  static constexpr const char* kMotions[] = {"",     "jump", "swing", "shake", "jump", "flip",
                                             "beat", "glow", "beat",  "",      "jump"};
  const Ref<Picture> picture = WheelMgr->picture(symbol);
  const auto move = [this, each, symbol, picture] { cell(each).Show(kMotions[symbol], picture); };
  WheelMgr->SetSymbolVisible(each, false);
  isPicture(symbol) ? cell(each).Show("flash", picture, {this, move}) : move();  // two flashes first
  const double secs = symbol == SYMBOL_BONUS ? kBonus : symbol == SYMBOL_WILD ? kWild : kPicture;
  m_effectsOver = std::max(m_effectsOver, Clock::now() + secs);
}

Wait LinePatternModel::effects() const {
  return until([over = m_effectsOver] { return Clock::now() >= over; });
}

void LinePatternModel::playSymbolWinSound(int symbol) {
  static constexpr const char* kMusic[] = {"SD_13Line2", "SD_12Line1", "SD_14Line3", "SD_15Line4",
                                           "SD_16Line5", "SD_18Line7", "SD_17Line62"};
  if (!isPicture(symbol)) return;
  if (symbol == SYMBOL_LAMP) SndMgr->Play("SD_17Line61");
  SndMgr->PlayBGM(kMusic[symbol - SYMBOL_LION]);
}

}  // namespace Harrowind
