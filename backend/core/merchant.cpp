#include <nlohmann/json.hpp>

#include "crypt.h"
#include "server.h"
#include "web_pages.h"
#include "words.h"

namespace backend {
namespace {

using Fields = std::map<std::string, std::string>;

enum Code {
  Ok = 0,
  NoSuchPlayer = -1,
  PlayerExists = -90201,
  TooLong = -90300,
  TooShort = -90301,
  WrongOldPassword = -90306
};

Response reply(int code, Json data = Json::object()) {
  return {Json{{"Code", code}, {"Message", code ? "refused" : ""}, {"Data", std::move(data)}}.dump(), 200,
          "application/json"};
}

Fields fieldsOf(const Request& r) {
  if (!r.body.starts_with('{')) return r.form();
  Fields fields;
  const Json body = Json::parse(r.body);
  for (auto& [name, value] : body.items()) fields[name] = value.is_string() ? value.get<std::string>() : value.dump();
  return fields;
}

// The fields, by name unless an order is given, then the operator's key: what a client signs.
bool isSigned(Server& server, const Request& r, const std::vector<std::string>& order = {}) {
  Fields fields = fieldsOf(r);
  std::string text;
  if (order.empty()) {
    for (auto& [name, value] : fields) text += name + "=" + value + "&";
  }
  for (auto& name : order) text += name + "=" + fields[name] + "&";
  const auto sign = r.headers.find("sign");
  return sign != r.headers.end() &&
         sign->second == base64(sha256(text + "PrivateKey=" + server.settings.at("MerchantKey"))) &&
         r.headers.contains("merchantname");
}

class Merchant {
 public:
  explicit Merchant(Server& server) : m_server(server) {}

  Response answer(const Request& r) {
    const std::string command = r.path.substr(r.path.rfind('/') + 1);
    if (const auto response = askFeatures(r)) return *response;
    if (command == "new_promotionpicture") return reply(Ok, Json::array());  // nobody signs it
    if (!isSigned(m_server, r)) return refuse(r);
    m_server.log("merchant", command + " " + r.headers.at("merchantname"));
    Fields f = fieldsOf(r);
    Account* account = m_server.accounts.find(f["PlayerAccount"]);
    Fields& info = m_info[f["PlayerAccount"]];
    if (command == "CheckPhoneUsed") {
      for (auto& [player, known] : m_info) {
        if (!f["Phone"].empty() && known["Phone"] == f["Phone"]) return reply(Ok, {{"Result", true}});
      }
      return reply(Ok, {{"Result", false}});
    }
    if (command == "CreateAccount" || command == "create") {
      const std::string name = command == "create" ? "lw_" + f["PlayerAccount"] : f["PlayerAccount"];
      if (m_server.accounts.find(name)) return reply(PlayerExists);
      m_server.accounts.add(name, f["Password"], 10000);
      m_info[name]["Phone"] = command == "create" ? f["PlayerAccount"] : f["Phone"];  // those go by their number
      return reply(Ok);
    }
    if (!account) return reply(NoSuchPlayer);
    if (command == "resetpassword") {
      if (account->password != f["PasswordOld"]) return reply(WrongOldPassword);
      if (f["PasswordNew"].size() < 6) return reply(TooShort);
      if (f["PasswordNew"].size() > 14) return reply(TooLong);
      account->password = f["PasswordNew"];
      return reply(Ok);
    }
    if (command == "ChangePW") {
      account->password = f["Password"];
      return reply(Ok);
    }
    if (command == "CheckGift") {
      const Json banks{{{"BankName", "First Harbour Bank"}, {"BankID", "101"}},
                       {{"BankName", "Orchard Savings"}, {"BankID", "205"}}};
      return reply(Ok, {{"Result", !info["BankAccountNo"].empty()}, {"BankList", banks}});
    }
    if (command == "AccountInfo") {
      info = std::move(f);
      return reply(Ok);
    }
    if (command == "ReadAccountInfo") {
      Json data;
      for (const char* name : {"BankAccountNo", "Bank", "BankAccountName", "Phone"}) data[name] = info[name];
      return reply(Ok, std::move(data));
    }
    return {"no such command\n", 404};
  }

