#pragma once

#include "engine/engine.h"
#include "games/slots/voskarn/rules/records.h"

class FreeCounter;
class FreeLook;
class Vkrn_FreeSelectBtnMgr;
class Vkrn_FreeUIMgr;
class Vkrn_MainGame;

// Voskarn's free games, from the scatters to Take: the player chooses their mode, then each spin may bring money bags,
// a wild that multiplies, and more of them. The main game awaits play(), and hands it each spin's answer.
class Vkrn_FreeGame : public Component {
 public:
  struct ModeOdds {  // from which multiplier a mode's wild has its middle and its big sound
    int32_t freeMode = 0, middleOdds = 0, bigOdds = 0;
    FIELDS(freeMode, middleOdds, bigOdds)
  };

  Ref<Vkrn_MainGame> MainGame;
  Ref<Vkrn_FreeSelectBtnMgr> FreeSelectBtnMgr;
  Ref<Vkrn_FreeUIMgr> FreeUIMgr;
  Ref<FreeCounter> Counter;
  Ref<FreeLook> BgCtrl;
  std::vector<ModeOdds> m_arrFreeModeOddsInfo;

  Vkrn_FreeSpinAck m_spin;  // the last one

  Routine play(bool isUnderWay);
  void reset();  // the main game's look at once

  FIELDS(MainGame, FreeSelectBtnMgr, FreeUIMgr, Counter, BgCtrl, m_arrFreeModeOddsInfo)

 private:
  Routine showScatter();
  Routine choose();
  void dress();
  Routine spin();
  Routine showResult();
  void showWildOdds();
  void pay(int32_t win);
  void showCount();
  Routine showYouWin();
  Routine turnToMain();

  int32_t m_iWinMoney = 0;  // of the spin that won them, and of theirs so far
};
