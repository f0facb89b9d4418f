#include "games/arcade/drizzet/receive.h"

#include <algorithm>

#include "app/config/game_error_code.h"
#include "app/text/localization_system.h"
#include "app/version.h"
#include "framework/game/client/game_link.h"

REGISTER_COMPONENT(Drizzet_Receive)

namespace drizzet {
namespace {

using enum DrizzetProtocol::Command;
using plexaslib::GameErrorCode;

std::string joinRoomError(int32_t result) {
  switch (result) {
    case DrizzetProtocol::PLAYER_JOINROOM_ROOM_FULL:
      return GameErrorCode::withNumber(GameErrorCode::ERRORID_THIS_ROOM_IS_FULL, "\n");
    case DrizzetProtocol::PLAYER_JOINROOM_ALREADY_IN_ROOM:
      return GameErrorCode::withNumber(GameErrorCode::ERRORID_PLAYER_ALREADY_IN_ROOM, "\n");
    case DrizzetProtocol::PLAYER_JOINROOM_ALL_ROOM_FULL:
      return GameErrorCode::withNumber(GameErrorCode::ERRORID_ALL_ROOMS_ARE_FULL, "\n");
    case DrizzetProtocol::PLAYER_JOINROOM_CLIENT_VERSION_TOO_OLD:
      return GameErrorCode::withNumber(GameErrorCode::JOINGAME_VERSION_NOT_MATCHED, "\n");
    default:
      return LocalizationSystem::GetLocalizedValue("id_room_error");
  }
}

void trace(std::string_view pattern, std::initializer_list<text::Value> values) {
  log::write(log::Debug, text::format(pattern, values));
}

}  // namespace
}  // namespace drizzet

void Drizzet_Receive::open(std::unique_ptr<LocalServer> local) {
  using enum DrizzetProtocol::Command;
  using Self = Drizzet_Receive;
  link->rules.head = &CommandHead::none;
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
  link->open(DrizzetProtocol::kGameID, DrizzetProtocol::kGameName, std::move(local));
}

// --- from the server

void Drizzet_Receive::Recv_JoinLobbyComplete(int32_t, const DzThemeInfo& theme) {
  if (!m_recvOrder.takes(Order::JOIN_LOBBY_COMPLETE)) return;
  GameData.m_ThemeSetting = theme;
  GameData.m_bJoinLobbyComplete = true;
  link->request(DrizzetProtocol::DRIZZET_U2G_JOIN_ROOM_REQ, int32_t(std::stoi(plexaslib::Version::COUNTER)));
  drizzet::trace("█ Recv_Join_Lobby_Complete -- {0}",
                 {theme.limits.ThemeInfoToString("\n 押注時間 = " + text::number(theme.m_iBetTime))});
}

void Drizzet_Receive::Recv_JoinRoomAck(Va2::Common::Command& command) {
  const auto room = command.ReadObject<DzJoinRoomAck>();
  if (command.underrun()) return;
  if (room.m_iResult != DrizzetProtocol::PLAYER_JOINROOM_SUCCESS)
    return link->leaveWith(drizzet::joinRoomError(room.m_iResult));
  if (!m_recvOrder.takes(Order::JOIN_ROOM, room.m_uiRoundNo)) return;
  GameData.m_iWaitTime = room.m_iWaitTime;
  GameData.m_vecHistoryData = command.ReadObject<std::vector<DzGameHistory>>();
  GameData.m_vecOddsTable = command.ReadObject<climb::Numbers>();
  GameData.m_bJoinRoomComplete = !command.underrun();
  drizzet::trace("局號 = {0}\n房間ID = {1}\n機台ID = {2}\n主遊戲的odds = {3}",
                 {room.m_uiRoundNo, room.m_iRoomID, room.m_uiMachineID, climb::listText(GameData.m_vecOddsTable)});
}

