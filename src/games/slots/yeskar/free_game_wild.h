#pragma once

#include "games/slots/common/round/slot_free_game.h"

class FreeCounter;
class FreeLook;
class SlidingMsgMgr;
class Yeskar_ChangeStage;
class Yeskar_MainGame;
class Yeskar_ReelControl;
class Yeskar_ShowResult;
class Yeskar_WildSymbol;

// Yeskar's fifteen free spins in the storm. The player starts the first one; wilds on the middle reels stay, and fall a
// row a spin. A wave washes one stage away and leaves the other.
class Yeskar_FreeGameWild : public SlotFreeGame {
 public:
  Ref<Yeskar_MainGame> OwnRound;
  Ref<Yeskar_ReelControl> ReelControlMgr;
  Ref<Yeskar_ShowResult> ShowResultMgr;
  Ref<Yeskar_WildSymbol> WildSymbolMgr;
  Ref<Yeskar_ChangeStage> ChangeStageMgr;
  Ref<SlidingMsgMgr> MsgMgr;
  Ref<FreeCounter> FreeCount;
  Ref<FreeLook> Look;

  Yeskar_FreeGameWild() { rules = {.music = "", .bannerWait = 0}; }
  void reset() override;
  void take(int32_t remaining) { m_iRemainingFreeTimes = remaining; }

  FIELDS_ON(SlotFreeGame, OwnRound, ReelControlMgr, ShowResultMgr, WildSymbolMgr, ChangeStageMgr, MsgMgr, FreeCount,
            Look)

 protected:
  void onStart() override;
  Routine turnIn() override;
  void showRecovered() override;
  Routine waitForStart() override;
  Routine beforeSpin() override;
  void showCount() override;
  void onSpin() override;
  Routine stopReels() override;
  Routine beforeSettle() override;
  Routine showWin() override;
  Routine addTimes() override;
  Routine turnOut() override;

 private:
  void changeStage(bool isFree);
  void keepWilds(int reel);
  int32_t m_iRemainingFreeTimes = 0;
  Run m_wave;  // of a recovery
};
