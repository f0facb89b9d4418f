/*
 * Shows a spin's winning lines one after another, each with its amount and a sound that also
 * settles how long it stays. Symbols of all lines are animated from the start, while show moves
 * the highlight. The flags set anew in cycle carry what has already sounded from line to line.
 * letGoOn frees the round by a timer, which Clear has to cancel.
 */
#include "games/slots/marquell/show_ctrl_flow.h"

#include <algorithm>

#include "framework/game/core/ratio_ctrl.h"

REGISTER_COMPONENT(Marquell_ShowCtrlFlow)

constexpr float kLongLine = 4, kShortLine = 0.6f, kToGoOn = 1.5f;

Routine Marquell_ShowCtrlFlow::cycle() {
  const size_t lines = m_spin.lines.size();
  m_isFirstShowLine = true;
  m_isPlayFreeTri = m_isPlayedLongSond = false;
  m_delayTime = m_spin.isFast ? kShortLine : kLongLine;
  m_bShowLineOK = m_spin.isManual && !m_spin.isFast;
  // By hand the round is freed 1.5 s after the start, whatever the number of lines; otherwise the
  // same delay begins after the first pass.
  if (m_spin.isManual) invoke({this, &Marquell_ShowCtrlFlow::letGoOn}, kToGoOn);
  for (const shells::WinLine& line : m_spin.lines)
    for (const uint8_t entry : line.m_vecWinPos) animate(entry);

  for (size_t i = 0; i < lines; ++i) {
    show(i);
    co_await seconds(m_delayTime);
  }
  if (!m_spin.isManual) invoke({this, &Marquell_ShowCtrlFlow::letGoOn}, kToGoOn);
  m_isFirstShowLine = false;
  // After several lines this is a short rest. A single line stays for its own time once more, as
  // there is nothing to repeat.
  co_await seconds(lines > 1 ? kShortLine : m_delayTime);
  m_bShowLineOK = true;
  while (lines > 1 && m_spin.isManual && !m_spin.isFast) {
    for (size_t i = 0; i < lines; ++i) {
      show(i);
      co_await seconds(kShortLine);
    }
  }
}

void Marquell_ShowCtrlFlow::show(size_t index) {
  const shells::WinLine& line = m_spin.lines[index];
  disableLines();
  m_delayTime = playSound(line);
  enableLine(line);
  alone(line);
}

// It answers how long the line stays.
float Marquell_ShowCtrlFlow::playSound(const shells::WinLine& line) {
  constexpr int32_t kBannerOdds = 10;
  uint8_t best = 0;
  for (const uint8_t entry : line.m_vecWinPos) best = std::max(best, m_spin.face.at(entry));
  const bool isCalm = m_isFirstShowLine && !m_spin.isFast && !m_spin.startsBonus;

  if (m_spin.startsBonus && !m_isPlayFreeTri) {
    m_isPlayFreeTri = true;
    SndMgr->Play("SE_FREEGAME_ALARM");
  } else if (isCalm && m_spin.isManual) {
    // From odds of 10 on, the first line makes no sound here. It is told from the others by its
    // address, so the line must be passed by reference out of m_spin.lines, not as a copy.
    if (m_spin.odds < kBannerOdds)
      SndMgr->playOn(kSymbolChannel, {"SymbolWin", best});
    else if (&line != &m_spin.lines.front())  // the banner has come meanwhile
      SndMgr->Play("LoopLine");
  } else if (isCalm && best >= shells::M5 && !m_isPlayedLongSond) {
    // One line in a slow automatic pass gets the 4 s: the first whose best symbol is M5 or higher.
    // The others take 0.6 s.
    m_isPlayedLongSond = true;
    SndMgr->playOn(kSymbolChannel, {"SymbolWin", best});
    return kLongLine;
  } else {
    SndMgr->Play("LoopLine");
    if (isCalm) return kShortLine;
  }
  return m_delayTime;
}

void Marquell_ShowCtrlFlow::enableLine(const shells::WinLine& line) {
  ShellWinShow::enableLine(line);
  // Besides hiding the amount of a line without a win, this keeps max_element from being
  // dereferenced on an empty list.
  if (line.m_vecWinPos.empty() || line.m_iLineWin < 1) return m_goLineWin->setActive(false);
  // Entries run reel by reel, so the greatest lies furthest along: for 1, 4 and 7 it is 7, on the
  // third reel.
  const Vec3 last = cell(*std::ranges::max_element(line.m_vecWinPos)).object().worldPos();
  m_goLineWin->setWorldPos(last);
  m_imgLineWin->color = colorOf(line);
  m_txtLineWin->text = text::number(inCents(line.m_iLineWin));
  m_goLineWin->setActive(true);
}

void Marquell_ShowCtrlFlow::Clear() {
  // A letGoOn still pending would otherwise free the next spin too early.
  cancelInvokes();
  ShellWinShow::Clear();
  m_goLineWin->setActive(false);
}
