/*
 * Builds the answers of the reward modules and keeps a book of rewards. A reward enters by add as
 * "Init", can be paged through by list, and take turns it to "Take" before pay credits its coins,
 * so a second take of the same id is refused.
 */
#include "backend/features/rewards/rewards.h"

#include <algorithm>

namespace backend {

Json accepted(Json fields) {
  fields["Code"] = 0;
  return fields;
}

Json refused(int code) { return {{"Code", code}}; }

Json pay(Account& account, int64_t coins) {
  account.add(coins, Notice::Transferred);
  return accepted({{"Asset", {{"Coin", account.money}}}});
}

std::string Rewards::add(int64_t coins, int64_t time, Json extra) {
  // No record is ever erased, so the count gives a fresh id: "100001", then "100002". Ids compare
  // as text, and their equal length keeps the newest first up to "999999".
  const std::string id = std::to_string(100'001 + m_records.size());
  m_records[id] = {
      {"CreateTs", time}, {"ResultTs", time}, {"Data", {{"Coin", coins}}}, {"Extra", extra}, {"Status", "Init"}};
  return id;
}

Json Rewards::list(const Json& question) const {
  if (question.value("Mode", "") == "TotalReward")
    return accepted(
        {{"TotalReward", std::ranges::count_if(m_records, [](auto& one) { return one.second["Status"] == "Init"; })}});
  const std::string start = question.value("StartRid", ""), status = question.value("Status", "");
  Json page = Json::object();
  for (const auto& [id, record] : m_records) {
    const bool fits = (start.empty() || id < start) && (status.empty() || record["Status"] == status);
    if (fits && int(page.size()) < std::abs(question.value("Length", 20))) page[id] = record;
  }
  return accepted({{question.value("Kind", ""), page}});
}

Json Rewards::take(Account& account, const std::string& id) {
  constexpr int noSuchReward = -30;
  const auto found = m_records.find(id);
  if (found == m_records.end() || found->second["Status"] != "Init") return refused(noSuchReward);
  found->second["Status"] = "Take";
  return pay(account, found->second["Data"]["Coin"]);
}

}  // namespace backend
