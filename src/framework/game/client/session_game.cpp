#include "framework/game/client/session_game.h"

#include <algorithm>

#include "app/config/game_error_code.h"
#include "app/main/game_define.h"
#include "app/top/top_view_model.h"
#include "entry/loading/loading_bar.h"
#include "entry/visit.h"
#include "net/wire/command.h"
#include "session/network/client_network.h"

using plexaslib::GameErrorCode;
using Va2::Common::Command;
using Va2::User::LeaveGameReason;

static int32_t shown(int64_t money) { return int32_t(std::clamp<int64_t>(money, INT32_MIN, INT32_MAX)); }

// Hears of one stay in the theme. What the servers still have to say of an earlier one must not reach the next, and a
// join that succeeds after the player has gone is left at once: so it goes as soon as the stay is over.
struct SessionGame::Stay final : Va2::User::IGameClientCallbacks {
  SessionGame& game;
  explicit Stay(SessionGame& g) : game(g) {}
  void OnJoined() override { game.OnJoined(); }
  void OnJoinFailed() override { game.OnJoinFailed(); }
  void OnLeft() override { game.OnLeft(); }
  void OnCommand(Command& command) override { game.OnCommand(command); }
  void OnInit(Ref<Va2::User::IUserClient>, const std::string&) override {}
  void Join(const std::string&) override {}
  void Leave() override {}
  void SendCommand(const Command&) override {}
  std::string GetGameName() override { return game.GetGameName(); }
};

SessionGame::SessionGame(int32_t id, std::string name) : m_id(id), m_name(std::move(name)), m_sGameName(m_name) {}

int32_t SessionGame::sessionMoney() {
  if (m_userClient) m_iMoney = shown(m_userClient->money());
  return m_iMoney;
}

void SessionGame::Register() {
  const std::string name = Visit::gameName();
  const int32_t id = Visit::gameID();
  const bool known = id != 0 && !name.empty();
  ClientNetwork::Instance().RegistGameClient(*this, known ? id : m_id, known ? name : m_name);
}

void SessionGame::OnReturnSelectGame() {
  if (!ClientNetwork::IsInstanceExist()) return;  // the game runs on its own
  ClientNetwork::Instance().m_bEnableReconnect = true;
  ClientNetwork::Instance().OnReturnSelectGame();
}

void SessionGame::leaveForLobby() {
  Leave();
  OnReturnSelectGame();
}

void SessionGame::forget() {
  sessionMoney();  // the scene still shows it
  m_userClient = {};
  m_gameClient.reset();
  m_stay.reset();
  m_bInited = m_bJoining = m_bJoined = m_bSendFindThemes = m_bRecvServerPacket = false;
}

void SessionGame::OnInit(Ref<Va2::User::IUserClient> userClient, const std::string& sGameName) {
  forget();
  m_bLeaveGameBySelf = false;
  m_bInited = true;
  m_userClient = userClient;
  m_sGameName = sGameName;
}

void SessionGame::OnUpdate() {
  if (!m_bInited || m_bSendFindThemes) return;
  m_bSendFindThemes = true;
  Visit::room().empty() ? m_userClient->FindThemes(m_sGameName) : Join(Visit::room());
}

void SessionGame::Join(const std::string& themeName) {
  if (!m_userClient || m_bJoining || m_bJoined) return;  // the themes may be told late, and again
  log::write(log::Info, "JoinGame: " + themeName);
  m_bJoining = true;
  Visit::sitDown(themeName);
  LoadingBar::goesOn();
  m_stay = std::make_shared<Stay>(*this);
  m_gameClient = m_userClient->CreateGameClient(*m_stay);
  m_gameClient->Join(themeName, GameSpace::GameDefine::RELEASE_VERSION);
}

void SessionGame::OnJoined() {
  m_bJoined = true;
  m_bJoining = false;
  LoadingBar::goesOn();
}

void SessionGame::OnCommand(Command& command) {
  if (!std::exchange(m_bRecvServerPacket, true)) LoadingBar::goesOn();
  if (dgOnCommand)
    dgOnCommand(command);
  else
    log::write(log::Failure, "請先設定command接收函式!!");
  log::write(log::Debug, text::format("GameClient OnCommand : {0}", {command.type()}));
}

void SessionGame::SendCommand(const Command& command) {
  if (m_gameClient) m_gameClient->SendCommand(command);
}

void SessionGame::Leave() {
  if (!m_bJoined) return forget();
  m_bLeaveGameBySelf = true;
  m_gameClient->Leave();
  if (m_dgExitThemeCB) m_dgExitThemeCB();
  forget();
}

static std::string usualFarewell(LeaveGameReason reason) {
  if (reason == LeaveGameReason::MASTER_KICK)
    return GameErrorCode::withNumber(GameErrorCode::DISCONNECTED_MASTER_KICKED, "\n");
  return GameErrorCode::GetMsg(GameErrorCode::LEAVEGAME_GAME_SERVER_SHUTDOWN) + "\n(LEAVEGAME_GAME_SERVER_SHUTDOWN)";
}

void SessionGame::OnLeft() {
  const auto reason = m_gameClient ? m_gameClient->leaveReason() : LeaveGameReason::USER_REQUEST;
  if (m_dgExitThemeCB) m_dgExitThemeCB();
  forget();
  if (m_bLeaveGameBySelf) return;
  if (reason != LeaveGameReason::MASTER_KICK) ClientNetwork::Instance().m_bEnableReconnect = false;
  TopViewModel::Tell(m_dgFarewell ? m_dgFarewell(reason) : usualFarewell(reason),
                     {this, &SessionGame::OnReturnSelectGame});
}

void SessionGame::OnMoneyChanged(int64_t money) {
  if (dgOnMoneyChange) dgOnMoneyChange(shown(money));
}

void SessionGame::OnMoneyAdded(int64_t money, int64_t addMoney) {
  OnMoneyChanged(money);
  if (dgOnMoneyAdded) dgOnMoneyAdded(shown(money), shown(addMoney));
}

void SessionGame::OnLiveMoneyAdded(int64_t money, int64_t addMoney) {
  OnMoneyAdded(money, addMoney);
  if (dgOnLiveMoneyAdded) dgOnLiveMoneyAdded(shown(money), shown(addMoney));
}
