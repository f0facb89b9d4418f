#pragma once

#include <any>
#include <cstdint>
#include <map>
#include <memory>
#include <random>
#include <string>
#include <string_view>

namespace backend {

class Conn;

struct Account {
  std::string name, password, nickname, platformToken;
  uint32_t id = 0;
  int64_t money = 0;
  uint8_t verdict = 1;                     // what a login is answered with; 1 lets in
  std::map<std::string, std::any> rounds;  // by game: what it keeps for a player who lost the connection
  std::weak_ptr<Conn> session;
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

}  // namespace backend
