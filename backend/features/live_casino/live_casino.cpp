// The operator's endpoints for two live casinos. Each provider keeps a wallet for the player; a page stands in for its
// tables.

#include "backend/features/rewards/rewards.h"

namespace backend::live_casino {
namespace {

constexpr int noSuchPlayer = -50701;

struct Visitor {
  static Visitor& of(Account& account) { return account.kept.get<Visitor>("live_casino"); }
  std::map<std::string, int64_t> wallets;  // by provider
  // Zero lets the login through. Both providers read this one field, so whichever login comes
  // first uses it up.
  int refusal = 0;                         // of the next login
};

// Money moves all at once, never in part, and the sum of both sides stays the same. With 500 in
// the account and 200 in the wallet, a transfer in leaves 0 and 700; one back then leaves 700 and
// 0.
void transfer(Account& account, const std::string& provider, bool back) {
  int64_t& wallet = Visitor::of(account).wallets[provider];
  const int64_t moved = back ? -wallet : account.money;
  wallet += moved;
  if (moved != 0) account.add(-moved);
}

// EV writes its keys in small letters.
void serve(Feature& feature, const std::string& provider, const std::string& path, Feature::MerchantAnswer answer) {
  // The captures are copies, since the command runs long after the arguments of serve() are gone.
  feature.addMerchantCommand(path, {.refusesByStatus = true}, [=](Account* account, Feature::Form& form) {
    const char *code = provider == "EV" ? "code" : "Code", *data = provider == "EV" ? "data" : "Data";
    // Answering here for an unknown player is what lets the handlers below use the account without
    // checking it.
    if (!account) return Json{{code, noSuchPlayer}};
    const Json given = answer(account, form);
    // A bare number from a handler is an error code, and anything else is the data of a success. A
    // handler that has a number to deliver must therefore wrap it in an object, as the balance
    // does.
    return given.is_number() ? Json{{code, given}} : Json{{code, 0}, {data, given}};
  });
}

// "feature live_casino refuse CODE" refuses the next login; "feature live_casino win AMOUNT" is a win at EV.
const bool isServed = addFeature("live_casino", [](Feature& feature) {
  const std::string api = feature.http() + "/api/live", pages = feature.http() + "/web/page/";
  feature.versions = {{"EvLiveUrl", api},
                      {"EvLiveHeader", "LocalEv"},
                      {"VivoLiveUrl", api},
                      {"VivoLiveHeader", "LocalVivo"},
                      {"LableOption/Lable_Live", "1"}};
  feature.lobbyFlags = {8, 9};
  feature.iconTitles = {{"Ev", "EV Live"}, {"Vivo", "Vivo Live"}};
  // Builds a handler for one provider. A wallet that has not been used yet is created by the
  // lookup and reads 0.
  const auto balanceAt = [](std::string provider) {
    return [provider](Account* account, Feature::Form&) {
      return Json{{"Balance", Visitor::of(*account).wallets[provider]}};
    };
  };

  serve(feature, "EV", "Live/entity/config", [](Account*, Feature::Form&) { return Json::array({{{"Status", 0}}}); });
  serve(feature, "EV", "EV/cashier/balance", balanceAt("EV"));
  serve(feature, "EV", "EV/cashier/create", [](Account* account, Feature::Form& form) {
    // "EDB" brings the wallet back to the account; any other action fills the wallet.
    transfer(*account, "EV", form["Action"] == "EDB");
    return Json::object();
  });
  serve(feature, "EV", "EV/player/login", [pages](Account* account, Feature::Form& form) {
    // The exchange clears the refusal as it reads it, so the login after this one succeeds.
    if (const int refusal = std::exchange(Visitor::of(*account).refusal, 0)) return Json(refusal);
    return Json{{"entry", pages + (form.contains("GameTableId") ? "ev/table/" + form["GameTableId"] : "ev/lobby")}};
  });

  serve(feature, "Vivo", "vivo/player/checkPlayerIsEnableLiveGame",
        [](Account*, Feature::Form&) { return Json{{"Status", 0}}; });
  serve(feature, "Vivo", "vivo/player/getPlayerBalance", balanceAt("Vivo"));
  serve(feature, "Vivo", "vivo/cashier/createTransaction", [](Account* account, Feature::Form& form) {
    transfer(*account, "Vivo", form["TransferType"] == "WITHDRAW");
    return Json::object();
  });
  serve(feature, "Vivo", "vivo/player/playerLogin", [pages](Account* account, Feature::Form& form) {
    if (const int refusal = std::exchange(Visitor::of(*account).refusal, 0)) return Json(refusal);
    // This stays below the refusal check, so that a refused login moves no money.
    transfer(*account, "Vivo", false);  // no client asks for that
    return Json{{"Url", pages + (form["Lobby"] == "true" ? "vivo/lobby" : "vivo/table/" + form["TableId"])}};
  });

  feature.obeys = [](Account& account, std::string_view words) {
    // The number is what follows the first space: "refuse 7" gives 7. A win goes to the wallet and
    // reaches the account with the next transfer back.
    const int number = std::stoi(std::string(words.substr(words.find(' ') + 1)));
    if (words.starts_with("refuse"))
      Visitor::of(account).refusal = number;
    else
      Visitor::of(account).wallets["EV"] += number;
  };
});

}  // namespace
}  // namespace backend::live_casino
