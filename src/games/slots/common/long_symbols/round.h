#pragma once

#include "games/slots/common/bowl/round.h"
#include "games/slots/common/long_symbols/client.h"
#include "games/slots/common/long_symbols/free_select_btn_mgr.h"
#include "games/slots/common/long_symbols/jp_eft.h"
#include "games/slots/common/long_symbols/wheel_change.h"

// The round of the two slots with long symbols: the player chooses the free game's animal, reels grow with it, and the
// egg game may come between two free spins.
class LongRound : public BowlRound {
 public:
  Ref<LongClient> m_LongClient;
  Ref<LongWheelChange> m_WheelChange;
  Ref<LongFreeSelectBtnMgr> m_FreeSelectBtnMgr;
  Ref<LongJpEft> m_JpEft;

  FIELDS_ON(BowlRound, m_LongClient, m_WheelChange, m_FreeSelectBtnMgr, m_JpEft)

 protected:
  void onStart() override;
  void setUp() override;
  void onLevelChanged() override;
  Ref<Picture> pictureOf(int32_t symbol) const override;
  Routine beforeStop() override;
  Routine afterStop() override;
  Routine pickJackpot() override;
  Routine sharedJackpot() override;
  Routine enterFree(bool isResumed) override;
  Routine showFreeResult() override;
  Routine leaveFree(bool wasResumed) override;

  virtual void playWinSound() = 0;  // also of a spin that has won nothing
  virtual Routine announceFree() = 0;
  virtual Routine beforeChoice(bool isResumed) = 0;
  virtual Routine holdFreeSpinWin(Run showing) = 0;  // until grown reels go back

  // The egg game.
  virtual Routine openBowl() = 0;  // until the eggs come
  virtual Routine showAllEggs() = 0;
  virtual void ShowJpWinPanel() = 0;
  virtual void onEggsTaken() = 0;
  virtual void HideJpWinPanel() = 0;

  Routine _delayShowResult(double creditDelay);
  Routine soundFreeAlarm();  // and leaves it its time
  Wait shinesOver() { return until({m_ShowResult.get(), &BowlShowResult::ChkScatterShineStop}); }

 private:
  Routine chooseMode(bool isResumed);
  Routine pressStart();
  void playChoiceMusic() { m_AudioMgr->PlayBGM("Free_golden", 0.5f); }
  void setUpFree(int32_t mode, bool isResumed, bool isUnderWay);
  Routine _showWinFrame();
  Routine playEggs();
  void closeEggs();
  Routine JP_Win_to_Zero();
  Ref<pX_JpBoardMgr> sharedBoard() const;
  std::vector<int32_t> m_vecWaitToRunCoin;  // cells of wilds, until all reels rest
};
