#pragma once

#include "lobby/features/vip/vip_system.h"

// The window over the VIP page with two tabs: the changes of the level, and the bonuses to be claimed.
class VIPHistory : public RewardList {
 public:
  void Init(Ref<VIPSystem>, Ref<Object> recordRow, Ref<Object> rewardRow);
  void ShowHistory(bool isTeach);
  void ShowPage(bool isLevelPage);
  void CloseHistory() { m_HistoryPage->setActive(false); }
  void SendHistoryBtnClickLog();
  void SendLuckyBonusTagClickLog();

  Ref<Object> m_HistoryPage, m_VIPHistoryPage, m_VIPRewardPage, m_NoRecord;
  Ref<Button> m_LevelTab, m_RewardTab;
  Ref<RecyclingList> m_records;
  Ref<Font> m_litCaption, m_otherTabCaption, m_idleCaption;  // they differ in their outlines
  FIELDS_ON(RewardList, m_HistoryPage, m_VIPHistoryPage, m_VIPRewardPage, m_NoRecord, m_LevelTab, m_RewardTab,
            m_records, m_litCaption, m_otherTabCaption, m_idleCaption)
  METHODS(ShowHistory, ShowPage, CloseHistory, OnCollectAllClick, SendHistoryBtnClickLog, SendLuckyBonusTagClickLog)

 protected:
  void fill(Object& row, const RewardRecord&) override;
  void onFailure(const Vyrn::Asked& asked) override { tellFailure(asked); }
  void UpdateCollectAllButton(bool hasReward) override;

 private:
  Routine SetupHistory();
  void SetItem(Object& row, int index);
  Ref<VIPSystem> m_VipSystem;
  Run m_fetching;
};
