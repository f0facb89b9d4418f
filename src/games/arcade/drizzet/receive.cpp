#include "games/arcade/drizzet/receive.h"

#include <algorithm>
#include <numeric>

#include "app/version.h"
#include "framework/game/client/game_link.h"

REGISTER_COMPONENT(Drizzet_Receive)

namespace drizzet {
namespace {

void trace(std::string_view pattern, std::initializer_list<text::Value> values) {
  log::write(log::Debug, text::format(pattern, values));
}

}  // namespace
}  // namespace drizzet

void Drizzet_Receive::route() {
  using enum DrizzetProtocol::Command;
  using Self = Drizzet_Receive;
  link->on<int32_t, DzThemeInfo>(DRIZZET_G2U_JOIN_LOBBY_COMPLETE, {this, &Self::Recv_JoinLobbyComplete});
  link->onRaw(DRIZZET_G2U_JOIN_ROOM_ACK, {this, &Self::Recv_JoinRoomAck});
  link->on<DzGameBetting>(DRIZZET_G2U_GAME_BETTING, {this, &Self::Recv_GameBetting});
  link->on<uint32_t>(DRIZZET_G2U_GAME_STOP_BETTING, {this, &Self::Recv_GameStopBetting});
  link->on<uint32_t, climb::Draw>(DRIZZET_G2U_GAME_DRAWING, {this, &Self::Recv_GameDrawing});
  link->on<DzGameResulting>(DRIZZET_G2U_GAME_RESULTING, {this, &Self::Recv_GameResulting});
  link->on<uint32_t, DzBetInfo, int32_t>(DRIZZET_G2U_UPDATE_BET_STATE, {this, &Self::Recv_UpdateBetState});
  link->on<DzBetAck>(DRIZZET_G2U_BET_ACK, {this, &Self::Recv_BetAck});
  // The player hears of neither: a removal comes through the session.
  link->on<DzServerMessage>(DRIZZET_G2U_SERVER_MESSAGE, [](const DzServerMessage& message) {
    drizzet::trace("Recv_ServerMessage {0}", {message.m_sMessage});
  });
  link->on<int32_t>(DRIZZET_G2U_KICKOUT_PLAYER,
                    [](int32_t reason) { drizzet::trace("Recv_KickOutPlayer {0}", {reason}); });
  link->open(DrizzetProtocol::kGameID, DrizzetProtocol::kGameName, std::move(m_local));
}

// --- from the server

void Drizzet_Receive::Recv_JoinLobbyComplete(int32_t, const DzThemeInfo& theme) {
  if (!m_recvOrder.takes(Order::JOIN_LOBBY_COMPLETE)) return;
  m_ThemeSetting = theme;
  link->request(DrizzetProtocol::DRIZZET_U2G_JOIN_ROOM_REQ, int32_t(std::stoi(plexaslib::Version::COUNTER)));
  drizzet::trace("█ Recv_Join_Lobby_Complete -- {0}",
                 {theme.limits.ThemeInfoToString("\n 押注時間 = " + text::number(theme.m_iBetTime))});
}

void Drizzet_Receive::Recv_JoinRoomAck(Va2::Common::Command& command) {
  const auto room = command.ReadObject<DzJoinRoomAck>();
  if (command.underrun()) return;
  if (room.m_iResult != room_result::PLAYER_JOINROOM_SUCCESS)
    return link->leaveWith(room_result::textOf(room.m_iResult));
  if (!takeRoom(room.m_uiRoundNo, room.m_iRoomID)) return;
  m_iWaitTime = room.m_iWaitTime;
  m_vecHistoryData = command.ReadObject<std::vector<DzGameHistory>>();
  m_vecOddsTable = command.ReadObject<climb::Numbers>();
  drizzet::trace("局號 = {0}\n房間ID = {1}\n機台ID = {2}\n主遊戲的odds = {3}",
                 {room.m_uiRoundNo, room.m_iRoomID, room.m_uiMachineID, climb::listText(m_vecOddsTable)});
  if (!command.underrun()) dgJoinRoomAck();
}

void Drizzet_Receive::Recv_GameBetting(const DzGameBetting& opening) {
  drizzet::trace(
      "█ Recv_GAME_BETTING 開始押注\n局號 = {0}\n歷史記錄 = {1}\n主遊戲Odds = {2}",
      {opening.m_uiRoundNo, opening.m_LastGameHistory.HistoryToString(), climb::listText(opening.m_vecOddsTable)});
  offerRound(opening.m_uiRoundNo, 1000 * opening.m_iBettingTime, {this, [this, opening] { take(opening); }});
}

