#include "games/arcade/common/lamp_ring/join.h"

#include "app/config/game_error_code.h"
#include "app/version.h"
#include "games/arcade/common/lamp_ring/rules/recv_order.h"

REGISTER_COMPONENT(lamp_ring::Join)

namespace lamp_ring {

Join::Join() : RoundGuard(orderOf(Traits::Guard::Strict)) {}

void Join::open(const Traits& ofGame, std::unique_ptr<LocalServer> local) {
  traits = ofGame;
  reset(Protocol::GAME_STATE_PREPARE);
  link->rules.head = &CommandHead::none;
  link->admits = {this, &Join::OnCommand};
  link->on<ThemeInfo>(G2U_JOIN_LOBBY_COMPLETE, {this, &Join::Recv_JoinLobbyComplete}).head(&CommandHead::withResult);
  link->on<RoomInfo>(G2U_JOIN_ROOM_ACK, {this, &Join::Recv_JoinRoomAck})
      .head([](GameLink::Command& ack) { return CommandHead{ack.ReadInt8(), {}}; })
      .refused({this, [this](int32_t why) { link->leaveWith(enumName(Protocol::EM_PLAYER_JOINROOM_ERROR(why))); }});
  link->on<uint32_t>(G2U_GAME_STOP_BETTING, {this, &Join::Recv_StopBetting});
  link->on<uint32_t, Wins>(G2U_GAME_RESULTING, {this, &Join::Recv_Resulting});
  link->on<uint32_t, Protocol::EM_BET_RESULT_TYPE, Bet>(G2U_BET_ACK, {this, &Join::Recv_BetAck});
  if (traits.tellsTime) {
    link->on<TimedBetting>(G2U_GAME_BETTING, {this, &Join::Recv_GameBetting});
    link->on<BetInfo, int32_t>(G2U_UPDATE_BET_STATE, {this, [this](const BetInfo&, int32_t secondsLeft) {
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
  m_recvOrder = orderOf(traits.guard);
  restart();
  m_bAwaitsOpening = false;
}

betting::RoundGuard::Standing Join::standing() const {
  return standingAt(data.m_uiRoundNo, m_iStu, Protocol::GAME_STATE_WAIT, Protocol::GAME_STATE_SETTLE);
}

bool Join::OnCommand(uint8_t type) { return traits.guard == Traits::Guard::None || RoundGuard::OnCommand(type); }

void Join::leaveBroken() {
  dgStateErr();
  link->leaveFor(plexaslib::GameErrorCode::DISCONNECTED_NETWORK_FAILED);
}

void Join::noticeRound() {
  if (m_iStu == Protocol::GAME_STATE_WAIT) dgNotRecvBetting();
}

// --- from the server

void Join::Recv_JoinLobbyComplete(const ThemeInfo& theme) {
  data.m_prizeInfo = std::exchange(data, {}).m_prizeInfo;  // a draw that is on show goes on with it
  data.m_ThemeSetting = theme;
  link->request(U2G_JOIN_ROOM_REQ, int32_t(std::stoi(plexaslib::Version::COUNTER)));
}

void Join::Recv_JoinRoomAck(const RoomInfo& room) {
  static_cast<RoomInfo&>(data) = room;
  dgJoinRoomAck();
}

bool Join::takesPart() const { return m_iStu == Protocol::GAME_STATE_WAIT || m_bAwaitsOpening; }

void Join::Recv_GameBetting(const GameBetting& opening) {
  data.m_RecvBetting = opening;
  if (takesPart())
    data.initNewRound();
  else
    data.m_bWaitNextRound = true;
  dgBetting();
  if (!data.m_bWaitNextRound) return;
  Send_Client_Log("Recv_GAME_BETTING but waitNextRound");
  Send_Bet(Amounts(kFields), 0);
}

void Join::Recv_BetAck(uint32_t roundNo, Protocol::EM_BET_RESULT_TYPE result, const Bet& bet) {
  noticeRound();
  if (traits.staleBetAck == Traits::StaleBetAck::Dropped && !_chkRoundNo(roundNo)) return;
  if (data.m_bRecvBetErr) return;
  if (traits.staleBetAck == Traits::StaleBetAck::Reported) _chkRoundNo(roundNo);
  takeBetAck(result, bet);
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
  if (!_chkRoundNo(roundNo)) return;
  if (m_iStu == Protocol::GAME_STATE_BETTING) return dgStopBetting();
  if (m_iStu != Protocol::GAME_STATE_WAIT) return sitOut("Recv_GAME_STOP_BETTING , ");
  if (data.m_bWaitNextRound) return;
  Send_Client_Log("No bet state to show Spin");
  dgBetting();
  dgSkipToDrawing();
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
  if (!_chkRoundNo(drawing.m_uiRoundNo)) {
    data.m_cBackGround = drawing.m_cBackGround;
    data.m_cBackMusic = drawing.m_cBackMusic;
    return Send_Drawing_Ack();
  }
  store(drawing);
  const bool waits = m_iStu == Protocol::GAME_STATE_WAIT;
  if (m_iStu == Protocol::GAME_STATE_BETTING || (waits && !data.m_bWaitNextRound)) return dgDrawing();
  if (!waits) sitOut("Recv_GAME_DRAWING, ");
  Send_Drawing_Ack();
}

void Join::Recv_Resulting(uint32_t roundNo, const Wins& wins) {
  noticeRound();
  if (!_chkRoundNo(roundNo)) return;
  data.m_wins = wins;
  if (m_iStu == Protocol::GAME_STATE_PLAY) return dgResulting();
  if (m_iStu == Protocol::GAME_STATE_BETTING) dgResulting();
  if (m_iStu != Protocol::GAME_STATE_WAIT) sitOut("Recv_GAME_RESULTING, ");
  Send_Resulting_Ack();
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
