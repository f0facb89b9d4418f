#include "games/arcade/quorrel/join.h"

#include <cmath>
#include <numeric>

#include "app/config/refusal.h"
#include "app/version.h"

REGISTER_COMPONENT(Quorrel3D_Join)

using namespace animal_ring;

void Quorrel3D_Join::route() {
  using Self = Quorrel3D_Join;
  link->on<pX08_ThemeInfo>(ANIMAL_G2U_JOIN_LOBBY_COMPLETE, {this, &Self::Recv_JoinLobbyComplete})
      .head(&CommandHead::withResult);
  link->on<uint32_t, uint32_t, uint32_t, PreviousRounds>(ANIMAL_G2U_JOIN_ROOM_ACK, {this, &Self::Recv_JoinRoomAck})
      .head([](GameLink::Command& ack) {
    return CommandHead{ack.ReadInt8(), {}};
  }).refused({this, [this](int32_t why) {
    link->leaveWith(refusalText(QuorrelProtocol::EM_PLAYER_JOINROOM_ERROR(why)));
  }});
  link->on<pX08_GameBetting>(ANIMAL_G2U_GAME_BETTING, {this, &Self::Recv_GameBetting});
  link->on<uint32_t>(ANIMAL_G2U_GAME_STOP_BETTING, {this, &Self::takeStop});
  link->on<uint32_t, PrizeInfo, int8_t>(ANIMAL_G2U_GAME_DRAWING, {this, &Self::Recv_Drawing});
  link->on<uint32_t, int32_t>(ANIMAL_G2U_GAME_RESULTING, {this, &Self::Recv_Resulting});
  link->on<BetInfo, int32_t>(ANIMAL_G2U_UPDATE_BET_STATE, {this, [this](const BetInfo&, int32_t secondsLeft) {
    takeUpdate(round.m_uiRoundNo, 1000 * secondsLeft);
  }});
  link->on<uint32_t, uint8_t, BetInfo, int32_t, int8_t>(ANIMAL_G2U_BET_ACK, {this, &Self::Recv_BetAck});
  join(3806, "PX_Quorrel",
       {{ANIMAL_U2G_JOIN_ROOM_REQ, "ANIMAL_U2G_JOIN_ROOM_REQ"},
        {ANIMAL_U2G_GAME_DRAWING_ACK, "ANIMAL_U2G_GAME_DRAWING_ACK"},
        {ANIMAL_U2G_GAME_RESULTING_ACK, "ANIMAL_U2G_GAME_RESULTING_ACK"},
        {ANIMAL_U2G_BET_REQ, "ANIMAL_U2G_BET_REQ"}});
}

// --- from the server

void Quorrel3D_Join::Recv_JoinLobbyComplete(const pX08_ThemeInfo& theme) {
  if (!m_recvOrder.takes(Order::JOIN_LOBBY_COMPLETE)) return;
  m_ThemeSettingAck = theme;
  m_iBetTime = theme.m_iBetTime;
  link->request(ANIMAL_U2G_JOIN_ROOM_REQ, int32_t(std::stoi(plexaslib::Version::COUNTER)));
}

void Quorrel3D_Join::Recv_JoinRoomAck(uint32_t roundNo, uint32_t room, uint32_t, const PreviousRounds& before) {
  if (!takeRoom(roundNo, room)) return;
  const RoomLimits& limits = m_ThemeSettingAck.limits;
  enterRoom(limits, m_ThemeSettingAck.m_unitBet, int32_t(std::nearbyint(double(limits.m_iMainMinBet) / kTenths)),
            before, before.m_preTurnListColor);
}

void Quorrel3D_Join::Recv_GameBetting(const pX08_GameBetting& opening) {
  offerRound(opening.m_uiRoundNo, 0, {this, [this, opening] {
    m_lastHisoryItem = opening.m_lastHisoryItem;
    data.m_preTurnListColor = opening.m_preTurnListColor;
    data.odds = opening.odds;
  }});
  if (hasParkedRound()) sendBet(std::vector<int64_t>(kBets));
}

void Quorrel3D_Join::Recv_Drawing(uint32_t roundNo, const PrizeInfo& prize, int8_t) {
  if (seesDraw(roundNo)) data.m_prizeInfo = prize;
}

void Quorrel3D_Join::Recv_Resulting(uint32_t roundNo, int32_t totalWin) {
  if (seesResult(roundNo, totalWin)) data.m_iTotalWin = totalWin;
}

void Quorrel3D_Join::Recv_BetAck(uint32_t roundNo, uint8_t code, const BetInfo& bets, int32_t total, int8_t) {
  const BetAnswer answer = code == BET_RESULT_SUCCESS  ? BetAnswer::Taken
                           : code == BET_RESULT_NO_BET ? BetAnswer::MayBeSentAgain
                                                       : BetAnswer::Refused;
  const std::vector<int64_t> held = bets.all();
  takeBetAck(roundNo, answer, total, {held.begin(), held.end()});
}

// --- to the server

void Quorrel3D_Join::sendBet(const std::vector<int64_t>& bets) {
  const auto total = int32_t(std::accumulate(bets.begin(), bets.end(), int64_t(0)));
  if (total > 0 || !mayHoldBets())
    link->send(ANIMAL_U2G_BET_REQ, round.m_uiRoundNo, BetInfo::of(bets), total, kFinalBet);
}

void Quorrel3D_Join::report(const std::string& trouble) {
  log::write(log::Warning, trouble);
  link->send(ANIMAL_U2G_CLIENT_LOG, ClientLog{trouble});
}