 private:
  Response refuse(const Request& r) {
    m_server.log("error", r.path + ": wrong signature");
    return {"wrong signature\n", 403};
  }

  std::optional<Response> askFeatures(const Request& r) {
    for (auto& [featureName, feature] : m_server.features) {
      for (auto& [name, command] : feature.merchantCommands) {
        if (!r.path.ends_with("/" + name)) continue;
        if (command.signing.isSigned && !isSigned(m_server, r, command.signing.order)) return refuse(r);
        if (!feature.isOn) return Response{command.closed, 200, "application/json"};
        Fields fields = fieldsOf(r);
        fields.merge(r.queryFields());
        Account* account = fields.contains("PlayerAccount") ? m_server.accounts.find(fields["PlayerAccount"]) : nullptr;
        const Json body = command.answer(account, fields);
        const bool fails = command.signing.refusesByStatus && body.value("Code", body.value("code", 0)) < 0;
        return Response{body.dump(), fails ? 400 : 200, "application/json"};
      }
    }
    return {};
  }

  Server& m_server;
  std::map<std::string, Fields> m_info;  // bank and phone, as the account page wrote them
};

}  // namespace

void serveMerchant(Server& server) {
  const Page page = [merchant = std::make_shared<Merchant>(server)](auto& r) { return merchant->answer(r); };
  server.serve("/api/", page);
  server.serve("/mobi/player/create", page);
}

// A small page in place of each of the operator's.
static Response page(const std::string& name) {
  static const std::map<std::string, std::pair<std::string, std::string>> pages{
      {"history", {"page_history", "page_history_text"}},
      {"lotto", {"page_lotto", "page_lotto_text"}},
      {"gems", {"page_gems", "gems_text"}},
      {"chat", {"page_chat", "page_chat_text"}},
      {"app", {"page_app", "page_app_text"}}};
  const auto known = pages.find(name);
  const auto& [heading, text] =
      known != pages.end() ? known->second : std::pair<std::string, std::string>{"casino", "page_other_text"};
  const std::string title = said(heading);
  return {"<!doctype html><meta name=viewport content='width=device-width'><title>" + title +
              "</title><body style='font:1.3em sans-serif;margin:3em auto;max-width:30em;padding:0 1em;"
              "background:#fdf6e8;color:#3a1c1c'><h1>" +
              title + "</h1><p>" + said(text) + "</p><p><a href='view://close'>" + said("page_close") + "</a></p>",
          200, "text/html; charset=utf-8"};
}

void servePages(Server& server) {
  auto fixed = [&server](const char* path, std::string text) {
    server.serve(path, [text](auto&) { return Response{text}; });
  };
  fixed("/clicklog", "");
  fixed("/PlatformWeb/CatchEnIP.ashx", "127.0.0.1");
  fixed("/PlatformWeb/SaveAppVersion.ashx", "");
  fixed("/PlatformWeb/SaveFBToken.ashx", "");
  fixed("/PlatformWeb/LoadingGameSceneLog.ashx", "");
  fixed("/PlatformWeb/SpecialActivityEvents.ashx", "0,0,0,0");
  server.serve("/PlatformWeb/SendLarnwickMobiSMS.ashx", [](auto& r) {
    constexpr size_t shortestNumber = 6;
    return Response{r.query.size() < shortestNumber ? "-1" : "0"};
  });
  fixed("/PlatformWeb/SendBrevantSMS.ashx", "1");
  server.serve("/PlatformWeb/CheckLarnwickMobSMSAuthCode.ashx",
               [](auto& r) { return Response{r.query.ends_with("&1234") ? "1" : "0"}; });
  server.serve("/PlatformWeb/GetUUID.ashx",
               [&server](auto&) { return Response{"local-uuid-" + std::to_string(server.chance())}; });
  server.serve("/PlatformWeb/GetFreePlayAccount.ashx", [&server](auto&) {
    const std::string name = "guest" + std::to_string(server.chance() % 1000000), password = "free1";
    server.accounts.add(name, password, 10000);
    return Response{"ok\n" + name + ";" + password + "\n"};
  });
  server.serve("/web/page/", [](auto& r) { return page(r.path.substr(10)); });
}

}  // namespace backend
