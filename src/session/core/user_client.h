/*
 * Declares the session object that the rest of the client works with. It is the public IUserClient
 * on one side and, privately, the Owner that Connection reports to on the other. Commands received
 * from the base server are split among the on... handlers, the games and the service clients,
 * while outgoing ones share a single queue. Games, service clients and the message client all hang
 * on this object, so the order of its members matters when it is built and destroyed.
 */
#pragma once

#include <deque>
#include <map>
#include <optional>

#include "net/client/user_client.h"
#include "net/wire/sequence.h"
#include "session/core/connection.h"
#include "session/core/credit.h"
#include "session/core/games.h"
#include "session/core/guard.h"

namespace Va2::User::Detail {

class ServiceClient;

// The session: the connection to the base server, what the player has there, and who in the client gets which command.
class UserClient : public IUserClient, private Connection::Owner, public std::enable_shared_from_this<UserClient> {
 public:
  explicit UserClient(IUserClientCallbacks&, std::string urlParameters = "");
  ~UserClient() override;

  void MainProcess() override;
  void Connect(const Types::ConnectParameters& to) override { m_connection.Connect(to); }
  void Disconnect() override;
  // Afterwards tellOwner() and connected() skip the callbacks, so an owner that goes away before
  // the session must call this first.
  void forgetOwner() override { m_callbacks = nullptr; }
  void FindThemes(std::string_view gameName) override;
  void QueryCareerStats(std::string_view gameName) override;
  void LaunchWebPage(WebPageKind, bool inWebFrame) override;
  void SetExceptionHandler(ExceptionHandler handler) override { m_exceptionHandler = std::move(handler); }
  bool TakeDailyRefillResult(DailyRefillResult&) override;

  std::shared_ptr<IGameClient> CreateGameClient(IGameClientCallbacks&) override;
  std::shared_ptr<IServiceClientForUser> CreateServiceClient(Types::ServiceType, CommandHandler) override;
  // This drops the session's share of the client. Whoever still holds the shared_ptr from
  // CreateServiceClient() keeps the object alive, but the session no longer finds it, and a later
  // CreateServiceClient() builds a new one.
  void DestroyServiceClient(Types::ServiceType type) override { m_serviceClients.erase(type); }
  void DestroyAllServiceClient() override { m_serviceClients.clear(); }

  bool IsUnconnected() const override { return m_connection.IsUnconnected(); }
  bool IsConnecting() const override { return m_connection.IsConnecting(); }
  bool IsConnected() const override { return m_connection.IsConnected(); }
  bool IsDisconnecting() const override { return m_connection.IsDisconnecting(); }
  bool IsDisconnected() const override { return m_connection.IsDisconnected(); }
  // True while connecting, connected or disconnecting, that is, from the start of an attempt until
  // the session has ended.
  bool IsActive() const override { return !IsUnconnected() && !IsDisconnected(); }
  // The plain session reports its services as disabled. FinanceClient::MainProcess() returns at
  // once on that answer, so a derived session has to override this for the finance client to work.
  bool IsServiceEnabled(Types::ServiceType) const override { return false; }
  // There is no measurement behind this: it is 4 with a base connection and 0 without, and no
  // value in between occurs.
  uint32_t GetNetworkQuality() const override { return m_connection.hasBase() ? 4 : 0; }

  // Only queues a copy, so it may be called before the connection is up. The command goes out when
  // the connection calls sendQueued().
  void SendCommandToBase(const Command& command) override { m_commandQueue.push_back(command); }
  void SendCommandToService(Types::ServiceType, const Command&) override;
  void SendPassCommandToService(Types::ServiceType, const Command&) override;
  void SendPassCommandToGame(uint32_t gameIndex, const Command&) override;
  void SendCommandToGame(uint32_t gameIndex, const Command&);

  const std::string& userName() const override { return m_userProfile.userName; }
  const std::string& nickname() const override { return m_userProfile.nickname; }
  Types::AccountId accountId() const override { return m_userProfile.accountId; }
  Credit& credit() override { return m_credit; }
  int64_t money() const override { return m_credit.now(); }
  Types::CurrencyType currency() const override { return m_currency; }
  const Types::UserProfile& userProfile() const override { return m_userProfile; }
  const Types::UserStatus& userStatus() const override { return m_userStatus; }
  int32_t IsNewPlayer() const override { return m_IsNewPlayer; }
  // This is -1 until the value is known, and -1 converts to true, so compare it with a number
  // instead of testing it as a bool.
  int32_t IsNeedToChangePW() const override { return m_NeedToUpdatePassword; }
  const std::string& GameList() const override { return m_sGameList; }
  int32_t AllowedLoginFlagByGroupName() const override { return m_iAllowedLoginFlagByGroupName; }
  void AllowedLoginFlagByGroupName(int32_t flag) override { m_iAllowedLoginFlagByGroupName = flag; }
  // Null when no message client factory was set at construction.
  IMessageClient* messageClient() const override { return m_messageClient.get(); }

