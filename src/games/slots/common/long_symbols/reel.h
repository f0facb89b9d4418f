#pragma once

#include "games/slots/common/column/reel.h"
#include "games/slots/common/long_symbols/rules/growth.h"

// A reel that keeps the free game's long symbol whole, as it spins and outside its window: it takes in nine stop
// symbols, so that one which its bottom row cuts off goes on below.
class LongReel : public ColumnReel {
 public:
  LongReel();

  long_symbols::Pieces m_arrBigSymbol;  // of the chosen mode

  void setStopSymbols(int32_t top, int32_t middle, int32_t bottom) override;
  void SetReelFacePreLater(bool isResumed);  // the hidden cells, after a face was set at once

 protected:
  void feed() override;
  void land() override;

 private:
  int pieceOf(int32_t symbol) const;  // 1 to 3 from its top, 0 for anything else
  bool completeAbove();               // false: the top row holds no piece
};
