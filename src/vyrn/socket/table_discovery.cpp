/*
 * Asks the platform where tables are and turns its answers into addresses this client can use.
 * discover() sends the requests; readConnectInfo() and readTablesList() parse the replies and put
 * failures into status and msg, and choose() picks among the five ways to a server. The table
 * commands go through sendCmd() instead. tableFastJoin() chains both halves: the address, a
 * connection with its auth, then tableAny(), with onConnected told of success or of the step that
 * failed.
 */
#include <arpa/inet.h>

#include <algorithm>
#include <charconv>

#include "vyrn/base/vyrn_debug.h"
#include "vyrn/http/vyrn_client.h"
#include "vyrn/socket/vyrn_socket_client.h"

namespace Vyrn {

namespace {

using Split = std::pair<std::string, std::string>;

// A server's address has a name for each way there; an entry in a list of tables has them by place.
constexpr const char* kNames[] = {"url", "surl", "wsurl", "ws6url", "wss6url"};
// In the order of kNames: wsurl, index 2, is in place 5 of an entry. Place 1 is missing because it
// holds the number of players.
constexpr int kPlaces[] = {0, 2, 5, 3, 4};

// Cuts at the last colon so that an IPv6 host keeps its own: ::1:4 gives ::1 and 4. An empty host
// fails here; an empty port passes and is refused by portNumber().
bool splitAtLastColon(const std::string& address, Split& parts) {
  const size_t colon = address.rfind(':');
  if (colon == std::string::npos || colon == 0) return false;
  parts = {address.substr(0, colon), address.substr(colon + 1)};
  return true;
}

// The whole text has to be a number that fits an int: "7x", an empty text and "3000000000" throw.
int wholeNumber(const std::string& text) {
  int value = 0;
  const auto end = text.data() + text.size();
  const auto [stop, error] = std::from_chars(text.data(), end, value);
  if (text.empty() || stop != end || error != std::errc()) throw Error("no number: " + text);
  return value;
}

int portNumber(const std::string& text) {
  const int port = wholeNumber(text);
  if (port < 1 || port > 65535) throw Error("no port: " + text);
  return port;
}

std::string ipAddress(const std::string& host) {  // in its usual form
  for (const int family : {AF_INET, AF_INET6}) {
    char place[16], text[INET6_ADDRSTRLEN];
    if (inet_pton(family, host.c_str(), place) == 1) return inet_ntop(family, place, text, sizeof text);
  }
  throw Error("no IP address: " + host);
}

Json withExtra(Json data, const Json& exdata) {
  if (exdata.kind() != Json::None) data.set("exdata", exdata);
  return data;
}

Json ofType(const std::string& table_type, const Json& exdata) {
  Json data = Json::object();
  if (!table_type.empty()) data.set("type", table_type);
  return withExtra(std::move(data), exdata);
}

}  // namespace

template <class Answer, class Read>
void VyrnSocketClient::discover(const char* command, const Json& data, const Callback<void(const Answer&)>& callback,
                                Read read) {
  // Thrown to the caller before anything is sent, even without a callback; failures of the request
  // itself reach the callback as a status.
  if (!m_vyrnclient || m_vyrnclient->VyrnToken().empty()) throw VyrnException("vyrnclient is null or not authed");
  if (callback)
    m_vyrnclient->SendCmd("table", command, data,
                          {this, [callback, read](const VyrnReply& reply) { callback(read(reply)); }});
}

void VyrnSocketClient::getConnectInfo(CallBackSocketConnectInfo callback, const std::string& table_type,
                                      const Json& exdata) {
  discover("connect", ofType(table_type, exdata), callback,
           [this](const VyrnReply& reply) { return readConnectInfo(reply, "VyrnSocketClient.onConnectInfo"); });
}

void VyrnSocketClient::getTableInfo(CallBackSocketConnectInfo callback, const std::string& table_id,
                                    const Json& exdata) {
  discover("table", withExtra(Json::object().set("id", table_id), exdata), callback,
           [this](const VyrnReply& reply) { return readConnectInfo(reply, "VyrnSocketClient._onTableInfo"); });
}

void VyrnSocketClient::getTablesList(CallBackSocketTablesList callback, int limit, int page,
                                     const std::string& table_type, const Json& exdata) {
  discover("tables", ofType(table_type, exdata).set("limit", limit).set("page", page), callback,
           [this](const VyrnReply& reply) { return readTablesList(reply); });
}

// Which of the ways leads this client there.
int VyrnSocketClient::choose(const bool (&has)[5], bool& isSecure) const {
  std::string game = m_vyrnclient->GameUrl().substr(0, 5);
  std::transform(game.begin(), game.end(), game.begin(), [](char c) { return char(std::tolower(c)); });
  isSecure = has[1] && game == "https";
  int chosen = 0;
  if (!m_settings.isWebSocket) return chosen;
  // Later lines override earlier ones. With url, surl and wsurl, a game on http goes from 0 to 2,
  // while one on https stays at 1, since wsurl is for connections that are not secure.
  if (isSecure) chosen = 1;
  if (has[2] && !isSecure) chosen = 2;
  if (has[3] && m_settings.bIsIPV6) chosen = 3;
  if (has[4] && m_settings.bIsIPV6 && isSecure) chosen = 4;
  return chosen;
}

VyrnSocketClient::ConnectInfo VyrnSocketClient::readConnectInfo(const VyrnReply& reply, const char* source) {
  ConnectInfo info{this, reply.vyrnData, int(reply.status)};
  if (reply.status != ResultStatus::Ok) return info;
  try {
    // Until here status was that of the request; now it is the one the server wrote into its
    // answer.
    info.status = int(info.json["status"].whole());
    info.msg = info.json["msg"].text();
    if (info.status != 0) return info;
    info.msg.clear();
    Split ways[5];
    bool has[5] = {};
    for (int i = 0; i < 5; ++i) {
      // url is required; the other four may be absent.
      has[i] = i == 0 || info.json.has(kNames[i]);
      if (!has[i] || splitAtLastColon(info.json[kNames[i]].text(), ways[i])) continue;
      // From -2 for url to -6 for wss6url. A broken address fails the answer even if choose()
      // would not have taken it.
      info.status = -2 - i;
      info.msg = std::string(kNames[i]) + " parse error";
      return info;
    }
    const auto& [host, port] = ways[choose(has, info.isWebSocketSecure)];
    // Read before ip is set, so a bad port leaves ip empty and port 0.
    info.port = portNumber(port);
    info.ip = host;
  } catch (const std::exception& e) {
    onError(m_link, source, e.what());
    info.status = -1;
    info.msg = e.what();
  }
  return info;
}

VyrnSocketClient::TablesList VyrnSocketClient::readTablesList(const VyrnReply& reply) {
  TablesList list{this, reply.vyrnData, int(reply.status)};
  if (reply.status != ResultStatus::Ok) return list;
  try {
    list.status = int(list.json["status"].whole());
    if (list.status != 0) {
      list.msg = list.json["msg"].text();
      return list;
    }
    const Json tables = list.json["tables"];
    for (int t = 0; t < tables.count(); ++t) {
      const Json entry = tables.at(t);
      Split ways[5];
      bool has[5] = {};
      std::string texts[5];
      // An entry that is no list leaves has all false and is skipped below, like one whose url
      // can't be cut.
      for (int i = 0; i < 5 && entry.kind() == Json::List; ++i) {
        if (kPlaces[i] >= entry.count() || entry.at(kPlaces[i]).kind() != Json::Text) continue;
        texts[i] = entry.at(kPlaces[i]).text();
        has[i] = splitAtLastColon(texts[i], ways[i]);
      }
      if (!has[0]) continue;
      // The url's port carries the table's id: a:1/t1 was cut into a and 1/t1, which gives id t1
      // and port 1. As port is a reference, ways[way] below sees the shortened text.
      std::string& port = ways[0].second;
      const size_t slash = port.find('/');
      if (slash == std::string::npos) throw Error("a table without its number: " + texts[0]);
      TableInfo& table = list.tables.emplace_back();
      table.tableID = port.substr(slash + 1);
      port.resize(slash);
      portNumber(port);
      table.players = wholeNumber(entry.at(1).text());
      const int way = choose(has, table.isWebSocketSecure);
      table.ip = ways[way].first;
      table.port = portNumber(ways[way].second);
      table.url = texts[0];
      table.wssurl = texts[1];
      table.wsurl = texts[2];
      table.ws6url = texts[3];
      table.wss6url = texts[4];
    }
  } catch (const std::exception& e) {
    onError(m_link, "VyrnSocketClient._onTablesList", e.what());
    list.status = -1;
    // One bad entry empties the list, so status -1 does not come with a part of the tables.
    list.tables.clear();
    list.msg = e.what();
  }
  return list;
}

void VyrnSocketClient::tableAny(CallBackSocketWithError callback, const std::string& table_type, const Json& exdata) {
  sendCmd("any", ofType(table_type, exdata), "table", std::move(callback));
}

void VyrnSocketClient::tableNew(CallBackSocketWithError callback, const std::string& table_type, const Json& exdata) {
  sendCmd("new", ofType(table_type, exdata), "table", std::move(callback));
}

void VyrnSocketClient::tableJoin(const std::string& table_id, CallBackSocketWithError callback, const Json& exdata) {
  sendCmd("join", withExtra(Json::object().set("id", table_id), exdata), "table", std::move(callback));
}

void VyrnSocketClient::tableFastJoin(FastJoin join, const std::string& table_type) {
  getConnectInfo({this, [this, join, table_type](const ConnectInfo& info) { connectTo(info, join, table_type); }},
                 table_type, join.conninfo_exdata);
}

void VyrnSocketClient::connectTo(const ConnectInfo& info, const FastJoin& join, const std::string& table_type) {
  // Holds a copy of join, since the later steps run after connectTo() has returned.
  const auto fail = [join](const Json& answer) {
    if (join.onConnected) join.onConnected(nullptr, answer);
  };
  // A copy of the server's answer with the failing status added, as in
  // {"status":5,"cmd_status":5}. A code set while reading, such as -2, shows in cmd_status alone.
  if (info.status != 0) return fail(Json(info.json).set("cmd_status", info.status));
  EndPoint place{info.ip, info.port};
  try {
    const auto& map = m_settings.dictIPMap;
    // ipAddress() throws for a host's name, so names work only while the map is empty. Keys are
    // compared in the usual form: 0::1 is looked up as ::1.
    const auto other = map.empty() ? map.end() : map.find({ipAddress(info.ip), info.port});
    if (other != map.end()) place = other->second;
  } catch (const std::exception& e) {
    onError(m_link, "VyrnSocketClient._onConnectInfo_Fast", e.what());
    return fail(info.json);
  }
  const auto onSeat = [this, join, fail](const std::weak_ptr<Link>& link, const Outcome& outcome) {
    bool isSeated = false;
    try {
      // Both the command and the table's own status have to be 0; a status that can't be read
      // throws and counts as not seated.
      isSeated = outcome.errorCode == 0 && outcome.json["data"]["status"].whole() == 0;
    } catch (const std::exception& e) {
      onError(link.lock(), "VyrnSocketClient._onTableAny", e.what());
    }
    if (!isSeated) {
      // Comes before fail(), so that onConnected may start another try with the same object.
      drop(link);
      fail(outcome.json);
    } else if (join.onConnected) {
      join.onConnected(this, outcome.json);
    }
  };
  tryConnect(place.ip, place.port, info.isWebSocketSecure,
             {.onOpen = {this,
                         [this, fail, onSeat, table_type, extra = join.join_exdata](Client client) {
    if (!client) return fail({});
    // Remembers the connection that asks, as m_link may be another one when the reply comes. It is
    // weak so that the waiting callback does not keep the connection alive.
    const std::weak_ptr<Link> link = m_link;
    tableAny({this, [onSeat, link](const Outcome& outcome) { onSeat(link, outcome); }}, table_type, extra);
  }},
              .onMsg = join.onMsg,
              .onClose = join.onClose,
              .onError = join.onError},
             join.auth_exdata);
}

}  // namespace Vyrn
