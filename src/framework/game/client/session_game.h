#pragma once

#include "engine/engine.h"
#include "net/client/game_client.h"

// A game's place in the server session: it joins the theme, passes commands both ways, tells the game what the session
// reports, and shows the player why a game has ended. A game does not use it itself: its GameLink does.
class SessionGame : public Va2::User::IGameClientCallbacks {
 public:
  Callback<void(Va2::Common::Command&)> dgOnCommand;
  Callback<void(int32_t money)> dgOnMoneyChange;
  Callback<void(int32_t money, int32_t addMoney)> dgOnMoneyAdded, dgOnLiveMoneyAdded;
  Callback<std::string(Va2::User::LeaveGameReason)> m_dgFarewell;  // what the player reads; none: the usual words
  Callback<void()> m_dgExitThemeCB;                                // the game is left, whoever wanted it

  SessionGame(int32_t id, std::string name);  // as which it registers when the lobby has opened none
  void Register();
  int32_t sessionMoney();  // the player's credit, as the session last said
  void OnReturnSelectGame();
  void leaveForLobby();

  void OnInit(Ref<Va2::User::IUserClient> userClient, const std::string& sGameName) override;
  void OnUpdate() override;
  void Join(const std::string& themeName) override;
  void OnJoined() override;
  void OnJoinFailed() override { forget(); }
  void OnCommand(Va2::Common::Command& command) override;
  void SendCommand(const Va2::Common::Command& command) override;
  void Leave() override;
  void OnLeft() override;
  void OnMoneyChanged(int64_t money) override;
  void OnMoneyAdded(int64_t money, int64_t addMoney) override;
  void OnLiveMoneyAdded(int64_t money, int64_t addMoney) override;
  std::string GetGameName() override { return m_sGameName; }

 private:
  struct Stay;
  void forget();
  const int32_t m_id;
  const std::string m_name;
  std::string m_sGameName;
  Ref<Va2::User::IUserClient> m_userClient;
  std::shared_ptr<Va2::User::IGameClient> m_gameClient;
  std::shared_ptr<Va2::User::IGameClientCallbacks> m_stay;  // hears of m_gameClient
  bool m_bInited = false, m_bJoining = false, m_bJoined = false, m_bSendFindThemes = false;
  bool m_bLeaveGameBySelf = false, m_bRecvServerPacket = false;
  int32_t m_iMoney = 0;
};
