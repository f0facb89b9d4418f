#pragma once

#include <memory>

#include "framework/game/round/round_guard.h"
#include "games/arcade/drizzet/rules/protocol.h"

class GameLink;
class LocalServer;
namespace Va2::Common {
class Command;
}

// What the server has said last.
struct DrizzetGameData {
  DzThemeInfo m_ThemeSetting;
  int32_t m_iWaitTime = 0, m_iBettingTime = 0, m_iNumOfPlayer = 0, m_iTotalWin = 0;
  uint32_t m_uiRoundNo = 0;  // whose betting began last
  climb::Numbers m_vecOddsTable;
  std::vector<DzGameHistory> m_vecHistoryData;  // the newest first
  climb::Draw draw;
  DzBetInfo m_multiBetInfo;  // of the whole room
  bool m_bJoinLobbyComplete = false, m_bJoinRoomComplete = false;
};

// Drizzet's commands both ways. After the betting, only those of the round that the player takes part in count.
class Drizzet_Receive : public Component, public betting::RoundGuard {
 public:
  Ref<GameLink> link;

  DrizzetGameData GameData;
  uint32_t m_uiRoundNoForChk = 0;  // the round being played
  bool m_isInRound = false;        // up to its win
  Event<bool /*the history has grown*/> dgGameBetting;
  Event<> dgGameStopBetting, dgGameDrawing, dgGameResulting;
  Event<> dgRoundLost;              // its draw or result never came, and the next one opens
  Event<const DzBetAck&> dgBetAck;  // of the final bet

  void open(std::unique_ptr<LocalServer>);
  void Send_BetReq(int32_t TotalBet, const DzBetInfo&, DrizzetProtocol::BetState);
  void Send_GameDrawingAck();
  void Send_GameResultingAck();
  void Send_CheatReq(int32_t CheatKey);
  void Send_ClientMessage(std::string sMessage);
  FIELDS(link)

 private:
  Standing standing() const override { return {m_uiRoundNoForChk, m_isInRound ? "in round" : "waiting", m_isInRound}; }
  void report(const std::string& trouble) override { log::write(log::Warning, trouble); }
  void breakOff() override { dgRoundLost(); }
  void Recv_JoinLobbyComplete(int32_t result, const DzThemeInfo&);
  void Recv_JoinRoomAck(Va2::Common::Command&);
  void Recv_GameBetting(const DzGameBetting&);
  void Recv_GameStopBetting(uint32_t roundNo);
  void Recv_GameDrawing(uint32_t roundNo, const climb::Draw&);
  void Recv_GameResulting(const DzGameResulting&);
  void Recv_UpdateBetState(uint32_t roundNo, const DzBetInfo&, int32_t bettingTime);
  void Recv_BetAck(const DzBetAck&);
};
