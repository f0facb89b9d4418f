#include "games/arcade/ravelock/board/ravel_client.h"

#include <numeric>

#include "app/config/game_error_code.h"
#include "framework/game/client/game_link.h"

REGISTER_COMPONENT(ravelock::RavelClient)

namespace ravelock {

using plexaslib::GameErrorCode;

void RavelClient::open() {
  link->rules.head = &CommandHead::none;
  link->on<ThemeInfo>(RAVEL_G2U_JOIN_LOBBY_COMPLETE, {this,
                                                      [this](const ThemeInfo& theme) {
                                                        mThemeInfo = theme;
                                                        mThemeInfo.AdjustVecMinMaxBet();
                                                        log::write(log::Debug,
                                                                   "mThemeInfo:" + mThemeInfo.GetInfoString());
                                                        joinedLobby();
                                                      }})
      .head(&CommandHead::withResult)
      .refused({this, [this](int32_t) { link->leaveFor(GameErrorCode::SERVER_RESPONSE_ERROR); }});
  link->onRaw(RAVEL_G2U_JOIN_ROOM_ACK, {this, &RavelClient::Recv_JoinRoomAck});
  link->on<BetState>(RAVEL_G2U_UPDATE_BET_STATE, {this, [this](const BetState& bets) { dgUpdateBet(bets); }});
  link->on<RollAck>(RAVEL_G2U_ROLL_ACK, {this, &RavelClient::Recv_RollAck});
  link->on<GameBetting>(RAVEL_G2U_GAME_BETTING, {this, [this](const GameBetting& round) {
                                                   round.check();
                                                   mRound = round;
                                                   dgGameBetting();
                                                 }});
  link->on<>(RAVEL_G2U_GAME_PREPARE_DRAWING, {this, [this] { dgGamePrepareDrawing(); }});
  link->on<GameDrawing>(RAVEL_G2U_GAME_DRAWING, {this, [this](const GameDrawing& drawing) {
                                                   GameDrawing drawn = drawing;
                                                   if (debugSharkKey >= 0)
                                                     drawn.mResultShark = uint32_t(std::exchange(debugSharkKey, -1));
                                                   drawn.check();
                                                   mDrawing = drawn;
                                                   dgGameDrawing();
                                                 }});
  link->on<GameResult>(RAVEL_G2U_GAME_RESULTING, {this, [this](const GameResult& result) {
                                                    mResult = result;
                                                    dgGameResulting();
                                                  }});
  link->open(3703, "PX_Ravelock");
}

void RavelClient::Send_JoinRoomReq() {
  constexpr bool kAnyRoom = true;
  link->request(RAVEL_U2G_JOIN_ROOM_REQ, kAnyRoom, uint32_t(0));
}

void RavelClient::Send_RollReq(bool isFinalBet, int32_t totalBet, const Numbers& amounts) {
  Numbers ids(amounts.size());
  std::iota(ids.begin(), ids.end(), 0);
  const auto request = commandOf(RAVEL_U2G_ROLL_REQ, int32_t(isFinalBet), mRound.mRoundNo, totalBet, ids, amounts);
  if (isFinalBet)  // the round goes on without its answer
    link->request(request).answeredBy({RAVEL_G2U_ROLL_ACK, RAVEL_G2U_GAME_DRAWING, RAVEL_G2U_GAME_BETTING});
  else
    link->send(request);
}

void RavelClient::Send_FinishEatingReq() { link->send(RAVEL_U2G_FINISH_EATING, mRound.mRoundNo); }

void RavelClient::Recv_JoinRoomAck(Va2::Common::Command& command) {
  command.ReadObject<bool>();
  const auto room = command.ReadObject<uint32_t>(), machine = command.ReadObject<uint32_t>();
  const int32_t result = command.ReadInt32();
  constexpr int32_t kRefusals[] = {
      GameErrorCode::ERRORID_THIS_ROOM_ID_IS_INVALID, GameErrorCode::ERRORID_THIS_ROOM_IS_FULL,
      GameErrorCode::ERRORID_PLAYER_ALREADY_IN_ROOM, GameErrorCode::ERRORID_ALL_ROOMS_ARE_FULL};
  if (result >= 1 && result <= 4) return link->leaveWith(GameErrorCode::GetMsg(uint32_t(kRefusals[result - 1])));
  const auto ack = command.ReadObject<JoinRoomAck>();
  if (command.underrun()) return;
  mRoomID = room;
  mMachineID = machine;
  mRoom = ack;
  joinedRoom();
}

void RavelClient::Recv_RollAck(const RollAck& ack) {
  if (ack.mResult == BET_RESULT_TOTAL_BET_LIMIT || ack.mResult == BET_RESULT_SINGLE_BET_LIMIT)
    return link->leaveWith(GameErrorCode::GetMsg(GameErrorCode::BET_ERROR));
  mTotalBet = ack.mTotalBet;
  if (ack.mIsFinal == 1) dgFinalRollAck();
}

}  // namespace ravelock
