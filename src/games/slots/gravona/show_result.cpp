/*
 * Gives the shared long-symbol display this slot's own effects. The base class supplies the marks,
 * the veils and the handling of scatters and chains; the overrides choose frames, sounds and
 * pictures by a cell's mark and by whether the free game runs.
 */
#include "games/slots/common/long_symbols/show_result.h"

#include "games/slots/common/long_symbols/rules/growth.h"

class GV_ShowResult : public LongShowResult {
 public:
  void ShowFreeScatterWild() override;

 protected:
  static constexpr Part kWhole{0, 22};
  void cellStopped(size_t cell) override;
  void playFeatureWin(size_t cell, bool) override { play(cell, m_SpStorage->m_vecFeatureWildAniSp, kWhole); }
  Ref<Picture> pictureOf(int32_t symbol) const override {
    return m_SpStorage->ChangeSprite(long_symbols::drawnAs(symbol, m_bIsFree));
  }
};

REGISTER_COMPONENT(GV_ShowResult)

void GV_ShowResult::cellStopped(size_t cell) {
  if (mark(cell) == Scatter) return scatterStopped(cell);
  wildStopped(int32_t(cell));
  // A feature symbol plays only the short part {0, 2} here; playFeatureWin plays the whole of the
  // same frames.
  if (mark(cell) != Wild) {
    play(cell, m_SpStorage->m_vecFeatureWildAniSp, {0, 2});
    return void(m_AudioMgr->Play("FeatureWild", -0.4f));
  }
  play(cell, m_SpStorage->m_vecWildAniSp, kWhole);
  m_AudioMgr->Play("wild_coin3_bad");
  wildChains(cell);
}

void GV_ShowResult::ShowFreeScatterWild() {
  veilUnmarked();
  // Cells marked None get no animation and stay under the veil drawn above.
  for (size_t cell = 0; cell < kCells; ++cell) {
    if (mark(cell) == Wild || mark(cell) == Scatter)
      play(cell, mark(cell) == Wild ? m_SpStorage->m_vecWildAniSp : m_SpStorage->m_vecScatterAniSp,
           {.loops = true, .scale = 1.37f});
    else if (mark(cell) != None)
      play(cell, m_SpStorage->m_vecFeatureWildAniSp, {.loops = true});
  }
  m_AudioMgr->playOn(2, "scatter", 0.5f);
}
