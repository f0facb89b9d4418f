/*
 * Runs what the live casino providers share: whether a provider is offered, opening its page, and
 * moving the wallet there and back. Each login runs Init, which loads the settings, fetches back
 * money left with the provider and then asks whether it is open. Every move of the wallet goes
 * through Create, which records the wanted direction in m_wantsBack, and a single transfer routine
 * carries it out. The web view tells whether the player is inside, and money that arrives
 * meanwhile is sent after them.
 */
#include "lobby/cashier/live/live_game.h"

#include "app/sound/sound_manager.h"
#include "app/text/localization_system.h"
#include "app/top/top_view_model.h"
#include "entry/catalogue/lobby_game_def.h"
#include "lobby/bars/lobby_event_manager.h"
#include "lobby/bars/lobby_top_bar.h"
#include "lobby/cashier/live/live_game_handler.h"
#include "lobby/cashier/live/live_webview.h"
#include "lobby/icons/game_icon_controller.h"
#include "lobby/menu/menu_list_manager.h"
#include "lobby/menu/version_list.h"
#include "net/transport/line.h"
#include "session/network/client_network.h"

void LiveGame::onCreate() {
  LobbyEventManager::Instance().LobbyEventInit.add({this, &LiveGame::OnLogin});
  LiveGameHandler& hub = LiveGameHandler::Instance();
  hub.m_OnReturnLoginCB.add({this, &LiveGame::OnReturnLogin});
  hub.m_OnConnectedCB.add({this, &LiveGame::OnConnected});
  hub.m_OnMoneyAddedCB.add({this, &LiveGame::OnMoneyAdded});
  GameIconController::opensLiveCasino.add({this, &LiveGame::onIcon});
  MenuListManager::offersLiveCasino.add({this, &LiveGame::tellIfOffered});
}

// A missing node gives the fallback, so callers can pass their present value to keep it.
std::string LiveGame::setting(const std::string& node, const std::string& otherwise) const {
  const Xml found = Icon_xml.find("/PXGameConfig/" + node);
  return found ? found.text() : otherwise;
}

MerchantCall::Fields::value_type LiveGame::player() {
  const auto& user = ClientNetwork::Instance().m_userClient;
  return {"PlayerAccount", user ? user->userName() : ""};
}

Http LiveGame::send(const std::string& path, const MerchantCall::Fields& fields) const {
  const MerchantCall::Terms terms{.merchant = setting(m_provider.merchantNode, "")};
  return MerchantCall(baseUrl() + path, fields, terms).request();
}

// --- the session

void LiveGame::OnLogin() {
  // Stops an Init left from an earlier login, so that two of them do not run side by side.
  m_init.stop();
  m_init = start(Init());
}

Routine LiveGame::Init() {
  // A login under way has brought no list of games yet, and there the operator says who may see this casino.
  co_await until([] { return Lobby_TopBar::Instance() && LobbyGameDef::Instance().IsInitGameList(); });
  // The list is kept in Icon_xml, so later logins skip the reading.
  if (!Icon_xml) co_await readVersionList({this, [this](const Xml& list) { Icon_xml = list; }});
  if (baseUrl().empty()) co_return;
  InitDataFromXml();
  // Comes after InitDataFromXml, which may change the transfer path. A player who is already in
  // the web view keeps the wallet there.
  if (!m_view->isVisited()) Create(true);
  co_await LiveProvider();
}

void LiveGame::InitDataFromXml() {
  // A missing or unreadable number leaves m_iTimeout as it was.
  if (int64_t secs = 0; text::parse(setting(m_provider.timeoutNode, ""), secs)) m_iTimeout = int32_t(secs);
}

Routine LiveGame::LiveProvider() {
  const Http request = send(m_provider.availabilityPath, {player()});
  co_await request;
  if (request.status() != 200) {  // the icons stay as they are until another provider has answered
    m_isOffered = false;
    GameIconController::liveCasinos.erase(m_provider.logo);
    co_return;
  }
  try {
    const std::string status = availabilityIn(Json::parse(request.body()))["Status"].write();
    const std::string& flags = LobbyGameDef::Instance().sForLobbyList;
    // The length is tested before the flag is read. EV has flag 8, so the list needs at least nine
    // characters and a '1' as the ninth, along with status 0 or 2.
    offer(flags.size() > m_provider.lobbyFlag && flags[m_provider.lobbyFlag] == '1' &&
          (status == "0" || status == "2"));
  } catch (const Error&) {
    log::write(log::Warning, m_provider.name + " has not said whether it is open");
  }
}

