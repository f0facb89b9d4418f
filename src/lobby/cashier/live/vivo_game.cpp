#include "lobby/cashier/live/vivo_game.h"

REGISTER_COMPONENT(VivoGame)
REGISTER_COMPONENT(CallWebview_Vivo)

VivoGame::VivoGame()
    : LiveGame({.logo = LiveGameLogo::Vivo,
                .lobbyFlag = 9,
                .name = "Vivo",
                .urlNode = "VivoLiveUrl",
                .merchantNode = "VivoLiveHeader",
                .timeoutNode = "VivoTimeout",
                .availabilityPath = "/vivo/player/checkPlayerIsEnableLiveGame",
                .balancePath = "/vivo/player/getPlayerBalance",
                .m_sDepositWithdrawSubUrl = "/vivo/cashier/createTransaction",
                .transferField = "TransferType",
                .transferIn = "DEPOSIT",
                .transferBack = "WITHDRAW"}) {}

Http CallWebview_Vivo::login(const LiveGame& game, const std::string& table) const {
  struct Ids {
    const char *table, *limit;  // the version list may name others
  };
  static const std::map<std::string, Ids> kTables{
      {"Roulette", {"1", "7090"}}, {"Baccarat", {"3", "7293"}}, {"BlackJack", {"16", "7305"}}};
  MerchantCall::Fields fields{{"TableId", "1"}, {"Lobby", "true"}};
  if (const auto known = kTables.find(table); known != kTables.end()) {
    fields = {{"TableId", game.setting("Vivo" + table + "_Table", known->second.table)},
              {"LimitID", game.setting("VivoLimit" + table, known->second.limit)},
              {"Lobby", "false"}};
    std::erase_if(fields, [](const auto& field) { return field.second.empty(); });
  }
  fields.insert(fields.end(), {{"GameName", table.empty() ? "all" : table}, LiveGame::player()});
  return game.send("/vivo/player/playerLogin", fields);
}

std::string CallWebview_Vivo::refusalIn(const std::string& reply) const {
  return refusal(reply, "Code",
                 {{"-10003", "id_live_exception"}, {"-10005", "id_live_request"}, {"-50701", "id_live_vivo_account"}});
}
