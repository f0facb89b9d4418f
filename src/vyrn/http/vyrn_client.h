#pragma once

#include <map>
#include <memory>

#include "vyrn/http/vyrn_reply.h"

namespace Vyrn {

// One player on the operator's platform: where the player came from, the account that this leads to, the token that it
// was granted, and the key that signs each request. Log in, or clone() a client that has; then send commands:
//
//   m_client.VyrnLogin({this, &Lobby::onLogin}, url, "vidudivo", fromId, fromToken, 5);
//   m_client.SendCmd("Lobby", "GET_ASSET", {}, {this, &Lobby::onAsset});
//
// Nothing here waits. Each call ends with one reply on the main thread, and none once the client or the object of the
// callback is gone. What is asked for wrongly throws a VyrnException. Time-outs are seconds; 0: none, below: the
// client's own DefaultTimeout.
class VyrnClient : public Thing {
 public:
  using ResultStatus = Vyrn::ResultStatus;
  static constexpr std::string_view Version = "3.2.2.1.10214";

  float DefaultTimeout = -1;

  void clone(const VyrnClient& other, std::string_view gameUrl = "");  // "": the other's

  // In order: the signing key, if there is none yet; the account, if it is another one; a token. While there is a key,
  // the client stays with the address that it got it from. extraLocalData may bring "login" and "auth": objects that
  // are sent with those steps.
  void VyrnLogin(VyrnCallback, std::string_view gameUrl, std::string fromType, std::string fromId,
                 std::string fromToken, float timeout = -1, Json extraLocalData = {});
  void GuestLogin(VyrnCallback, std::string_view gameUrl, float timeout = -1, Json extraLocalData = {});
  void DeviceLogin(VyrnCallback, std::string_view gameUrl, float timeout = -1, Json extraLocalData = {},
                   std::string deviceID = "");  // "": this device's
  void OldPlayerLogin(VyrnCallback, std::string_view gameUrl, float timeout = -1, Json extraLocalData = {});
  bool IsNewPlayer() const;  // nobody has logged in on this device, or the last one has logged out
  void getKey(VyrnCallback, std::string_view gameUrl, float timeout = -1, Json extraLocalData = {},
              bool isNumbered = true);  // false: the request carries no serial number
  void Logout();

  struct PlayerLoginData {
    std::string FromType, FromId, FromToken, AutoId, InviteCode;
    FIELDS(FromType, FromId, FromToken, AutoId, InviteCode)
  };
  static PlayerLoginData LoadPlayerData();  // who logged in last on this device; empty after a logout

  // From now on the account can be reached from another source, too, and this client counts as come from there.
  void VyrnBind(VyrnCallback, std::string newFromType, std::string newFromId, std::string newFromToken,
                float timeout = -1, Json extraLocalData = {});

  // Asks for a new token every so many seconds, until one is refused. One client of the program at a time; none: stop.
  static void autoReflashToken(Ref<VyrnClient>, VyrnCallback = {}, float reflashPerSeconds = 1, float timeout = -1,
                               Json extraLocalData = {});

  // The reply to a command holds its "cmd_data" only. An empty sn takes the next number. A command without a callback
  // needs a default one.
  void SendCmd(const std::string& cmdId, const std::string& cmdName, Json cmdData = {}, VyrnCallback = {},
               std::string sn = "", float timeout = -1, Json extraLocalData = {}, Json extraData = {});
  void EnterGame(VyrnCallback c, Json cmdData = {}) { SendCmd("player", "enter", std::move(cmdData), std::move(c)); }
  void ExitGame(VyrnCallback c, Json cmdData = {}) { SendCmd("player", "exit", std::move(cmdData), std::move(c)); }

  // A direct command needs the signing key only, no login. Its reply is the platform's whole answer.
  void SendDrtCmd(const std::string& cmdId, const std::string& cmdName, Json cmdData = {}, VyrnCallback = {},
                  std::string sn = "", float timeout = -1, Json extraLocalData = {}, Json extraData = {});

  void SetDefaultCmdCallback(const std::string& cmdId, const std::string& cmdName, VyrnCallback);
  // Takes time-outs, refused tokens and the failures of direct commands, with the callback that they were meant for.
  void SetCmdErrHandler(Callback<void(const VyrnCallback&, const VyrnReply&)> h) { m_errorHandler = std::move(h); }

  // Ready for commands at 0, else the sum of what is missing: 1 VyrnKey, 2 FromType, 4 FromId, 8 FromToken, 16 AutoId,
  // 32 InviteCode, 64 VyrnId, 128 VyrnToken.
  int NetworkStatus() const;

  const std::string& GameUrl() const { return m_gameUrl; }
  const std::string& FromType() const { return m_who.from.type; }
  const std::string& FromId() const { return m_who.from.id; }
  const std::string& FromToken() const { return m_who.from.token; }
  const std::string& AutoId() const { return m_who.autoId; }
  const std::string& InviteCode() const { return m_who.inviteCode; }
  const std::string& VyrnId() const { return m_who.vyrnId; }
  const std::string& VyrnToken() const { return m_who.vyrnToken; }
  const std::string& VyrnKey() const { return m_who.vyrnKey; }
  const std::string& Platform() const { return m_who.platform; }
  void setPlatform(std::string platform) { m_who.platform = std::move(platform); }  // sent along when it is set

  static inline Event<VyrnClient&> loggedIn;  // before the callback hears of it

  // The numbers of requests: one count for the whole program.
  struct SerialNumber {
    static std::string GetNext();
    static std::string Peek();
  };

  // One signed request, for what is built on the client. The reply holds the platform's whole answer; an answer that
  // can't be read is a NetworkError, an empty one an InvalidToken.
  void request(std::string endpoint, Json body, VyrnCallback, std::string sn, float timeout, Json extraLocalData);

 private:
  struct Call;
  using CallRef = std::shared_ptr<Call>;
  struct Source {
    std::string type, id, token;
    bool operator==(const Source&) const = default;
  };
  struct Identity {
    Source from;                     // where the player came from, and the proof of it
    std::string autoId, inviteCode;  // the account, and its proof
    std::string vyrnId, vyrnToken;   // what the platform granted
    std::string vyrnKey, platform;
    Json auth_extra_data;
  };
  using Self = Ref<VyrnClient>;

  CallRef begin(VyrnCallback, float timeout, Json extraLocalData, std::string sn = "") const;
  void setGameUrl(std::string_view);
  void savePlayerData() const;
  void succeed(const CallRef&, Json data);
  void fail(const CallRef&, ResultStatus, const std::string& error);
  VyrnCallback callbackFor(const char* operation, const std::string& cmdId, const std::string& cmdName,
                           VyrnCallback given) const;

  // Each ends with the answer in the call, or with its isBreak set and the failure told.
  static Routine exchange(Self, CallRef, std::string endpoint, Json body);
  static Routine askKey(Self, CallRef);
  static Routine askLogin(Self, CallRef, Source);
  static Routine askAuth(Self, CallRef, Json extraData);
  static Routine simpleLogin(Self, CallRef, Source);
  static Routine reflash(Self, CallRef, float period);

  Identity m_who;
  std::string m_gameUrl;
  std::map<std::pair<std::string, std::string>, VyrnCallback> m_defaultCmdCallbacks;
  Callback<void(const VyrnCallback&, const VyrnReply&)> m_errorHandler;
};

}  // namespace Vyrn
