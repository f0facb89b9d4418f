#pragma once

#include "games/slots/common/round/slot_free_game.h"
#include "games/slots/tiravel/rules/result.h"

class FreeLook;
class Tiravel_Dinosaur;
class Tiravel_LineShow;
class Tiravel_MainGame;
class Tiravel_WheelScrollMgr;

// Tiravel's free games under the volcano: fifteen rolls, and fifteen more for three eggs.
class Tiravel_FreeGame : public SlotFreeGame {
 public:
  struct Roll {
    tiravel::Result result;
    int32_t remaining = 0;
  };
  Ref<Tiravel_MainGame> MainGame;
  Ref<Tiravel_WheelScrollMgr> Reels;
  Ref<Tiravel_LineShow> LineShow;
  Ref<Tiravel_Dinosaur> Dinosaur;
  Ref<FreeLook> Look;
  Ref<Object> m_goShaken;

  Ref<Object> m_goIntro;      // the eggs hatch
  Ref<Object> m_goEntryWord;  // until the player begins
  Ref<Object> m_goMore;       // more games are won
  Ref<Label> FreeWord;        // how many of them are still to be counted
  Ref<Label> FreeNum;         // games left

  Tiravel_FreeGame();
  void begin(int32_t times) { m_iTimes = times; }
  void take(Roll roll) { m_roll = std::move(roll); }
  void reset() override;

  FIELDS_ON(SlotFreeGame, MainGame, Reels, LineShow, Dinosaur, Look, m_goShaken, m_goIntro, m_goEntryWord, m_goMore,
            FreeWord, FreeNum)

 protected:
  void onStart() override { reset(); }
  Routine turnIn() override;
  void showRecovered() override;
  void onStartClick(bool) override { m_goEntryWord->setActive(false); }
  Routine enter() override;
  Routine enterAgain() override { return enter(); }
  bool goesOn() const override { return m_iTimes > 0; }
  Routine stopReels() override;
  Routine beforeSettle() override;
  Routine showResult() override;
  Routine beforeTotal() override;
  Routine showTotal() override;

 private:
  Routine addGames();
  void count(int32_t remaining);
  void showFree(bool isFree);

  Roll m_roll;
  int32_t m_iTimes = 0;  // that are left
};
