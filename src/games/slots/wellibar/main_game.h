/*
 * Declares the round that joins Wellibar's reels, water, free games and show of wins. The answer
 * handlers write the private fields and the showing routines read them, so an answer must be
 * stored in full before showSpin runs.
 */
#pragma once

#include "games/slots/common/splash/splash_round.h"
#include "games/slots/wellibar/rules/records.h"

class WL_Feature;
class WL_FreeGameCtrl;
class WL_ShowResultCtrl;
class WL_WheelMgr;

// Wellibar's answers, and how its wins are shown: by ways, and then those of the water.
class WL_MainGame : public SplashRound {
 public:
  Ref<WL_WheelMgr> Reels;
  Ref<WL_ShowResultCtrl> m_ShowResult;
  Ref<WL_Feature> Feature;
  Ref<WL_FreeGameCtrl> m_FreeGameCtrl;

  WL_MainGame();
  Routine showSpin() override;
  void clearShow() override;

  FIELDS_ON(SplashRound, Reels, m_ShowResult, Feature, m_FreeGameCtrl)

 protected:
  void connect() override;
  void setUp() override;
  void stopReels(bool atOnce) override;
  Routine showYouWin() override;
  Routine freeGames(bool isRecovered) override;

 private:
  void Recv_JoinLobbyComplete(const uint32_t& firstCount, const uint32_t& resetCount, const splash::ThemeSetting&,
                              const int32_t& level, const std::vector<splash::MainSymbolOdds>&, const WL_RecoverData&,
                              const std::vector<Slot_ReelData>& strips, const std::vector<Slot_ReelData>& freeStrips,
                              const splash::JPSetting&);
  void Recv_SpinAck(const WL_SpinAck&);
  void Recv_FreeGameSpinAck(const WL_FreeSpinAck&);
  void takeFace(const std::vector<uint8_t>&, const std::vector<WL_LineInfo>&, int32_t mainWin);
  // Rounded down: 99 on a bet of 20 gives 4. Without a bet it is 0 instead of a division by zero.
  int32_t times(int32_t win) const { return play.m_iTotalBet > 0 ? win / play.m_iTotalBet : 0; }

  int32_t m_uiMainWin = 0;  // of the last spin, without the feature's
  bool m_bInFreeGame = false;
  // The server's count, which may exceed the places on the panel; addSpin limits it.
  int m_iCollected = 0;
  // Read the second only in free games, as main spins leave it unchanged.
  std::vector<int32_t> m_vecFeatureWin, m_vecFeatureWinByCar;  // by entry
};
