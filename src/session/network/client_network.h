#pragma once

#include <memory>

#include "app/main/session_object.h"
#include "net/client/user_client.h"
#include "net/transport/patience.h"
#include "session/network/lobby.h"

struct JackpotWin;
namespace Vyrn {
class VyrnClient;
struct VyrnReply;
}  // namespace Vyrn
namespace Va2::User {
class IGameClientCallbacks;
}
namespace plexaslib {
struct S2U_BROADCAST_GAME_TICKER;
}

// The application's one session: it logs in, brings the player into the lobby, holds the client object of the game that
// is played, and after a lost connection finds the way back to where the player was. GameApp makes it at start and
// pumps it once a frame. Whatever the player must know it says in the message box.
//
// A game registers its client object, which asks for its themes. The only theme is joined at once; of several the
// player chooses one on the loading screen.
//
//   ClientNetwork::Instance().RegistGameClient(game, 3233, "PX_Gravona");
//   ClientNetwork::Instance().LeaveGame();
//   ClientNetwork::Instance().OnReturnSelectGame();
class ClientNetwork final : public ISessionObject, public Va2::User::IUserClientCallbacks {
 public:
  using Command = Va2::Common::Command;

  static ClientNetwork& Instance();  // made if need be: a game that also runs on its own asks IsInstanceExist() first
  static void CreateInstance();
  static bool IsInstanceExist() { return _Instance != nullptr; }

  // Login. The login stage calls DoLogin with the server that it found; directly: it is the base server itself.
  bool DoLogin(const Va2::Types::ConnectParameters& paras, bool isDirectlyConnectToBase);
  Event<> m_cbDoLogin;                  // a login has begun
  Event<bool> m_handleLoginFinishedCB;  // hears once how the login under way ended, and is empty again
  void HandleLoginFinished(bool bLoginSuccess);
  // Nothing but another account, password or client helps against these refusals: the player hears of them at once.
  static bool isPermanent(Va2::Types::AccessDenyReason);
  // After a lost connection the servers may hold its session for a while, and refuse the next login as a second one.
  // The player waits for that, too: the tries begin anew.
  void excuse(Va2::Types::AccessDenyReason);
  bool preLoginFailed = false;  // the last login failed, or the last game had no theme
  bool DoLogout() override;     // the screen stays
  void Disconnect() override { DoLogout(); }
  void OnReturnLogin() override;  // logs out and shows the login screen

  // The game
  void RegistGameClient(Va2::User::IGameClientCallbacks& gameClient, int32_t iGameID, const std::string& sGameName);
  void JoinGame(const std::string& sThemeName);
  void LeaveGame() override;
  void OnReturnSelectGame() override;  // shows the lobby again
  bool m_bEnableReconnect = true;      // false while a game tells that the server has ended it
  int32_t m_iJoinedGameID = 0, m_iJoinedThemeID = 0;

  // Money, in cents: userClient()->credit() knows what the player has
  static void doubtCredit();  // an answer that may have moved money is lost; without a session nothing happens
  void OnMoneyChanged(int64_t money) override;
  Event<> creditChanged;
  void AddTransferMoneyType(int32_t type);  // the game hears of such transfers as money added
  void ClearTranferMoneyType() { m_TransferMoneyTypeList.clear(); }
  Callback<void(int64_t iFinalMoney, int64_t iAddMoney, int32_t iTransferMoneyType)> m_dgOnTransferMoney;

  // The operator's platform. Each list is called once, and is empty again.
  std::unique_ptr<Vyrn::VyrnClient> m_vyrnLobbyClient;  // while the player is logged in there
  Event<> m_cbVyrnDoLogin, m_cbVyrnDoLogout;

  // What the operator's services tell
  std::array<int32_t, 4> JP_Fortune{}, JP_Mega{};
  std::string fortuneTotal() const;  // what the lobby shows: the first pool has no part in it
  Event<const std::array<int32_t, 4>&, bool> m_cbLarnwick2_Fortune_Jp, m_cbLarnwick2_Mega_Jp;
  Event<const JackpotWin&> m_cbJumpUp_Jp;                                    // of the mega jackpot
  Event<int32_t /*themeID*/, int32_t /*jpType*/, int32_t> m_BroadGSJPEvent;  // a jackpot that games share: its value
  Event<int32_t, int32_t, const std::string&> m_BroadGSJPConfigEvent;        // and its settings
  Event<int32_t> m_cbRedEnlpCountAck;                                        // red envelopes
  Event<int32_t, int32_t> m_cbRedEnlpResultAck, m_cbGotBox;
  void SendMultiHistoryReq(bool bEnable);  // the history of several game sets at once comes by these three
  Event<Command&> MultiHistory_Init_CB, MultiHistory_Start_CB, MultiHistory_Result_CB;

