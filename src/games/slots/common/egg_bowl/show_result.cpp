#include "games/slots/common/egg_bowl/show_result.h"

REGISTER_COMPONENT(EggBowlShowResult)

void EggBowlShowResult::cellStopped(size_t cell) {
  if (mark(cell) == Scatter) {
    m_vecScatterShine[cell]->Shine();
  } else if (!m_bIsFree) {
    play(cell, m_SpStorage->m_vecWildAniSp, {0, 12});
    wildStopped(int32_t(cell));
  }
  if (counts(cell)) chains(cell, mark(cell));
}

void EggBowlShowResult::showFrames() {
  for (size_t cell = 0; cell < kCells; ++cell)
    if (wins(cell) || paysAsScatter(cell)) m_vecImgWinFrame[cell]->color = kShown;
}

// The main game draws none from its first wild on.
void EggBowlShowResult::ShowSingleSymbol() {
  for (size_t cell = 0; cell < kCells && (m_bIsFree || mark(cell) != Wild); ++cell)
    if (wins(cell) || paysAsScatter(cell)) draw(cell, m_SpStorage->m_vecSymbol.at(size_t(m_spin.face.at(cell))));
}

void EggBowlShowResult::animateChain(float scatterScale, bool lightsFrames) {
  for (size_t cell = 0; cell < kCells; ++cell) {
    if (!counts(cell)) continue;
    if (mark(cell) == Wild)
      play(cell, m_SpStorage->m_vecWildAniSp, {.loops = true});
    else
      play(cell, m_SpStorage->m_vecScatterAniSp, {.loops = true, .scale = scatterScale});
    if (lightsFrames) m_vecImgWinFrame[cell]->color = kShown;
  }
}
