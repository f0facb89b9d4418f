#pragma once

#include "games/slots/common/round/slot_round.h"
#include "games/slots/voskarn/rules/records.h"

class Vkrn_FreeGame;
class Vkrn_ResultShowMgr;
class Vkrn_WheelMgr;

// Voskarn's main game, and its side of the protocol. Wins run by all ways from the left.
class Vkrn_MainGame : public SlotRound {
 public:
  Ref<Vkrn_WheelMgr> Reels;
  Ref<Vkrn_ResultShowMgr> Results;
  Ref<Vkrn_FreeGame> FreeGame;

  Vkrn_MainGame();
  void clearShow() override;
  void playWinSound() override;
  Routine startFreeGames() override;
  void requestFreeSpin() override;
  void requestFreeSettle() override;
  bool isResuming() const { return m_isResuming; }  // what is played now was won before the join

  FIELDS_ON(SlotRound, Reels, Results, FreeGame)

 protected:
  void connect() override;
  void requestSpin() override;
  void requestSettle() override;
  void setUp() override;
  Routine showWins() override;
  Routine freeGames(bool isRecovered) override;

 private:
  void Recv_JoinLobbyComplete(const Vkrn_JoinData&);
  void Recv_MainSpinAck(const Vkrn_MainSpinAck&);
  void Recv_FreeStartAck(int32_t state, int32_t times);
  void Recv_FreeSpinAck(const Vkrn_FreeSpinAck&);

  std::vector<pX51_LineInfo> m_vecLineInfo;  // of the last main spin
  int32_t m_iMaxOdds = -1;
  bool m_isResuming = false;
};
