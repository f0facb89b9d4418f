/*
 * Keeps a module's reward records and shows them in a list from which they are taken one by one.
 * RewardSystem merges each page into m_RewardDic and holds two counts, the announced total and the
 * one it loaded itself; the list loads again only when they differ. RewardList orders the rids in
 * m_shown but looks each status up in m_RewardDic, so a taken reward needs just a refresh. Init
 * must come before the rest of the list's methods.
 */
#include "lobby/features/rewards.h"

#include <algorithm>
#include <set>

#include "entry/usage.h"

using Vyrn::Asked;

static constexpr int32_t kRewardPage = 20, kLatestRewards = 50;

Asked RewardSystem::SendGetReward(std::string_view mode, RewardRecord::State status, const std::string& startRid,
                                  int32_t length) {
  Json data = Json::object().set("Kind", m_terms.kind).set("Mode", mode);
  // None leaves the status out, so the question isn't narrowed to one.
  if (status != RewardRecord::None) data.set("Status", enumName(status));
  if (!startRid.empty()) data.set("StartRid", startRid);
  return request(m_terms.getCommand, data.set("Length", length), {this, &RewardSystem::ParseAndSaveData});
}

void RewardSystem::ParseAndSaveData(const Json& reply) {
  const Json page = reply[m_terms.kind];
  for (int i = 0; i < page.count(); ++i) {
    const Json record = page.at(i);
    const std::string rid(page.key(i));
    m_RewardDic[rid] = {rid, record["Data"]["Coin"].whole(), record[m_terms.timeKey].whole(),
                        enumOf<RewardRecord::State>(record["Status"]), record["Extra"]};
  }
  // Only the announced total changes here: if 3 were loaded and 4 are announced, isCounted() turns
  // false and the list loads again.
  if (!reply.has("TotalReward")) return;
  TotalUnTakeReward = int32_t(reply["TotalReward"].whole());
  counted();
}

Asked RewardSystem::CheckHaveReward() { return SendGetReward("TotalReward", m_terms.counted, "", kRewardPage); }

Routine RewardSystem::loadRewards(Callback<void(const Asked&)> failed) {
  // -1 matches no real total, so a load that fails midway leaves isCounted() false and is repeated
  // next time.
  m_UnTakeCount = -1;
  std::set<std::string> waiting;
  for (const RewardRecord::State status : {RewardRecord::Init, RewardRecord::None}) {
    std::string start;
    // Waiting records are read to their end, the latest fifty in pages of 20, 20 and 10.
    for (int32_t left = status == RewardRecord::Init ? INT32_MAX : kLatestRewards; left > 0; left -= kRewardPage) {
      const Asked asked = SendGetReward("Detail", status, start, -std::min(left, kRewardPage));
      co_await asked;
      if (!isGood(asked)) co_return failed(asked);
      const Json page = asked.reply()[m_terms.kind];
      const std::string before = start;
      for (int i = 0; i < page.count(); ++i) {
        if (start.empty() || page.key(i) < start) start = page.key(i);
        if (status == RewardRecord::Init) waiting.emplace(page.key(i));
      }
      // A short page is the last one. The start must also move down each time, or the same page
      // would be asked for forever; rids are compared as strings.
      if (page.count() < kRewardPage || start == before) break;
    }
  }
  for (auto& [rid, record] : m_RewardDic) {
    // A record held as waiting that the full load didn't list has been taken elsewhere or by a
    // request whose answer was lost.
    if (record.Status == RewardRecord::Init && !waiting.contains(rid)) record.Status = RewardRecord::Take;
  }
  TotalUnTakeReward = m_UnTakeCount = int32_t(waiting.size());
  counted();
}

Asked RewardSystem::SendTakeReward(const std::string& rid) {
  return request(m_terms.takeCommand, Json::object().set("Rid", rid), {this, [this, rid](const Json& reply) {
    m_RewardDic[rid].Status = RewardRecord::Take;
    // Both counts fall together, 3 and 3 to 2 and 2, so isCounted() still holds and no new load is
    // needed.
    --m_UnTakeCount;
    TotalUnTakeReward = std::max(TotalUnTakeReward - 1, 0);
    checkBalance(reply);
    counted();
  }});
}

// --- the list

void RewardList::Init(Ref<RewardSystem> system) {
  m_system = system;
  m_list->count = {this, [this] { return int(m_shown.size()); }};
  m_list->fill = {this, &RewardList::showRow};
}

void RewardList::GetRewardList() {
  m_loading.stop();
  m_CollectAllBtn->object().find("Coin")->setActive(false);
  m_loading = start(load());
}

Routine RewardList::load() {
  if (!m_system->isCounted()) {
    m_LoadingObj->setActive(true);
    m_NoDataTextObj->setActive(false);
    co_await m_system->loadRewards({this, &RewardList::onFailure});
  }
  SetupReward();
}

void RewardList::SetupReward() {
  m_shown.clear();
  // Inserting at the front turns the map's order round, and the stable partition keeps it within
  // each group: with only "2" waiting, "1", "2", "3" become "2", "3", "1".
  for (const auto& [rid, record] : m_system->m_RewardDic) m_shown.insert(m_shown.begin(), rid);
  std::ranges::stable_partition(
      m_shown, [this](const std::string& rid) { return m_system->m_RewardDic[rid].Status == RewardRecord::Init; });
  m_list->reload();
  m_NoDataTextObj->setActive(m_shown.empty());
  showStatus();
}

void RewardList::showRow(Object& row, int index) {
  const RewardRecord& record = m_system->m_RewardDic[m_shown[size_t(index)]];
  fill(row, record);
  const Ref<Object> collect = row.find("Collect");
  collect->find("Coin")->setActive(false);
  collect->get<Button>()->interactable = record.Status == RewardRecord::Init;
  // Rows are reused, so set has to replace the handler of the reward shown here before.
  collect->get<Button>()->click.set({this, [this, rid = record.Rid, collect] {
    if (m_taking.running()) return;
    m_taking = start(take({rid}, collect));
    lobbyUsage(m_takeUsage, "", 0);
  }});
}

std::vector<std::string> RewardList::waiting() const {
  std::vector<std::string> all = m_shown;
  std::erase_if(all,
                [this](const std::string& rid) { return m_system->m_RewardDic[rid].Status != RewardRecord::Init; });
  return all;
}

void RewardList::OnCollectAllClick() {
  if (m_taking.running() || waiting().empty()) return;
  m_taking = start(take(waiting(), m_CollectAllBtn->object()));
  lobbyUsage(m_takeAllUsage, "", 0);
}

Routine RewardList::take(std::vector<std::string> rids, Ref<Object> button) {
  m_LoadingObj->setActive(true);
  for (const std::string& rid : rids) {
    const Asked taken = m_system->SendTakeReward(rid);
    co_await taken;
    if (!taken.answered()) {  // it may have been paid, and must not be taken twice
      askIfLost(taken);
      co_await m_system->loadRewards([](const Asked&) {});
    }
    // After a lost answer the reload decides: a record now marked as taken counts as paid and the
    // loop goes on. One still waiting ends it, leaving the remaining rids untouched, and
    // forceReset makes the next opening load afresh.
    if (!m_system->isGood(taken) && m_system->m_RewardDic[rid].Status == RewardRecord::Init) {
      m_system->forceReset();
      showStatus();
      co_return onFailure(taken);
    }
    m_list->refresh();
  }
  showStatus();
  replay(*button->find("Coin"));
  playEffect(m_claim);
}

void RewardList::showStatus() {
  UpdateCollectAllButton(!waiting().empty());
  m_LoadingObj->setActive(false);
}
