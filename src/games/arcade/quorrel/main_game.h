#pragma once

#include "framework/game/round/round_guard.h"
#include "games/arcade/common/animal_ring/table/main_game.h"
#include "games/arcade/quorrel/count_down_hnd.h"

// Quorrel's rounds in a room, by the server's clock: wait, betting, play, result.
class Quorrel3D_MainGame : public animal_ring::MainGame, public betting::RoundGuard {
 public:
  Ref<QR3D_CountDownHnd> m_cdHnd;
  Ref<Object> WaitPanelRoot;
  Ref<Label> m_txtRoundNo;
  FIELDS_ON(animal_ring::MainGame, m_cdHnd, WaitPanelRoot, m_txtRoundNo)

 protected:
  void open() override;
  void forget() override;

 private:
  Routine playRounds();
  Routine waitForBetting();
  Routine takeBets();
  Routine play();
  Routine settle();
  void showRoundNo();
  void joinRound();  // the one that has opened last
  bool showsRound() const { return m_bRecvBetting || standing().isInRound; }

  Standing standing() const override {
    return {m_uiRoundNo, enumName(m_iStu),
            m_iStu == animal_ring::GAME_STATE_BETTING || m_iStu == animal_ring::GAME_STATE_PLAY};
  }
  void report(const std::string& trouble) override { Send_Client_Log(trouble); }
  void breakOff() override;
  void Recv_JoinLobbyComplete(const animal_ring::pX08_ThemeInfo&);
  void Recv_JoinRoomAck(uint32_t roundNo, uint32_t roomID, uint32_t machineID, const animal_ring::PreviousRounds&);
  void Recv_GameBetting(const animal_ring::pX08_GameBetting&);
  void Recv_StopBetting(uint32_t roundNo);
  void Recv_Drawing(uint32_t roundNo, const animal_ring::PrizeInfo&, int8_t bonusTotalOdds);
  void Recv_Resulting(uint32_t roundNo, int32_t totalWin);
  void Recv_UpdateBetState(const animal_ring::BetInfo&, int32_t secondsLeft);
  void Recv_BetAck(uint32_t roundNo, uint8_t result, const animal_ring::BetInfo&, int32_t total, int8_t betState);
  void Send_Bet(const animal_ring::BetInfo&, int32_t total);
  void Send_Drawing_Ack() { link->send(animal_ring::ANIMAL_U2G_GAME_DRAWING_ACK, m_uiRoundNo); }
  void Send_Resulting_Ack() { link->send(animal_ring::ANIMAL_U2G_GAME_RESULTING_ACK, m_uiRoundNo); }
  void Send_Client_Log(std::string text);

  animal_ring::pX08_ThemeInfo m_ThemeSettingAck;
  animal_ring::pX08_GameBetting m_RecvBetting;
  uint32_t m_uiRoundNo = 0;
  int32_t m_iUpdBetTime = -1;
  bool m_bAwaitsBetting = false;  // the screen has come to its end
  bool m_bRecvBetting = false, m_bRecvStopBet = false, m_bRecvDrawing = false, m_bRecvResulting = false;
};
