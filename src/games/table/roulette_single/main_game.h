#pragma once

#include <optional>

#include "games/table/common/roulette_table/betting.h"
#include "games/table/roulette_single/rules/protocol.h"

// The roulette for one, at the player's pace: the bet is answered by the draw, the round is settled once it has been
// shown, and a win waits to be taken.
class RLSP_MainGame : public Component {
 public:
  Ref<GameLink> link;
  Ref<RL_UIMgr> UIMgr;
  Ref<PX_TopBar> TopBar;
  Ref<RL_Betting> bets;
  Ref<Object> m_goPlaceWithTitle, m_goTitleBlackBG;
  Ref<Label> m_txtWomanPlaceBets;
  FIELDS(link, UIMgr, TopBar, bets, m_goPlaceWithTitle, m_goTitleBlackBG, m_txtWomanPlaceBets)

 protected:
  void onStart() override;

 private:
  void Recv_JoinLobbyComplete(const pX29_ThemeSetting&, const pX29_RecordInfo&);
  void Recv_DrawAck(const pX29_DrawAck&);
  void Recv_ChargeFailed(int32_t reason);
  void Recv_SettleAck(int32_t totalWin, const pX29_RecordInfo&);
  void _send_BET_REQ();
  void SendSettleReq();

  void showTitle(bool);
  void stop();
  Routine playRounds();
  Routine stateBetting();
  Routine statePlay();
  Routine stateResult();

  pX29_RecordInfo m_RecordInfo;
  std::optional<roulette_table::Draw> m_Draw;
  std::optional<int32_t> m_iTotalWin;
  int32_t m_iTotalBet = 0, m_iPlayTimes = 0;
  bool m_isTaken = false;
};
