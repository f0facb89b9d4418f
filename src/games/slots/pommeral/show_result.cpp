#include "games/slots/pommeral/show_result.h"

REGISTER_COMPONENT(Pommeral_ShowResult)

// The third reel is never asked, and the fourth asks itself.
bool Pommeral_ShowResult::followsScatters(int32_t reel) const {
  return reel > 0 && m_hasScatter[0] && (reel < 2 || m_hasScatter[1]) && (reel < 3 || m_hasScatter[3]);
}

void Pommeral_ShowResult::Scatter_Stop_Sound(int32_t reel) {
  m_hasScatter.at(size_t(reel)) = holds(reel, Scatter);
  if (holds(reel, Scatter)) m_AudioMgr->playOn(reel == 0 || reel == 3 ? 3 : 4, "scatter", 1);
  if (followsScatters(reel) && (holds(reel, Wild) || (reel == 2 && holds(reel, FeatureWins))))
    m_AudioMgr->playOn(3, "scatter", 1);
}

void Pommeral_ShowResult::cellStopped(size_t cell) {
  if (mark(cell) == Scatter) return scatterStopped(cell);
  const bool isWild = mark(cell) == Wild;
  wildStopped(int32_t(cell));
  play(cell, isWild ? m_SpStorage->m_vecWildAniSp : m_SpStorage->m_vecFeatureWildAniSp, {0, isWild ? 22 : 14});
  if (mark(cell) == Feature || !followsScatters(isWild ? 4 : 2)) m_AudioMgr->Play("wild_coin3_bad");
  if (isWild) wildChains(cell);
}

void Pommeral_ShowResult::playFeatureWin(size_t cell, bool isBlinking) {
  play(cell, m_SpStorage->m_vecFeatureWildAniSp, {15, 59, isBlinking});
}

void Pommeral_ShowResult::ShowFreeScatterWild() {
  m_AudioMgr->StopSoundByOrder(6);
  m_AudioMgr->playOn(7, "FgRing", 0.5f);
  veilUnmarked();
  m_firstShown = nullptr;
  for (size_t cell = 0; cell < kCells; ++cell) {
    if (mark(cell) == None) continue;
    play(cell,
         mark(cell) == Scatter ? m_SpStorage->m_vecScatterAniSp
         : mark(cell) == Wild  ? m_SpStorage->m_vecWildAniSp
                               : m_SpStorage->m_vecFeatureWildAniSp,
         {.scale = 1.37f});
    if (!m_firstShown) m_firstShown = &m_vecUiaSymAni[cell]->object();
  }
  if (m_firstShown) start(kinghowwin());
}

Routine Pommeral_ShowResult::kinghowwin() {
  for (const char* word : {"king", "how", "win"}) {
    m_AudioMgr->playOn(3, word, 1);
    co_await seconds(0.5);
  }
}
