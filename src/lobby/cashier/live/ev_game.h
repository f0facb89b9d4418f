#pragma once

#include "lobby/cashier/live/live_game.h"
#include "lobby/cashier/live/live_webview.h"

// The provider EV. The client moves the wallet there once the login has succeeded, and gets the address of EV's lobby,
// for the way back from a table, by a login of its own.
class EVGame : public LiveGame {
 public:
  EVGame();
  void Open(const std::string& tableName) override;  // "Roulette", "Baccarat" and so on; any other: the lobby
  void getLobby(const std::string& category = "roulette");
  Http login(const std::string& category, const std::string& tableId) const;
  METHODS(Open)

 protected:
  void InitDataFromXml() override;
  Json availabilityIn(const Json& reply) const override { return reply["data"].at(0); }

 private:
  Routine GetEVLobby(std::string category);
  std::string m_sCurrency = "CNY";
};

class CallWebview_Ev : public LiveWebview {
 public:
  std::string pageIn(const std::string& reply) const override { return linkIn(reply, "data", "entry"); }

 protected:
  Http login(const LiveGame&, const std::string& table) const override;
  std::string refusalIn(const std::string& reply) const override;
  void onLoggedIn(LiveGame&, const std::string& table) override;
};
