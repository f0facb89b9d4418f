#include "games/table/fendlow/game_client.h"

REGISTER_COMPONENT(Fendlow::GameClient)

namespace Fendlow {

using P = Protocol;

void GameClient::onCreate() {
  m_link = object().get<GameLink>();
  GameLink& link = *m_link;
  using Joined = Callback<void(const uint32_t&, const uint32_t&, const ThemeSetting&, const GameInfoData&,
                               const uint8_t&, const RecoverData&, const PlayerInfo&)>;
  const Joined joined{this, [this](uint32_t first, uint32_t reset, const ThemeSetting& theme, const GameInfoData& info,
                                   uint8_t isRecover, const RecoverData& recover, const PlayerInfo& player) {
    m_link->count.begin(int32_t(first), int32_t(reset));
    data.m_ThemeSetting = theme, data.m_GameInfoData = info, data.m_PlayerInfo = player;
    data.m_byteIsRecover = isRecover, data.m_RecoverData = recover;
    cbJoinLobbyComplete();
  }};
  link.on<uint32_t, uint32_t, ThemeSetting, GameInfoData, uint8_t, RecoverData, PlayerInfo>(P::G2U_JOIN_LOBBY_COMPLETE,
                                                                                            joined);
  // An answer to "once more?" may cross the word that its time is over, which then says how to go on.
  link.on<>(P::G2U_JOIN_ROOM_ACK, {this, [this] { cbJoinRoomAck(); }})
      .head(&CommandHead::withCounter)
      .refused({this, [this](int32_t code) {
    if (code == P::ERR_NUM_PLAYER_MONEY_NOT_ENOUGH_BET) return cbLacksMoney();
    if (!m_answersMore || code != P::ERR_NUM_PLAYER_STATE) m_link->leaveWith(bet_error::textOf(code));
  }});
  link.on<uint32_t, RoomStatus>(P::G2U_GAME_UPDATE_ACK, {this, [this](uint32_t serial, const RoomStatus& status) {
    if (status.m_byteStatus > GameOver) throw Error("a duel has no such state");
    data.m_uiSerialNo = serial;
    data.m_RoomStatus = status;
    cbGameUpdateAck();
  }});
  // A fist that reaches the referee after the match changes nothing: the player is back at the stakes.
  link.store(P::G2U_ROUND_CONFIRM_ACK, data.m_uiSerialNo)
      .head(&CommandHead::withCounter)
      .refused({this, [this](int32_t code) {
    const bool isOver = data.m_RoomStatus && data.m_RoomStatus->m_byteStatus == GameOver;
    if (!isOver || code != P::ERR_NUM_PLAYER_STATE) m_link->leaveWith(bet_error::textOf(code));
  }});
  link.store(P::G2U_SETTLE_ACK, data.m_uiSerialNo).head(&CommandHead::withCounter);
  link.store(P::G2U_CHATINFO_ACK, data.m_ChatInfo).then({this, [this] { cbChatInfoAck(); }});
  link.on<>(P::G2U_FUNCTIONAL_ACK, [] {});
  link.count.isAdopted = true;  // on a slow line the next request goes out before an answer, with the same number
  link.refused.add({this, [this](int32_t code, uint8_t) { m_link->leaveWith(bet_error::textOf(code)); }});
  link.open(P::kGameID, P::kGameName);
}

void GameClient::SendJoinRoomReq(int32_t param0, int32_t param1, int32_t param2) {
  constexpr uint32_t kVersion = 1;
  m_answersMore = param0 == P::CONTINUE;
  m_link->request(P::U2G_JOIN_ROOM_REQ, kVersion, count(), param0, param1, param2)
      .answeredBy({P::G2U_JOIN_ROOM_ACK})
      .resent();
}

void GameClient::SendRoundConfirmReq(uint8_t punchID) {
  if (m_link->lastRequest() == P::U2G_ROUND_CONFIRM_REQ)
    return log::write(log::Warning, text::format("Send return!  m_iPre = {0}", {m_link->lastRequest()}));
  m_link->request(P::U2G_ROUND_CONFIRM_REQ, data.m_uiSerialNo, count(), punchID).answeredBy({P::G2U_ROUND_CONFIRM_ACK});
}

void GameClient::SendSettleReq(P::Settled status) {
  m_link->request(P::U2G_SETTLE_REQ, data.m_uiSerialNo, count(), status, uint8_t(0)).answeredBy({P::G2U_SETTLE_ACK});
}

}  // namespace Fendlow
