#pragma once

#include "lobby/cashier/live/live_game.h"
#include "lobby/cashier/live/live_webview.h"

// The provider Vivo. The client moves no money there at the login, only what is added while the player is inside.
class VivoGame : public LiveGame {
 public:
  VivoGame();
  void Open(const std::string& tableName) override {
    LiveGame::Open(tableName);
  }  // "Roulette", "Baccarat", "BlackJack"
  METHODS(Open)

 protected:
  Json availabilityIn(const Json& reply) const override { return reply["Data"]; }
};

class CallWebview_Vivo : public LiveWebview {
 protected:
  Http login(const LiveGame&, const std::string& table) const override;
  std::string pageIn(const std::string& reply) const override { return linkIn(reply, "Data", "Url"); }
  std::string refusalIn(const std::string& reply) const override;
};
