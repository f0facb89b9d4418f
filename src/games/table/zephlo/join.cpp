#include "games/table/zephlo/join.h"

#include "app/config/refusal.h"

REGISTER_COMPONENT(Zephlo_Join)

using P = ZephloProtocol;

void Zephlo_Join::route() {
  link->on<Zephlo_ThemeInfo, std::vector<Zephlo_RoomInfo>>(P::JOIN_LOBBY_COMPLETE,
                                                           {this, &Zephlo_Join::Recv_JoinLobbyComplete})
      .head(&CommandHead::withResult)
      .refused({this, [this](int32_t result) { link->leaveWith(refusalText(P::EM_JOIN_LOBBY(result))); }});
  link->on<Zephlo_JoinRoomAck>(P::JOIN_ROOM, {this, &Zephlo_Join::Recv_JoinRoomAck});
  link->on<uint32_t, int32_t, Zephlo_RecordInfo>(P::GAME_BETTING, {this, &Zephlo_Join::Recv_GameBetting});
  link->on<uint32_t, Amounts, int32_t, int32_t>(P::UPDATE_BET_STATE, {this, &Zephlo_Join::Recv_UpdateBetState});
  link->on<uint32_t, int32_t, Amounts, int32_t, int32_t>(
      P::BET, {this, [this](uint32_t roundNo, int32_t total, const Amounts& bets, int32_t result, int32_t) {
    takeBetAck(roundNo, answerOf(result, total), total, bets);
  }});
  link->on<uint32_t>(P::GAME_STOP_BETTING, {this, &Zephlo_Join::takeStop});
  link->on<uint32_t, Zephlo_DrawingInfo>(P::GAME_DRAWING, {this, &Zephlo_Join::Recv_Drawing});
  link->on<uint32_t, int32_t, Amounts, Zephlo_DrawingInfo>(P::GAME_RESULTING, {this, &Zephlo_Join::Recv_Resulting});
  link->on<int32_t>(P::CHEAT, [](int32_t result) { log::write(log::Debug, "Test result " + text::number(result)); });
  join(P::kGameID, P::kGameName, {{P::JOIN_ROOM, "ZEPHLO_U2G_JOIN_ROOM_REQ"}, {P::BET, "ZEPHLO_U2G_ROLL_REQ"}});
}

void Zephlo_Join::Recv_JoinLobbyComplete(const Zephlo_ThemeInfo& theme, const std::vector<Zephlo_RoomInfo>& rooms) {
  if (!m_recvOrder.takes(Order::JOIN_LOBBY_COMPLETE)) return;
  data.m_ThemeSetting = theme;
  data.m_ThemeSetting.m_iMoneyRatio *= 100;
  if (rooms.size() == 1) data.m_iRoomID = rooms[0].m_iRoomID;
  link->request(P::JOIN_ROOM, clientVersion(), data.m_iRoomID);
}

void Zephlo_Join::Recv_JoinRoomAck(const Zephlo_JoinRoomAck& room) {
  if (room.m_ijoinRoomResult != P::PLAYER_JOINROOM_SUCCESS)
    return link->leaveWith(refusalText(P::EM_PLAYER_JOINROOM_ERROR(room.m_ijoinRoomResult)));
  if (!takeRoom(room.m_uiRoundNo, room.m_iRoomID)) return;
  data.m_iRoomID = room.m_iRoomID;
  data.m_vecOdds = room.m_vecOdds;
  data.m_vecDiceHistory.assign(room.m_roomRecordInfo.rbegin(), room.m_roomRecordInfo.rend());
  dgJoinRoomAck();
}

void Zephlo_Join::Recv_GameBetting(uint32_t roundNo, int32_t bettingTime, const Zephlo_RecordInfo& record) {
  offerRound(roundNo, bettingTime,
             {this, [this, record] { data.m_vecDiceHistory.assign(record.rbegin(), record.rend()); }});
}

void Zephlo_Join::Recv_UpdateBetState(uint32_t roundNo, const Amounts& ofAll, int32_t, int32_t timeLeft) {
  data.m_vecPlayerBetAmount = ofAll;
  takeUpdate(roundNo, timeLeft);
}

void Zephlo_Join::Recv_Drawing(uint32_t roundNo, const Zephlo_DrawingInfo& drawing) {
  if (takeDraw(roundNo)) data.m_DrawingInfo = drawing;
}

void Zephlo_Join::Recv_Resulting(uint32_t roundNo, int32_t totalWin, const Amounts& wins,
                                 const Zephlo_DrawingInfo& drawing) {
  if (!takeResult(roundNo, totalWin)) return;
  data.m_DrawingInfo = drawing;
  round.m_vecWinAmount = wins;
}

void Zephlo_Join::Send_Bet(table::BET_REQ_TYPE type, const betting::BetBook& book) {
  link->send(P::BET, round.m_uiRoundNo, int32_t(book.total()), book.as<uint32_t>(), int32_t(type));
}
