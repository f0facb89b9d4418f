/*
 * Answers the wheel's requests from within the program and lets the pools grow on a timer. A spin
 * request draws the prize and remembers its type, and the settle request pays that type, so the
 * spin has to come first. Replies go through _SendCommand(), which hands them to JP_Join a moment
 * later.
 */
#include "framework/game/jackpot_games/wheel/local_server.h"

#include "framework/game/core/after_call.h"
#include "framework/game/core/cmd_sender.h"
#include "framework/game/jackpot_games/common/jackpot_game.h"
#include "net/wire/command.h"

using Va2::Common::Command;

void JP_LocalServer::OnInit() {
  if (pX_cmdSender::Instance().isLocalMode()) _loopCallSendBroadCast();
}

void JP_LocalServer::OnRecvClientCommand(Command& request) {
  if (request.type() == JP_Join::Instance().U2G_JPGAME_SPIN_REQ)
    _Send_JpSpinAck();
  else if (request.type() == JP_Join::Instance().U2G_JPGAME_SETTLE_REQ)
    _Send_JpSettleAck();
}

void JP_LocalServer::_Send_JpSpinAck() {
  // The upper bound is excluded: 18 entries give 0 to 17, each a valid index for the settle.
  m_iFinalWinJpType = Random::global().range(0, int32_t(m_vecJPReel.size()));
  Command reply(G2U_JPGAME_SPIN_ACK, int32_t{0});
  reply.WriteInt32(m_iFinalWinJpType);
  reply.WriteVector(m_vecJPReel);
  _SendCommand(&JP_Join::Recv_JpSpinAck, reply);
  log::write(log::Debug, "[LocalServer] ◇ send JP_SPIN_ACK");
}

void JP_LocalServer::_Send_JpSettleAck() {
  constexpr int32_t seeds[] = {1000, 10000, 100000, 1000000};
  const size_t type = size_t(m_iFinalWinJpType);
  Command reply(G2U_JPGAME_SETTLE_ACK, int32_t{0});
  // Pays the pool and resets it to its seed in one go: a pool at 123456 of type 2 pays that and
  // restarts at 100000. Type 4 pays the reel's 1000000.
  reply.WriteInt32(m_iFinalWinJpType < jackpot::kPools ? std::exchange(m_vecJPValue.at(type), seeds[type])
                                                       : m_vecJPReel.at(type));
  _SendCommand(&JP_Join::Recv_JpSettleAck, reply);
  log::write(log::Debug, "[LocalServer] ◇ send JP_SETTLE_ACK");
}

void JP_LocalServer::_loopCallSendBroadCast() {
  constexpr int32_t growth[] = {50, 20, 10, 5};
  for (size_t pool = 0; pool < std::size(growth); ++pool) m_vecJPValue.at(pool) += growth[pool];
  _SendCommand(&JP_Join::Recv_BroadcastJpAck, Command(G2U_BROADCAST_JP_ACK, m_vecJPValue));
  // Arms itself again after each round, so a single call from OnInit() keeps the pools growing.
  pX_AfterCall::Instance().callEx(10, {this, &JP_LocalServer::_loopCallSendBroadCast});
}

void JP_LocalServer::_SendCommand(void (JP_Join::*receive)(Command&), const Command& reply) {
  // The delay lets the requesting call return before its reply arrives, as over a real connection.
  // The lambda keeps its own copy, since `reply` is gone by then.
  pX_AfterCall::Instance().callEx(0.1f, [receive, reply] {
    Command due = reply.Clone();
    (JP_Join::Instance().*receive)(due);
  });
}
