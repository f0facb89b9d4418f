#include "games/slots/kestrane/local_panel.h"

#include "games/slots/kestrane/rules/local_server.h"

namespace Kestrane {

REGISTER_COMPONENT(Ksn_LocalPanel)

void Ksn_LocalPanel::onStart() {
  if (!gameManager->Link->isLocal()) return object().setActive(false);
  const auto server = [this]() -> Ksn_LocalServer& {
    return static_cast<Ksn_LocalServer&>(*gameManager->Link->localServer());
  };
  const auto addClosing = [this, server](const char* words, void (Ksn_LocalServer::*choose)()) {
    add(words, {this, [this, server, choose] {
      if (m_MenuBg->activeSelf()) toggle();
      (server().*choose)();
    }});
  };
  add("Main game", {this, [server] { server().MainGameStatus(); }});
  addClosing("No win", &Ksn_LocalServer::MainGameNoWinStatus);
  addClosing("Free game", &Ksn_LocalServer::FreeGameStatus);
  addClosing("Free game, again", &Ksn_LocalServer::FreeToFreeGameStatus);
  addClosing("Huge win", &Ksn_LocalServer::SetWinRate);
  for (const int32_t rate : m_vecFreeRate)
    add(text::format("Multiplier {0}x", {rate}), {this, [server, rate] { server().SetFreeWinRate(rate); }});
}

}  // namespace Kestrane
