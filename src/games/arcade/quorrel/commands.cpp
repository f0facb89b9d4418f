#include <cmath>

#include "app/config/game_error_code.h"
#include "app/version.h"
#include "games/arcade/quorrel/main_game.h"

using namespace animal_ring;

void Quorrel3D_MainGame::open() {
  using Game = Quorrel3D_MainGame;
  link->admits = {this, &Game::OnCommand};
  link->on<pX08_ThemeInfo>(ANIMAL_G2U_JOIN_LOBBY_COMPLETE, {this, &Game::Recv_JoinLobbyComplete})
      .head(&CommandHead::withResult);
  link->on<uint32_t, uint32_t, uint32_t, PreviousRounds>(ANIMAL_G2U_JOIN_ROOM_ACK, {this, &Game::Recv_JoinRoomAck})
      .head([](GameLink::Command& ack) { return CommandHead{ack.ReadInt8(), {}}; })
      .refused(
          {this, [this](int32_t why) { link->leaveWith(enumName(QuorrelProtocol::EM_PLAYER_JOINROOM_ERROR(why))); }});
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
  m_rcBefRecvStu = NONE;
  m_bRecvBetAck = m_bStateErr = m_bAwaitsBetting = false;
  m_cdHnd->clear();
}

// --- the order of commands

bool Quorrel3D_MainGame::OnCommand(uint8_t type) {
  const RecvCmd before = m_rcBefRecvStu;
  const auto take = [this](RecvCmd step) { return m_rcBefRecvStu = step, true; };
  switch (type) {
    case ANIMAL_G2U_JOIN_LOBBY_COMPLETE:
      return before == NONE && take(JOIN_LOBBY_COMPLETE);
    case ANIMAL_G2U_JOIN_ROOM_ACK:
      return before == JOIN_LOBBY_COMPLETE && take(JOIN_ROOM);
    case ANIMAL_G2U_GAME_BETTING:
      if (before != JOIN_ROOM && m_iStu != GAME_STATE_SETTLE && !(before == RESULT && m_iStu == GAME_STATE_WAIT))
        return false;
      m_bRecvBetAck = false;
      return take(BETTING);
    case ANIMAL_G2U_GAME_STOP_BETTING:
      m_bRecvBetAck |= before == JOIN_ROOM;
      return before == BETTING || before == JOIN_ROOM ? take(STOP_BETTING) : _showStateErr("GAME_STOP_BETTING");
    case ANIMAL_G2U_GAME_DRAWING:
      if ((before == STOP_BETTING && m_bRecvBetAck) || data.m_bWaitNextRound || before == JOIN_ROOM)
        return take(ROTATE);
      return _showStateErr("GAME_DRAWING");
    case ANIMAL_G2U_GAME_RESULTING:
      return before == ROTATE ? take(RESULT) : before != JOIN_ROOM && _showStateErr("GAME_RESULTING");
    case ANIMAL_G2U_UPDATE_BET_STATE:
      return before == BETTING;
    case ANIMAL_G2U_BET_ACK:
      return (before == BETTING || before == STOP_BETTING) && (m_bRecvBetAck = true);
    default:
      return false;
  }
}

// Between two rounds nothing is out of order. Either way the command is dropped.
bool Quorrel3D_MainGame::_showStateErr(std::string_view commandName) {
  if (m_rcBefRecvStu == RESULT) return false;
  Send_Client_Log(text::format("*** Recv state err!({0}), pre:({1})", {commandName, enumName(m_rcBefRecvStu)}));
  if (std::exchange(m_bStateErr, true)) return false;
  TimeOutChk->Stop();
  link->leaveFor(plexaslib::GameErrorCode::DISCONNECTED_NETWORK_FAILED);
  return false;
}

bool Quorrel3D_MainGame::_chkRoundNo(uint32_t received) {
  if (received != m_uiRoundNo)
    Send_Client_Log(
        text::format("RoundNo Err! nowNo = {0}, recvNo = {1}, state = {2}", {m_uiRoundNo, received, enumName(m_iStu)}));
  return received == m_uiRoundNo;
}

