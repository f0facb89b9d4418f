#pragma once

#include <cstdint>
#include <functional>
#include <map>
#include <memory>
#include <random>
#include <string>
#include <string_view>
#include <typeinfo>

namespace backend {

class Conn;

// Things of any type, each made when it is first asked for under its name. They never move.
class Store {
 public:
  template <class T, class... A>
  T& get(const std::string& name, A&&... toMakeIt) {
    auto& thing = m_things[name + "/" + typeid(T).name()];
    if (!thing) thing = std::make_shared<T>(std::forward<A>(toMakeIt)...);
    return *static_cast<T*>(thing.get());
  }

 private:
  std::map<std::string, std::shared_ptr<void>> m_things;
};

// How a client hears of its money: the new sum, the sum and what was added (bars roll that up), or not at all.
// Transferred: as Added, without the message of a deposit.
enum class Notice { Changed, Added, Transferred, None };

struct Account {
  struct Books {
    int64_t bet = 0, won = 0;  // of all settled rounds
    int64_t open = 0;          // staked or owed, and not settled yet
  };
  void add(int64_t amount, Notice = Notice::Changed);  // or takes; bets and wins go through a Purse

  std::string name, password, nickname, platformToken;
  uint32_t id = 0;
  int64_t money = 0;
  Books books;
  uint8_t verdict = 1;   // what a login is answered with; 1 lets in
  bool isGuest = false;  // played by the computer
  Store kept;            // what games and features know of this player
  std::weak_ptr<Conn> session;
  std::function<void(int64_t added, Notice)> tellsMoney;  // the session's
};

enum Verdict : uint8_t { Allowed = 1, UnknownUser = 2, WrongPassword = 5 };

// The players, and the keys under which one server hands a login on to the next.
class Accounts {
 public:
  explicit Accounts(std::mt19937& chance) : m_chance(chance) {}
  Account& add(std::string_view name, std::string_view password, int64_t money);  // or gives these to an old one
  Account* find(std::string_view name);
  uint8_t check(std::string_view name, std::string_view password, uint32_t key);  // a known key needs no password
  uint32_t newKey(std::string_view name);

 private:
  std::mt19937& m_chance;
  std::map<std::string, Account, std::less<>> m_accounts;
  std::map<uint32_t, std::string> m_keys;
};

std::string madeUpName(std::mt19937&);  // for computer players, rankings and winners' lists

}  // namespace backend
