#include "lobby/minigames/poker/game_data.h"

#include <algorithm>

#include "entry/download/lobby_ab_loader.h"
#include "framework/game/core/command_type.h"
#include "lobby/minigames/window.h"

REGISTER_COMPONENT(MGPoker_Launcher)

static constexpr auto kPokerService = Va2::Types::ServiceType::PX_MINIGAME_MINIPOKER_SERVICE;

namespace MGPoker {

using MiniGame::take;

[[maybe_unused]] static const bool followsList =
    MiniGame::followVersionList("ShowMiniPokerNew", MGPoker_GameData::m_ShowNewIcon);

static bool failed(std::string_view handler, int32_t result) {
  if (result != 0) log::write(log::Warning, text::format("█ {0} -- result failed {1}", {handler, result}));
  return result != 0;
}

// --- requests

int64_t MGPoker_GameData::money() const { return localServer ? localServer->m_iLocalMoney : MiniGame::money(); }

void MGPoker_GameData::sendCommand(const Command& command) const {
  if (!localServer) return MiniGame::send(kPokerService, command);
  Command request = command.Clone();
  localServer->receive(request);
}

void MGPoker_GameData::request(Command command) {
  sendCommand(m_sendData.emplace(std::move(command)));
  m_patience.await();
}

void MGPoker_GameData::Send_MainSpinReq(int32_t bet) {
  m_iTotalBet = bet;
  request(commandOf(MGPOKER_U2G_MAIN_GAME_SPIN_REQ, m_iCommandCnt, bet));
}

void MGPoker_GameData::Send_MainSettleReq() { request(commandOf(MGPOKER_U2G_MAIN_GAME_SETTLE_REQ, m_iCommandCnt)); }

void MGPoker_GameData::Send_WinnerListReq() const {
  sendCommand(commandOf(MGPOKER_G2U_WINNER_LIST_REQ, m_iCommandCnt));
}

void MGPoker_GameData::Send_CheatKeyReq(int32_t key) const { sendCommand(commandOf(MGPOKER_U2G_CHEAT_REQ, key)); }

void MGPoker_GameData::resend() {
  if (!m_sendData) return;
  if (m_patience.isOver()) return Reset();
  if (m_patience.asksAgain()) sendCommand(*m_sendData);
}

// --- replies

void MGPoker_GameData::OnCommand(Command& command) {
  switch (command.type()) {
    case MGPOKER_G2U_JOIN_LOBBY_COMPLETE:
      return Recv_JoinLobbyComplete(command);
    case MGPOKER_G2U_GAME_CLOSE_BY_SERVER:
      return cbGameClose();
    case MGPOKER_G2U_MAIN_GAME_SPIN_ACK:
      return Recv_MainSpinAck(command);
    case MGPOKER_G2U_MAIN_GAME_SETTLE_ACK:
      return Recv_MainSettleAck(command);
    case MGPOKER_G2U_BROADCAST_JP_ACK:
      m_iJPReal = take<std::vector<int32_t>>(command).at(0);
      return cbJPBroadcast();
    case MGPOKER_G2U_WINNER_LIST_ACK:
      m_vecWinnerList = take<std::vector<MGPoker_WinnerInfo>>(command);
      return cbBigPrizeAck();
    case MGPOKER_G2U_CHEAT_ACK:
      failed("Recv_CheatKeyAck", take<int32_t>(command));
      return;
    default:
      return;
  }
}

void MGPoker_GameData::Recv_JoinLobbyComplete(Command& command) {
  if (failed("Recv_JoinLobbyComplete", take<int32_t>(command))) return;
  const auto join = take<JoinComplete>(command);
  m_iJPReal = join.m_ThemeSetting.m_iJPValue.at(0);
  static_cast<JoinComplete&>(*this) = join;
  m_iTotalWin = m_RecoverData.m_iTotalWin;
  m_vecReelMatrix = m_RecoverData.m_vecMainResult;
  m_iCommandCnt = m_iIniCommandCnt;
  cbJoinLobbyComplete();
}

bool MGPoker_GameData::CheckRetryCnt(int32_t counter) {
  if (counter != m_iCommandCnt) return false;
  const int64_t after = int64_t(counter) + 1, next = m_iResetCommandCnt == 0 ? after : after % m_iResetCommandCnt;
  m_iCommandCnt = next == 0 ? m_iIniCommandCnt : int32_t(next);
  Reset();
  return true;
}

void MGPoker_GameData::Recv_MainSpinAck(Command& command) {
  const auto [result, counter] = take<std::array<int32_t, 2>>(command);
  const MainSpinAck ack = result == 0 ? take<MainSpinAck>(command) : MainSpinAck{};
  if (!CheckRetryCnt(counter) || failed("Recv_MainSpinAck", result)) return;
  const std::vector<int32_t>& odds = m_ThemeSetting.m_vecOdds;
  if (ack.m_iHitJP != 1 && !odds.empty() && int64_t(m_iTotalBet) * std::ranges::max(odds) < ack.m_iTotalWin)
    return implausible();
  static_cast<MainSpinAck&>(*this) = ack;
  cbMainSpinAck();
}

void MGPoker_GameData::Recv_MainSettleAck(Command& command) {
  if (failed("Recv_MainSettleAck", take<int32_t>(command))) return;
  [[maybe_unused]] const auto [counter, state] = take<std::array<int32_t, 2>>(command);
  if (CheckRetryCnt(counter)) cbMainSettleAck();
}

int32_t MGPoker_GameData::jackpotAt(int32_t betLevel, int32_t pool) const {
  const std::vector<int32_t>& shares = m_ThemeSetting.m_vecJPPercent;
  return size_t(betLevel) < shares.size() ? int32_t(int64_t(pool) * shares[size_t(betLevel)] / kWholeShare) : pool;
}

}  // namespace MGPoker

MGPoker_Launcher::MGPoker_Launcher() : PX_MiniGameLauncher(kPokerService) {}

void MGPoker_Launcher::onCommand(Command& command) {
  auto& data = MGPoker::MGPoker_GameData::Instance();
  data.cbJoinLobbyComplete.set({this, &MGPoker_Launcher::SetupPrefab});
  data.OnCommand(command);
}

void MGPoker_Launcher::loadTemplates(LobbyABLoader& loader, Callback<void(const Templates&)> loaded) {
  loader.LoadMiniPoker(loaded);
}
