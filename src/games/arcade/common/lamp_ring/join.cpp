#include "games/arcade/common/lamp_ring/join.h"

#include <numeric>

#include "app/config/refusal.h"
#include "app/version.h"

REGISTER_COMPONENT(lamp_ring::Join)

namespace lamp_ring {

void Join::play(const Traits& ofGame, std::unique_ptr<LocalServer> local) {
  traits = ofGame;
  m_local = std::move(local);
}

void Join::route() {
  link->on<ThemeInfo>(G2U_JOIN_LOBBY_COMPLETE, {this, &Join::Recv_JoinLobbyComplete}).head(&CommandHead::withResult);
  link->on<RoomInfo>(G2U_JOIN_ROOM_ACK, {this, &Join::Recv_JoinRoomAck})
      .head([](GameLink::Command& ack) {
    return CommandHead{ack.ReadInt8(), {}};
  }).refused({this, [this](int32_t why) { link->leaveWith(refusalText(Protocol::EM_PLAYER_JOINROOM_ERROR(why))); }});
  link->on<uint32_t>(G2U_GAME_STOP_BETTING, {this, &Join::Recv_StopBetting});
  link->on<uint32_t, Wins>(G2U_GAME_RESULTING, {this, &Join::Recv_Resulting});
  link->on<uint32_t, Protocol::EM_BET_RESULT_TYPE, Bet>(G2U_BET_ACK, {this, &Join::Recv_BetAck});
  if (traits.tellsTime) {
    link->on<TimedBetting>(G2U_GAME_BETTING, {this, [this](const TimedBetting& opening) {
      Recv_GameBetting(opening, opening.m_iBettingTime);
    }});
    link->on<BetInfo, int32_t>(G2U_UPDATE_BET_STATE, {this, [this](const BetInfo&, int32_t secondsLeft) {
      takeUpdate(round.m_uiRoundNo, 1000 * secondsLeft);
    }});
  } else {
    link->on<GameBetting>(G2U_GAME_BETTING,
                          {this, [this](const GameBetting& opening) { Recv_GameBetting(opening, 0); }});
  }
  if (traits.hasDoors)
    link->on<Drawing<DoorPrizeInfo>>(G2U_GAME_DRAWING, {this, [this](const Drawing<DoorPrizeInfo>& drawing) {
      Recv_Drawing(drawing.as<PrizeInfo>());
    }});
  else
    link->on<Drawing<PrizeInfo>>(G2U_GAME_DRAWING, {this, &Join::Recv_Drawing});
  link->open(traits.id, traits.name, std::move(m_local));
}

void Join::noticeRound() {
  if (m_iStu == GAME_STATE_WAIT) dgNotRecvBetting();
}

// --- from the server

void Join::Recv_JoinLobbyComplete(const ThemeInfo& theme) {
  if (!m_recvOrder.takes(Order::JOIN_LOBBY_COMPLETE)) return;
  data = {};
  data.m_ThemeSetting = theme;
  link->request(U2G_JOIN_ROOM_REQ, int32_t(std::stoi(plexaslib::Version::COUNTER)));
}

void Join::Recv_JoinRoomAck(const RoomInfo& room) {
  if (!takeRoom(room.m_uiRoundNo, traits.isTimed ? std::optional(room.m_iRoomID) : std::nullopt)) return;
  static_cast<RoomInfo&>(data) = room;
  dgJoinRoomAck();
}

void Join::Recv_GameBetting(const GameBetting& opening, int32_t secondsLeft) {
  offerRound(opening.m_uiRoundNo, 1000 * secondsLeft, {this, [this, opening] {
    data.m_vecHistoryItem = opening.m_vecHistoryItem;
    data.m_vecOddsList = opening.m_vecOddsList;
    data.m_iRandomSeed = opening.m_iRandomSeed;
  }});
  if (!hasParkedRound() || !traits.isTimed) return;
  if (m_iStu == GAME_STATE_SETTLE) report("wait for next round = true, result state >> hasn't finish");
  if (!mayHoldBets()) sendBet(Amounts(kFields));
}

void Join::Recv_BetAck(uint32_t roundNo, Protocol::EM_BET_RESULT_TYPE result, const Bet& bet) {
  noticeRound();
  if (result != Protocol::BET_RESULT_SUCCESS) refused();
  const BetAnswer answer = result == Protocol::BET_RESULT_SUCCESS  ? BetAnswer::Taken
                           : result == Protocol::BET_RESULT_NO_BET ? BetAnswer::MayBeSentAgain
                                                                   : BetAnswer::Refused;
  takeBetAck(roundNo, answer, bet.m_iTotalBet, bet.m_betInfo.m_vecBetList);
}

void Join::Recv_StopBetting(uint32_t roundNo) {
  noticeRound();
  if (!follows(Order::STOP_BETTING, roundNo)) return;
  if (m_iStu == GAME_STATE_WAIT && !round.m_bWaitNextRound) {  // closed before the client had begun it: on to the draw
    report("No bet state to show Spin");
    NewRound();
  }
  closeBets();
}

void Join::Recv_Drawing(Drawing<PrizeInfo> drawing) {
  if (!drawing.m_prizeInfo.canBeShown()) throw Error("there is no such lamp");
  noticeRound();
  data.m_cBackGround = drawing.m_cBackGround;
  data.m_cBackMusic = drawing.m_cBackMusic;
  if (!seesDraw(drawing.m_uiRoundNo)) return;
  data.m_prizeInfo = drawing.m_prizeInfo;
  data.m_iRandomSeed = drawing.m_iRandomSeed;
}

void Join::Recv_Resulting(uint32_t roundNo, const Wins& wins) {
  noticeRound();
  seesResult(roundNo, wins.m_iTotalWin);
}

// --- to the server

void Join::sendBet(const Amounts& bets) {
  const int32_t total = std::accumulate(bets.begin(), bets.end(), 0);
  send(commandOf(U2G_BET_REQ, round.m_uiRoundNo, Bet{{bets}, total, kFinalBet}), G2U_GAME_DRAWING);
}

void Join::report(const std::string& trouble) {
  log::write(log::Warning, trouble);
  link->send(U2G_CLIENT_LOG, ClientLog{trouble});
}

}  // namespace lamp_ring
