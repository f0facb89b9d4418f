#include <algorithm>
#include <nlohmann/json.hpp>

#include "crypt.h"
#include "server.h"
#include "web_pages.h"

namespace backend {
namespace {

struct Player {
  std::string account, id, invite, token;
  bool isDevice = false;
};

// Every request is JSON in Base64, signed with the key that the client was given, wrapped once more and sent as UTF-16.
class Platform {
 public:
  explicit Platform(Server& server)
      : m_server(server), m_key(base64("{\"k\":\"local-" + std::to_string(server.chance()) + "\"}")) {}

  Response answer(const Request& r) {
    const std::string endpoint = r.path.substr(r.path.rfind('/') + 1);
    if (endpoint.empty()) return {m_key};
    const Json wrapper = Json::parse(unbase64(utf8(r.body)));
    const std::string data = wrapper.at("vyrn_data");
    if (wrapper.at("vyrn_sign") != hex(hmacSha1(m_key, data))) {
      m_server.log("error", "platform: wrong signature");
      return {"wrong signature\n", 403};
    }
    const Json request = Json::parse(unbase64(data));
    m_server.log("platform<" + name(endpoint, request), masked(request.dump()));
    const Json reply = endpoint == "login"      ? login(request)
                       : endpoint == "auth"     ? authenticate(request)
                       : endpoint == "bind"     ? bind(request)
                       : endpoint == "register" ? registerPlayer(request)
                                                : command(endpoint, request);
    if (reply.is_null()) return {"no such command\n", 404};
    return {.body = reply.is_boolean() ? "" : base64(reply.dump()),  // false: the token has run out
            .key = "platform>" + name(endpoint, request)};
  }

  bool isPlayer(const std::string& id, const std::string& token) const {
    return !token.empty() && std::ranges::any_of(m_players, [&](auto& p) { return p.id == id && p.token == token; });
  }

 private:
  static std::string name(const std::string& endpoint, const Json& request) {
    if (!request.contains("cmd_id")) return endpoint;
    return request["cmd_id"].get<std::string>() + "/" + request.value("cmd_name", "");
  }

  std::string secret() { return hex(Writer().u32(m_server.chance()).u32(m_server.chance()).bytes); }

  Player* find(const Json& request, const char* id, const char* secretName, std::string Player::* secret) {
    const auto it = std::ranges::find(m_players, request.value(id, ""), &Player::id);
    return it != m_players.end() && (*it).*secret == request.value(secretName, "") ? &*it : nullptr;
  }

  Json login(const Json& request) {
    const std::string from = request.at("from_type"), id = request.at("from_id"), token = request.at("from_token");
    if (from == "vidudivo") {  // handed over by the base server
      const Account* account = m_server.accounts.find(id);
      if (!account || account->platformToken.empty() || account->platformToken != token) return Json::object();
    }
    // A device that comes without the lobby's login is a developer's, and plays with the demo player's money.
    const bool isDevice = from == "android";
    const std::string source = from + ":" + id;
    if (!m_sources.contains(source)) {
      m_sources[source] = std::to_string(1001 + m_players.size());
      const std::string account = from == "vidudivo" ? id : isDevice ? "demo" : "";
      m_players.push_back({account, m_sources[source], secret(), "", isDevice});
    }
    if (isDevice && !m_server.lastPlayer) m_server.lastPlayer = m_server.accounts.find("demo");
    const auto player = std::ranges::find(m_players, m_sources[source], &Player::id);
    return {{"auto_id", player->id}, {"invite_code", player->invite}};
  }

  Json authenticate(const Json& request) {
    Player* player = find(request, "auto_id", "invite_code", &Player::invite);
    if (!player) return Json::object();
    if (!player->isDevice || player->token.empty()) player->token = secret();  // its lines log in one by one
    return {{"vyrn_id", player->id}, {"vyrn_token", player->token}};
  }

  Json bind(const Json& request) {
    Player* player = find(request, "auto_id", "invite_code", &Player::invite);
    if (!player) return Json::object();
    m_sources[request.at("from_type").get<std::string>() + ":" + request.at("from_id").get<std::string>()] = player->id;
    return {{"auto_id", player->id}, {"invite_code", player->invite}};
  }

  Json registerPlayer(const Json& request) { return {{"status", 0}, {"account", request.at("account")}}; }

  Json command(const std::string& endpoint, const Json& request) {
    const std::string what = name(endpoint, request);
    const bool isDirect = endpoint == "drtcmd";  // needs no login
    if (isDirect && what == "uuid/getid") return secret();
    if (isDirect && what == "GameHistory/GetHistUrl") return {{"Code", 0}, {"Url", m_server.http() + "/history"}};
    const Player* player = isDirect ? nullptr : find(request, "vyrn_id", "vyrn_token", &Player::token);
    if (!isDirect && (!player || player->token.empty())) return false;

    Account* account = player ? m_server.accounts.find(player->account) : nullptr;
    Json data;
    if (const auto scripted = m_server.platformAnswers.find(what); scripted != m_server.platformAnswers.end()) {
      data = Json::parse(scripted->second);
    } else if (what == "Lobby/ENTER_VYRN_GAME" || what == "Lobby/LEAVE_VYRN_GAME") {
      if (account) m_server.platformGames.leave(*account);
      data = {{"Code", 0}};
    } else if (what == "Lobby/GET_ASSET") {
      data = {{"Code", 0}, {"Asset", account ? account->money : 0}};
    } else if (account) {
      data = m_server.platformGames.ask(*account, what, request.value("cmd_data", Json()));
      if (data.is_null()) data = askModule(*account, request);
    }
    return data.is_null() ? data : Json{{"cmd_data", data}};
  }

  Json askModule(Account& account, const Json& request) {
    for (auto& [name, feature] : m_server.features) {
      const auto module = feature.modules.find(request.value("cmd_id", ""));
      if (module == feature.modules.end()) continue;
      if (!feature.isOn) return Json::parse(module->second.closed);
      const Json data = request.value("cmd_data", Json());
      const Json answer =
          module->second.answer(account, request.value("cmd_name", ""), data.is_null() ? Json::object() : data);
      if (!answer.is_null()) return answer;
    }
    return nullptr;
  }

  Server& m_server;
  const std::string m_key;
  std::vector<Player> m_players;
  std::map<std::string, std::string> m_sources;  // where a player comes from, to the player's id
};

}  // namespace

void servePlatform(Server& server) {
  const auto platform = std::make_shared<Platform>(server);
  server.serve("/platform/", [platform](auto& r) { return platform->answer(r); });
  server.isPlatformPlayer = [platform](auto& id, auto& token) { return platform->isPlayer(id, token); };
}

}  // namespace backend
