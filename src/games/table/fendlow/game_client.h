#pragma once

#include "framework/game/client/game_link.h"
#include "games/table/fendlow/rules/protocol.h"

namespace Fendlow {

// What the server has said last.
struct GameData {
  uint32_t m_uiSerialNo = 0;
  ThemeSetting m_ThemeSetting;
  GameInfoData m_GameInfoData;
  RecoverData m_RecoverData;
  uint8_t m_byteIsRecover = 0;             // a match is under way, and goes on
  std::optional<RoomStatus> m_RoomStatus;  // none before the first match
  PlayerInfo m_PlayerInfo;
  ChatInfo m_ChatInfo;
};

// The duel's commands, on the GameLink beside it.
class GameClient : public Component {
 public:
  GameData data;
  Event<> cbJoinLobbyComplete, cbJoinRoomAck, cbGameUpdateAck, cbChatInfoAck;
  Event<> cbLacksMoney;  // for the stake that was chosen

  void SendJoinRoomReq(int32_t param0, int32_t param1, int32_t param2);
  void SendRoundConfirmReq(uint8_t punchID);  // once a round
  void SendSettleReq(Protocol::Settled status);
  void SendChatInfoReq(uint8_t chatID) { m_link->send(Protocol::U2G_CHATINFO_REQ, chatID); }
  void SendFunctionalReq(const Functional& list) { m_link->send(Protocol::U2G_FUNCTIONAL_REQ, list); }
  void Send_CheatReq(uint32_t cheatItem) { m_link->send(Protocol::U2G_CHEATKEY_REQ, cheatItem); }
  GameLink& link() const { return *m_link; }

 protected:
  void onCreate() override;

 private:
  uint32_t count() const { return uint32_t(m_link->count.now); }
  Ref<GameLink> m_link;
  bool m_answersMore = false;  // by the last request for a room
};

}  // namespace Fendlow
