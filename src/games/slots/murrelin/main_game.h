#pragma once

#include "games/slots/common/fever/fever_round.h"

class MurrelinSpinReelGroupCtrl;
class Murrelin_BonusCtrl;
class Murrelin_FeverCtrl;

// Murrelin's main game: its music, and the fever that may turn out to be none.
class Murrelin_MainGame : public FeverRound {
 public:
  Ref<MurrelinSpinReelGroupCtrl> ReelCtrl;
  Ref<Murrelin_FeverCtrl> m_FeverCtrl;
  Ref<Murrelin_BonusCtrl> BonusCtrl;

  Murrelin_MainGame();
  void clearShow() override;
  Routine showBanner(int tier, int32_t win, bool stopsMusic) override;

  FIELDS_ON(FeverRound, ReelCtrl, m_FeverCtrl, BonusCtrl)

 protected:
  void onStart() override;
  void setUp() override;
  void onRest() override;
  void onBannerLeft() override { playMusic(); }
  void onSpin() override { m_iPattern = -1; }
  Routine beforeStop() override;
  void stopReels(bool atOnce) override;
  bool mayHurry() const override { return m_iPattern < 0; }
  void onStopped() override;
  void onLine(int, int32_t) override { SndMgr->Play("LINE"); }
  Routine feverGame(bool isRecovered) override;
  Routine bonusGame(bool isRecovered) override;
  Routine celebrate() override;

 private:
  void playMusic();
  bool hasBanner() const { return WinMgr->isOn(); }
  Routine showIntoBonus();

  int m_iPattern = -1;        // that the reels stop on, with a fever or without
  int32_t m_iWheelIndex = 0;  // of the music while they turn
};
