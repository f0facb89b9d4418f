#include "games/table/roulette/join.h"

#include "framework/game/round/bet_limits.h"
#include "games/table/roulette/rules/local_server.h"

REGISTER_COMPONENT(pX07_Join)

namespace {
using Protocol = pX07_Protocol;
}  // namespace

void pX07_Join::open() {
  link->rules.head = &CommandHead::none;
  link->on<pX07_RecvJoin>(Protocol::ROU_G2U_JOIN_LOBBY_COMPLETE, {this, &pX07_Join::Recv_JoinLobbyComplete})
      .head(&CommandHead::withResult);
  link->on<pX07_RecvBetState>(Protocol::ROU_G2U_UPDATE_BET_STATE, {this, [this](const pX07_RecvBetState& state) {
                                                                     if (takesBets()) cbTimeUpd(state.secondsLeft);
                                                                   }});
  link->on<pX07_RollAck>(Protocol::ROU_G2U_ROLL_ACK, {this, &pX07_Join::Recv_RollAck});
  link->on<pX07_RecvBetting>(Protocol::ROU_G2U_GAME_BETTING, {this, &pX07_Join::Recv_GameBetting});
  link->on<uint32_t>(Protocol::ROU_G2U_GAME_PREPARE_DRAWING, {this, [this](uint32_t roundNo) {
                                                                // The countdown alone closes the table.
                                                                follows(Order::STOP_BETTING, roundNo);
                                                              }});
  link->on<pX07_RecvDrawing>(Protocol::ROU_G2U_GAME_DRAWING, {this, &pX07_Join::Recv_GameDrawing});
  link->on<pX07_RecvResulting>(Protocol::ROU_G2U_GAME_RESULTING, {this, &pX07_Join::Recv_GameResulting});
  link->open(Protocol::kGameID, Protocol::kGameName, std::make_unique<Roulette_LocalSever>());
}

void pX07_Join::reset() {
  stu = Protocol::PREPARE;
  m_recvOrder = {};
  awaitsBetting = awaitsDrawing = false;
  data = {};
}

void pX07_Join::Send_Bet(const std::vector<int64_t>& table, int64_t total) {
  const auto [ids, amounts] = roulette_table::BetLists<int32_t>::of(table);
  link->send(Protocol::ROU_U2G_ROLL_REQ, pX07_RollReq{int32_t(total), ids, amounts, 1, data.m_uiRoundNo});
}

void pX07_Join::Send_Client_Log(const std::string& sz) {
  log::write(log::Debug, "--- ROU_U2G_CLIENT_MSG --- " + sz);
  link->send(Protocol::ROU_U2G_CLIENT_MSG, pX07_ClientMsg{sz});
}

// --- a round

void pX07_Join::Recv_JoinLobbyComplete(const pX07_RecvJoin& join) {
  if (!m_recvOrder.takes(Order::JOIN_LOBBY_COMPLETE)) return;
  m_recvOrder.takes(Order::JOIN_ROOM, join.m_uiRoundNo);
  m_ThemeSetting = join.m_ThemeSetting;
  data.m_uiRoundNo = join.m_uiRoundNo;
  cbJoinLobbyComplete(join.m_vecLastBall);
}

void pX07_Join::Recv_GameBetting(const pX07_RecvBetting& betting) {
  if (!opens(betting.m_uiRoundNo)) return;
  data.m_RecvBetting = betting;
  if (stu == Protocol::WAIT || awaitsBetting) {
    data.initNewRound();
    data.m_bRecvBetting = true;
  } else {
    Send_Client_Log("Recv_GAME_BETTING but waitNextRound");
  }
}

// It may come when the wheel turns, and counts all the same.
void pX07_Join::Recv_RollAck(const pX07_RollAck& ack) {
  if (!_chkRoundNo(ack.m_uiRoundNo) || data.m_bRecvBetErr) return;
  data.m_RollAck = ack;
  const bool isTaken = ack.m_iResult == Protocol::BET_RESULT_SUCCESS;
  if (!isTaken) {
    data.m_bFinalBetErr = true;
    data.m_bRecvBetErr = ack.m_iResult >= Protocol::BET_RESULT_NOMONEY && ack.m_iResult < Protocol::BET_RESULT_NO_BET;
  }
  if (ack.m_iResult == Protocol::BET_RESULT_NOMONEY) betting::tellRefusal(betting::Refusal::NotEnoughMoney, {});
  if (standing().isInRound) cbBetAck(isTaken);
}

void pX07_Join::Recv_GameDrawing(const pX07_RecvDrawing& drawing) {
  if (!drawing.makesSense()) throw Error("The wheel can't show this draw");
  if (!m_recvOrder.takes(Order::DRAW, drawing.m_uiRoundNo)) return;
  ballDrawn(drawing.m_iBallNum);
  if (!_chkRoundNo(drawing.m_uiRoundNo) || !showsRound()) return;
  data.m_Draw = drawing;
  data.m_bRecvDrawing = true;
  cbDrawing();
}

void pX07_Join::Recv_GameResulting(const pX07_RecvResulting& resulting) {
  if (!follows(Order::RESULT, resulting.m_uiRoundNO) || !showsRound()) return;
  data.m_iTotalWin = std::max(resulting.m_iTotalWin, 0);
  data.m_bRecvResulting = true;
}
