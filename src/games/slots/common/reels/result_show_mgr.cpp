/*
 * Presents the wins of a spin by darkening the reels and lighting the cells that belong to each
 * win. ShowResult clears, shows all wins together and then, in the main game, hands over to a
 * routine in m_Routine that goes through them singly. For a cell in motion the reel's symbol is
 * hidden and the Slot_ResultReelCtrl above it takes its place; uncover reverses this. Scatters use
 * the same cells while the reels stop, with m_arrAnimAlreadyPlay marking those that have landed.
 * Clear ends the routines and resets the cells, but leaves m_covered alone.
 */
#include "games/slots/common/reels/result_show_mgr.h"

#include "framework/game/ui/number_animation.h"
#include "games/slots/common/rules/window.h"

REGISTER_COMPONENT(Slot_ResultShowMgr)

using slot::Face;

Slot_ResultReelCtrl& Slot_ResultShowMgr::cell(int entry) const { return *m_arrResultReel.at(size_t(entry)); }

Routine Slot_ResultShowMgr::ShowResult(Face face, int32_t state, int32_t totalWin, int32_t totalBet,
                                       std::vector<Slot_LineInfo> lines) {
  const bool isFree = GameData->m_bisFreeRun, noLine = GameData->m_bisNoLine;
  const bool scattersWait = !isFree && state == kStartsFreeGames && GameData->m_bisFreeScatterStop;
  // The Clear below also hides the scatters' landing motions, so when free games begin they are
  // left a full second.
  co_await seconds(noLine ? 0.5 : scattersWait ? 1.0 : 0.1);
  Clear();
  WheelMgr->Clear();
  _ShowAllResult(face, lines);
  if (noLine) {
    if (isFree) co_await seconds(0.5);
    co_return;
  }
  if (!lines.empty() || isFree) co_await seconds(lines.empty() ? 0.2 : 1.5);
  // In free games, and when these are about to start, the wins stay on show together until
  // something clears them.
  if (!isFree && state != kStartsFreeGames) goOnLineByLine(face, state, totalWin, totalBet, lines);
}

void Slot_ResultShowMgr::_ShowAllResult(const Face& face, const std::vector<Slot_LineInfo>& lines) {
  if (lines.empty()) return;
  WheelMgr->_SymbolAllSetDark(true);
  if (m_Lines) m_Lines->Close(true);
  for (const Slot_LineInfo& line : lines) _ShowSingleResult(face, line, true);
}

void Slot_ResultShowMgr::goOnLineByLine(const Face& face, int32_t state, int32_t totalWin, int32_t totalBet,
                                        std::vector<Slot_LineInfo> lines) {
  constexpr int32_t kBannerRate = 10;
  Clear(!lines.empty());
  // Whole-number division: with a bet of 200, a win of 1990 gives 9 and its lines are shown, while
  // 2000 gives 10 and the reels just stay dark. The test for 0 keeps the division from failing.
  if (!lines.empty() && (totalBet == 0 || totalWin / totalBet < kBannerRate))
    m_Routine = start(_ShowSeparateResult(face, state == GameData->m_iFreeState, std::move(lines)));
}

Routine Slot_ResultShowMgr::_ShowSeparateResult(Face face, bool once, std::vector<Slot_LineInfo> lines) {
  co_await seconds(0.1);
  // The lines must not be empty: the only wait in the loop is the one for each line, so without
  // lines it would never give way. goOnLineByLine sees to that. Unless `once` is set, it runs
  // until m_Routine is stopped.
  do {
    for (const Slot_LineInfo& line : lines) {
      // Each line starts from a clean state, since the cells of the line before would otherwise
      // stay lit and framed.
      for (int entry = 0; entry < cells(); ++entry) uncover(entry);
      WheelMgr->_SymbolAllSetDark(true);
      if (m_Lines) m_Lines->Close(true);
      HideWinFrame();
      HideWinNum();
      _ShowSingleResult(face, line, false);
      co_await seconds(2.4);
    }
  } while (!once);
}

