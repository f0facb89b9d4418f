/*
 * Sends the wheel's two requests and unpacks the replies into JP_GameData, from where the
 * controller reads them. Each receiver reads the whole message, checks it, stores it and only then
 * calls its handler.
 */
#include "framework/game/jackpot_games/wheel/join.h"

#include "framework/game/core/cmd_sender.h"
#include "framework/game/jackpot_games/common/jackpot_game.h"
#include "framework/game/jackpot_games/wheel/local_server.h"
#include "net/wire/command.h"

using Va2::Common::Command;

void JP_Join::sendCommand(int32_t type, std::string_view name) {
  jackpot::trace(name);
  Command request(type);
  if (pX_cmdSender::Instance().isLocalMode())
    JP_LocalServer::Instance().OnRecvClientCommand(request);
  else
    pX_cmdSender::Instance().SendToServerCommand(request);
}

void JP_Join::Recv_JpSpinAck(Command& reply) {
  // The first number is a status: anything but 0 is a refusal, which leaves the stored data alone
  // and the controller waiting.
  if (reply.ReadInt32() != 0) return;
  const int32_t type = reply.ReadInt32();
  const std::vector<int32_t> reel = reply.ReadVector<int32_t>();
  // With a reel of 18 entries, types 0 to 17 pass. With an empty one the pools still do, as they
  // need no entry in the reel.
  if (reply.underrun() || type < 0 || type >= std::max(jackpot::kPools, int32_t(reel.size()))) return;
  JP_GameData::Instance().m_iFinalWinJPType = type;
  JP_GameData::Instance().m_vecJPReel = reel;
  if (cbJpSpinAck) cbJpSpinAck();
  jackpot::trace(text::format("JP_SPIN_ACK: type {0}, wheel {1}", {type, jackpot::listed(reel)}));
}

void JP_Join::Recv_JpSettleAck(Command& reply) {
  if (reply.ReadInt32() != 0) return;
  const int32_t win = reply.ReadInt32();
  if (reply.underrun()) return;
  JP_GameData::Instance().m_iFinalJPWin = win;
  if (cbJpSettleAck) cbJpSettleAck();
  jackpot::trace(text::format("JP_SETTLE_ACK: win {0}", {win}));
}

void JP_Join::Recv_BroadcastJpAck(Command& news) {
  // Unlike the two acks, a broadcast carries no status in front of its values.
  const std::vector<int32_t> values = news.ReadVector<int32_t>();
  if (news.underrun()) return;
  JP_GameData::Instance().m_vecJPValue = values;
  if (cbBroadcastJpAck) cbBroadcastJpAck();
}
