#include "games/table/roulette/join.h"

#include "framework/game/round/bet_limits.h"
#include "games/table/roulette/rules/local_server.h"

REGISTER_COMPONENT(pX07_Join)

namespace {
using Protocol = pX07_Protocol;
}  // namespace

void pX07_Join::route() {
  link->on<pX07_RecvJoin>(Protocol::ROU_G2U_JOIN_LOBBY_COMPLETE, {this, &pX07_Join::Recv_JoinLobbyComplete})
      .head(&CommandHead::withResult);
  link->on<pX07_RecvBetState>(Protocol::ROU_G2U_UPDATE_BET_STATE, {this, [this](const pX07_RecvBetState& state) {
    takeUpdate(round.m_uiRoundNo, std::clamp(state.secondsLeft, 0, 3600) * 1000);
  }});
  link->on<pX07_RollAck>(Protocol::ROU_G2U_ROLL_ACK, {this, &pX07_Join::Recv_RollAck});
  link->on<pX07_RecvBetting>(Protocol::ROU_G2U_GAME_BETTING, {this, &pX07_Join::Recv_GameBetting});
  link->on<uint32_t>(Protocol::ROU_G2U_GAME_PREPARE_DRAWING, {this, &pX07_Join::takeStop});
  link->on<pX07_RecvDrawing>(Protocol::ROU_G2U_GAME_DRAWING, {this, &pX07_Join::Recv_GameDrawing});
  link->on<pX07_RecvResulting>(Protocol::ROU_G2U_GAME_RESULTING, {this, &pX07_Join::Recv_GameResulting});
  link->open(Protocol::kGameID, Protocol::kGameName, std::make_unique<Roulette_LocalSever>());
}

void pX07_Join::Send_Bet(BET_REQ_TYPE, const betting::BetBook& book) {
  const auto [ids, amounts] = roulette_table::BetLists<int32_t>::of(book.bets());
  link->send(Protocol::ROU_U2G_ROLL_REQ, pX07_RollReq{int32_t(book.total()), ids, amounts, 1, round.m_uiRoundNo});
}

void pX07_Join::report(const std::string& trouble) {
  log::write(log::Debug, "--- ROU_U2G_CLIENT_MSG --- " + trouble);
  link->send(Protocol::ROU_U2G_CLIENT_MSG, pX07_ClientMsg{trouble});
}

std::string_view pX07_Join::stateName() const {  // as the server's log has them
  constexpr std::string_view kNames[] = {"PREPARE", "WAIT", "BETTING", "DRAWING", "RESULTING"};
  return kNames[std::max<int>(m_iStu, 0)];
}

// --- a round

void pX07_Join::Recv_JoinLobbyComplete(const pX07_RecvJoin& join) {
  if (!m_recvOrder.takes(Order::JOIN_LOBBY_COMPLETE)) return;
  takeRoom(join.m_uiRoundNo, 0);  // each room is a server of its own
  m_ThemeSetting = join.m_ThemeSetting;
  lastBalls = join.m_vecLastBall;
  dgJoinRoomAck();
}

void pX07_Join::Recv_GameBetting(const pX07_RecvBetting& betting) {
  offerRound(betting.m_uiRoundNo, m_ThemeSetting.m_iBetTime * 1000,
             {this, [this, betting] { m_RecvBetting = betting; }});
}

void pX07_Join::Recv_RollAck(const pX07_RollAck& ack) {
  const int32_t result = ack.m_iResult;
  const std::vector<int64_t> held = roulette_table::BetLists<int32_t>{ack.m_vecBetID, ack.m_vecBetAmount}.table();
  if (result == Protocol::BET_RESULT_NOMONEY && ack.m_uiRoundNo == round.m_uiRoundNo && !round.m_bRecvBetErr)
    betting::tellRefusal(betting::Refusal::NotEnoughMoney, {});
  takeBetAck(ack.m_uiRoundNo,
             result == Protocol::BET_RESULT_SUCCESS ? BetAnswer::Taken
             : result >= Protocol::BET_RESULT_NOMONEY && result < Protocol::BET_RESULT_NO_BET
                 ? BetAnswer::Refused
                 : BetAnswer::MayBeSentAgain,
             ack.m_iTotalBet, {held.begin(), held.end()});
}

void pX07_Join::Recv_GameDrawing(const pX07_RecvDrawing& drawing) {
  if (!drawing.makesSense()) throw Error("The wheel can't show this draw");
  if (!m_recvOrder.takes(Order::DRAW, drawing.m_uiRoundNo)) return;
  ballDrawn(drawing.m_iBallNum);
  if (!_chkRoundNo(drawing.m_uiRoundNo) || !showsRound()) return;
  m_Draw = drawing;
  round.reach(betting::RoundData::Drawn);
  if (!awaitsDrawing) report("bet state - onRecv_GAME_DRAWING(), stu = WAIT befStu = RECV_STOP_BETTING");
}

void pX07_Join::Recv_GameResulting(const pX07_RecvResulting& resulting) {
  takeResult(resulting.m_uiRoundNO, std::max(resulting.m_iTotalWin, 0));
}
