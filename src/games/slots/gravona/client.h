#pragma once

#include "engine/engine.h"
#include "session/client/game_client.h"

namespace Gravona {

// The slot's place in the server session: joins the theme, passes commands both ways, and tells the main game what the
// session reports. Without a session it only knows the local server's credit.
class GV_Client : public Va2::User::IGameClientCallbacks {
 public:
  static GV_Client& Instance();
  static int32_t Money();  // the player's credit

  Callback<void()> delegateJoinOK;  // the first command after OnInit has arrived
  Callback<void()> dgOnReconnectNotify;
  Callback<void(int32_t money, int32_t addMoney)> dgOnMoneyAdded, dgOnLiveMoneyAdded;
  Callback<void()> m_dgExitThemeCB;

  void Register();  // with the session, as the game that the lobby has opened
  void OnReturnSelectGame();
  void SetLoadingBarReady();

  void OnInit(Ref<Va2::User::IUserClient> userClient, const std::string& sGameName) override;
  void OnUpdate() override;
  void Join(const std::string& themeName) override;
  void OnJoined() override;
  void OnJoinFailed() override { forget(); }
  void OnCommand(Va2::Common::Command& command) override;
  void SendCommand(const Va2::Common::Command& command) override;
  void Leave() override;
  void OnLeft() override;
  void OnMoneyAdded(int64_t money, int64_t addMoney) override;
  void OnLiveMoneyAdded(int64_t money, int64_t addMoney) override;
  std::string GetGameName() override { return m_sGameName; }
  void OnReconnectNotify() override;

 private:
  void forget();
  Ref<Va2::User::IUserClient> m_userClient;
  std::shared_ptr<Va2::User::IGameClient> m_gameClient;
  bool m_bInited = false, m_bJoining = false, m_bJoined = false, m_bSendFindThemes = false;
  bool m_bLeaveGameBySelf = false, m_bRecvServerPacket = false;
  std::string m_sGameName = "PX_Gravona";
  int32_t m_iMoney = 0;  // as the session last said
};

}  // namespace Gravona
