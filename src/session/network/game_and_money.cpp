// The game that is played, and the player's money there and in the top frame.
#include "app/config/game_error_code.h"
#include "app/main/check_version.h"
#include "app/main/engine_money.h"
#include "app/main/game_app.h"
#include "app/text/localization_system.h"
#include "app/top/top_view_model.h"
#include "engine/scene/scene.h"
#include "engine/service/device.h"
#include "net/client/game_client.h"
#include "net/records/protocol.h"
#include "session/core/credit.h"
#include "session/core/guard.h"
#include "session/network/client_network.h"
#include "vyrn/http/vyrn_client.h"

using plexaslib::GameErrorCode;
using Va2::ThemeInfo;

// --- into a game and out

void ClientNetwork::RegistGameClient(Va2::User::IGameClientCallbacks& gameClient, int32_t iGameID,
                                     const std::string& sGameName) {
  m_GameClient = gameClient;
  m_iJoinedGameID = m_iJoinedThemeID = 0;  // a server that ends a game doesn't say so
  gameClient.OnInit(m_userClient.get(), sGameName);
  if (m_userClient) m_userClient->SendCommandToBase(Command(Va2::UserToBaseCommandType::USER_CHANGE_GAME_ID, iGameID));
  entersGame(iGameID);
}

void ClientNetwork::JoinGame(const std::string& sThemeName) {
  if (m_GameClient) m_GameClient->Join(sThemeName);
}

void ClientNetwork::LeaveGame() {
  const auto game = std::exchange(m_GameClient, nullptr);
  if (game) Va2::User::Detail::tell(nullptr, "Leave()", [&] { game->Leave(); });
}

void ClientNetwork::leaveWhateverIsPlayed() {
  LeaveGame();
  if (ILobby::Instance().isInPlatformGame()) ILobby::Instance().leavePlatformGame();
}

void ClientNetwork::OnReturnSelectGame() {
  using enum Va2::Types::UserDisconnectReason;
  m_GameClient = nullptr;
  if (!m_iDoReconnect && m_userClient && m_userClient->IsDisconnected()) {  // there is no lobby without a session
    const auto reason = m_userClient->disconnectReason();
    if (reason == MASTER_KICKED || reason == USER_SHUTDOWN) return OnReturnLogin();
    beginReconnection();
  }
  if (m_iDoReconnect) m_iDoReconnect = kToLobby;
  if (m_step >= GAME_TOKEN) go(LOBBY_TOKEN);
  scene::load("ExitGame");
}

void ClientNetwork::SetJoinedGameIDThemeID(Va2::Types::GameId game, Va2::Types::ThemeId theme) {
  m_iJoinedGameID = game.id;
  m_iJoinedThemeID = int32_t(theme.id);
  joinedGame(m_iJoinedGameID, m_iJoinedThemeID);
  note("[ClientNetwork] SetJoinGameInfo: GameId: {0} ThemeId: {1}", {m_iJoinedGameID, m_iJoinedThemeID});
}

// Some games have themes for other clients, too. Of these, only the listed ones are for this client.
static std::vector<ThemeInfo> themesForThisClient(const std::vector<ThemeInfo>& themes) {
  constexpr std::string_view kFamilies[] = {"PX_Skellum", "PX_Jallow_", "PX_RMSkellum", "PX_RMJallow_", "PX_Brindor2"};
  constexpr std::string_view kOurs[] = {"PX_Skellum_99",
                                        "PX_Jallow_99",
                                        "PX_RMSkellum_99",
                                        "PX_RMJallow_99",
                                        "PX_Brindor2_99",
                                        "PX_Brindor2_Normal_99",
                                        "PX_Brindor2_Anglerfish_99",
                                        "PX_Brindor2_Crab_99",
                                        "PX_Brindor2_Sarcosuchus_99",
                                        "PX_Brindor2_Kraken_99",
                                        "PX_Brindor2Plus_01",
                                        "PX_Brindor2Plus_Rookie_99",
                                        "PX_Brindor2Plus_Normal_99",
                                        "PX_Brindor2Plus_Club_99"};
  const auto isOfFamily = [&](const ThemeInfo& theme) {
    return std::ranges::any_of(kFamilies, [&](auto prefix) { return theme.themeName.starts_with(prefix); });
  };
  if (CheckVersion::b_isUseBD2PCServer || std::ranges::none_of(themes, isOfFamily)) return themes;
  std::vector<ThemeInfo> ours;
  std::ranges::copy_if(themes, std::back_inserter(ours),
                       [&](const ThemeInfo& theme) { return std::ranges::count(kOurs, theme.themeName) > 0; });
  return ours;
}

