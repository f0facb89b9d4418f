/*
 * Singles out the winning cells on reels that grow, with frames, veils and symbol animations, and
 * sounds the scatters as reels stop. The main game counts cells by the visible rows, the free
 * game's frames by five cells a reel, so a cell is converted before its win is looked up or its
 * grown symbol read.
 */
#include "games/slots/common/long_symbols/show_result.h"

#include <algorithm>

#include "games/slots/common/long_symbols/rules/protocol.h"

namespace {

constexpr Color kVeil{0, 0, 0, 0.7f};
constexpr size_t kGrownCells = 5, kFirstRow = 2;
constexpr int32_t kScatterChannel = 2;

}  // namespace

void LongShowResult::ReelStopSymEft(int32_t reelNum, bool isHurried) {
  m_bisScatterPlayed = false;
  BowlShowResult::ReelStopSymEft(reelNum, isHurried);
}

void LongShowResult::scatterStopped(size_t cell) {
  m_vecScatterShine[cell]->Shine();
  // The first scatter in the chain sounds; later ones of the same stop are silent if it is
  // hurried. One outside the chain returns before the exchange and so does not use up the sound.
  if (!inChain(cell) || (std::exchange(m_bisScatterPlayed, true) && m_isHurried)) return;
  m_AudioMgr->playOn(kScatterChannel, "scatter_stop");
}

void LongShowResult::wildChains(size_t cell) {
  if (!inChain(cell)) return;
  m_AudioMgr->Play("scatter_stop");
  tween::scale(m_vecUiaSymAni[cell]->object(), {1.2f, 1.2f, 1}, 0.25f).loops(2, true);
}

size_t LongShowResult::winCellOf(size_t cell) const {
  // With three rows, cell 4 is the middle row of reel 1 and becomes 1 * 5 + 2 + 1 = 8.
  return m_bIsFree ? cell / kRows * kGrownCells + kFirstRow + cell % kRows : cell;
}

// A reel that has grown downwards has pushed its rows up.
int32_t LongShowResult::shownIn(size_t cell) const {
  const size_t reel = cell / kRows;
  return m_spin.hasGrown && reel > 0 && reel < 4 ? m_spin.grownFace.at(winCellOf(cell)) : m_spin.face.at(cell);
}

void LongShowResult::showFrames() {
  const bool isTold = std::ranges::any_of(m_spin.m_vecWinSymbol, [](int32_t mark) { return mark > 0; });
  if (!isTold && m_spin.m_iScatterWin < 1) return;  // nothing to single out
  const auto& frames = m_bIsFree ? m_vecFreeImgWinFrame : m_vecImgWinFrame;
  const auto& veils = m_bIsFree ? m_vecFreeImgWinFrameDark : m_vecImgWinFrameDark;
  for (size_t i = 0; i < frames.size(); ++i) {
    const size_t reel = i / kGrownCells;
    // The two cells above the rows count where a middle reel has grown into them; an empty one
    // gets no veil.
    const bool isThere =
        !m_bIsFree || i % kGrownCells >= kFirstRow ||
        (m_spin.hasGrown && reel > 0 && reel < 4 && m_spin.grownFace.at(i) != long_symbols::SymbolNum::DEF_SYMBOL_MAX);
    if (wins(i))
      frames[i]->color = kShown;
    else if (isThere)
      veils[i]->color = kVeil;
  }
  // In the free game feature wilds play even without a win, and do not blink.
  for (size_t cell = 0; cell < kCells; ++cell)
    if (shownIn(cell) == m_iFeatureWild && (m_bIsFree || wins(cell))) playFeatureWin(cell, !m_bIsFree);
}

void LongShowResult::HideWinFrame() {
  BowlShowResult::HideWinFrame();
  for (const auto* images : {&m_vecImgWinFrameDark, &m_vecFreeImgWinFrame, &m_vecFreeImgWinFrameDark})
    colour(*images, kHidden);
}

void LongShowResult::ShowSingleSymbol() {
  for (size_t cell = 0; cell < kCells; ++cell) {
    const int32_t symbol = shownIn(cell);
    const bool isWin = wins(winCellOf(cell));
    if (symbol == m_iFeatureWild && (isWin || !m_bIsFree))
      playFeatureWin(cell, false);
    else if (isWin && symbol != m_iWild)
      draw(cell, pictureOf(symbol), symbol < long_symbols::SymbolNum::DEF_SYMBOL_FEATURE_WILD);
  }
  if (m_bIsFree || m_spin.m_iScatterWin < 1) return;
  // Ends at the first cell that is outside the chain or marked for something other than the
  // scatter.
  for (size_t cell = 0; cell < kCells && inChain(cell) && (mark(cell) == None || mark(cell) == Scatter); ++cell)
    if (mark(cell) == Scatter) draw(cell, pictureOf(m_iScatter));
}

void LongShowResult::veilUnmarked() {
  for (size_t cell = 0; cell < kCells; ++cell) {
    if (mark(cell) != None) continue;
    m_vecImgWinFrameDark[cell]->color = kVeil;
    m_vecUiaSymAni[cell]->object().setActive(false);
  }
}
