/*
 * Plays the fever: cells with the fever symbol stay held while the others spin again, until the
 * server ends it and the win is shown. play sets up the board, new or recovered, and then repeats
 * spin; take stores the checked answer for which spin waits. As the reels stop, onCellAtRest adds
 * each new hit to m_holdVec, and that list decides which cells spin next, how fast they go and
 * whether the board is full. conclude then shows the lines or the full board and counts the win.
 */
#include "games/slots/harrowind/fever_game_stage.h"

#include <algorithm>

#include "games/slots/harrowind/bonus_stage.h"
#include "games/slots/harrowind/line_pattern_model.h"
#include "games/slots/harrowind/slot_mgt.h"
#include "games/slots/harrowind/you_win.h"

REGISTER_COMPONENT(Harrowind::FeverGameStage)

namespace Harrowind {

void FeverGameStage::take(const CMD_FeverSpinAck& ack) {
  std::vector<CMD_LineInfo> lines = Main->linesOf(ack.m_lineInfo);
  if (ack.m_totalWin < 0) throw Error("a win is below 0");
  const slot::Face face = Main->checkedFace(ack.m_feverReelFace);
  // Held cells are left out of the next spin, so another symbol in one of them could not be shown
  // coming in.
  for (const int32_t cell : m_holdVec)
    if (face[size_t(cell)] != m_symbol) throw Error("a cell that is held has changed");
  m_cmdFeverSpinAck = ack;
  // The lines as linesOf returned them replace the raw ones; conclude plays these.
  m_cmdFeverSpinAck.m_lineInfo = std::move(lines);
  Main->answered();
}

void FeverGameStage::hide() {
  stopAll();
  m_feverEnter->object().setActive(false);
  for (const Ref<Object>& frame : m_feverFrame) frame->setActive(false);
  for (const Ref<Animator>& number : m_feverNum) number->object().setActive(false);
}

Routine FeverGameStage::play(bool isRecovered) {
  const CMD_RecoverData& last = Main->recovery();
  const slot::Face face = isRecovered ? Main->checkedFace(last.m_feverReelFace) : Main->spinAck().m_mainReelFace;
  m_symbol = isRecovered ? last.m_feverSymbol : Main->spinAck().m_feverSymbol;
  // This comes before the cells are held, because hold lights the frames that hide puts out.
  hide();
  Main->m_youWin->Hide();
  m_holdVec.clear();
  SlotMgt& reels = *Main->m_slotMgt;
  reels.SetEndFace(face);
  // The whole board goes dark first, and hold then brings back the cells with the symbol.
  reels._SymbolAllSetDark(true);
  for (int32_t cell = 0; cell < Define::kCells; ++cell)
    if (face[size_t(cell)] == m_symbol) hold(cell);
  if (isRecovered) {
    // The numbers are listed by cell, with 0 for none. The list may be shorter or longer than the
    // row of labels.
    for (size_t cell = 0; cell < last.m_lastHitNum.size() && cell < m_feverNum.size(); ++cell)
      if (last.m_lastHitNum[cell] != 0) showNumber(int32_t(cell), last.m_lastHitNum[cell], "Pulse");
  } else {
    co_await enter();
  }

  co_await Main->Bars->waitForStart();
  if (!isRecovered) {
    m_feverEnter->play("Hide");
    invoke({this, [this] { sounds().Play("SD_47APOn"); }}, 0);  // the first spin begins with silence
  }
  do co_await spin();
  while (!m_cmdFeverSpinAck.m_beEnd);
  co_await conclude();
  Main->m_linePatternCtl->m_Lines->Close(false);
  reels.readyMain();
}

Routine FeverGameStage::enter() {
  constexpr double kBeforeBanner = 2.5;
  sounds().StopSound();
  sounds().Play("SD_56run");
  co_await seconds(kBeforeBanner);
  sounds().DelayPlay("SD_47APOn", 0.28f);
  co_await played(m_feverEnter, "Show");
}

// Doesn't look for duplicates: a cell passed twice would count twice, and isFull and the number
// shown would be wrong.
void FeverGameStage::hold(int32_t cell) {
  m_holdVec.push_back(cell);
  Main->m_slotMgt->_SymbolSetDark(cell, false);
  m_feverFrame.at(size_t(cell))->setActive(true);
}

void FeverGameStage::showNumber(int32_t cell, int32_t number, std::string_view state) {
  Animator& shown = *m_feverNum.at(size_t(cell));
  shown.object().setActive(true);
  shown.object().first<Label>()->text = text::number(number);
  shown.play(state);
}

// Runs beside the spin and hides every number at its end, so it has to be over before the first
// cell stops and pops a new one. The spin leaves it a little over two seconds, plus the time of
// the answer.
Routine FeverGameStage::leaveNumbers() {
  co_await seconds(0.5);
  for (const Ref<Animator>& number : m_feverNum)
    if (number->object().activeSelf()) number->play("Leave");
  // The first number's length stands for all of them.
  co_await seconds(m_feverNum.front()->lengthOf("Leave"));
  for (const Ref<Animator>& number : m_feverNum) number->object().setActive(false);
}

// With few cells left they take their time.
Routine FeverGameStage::spin() {
  constexpr size_t kFinalMode = 11;
  constexpr double kSpeedUp = 1.5, kAutoStop = 0.55, kBeforeNext = 1.4;
  // Ten held cells still spin in the normal way; the eleventh brings the slow mode and its music.
  const bool isFinal = m_holdVec.size() >= kFinalMode;
  SlotMgt& reels = *Main->m_slotMgt;
  std::vector<int32_t> others;
  for (int32_t cell = 0; cell < Define::kCells; ++cell)
    if (!std::ranges::count(m_holdVec, cell)) others.push_back(cell);
  reels.readyFever(isFinal);
  reels.spinReels(others);
  Main->ask(Protocol::FEVER_SPIN, Protocol::FEVER_SPIN);
  start(leaveNumbers());
  sounds().StopMusic();
  sounds().StopSound();
  sounds().Play("SD_09Start");
  sounds().PlayBGM(isFinal ? "SD_67Wheel3" : "SD_67Wheel");

  co_await seconds(kSpeedUp);
  co_await Main->answer();
  co_await seconds(kAutoStop);
  // Set before Stop, so that no cell comes to rest unnoticed, and cleared once all of them have.
  reels.rests.set({this, &FeverGameStage::onCellAtRest});
  reels.Stop(m_cmdFeverSpinAck.m_feverReelFace);
  co_await reels.atRest();
  reels.rests.clear();
  sounds().StopMusic();
  Main->settle(Protocol::FEVER_SETTLE);
  if (!m_cmdFeverSpinAck.m_beEnd) co_await seconds(kBeforeNext);
}

void FeverGameStage::onCellAtRest(int32_t cell) {
  const bool isHit = m_cmdFeverSpinAck.m_feverReelFace.at(size_t(cell)) == m_symbol;
  sounds().Play(isHit ? "SD_70Win" : "SD_70WStop");
  if (!isHit) return;
  hold(cell);
  // hold has already added the cell, so the fifth one held shows a 5.
  showNumber(cell, int32_t(m_holdVec.size()), "Pop");
}

Routine FeverGameStage::conclude() {
  const CMD_FeverSpinAck& ack = m_cmdFeverSpinAck;
  const bool wasFull = isFull();
  co_await seconds(wasFull ? 1.5 : 0.5);
  hide();
  // A full board goes without the show of lines, and its symbol sound follows later, once the win
  // is on display.
  if (wasFull) {
    sounds().Play("SD_20JPWord");
    co_await seconds(0.3 + 0.5);
  } else {
    co_await Main->m_linePatternCtl->Play(ack.m_feverReelFace, ack.m_lineInfo, Define::PRIZE_FEVER_GAME);
    Main->m_linePatternCtl->playSymbolWinSound(m_symbol);
    co_await seconds(1.5);
  }

  Main->play.m_vecReelMatrix = ack.m_feverReelFace;
  // The display adds the fever's win to what the play had before: 200 and 500 show as 700. The
  // large win and the count below get the 500 alone.
  Main->showWinNow(Main->play.m_iTotalWin + ack.m_totalWin);
  if (wasFull) Main->m_linePatternCtl->playSymbolWinSound(m_symbol);
  if (wasFull || Main->isLarge(ack.m_totalWin)) {
    co_await Main->showLargeWin(ack.m_totalWin, ack.m_lineInfo, ack.m_feverReelFace);
  } else if (ack.m_totalWin == 0) {
    // Without a win there is no show to wait for, so the board stays a second longer.
    co_await seconds(1);
  }
  Main->Bars->count(ack.m_totalWin, Purse::Rolling);
  co_await seconds(0.5);
}

}  // namespace Harrowind
