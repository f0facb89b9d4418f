#pragma once

#include "games/slots/common/round/slot_round.h"

// A run of free games: the way in, Start, the spins, a banner for all that they have won, Take, and the way back.
// `play()` and `spin()` in the source read from top to bottom; the round awaits `play()` in its freeGames(), and has
// the requests. A game derives from it and says how each step looks and how long it takes.
//
// What they have won is the round's: `play.m_iFreeWin` of the last spin, `play.m_iTotalWin` in all. Bar and banner show
// that.
class SlotFreeGame : public Component {
 public:
  struct Rules {                                     // the game sets them in its constructor
    bool waitsForStart = true;                       // else only a player who comes back presses Start
    SlotBars::Status bar = SlotBars::SPIN_UNENABLE;  // from Start on
    std::string music = "BGM_FREE";                  // none: it comes with a step of the game's own
    std::string spinSound = "SE_SPIN_START", takeSound = "SE_TAKE";
    bool isHushed = false;   // before each spin
    double bannerWait = 1;   // seconds from the last spin
    bool endsByTake = true;  // else the total stays on the bar
  };

  Ref<SlotRound> Round;

  Routine play(bool isRecovered);
  virtual void reset() = 0;  // the main game's look at once: at the join, whatever was on show

  FIELDS(Round)

 protected:
  // The way in.
  virtual Routine turnIn() = 0;      // until Start may be pressed
  virtual void showRecovered() = 0;  // in its place, when the player comes back to them
  virtual Routine waitForStart();    // the player presses it
  virtual void onStartClick(bool /*isRecovered*/) {}
  virtual Routine enter();       // the server has begun them; not after a recovery
  virtual Routine enterAgain();  // after one

  // A spin.
  virtual Routine beforeSpin();    // on a clean screen
  virtual void showCount() {}      // before each spin, and with its answer
  virtual Routine turnReels();     // it has been asked for
  virtual void onSpin();           // they turn; the sound of that
  virtual Routine stopReels();     // until they have been told
  virtual Routine beforeSettle();  // they are at rest
  virtual Routine settle();
  virtual void onStopped() {}    // the settle request is out
  virtual Routine showResult();  // showWin(), if there is one
  virtual Routine showWin();     // it pays onto the bars
  virtual Routine addTimes();    // after each spin
  virtual bool goesOn() const;   // another one follows

  // The way out.
  virtual Routine beforeTotal();
  virtual Routine showTotal();  // they always end with a banner, however little they have won
  virtual Routine waitForTake();
  virtual Routine turnOut();

  SlotPlay& data() const { return Round->play; }
  GameSoundMgr& sounds() const { return *Round->SndMgr; }
  ReelSet& reels() const { return *Round->WheelMgr; }
  Slot_ResultShowMgr& wins() const { return *Round->ResultShowMgr; }
  void pay(int32_t win);  // onto both bars
  Routine showLines();
  void backToMain();  // its face, an empty bar, locked buttons

  Rules rules;

 private:
  Routine open(bool isRecovered);
  Routine spin();
  Routine deal();
  Routine close();
};
