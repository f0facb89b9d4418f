#pragma once

#include <optional>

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

  Event<> dgJoinRoomAck, dgBetting, dgBetUpdate;
  Event<> dgRoundLost;  // its draw or result never came, and the next one opens
  Event<bool /*success*/> dgBetAck;
  Event<const std::vector<Kordane_ChatInfo>&> dgChat;

  void open();
  void reset(KordaneProtocol::EM_GAME_STATE);  // as before the first command
  bool hasNewerRound() const { return m_opening.has_value(); }
  void followRound();  // the one that has opened last, from where it stands

  void Send_Bet(table::BET_REQ_TYPE, int32_t iTotalBet, const std::vector<uint32_t>& vecBetAmount);
  void Send_DrawingAck();
  void Send_ResultAck();
  void Send_CheatKey(KordaneProtocol::CheatItem, table::Card dragon, table::Card tiger);
  void Send_Chat(int32_t iChatType, int32_t iChatData);
  FIELDS(link)

 private:
  Standing standing() const override {
    return {data.m_uiRoundNo, enumName(m_iStu),
            m_iStu == KordaneProtocol::GAME_STATE_BETTING || m_iStu == KordaneProtocol::GAME_STATE_PLAY};
  }
  void report(const std::string& trouble) override { log::write(log::Warning, trouble); }
  void breakOff() override { dgRoundLost(); }
  void Recv_JoinLobbyComplete(const table::ThemeInfo&, const std::vector<table::RoomInfo>&);
  void Recv_JoinRoomAck(const Kordane_JoinRoomAck&);
  void Recv_GameBetting(const Kordane_GameBetting&);
  void Recv_UpdateBetState(uint32_t, const std::vector<int32_t>& bets, const std::vector<int32_t>& players,
                           int32_t millisecondsLeft);
  void Recv_BetAck(const Kordane_BetAck&);
  void Recv_Drawing(const Kordane_GameDrawing&);
  void Recv_Resulting(uint32_t roundNo, int32_t totalWin, const std::vector<int32_t>& wins);

  std::optional<Kordane_GameBetting> m_opening;  // of a round that the screen has not come to
};
