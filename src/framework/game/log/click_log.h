#pragma once

#include "app/config/click_log_id.h"
#include "engine/engine.h"

// The operator's usage log: what the player does and how the connection fares, one record an event, posted at once and
// never again. The parts of the client report by GameApp::usage, lobbyUsage and loginUsage, which all lead here. It is
// there from its first event on. While nobody has named an address nothing is sent.
class PX_ClickLog : public Component {
 public:
  static PX_ClickLog& Instance();

  // Account 0 is the player of the session, if there is one; the user name is then the session's, too.
  void SendClickLog(int32_t logID, int32_t iAccountID = 0, std::string sUserName = "",
                    const std::string& sCustomJSON = "", int32_t iGameID = 0);

 protected:
  void onCreate() override;

 private:
  Routine GetClickLogUrl();

  static inline Ref<PX_ClickLog> s_instance;
  std::string m_sLogoName, m_sUrl;
  std::string m_sLastClickLog;  // the event before this one
};
