#pragma once

#include <array>

#include "framework/game/core/local_server.h"
#include "games/table/baccarat/rules/coup.h"

// Plays timed rounds without a session, from a shoe that never ends. Its drawing rule and what it pays are its own.
class Baccarat_LocalServer : public LocalServer {
 public:
  using Cards = std::array<table::DrawingInfo, 2>;

  Baccarat_LocalServer();
  void join() override;
  void update(float secs) override;

  static Cards _SetResult(const eng::Callback<int()>& nextValue);  // values from 1 to 10
  static std::vector<int32_t> _SetWinNum(const Cards&, const std::vector<int32_t>& stakes);

 private:
  using Step = void (Baccarat_LocalServer::*)();
  void after(float secs, Step next) { m_wait = secs, m_next = next; }
  void _SendJoinRoomAck();
  void _Send_GameBetting();
  void _Send_GameStopBetting();
  void _Send_BetAck();
  void _Send_GameDrawing();
  void _Send_GameResulting();

  int32_t m_iBetTime = 30;
  uint32_t m_iRoundNo = 123456789;
  bool m_bSendBetAck = false;
  int8_t m_sbResult = baccarat::BetNum_Banker;  // of the last round, as the history has it
  table::RecordInfo RecdInfo;
  Baccarat_Bet m_bet;
  Cards m_cards;
  Step m_next = nullptr;
  float m_wait = 0;
};
