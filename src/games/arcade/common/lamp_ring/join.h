#pragma once

#include "framework/game/round/round_link.h"
#include "games/arcade/common/lamp_ring/rules/game_data.h"

namespace lamp_ring {

// The game's commands both ways. The steps of a round that the client shows lie here until the states come to them, and
// are acknowledged when they have been shown; any other is acknowledged at once. What is amiss goes into the server's
// log.
class Join : public betting::RoundLink {
 public:
  Traits traits;
  GameData data;
  Event<> dgNotRecvBetting;  // a round goes on while the client waits

  void play(const Traits&, std::unique_ptr<LocalServer>);  // before it opens
  void Send_Bet(BET_REQ_TYPE, const betting::BetBook& book) override { sendBet(book.as<int32_t>()); }
  void Send_DrawingAck() override { send(commandOf(U2G_GAME_DRAWING_ACK, shownRound()), G2U_GAME_RESULTING); }
  void Send_ResultAck() override { send(commandOf(U2G_GAME_RESULTING_ACK, shownRound()), G2U_GAME_BETTING); }
  void Send_Cheat(int32_t cheatKey) { link->send(U2G_CHEAT_REQ, int8_t(cheatKey)); }
  void report(const std::string& trouble) override;

 protected:
  virtual void Recv_Drawing(Drawing<PrizeInfo>);
  virtual void refused() {}  // a bet
  virtual void send(const GameLink::Command& command, G2U /*whatFollows*/) { link->send(command); }

 private:
  void route() override;
  void Recv_JoinLobbyComplete(const ThemeInfo&);
  void Recv_JoinRoomAck(const RoomInfo&);
  void Recv_GameBetting(const GameBetting&, int32_t secondsLeft);
  void Recv_StopBetting(uint32_t roundNo);
  void Recv_Resulting(uint32_t roundNo, const Wins&);
  void Recv_BetAck(uint32_t roundNo, Protocol::EM_BET_RESULT_TYPE, const Bet&);
  void sendBet(const Amounts&);
  void noticeRound();

  std::unique_ptr<LocalServer> m_local;
};

}  // namespace lamp_ring
