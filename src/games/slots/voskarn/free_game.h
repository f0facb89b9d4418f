#pragma once

#include "games/slots/common/round/slot_free_game.h"
#include "games/slots/voskarn/rules/records.h"

class FreeCounter;
class FreeLook;
class Vkrn_FreeSelectBtnMgr;
class Vkrn_FreeUIMgr;
class Vkrn_MainGame;

// Voskarn's free games: the player chooses their mode, then each spin may bring money bags, a wild that multiplies, and
// more of them.
class Vkrn_FreeGame : public SlotFreeGame {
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

  Vkrn_FreeGame() { rules = {.waitsForStart = false, .spinSound = "", .isHushed = true}; }
  void reset() override;

  FIELDS_ON(SlotFreeGame, MainGame, FreeSelectBtnMgr, FreeUIMgr, Counter, BgCtrl, m_arrFreeModeOddsInfo)

 protected:
  Routine turnIn() override;
  void showRecovered() override;
  Routine enter() override;
  void showCount() override;
  Routine beforeSettle() override;
  Routine showWin() override;
  Routine addTimes() override;
  bool goesOn() const override;
  Routine turnOut() override;

 private:
  Routine showScatter();
  void showWildOdds();
  double m_dChosenAt = 0;  // the mode
};
