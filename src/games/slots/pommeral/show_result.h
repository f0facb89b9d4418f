#pragma once

#include "games/slots/common/long_symbols/show_result.h"

// Pommeral's effects on the reels, and the sounds of a chain of scatters that grows as they land.
class Pommeral_ShowResult : public LongShowResult {
 public:
  void Init_Scatter_sound_Bool() { m_hasScatter = {}; }
  void Scatter_Stop_Sound(int32_t reel);
  void ShowFreeScatterWild() override;
  bool isShowFreeScatterWildOK() const { return !m_firstShown || !m_firstShown->activeSelf(); }

 protected:
  void cellStopped(size_t cell) override;
  void playFeatureWin(size_t cell, bool isBlinking) override;
  Ref<Picture> pictureOf(int32_t symbol) const override { return m_SpStorage->m_vecSymbol.at(size_t(symbol)); }

 private:
  bool followsScatters(int32_t reel) const;
  Routine kinghowwin();
  std::array<bool, 5> m_hasScatter{};  // of the reels that have landed
  Ref<Object> m_firstShown;            // of the cells that have won free spins
};
