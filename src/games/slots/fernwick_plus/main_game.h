#pragma once

#include "games/slots/common/trucks/must_hit_game.h"
#include "games/slots/fernwick_plus/rules/game.h"

class Common_SlotRewardManager;
class FRWP_BgChangeMgr;
class FRWP_ShowResult;
class FRWP_WillBigWinEffectMgr;

// Fernwick Plus: wilds multiply, a large win may announce itself while the reels still turn, and dusk falls when luck
// is near. The next spin waits for the end of a large win's show.
class FRWP_MainGame : public Truck_MustHitGame {
 public:
  // How many of a hundred wins from so many times the bet on announce themselves.
  int32_t m_iThreshold_10_To_19 = 0, m_iThreshold_20_To_29 = 0, m_iThreshold_30_To_49 = 0, m_iThreshold_50_Up = 0;
  std::vector<int32_t> m_vecWinOdds;  // from which a win is a you win, a big, a mega and a super win

  Ref<FRWP_ShowResult> OwnResults;
  Ref<FRWP_BgChangeMgr> m_BgChangeMgr;
  Ref<FRWP_WillBigWinEffectMgr> m_WillBigWinEffectMgr;
  Ref<Common_SlotRewardManager> Reward;

  FRWP_MainGame();
  FIELDS_ON(Truck_MustHitGame, m_iThreshold_10_To_19, m_iThreshold_20_To_29, m_iThreshold_30_To_49, m_iThreshold_50_Up,
            m_vecWinOdds, OwnResults, m_BgChangeMgr, m_WillBigWinEffectMgr, Reward)

 protected:
  void connect() override;
  void setUp() override;
  Routine resume() override;
  const char* music() const override;
  Routine beforeStop() override;
  void stopReels(bool atOnce) override;
  bool mayHurry() const override { return !m_bTriggerWillBigWinFeature; }
  Routine afterSettle() override;
  void payWin() override;
  Routine ShowWinEft() override;
  Routine lookAtWin() override;
  Routine delayToJP() override;

 private:
  bool announces() const;
  Routine willBigWin();
  int winTier() const;  // -1: it has no show
  Routine winShow();

  FRWP_Look m_look;
  bool m_bTriggerWillBigWinFeature = false;
};
