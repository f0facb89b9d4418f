/*
 * Lays frames and moving pictures over the reels for the ways won. ShowResult marks all ways at
 * once; in the main game it then clears them and may start _ShowSeparateResult, which goes round
 * the ways until Clear stops it. In a free game it returns with the cells still covered, and they
 * stay so until Clear. What _ShowSingleResult does to a cell, uncover undoes.
 */
#include "games/slots/common/remblo/result_show_mgr.h"

#include "framework/game/sound/game_sound_mgr.h"
#include "games/slots/common/reels/result_reel_ctrl.h"
#include "games/slots/common/remblo/rules/scatters.h"

REGISTER_COMPONENT(RembloResultShowMgr)

Routine RembloResultShowMgr::ShowResult(slot::Face face, std::vector<remblo::LineInfo> lines, bool goesOn) {
  const bool isMainGame = WheelMgr->isMainGame;
  bool isFramed = false;
  for (const remblo::LineInfo& line : lines) {
    isFramed |= _ShowSingleResult(face, line, !isMainGame);
    if (line.m_iWinLines != slot::kReels || WheelMgr->symbols.isRed(line.m_iSynbolIndex)) continue;
    m_bool5ofAKind = true;
    SndMgr->playOn(kKindChannel, "SE_WIN_OF_A_KIND", 0.5f);
    m_5ofAKind->setActive(false);
    m_5ofAKind->setActive(true);
  }
  if (!isMainGame) {
    if (!lines.empty()) co_await seconds(1);
    co_return;
  }
  if (isFramed) co_await seconds(m_fFrameTime);
  co_await seconds(!lines.empty() && std::exchange(m_bool5ofAKind, false) ? 1.2 : 0.2);
  Clear();
  // Clear stops this component's routines, so the new one can only be started after it.
  if (goesOn && !lines.empty()) start(_ShowSeparateResult(face, lines));
}

// A wild that has begun to move goes on through the other symbols' turns.
Routine RembloResultShowMgr::_ShowSeparateResult(slot::Face face, std::vector<remblo::LineInfo> lines) {
  co_await seconds(0.1);
  // Needs at least one line, or the remainder would divide by zero; ShowResult sees to that.
  for (size_t i = 0;; i = (i + 1) % lines.size()) {
    _ShowSingleResult(face, lines[i], true);
    co_await seconds(m_fLineTime);
    for (int cell = 0; cell < slot::kCells; ++cell) {
      if (face[size_t(cell)] == lines[i].m_iSynbolIndex) uncover(cell);
      m_arrResultReel[size_t(cell)]->HideWinFrame();
    }
  }
}

bool RembloResultShowMgr::_ShowSingleResult(const slot::Face& face, const remblo::LineInfo& line, bool moves) {
  RembloWheelMgr& reels = *WheelMgr;
  const bool isScatter = reels.symbols.isRed(line.m_iSynbolIndex);
  const uint8_t wild = reels.isMainGame ? reels.symbols.Wild : reels.symbols.FeatureWild;
  bool isFramed = false;
  // Cells run reel by reel, so a way over three reels ends before cell 3 * kRows, while red
  // scatters count on every reel.
  for (int cell = 0; cell < slot::kCells && (isScatter || cell / slot::kRows < line.m_iWinLines); ++cell) {
    const uint8_t symbol = face.at(size_t(cell));
    if (symbol != line.m_iSynbolIndex && symbol != wild) continue;
    Slot_ResultReelCtrl& over = *m_arrResultReel.at(size_t(cell));
    over.ShowWinFrame();
    isFramed = true;
    // In a free game a wild that stands in for the symbol gets a frame but does not move.
    if (!moves || (!reels.isMainGame && symbol != line.m_iSynbolIndex)) continue;
    reels.SetSymbolVisible(cell, false);
    // Cells are matched by the server's number, but drawn in the form of the base level: symbol 3
    // at level 1 appears as 8.
    over.Show(reels.SpriteStorage->_SetWinPrefix(remblo::formOf(symbol, reels.level), false), reels.picture(symbol));
    if (isScatter && symbol != wild) reels.write(*over.object().first<Label>(), reels.Red, reels.value(cell));
  }
  return isFramed;
}

void RembloResultShowMgr::uncover(int cell) {
  Slot_ResultReelCtrl& over = *m_arrResultReel.at(size_t(cell));
  WheelMgr->SetSymbolVisible(cell, true);
  over.Hide();
  over.HideWinFrame();
  // A scatter's value would otherwise stay over the symbol that lands here next.
  over.object().first<Label>()->text = "";
}

void RembloResultShowMgr::Clear() {
  stopAll();
  for (int cell = 0; cell < slot::kCells; ++cell) uncover(cell);
  m_5ofAKind->setActive(false);
}
