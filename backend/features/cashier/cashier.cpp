// The merchant and the bank behind the cashier. A reported deposit is believed, and credited a little later; a
// withdrawal is paid at once, by the withdraw web API unless the player is one for the merchant.

#include <deque>

#include "backend/features/rewards/rewards.h"

namespace backend::cashier {
namespace {

// Deposits are stated in baht and credited in points, withdrawals are stated in points throughout.
// Both deposit limits are themselves allowed.
constexpr int64_t pointsABaht = 10, leastBaht = 200, mostBaht = 100'000, pageSize = 10, entity = 41;
constexpr double secsToCredit = 8;
constexpr int refusal = -1, tooLittleMoney = 7, byMerchant = 101;

struct Player {
  static Player& of(Account& account) { return account.kept.get<Player>("cashier"); }
  int level = 0;
  bool isOfMerchant = false;
  // A deque keeps references to its entries valid while others are added in front. deposit() and
  // Unpaid hold such references for a while, so entries must not be removed, nor the container
  // changed for a vector.
  std::deque<Json> requests, orders;  // the newest first
};

// The web commands answer in this form, with Message and Data. The Withdraw module's answers go
// through accepted() without it.
Json done(Json data = Json::object()) { return accepted({{"Message", ""}, {"Data", std::move(data)}}); }

// One bank serves all players. Requests and orders take their numbers from the same m_serial, and
// an order stays in m_unpaid from createOrder() until payOrder() is called for it.
class Bank {
 public:
  explicit Bank(Feature& feature) : m_feature(feature) {}

  Json& addRequest(Account& account, int type, int64_t amount, const char* memo) {
    // The braces are evaluated from left to right, so the serial rises before now() puts it into
    // the date. The first request gets 100001 in both places; with the fields swapped, the date
    // would repeat an earlier number.
    return Player::of(account).requests.emplace_front(Json{{"RequestId", ++m_serial},
                                                           {"UsageType", type},
                                                           {"TransAmount", amount},
                                                           {"RequestDate", now()},
                                                           {"Memo", memo}});
  }

  // Only notes the request as pending; the balance changes when the timer fires. Text that is no
  // number reads as 0 and falls below the least amount.
  Json deposit(Account& account, Feature::Form& form) {
    const int64_t baht = std::atoll(form["TransAmount"].c_str());
    if (baht < leastBaht || baht > mostBaht) return refused(refusal);
    Json& request = addRequest(account, 2, baht, "Pending");
    // The callback keeps references to the account and the entry, so both have to outlive the
    // delay. A deposit of 200 baht then adds 2000 points.
    m_feature.after(secsToCredit, [&account, &request, baht] {
      request["Memo"] = "Approved";
      account.add(baht * pointsABaht, Notice::Added);
    });
    return done();
  }

  // The points are taken before the request is noted, so a refused withdrawal leaves no entry in
  // the history.
  Json withdrawal(Account& account, Feature::Form& form) {
    const int64_t points = std::atoll(form["TransAmount"].c_str());
    if (!take(account, points)) return refused(tooLittleMoney);
    addRequest(account, 5, points, "Paid");
    return done({{"Url", nullptr}});
  }

  // Nothing is deducted here. Two orders for the whole balance can both be created, and the second
  // one paid is then refused by take(). The caller needs both the id and the token for payOrder().
  Json createOrder(Account& account, int64_t points) {
    if (points <= 0 || points > account.money) return refused(tooLittleMoney);
    if (Player::of(account).isOfMerchant) return refused(byMerchant);
    // Raising the serial here, before now() is called below, gives the id and the CreateTime the
    // same number.
    const std::string id = "W" + std::to_string(++m_serial), token = std::to_string(m_feature.house().chance());
    Json& order = Player::of(account).orders.emplace_front(
        Json{{"ReqId", id}, {"Type", "Withdraw"}, {"Amount", points}, {"Status", "Created"}, {"CreateTime", now()}});
    m_unpaid.emplace(id, Unpaid{account, order, token});
    return accepted({{"ReqId", id}, {"Token", token}});
  }

  Response payOrder(const Request& r) {
    const auto answer = [](const char* message, int status) {
      return Response{Json{{"meta", {{"message", message}}}}.dump(), status, "application/json"};
    };
    Feature::Form form = r.form();
    // Taking the order out of the map first gives it a single attempt: a repeated call finds
    // nothing and cannot pay twice, and a call with a wrong token uses the order up as well.
    const auto unpaid = m_unpaid.extract(form["requestId"]);
    if (!unpaid || unpaid.mapped().token != form["token"]) return answer("no such order", 403);
    Json& order = unpaid.mapped().order;
    // The balance is checked again, because the player may have spent the points since the order
    // was created.
    const bool isPaid = take(unpaid.mapped().account, order["Amount"]);
    order["Status"] = isPaid ? "Paid" : "Refused";
    return isPaid ? answer("ok", 200) : answer("not enough money", 400);
  }

 private:
  struct Unpaid {
    Account& account;
    Json& order;
    std::string token;
  };

  // Zero and negative amounts are turned down, as subtracting a negative one would add money. The
  // whole balance may be taken.
  static bool take(Account& account, int64_t points) {
    if (points <= 0 || points > account.money) return false;
    account.add(-points);
    return true;
  }

