#include "accounts.h"

#include "chance.h"
#include "operator.h"

namespace backend {

void Account::add(int64_t amount, Notice notice) {
  money += amount;
  if (amount && notice != Notice::None && tellsMoney) tellsMoney(amount, notice);
}

Account& Accounts::add(std::string_view name, std::string_view password, int64_t money) {
  auto& a = m_accounts[std::string(name)];
  if (!a.id) a.id = 1000 + uint32_t(m_accounts.size());
  a.name = name;
  a.nickname = nicknameOf(name);
  a.password = password;
  a.money = money;
  return a;
}

Account* Accounts::find(std::string_view name) {
  auto it = m_accounts.find(name);
  return it == m_accounts.end() ? nullptr : &it->second;
}

uint8_t Accounts::check(std::string_view name, std::string_view password, uint32_t key) {
  const Account* account = find(name);
  if (!account) return UnknownUser;
  const auto known = m_keys.find(key);
  const bool isKnown = known != m_keys.end() && known->second == name;
  return isKnown || account->password == password ? account->verdict : uint8_t(WrongPassword);
}

uint32_t Accounts::newKey(std::string_view name) {
  uint32_t key = 0;
  while (!key || m_keys.contains(key)) key = uint32_t(m_chance());
  m_keys[key] = name;
  return key;
}

std::string madeUpName(std::mt19937& chance) {
  constexpr const char* names[] = {"Mei",  "Arun", "Lina", "Kiet", "Nora", "Tomas", "Suda", "Minh",
                                   "Rosa", "Jun",  "Dara", "Ivo",  "Hana", "Omar",  "Pim",  "Lucky"};
  const std::string name = oneOf(chance, names);
  return name + std::to_string(between(chance, 10, 999));
}

}  // namespace backend
