/*
 * Sends the pick game's requests and turns the server's replies into QMR_GameData. A reply handler
 * reads and checks first, stores next and runs its callback after that, so a listener finds the
 * new state in place. The server's status passes through cbJPConvertStates on its way, and the
 * game data holds only the converted one.
 */
#include "framework/game/jackpot_games/pick/join.h"

#include "framework/game/core/cmd_sender.h"
#include "framework/game/jackpot_games/common/jackpot_game.h"
#include "net/wire/command.h"

using Va2::Common::Command;

namespace quenmar {

// FIELDS gives the order in which the values travel, so a change there has to match what the
// server sends.
struct StartAck {
  int32_t result = 0, status = 0, picksLeft = 0, target = 0;
  std::vector<int32_t> pools;
  int32_t level = 0;
  FIELDS(result, status, picksLeft, target, pools, level)
};

struct SpinAck {
  int32_t result = 0, status = 0, picksLeft = 0, score = 0, collected = 0, level = 0;
  std::vector<int32_t> board;
  int32_t winType = 0, win = 0;
  std::vector<int32_t> pools;
  FIELDS(result, status, picksLeft, score, collected, level, board, winType, win, pools)
};

// Levels count from 0, so 3 is the last and 4 is refused.
static bool isLevel(int32_t level) { return level >= 0 && level < QMR_GameData::kLevels; }

}  // namespace quenmar

void QMR_Join::Send_JpStartReq() {
  jackpot::trace("JP_START_REQ");
  // The number is read at each sending, so a slot can put its own in place of the default.
  pX_cmdSender::Instance().SendToServerCommand(Command(U2G_JPGAME_START_REQ));
}

void QMR_Join::Send_JpSpinReq(int32_t iSelectLocation) {
  jackpot::trace(text::format("JP_SPIN_REQ: location {0}", {iSelectLocation}));
  pX_cmdSender::Instance().SendToServerCommand(Command(U2G_JPGAME_SPIN_REQ, iSelectLocation));
}

void QMR_Join::Send_JpSettleReq() {
  jackpot::trace("JP_SETTLE_REQ");
  pX_cmdSender::Instance().SendToServerCommand(Command(U2G_JPGAME_SETTLE_REQ));
}

void QMR_Join::Recv_JpStartAck(Command& reply) {
  const auto ack = reply.ReadObject<quenmar::StartAck>();
  // Nothing is stored before these checks have passed, so a bad reply leaves the last state whole
  // and runs no callback, as if no answer had come.
  if (ack.result != 0 || reply.underrun() || !quenmar::isLevel(ack.level)) return;
  QMR_GameData& data = QMR_GameData::Instance();
  data.m_iNextStatus = cbJPConvertStates(ack.status);
  data.m_iCurLvRemainingJPTimes = ack.picksLeft;
  data.m_iJPTargetScores = ack.target;
  data.m_vecJPValueList = ack.pools;
  data.m_iCurJPLevel = ack.level;
  if (cbJpStartAck) cbJpStartAck();
  jackpot::trace(text::format("JP_START_ACK: status {0}, picks {1}, target {2}, pools {3}, level {4}",
                              {data.m_iNextStatus, ack.picksLeft, ack.target, jackpot::listed(ack.pools), ack.level}));
}

void QMR_Join::Recv_JpSpinAck(Command& reply) {
  const auto ack = reply.ReadObject<quenmar::SpinAck>();
  // A type of -1 means that no pool is won and passes; from kPools on it names none.
  if (ack.result != 0 || reply.underrun() || ack.winType < -1 || ack.winType >= jackpot::kPools) return;
  QMR_GameData& data = QMR_GameData::Instance();
  data.m_iNextStatus = cbJPConvertStates(ack.status);
  data.m_iCurLvRemainingJPTimes = ack.picksLeft;
  data.m_iThisJPScores = ack.score;
  data.m_iCurLvAccumulateJPScores = ack.collected;
  data.m_iCurJPLevel = ack.level;
  data.m_vecCurLvJPScoresMap = ack.board;
  data.m_iFinalWinJPType = ack.winType;
  data.m_iFinalJPWin = ack.win;
  // The pools as they stand now; the start reply fills m_vecJPValueList instead, so the two lists
  // can differ during a level.
  data.m_vecJPValues = ack.pools;
  if (cbJpSpinAck) cbJpSpinAck();
  jackpot::trace(
      text::format("JP_SPIN_ACK: status {0} ({1}), picks {2}, score {3}, collected {4}, level {5}, board {6}, type "
                   "{7}, win {8}, pools {9}",
                   {data.m_iNextStatus, ack.status, ack.picksLeft, ack.score, ack.collected, ack.level,
                    jackpot::listed(ack.board), ack.winType, ack.win, jackpot::listed(ack.pools)}));
}

void QMR_Join::Recv_JpSettleAck(Command& reply) {
  // A refusal is left before its status is read.
  if (reply.ReadInt32() != 0) return;
  const int32_t status = reply.ReadInt32();
  if (reply.underrun()) return;
  QMR_GameData::Instance().m_iNextStatus = cbJPConvertStates(status);
  if (cbJpSettleAck) cbJpSettleAck();
  jackpot::trace(text::format("JP_SETTLE_ACK: status {0} ({1})", {QMR_GameData::Instance().m_iNextStatus, status}));
}

void QMR_Join::Recv_BroadcastJpAck(Command& news) {
  // This news has no result in front, so being cut short is the one ground for dropping it.
  const std::vector<int32_t> pools = news.ReadVector<int32_t>();
  if (news.underrun()) return;
  QMR_GameData::Instance().m_vecJPValues = pools;
  if (cbBroadcastJpAck) cbBroadcastJpAck();
}
