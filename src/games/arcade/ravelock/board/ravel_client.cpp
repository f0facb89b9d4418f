#include "games/arcade/ravelock/board/ravel_client.h"

#include <numeric>

#include "app/config/game_error_code.h"

REGISTER_COMPONENT(ravelock::RavelClient)

namespace ravelock {

using plexaslib::GameErrorCode;

void RavelClient::route() {
  link->on<ThemeInfo>(RAVEL_G2U_JOIN_LOBBY_COMPLETE, {this, &RavelClient::Recv_JoinLobbyComplete})
      .head(&CommandHead::withResult)
      .refused({this, [this](int32_t) { link->leaveFor(GameErrorCode::SERVER_RESPONSE_ERROR); }});
  link->onRaw(RAVEL_G2U_JOIN_ROOM_ACK, {this, &RavelClient::Recv_JoinRoomAck});
  link->on<BetState>(RAVEL_G2U_UPDATE_BET_STATE, {this, [this](const BetState& bets) { dgUpdateBet(bets); }});
  link->on<RollAck>(RAVEL_G2U_ROLL_ACK, {this, &RavelClient::Recv_RollAck});
  link->on<GameBetting>(RAVEL_G2U_GAME_BETTING, {this, &RavelClient::Recv_GameBetting});
  link->on<>(RAVEL_G2U_GAME_PREPARE_DRAWING, {this, [this] { takeStop(m_newest); }});
  link->on<GameDrawing>(RAVEL_G2U_GAME_DRAWING, {this, &RavelClient::Recv_GameDrawing});
  link->on<GameResult>(RAVEL_G2U_GAME_RESULTING, {this, [this](const GameResult& result) {
    if (takeResult(m_newest, int32_t(result.mTotalWin))) mResult = result;
  }});
  link->open(3703, "PX_Ravelock");
}

// --- from the server

void RavelClient::Recv_JoinLobbyComplete(const ThemeInfo& theme) {
  constexpr bool kAnyRoom = true;
  if (!m_recvOrder.takes(Order::JOIN_LOBBY_COMPLETE)) return;
  mThemeInfo = theme;
  mThemeInfo.AdjustVecMinMaxBet();
  log::write(log::Debug, "mThemeInfo:" + mThemeInfo.GetInfoString());
  link->request(RAVEL_U2G_JOIN_ROOM_REQ, kAnyRoom, uint32_t(0));
}

void RavelClient::Recv_JoinRoomAck(Va2::Common::Command& command) {
  command.ReadObject<bool>();
  const auto room = command.ReadObject<uint32_t>(), machine = command.ReadObject<uint32_t>();
  const int32_t result = command.ReadInt32();
  constexpr int32_t kRefusals[] = {
      GameErrorCode::ERRORID_THIS_ROOM_ID_IS_INVALID, GameErrorCode::ERRORID_THIS_ROOM_IS_FULL,
      GameErrorCode::ERRORID_PLAYER_ALREADY_IN_ROOM, GameErrorCode::ERRORID_ALL_ROOMS_ARE_FULL};
  if (result >= 1 && result <= 4) return link->leaveWith(GameErrorCode::GetMsg(uint32_t(kRefusals[result - 1])));
  const auto ack = command.ReadObject<JoinRoomAck>();
  if (command.underrun() || !takeRoom(0, room)) return;
  mRoomID = room;
  mMachineID = machine;
  mRoom = ack;
  dgJoinRoomAck();
}

void RavelClient::Recv_GameBetting(const GameBetting& opening) {
  opening.check();
  m_newest = opening.mRoundNo;
  m_openedAt = Clock::now();
  offerRound(opening.mRoundNo, 1000 * int32_t(mThemeInfo.mBetTime), {this, [this, opening] { mRound = opening; }});
}

void RavelClient::Recv_GameDrawing(GameDrawing drawn) {
  if (debugSharkKey >= 0) drawn.mResultShark = uint32_t(std::exchange(debugSharkKey, -1));
  drawn.check();
  if (seesDraw(m_newest)) mDrawing = drawn;
}

void RavelClient::Recv_RollAck(const RollAck& ack) {
  if (ack.mResult == BET_RESULT_TOTAL_BET_LIMIT || ack.mResult == BET_RESULT_SINGLE_BET_LIMIT)
    return link->leaveWith(GameErrorCode::GetMsg(GameErrorCode::BET_ERROR));
  round.m_iTotalBet = ack.mTotalBet;
  round.m_vecBetAmount.assign(kItems, 0);
  for (size_t i = 0; i < ack.mListBetID.size(); ++i)
    round.m_vecBetAmount.at(ack.mListBetID[i]) = int32_t(ack.mListBetAmount.at(i));
  if (ack.mIsFinal == 1)
    takeBetAck(m_newest, ack.mTotalBet > 0 ? BetAnswer::Taken : BetAnswer::Refused, ack.mTotalBet,
               round.m_vecBetAmount);
}

// --- to the server

void RavelClient::Send_Bet(BET_REQ_TYPE type, const betting::BetBook& book) {
  const bool isFinal = type == bet_result::Tables::BET_REQ_TYPE_FINAL;
  Numbers ids(kItems);
  std::iota(ids.begin(), ids.end(), 0);
  const auto request = commandOf(RAVEL_U2G_ROLL_REQ, int32_t(isFinal), round.m_uiRoundNo, int32_t(book.total()), ids,
                                 book.as<uint32_t>());
  if (isFinal)  // the round goes on without its answer
    link->request(request).answeredBy({RAVEL_G2U_ROLL_ACK, RAVEL_G2U_GAME_DRAWING, RAVEL_G2U_GAME_BETTING});
  else
    link->send(request);
}

void RavelClient::Send_DrawingAck() { link->send(RAVEL_U2G_FINISH_EATING, shownRound()); }

}  // namespace ravelock
