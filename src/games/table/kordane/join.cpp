#include "games/table/kordane/join.h"

#include "app/config/refusal.h"
#include "entry/visit.h"

REGISTER_COMPONENT(Kordane_Join)

using P = KordaneProtocol;

int32_t Kordane_Join::runningGameID() { return Visit::gameID(); }

void Kordane_Join::route() {
  link->on<table::ThemeInfo, std::vector<table::RoomInfo>>(table::JOIN_LOBBY_COMPLETE,
                                                           {this, &Kordane_Join::Recv_JoinLobbyComplete})
      .head(&CommandHead::withResult)
      .refused({this, [this](int32_t result) { link->leaveWith(refusalText(P::EM_JOIN_LOBBY(result))); }});
  link->on<Kordane_JoinRoomAck>(table::JOIN_ROOM, {this, &Kordane_Join::Recv_JoinRoomAck});
  link->on<Kordane_GameBetting>(table::GAME_BETTING, {this, &Kordane_Join::Recv_GameBetting});
  link->on<uint32_t, Amounts, Amounts, int32_t>(table::UPDATE_BET_STATE, {this, &Kordane_Join::Recv_UpdateBetState});
  link->on<Kordane_BetAck>(table::BET, {this, [this](const Kordane_BetAck& ack) {
    takeBetAck(ack.m_uiRoundNo, answerOf(ack.m_iResult, ack.m_iTotalBet), ack.m_iTotalBet, ack.m_vecBetAmount);
  }});
  link->on<uint32_t>(table::GAME_STOP_BETTING, {this, &Kordane_Join::takeStop});
  link->on<Kordane_GameDrawing>(table::GAME_DRAWING, {this, &Kordane_Join::Recv_Drawing});
  link->on<uint32_t, int32_t, Amounts>(table::GAME_RESULTING, {this, &Kordane_Join::Recv_Resulting});
  link->on<int32_t, int32_t>(table::CHEAT, [](int32_t result, int32_t kind) {
    log::write(log::Debug, text::format("Cheat {0}: result {1}", {kind, result}));
  });
  link->on<std::vector<Kordane_ChatInfo>>(
      P::CHAT, {this, [this](const std::vector<Kordane_ChatInfo>& lines) { dgChat(lines); }});
  join(P::kGameID, P::kGameName,
       {{table::JOIN_ROOM, "KORDANE_U2G_JOIN_ROOM_REQ"}, {table::BET, "KORDANE_U2G_ROLL_REQ"}});
}

// --- from the server

void Kordane_Join::Recv_JoinLobbyComplete(const table::ThemeInfo& theme, const std::vector<table::RoomInfo>& rooms) {
  if (!m_recvOrder.takes(Order::JOIN_LOBBY_COMPLETE)) return;
  data = {.m_ThemeSetting = theme};
  data.m_ThemeSetting.m_iMoneyRatio *= 100;
  if (rooms.size() == 1) data.m_iRoomID = rooms[0].m_iRoomID;
  link->request(table::JOIN_ROOM, clientVersion(), data.m_iRoomID);
}

void Kordane_Join::Recv_JoinRoomAck(const Kordane_JoinRoomAck& room) {
  if (!takeRoom(room.m_uiRoundNo, room.m_iRoomID)) return;
  data.take(room);
  const auto result = P::EM_PLAYER_JOINROOM_ERROR(room.m_ijoinRoomResult);
  result == P::PLAYER_JOINROOM_SUCCESS ? dgJoinRoomAck() : link->leaveWith(refusalText(result));
}

// While the table is being set up none counts: the server tells it again, and then the player is in time for it.
void Kordane_Join::Recv_GameBetting(const Kordane_GameBetting& opening) {
  if (m_iStu < GAME_STATE_WAIT) return;
  data.m_LeaderBoardInfo = opening.m_LeaderBoard;
  dgRanking();
  const bool isWatched = round.m_bWaitNextRound && opening.m_uiRoundNo == round.m_uiRoundNo;
  if (isWatched && takesBets()) return data.take(opening), NewRound();  // an update told of it meanwhile
  offerRound(opening.m_uiRoundNo, opening.m_iBettingTime, {this, [this, opening] { data.take(opening); }});
}

void Kordane_Join::Recv_UpdateBetState(uint32_t roundNo, const Amounts& bets, const Amounts& players,
                                       int32_t millisecondsLeft) {
  data.m_vecPlayerBetAmount = bets;
  data.m_iBettingPlayerCount = players;
  takeUpdate(roundNo, millisecondsLeft);
}

void Kordane_Join::Recv_Drawing(const Kordane_GameDrawing& drawing) {
  if (takeDraw(drawing.m_uiRoundNo)) data.take(drawing);
}

void Kordane_Join::Recv_Resulting(uint32_t roundNo, int32_t totalWin, const Amounts& wins) {
  if (takeResult(roundNo, totalWin)) round.m_vecWinAmount = wins;
}

// --- to the server

void Kordane_Join::Send_Bet(BET_REQ_TYPE type, const betting::BetBook& book) {
  link->send(table::BET, round.m_uiRoundNo, int32_t(book.total()), int32_t(type), book.as<uint32_t>());
}

void Kordane_Join::Send_CheatKey(P::CheatItem item, table::Card dragon, table::Card tiger) {
  const auto sent = [](table::Card c) { return std::vector<int32_t>{c.suit * P::kSuitInCheat + c.rank}; };
  link->send(table::CHEAT, int32_t(item), sent(dragon), sent(tiger));
}
