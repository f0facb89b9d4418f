#include <cmath>

#include "app/config/game_error_code.h"
#include "app/config/refusal.h"
#include "app/version.h"
#include "games/arcade/quorrel/main_game.h"

using namespace animal_ring;

void Quorrel3D_MainGame::open() {
  using Game = Quorrel3D_MainGame;
  TimeOutChk->expired.add({this, &Game::Send_Client_Log});
  link->on<pX08_ThemeInfo>(ANIMAL_G2U_JOIN_LOBBY_COMPLETE, {this, &Game::Recv_JoinLobbyComplete})
      .head(&CommandHead::withResult);
  link->on<uint32_t, uint32_t, uint32_t, PreviousRounds>(ANIMAL_G2U_JOIN_ROOM_ACK, {this, &Game::Recv_JoinRoomAck})
      .head([](GameLink::Command& ack) { return CommandHead{ack.ReadInt8(), {}}; })
      .refused({this,
                [this](int32_t why) { link->leaveWith(refusalText(QuorrelProtocol::EM_PLAYER_JOINROOM_ERROR(why))); }});
  link->on<pX08_GameBetting>(ANIMAL_G2U_GAME_BETTING, {this, &Game::Recv_GameBetting});
  link->on<uint32_t>(ANIMAL_G2U_GAME_STOP_BETTING, {this, &Game::Recv_StopBetting});
  link->on<uint32_t, PrizeInfo, int8_t>(ANIMAL_G2U_GAME_DRAWING, {this, &Game::Recv_Drawing});
  link->on<uint32_t, int32_t>(ANIMAL_G2U_GAME_RESULTING, {this, &Game::Recv_Resulting});
  link->on<BetInfo, int32_t>(ANIMAL_G2U_UPDATE_BET_STATE, {this, &Game::Recv_UpdateBetState});
  link->on<uint32_t, uint8_t, BetInfo, int32_t, int8_t>(ANIMAL_G2U_BET_ACK, {this, &Game::Recv_BetAck});
  m_stateBetting->sent.set({this, &Game::Send_Bet});
  m_stateBetting->heldBack.set({this, [this](int64_t total) {
                                  Send_Client_Log("server drawing， not send bet = " +
                                                  text::number(double(total) / kTenths));
                                }});
  cheatKeys->chosen.set({this, [this](int32_t key) { link->send(ANIMAL_U2G_CHEAT_REQ, int8_t(key)); }});
  link->open(3806, "PX_Quorrel",
             offlineServer({{ANIMAL_U2G_JOIN_ROOM_REQ, "ANIMAL_U2G_JOIN_ROOM_REQ"},
                            {ANIMAL_U2G_GAME_DRAWING_ACK, "ANIMAL_U2G_GAME_DRAWING_ACK"},
                            {ANIMAL_U2G_GAME_RESULTING_ACK, "ANIMAL_U2G_GAME_RESULTING_ACK"},
                            {ANIMAL_U2G_BET_REQ, "ANIMAL_U2G_BET_REQ"}}));
}

void Quorrel3D_MainGame::forget() {
  m_recvOrder = {};
  m_bAwaitsBetting = false;
  m_cdHnd->clear();
}

// --- from the server

void Quorrel3D_MainGame::Recv_JoinLobbyComplete(const pX08_ThemeInfo& theme) {
  if (!m_recvOrder.takes(Order::JOIN_LOBBY_COMPLETE)) return;
  m_ThemeSettingAck = theme;
  link->request(ANIMAL_U2G_JOIN_ROOM_REQ, int32_t(std::stoi(plexaslib::Version::COUNTER)));
}

void Quorrel3D_MainGame::Recv_JoinRoomAck(uint32_t roundNo, uint32_t, uint32_t, const PreviousRounds& before) {
  if (!m_recvOrder.takes(Order::JOIN_ROOM, roundNo)) return;
  const RoomLimits& limits = m_ThemeSettingAck.limits;
  const auto m_MainMinBet = int32_t(std::nearbyint(double(limits.m_iMainMinBet) / kTenths));
  m_uiRoundNo = roundNo;
  m_bRecvBetting = false;
  showRoundNo();
  enterRoom(limits, BetBarBtnMgr::unitsOf(m_ThemeSettingAck.m_unitBet, m_MainMinBet, limits.m_iMoneyRatio), before);
  start(playRounds());
}

void Quorrel3D_MainGame::Recv_GameBetting(const pX08_GameBetting& opening) {
  if (!opens(opening.m_uiRoundNo)) return;
  m_RecvBetting = opening;
  m_iUpdBetTime = -1;
  if (m_bAwaitsBetting) return joinRound();
  Send_Client_Log("Recv_GAME_BETTING but waitNextRound");
  Send_Bet({}, 0);
}

void Quorrel3D_MainGame::joinRound() {
  data.initNewRound();
  m_uiRoundNo = m_RecvBetting.m_uiRoundNo;
  m_bAwaitsBetting = m_bRecvStopBet = m_bRecvDrawing = m_bRecvResulting = false;
  m_bRecvBetting = true;
}

void Quorrel3D_MainGame::Recv_StopBetting(uint32_t roundNo) { m_bRecvStopBet |= follows(Order::STOP_BETTING, roundNo); }

void Quorrel3D_MainGame::Recv_Drawing(uint32_t roundNo, const PrizeInfo& prize, int8_t) {
  if (!follows(Order::DRAW, roundNo) || !showsRound()) return Send_Drawing_Ack();
  data.m_prizeInfo = prize;
  m_bRecvDrawing = true;
  m_stateBetting->takesNoMore();
  if (!std::exchange(m_bRecvStopBet, true))
    Send_Client_Log("bet state - onRecv_GAME_DRAWING(), stu = RECV_STOP_BETTING befStu = INIT");
}

void Quorrel3D_MainGame::Recv_Resulting(uint32_t roundNo, int32_t totalWin) {
  if (!follows(Order::RESULT, roundNo)) return;
  if (!showsRound()) return Send_Resulting_Ack();
  data.m_iTotalWin = totalWin;
  m_bRecvResulting = true;
}

void Quorrel3D_MainGame::Recv_UpdateBetState(const BetInfo&, int32_t secondsLeft) {
  if (!takesBets()) return;
  m_iUpdBetTime = secondsLeft;
  if (secondsLeft >= 0 && secondsLeft < m_cdHnd->remaining() - 1) m_cdHnd->updCDTime(secondsLeft);
}

void Quorrel3D_MainGame::Recv_BetAck(uint32_t roundNo, uint8_t code, const BetInfo& bets, int32_t total, int8_t) {
  if (!_chkRoundNo(roundNo) || data.m_bRecvBetErr || !standing().isInRound) return;
  m_stateBetting->onRecvBetAck(code, bets, total, !m_bRecvStopBet && m_cdHnd->isCDing());
  if (m_iStu == GAME_STATE_PLAY && !data.m_bFinalBetErr) m_betBarMgr->unShowBetResultMsg();
}

// --- to the server

void Quorrel3D_MainGame::Send_Bet(const BetInfo& bets, int32_t total) {
  if (total > 0 || !mayHoldBets()) link->send(ANIMAL_U2G_BET_REQ, m_uiRoundNo, bets, total, kFinalBet);
}

void Quorrel3D_MainGame::Send_Client_Log(std::string text) {
  log::write(log::Warning, text);
  link->send(ANIMAL_U2G_CLIENT_LOG, ClientLog{std::move(text)});
}