void Slot_ResultShowMgr::_ShowSingleResult(const Face& face, const Slot_LineInfo& line, bool isShowAll) {
  const Slot_GameData& data = *GameData;
  if (isShowAll && line.m_iSymbolIndex != data.m_iScatterID) celebrate(line.m_iLineNum);
  if (m_Lines && !data.m_bisNoLine && !data.m_bisAllWays) m_Lines->Light(line.m_iLineID);
  for (int entry = 0; entry < cells() && entry < int(face.size()); ++entry) {
    if (!belongs(face, entry, line)) continue;
    WheelMgr->_SymbolSetDark(entry, false);
    // With all ways a wild fits every win, so in the main game it gets only the frame and the
    // reel's own symbol stays visible.
    if (data.m_bisAllWays && !data.m_bisFreeRun && face[size_t(entry)] == data.m_iWildID)
      cell(entry).ShowWinFrame();
    else
      showWin(entry, face[size_t(entry)], line, isShowAll);
  }
}

// Without lines, and for a scatter in a game with lines, the symbol alone decides, wherever it
// lies. With all ways a wild counts too. On a line the cell must be one of its positions and also
// hold the symbol or a wild.
bool Slot_ResultShowMgr::belongs(const Face& face, int entry, const Slot_LineInfo& line) const {
  const Slot_GameData& data = *GameData;
  const uint8_t symbol = face[size_t(entry)];
  const bool isSame = symbol == line.m_iSymbolIndex, fits = isSame || symbol == data.m_iWildID;
  if (data.m_bisNoLine) return isSame;
  if (data.m_bisAllWays) return fits;
  if (line.m_iSymbolIndex == data.m_iScatterID) return isSame;
  const auto window = slot::Window::of(WheelMgr->reels(), WheelMgr->rows());
  for (const uint8_t position : line.m_vec_ucLinePosition) {
    // kNoCell ends the positions of a win; in a two-sided game the search goes on past it.
    if (position == slot::kNoCell && !data.m_bisTwoSide) break;
    if (window.entryOf(position) == entry) return fits;
  }
  return false;
}

// While all wins are on show each symbol only springs forward; its own motion comes with its line.
void Slot_ResultShowMgr::showWin(int entry, uint8_t symbol, const Slot_LineInfo& line, bool isShowAll) {
  Slot_ResultReelCtrl& over = cell(entry);
  if (!GameData->m_bisAllWays) chooseFrame(*over.m_imgWinFrame, line, isShowAll);
  over.ShowWinFrame();
  // The frame is already on at this point, so a covered cell keeps it but gets neither motion nor
  // amount.
  if (m_covered.contains(entry)) return;
  const bool winsAsWild = symbol == GameData->m_iWildID && symbol == line.m_iSymbolIndex;
  move(entry, isShowAll ? "win" : m_SpriteStorage->_SetWinPrefix(symbol, winsAsWild), symbol);
  // Games without lines never reach the line-by-line show, so their amounts must appear here.
  if (isShowAll && GameData->m_bisNoLine) over.ShowWinNum(line.m_iLineWin);
}

void Slot_ResultShowMgr::showFirstWin(int entry, const Slot_LineInfo& line) {
  if (m_cbScatterSymbolWinSound) m_cbScatterSymbolWinSound();
  WheelMgr->_SymbolSetDark(entry, false);
  // The symbol is taken from the win and not from a face, so this needs only the one cell and can
  // run while other reels still spin.
  showWin(entry, line.m_iSymbolIndex, line, true);
}