  void SetGameNameAndID(std::string_view gameName, int16_t gameId) override;
  void DirectlyConnectToBase(bool directly) override { m_connection.directly = directly; }
  bool DirectlyConnectToBase() const override { return m_connection.directly; }
  const Types::ConnectParameters& connectParameters() const override { return m_connection.parameters; }
  Types::UserDisconnectReason disconnectReason() const override { return m_disconnectReason; }
  Types::AccessDenyReason accessDenyReason() const override { return m_accessDenyReason; }
  Types::WebDomainType comeFromDomain() const override;

  // For the games of the session.
  Games& games() { return m_games; }
  const ExceptionHandler& exceptionHandler() const { return m_exceptionHandler; }
  bool mayTryAgain() { return m_connection.mayTryAgain(); }
  void tellJoinedGame(Types::GameId, Types::ThemeId);
  void tellJoinRefused(UserJoinGameResult);
  void storeRefill(const DailyRefillResult&);
  void onServiceEvents(Command&);

 private:
  bool connected() override;
  void connectFailed(Types::ReconnectParameters&) override;
  void accessDenied(Types::AccessDenyReason) override;
  void disconnected() override;
  void received(Command&) override;
  void sendQueued() override;

  // Calls the owner if there still is one. The call runs inside tell() with the session's
  // exception handler, and callback is the name it is reported under.
  template <class F>
  void tellOwner(std::string_view callback, F&& call) {
    if (m_callbacks) tell(m_exceptionHandler, callback, [&] { call(*m_callbacks); });
  }
  void queueInner(UserToBaseCommandType, uint32_t index, const Command&);

  void onBaseCommand(Command&);
  void onPlayer(Command&);
  void onThemes(Command&);
  void tellThemes();
  void onMoney(BaseToUserCommandType, Command&);
  void onCareerStats(Command&);
  void onWebPage(Command&);
  void onAnnounce(Command&);
  void onProclaim(Command&);
  void onServiceState(Command&);
  void onServiceCommand(Types::ServiceType, Command&);
  void onPersonalCommand(Types::ServiceType, Command&);

  // Null after forgetOwner(), so test it before each use.
  eng::Ref<IUserClientCallbacks> m_callbacks;
  ExceptionHandler m_exceptionHandler;
  std::string m_urlParameters;
  // Receives a reference to the session while the members declared below do not exist yet. Its
  // constructor may keep the reference but must not call back through it.
  Connection m_connection{*this};
  // Commands waiting for sendQueued(), oldest first.
  std::deque<Command> m_commandQueue;

  Types::UserProfile m_userProfile;
  Credit m_credit;
  Types::CurrencyType m_currency = Types::CurrencyType::UNKNOWN;
  Types::UserStatus m_userStatus;
  // The result stays stored after it was taken, so later calls of TakeDailyRefillResult() still
  // fill in the data. m_resultNotTaken alone tells whether it is new.
  std::optional<DailyRefillResult> m_refillResult;
  bool m_resultNotTaken = false;
  int32_t m_IsNewPlayer = 0;
  int32_t m_NeedToUpdatePassword = -1, m_iAllowedLoginFlagByGroupName = -1;  // until they are known
  std::string m_sGameList;
  Types::UserDisconnectReason m_disconnectReason = Types::UserDisconnectReason::UNDISCONNECTED;
  Types::AccessDenyReason m_accessDenyReason = Types::AccessDenyReason::UNDEF;

  std::deque<std::string> m_themesAsked;  // for which games; answers come in this order
  std::vector<ThemeInfo> m_themeListSnapshot;
  SequenceCommandReceiver<ThemeInfo> m_themesReceiver;
  Games m_games{*this};
  // Shared with the callers of CreateServiceClient().
  std::map<Types::ServiceType, std::shared_ptr<ServiceClient>> m_serviceClients;
  // Kept apart from the clients, so that a state can be recorded for a service that has no client
  // yet and outlives a destroyed one.
  std::map<Types::ServiceType, Types::ServiceUserState> m_serviceUserState;
  // Declared last and therefore destroyed first, while the session it was given at construction
  // still has its other members.
  std::unique_ptr<IMessageClient> m_messageClient;
};

}  // namespace Va2::User::Detail
