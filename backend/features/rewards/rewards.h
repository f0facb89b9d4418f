#pragma once

#include <nlohmann/json.hpp>

#include "backend/core/feature.h"

// What the platform's modules that reward play have in common.
namespace backend {

constexpr int64_t shortDay = 600;  // their day in seconds: one sees it turn

Json accepted(Json fields = Json::object());
Json refused(int code);
Json pay(Account&, int64_t coins);  // an accepted answer with the new balance

// A player's rewards of one kind. They wait until they are taken.
class Rewards {
 public:
  std::string add(int64_t coins, int64_t time, Json extra = Json::object());  // its id
  Json list(const Json& question) const;  // "TotalReward", or a page: the newest first, from below "StartRid" on
  Json take(Account&, const std::string& id);

 private:
  std::map<std::string, Json, std::greater<>> m_records;
};

struct VipRank {
  static VipRank& of(Account& account) { return account.kept.get<VipRank>("vip"); }
  Json told() const { return {{"VipType", isRoyal ? "Royal" : "Normal"}, {"VipLevel", level}}; }
  std::string wheel() const { return isRoyal ? "ROYAL" : level >= 5 ? "LUXURY" : level >= 3 ? "FANCY" : "BASIC"; }
  bool operator==(const VipRank&) const = default;

  int level = 1;
  bool isRoyal = false;
};

}  // namespace backend