  // For the parts of the client above this one; each adds itself from a static initialiser.
  static inline Event<> connected, returnedToLogin;
  static inline Event<int64_t /*money*/, int64_t /*addMoney*/> moneyAdded;
  static inline Event<> gameHeardOfMoney;                 // the game that is played knows of the added money, too
  static inline Event<bool&> depositPageOpen;             // true: that page tells of the money itself
  static inline Event<int32_t> entersGame;                // its number, for the usage log
  static inline Event<int32_t, int32_t> joinedGame;       // game and theme; both 0 after it
  static inline Event<Command&> mailbox;                  // of the mailbox service
  static inline Event<const JackpotWin&> linkingJackpot;  // of the fortune jackpot
  static inline Event<const plexaslib::S2U_BROADCAST_GAME_TICKER&> gameTicker;

  // The application
  void Update() override;
  void networkAnswers() override;
  void SendUserEnRealIP(const std::string& sEnRealIP) override;
  Va2::User::IUserClient* userClient() const override { return m_userClient.get(); }
  std::shared_ptr<Va2::User::IUserClient> m_userClient;  // none before the first login and on the login screen

 private:
  ClientNetwork();
  ~ClientNetwork() override;

  void OnConnected() override;
  void OnConnectFailed(Va2::Types::ReconnectParameters&) override;
  void OnDisconnected() override;
  void OnAccessDenied() override;
  void OnFoundThemes(const std::vector<Va2::ThemeInfo>&, const std::string& gameName) override;
  void OnReplyWebPage(const std::string& url, Va2::WebPageKind) override;
  void OnMoneyAdded(int64_t money, int64_t addMoney) override;
  void OnLiveMoneyAdded(int64_t money, int64_t addMoney) override;
  void OnTransferMoney(int64_t finalMoney, int64_t addMoney, int32_t transferMoneyType) override;
  void OnDWCancel(bool isDeposit, int32_t score, const std::string& requestTime) override;
  void OnServiceCommand(Va2::Types::ServiceType, Command&) override;
  void OnOtherCmd(Va2::BaseToUserCommandType, const std::string& args) override;
  void OnMultiHistory(int32_t kind, Command&) override;
  void OnGSJackpot(Command&) override;
  void OnGSJackpotConfig(Command&) override;
  void SetJoinedGameIDThemeID(Va2::Types::GameId, Va2::Types::ThemeId) override;
  void onJoinRefused(Va2::UserJoinGameResult) override;

  static void note(std::string_view pattern, std::initializer_list<text::Value> values = {});
  void tellAndReturnToLogin(std::string_view text);  // once the player has read it
  void tellAndReturnToLobby(std::string_view text);

  void endSession();
  void sendDeviceInfo();
  void sendHeartbeat();
  void askForASign();

  // From the base server into the lobby, or back into the game.
  ENUM(Step, uint8_t, NO_STEP, LOBBY_TOKEN, LOBBY_LIST, GAME_TOKEN, GAME_LIST, GAME_ENTRY)
  void go(Step);
  void pollSteps();
  void LoginLobby();
  void checkLoginRule();

  void askForBalance(uint32_t moment);
  void askForPlatform();
  void onPlatformCredentials(Command&);
  void _DoVyrnLogin(const std::string& fromId, const std::string& fromToken);
  void _VyrnLoginCB(const Vyrn::VyrnReply&);
  void _DoVyrnLogout();

  enum : int32_t { kToLobby = 1, kToGame = 2 };  // m_iDoReconnect
  void leaveWhateverIsPlayed();
  void beginReconnection();
  void prepareReturn();
  void ReconnectGame();
  void enterGame();
  void arrive();
  void openGame();
  void onPlatformGame(const Json& answer);
  void onPlatformGameRefused(const Json& answer);

  void onPromotion(Command&);
  void onJackpot(Va2::Types::ServiceType, Command&);

  static inline ClientNetwork* _Instance = nullptr;

  std::vector<std::shared_ptr<Va2::User::IUserClient>> m_leaving;  // until their servers have let them go
  Ref<Va2::User::IGameClientCallbacks> m_GameClient;
  int64_t m_HeartBeatLastSentTime;  // the device's ticks
  double m_nextSignAt = 0;
  Step m_step = NO_STEP;
  Patience m_stepPatience;
  bool m_isPlatformAskedAgain = false;
  std::string m_sEnRealIP;             // the device's address as the servers see it
  std::string m_sDoReconnectGameName;  // "": a game of the platform
  ILobby::Game m_return;
  int32_t m_ReconnectGameRetryTimes = 0;
  double m_lostAt = 0;  // the last connection
  std::vector<int32_t> m_TransferMoneyTypeList;
};
