#pragma once

#include "games/slots/common/bowl/show_result.h"

// The result on reels that grow: cells that win nothing are veiled, and the free game has frames and veils for five
// cells a reel, of which the last three are the rows. A game adds the effects of cells that stop, and the announcement.
class LongShowResult : public BowlShowResult {
 public:
  std::vector<Ref<Image>> m_vecImgWinFrameDark, m_vecFreeImgWinFrame, m_vecFreeImgWinFrameDark;

  void ReelStopSymEft(int32_t reelNum, bool isHurried) override;
  void HideWinFrame() override;
  void ShowSingleSymbol() override;

  FIELDS_ON(BowlShowResult, sized(m_vecImgWinFrameDark, kCells), sized(m_vecFreeImgWinFrame, 25),
            sized(m_vecFreeImgWinFrameDark, 25))

 protected:
  void showFrames() override;
  virtual void playFeatureWin(size_t cell, bool isBlinking) = 0;  // the feature wild takes part in a win
  virtual Ref<Picture> pictureOf(int32_t symbol) const = 0;       // of one that wins

  void scatterStopped(size_t cell);
  void wildChains(size_t cell);  // if it does
  void veilUnmarked();

 private:
  size_t winCellOf(size_t cell) const;
  int32_t shownIn(size_t cell) const;
  bool m_bisScatterPlayed = false;  // as this reel stops
};