void Slot_ResultShowMgr::chooseFrame(Image& frame, const Slot_LineInfo& line, bool isShowAll) const {
  constexpr size_t kScatterFrame = 15;  // among those of the lines
  const Slot_SpriteStorage& store = *m_SpriteStorage;
  const bool isScatter = line.m_iSymbolIndex == GameData->m_iScatterID && !GameData->m_bisNoLine;
  const bool hasOwn = isScatter && !(isShowAll && GameData->m_bisDifLineColor);
  // Line IDs count from 1. An ID of 0 wraps round to the largest size_t, fails the comparisons
  // with the sizes below and so picks no frame by index.
  const size_t index = size_t(line.m_iLineID - 1);
  // Pictures take precedence: once the storage has frame pictures, no colour is set, even if the
  // wanted index is out of range and the frame keeps the picture it had.
  if (!store.m_arrWinFrame.empty()) {
    const size_t wanted = hasOwn ? kScatterFrame : index;
    if (hasOwn && isShowAll && !store.m_arrWinFrame_Scatter.empty())
      frame.picture = store.m_arrWinFrame_Scatter[0];
    else if (wanted < store.m_arrWinFrame.size())
      frame.picture = store.m_arrWinFrame[wanted];
  } else if (isScatter && (line.m_iLineID == 0 || (hasOwn && isShowAll))) {
    frame.color = store.m_arrWinFrameColor_Scatter;
  } else if (index < store.m_arrWinFrameColor.size()) {
    frame.color = store.m_arrWinFrameColor[index];
  } else if (m_Lines && line.m_iLineID > 0) {
    frame.color = m_Lines->colorOf(line.m_iLineID);
  }
}

void Slot_ResultShowMgr::celebrate(int32_t ofAKind) {
  const bool isFive = ofAKind == 5 && GameData->m_bHave5OfKind;
  // Five of a kind may replace four, but not the other way round: after 4 then 5 the words for
  // five are on show, and after 5 then 4 they stay. m_bisLoop keeps this until Clear.
  if (!isFive && !(ofAKind == 4 && GameData->m_bHave4OfKind && !m_bisLoop)) return;
  m_bisLoop = true;
  if (SndMgr) SndMgr->playOn(m_iKindChannel, "SE_WIN_OF_A_KIND", 1);
  if (m_4ofAKind) m_4ofAKind->setActive(false);
  const Ref<Object>& words = isFive ? m_5ofAKind : m_4ofAKind;
  // Switched off first, so that words which are already active are activated anew.
  words->setActive(false);
  words->setActive(true);
}

void Slot_ResultShowMgr::move(int entry, std::string_view motion, uint8_t symbol) {
  // The reel's symbol is hidden, or it would show beneath the one that moves.
  WheelMgr->SetSymbolVisible(entry, false);
  cell(entry).Show(motion, WheelMgr->picture(symbol));
}

void Slot_ResultShowMgr::cover(int entry) {
  // Not the opposite of uncover, which leaves this set as it is; only uncoverAll empties it.
  m_covered.insert(entry);
  cell(entry).Hide();
}

void Slot_ResultShowMgr::uncover(int entry) {
  WheelMgr->SetSymbolVisible(entry, true);
  cell(entry).Hide();
}

void Slot_ResultShowMgr::Clear(bool loop) {
  // Routines end first, or one that is still waiting could bring its cells back after the
  // clearing.
  stopAll();
  m_bisLoop = false;
  m_arrAnimAlreadyPlay.clear();
  for (int entry = 0; entry < cells(); ++entry) uncover(entry);
  WheelMgr->_SymbolAllSetDark(loop);
  HideWinFrame();
  HideWinNum();
  if (m_Lines) m_Lines->Close(loop);
  // No need to stop everything again, so false; a game's own m_cbScatterPreAnimStop is told here
  // too.
  if (GameData->m_bisScatterListen) StopPreview(false);
  for (const Ref<Object>& words : {m_4ofAKind, m_5ofAKind})
    if (words) words->setActive(false);
}

bool Slot_ResultShowMgr::ShowScatterStop(int entry) {
  if (GameData->m_bisFreeRun || !GameData->m_bisFreeScatterStop) return false;
  // Clear and StopPreview leave this empty. The resize adds places that have not landed and keeps
  // the marks already set.
  m_arrAnimAlreadyPlay.resize(m_arrResultReel.size());
  const std::string& landing = m_SpriteStorage->m_iScatterStopPrefix;
  if (m_arrAnimAlreadyPlay.at(size_t(entry)) || landing.empty()) return true;
  m_arrAnimAlreadyPlay[size_t(entry)] = true;
  move(entry, landing, uint8_t(GameData->m_iScatterID));
  return true;
}

