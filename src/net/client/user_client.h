#pragma once

#include <exception>
#include <memory>

#include "net/records/game.h"
#include "net/records/service.h"

namespace Va2 {
enum class BaseToUserCommandType : uint8_t;
struct DailyRefillResult;
}  // namespace Va2
namespace Va2::Types {
enum class CurrencyType : uint8_t;
struct CareerStats;
struct UserProfile;
struct UserStatus;
}  // namespace Va2::Types

namespace Va2::User {

class Credit;
class IGameClient;
class IGameClientCallbacks;
class IMessageClient;
class IServiceClientForUser;
struct ServiceEvent;

using Common::Command;
using CommandHandler = eng::Callback<void(Command&)>;  // gets each command to be read from its beginning
using ExceptionHandler =
    eng::Callback<void(const std::exception&)>;  // hears what the callbacks of the application throw

// What the session reports to its owner, always from inside MainProcess().
class IUserClientCallbacks : public virtual eng::Thing {
 public:
  virtual void OnConnected() {}
  virtual void OnConnectFailed(Types::ReconnectParameters&) {}  // shows what comes next, and may change it
  virtual void OnDisconnected() {}                              // IUserClient::disconnectReason says why
  virtual void OnAccessDenied() {}                              // IUserClient::accessDenyReason says why
  virtual void OnFoundThemes(const std::vector<ThemeInfo>&, const std::string& /*gameName*/) {}  // "": nobody has asked
  virtual void OnReplyWebPage(const std::string& /*url*/, WebPageKind) {}
  virtual void OnReplyLcEncode(const std::string& /*lc*/, WebPageKind, bool /*isWebFrame*/) {}
  virtual void OnReplyCareerStats(const Types::CareerStats&) {}
  virtual void OnMoneyChanged(int64_t /*money*/) {}
  virtual void OnMoneyAdded(int64_t /*money*/, int64_t /*addMoney*/) {}
  virtual void OnLiveMoneyAdded(int64_t /*money*/, int64_t /*addMoney*/) {}
  virtual void OnTransferMoney(int64_t /*finalMoney*/, int64_t /*addMoney*/, int32_t /*transferMoneyType*/) {}
  virtual void OnDWCancel(bool /*isDeposit*/, int32_t /*score*/, const std::string& /*requestTime*/) {}
  virtual void OnServiceEvent(const ServiceEvent&) {}
  virtual void OnServiceCommand(Types::ServiceType, Command&) {}
  virtual void OnOtherCmd(BaseToUserCommandType, const std::string& /*args*/) {}
  virtual void OnMultiHistory(int32_t /*B2U_GameSetInfoCommandType*/, Command&) {}
  virtual void OnGSJackpot(Command&) {}
  virtual void OnGSJackpotConfig(Command&) {}
  virtual void SetJoinedGameIDThemeID(Types::GameId, Types::ThemeId) {}  // both 0 as soon as a leave is asked for
  virtual void onJoinRefused(UserJoinGameResult) {}                      // after the game has heard of it
};

// The player's session with the operator's servers: it logs in, carries every command of the lobby, the games and the
// services, and ends. One object serves one login. Its owner calls MainProcess() once a frame; commands that are sent
// earlier than it is connected wait.
class IUserClient : public eng::Thing {
 public:
  virtual void MainProcess() = 0;
  virtual void Connect(const Types::ConnectParameters&) = 0;  // once, and only with a user name
  virtual void Disconnect() = 0;
  virtual void forgetOwner() = 0;  // nothing more is reported; whoever polls it to its end need not be the owner

  virtual void FindThemes(std::string_view gameName) = 0;  // OnFoundThemes
  virtual void QueryCareerStats(std::string_view gameName) = 0;
  virtual void LaunchWebPage(WebPageKind, bool inWebFrame) = 0;  // OnReplyWebPage has its address
  virtual void SetExceptionHandler(ExceptionHandler) = 0;
  virtual bool TakeDailyRefillResult(DailyRefillResult&) = 0;  // false: taken before, or none has come

  // One for each theme that is joined. The game shares it with the session, which keeps it until the game has left.
  virtual std::shared_ptr<IGameClient> CreateGameClient(IGameClientCallbacks&) = 0;
  // One for each type: asked for again, it is the same one with one more handler.
  virtual std::shared_ptr<IServiceClientForUser> CreateServiceClient(Types::ServiceType, CommandHandler) = 0;
  virtual void DestroyServiceClient(Types::ServiceType) = 0;  // forgets it: nothing more arrives there
  virtual void DestroyAllServiceClient() = 0;

  virtual bool IsUnconnected() const = 0;
  virtual bool IsConnecting() const = 0;
  virtual bool IsConnected() const = 0;
  virtual bool IsDisconnecting() const = 0;
  virtual bool IsDisconnected() const = 0;  // for good
  virtual bool IsActive() const = 0;        // between the two ends
  virtual bool IsServiceEnabled(Types::ServiceType) const = 0;
  virtual uint32_t GetNetworkQuality() const = 0;  // 0 to 4

  virtual void SendCommandToBase(const Command&) = 0;
  virtual void SendCommandToService(Types::ServiceType, const Command&) = 0;
  virtual void SendPassCommandToService(Types::ServiceType, const Command&) = 0;
  virtual void SendPassCommandToGame(uint32_t gameIndex, const Command&) = 0;  // to the chat room or contest there

  virtual const std::string& userName() const = 0;
  virtual const std::string& nickname() const = 0;
  virtual Types::AccountId accountId() const = 0;
  virtual Credit& credit() = 0;
  virtual int64_t money() const = 0;  // credit().now()
  virtual Types::CurrencyType currency() const = 0;
  virtual const Types::UserProfile& userProfile() const = 0;
  virtual const Types::UserStatus& userStatus() const = 0;
  virtual int32_t IsNewPlayer() const = 0;
  virtual int32_t IsNeedToChangePW() const = 0;
  virtual const std::string& GameList() const = 0;          // empty until it has come
  virtual int32_t AllowedLoginFlagByGroupName() const = 0;  // -1 until it is known
  virtual void AllowedLoginFlagByGroupName(int32_t) = 0;
  virtual IMessageClient* messageClient() const = 0;  // none in a program without friends, mail and chat

  // Before Connect(). Directly: the parameters name the base server itself, not a login server that leads to it.
  virtual void SetGameNameAndID(std::string_view gameName, int16_t gameId) = 0;
  virtual void DirectlyConnectToBase(bool) = 0;
  virtual bool DirectlyConnectToBase() const = 0;
  virtual const Types::ConnectParameters& connectParameters() const = 0;
  virtual Types::UserDisconnectReason disconnectReason() const = 0;
  virtual Types::AccessDenyReason accessDenyReason() const = 0;
  virtual Types::WebDomainType comeFromDomain() const = 0;  // the portal that the launch parameters name
};

struct UserClientFactory {
  // urlParameters: what the application was started with, as "comefrom:fb"
  static std::shared_ptr<IUserClient> CreateUserClient(IUserClientCallbacks&, std::string urlParameters = "");
};

}  // namespace Va2::User