void LiveGame::offer(bool is) {
  m_isOffered = is;
  if (is)
    GameIconController::liveCasinos.insert(m_provider.logo);
  else
    GameIconController::liveCasinos.erase(m_provider.logo);
  GameIconController::SetupLiveGameIcon();
}

// What is still with the provider comes back at the player's next login.
void LiveGame::OnReturnLogin() {
  stopAll();
  // With the routines stopped nobody would carry out this wish, and it must not linger into the
  // next login.
  m_wantsBack.reset();
  m_view->abandon();
  if (!baseUrl().empty()) offer(false);
}

void LiveGame::OnConnected() {
  if (m_view->isInside()) plexaslib::SoundManager::Instance().SetPause(true);
}

void LiveGame::OnMoneyAdded() {
  if (m_view->isInside()) Create(false);
}

// --- in and out

void LiveGame::onIcon(LiveGameLogo logo) {
  if (logo == m_provider.logo) Open("");
}

void LiveGame::Open(const std::string& tableName) {
  if (m_loadingBg->active()) return;
  m_loadingBg->setActive(true);
  m_view->GameStart(*this, tableName);
}

void LiveGame::close() { Create(true); }

// A newer wish overwrites one not yet taken up, and a running transfer finds it on its next round.
// Requests in and out therefore follow one another and do not cross.
void LiveGame::Create(bool back) {
  if (baseUrl().empty()) return;
  m_wantsBack = back;
  if (!m_transfer.running()) m_transfer = start(transfer());
}

Routine LiveGame::transfer() {
  constexpr int kTries = 3;
  constexpr double kPatienceIn = 8, kPatienceBack = 5;  // the way back may be repeated: it names no amount
  for (int failures = 0; m_wantsBack;) {
    while (*m_wantsBack && m_view->isVisited()) co_await frame();  // not from under a player who has come again
    // The wish is taken out here, after the wait, so a change made meanwhile counts. Whatever
    // stands in m_wantsBack once the answer is in must then be newer.
    const bool back = *std::exchange(m_wantsBack, std::nullopt);
    const Http request =
        send(m_provider.m_sDepositWithdrawSubUrl,
             {player(), {m_provider.transferField, back ? m_provider.transferBack : m_provider.transferIn}});
    co_await answerWithin(back ? kPatienceBack : kPatienceIn, request);
    // Asked for after each attempt, even a failed one; the routine does not wait for it, and the
    // answer is only logged.
    start(Balance());
    if (request.status() == 200) {
      failures = 0;
      if (const auto user = ClientNetwork::Instance().m_userClient)
        log::write(log::Debug, text::format("After money transfer ,Money: {0}", {user->money()}));
      continue;
    }
    log::write(log::Warning,
               text::format("A transfer of {0} has failed: status {1}", {m_provider.name, request.status()}));
    // A failed transfer in is not repeated, and a failed transfer back gives way to a newer wish.
    // Without a newer wish, continue ends the loop.
    if (!back || m_wantsBack) continue;
    // The first failure waits 2 seconds and tries again; the second waits 4 and then for the line;
    // the third tells the player and gives up. A success in between sets the count back to 0.
    if (++failures == kTries) {
      TopViewModel::Tell(text::format(LocalizationSystem::GetLocalizedValue("id_live_balance"), {m_provider.name}));
      co_return;
    }
    m_wantsBack = true;
    co_await realSeconds(2 * failures);
    if (failures < kTries - 1) continue;
    const double since = Clock::now();  // the last try is for a line that lives
    co_await until([since] { return !Line::isSilent(Clock::now() - since); });
  }
}

Routine LiveGame::Balance() {
  const Http request = send(m_provider.balancePath, {player()});
  co_await request;
  log::write(log::Debug, text::format("Balance at {0}: status {1}", {m_provider.name, request.status()}));
}
