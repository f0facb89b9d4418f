#include "games/arcade/common/lamp_ring/join.h"

#include "app/config/game_error_code.h"
#include "app/config/refusal.h"
#include "app/version.h"

REGISTER_COMPONENT(lamp_ring::Join)

namespace lamp_ring {

void Join::open(const Traits& ofGame, std::unique_ptr<LocalServer> local) {
  traits = ofGame;
  reset(Protocol::GAME_STATE_PREPARE);
  link->rules.head = &CommandHead::none;
  link->on<ThemeInfo>(G2U_JOIN_LOBBY_COMPLETE, {this, &Join::Recv_JoinLobbyComplete}).head(&CommandHead::withResult);
  link->on<RoomInfo>(G2U_JOIN_ROOM_ACK, {this, &Join::Recv_JoinRoomAck})
      .head([](GameLink::Command& ack) { return CommandHead{ack.ReadInt8(), {}}; })
      .refused({this, [this](int32_t why) { link->leaveWith(refusalText(Protocol::EM_PLAYER_JOINROOM_ERROR(why))); }});
  link->on<uint32_t>(G2U_GAME_STOP_BETTING, {this, &Join::Recv_StopBetting});
  link->on<uint32_t, Wins>(G2U_GAME_RESULTING, {this, &Join::Recv_Resulting});
  link->on<uint32_t, Protocol::EM_BET_RESULT_TYPE, Bet>(G2U_BET_ACK, {this, &Join::Recv_BetAck});
  if (traits.tellsTime) {
    link->on<TimedBetting>(G2U_GAME_BETTING, {this, &Join::Recv_GameBetting});
    link->on<BetInfo, int32_t>(G2U_UPDATE_BET_STATE, {this, [this](const BetInfo&, int32_t secondsLeft) {
                                                        if (!takesBets()) return;
                                                        data.m_iUpdBetTime = secondsLeft;
                                                        cbTimeUpd();
                                                      }});
  } else {
    link->on<GameBetting>(G2U_GAME_BETTING, {this, &Join::Recv_GameBetting});
  }
  if (traits.hasDoors)
    link->on<Drawing<DoorPrizeInfo>>(G2U_GAME_DRAWING, {this, [this](const Drawing<DoorPrizeInfo>& drawing) {
                                                          checkDrawing(drawing.as<PrizeInfo>());
                                                        }});
  else
    link->on<Drawing<PrizeInfo>>(G2U_GAME_DRAWING, {this, &Join::checkDrawing});
  link->open(traits.id, traits.name, std::move(local));
}

void Join::reset(Protocol::EM_GAME_STATE stu) {
  m_iStu = stu;
  m_recvOrder = {};
  m_bAwaitsOpening = false;
}

betting::RoundGuard::Standing Join::standing() const {
  return {data.m_uiRoundNo, enumName(m_iStu),
          m_iStu == Protocol::GAME_STATE_BETTING || m_iStu == Protocol::GAME_STATE_PLAY};
}

void Join::noticeRound() {
  if (m_iStu == Protocol::GAME_STATE_WAIT) dgNotRecvBetting();
}

// --- from the server

void Join::Recv_JoinLobbyComplete(const ThemeInfo& theme) {
  if (!m_recvOrder.takes(Order::JOIN_LOBBY_COMPLETE)) return;
  data = {};
  data.m_ThemeSetting = theme;
  link->request(U2G_JOIN_ROOM_REQ, int32_t(std::stoi(plexaslib::Version::COUNTER)));
}

void Join::Recv_JoinRoomAck(const RoomInfo& room) {
  if (!m_recvOrder.takes(Order::JOIN_ROOM, room.m_uiRoundNo)) return;
  static_cast<RoomInfo&>(data) = room;
  dgJoinRoomAck();
}

bool Join::takesPart() const { return m_iStu == Protocol::GAME_STATE_WAIT || m_bAwaitsOpening; }

bool Join::showsRound() const { return data.m_bRecvBetting || standing().isInRound; }

void Join::Recv_GameBetting(const GameBetting& opening) {
  if (!opens(opening.m_uiRoundNo)) return;
  data.m_RecvBetting = opening;
  if (takesPart()) return data.initNewRound();
  data.m_bWaitNextRound = true;
  if (m_iStu == Protocol::GAME_STATE_SETTLE)
    Send_Client_Log("wait for next round = true, result state >> hasn't finish");
  Send_Client_Log("Recv_GAME_BETTING but waitNextRound");
  if (!mayHoldBets()) Send_Bet(Amounts(kFields), 0);
}

void Join::Recv_BetAck(uint32_t roundNo, Protocol::EM_BET_RESULT_TYPE result, const Bet& bet) {
  noticeRound();
  if (_chkRoundNo(roundNo) && !data.m_bRecvBetErr) takeBetAck(result, bet);
}

void Join::takeBetAck(Protocol::EM_BET_RESULT_TYPE result, const Bet& bet) {
  data.m_bet = bet;
  if (result != Protocol::BET_RESULT_SUCCESS && result != Protocol::BET_RESULT_NO_BET) {
    data.m_bFinalBetErr = true;
    data.m_bRecvBetErr |= result != Protocol::BET_RESULT_NO_RECIEVE_BET;
  }
  dgBetAck(result);
}

void Join::Recv_StopBetting(uint32_t roundNo) {
  noticeRound();
  if (!follows(Order::STOP_BETTING, roundNo) || data.m_bWaitNextRound) return;
  if (m_iStu == Protocol::GAME_STATE_WAIT) {  // closed before the client had begun it: on to the draw
    Send_Client_Log("No bet state to show Spin");
    data.initNewRound();
  }
  data.m_bRecvStopBet = true;
}

void Join::checkDrawing(const Drawing<PrizeInfo>& drawing) {
  if (drawing.m_prizeInfo.canBeShown()) return Recv_Drawing(drawing);
  dgStateErr();
  link->leaveWith(GameLink::errorText(plexaslib::GameErrorCode::SERVER_RESPONSE_DATA_ERROR));
}

void Join::store(const Drawing<PrizeInfo>& drawing) {
  data.m_prizeInfo = drawing.m_prizeInfo;
  data.m_iRandomSeed = drawing.m_iRandomSeed;
  data.m_cBackGround = drawing.m_cBackGround;
  data.m_cBackMusic = drawing.m_cBackMusic;
}

void Join::Recv_Drawing(Drawing<PrizeInfo> drawing) {
  noticeRound();
  if (!follows(Order::DRAW, drawing.m_uiRoundNo) || !showsRound()) {
    data.m_cBackGround = drawing.m_cBackGround;
    data.m_cBackMusic = drawing.m_cBackMusic;
    return Send_Drawing_Ack();
  }
  store(drawing);
  if (!std::exchange(data.m_bRecvStopBet, true))
    Send_Client_Log("bet state - onRecv_GAME_DRAWING(), stu = RECV_STOP_BETTING befStu = INIT");
}

void Join::Recv_Resulting(uint32_t roundNo, const Wins& wins) {
  noticeRound();
  if (!follows(Order::RESULT, roundNo)) return;
  if (!showsRound()) return Send_Resulting_Ack();
  data.m_wins = wins;
  data.m_bRecvResulting = true;
}

// --- to the server

void Join::Send_Bet(const Amounts& bets, int32_t iTotalBet) {
  send(commandOf(U2G_BET_REQ, data.m_uiRoundNo, Bet{{bets}, iTotalBet, kFinalBet}), G2U_GAME_DRAWING);
}

void Join::Send_Client_Log(std::string text) {
  log::write(log::Warning, text);
  link->send(U2G_CLIENT_LOG, ClientLog{std::move(text)});
}

}  // namespace lamp_ring
