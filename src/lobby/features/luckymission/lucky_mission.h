#pragma once

#include "lobby/features/luckymission/lucky_systems.h"

// What is known of the running round.
struct LuckyMissionData {
  bool wantsAttention() const;

  std::string CurrentQuestKey, CurrentMissionRoundId;
  bool NeedGetMissionInitData = true, NeedGetRewardInitData = true;
  bool hasSeenGuide = false, IsInRewardTime = false, HasMissionComplete = false, HasRewardCanTake = false;
  int64_t CurrentQuestEndDate = 0, CurrentMissionEndDate = 0;
  std::vector<std::string> AchieveTabs, RewardTabs;
};

// The icon: it counts down to the end of the rewards, in red on the last day.
class LuckyMissionIcon : public Component {
 public:
  static std::string timeText(int64_t secs);
  int64_t endsAt = 0;

  Ref<Label> m_TimeText;
  Ref<Object> m_RedDot;
  FIELDS(m_TimeText, m_RedDot)

 protected:
  void onUpdate() override;
};

// The lucky mission, whose screens are a page of the platform. It follows the round from quest over tasks to shop,
// shows the icon once the shop stands, and begins afresh when any of them is over.
class LuckyMissionLauncher : public FeatureLauncher {
 public:
  Ref<Object> m_LuckyMissionIconPrefab;
  FIELDS_ON(FeatureLauncher, m_LuckyMissionIconPrefab)

 protected:
  void onLoginStarts() override { debugLine("任務系統DoInitNetwork"); }
  void onNetworkReady() override;
  void onAnySceneLoad() override;

 private:
  Routine WaitForCheckQuest(bool asksAtOnce);
  bool fails(const Json& reply);
  void OnQuestGetInfo(const Json&);
  void OnAchieveGetInfo(const Json&);
  void OnAchieveGetTask(const Json&);
  void OnExchangeGetInfo(const Json&);
  void OnExchangeGetProduct(const Json&);
  void InitGamePrefab(int64_t rewardEnd);
  void CheckRedDot();
  void CloseEvent();

  Ref<QuestSystem> m_quests;
  Ref<AchieveSystem> m_tasks;
  Ref<ExchangeSystem> m_shop;
  LuckyMissionData m_data;
};
