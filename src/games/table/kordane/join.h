#pragma once

#include "engine/engine.h"
#include "games/table/kordane/rules/game_data.h"

class GameLink;

// The game's commands both ways. What comes passes the guard of the order, is stored in `data`, and is told to whoever
// listens if it belongs to the round that runs.
class Kordane_Join : public Component {
 public:
  Ref<GameLink> link;
  Kordane_GameData data;
  KordaneProtocol::EM_GAME_STATE m_iStu = KordaneProtocol::GAME_STATE_LEFT;

  Event<> dgJoinRoomAck, dgBetting, dgBetUpdate, dgStateErr;
  Event<bool /*success*/> dgBetAck;
  Event<const std::vector<Kordane_ChatInfo>&> dgChat;

  void open();
  void reset(KordaneProtocol::EM_GAME_STATE);  // as before the first command
  Kordane_RecvOrder::RecvCmd lastStep() const { return m_order.m_rcBefRecvStu; }

  void Send_Bet(table::BET_REQ_TYPE, int32_t iTotalBet, const std::vector<uint32_t>& vecBetAmount);
  void Send_DrawingAck();
  void Send_ResultAck();
  void Send_CheatKey(KordaneProtocol::CheatItem, table::Card dragon, table::Card tiger);
  void Send_Chat(int32_t iChatType, int32_t iChatData);
  FIELDS(link)

 private:
  bool OnCommand(uint8_t type);
  bool _chkRoundNo(uint32_t recvRoundNo, std::string_view name) const;
  void Recv_JoinLobbyComplete(const table::ThemeInfo&, const std::vector<table::RoomInfo>&);
  void Recv_JoinRoomAck(const Kordane_JoinRoomAck&);
  void Recv_GameBetting(const Kordane_GameBetting&);
  void Recv_BetAck(const Kordane_BetAck&);
  void Recv_Drawing(const Kordane_GameDrawing&);
  void Recv_Resulting(uint32_t roundNo, int32_t totalWin, const std::vector<int32_t>& wins);

  Kordane_RecvOrder m_order;
  uint32_t m_uiIgnoredRoundNo = 0;
  bool m_bStateErr = false;
};
