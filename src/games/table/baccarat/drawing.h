#pragma once

#include "games/table/baccarat/global_res.h"

// Plays the server's drawing out, card by card. Everybody may squeeze, those without a bet for a
// moment only, and nobody can cut the time for it short.
class Baccarat_Drawing : public Baccarat_GlobalRes<Baccarat_Part> {
 public:
  Routine _Deal_4_Card();
  Routine playOut();  // from the four cards that lie face down to the last total

 protected:
  using Move = Baccarat_PokerMoveCtrl;
  virtual Routine Squeeze4SeePoker();
  virtual Routine SqueezeCheckPoker(int side, Move::DelayIndex untilOpen, bool isOneOfTwo);
  virtual Routine SqueezeCheckTwoPoker();  // both third cards together

  void dealThird(int side);
  void dealBothThirds();
  int totalOf(int side) const { return data().m_vecDrawingInfo[size_t(side)].m_sbPointValue; }
  Routine showBothTotals();

 private:
  Routine Open4Poker();
  Routine squeeze(bool deal4);
  void pointAt(int side);
};

// Nobody squeezes, and the dealer calls the totals while she opens the cards.
class BaccaratSpeed_Drawing : public Baccarat_Drawing {
 protected:
  Routine Squeeze4SeePoker() override;
  Routine SqueezeCheckPoker(int side, Move::DelayIndex untilOpen, bool isOneOfTwo) override;
  Routine SqueezeCheckTwoPoker() override;
};
