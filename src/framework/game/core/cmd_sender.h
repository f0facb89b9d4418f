#pragma once

#include "app/main/session_object.h"
#include "engine/engine.h"

namespace Va2::Common {
class Command;
}

// Where a game's commands go: to its client on the server session, or in local mode to its own local server, whose
// replies come back a tenth of a second later. Local mode is on when a game's scene runs without the application around
// it; that is settled at the first use.
// A game's GameLink sets the three functions; what several games share, as a jackpot game, sends through it.
class pX_cmdSender {
 public:
  using cbFunc = Callback<void(Va2::Common::Command&)>;
  static pX_cmdSender& Instance();

  bool isLocalMode() const { return m_bUseLocal; }
  void setSendFunc(cbFunc connectFunc, cbFunc localFunc = {});  // none takes the place of what was set, too
  void setSendConnectFunc(cbFunc f) { m_connectSendFunc = std::move(f); }
  void setSendLocalFunc(cbFunc f) { m_localSendFunc = std::move(f); }
  void setRecvFunc(cbFunc f) { m_recvFunc = std::move(f); }

  void SendToServerCommand(Va2::Common::Command cmd);
  void SendToClientCommand(Va2::Common::Command cmd);
  void Release();  // forgets all three, and local mode is over for the rest of the run

 private:
  pX_cmdSender() : m_bUseLocal(!ISessionObject::wasMade) {}
  bool m_bUseLocal;
  cbFunc m_recvFunc, m_connectSendFunc, m_localSendFunc;
};
