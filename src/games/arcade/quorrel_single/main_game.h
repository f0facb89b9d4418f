#pragma once

#include "games/arcade/common/animal_ring/table/main_game.h"
#include "games/arcade/quorrel_single/bet_prompts.h"

// Quorrel for one player: the answer to a bet is its drawing, a win waits to be taken, and the answer to the settling
// brings the next round.
class Quorrel3DSp_MainGame : public animal_ring::MainGame {
 public:
  Ref<QR3DSP_BetPrompts> prompts;
  Ref<Clips> GameStart;
  Ref<Skeleton> m_AniMark;  // twirls once the banner has come
  float CONFIRM_DELAY_SHOW = 1.2f, DEF_WAIT_TO_RESULTING = 8, ResultTime = 2;
  FIELDS_ON(animal_ring::MainGame, prompts, GameStart, m_AniMark, CONFIRM_DELAY_SHOW, DEF_WAIT_TO_RESULTING, ResultTime)

 protected:
  void open() override;
  void forget() override { m_due = animal_ring::QR_G2U_JOIN_LOBBY_COMPLETE; }
  void onDestroy() override { pX_TableGameBar::Instance().TakeEvent.clear(); }

 private:
  Routine playRounds();
  Routine settle();
  void onBetPanelIn();
  void Recv_JoinLobbyComplete(int8_t, const animal_ring::pX34_ThemeInfo&, const animal_ring::PreviousRounds&,
                              const animal_ring::Colors&);
  void Recv_BetAck(uint8_t result, const animal_ring::PrizeInfo&, int32_t bonusTotalOdds, int32_t totalWin);
  void Recv_SettleAck(int8_t, const animal_ring::Colors&, const animal_ring::Odds&);

  static constexpr int kNothing = -1;
  int m_due = animal_ring::QR_G2U_JOIN_LOBBY_COMPLETE;  // the one command that is let through
  uint64_t m_RoundNum = 1;
  bool m_bRecvDrawing = false, m_bRecvBetting = false, m_bResultShown = false, m_bTaken = false;
};
