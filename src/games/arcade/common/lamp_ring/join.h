#pragma once

#include "framework/game/client/game_link.h"
#include "framework/game/round/round_guard.h"
#include "games/arcade/common/lamp_ring/rules/game_data.h"

namespace lamp_ring {

// The game's commands both ways. The server runs the rounds by its own clock: the steps of a round that the client
// shows lie in the data until the states come to them, and are acknowledged when they have been shown; any other is
// acknowledged here at once. What is amiss goes into the server's log.
class Join : public Component, public betting::RoundGuard {
 public:
  Ref<GameLink> link;
  Traits traits;
  GameData data;
  Protocol::EM_GAME_STATE m_iStu = Protocol::GAME_STATE_EXIT;
  bool m_bAwaitsOpening = false;  // the result has been shown and acknowledged

  Event<> dgJoinRoomAck, cbTimeUpd, dgStateErr;
  Event<> dgRoundLost;       // its draw or result never came, and the next one opens
  Event<> dgNotRecvBetting;  // a round goes on while the client waits
  Event<Protocol::EM_BET_RESULT_TYPE> dgBetAck;

  void open(const Traits&, std::unique_ptr<LocalServer>);
  void reset(Protocol::EM_GAME_STATE);
  void Send_Bet(const Amounts&, int32_t iTotalBet);
  void Send_Drawing_Ack() { send(commandOf(U2G_GAME_DRAWING_ACK, data.m_uiRoundNo), G2U_GAME_RESULTING); }
  void Send_Resulting_Ack() { send(commandOf(U2G_GAME_RESULTING_ACK, data.m_uiRoundNo), G2U_GAME_BETTING); }
  void Send_Cheat(int32_t cheatKey) { link->send(U2G_CHEAT_REQ, int8_t(cheatKey)); }
  void Send_Client_Log(std::string text);
  FIELDS(link)

 protected:
  virtual void Recv_GameBetting(const GameBetting&);
  virtual void Recv_StopBetting(uint32_t roundNo);
  virtual void Recv_Drawing(Drawing<PrizeInfo>);
  virtual void Recv_Resulting(uint32_t roundNo, const Wins&);
  virtual void Recv_BetAck(uint32_t roundNo, Protocol::EM_BET_RESULT_TYPE, const Bet&);
  virtual void send(const GameLink::Command& command, G2U /*whatFollows*/) { link->send(command); }

  bool takesPart() const;   // in a round that opens now
  bool showsRound() const;  // the one that the data holds
  void store(const Drawing<PrizeInfo>&);
  void takeBetAck(Protocol::EM_BET_RESULT_TYPE, const Bet&);

 private:
  Standing standing() const override;
  void report(const std::string& trouble) override { Send_Client_Log(trouble); }
  void breakOff() override { dgRoundLost(); }
  void Recv_JoinLobbyComplete(const ThemeInfo&);
  void Recv_JoinRoomAck(const RoomInfo&);
  void checkDrawing(const Drawing<PrizeInfo>&);
  void noticeRound();
};

}  // namespace lamp_ring
