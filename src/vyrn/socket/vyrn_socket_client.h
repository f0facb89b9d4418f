#pragma once

#include <map>

#include "vyrn/http/vyrn_reply.h"
#include "vyrn/socket/socket_client.h"

namespace Vyrn {

class VyrnClient;

// A player's connection to one table server of the platform. It shows who the player is, keeps itself alive, and brings
// the answer to each command and every message:
//
//   VyrnSocketClient m_tables(m_client, {.isWebSocket = true});
//   m_tables.tableFastJoin({.onConnected = {this, &Table::onSeated}, .onMsg = {this, &Table::onMsg}}, "poker");
//   m_tables.sendCmd("bet", Json::object().set("coins", 5), "game", {this, &Table::onBet});
//
// Handlers get no client when opening has failed. A connection that has ended stays so: tryConnect() makes the next
// one, unless closeSocket() was called.
class VyrnSocketClient : public Thing {
 public:
  using Client = Ref<VyrnSocketClient>;
  struct EndPoint {
    std::string ip;
    int port = 0;
    auto operator<=>(const EndPoint&) const = default;
  };
  struct Settings {
    int bufferSize = 1024;
    int timeoutMS = 3000;       // for the answer to a command; 0: none
    int aliveTimeoutMS = 3000;  // 0: the connection isn't kept alive
    bool isWebSocket = false;
    int iConnectTimeoutMS = 3000;
    Lib::SocketProtocalVersion iProtocalVersion = Lib::SocketProtocalVersion::ver1;
    std::map<EndPoint, EndPoint> dictIPMap{};  // a fast join goes to the second where the platform names the first
    bool bIsIPV6 = false;
    int iPackagePerFrame = 20;  // messages that a frame takes from a TCP connection, and time-outs that it tells
  };

  struct Outcome {      // of a command
    Client client{};    // none: an offline server
    Json json{};        // the reply
    int errorCode = 0;  // -1: no reply in time, or the connection has ended; -2: there was none
    Json cmd_json{};    // the command as it was sent
    double costTimeMS = 0;
  };
  using CallBackSocketWithError = Callback<void(const Outcome&)>;
  using CallBackSocketEvent = Callback<void(Client)>;
  using CallBackSocketData = Callback<void(Client, const Json&)>;
  using CallBackSocketErrorEvent = Callback<void(Client, const std::string& source, const std::string& what)>;
  struct Handlers {
    CallBackSocketEvent onOpen{};        // once: the player is let in, or opening has failed
    CallBackSocketData onMsg{};          // every message, replies too
    CallBackSocketEvent onClose{};       // once
    CallBackSocketErrorEvent onError{};  // for the log; each also goes there by itself
  };

  VyrnSocketClient(Ref<VyrnClient>, Settings);
  ~VyrnSocketClient() override;

  void tryConnect(const std::string& ip, int port, bool isWebSocketSecure, Handlers, const Json& auth_exdata = {});
  bool IsConnected() const;
  void closeSocket();  // for good

  void sendCmd(const std::string& cmd, const Json& data = {}, const std::string& sysname = "",
               CallBackSocketWithError = {});
  void sendRet(const std::string& cmd, const Json& data, const std::string& sysname,
               int64_t sn);  // the answer to a command of the server's
  void sendMsg(const Json&);
  void sendMsg(const std::string& text);  // as it stands

  double lastAliveTimestamp() const { return m_lastAliveTimestamp; }  // of the server's clock, in milliseconds

  // Where the platform has tables. A client that isn't logged in throws.
  struct ConnectInfo {
    Client client{};
    Json json{};     // the platform's answer
    int status = 0;  // -1 to -6: the answer can't be understood; else the platform's own, or a ResultStatus
    std::string ip{};
    int port = 0;
    std::string msg{};  // what went wrong
    bool isWebSocketSecure = false;
  };
  struct TableInfo {
    std::string url, ip;
    int port = 0;
    std::string tableID;
    int players = 0;
    std::string wssurl, wsurl, ws6url, wss6url;
    bool isWebSocketSecure = false;
  };
  struct TablesList {
    Client client{};
    Json json{};
    int status = 0;
    std::vector<TableInfo> tables{};
    std::string msg{};
  };
  using CallBackSocketConnectInfo = Callback<void(const ConnectInfo&)>;
  using CallBackSocketTablesList = Callback<void(const TablesList&)>;

  void getConnectInfo(CallBackSocketConnectInfo, const std::string& table_type = "", const Json& exdata = {});
  void getTableInfo(CallBackSocketConnectInfo, const std::string& table_id, const Json& exdata = {});
  void getTablesList(CallBackSocketTablesList, int limit, int page, const std::string& table_type = "",
                     const Json& exdata = {});

  // A seat, on an open connection.
  void tableAny(CallBackSocketWithError, const std::string& table_type = "", const Json& exdata = {});
  void tableNew(CallBackSocketWithError, const std::string& table_type = "", const Json& exdata = {});
  void tableJoin(const std::string& table_id, CallBackSocketWithError, const Json& exdata = {});

  // All of it in one go: finds a server, connects, and takes a seat at any table of the type.
  struct FastJoin {
    CallBackSocketData onConnected{};  // with the server's answer to the last step; no client: it has failed
    CallBackSocketData onMsg{};
    CallBackSocketEvent onClose{};
    CallBackSocketErrorEvent onError{};
    Json join_exdata{}, conninfo_exdata{}, auth_exdata{};
  };
  void tableFastJoin(FastJoin, const std::string& table_type = "");

 private:
  struct SentCommand;
  struct Message;
  struct Link;  // one connection, with what it owes
  using LinkRef = std::shared_ptr<Link>;

  static Routine work(Client, LinkRef, Json auth_exdata);
  static Routine keepAlive(Client, LinkRef);
  static void give(Client, const LinkRef&, const Message&);
  static void leaveUnanswered(Client, const LinkRef&, const SentCommand&);
  static void attempt(Client, const LinkRef&, const char* step, const Callback<void()>&);
  void authenticate(const LinkRef&, const Json& exdata);
  void onAuth(const LinkRef&, const Outcome&);
  void onAlive(const Outcome&);
  void onMsg(const LinkRef&, std::string body);
  void onError(const LinkRef&, const std::string& source, const std::string& what);
  void giveUp(const LinkRef&, const std::string& source, const std::string& what);
  int64_t getSN() const;

  template <class Answer, class Read>  // without a callback: nothing
  void discover(const char* command, const Json& data, const Callback<void(const Answer&)>&, Read);
  int choose(const bool (&has)[5], bool& isSecure) const;
  ConnectInfo readConnectInfo(const VyrnReply&, const char* source);
  TablesList readTablesList(const VyrnReply&);
  void connectTo(const ConnectInfo&, const FastJoin&, const std::string& table_type);
  void drop(const std::weak_ptr<Link>&);

  Ref<VyrnClient> m_vyrnclient;
  const Settings m_settings;
  LinkRef m_link;  // the latest
  bool m_isClosed = false;
  double m_lastAliveTimestamp = 0;
};

}  // namespace Vyrn
