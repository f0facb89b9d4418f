#pragma once

#include "games/slots/common/round/free_counter.h"
#include "games/slots/common/round/free_look.h"
#include "games/slots/common/splash/splash_round.h"

// Free games of a splashing slot: the spins follow each other by themselves. In the end a banner tells what they have
// won, and the player takes it.
class SplashFreeGame : public Component {
 public:
  Ref<SplashRound> Round;
  Ref<FreeCounter> Counter;
  Ref<FreeLook> Look;

  // What the server has said last.
  int32_t m_iFreeCurTimes = 0, m_iFreeTotalTimes = 0;  // played, and in all
  int32_t m_uiFreeTotalWin = 0;

  Routine play(bool isRecovered);
  virtual void reset();

  FIELDS(Round, Counter, Look)

 protected:
  virtual Routine ShowOpening() = 0;               // until the first spin
  virtual void ShowRecover() = 0;                  // in its place, for who comes back to them
  virtual bool mayHurry() const { return false; }  // in turbo mode
  virtual Routine leave() = 0;                     // before the banner
  void changeLook(bool isFree);

 private:
  Routine spin();
  Routine EndingAnim();
};
