#pragma once

#include "games/slots/common/round/free_counter.h"
#include "games/slots/common/round/free_look.h"
#include "games/slots/common/round/slot_free_game.h"
#include "games/slots/common/splash/splash_round.h"

// Free games of a splashing slot: the spins follow each other by themselves. Once the main game is back a banner tells
// what they have won, if anything, and the player takes it.
class SplashFreeGame : public SlotFreeGame {
 public:
  Ref<SplashRound> OwnRound;
  Ref<FreeCounter> Counter;
  Ref<FreeLook> Look;

  SplashFreeGame() { rules = {.waitsForStart = false, .music = "", .spinSound = "", .bannerWait = 0}; }
  void reset() override;

  FIELDS_ON(SlotFreeGame, OwnRound, Counter, Look)

 protected:
  virtual bool mayHurry() const { return false; }  // in turbo mode
  virtual Routine leave() = 0;                     // before the banner
  Routine darkenIn(double secs);                   // for changeLook, which comes then
  void changeLook(bool isFree);

  void showCount() override;
  bool goesOn() const override;
  Routine stopReels() override;
  Routine showResult() override { return OwnRound->showSpin(); }
  Routine beforeTotal() override;
  Routine showTotal() override;
  Routine waitForTake() override;
  Routine turnOut() override;
};
