#pragma once

#include "games/slots/common/round/slot_round.h"
#include "games/slots/tessily/rules/records.h"
#include "games/slots/tessily/wheel_mgr.h"

namespace TSL {

class TSL_FeatureBarMgr;
class TSL_FeatureWildMgr;
class TSL_FeatureWinMgr;
class TSL_FreeGame;
class TSL_GoldenJpPool;
class TSL_JpAddTimes;
class TSL_JpGame;

// Tessily's round. Its own: reels that turn wild before they stop, the win of golden reels after that of the symbols,
// and the coin games that follow it, before any free games. The server's answers are read in main_game_link.cpp.
class TSL_MainGame : public SlotRound {
 public:
  Ref<TSL_WheelMgr> Reels;
  Ref<TSL_FreeGame> FreeGame;
  Ref<TSL_JpGame> JpGame;
  Ref<TSL_FeatureWildMgr> FeatureWildMgr;
  Ref<TSL_FeatureWinMgr> FeatureWinMgr;
  Ref<TSL_FeatureBarMgr> FeatureBarMgr;
  Ref<TSL_GoldenJpPool> GoldenJpPool;
  Ref<TSL_JpAddTimes> JpAddTimes;

  TSL_MainGame();
  bool isResuming() const { return m_bRecover; }  // what is played now was won before the join
  Routine startFreeGames() override;
  void requestFreeSpin() override;
  void requestFreeSettle() override;
  int32_t totalBet() const { return Bars->bottom().GetNowTotalBet(); }

  // The steps that a free spin has too.
  void beginResult(int32_t lineWin, bool isFree);  // cheer and sound; wild reels get their strips back
  Routine showLineWins(bool isBrief);
  Routine showFeatureWin(Callback<void()> AddMoney, std::string music);
  void showMainFace();  // with its gold and its strips

  FIELDS_ON(SlotRound, Reels, FreeGame, JpGame, FeatureWildMgr, FeatureWinMgr, FeatureBarMgr, GoldenJpPool, JpAddTimes)

 protected:
  void connect() override;
  void onRefused(int32_t code, uint8_t type) override;
  void requestSpin() override;
  void requestSettle() override;
  void setUp() override;
  Routine resume() override;
  void onRest() override;
  void followBet() override;
  Routine beforeStop() override;
  Routine conclude() override;
  Routine freeGames(bool isRecovered) override;

 private:
  void Recv_JoinLobbyComplete(int32_t first, int32_t period, const TSL_ThemeSettings&, const TSL_GameSetting&,
                              const TSL_RecoverData&, const TSL_JPSetting&);
  void Recv_MainSpinAck(int32_t, const TSL_MainGameData&, const TSL_FeatureGameData&);
  void Recv_MainSettleAck(int32_t state, int32_t picks);
  void Recv_FreeSpinAck(const TSL_FreeGameData&, const TSL_FeatureGameData&, int32_t coinGames);
  void takeSpin(const std::vector<uint8_t>& face, const std::vector<TSL_LineInfo>&, const TSL_FeatureGameData&);
  void tellBets();
  void resetBoards();
  Routine coinGames();

  TSL_GameSetting m_GameSetting;
  TSL_ReelInfo m_ReelInfo;
  slot::Face m_vecCopyForMainFace_Golden;
  int32_t m_iMainWin = 0, m_iMaxOdds = -1, m_iJoinedIn = 0;
  bool m_bRecover = false;  // from the join until the first wait for Spin
};

}  // namespace TSL
