/*
 * Sends the jackpot replies of a connection to pX_JpCtrlMgr and picks the game for a mode.
 * connect() keeps the command numbers that choose() hands on at the join, so it has to come first.
 */
#include "framework/game/jackpot_games/shared_jackpot.h"

#include "framework/game/client/game_link.h"
#include "framework/game/jackpot_games/pick/join.h"

void SharedJackpot::connect(GameLink& link, const pX_JpCtrlMgr::Protocol& numbers) {
  m_numbers = numbers;
  pX_JpCtrlMgr* const manager = &pX_JpCtrlMgr::Instance();
  link.onRaw(numbers.StartAck, {manager, &pX_JpCtrlMgr::Recv_JpStartAck});
  link.onRaw(numbers.SpinAck, {manager, &pX_JpCtrlMgr::Recv_JpSpinAck});
  link.onRaw(numbers.SettleAck, {manager, &pX_JpCtrlMgr::Recv_JpSettleAck});
  link.onRaw(numbers.BroadcastAck, {manager, &pX_JpCtrlMgr::Recv_BroadcastJpAck});
}

void SharedJackpot::choose(int32_t mode) {
  pX_JpCtrlMgr& manager = pX_JpCtrlMgr::Instance();
  // The wheel's JP_GameCtrl::Instance() reads this mode back from the manager, so it is set before
  // the controller is asked for.
  manager.JpMode(mode);
  const pX_JpCtrlMgr::Protocol& n = m_numbers;
  manager.InitProtocol(n.StartReq, n.SpinReq, n.SettleReq, n.StartAck, n.SpinAck, n.SettleAck, n.BroadcastAck);
  if (mode == QMR_Join::kJpMode && convertStates) QMR_Join::Instance().cbJPConvertStates = convertStates;
  JpCtrl = manager.JpCtrl();
}

void SharedJackpot::betChanged() const {
  if (JpCtrl) JpCtrl->UpdateJpMode();
}

// Needs a join first, as JpCtrl is used unchecked. The wait holds its own Ref to the game.
Wait SharedJackpot::play() const {
  JpCtrl->JpGameStart();
  return until([game = JpCtrl] { return game->IsJpGameFinish(); });
}