void Quorrel3D_MainGame::sitOut(std::string_view report) {
  if (m_iStu == GAME_STATE_WAIT) return;
  Send_Client_Log(std::string(report) + text::number(int(m_iStu)));
  data.m_bWaitNextRound = true;
}

// --- from the server

void Quorrel3D_MainGame::Recv_JoinLobbyComplete(const pX08_ThemeInfo& theme) {
  m_ThemeSettingAck = theme;
  link->request(ANIMAL_U2G_JOIN_ROOM_REQ, int32_t(std::stoi(plexaslib::Version::COUNTER)));
}

void Quorrel3D_MainGame::Recv_JoinRoomAck(uint32_t roundNo, uint32_t, uint32_t, const PreviousRounds& before) {
  const RoomLimits& limits = m_ThemeSettingAck.limits;
  const auto m_MainMinBet = int32_t(std::nearbyint(double(limits.m_iMainMinBet) / kTenths));
  showRoundNo(roundNo);
  enterRoom(limits, BetBarBtnMgr::unitsOf(m_ThemeSettingAck.m_unitBet, m_MainMinBet, limits.m_iMoneyRatio), before);
  start(playRounds());
}

void Quorrel3D_MainGame::Recv_GameBetting(const pX08_GameBetting& opening) {
  m_RecvBetting = opening;
  if (m_bAwaitsBetting) {
    data.initNewRound();
    m_bRecvBetting = true;
    return;
  }
  data.m_bWaitNextRound = true;
  Send_Client_Log("Recv_GAME_BETTING but waitNextRound");
  Send_Bet({}, 0);
}

void Quorrel3D_MainGame::Recv_StopBetting(uint32_t roundNo) {
  if (!_chkRoundNo(roundNo)) return;
  if (m_iStu != GAME_STATE_BETTING) return sitOut("Recv_GAME_STOP_BETTING , ");
  m_bRecvStopBet = true;
}

void Quorrel3D_MainGame::Recv_Drawing(uint32_t roundNo, const PrizeInfo& prize, int8_t) {
  if (!_chkRoundNo(roundNo)) return Send_Drawing_Ack();
  if (m_iStu != GAME_STATE_BETTING) return sitOut("Recv_GAME_DRAWING, "), Send_Drawing_Ack();
  data.m_prizeInfo = prize;
  m_bRecvDrawing = true;
  if (!m_bRecvStopBet) Send_Client_Log("bet state - onRecv_GAME_DRAWING(), stu = RECV_STOP_BETTING befStu = INIT");
}

void Quorrel3D_MainGame::Recv_Resulting(uint32_t roundNo, int32_t totalWin) {
  if (!_chkRoundNo(roundNo)) return;
  data.m_iTotalWin = totalWin;
  m_bRecvResulting = true;
  if (m_iStu != GAME_STATE_PLAY) sitOut("Recv_GAME_RESULTING, "), Send_Resulting_Ack();
}

void Quorrel3D_MainGame::Recv_UpdateBetState(const BetInfo&, int32_t secondsLeft) {
  m_iUpdBetTime = secondsLeft;
  if (secondsLeft >= 0 && secondsLeft < m_cdHnd->remaining() - 1) m_cdHnd->updCDTime(secondsLeft);
}

void Quorrel3D_MainGame::Recv_BetAck(uint32_t roundNo, uint8_t code, const BetInfo& bets, int32_t total, int8_t) {
  if (_chkRoundNo(roundNo) && !data.m_bRecvBetErr && m_iStu == GAME_STATE_BETTING)
    m_stateBetting->onRecvBetAck(code, bets, total, m_cdHnd->isCDing());
}

// --- to the server

void Quorrel3D_MainGame::Send_Bet(const BetInfo& bets, int32_t total) {
  link->send(ANIMAL_U2G_BET_REQ, m_uiRoundNo, bets, total, kFinalBet);
}

void Quorrel3D_MainGame::Send_Client_Log(std::string text) {
  log::write(log::Warning, text);
  link->send(ANIMAL_U2G_CLIENT_LOG, ClientLog{std::move(text)});
}
