/*
 * Fits the provider EV into the shared live casino: the constructor supplies its paths and field
 * names, and LiveGame does the opening and the transfers. Two kinds of login go out through
 * EVGame::login, one for the page the player opens and one, in GetEVLobby, that only fetches the
 * lobby address. The web view turns replies into page addresses or refusal texts, and after a
 * login it sends the wallet in.
 */
#include "lobby/cashier/live/ev_game.h"

REGISTER_COMPONENT(EVGame)
REGISTER_COMPONENT(CallWebview_Ev)

namespace {

struct EvTable {
  const char *lobbyCategory, *id;  // the version list may name another id
};

const std::map<std::string, EvTable> kEvTables{
    {"Roulette", {"roulette", "vctlz20yfnmp1ylr"}},    {"SpeedRoulette", {"roulette", "lkcbrbdckjxajdol"}},
    {"Casino", {"holdem", "HoldemTable00001"}},        {"BlackJack", {"blackjack", "bghflgi59db7d7r2"}},
    {"Baccarat", {"baccarat", "leqhceumaq6qfoug"}},    {"BaccaratSqueeze", {"baccarat", "zixzea8nrf1675oh"}},
    {"MoneyWheel", {"moneywheel", "MOWDream00000001"}}};

}  // namespace

EVGame::EVGame()
    : LiveGame({.logo = LiveGameLogo::Ev,
                .lobbyFlag = 8,
                .name = "EV",
                .urlNode = "EvLiveUrl",
                .merchantNode = "EvLiveHeader",
                .timeoutNode = "EVTimeout",
                .availabilityPath = "/Live/entity/config",
                .balancePath = "/EV/cashier/balance",
                .m_sDepositWithdrawSubUrl = "/EV/cashier/create",
                .transferField = "Action",
                .transferIn = "ECR",
                .transferBack = "EDB"}) {}

void EVGame::InitDataFromXml() {
  m_sCurrency = setting("EVCurrency", m_sCurrency);
  // The values already held serve as fallbacks. LiveGame::Init calls this before its first
  // transfer, which therefore goes to the configured path.
  m_provider.m_sDepositWithdrawSubUrl = setting("EVDepositWithdrawSubUrl", m_provider.m_sDepositWithdrawSubUrl);
  LiveGame::InitDataFromXml();
}

void EVGame::Open(const std::string& tableName) {
  // LiveGame::Open makes the same test, but too late for this method: a second tap during loading
  // would already have sent another lobby login.
  if (m_loadingBg->active()) return;
  const bool isTable = kEvTables.contains(tableName);
  if (!tableName.empty()) getLobby(isTable ? kEvTables.at(tableName).lobbyCategory : "roulette");
  LiveGame::Open(isTable ? tableName : "");
}

Http EVGame::login(const std::string& category, const std::string& tableId) const {
  MerchantCall::Fields fields{
      {"BrandId", "1"}, {"BrandSkin", "1"}, {"Currency", m_sCurrency}, {"GameCategory", category}};
  // GameTableId is left out for a lobby login; otherwise it stands between GameCategory and Ip,
  // where the live casino test looks for it.
  if (!tableId.empty()) fields.emplace_back("GameTableId", tableId);
  fields.insert(fields.end(), {{"Ip", "127.0.0.1"}, {"Language", "en"}, {"Mobile", "true"}, player()});
  return send("/EV/player/login", fields);
}

void EVGame::getLobby(const std::string& category) { start(GetEVLobby(category)); }

// The category is taken by value because the routine can outlive the caller's string, such as the
// temporary made for getLobby's default argument.
Routine EVGame::GetEVLobby(std::string category) {
  const Http request = login(category, "");
  co_await request;
  const std::string url = request.status() == 200 ? object().get<CallWebview_Ev>()->pageIn(request.body()) : "";
  if (url.empty())
    log::write(log::Debug, "Can't get EvLobby");
  else if (m_view->isVisited())
    m_view->LobbyUrl = url;
}

Http CallWebview_Ev::login(const LiveGame& game, const std::string& table) const {
  const auto& ev = static_cast<const EVGame&>(game);
  if (table.empty()) return ev.login("roulette", "");
  // BaccaratSqueeze logs in under the category Baccarat and differs by its table id. A table that
  // is not a key of kEvTables would throw here, which is why EVGame::Open replaces unknown names
  // with an empty one.
  return ev.login(table == "BaccaratSqueeze" ? "Baccarat" : table,
                  game.setting("Ev_" + table + "_Table", kEvTables.at(table).id));
}

std::string CallWebview_Ev::refusalIn(const std::string& reply) const {
  return refusal(reply, "code",
                 {{"-90001", "id_live_ev_later"},
                  {"-90002", "id_live_ev_closed"},
                  {"-90003", "id_live_exception"},
                  {"-90005", "id_live_request"},
                  {"-90800", "id_live_ev_agent"},
                  {"-50701", "id_live_ev_account"},
                  {"-90806", "id_live_promotion"}});
}

void CallWebview_Ev::onLoggedIn(LiveGame& game, const std::string& table) {
  game.Create(false);
  if (LobbyUrl.empty() || table.empty()) static_cast<EVGame&>(game).getLobby();
}
