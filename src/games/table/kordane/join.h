#pragma once

#include "engine/engine.h"
#include "framework/game/round/round_guard.h"
#include "games/table/kordane/rules/game_data.h"

class GameLink;

// The game's commands both ways. What comes passes the guard of the order, is stored in `data`, and is told to whoever
// listens if it belongs to the round that runs.
class Kordane_Join : public Component, public betting::RoundGuard {
 public:
  Ref<GameLink> link;
  Kordane_GameData data;
  KordaneProtocol::EM_GAME_STATE m_iStu = KordaneProtocol::GAME_STATE_LEFT;

  Event<> dgJoinRoomAck, dgBetting, dgBetUpdate, dgStateErr;
  Event<bool /*success*/> dgBetAck;
  Event<const std::vector<Kordane_ChatInfo>&> dgChat;

  Kordane_Join();
  void open();
  void reset(KordaneProtocol::EM_GAME_STATE);  // as before the first command
  betting::RoundOrder::RecvCmd lastStep() const { return m_recvOrder.m_rcBefRecvStu; }

  void Send_Bet(table::BET_REQ_TYPE, int32_t iTotalBet, const std::vector<uint32_t>& vecBetAmount);
  void Send_DrawingAck();
  void Send_ResultAck();
  void Send_CheatKey(KordaneProtocol::CheatItem, table::Card dragon, table::Card tiger);
  void Send_Chat(int32_t iChatType, int32_t iChatData);
  FIELDS(link)

 private:
  Standing standing() const override {
    return standingAt(data.m_uiRoundNo, m_iStu, KordaneProtocol::GAME_STATE_WAIT, KordaneProtocol::GAME_STATE_SETTLE);
  }
  bool& waitsForNextRound() override { return data.m_bWaitNextRound; }
  void report(const std::string& trouble) override {
    log::write(trouble.starts_with("***") ? log::Failure : log::Warning, trouble);
  }
  void leaveBroken() override;
  bool OnCommand(uint8_t type) override;
  void Recv_JoinLobbyComplete(const table::ThemeInfo&, const std::vector<table::RoomInfo>&);
  void Recv_JoinRoomAck(const Kordane_JoinRoomAck&);
  void Recv_GameBetting(const Kordane_GameBetting&);
  void Recv_BetAck(const Kordane_BetAck&);
  void Recv_Drawing(const Kordane_GameDrawing&);
  void Recv_Resulting(uint32_t roundNo, int32_t totalWin, const std::vector<int32_t>& wins);

  uint32_t m_uiIgnoredRoundNo = 0;
};