void Slot_ResultShowMgr::ShowPreview(int entry) {
  if (m_cbScatterPreAnim) return m_cbScatterPreAnim(entry);
  // Not kept in m_Routine, so several scatters can wait side by side, and stopping the line show
  // does not end them.
  if (!GameData->m_bisFreeRun && GameData->m_bisScatterListen) start(_WaitToShowScatter(entry));
}

// A scatter that has just landed ends that motion first.
Routine Slot_ResultShowMgr::_WaitToShowScatter(int entry) {
  const auto hasLanded = [this, entry] {
    return size_t(entry) < m_arrAnimAlreadyPlay.size() && m_arrAnimAlreadyPlay[size_t(entry)];
  };
  if (hasLanded()) {
    co_await seconds(0.5);
    // The marks are gone if StopPreview or Clear came during the wait, and then the waiting motion
    // must not start any more.
    if (!hasLanded()) co_return;
  }
  const std::string& waiting = m_SpriteStorage->m_iScatterListenPrefix;
  // A scatter already making this motion is left alone, so that repeated calls do not restart it.
  if (!waiting.empty() && cell(entry).motion() != waiting) move(entry, waiting, uint8_t(GameData->m_iScatterID));
}

void Slot_ResultShowMgr::StopPreview(bool bisStopAll) {
  // Emptied before anything else, so that a scatter still in its half second gives up, even if
  // bisStopAll is false or the game's callback takes over.
  m_arrAnimAlreadyPlay.clear();
  if (m_cbScatterPreAnimStop) return m_cbScatterPreAnimStop();
  if (bisStopAll) stopAll();
  for (int entry = 0; entry < cells(); ++entry)
    if (cell(entry).isShow()) uncover(entry);
}

Routine Slot_ResultShowMgr::ShowScatterResult(Face face) {
  StopPreview(false);
  // Ends the line-by-line show, which would otherwise uncover the cheering scatters at its next
  // line.
  m_Routine.stop();
  for (int entry = 0; entry < cells() && entry < int(face.size()); ++entry)
    if (face[size_t(entry)] == GameData->m_iScatterID)
      move(entry, m_SpriteStorage->m_iScatterTriggerPrefix, face[size_t(entry)]);
  co_await seconds(2);
}

Routine Slot_ResultShowMgr::SetResultMoneyRoll() {
  constexpr double kTimes = 3, kRollTime = 1;
  for (const Ref<Slot_ResultReelCtrl>& over : m_arrResultReel) {
    // ShowWinNum enables the label, so cells without an amount are passed over.
    if (!over->m_zoverWinNum || !over->m_txtWinNum->enabled()) continue;
    over->m_zoverWinNum->SetRollingTime(kRollTime);
    // Rolls from the number on show: 5 becomes 15 within the second that the routine then waits.
    over->m_zoverWinNum->SetTargetNumber(over->m_zoverWinNum->GetCurrentNumber() * kTimes);
  }
  co_await seconds(kRollTime);
}

// Acts on the reels' own symbols only; what lies over the cells stays as it is.
void Slot_ResultShowMgr::showSymbol(const Face& face, int32_t symbol, bool isShown) {
  for (int entry = 0; entry < cells() && entry < int(face.size()); ++entry)
    if (face[size_t(entry)] == symbol) WheelMgr->SetSymbolVisible(entry, isShown);
}

void Slot_ResultShowMgr::SetDarkReel(int entry, bool bisDark) { WheelMgr->_SymbolSetDark(entry, bisDark); }
void Slot_ResultShowMgr::HideAllDarkReel() { WheelMgr->_SymbolAllSetDark(false); }

void Slot_ResultShowMgr::HideWinFrame() {
  for (const Ref<Slot_ResultReelCtrl>& over : m_arrResultReel) over->HideWinFrame();
}

void Slot_ResultShowMgr::HideWinNum() {
  for (const Ref<Slot_ResultReelCtrl>& over : m_arrResultReel) over->HideWinNum();
}
