#pragma once

#include "games/slots/common/round/slot_round.h"
#include "games/slots/crelix/rules/records.h"

class Crelix777_FeatureGame;
class Crelix777_FeatureMgr;
class Crelix777_ResultShowMgr;
class Crelix777_WheelMgr;

// Crelix's main game, and its side of the protocol: fifty lines, then the features that the server names, then one
// panel for all that the round has won.
class Crelix777_MainGame : public SlotRound {
 public:
  Ref<Crelix777_WheelMgr> Reels;
  Ref<Crelix777_ResultShowMgr> Results;
  Ref<Crelix777_FeatureGame> FeatureGame;
  std::vector<Ref<Crelix777_FeatureMgr>> FeatureMgr;  // by type

  Crelix777_MainGame();
  const Crelix777_JoinData& joinData() const { return m_join; }
  int32_t ownJPPersent() const;  // of the bet on the bar
  void clearShow() override;

  FIELDS_ON(SlotRound, Reels, Results, FeatureGame, FeatureMgr)

 protected:
  void connect() override;
  void requestSpin() override;
  void requestSettle() override;
  void setUp() override;
  Routine resume() override;
  void followBet() override { refleshPrizePool(); }
  void onBetChanged() override;
  void onSpin() override;
  Routine conclude() override;
  Routine jackpotGame() override;

 private:
  void Recv_JoinLobbyComplete(const Crelix777_JoinData&);
  void takeStrips(const Crelix777_ReelInfo&, const std::vector<Crelix777_FeatureReelInfo>&);
  void Recv_MainSpinAck(GameLink::Command&);
  void openData(const Crelix777_Data&);
  void takeNextStatus(int32_t);
  int32_t JPConvertStates(int32_t);
  void refleshPrizePool();
  bool hasFeature() const;
  Routine showLines();
  Routine playFeatures();
  Routine showTotal(bool hadFeature);

  Crelix777_JoinData m_join;
  Crelix777_Data m_Data;  // of the last main spin
  int32_t m_iOwnJPBoardValue = 71'495'688;
};
