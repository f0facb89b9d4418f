#pragma once

#include <map>
#include <nlohmann/json_fwd.hpp>
#include <set>

#include "http.h"
#include "seat.h"

namespace backend {

using Json = nlohmann::ordered_json;

// The servers' half of one of the lobby's features. A folder in features/ adds its own, and tells the feature at the
// start what it serves:
//
//   const bool isServed = addFeature("mail", [](Feature& mail) { mail.addService(27, hostOf<Mailbox>); });
//
// One that is off opens no service, hears of no play, adds nothing to the lists, and gives its closed answers.
class Feature {
 public:
  using Form = std::map<std::string, std::string>;
  using ModuleAnswer = std::function<Json(Account&, const std::string& command, const Json& data)>;  // null: 404
  using MerchantAnswer = std::function<Json(Account* /*PlayerAccount, if known*/, Form&)>;           // the whole body
  struct Signing {
    bool isSigned = true;
    std::vector<std::string> order{};  // of the fields; none: by name
    bool refusesByStatus = false;      // an answer with a code below 0 has the status 400, too
  };
  struct Service {
    Game game;
    std::set<Seat*> seats;
  };
  struct Module {
    ModuleAnswer answer;
    std::string closed;
  };
  struct MerchantCommand {
    Signing signing;
    MerchantAnswer answer;
    std::string closed;
  };
  static constexpr uint32_t base = 0;  // as a service: it hears and sends the commands of the base server itself

  explicit Feature(Server&);
  House& house() const;
  std::string http() const;  // "http://127.0.0.1:18080"

  // A host for each player, from the end of the login on, with all that a game's host has: purse, timers, rooms.
  void addService(uint32_t number, MakesHost, Limits = {}, std::vector<std::string> deals = {});
  const std::set<Seat*>& seatsAt(uint32_t service) { return services.at(service).seats; }  // to push to
  void addPlatformModule(std::string name, ModuleAnswer, std::string closed = R"({"Code":-10})");
  void addMerchantCommand(std::string name, Signing, MerchantAnswer,  // name: the end of its path below /api/
                          std::string closed = R"({"Code":0,"Message":"","Data":[]})");
  void addPage(std::string path, Page);  // with a slash at its end: all below it. While off: as it was before
  void onPlay(std::function<void(const Play&)>);
  void every(double secs, std::function<void()>);
  void after(double secs, std::function<void()>);

  bool isOn = false;
  std::map<std::string, std::string> config, versions;    // texts by path, as "APIConfig/TicketUrl" or "Debug/@value"
  std::map<std::string, std::string> iconTitles;          // by file, of icons in the lobby that no host stands behind
  std::set<int> lobbyFlags;                               // places behind the "&" of the list of games, from 0
  std::set<std::string> lobbyBundles;                     // folders of assets
  std::function<void(Account&, std::string_view)> obeys;  // a driver's "feature NAME WORDS": a mail arrives, a draw

  std::map<uint32_t, Service> services;
  std::map<std::string, Module> modules;
  std::map<std::string, MerchantCommand> merchantCommands;

 private:
  Server& m_server;
};

// Whether a player has been here before: a first visit begins with the games, and little opens by itself. A driver's
// "account" has been here.
bool& isNew(Account&);

std::map<std::string, std::function<void(Feature&)>>& features();
bool addFeature(std::string name, std::function<void(Feature&)> setUp);

}  // namespace backend