void Drizzet_Receive::Recv_GameBetting(const DzGameBetting& round) {
  if (!opens(round.m_uiRoundNo)) return;
  GameData.m_uiRoundNo = round.m_uiRoundNo;
  GameData.m_vecOddsTable = round.m_vecOddsTable;
  GameData.m_iBettingTime = round.m_iBettingTime;
  GameData.m_iNumOfPlayer = round.m_iNumOfPlayer;
  GameData.m_multiBetInfo = {};

  std::vector<DzGameHistory>& history = GameData.m_vecHistoryData;
  const DzGameHistory& last = round.m_LastGameHistory;
  const bool isNew = last.m_uiRoundNo != 0 && (history.empty() || history[0].m_uiRoundNo != last.m_uiRoundNo);
  if (isNew) history.insert(history.begin(), last);
  if (history.size() > climb::kHistoryRows) history.resize(climb::kHistoryRows);
  dgGameBetting(isNew);
  drizzet::trace("█ Recv_GAME_BETTING 開始押注\n局號 = {0}\n歷史記錄 = {1}\n主遊戲Odds = {2}",
                 {round.m_uiRoundNo, last.HistoryToString(), climb::listText(round.m_vecOddsTable)});
}

void Drizzet_Receive::Recv_GameStopBetting(uint32_t roundNo) {
  drizzet::trace("█ Recv_GameStopBetting 收到結束下注 \n局號 = {0}", {roundNo});
  if (follows(Order::STOP_BETTING, roundNo)) dgGameStopBetting();
}

void Drizzet_Receive::Recv_GameDrawing(uint32_t roundNo, const climb::Draw& draw) {
  drizzet::trace("█ Recv_GAME_DRAEING 競賽結果\n收到封包局號 = {0}\n正在進行局號 = {1}{2}",
                 {roundNo, m_uiRoundNoForChk, draw.drawToString()});
  if (!follows(Order::DRAW, roundNo)) return;
  draw.check();
  GameData.draw = draw;
  dgGameDrawing();
}

void Drizzet_Receive::Recv_GameResulting(const DzGameResulting& result) {
  drizzet::trace("█ Recv_GAME_RESULTING 得獎結果\n收到封包局號 = {0}\n正在進行局號 = {1}",
                 {result.m_uiRoundNo, m_uiRoundNoForChk});
  if (!follows(Order::RESULT, result.m_uiRoundNo)) return;
  drizzet::trace("正在進行局號 BonusOdds = {0}\n正在進行局號 總贏分 = {1}\n正在進行局號 各押注面板贏分 = {2}",
                 {result.m_iBonusOdds, result.m_iTotalWin, climb::listText(result.m_vecWinList)});
  GameData.draw.m_iBonusOdds = result.m_iBonusOdds;
  GameData.m_iTotalWin = result.m_iTotalWin;
  dgGameResulting();
}

void Drizzet_Receive::Recv_UpdateBetState(uint32_t, const DzBetInfo& bets, int32_t bettingTime) {
  if (!takesBets()) return;
  GameData.m_multiBetInfo = bets;
  GameData.m_iBettingTime = bettingTime;
}

void Drizzet_Receive::Recv_BetAck(const DzBetAck& ack) {
  drizzet::trace(
      "█ Recv_BetAck 下注結果 {0}\n局號 = {1}\nTotalBet = {2}\n各押注面板下注 = {3}\nBetState = {4}",
      {ack.m_iResult, ack.m_uiRoundNo, ack.m_iTotalBet, climb::listText(ack.m_BetInfo.m_vecBetList), ack.m_iBetState});
  if (_chkRoundNo(ack.m_uiRoundNo) && m_isInRound && ack.m_iBetState == DrizzetProtocol::kFinalBet) dgBetAck(ack);
}

// --- to the server

void Drizzet_Receive::Send_BetReq(int32_t TotalBet, const DzBetInfo& bets, DrizzetProtocol::BetState betState) {
  link->send(DrizzetProtocol::DRIZZET_U2G_BET_REQ, m_uiRoundNoForChk, TotalBet, bets, int32_t(betState));
}

void Drizzet_Receive::Send_GameDrawingAck() {
  link->send(DrizzetProtocol::DRIZZET_U2G_GAME_DRAWING_ACK, m_uiRoundNoForChk);
}

void Drizzet_Receive::Send_GameResultingAck() {
  link->send(DrizzetProtocol::DRIZZET_U2G_GAME_RESULTING_ACK, m_uiRoundNoForChk);
}

void Drizzet_Receive::Send_CheatReq(int32_t CheatKey) { link->send(DrizzetProtocol::DRIZZET_U2G_CHEAT_REQ, CheatKey); }

void Drizzet_Receive::Send_ClientMessage(std::string sMessage) {
  link->send(DrizzetProtocol::DRIZZET_U2G_CLIENT_MESSAGE, climb::ClientMessage{std::move(sMessage)});
}
