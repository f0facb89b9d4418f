#pragma once

#include "games/slots/common/long_symbols/round.h"
#include "games/slots/pommeral/active_mgr.h"
#include "games/slots/pommeral/gravona_mgr.h"
#include "games/slots/pommeral/jp_show_win.h"
#include "games/slots/pommeral/show_result.h"
#include "games/slots/pommeral/show_win.h"

// Pommeral's round: the line bet gilds the animals, the bowl is a golden pot, and a high win rains coins and climbs
// through four tiers.
class Pommeral_MainGame : public LongRound {
 public:
  Ref<Pommeral_ActiveMgr> m_ActiveMgr;
  Ref<Pommeral_GravonaMgr> m_GravonaMgr;
  Ref<Pommeral_ShowResult> m_Result;
  Ref<Pommeral_ShowWin> m_ShowWin;
  Ref<Pommeral_JpShowWin> m_jpShowWin;
  Ref<Object> glod_x8;                  // the shower of coins
  Ref<Label> m_vecBaseText_GoldSymbol;  // on the information page

  Pommeral_MainGame();
  FIELDS_ON(LongRound, m_ActiveMgr, m_GravonaMgr, m_Result, m_ShowWin, m_jpShowWin, glod_x8, m_vecBaseText_GoldSymbol)

 protected:
  void onStart() override;
  void setUpBets() override;
  void setUp() override;
  void onRest() override;
  void onLevelChanged() override;
  void ShowWinInit() override;

  void onSpin() override;
  Routine beforeStop() override;
  bool mayHurry() const override { return m_SlotBar->isTurboMode() || !m_WheelMgr->haveListen(); }
  void ReelStopSound(int32_t reel) override;
  Routine showResult() override;
  void playWinSound() override;
  Routine showYouWin() override;
  Routine sharedJackpot() override;

  Routine announceFree() override;
  Routine beforeChoice(bool isResumed) override;
  Routine holdFreeSpinWin(Run showing) override;
  Routine announceMoreSpins() override;
  Routine showFreeWin() override;

  Routine openBowl() override;
  Routine showAllEggs() override;
  void ShowJpWinPanel() override;
  void onEggsTaken() override;
  void HideJpWinPanel() override { m_jpShowWin->HideJpWinPanel(); }

 private:
  void _ReturnMusic() { m_AudioMgr->SetMusicVolume(1); }
  void CoinPatical_x8Func(bool rains);
  Routine celebrate(int32_t win, int32_t timesBet);
  Routine _delayShowYouWin(int32_t win, int32_t tier);
  Run m_celebration;
  bool m_Immediately_ShowResult = false;  // it was skipped
};
