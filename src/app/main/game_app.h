#pragma once

#include <memory>

#include "app/main/session_object.h"

namespace KVL {
enum class GameState : int32_t;
class GameStateBase;
}  // namespace KVL

// The application: lives on the entry scene for the whole run. It brings up the session and the login, pumps both once
// a frame, answers the back key, and looks for the network after a lost connection. It knows where the player is.
class GameApp : public Component {
 public:
  // Where the player is. The loading screen leads him into a game, the way to the lobby or the login out of it.
  static void enterGame() { s_place = InGame, s_isGameReady = false; }
  static void SetGameReady() { s_isGameReady = true; }
  static void lockIn(bool is) {
    if (isInGame()) s_place = is ? LockedIn : InGame;
  }
  static void leaveGame() { s_place = Outside; }
  static bool isInGame() { return s_place != Outside; }     // from the loading screen on
  static bool isLockedIn() { return s_place == LockedIn; }  // a round runs: no way home
  static bool isGameLoading() { return isInGame() && !s_isGameReady; }
  static bool isInRound();  // one that the player can finish: not while its game loads or the connection is lost
  static bool isGameReady() { return s_isGameReady; }  // from a game's report on, until one is to load

  static inline bool m_bEnableEscapeKey = true;  // false after a kick, until login shows again

  // While a screen has an entry the back key only shows the newest entry's message.
  static void Add_LockBackEvent(const std::string& sEventName, const std::string& sErrorMsg);
  static void Remove_LockBackEvent(const std::string& sEventName);

  // For the parts of the client above this one; each adds itself.
  static inline Event<> backInGame;        // the key is the bars' way home while a game is shown
  static inline Event<bool&> closesAPage;  // true: a page lay in front of everything, and the key has closed it

  static inline Event<int32_t> usage;  // what the player did, by number: the usage log adds itself

  static ISessionObject* Session() { return s_session.get(); }
  static Va2::User::IUserClient* user() {  // who is logged in; none without a session, and on the login screen
    return s_session ? s_session->userClient() : nullptr;
  }
  static void OnQuit();
  static bool isLoggingOut();  // the servers have not let go of the session yet
  static void OnReturnLobby();
  static void OnReturnLogin();

  // The device's identifier: from its file, else from the platform's web pages. Empty until it is known.
  static void InitUUID();
  static const std::string& GetUUID() { return s_sUUID; }

  // Reports to the platform's web pages. Nobody waits for them.
  static void AskUserRealIP();  // the device's outer address, for the server
  static void SendLoadingGameSceneLog(int32_t iGameID, const std::string& sGameName, const std::string& sGameScene,
                                      int32_t bBeginLoading);
  static void SendFBTokenToWeb(const std::string& sToken, const std::string& sLogoName, int32_t iAccountID,
                               int32_t iDeviceType);
  static void SendAppVersionToWeb(const std::string& sLogoName, int32_t iAccountID, const std::string& sAppVersion,
                                  int32_t iDeviceType);

  static std::unique_ptr<KVL::GameStateBase> CreateGameState(KVL::GameState);

 protected:
  void onCreate() override;
  void onStart() override;
  void onUpdate() override;

 private:
  void backKey();
  void logOut();
  Routine CheckNetwork();
  Routine checkLine();
  static void onCloseMsgUI();
  static Routine fetchUUID();
  static Routine fetchRealIP();

  enum Place : uint8_t { Outside, InGame, LockedIn };
  static inline Place s_place = Outside;
  static inline bool s_isGameReady = false;
  static inline Ref<GameApp> s_instance;
  static inline Ref<ISessionObject> s_session;
  static inline std::vector<std::pair<std::string, std::string>> s_lockBack;  // event and message
  static inline std::string s_sUUID;
  bool m_bInitUUID = false, m_bQuit = false;
  double m_dLogoutTime = 0;
  Run m_checkingNetwork;
};
