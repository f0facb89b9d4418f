#pragma once

#include "engine/engine.h"
#include "games/slots/tiravel/rules/result.h"

class FreeLook;
class GameSoundMgr;
class SlotBars;
class Tiravel_Dinosaur;
class Tiravel_LineShow;
class Tiravel_MainGame;
class Tiravel_WheelScrollMgr;

// Tiravel's free games under the volcano: fifteen rolls, and fifteen more for three eggs.
class Tiravel_FreeGame : public Component {
 public:
  struct Roll {
    tiravel::Result result;
    int32_t win = 0, remaining = 0;
  };
  Ref<Tiravel_MainGame> Round;
  Ref<Tiravel_WheelScrollMgr> Reels;
  Ref<Tiravel_LineShow> LineShow;
  Ref<Tiravel_Dinosaur> Dinosaur;
  Ref<FreeLook> Look;
  Ref<SlotBars> Bars;
  Ref<GameSoundMgr> SndMgr;
  Ref<Object> m_goShaken;

  Ref<Object> m_goIntro;      // the eggs hatch
  Ref<Object> m_goEntryWord;  // until the player begins
  Ref<Object> m_goMore;       // more games are won
  Ref<Label> FreeWord;        // how many of them are still to be counted
  Ref<Label> FreeNum;         // games left

  void begin(int32_t times) { m_iTimes = times; }
  void take(Roll);
  void takeTotal(int32_t total) { m_iTotal = total; }
  Routine play(bool isRecovered, int32_t wonBefore);
  int32_t total() const { return m_iTotal; }  // with what the main game had won
  void reset();

  FIELDS(Round, Reels, LineShow, Dinosaur, Look, Bars, SndMgr, m_goShaken, m_goIntro, m_goEntryWord, m_goMore, FreeWord,
         FreeNum)

 protected:
  void onStart() override { reset(); }

 private:
  Routine announce();
  Routine roll();
  Routine addGames();
  Routine backToMain();
  void count(int32_t remaining);
  void showFree(bool isFree);

  Roll m_roll;
  int32_t m_iTimes = 0, m_iNowWin = 0, m_iTotal = 0;
};