  // The history is paged by these, so no two are alike.
  std::string now() const {
    return dateText(m_feature.house().unixTime(), "%Y-%m-%dT%H:%M:%S.") + std::to_string(m_serial) + "+08:00";
  }

  Feature& m_feature;
  // Numbers up to 999'999 keep six digits, so dates of the same second also compare as text in the
  // order they were made, which ordersOf() relies on.
  int m_serial = 100'000;
  std::map<std::string, Unpaid> m_unpaid;
};

// A missing or bad page number becomes page 1. With 23 requests, page 3 holds entries 20 to 22 and
// TotalPage is (23 + 9) / 10 = 3. A page past the end has an empty list.
Json requestsOf(Account& account, Feature::Form& form) {
  const std::deque<Json>& all = Player::of(account).requests;
  const int64_t page = std::max(std::atoi(form["PageNumber"].c_str()), 1), total = std::ssize(all);
  Json list = Json::array();
  for (int64_t i = (page - 1) * pageSize; i < std::min(page * pageSize, total); ++i) list.push_back(all[size_t(i)]);
  const Json paging{{"PageNumber", page},
                    {"PageSize", pageSize},
                    {"TotalSize", total},
                    {"TotalPage", (total + pageSize - 1) / pageSize}};
  return done({{"Page", paging}, {"list", list}});
}

// Pages by date instead of by number: until is the CreateTime of the last order already seen, and
// the strict comparison keeps that order from coming again. Without it the ten newest are sent.
Json ordersOf(Account& account, const Json& until) {
  Json list = Json::array();
  for (const Json& order : Player::of(account).orders) {
    if (list.size() < pageSize && (until.is_null() || order["CreateTime"] < until)) list.push_back(order);
  }
  return accepted({{"Data", list}});
}

Json accountsFor(const Account& account, const std::string& link) {
  Json official = Json::array();
  for (const int bank : {5, 3, 4, 1})
    official.push_back({{"BankId", bank}, {"EntityBankAccountNo", "000-7-4100" + std::to_string(bank) + "-9"}});
  return done({{"PlayerBankId", 2},
               {"PlayerBankAccountNo", "000-1-" + std::to_string(20'000 + account.id) + "-4"},
               {"LobbyEntity_Official_Account_List", official},
               {"DepositURL", link}});
}

// "feature cashier level N" is the player's deposit level from the next login on; "merchant 1" lets the merchant pay
// the withdrawals; "history N" adds so many past top-ups.
const bool isServed = addFeature("cashier", [](Feature& feature) {
  const auto bank = std::make_shared<Bank>(feature);
  const std::string pages = feature.http() + "/web/page/";
  // Wraps an answer so that a null account is refused before the answer gets its reference. The
  // answer is copied into the handler, as this helper is gone once the setup ends.
  const auto serve = [&](const char* name, std::vector<std::string> order,
                         std::function<Json(Account&, Feature::Form&)> answer) {
    feature.addMerchantCommand(name, {.order = std::move(order)}, [answer](Account* account, Feature::Form& form) {
      return account ? answer(*account, form) : refused(refusal);
    }, refused(refusal).dump());
  };
  serve("entityConfig", {"SetupType", "PlayerAccount"}, [](Account& account, Feature::Form&) {
    return done({{"DepositStatus", Player::of(account).level}, {"WithdrawStatus", 0}, {"Kiosk", "harbour"}});
  });
  serve("playeraccountInfo", {}, [](Account&, Feature::Form&) { return done({{"EntitySN", entity}}); });
  serve("AutoDepositLobbyShowList", {}, [pages](Account& account, Feature::Form& form) {
    return form["EntitySN"] == std::to_string(entity) ? accountsFor(account, pages + "paid") : refused(refusal);
  });
  serve("deposit", {}, std::bind_front(&Bank::deposit, bank));
  serve("withdrawal", {}, std::bind_front(&Bank::withdrawal, bank));
  serve("PlayerTransactionRequestsList", {"PlayerAccount", "PageNumber"}, requestsOf);
  feature.addPlatformModule("Withdraw", [bank](Account& account, const std::string& command, const Json& data) {
    // A missing Amount reads as 0, which createOrder() refuses.
    if (command == "CREATE_ORDER") return bank->createOrder(account, data.value("Amount", 0));
    return command == "GET_HISTORY" ? ordersOf(account, data.value("Until", Json())) : Json();
  });
  feature.addPage("/bank/withdraw", std::bind_front(&Bank::payOrder, bank));
  feature.config = {{"APIConfig/WithdrawUrl", feature.http() + "/bank/withdraw"},
                    {"LinkURL/Deposit3rd", pages + "deposit"}};
  feature.versions = {{"WithdrawFloor", "100"},
                      {"WithdrawFloorKioskList", "orchard;harbour"},
                      {"BankMaintainTime/SCB", "02:00 ~ 03:00"}};
  feature.obeys = [bank](Account& account, std::string_view words) {
    const int number = std::stoi(std::string(words.substr(words.find(' ') + 1)));
    if (words.starts_with("level")) Player::of(account).level = number;
    if (words.starts_with("merchant")) Player::of(account).isOfMerchant = number != 0;
    // These go into the list without touching the balance: history 3 adds 300, 301 and 302, with
    // 302 on top.
    for (int i = 0; words.starts_with("history") && i < number; ++i) bank->addRequest(account, 6, 300 + i, "Approved");
  };
});

}  // namespace
}  // namespace backend::cashier