void Drizzet_Receive::take(const DzGameBetting& opening) {
  m_vecOddsTable = opening.m_vecOddsTable;
  m_iNumOfPlayer = opening.m_iNumOfPlayer;
  m_multiBetInfo = {};
  std::vector<DzGameHistory>& history = m_vecHistoryData;
  const DzGameHistory& last = opening.m_LastGameHistory;
  m_hasNewHistory = last.m_uiRoundNo != 0 && (history.empty() || history[0].m_uiRoundNo != last.m_uiRoundNo);
  if (m_hasNewHistory) history.insert(history.begin(), last);
  if (history.size() > climb::kHistoryRows) history.resize(climb::kHistoryRows);
}

void Drizzet_Receive::Recv_GameStopBetting(uint32_t roundNo) {
  drizzet::trace("█ Recv_GameStopBetting 收到結束下注 \n局號 = {0}", {roundNo});
  takeStop(roundNo);
}

void Drizzet_Receive::Recv_GameDrawing(uint32_t roundNo, const climb::Draw& drawn) {
  drizzet::trace("█ Recv_GAME_DRAEING 競賽結果\n收到封包局號 = {0}\n正在進行局號 = {1}{2}",
                 {roundNo, round.m_uiRoundNo, drawn.drawToString()});
  drawn.check();
  if (takeDraw(roundNo)) draw = drawn;
}

void Drizzet_Receive::Recv_GameResulting(const DzGameResulting& result) {
  drizzet::trace("█ Recv_GAME_RESULTING 得獎結果\n收到封包局號 = {0}\n正在進行局號 = {1}",
                 {result.m_uiRoundNo, round.m_uiRoundNo});
  if (!takeResult(result.m_uiRoundNo, result.m_iTotalWin)) return;
  drizzet::trace("正在進行局號 BonusOdds = {0}\n正在進行局號 總贏分 = {1}\n正在進行局號 各押注面板贏分 = {2}",
                 {result.m_iBonusOdds, result.m_iTotalWin, climb::listText(result.m_vecWinList)});
  draw.m_iBonusOdds = result.m_iBonusOdds;
}

void Drizzet_Receive::Recv_UpdateBetState(uint32_t, const DzBetInfo& bets, int32_t bettingTime) {
  if (takesBets()) m_multiBetInfo = bets;
  takeUpdate(round.m_uiRoundNo, 1000 * bettingTime);
}

void Drizzet_Receive::Recv_BetAck(const DzBetAck& ack) {
  drizzet::trace(
      "█ Recv_BetAck 下注結果 {0}\n局號 = {1}\nTotalBet = {2}\n各押注面板下注 = {3}\nBetState = {4}",
      {ack.m_iResult, ack.m_uiRoundNo, ack.m_iTotalBet, climb::listText(ack.m_BetInfo.m_vecBetList), ack.m_iBetState});
  const bool isHeld = ack.m_iResult == climb::BET_RESULT_SUCCESS || ack.m_iResult == climb::BET_RESULT_ERROR_TIMING;
  const climb::Numbers held = isHeld ? ack.m_BetInfo.m_vecBetList : climb::Numbers();
  if (ack.m_iBetState == bet_result::Tables::BET_REQ_TYPE_FINAL)
    takeBetAck(ack.m_uiRoundNo, isHeld ? BetAnswer::Taken : BetAnswer::Refused,
               std::accumulate(held.begin(), held.end(), 0), held);
  else if (isHeld && _chkRoundNo(ack.m_uiRoundNo) && showsRound())
    round.m_vecBetAmount = held;
}

// --- to the server

void Drizzet_Receive::Send_Bet(BET_REQ_TYPE type, const betting::BetBook& book) {
  link->send(DrizzetProtocol::DRIZZET_U2G_BET_REQ, round.m_uiRoundNo, int32_t(book.total()),
             DzBetInfo{book.as<int32_t>()}, int32_t(type));
}

void Drizzet_Receive::Send_ClientMessage(std::string sMessage) {
  link->send(DrizzetProtocol::DRIZZET_U2G_CLIENT_MESSAGE, climb::ClientMessage{std::move(sMessage)});
}
