#pragma once

#include "games/slots/common/splash/splash_round.h"
#include "games/slots/pashwin/rules/records.h"

class PW_FreeGameCtrl;
class PW_ShowResult;
class PW_WheelMgr;

// Pashwin's answers, and how its wins are shown.
class PW_MainGame : public SplashRound {
 public:
  Ref<PW_WheelMgr> Reels;
  Ref<PW_ShowResult> m_ShowResult;
  Ref<PW_FreeGameCtrl> m_FreeGameCtrl;

  PW_MainGame();
  Routine showSpin() override;

  FIELDS_ON(SplashRound, Reels, m_ShowResult, m_FreeGameCtrl)

 protected:
  void connect() override;
  void setUp() override;
  Routine beforeStop() override;
  Routine freeGames(bool isRecovered) override;

 private:
  void Recv_JoinLobbyComplete(const uint32_t& firstCount, const uint32_t& resetCount, const splash::ThemeSetting&,
                              const std::vector<splash::MainSymbolOdds>&, const splash::MainSymbolOdds& ofScatters,
                              const PW_RecoverData&, const std::vector<Slot_ReelData>&, const splash::JPSetting&);
  void Recv_SpinAck(const PW_SpinAck&);
  void Recv_FreeGameSpinAck(const PW_FreeSpinAck&);
  void PlayBingoLineSound();

  std::vector<Slot_ReelData> m_reelChainInfo;
};