void ClientNetwork::OnFoundThemes(const std::vector<ThemeInfo>& found, const std::string& gameName) {
  const std::vector<ThemeInfo> themes = themesForThisClient(found);
  std::string names;
  for (const ThemeInfo& theme : themes) names += " " + theme.themeName;
  note(" IUserClientCallbacks::OnFoundThemes{0}", {names});
  if (!m_GameClient || gameName != m_GameClient->GetGameName()) return;  // the player has left the game that asked
  if (themes.empty()) {
    preLoginFailed = true;
    tellAndReturnToLobby(GameErrorCode::GetMsg(GameErrorCode::JOINGAME_THEME_NOT_ACTIVE));
    if (m_GameClient) m_GameClient->OnJoinFailed();  // an older box may have led away
  } else if (themes.size() == 1) {
    JoinGame(themes[0].themeName);
  } else {
    ILobby::Instance().chooseTheme(themes, m_GameClient->GetGameName());
  }
}

// The game itself says nothing, and the loading screen would wait for it.
void ClientNetwork::onJoinRefused(Va2::UserJoinGameResult result) {
  if (!m_GameClient) return;  // the player has left it meanwhile
  const bool hasReason = result != Va2::UserJoinGameResult::UNDEF;
  tellAndReturnToLobby(GameErrorCode::GetMsg(hasReason ? 300 + uint32_t(result) : GameErrorCode::JOINGAME_UNDEFINED));
}

// --- money

void ClientNetwork::OnMoneyChanged(int64_t money) {
  if (const auto engine = scene::one<EngineMoney>()) {
    if (engine->IsClientMoneyMode())
      engine->OnServerMoneyChanged(money);
    else
      engine->OnMoneyChanged(money);
  }
  if (m_GameClient) m_GameClient->OnMoneyChanged(money);
  creditChanged();
}

void ClientNetwork::OnMoneyAdded(int64_t money, int64_t addMoney) {
  m_userClient->credit().added += addMoney;
  bool isTold = false;
  depositPageOpen(isTold);
  moneyAdded(money, addMoney);
  if (const auto engine = scene::one<EngineMoney>(); engine && !isTold) engine->OnMoneyAdded(money, addMoney);
  if (m_GameClient) m_GameClient->OnMoneyAdded(money, addMoney);
  gameHeardOfMoney();
  creditChanged();
}

void ClientNetwork::OnLiveMoneyAdded(int64_t money, int64_t addMoney) {
  m_userClient->credit().added += addMoney;
  if (const auto engine = scene::one<EngineMoney>()) engine->OnLiveMoneyAdded(money, addMoney);
  if (m_GameClient) m_GameClient->OnLiveMoneyAdded(money, addMoney);
  creditChanged();
}

void ClientNetwork::OnTransferMoney(int64_t finalMoney, int64_t addMoney, int32_t transferMoneyType) {
  note("OnTransferMoney  type:{0} add:{1} final:{2}", {transferMoneyType, addMoney, finalMoney});
  if (m_dgOnTransferMoney) m_dgOnTransferMoney(finalMoney, addMoney, transferMoneyType);
  const bool isForGames = transferMoneyType == 100 || transferMoneyType == 101 || transferMoneyType == 110 ||
                          std::ranges::count(m_TransferMoneyTypeList, transferMoneyType) > 0;
  if (isForGames && m_userClient) m_userClient->credit().added += addMoney;
  if (m_GameClient)
    isForGames ? m_GameClient->OnMoneyAdded(finalMoney, addMoney) : m_GameClient->OnMoneyChanged(finalMoney);
  creditChanged();
}

void ClientNetwork::AddTransferMoneyType(int32_t type) {
  if (!std::ranges::count(m_TransferMoneyTypeList, type)) m_TransferMoneyTypeList.push_back(type);
}

void ClientNetwork::doubtCredit() {
  if (_Instance && _Instance->m_userClient) _Instance->m_userClient->credit().doubt();
}

void ClientNetwork::askForBalance(uint32_t moment) {
  constexpr float kPatience = 10;
  if (!m_vyrnLobbyClient || m_vyrnLobbyClient->NetworkStatus() != 0) return;
  const auto read = [&credit = m_userClient->credit(), moment](const Vyrn::VyrnReply& reply) {
    if (reply.status != Vyrn::ResultStatus::Ok || !reply.vyrnData.has("Asset")) return;
    credit.answered(moment, reply.vyrnData["Asset"].whole());
  };
  m_vyrnLobbyClient->SendCmd("Lobby", "GET_ASSET", {}, {m_userClient.get(), read}, "", kPatience);
}

void ClientNetwork::OnDWCancel(bool isDeposit, int32_t score, const std::string& requestTime) {
  std::string text = LocalizationSystem::GetLocalizedValue(isDeposit ? "id_deposit_cancel" : "id_withdraw_cancel");
  size_t from = 0;
  for (const std::string& value : {text::number(score), requestTime}) {
    const size_t at = text.find("%s", from);
    if (at == text.npos) break;
    text.replace(at, 2, value);
    from = at + value.size();
  }
  TopViewModel::Tell(text);
}

// --- and what else there is

void ClientNetwork::OnReplyWebPage(const std::string& url, Va2::WebPageKind) {
  host::browse(url.find("aspx") == url.npos ? url : url + "?");
}

void ClientNetwork::OnOtherCmd(Va2::BaseToUserCommandType protocol, const std::string& args) {
  if (const auto engine = scene::one<EngineMoney>()) engine->OnOtherCmd(uint8_t(protocol), args);
}
