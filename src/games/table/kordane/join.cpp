#include "games/table/kordane/join.h"

#include "app/version.h"
#include "framework/game/client/game_link.h"
#include "games/table/kordane/rules/local_server.h"

REGISTER_COMPONENT(Kordane_Join)

void Kordane_Join::open() {
  using Amounts = std::vector<int32_t>;
  link->rules.head = &CommandHead::none;
  link->on<table::ThemeInfo, std::vector<table::RoomInfo>>(table::JOIN_LOBBY_COMPLETE,
                                                           {this, &Kordane_Join::Recv_JoinLobbyComplete})
      .head(&CommandHead::withResult)
      .refused({this, [this](int32_t result) { link->leaveWith(enumName(KordaneProtocol::EM_JOIN_LOBBY(result))); }});
  link->on<Kordane_JoinRoomAck>(table::JOIN_ROOM, {this, &Kordane_Join::Recv_JoinRoomAck});
  link->on<Kordane_GameBetting>(table::GAME_BETTING, {this, &Kordane_Join::Recv_GameBetting});
  link->on<uint32_t, Amounts, Amounts, int32_t>(table::UPDATE_BET_STATE, {this, &Kordane_Join::Recv_UpdateBetState});
  link->on<Kordane_BetAck>(table::BET, {this, &Kordane_Join::Recv_BetAck});
  link->on<uint32_t>(table::GAME_STOP_BETTING,
                     {this, [this](uint32_t round) { data.m_bRecvStopBet |= follows(Order::STOP_BETTING, round); }});
  link->on<Kordane_GameDrawing>(table::GAME_DRAWING, {this, &Kordane_Join::Recv_Drawing});
  link->on<uint32_t, int32_t, Amounts>(table::GAME_RESULTING, {this, &Kordane_Join::Recv_Resulting});
  link->on<int32_t, int32_t>(table::CHEAT, [](int32_t result, int32_t kind) {
    log::write(log::Debug, text::format("Cheat {0}: result {1}", {kind, result}));
  });
  link->on<std::vector<Kordane_ChatInfo>>(
      KordaneProtocol::CHAT, {this, [this](const std::vector<Kordane_ChatInfo>& lines) { dgChat(lines); }});
  reset(KordaneProtocol::GAME_STATE_PREPARE);
  link->open(KordaneProtocol::kGameID, KordaneProtocol::kGameName, std::make_unique<Kordane_LocalSever>());
}

void Kordane_Join::reset(KordaneProtocol::EM_GAME_STATE stu) {
  m_iStu = stu;
  m_recvOrder = {};
  m_opening.reset();
}

// --- from the server

void Kordane_Join::Recv_JoinLobbyComplete(const table::ThemeInfo& theme, const std::vector<table::RoomInfo>& rooms) {
  if (!m_recvOrder.takes(Order::JOIN_LOBBY_COMPLETE)) return;
  data = {.m_ThemeSetting = theme};
  data.m_ThemeSetting.m_iMoneyRatio *= 100;
  if (rooms.size() == 1) data.m_iRoomID = rooms[0].m_iRoomID;
  link->request(table::JOIN_ROOM, int32_t(std::stoi(plexaslib::Version::MAJOR)), data.m_iRoomID);
}

void Kordane_Join::Recv_JoinRoomAck(const Kordane_JoinRoomAck& room) {
  if (!m_recvOrder.takes(Order::JOIN_ROOM, room.m_uiRoundNo)) return;
  data.take(room);
  const auto result = KordaneProtocol::EM_PLAYER_JOINROOM_ERROR(room.m_ijoinRoomResult);
  result == KordaneProtocol::PLAYER_JOINROOM_SUCCESS ? dgJoinRoomAck() : link->leaveWith(enumName(result));
}

void Kordane_Join::Recv_GameBetting(const Kordane_GameBetting& round) {
  if (!opens(round.m_uiRoundNo)) return;
  m_opening = round;
  data.m_iBettingTime = round.m_iBettingTime;
  data.m_LeaderBoardInfo = round.m_LeaderBoard;
  dgBetting();
}

void Kordane_Join::followRound() {
  if (const auto opening = std::exchange(m_opening, {})) data.take(*opening);
}

void Kordane_Join::Recv_UpdateBetState(uint32_t, const std::vector<int32_t>& bets, const std::vector<int32_t>& players,
                                       int32_t millisecondsLeft) {
  if (!takesBets() && m_recvOrder.step() != Order::JOIN_ROOM) return;
  data.m_vecPlayerBetAmount = bets;
  data.m_iBettingPlayerCount = players;
  data.m_iBettingTime = millisecondsLeft;
  dgBetUpdate();
}

// It may come when the cards are on show, and counts all the same. To a final bet that came too late it names the bet
// that stands, from the last report.
void Kordane_Join::Recv_BetAck(const Kordane_BetAck& ack) {
  if (!_chkRoundNo(ack.m_uiRoundNo) || data.m_bRecvBetErr || !standing().isInRound) return;
  const bool isTaken = ack.m_iResult == table::BET_RESULT_SUCCESS ||
                       (ack.m_iResult == table::BET_RESULT_ERROR_TIMING && ack.m_iTotalBet > 0);
  data.m_iTotalBet = ack.m_iTotalBet;
  data.m_vecBetAmount = ack.m_vecBetAmount;
  data.m_bRecvBetErr = !isTaken && ack.m_iResult != table::BET_RESULT_NONE;
  dgBetAck(isTaken);
}

void Kordane_Join::Recv_Drawing(const Kordane_GameDrawing& drawing) {
  if (!follows(Order::DRAW, drawing.m_uiRoundNo)) return;
  data.take(drawing);
  data.m_bRecvStopBet = data.m_bRecvDrawing = m_iStu != KordaneProtocol::GAME_STATE_PREPARE;
}

void Kordane_Join::Recv_Resulting(uint32_t roundNo, int32_t totalWin, const std::vector<int32_t>& wins) {
  if (!follows(Order::RESULT, roundNo) || m_iStu == KordaneProtocol::GAME_STATE_PREPARE) return;
  data.m_uiTotalWin = totalWin;
  data.m_vecWinAmount = wins;
  data.m_bRecvResulting = true;
}

// --- to the server

void Kordane_Join::Send_Bet(table::BET_REQ_TYPE type, int32_t iTotalBet, const std::vector<uint32_t>& vecBetAmount) {
  link->send(table::BET, data.m_uiRoundNo, iTotalBet, int32_t(type), vecBetAmount);
}

void Kordane_Join::Send_DrawingAck() { link->send(table::GAME_DRAWING, data.m_uiRoundNo); }
void Kordane_Join::Send_ResultAck() { link->send(table::GAME_RESULTING, data.m_uiRoundNo); }
void Kordane_Join::Send_Chat(int32_t iChatType, int32_t iChatData) {
  link->send(KordaneProtocol::CHAT, iChatType, iChatData);
}

void Kordane_Join::Send_CheatKey(KordaneProtocol::CheatItem item, table::Card dragon, table::Card tiger) {
  const auto sent = [](table::Card c) { return std::vector<int32_t>{c.suit * KordaneProtocol::kSuitInCheat + c.rank}; };
  link->send(table::CHEAT, int32_t(item), sent(dragon), sent(tiger));
}
