#pragma once

#include "games/slots/common/round/slot_round.h"

// A run of free spins: announcement, Start, the spins, a banner for all that they have won, Take, and the way back.
// `play()` in the source reads from top to bottom; the round awaits it in its freeGames(). A game derives from it and
// says how each of these looks and how long it takes.
class SlotFreeGame : public Component {
 public:
  Ref<SlotRound> Round;
  Callback<void()> requestStart, requestSpin, requestSettle;  // each reply ends with Round->answered()

  Routine play(bool isRecovered);
  virtual void reset() = 0;  // the main game's look at once: at the join, whatever was on show

  FIELDS(Round)

 protected:
  virtual Routine turnIn() = 0;                    // until Start may be pressed
  virtual void showRecovered() = 0;                // in its place, when the player comes back to them
  virtual Routine waitForStart(bool isRecovered);  // the player presses Start
  virtual void onStartClick(bool isRecovered) = 0;
  virtual Routine enter() = 0;   // the server has begun them; not after a recovery
  virtual Routine enterAgain();  // after one
  virtual void playMusic();
  virtual Routine beforeSpin();  // on a clean screen
  virtual void showCount() = 0;  // before each spin, and with its answer
  virtual void onSpin() {}
  virtual Routine stopReels();     // until they have been told
  virtual Routine beforeSettle();  // they are at rest
  virtual void onStopped() {}
  virtual Routine showWin();      // of a spin that has won; it pays onto the bars
  virtual Routine addTimes();     // after each spin
  virtual Routine turnOut() = 0;  // after Take

  SlotPlay& data() const { return Round->play; }
  GameSoundMgr& sounds() const { return *Round->SndMgr; }
  ReelSet& reels() const { return *Round->WheelMgr; }
  Slot_ResultShowMgr& wins() const { return *Round->ResultShowMgr; }
  void payWin();
  Routine showLines();
  void backToMain();  // its face, an empty bar, locked buttons

  double m_dBannerWait = 1;  // seconds from the last spin to the banner

 private:
  Routine spin();
  Routine showYouWin();
  int32_t m_iWinMoney = 0;  // of the spin that won them, and of theirs so far
};
