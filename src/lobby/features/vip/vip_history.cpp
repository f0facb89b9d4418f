/*
 * Fills the window of level changes and bonuses from the data that VIPSystem keeps. ShowHistory
 * picks a tab and ShowPage switches to it, then either asks RewardList for the bonuses or starts
 * SetupHistory for the level changes. Init must come first, since the rows and the counts are read
 * through m_VipSystem.
 */
#include "lobby/features/vip/vip_history.h"

#include "entry/usage.h"
#include "lobby/features/vip/vip_table.h"
#include "lobby/pages/operator_time.h"

REGISTER_COMPONENT(VIPHistory)

static void writeCell(Object& row, std::string_view name, const std::string& words) {
  row.find(name)->get<Label>()->text = words;
}

static void dressCaption(Button& button, Ref<Font> font, Color colour) {
  const Ref<Label> caption = button.object().first<Label>();
  caption->font = font;
  caption->color = colour;
}

void VIPHistory::Init(Ref<VIPSystem> system, Ref<Object> recordRow, Ref<Object> rewardRow) {
  RewardList::Init(system);
  m_VipSystem = system;
  m_list->row = rewardRow;
  m_records->row = recordRow;
  // The count is read from the system's list at the time it is asked for, so a reload is enough
  // after new data.
  m_records->count = {this, [this] { return int(m_VipSystem->data.VipHistoryDataList.size()); }};
  m_records->fill = {this, &VIPHistory::SetItem};
}

void VIPHistory::SendHistoryBtnClickLog() { lobbyUsage(2003002, "", 0); }
void VIPHistory::SendLuckyBonusTagClickLog() { lobbyUsage(2003003, "", 0); }

void VIPHistory::ShowHistory(bool isTeach) {
  m_HistoryPage->setActive(true);
  // The guide, or a player with no bonus waiting, gets the level tab; one waiting bonus is enough
  // to open the bonus tab instead.
  ShowPage(isTeach || m_VipSystem->TotalUnTakeReward < 1);
}

void VIPHistory::ShowPage(bool isLevelPage) {
  m_VIPHistoryPage->setActive(isLevelPage);
  m_VIPRewardPage->setActive(!isLevelPage);
  Button &chosen = isLevelPage ? *m_LevelTab : *m_RewardTab, &other = isLevelPage ? *m_RewardTab : *m_LevelTab;
  // The chosen tab can't be pressed again, so a second press doesn't start another fetch.
  chosen.interactable = false;
  other.interactable = true;
  dressCaption(chosen, m_litCaption, {});
  dressCaption(other, m_otherTabCaption, {248 / 255.f, 146 / 255.f, 0, 1});
  if (!isLevelPage)
    GetRewardList();
  else if (!m_fetching.running())
    m_fetching = start(SetupHistory());
}

void VIPHistory::UpdateCollectAllButton(bool hasReward) {
  RewardList::UpdateCollectAllButton(hasReward);
  dressCaption(*m_CollectAllBtn, hasReward ? m_litCaption : m_idleCaption,
               hasReward ? Color{} : Color{0.4f, 0.4f, 0.4f, 1});
}

Routine VIPHistory::SetupHistory() {
  // ReceiveGetHistory clears this flag only on a reply with code 0 and a level change sets it
  // again. After a failure the next visit therefore asks anew, while the rows known so far are
  // still shown below.
  if (m_VipSystem->data.NeedUpdateLevelHistory) {
    m_LoadingObj->setActive(true);
    const Vyrn::Asked history = m_VipSystem->SendGetHistory();
    co_await history;
    m_LoadingObj->setActive(false);
    if (!history.accepted()) tellFailure(history);
  }
  m_records->reload();
  m_NoRecord->setActive(m_VipSystem->data.VipHistoryDataList.empty());
}

void VIPHistory::SetItem(Object& row, int index) {
  const VIP_Data& data = m_VipSystem->data;
  // A row beyond the end of the current list is left as it is.
  if (size_t(index) >= data.VipHistoryDataList.size()) return;
  const VIPHistoryData& change = data.VipHistoryDataList[size_t(index)];
  writeCell(row, "Time", operatorMoment(change.CreatTime));
  for (const auto& [name, at] :
       {std::pair<std::string, VIPHistoryData::Standing>{"Ori", change.before}, {"New", change.after}}) {
    // Royal, level 0 and the highest level have no next threshold to show: level 2 with 640 of
    // 2000 reads "640/2000", but the top level reads "640/-".
    const bool isRoyal = at.type == VIPType::Royal, hasNext = !isRoyal && at.level != 0 && at.level != data.maxLevel();
    writeCell(row, name + "Lv", isRoyal ? "Royal" : std::to_string(at.level));
    writeCell(row, name + "Exp", std::to_string(at.exp) + "/" + (hasNext ? std::to_string(at.nextExp) : "-"));
  }
  // The type is compared before the level, so the order of VIPType's values settles any change
  // between Normal and Royal whatever the levels are. Points don't count: the same type and level
  // shows the "remain" text even if the points differ.
  const auto rise =
      std::pair{change.after.type, change.after.level} <=> std::pair{change.before.type, change.before.level};
  writeCell(row, "State",
            rise > 0   ? "<Color=#00FF00FF>▲</Color>"
            : rise < 0 ? "<Color=#FF0000FF>▼</Color>"
                       : text::format("<Color=white>{0}</Color>", {vipText("status_remain")}));
}

void VIPHistory::fill(Object& row, const RewardRecord& reward) {
  // Only a record in state Init can be claimed; the word and its colour both follow from that, and
  // every state but Init and Expired reads as claimed.
  const bool waits = reward.Status == RewardRecord::Init;
  writeCell(row, "Time", operatorMoment(reward.Time));
  writeCell(row, "Bonus", std::to_string(reward.Coin));
  writeCell(row, "Collect/Word",
            vipText(waits                                    ? "Claim"
                    : reward.Status == RewardRecord::Expired ? "PastClaimDate"
                                                             : "Claimed"));
  row.find("Collect/Word")->get<Label>()->color =
      waits ? Color{30 / 255.f, 67 / 255.f, 0, 1} : Color{90 / 255.f, 150 / 255.f, 25 / 255.f, 1};
}
