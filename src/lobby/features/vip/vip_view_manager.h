#pragma once

#include "lobby/features/vip/vip_history.h"
#include "lobby/features/vip/vip_table.h"

// The VIP page, from the template vip/VipRewardsPanel: the player's level and the way to the next, the table of all
// levels, the news of a change, and a guide at the first visit. Its banner and its timers run while it is closed, too.
class VIPViewManager : public Component {
 public:
  struct Templates {
    Ref<Object> column, cell, titleCell, recordRow, rewardRow;
  };
  static std::string endTimeText(int64_t secs);

  void Init(Ref<VIPSystem>, const Templates&);
  void ShowVIP(bool isTeach);
  void CloseVIP();
  void SettingForceUpdate();
  void StopAnnounce();
  void ShowNext();  // of the guide's steps; after the last it is finished

  Ref<Object> m_MainWindow, m_LoadingObj, m_NormalLevelPage, m_MaxLevelPage, m_BetBonusObj, m_RoyalObj;
  Ref<VIPBadge> m_CurrentLvImage, m_NextLvImage, m_AnnounceLevelImage;
  Ref<Label> m_PlayerIDText, m_EndTimeText, m_AccumulatedExpText, m_MaxLevelAccumulatedExpText, m_CurrentBarText,
      m_BonusText;
  Ref<Image> m_ExpBar;
  Ref<Object> m_ExpBarEffect, m_BlueSelectRing, m_LevelUpAnnounce, m_LevelUpObj, m_LevelDownObj;
  Ref<VIPItem> m_TittleItem;
  Ref<ScrollView> m_ScrollRectTransform;
  Ref<VIPHistory> m_history;
  std::vector<Ref<Object>> m_TeachStep;
  Ref<Sound> m_levelUp;
  FIELDS(m_MainWindow, m_LoadingObj, m_NormalLevelPage, m_MaxLevelPage, m_BetBonusObj, m_RoyalObj, m_CurrentLvImage,
         m_NextLvImage, m_AnnounceLevelImage, m_PlayerIDText, m_EndTimeText, m_AccumulatedExpText,
         m_MaxLevelAccumulatedExpText, m_CurrentBarText, m_BonusText, m_ExpBar, m_ExpBarEffect, m_BlueSelectRing,
         m_LevelUpAnnounce, m_LevelUpObj, m_LevelDownObj, m_TittleItem, m_ScrollRectTransform, m_history, m_TeachStep,
         m_levelUp)
  METHODS(CloseVIP, StopAnnounce, ShowNext)

 private:
  VIP_Data& data() const { return m_VipSystem->data; }
  void buildTable();
  Routine refresh();
  void SetupPlayerInfo(const PlayerVipInfo&);
  void showLevel(const PlayerVipInfo&);
  void showColumn(const PlayerVipInfo&);
  Routine SetupEndTime();
  Routine ForceUpdateInfo();
  Routine WaitShowVIPHint();
  void CheckLevelUP();
  void ShowLevelUpAnnounce();
  Routine announce();
  Routine withdrawBanner(float secs);
  void showStep(size_t);

  Ref<VIPSystem> m_VipSystem;
  Templates m_templates;
  std::vector<Ref<VIPItem>> m_ItemList;  // by level, then the royal one
  Run m_refreshing, m_countdown, m_forceUpdate, m_announcing;
  size_t m_CurrentStep = SIZE_MAX;
  bool m_HasShowVIPHint = false;
};

// Starts the VIP programme after each login, and looks for a new level every 15 seconds and for bonuses every 10
// minutes. The top bar's badge opens its page.
class VIPLauncher : public FeatureLauncher {
 protected:
  void onStart() override;
  void loadTemplates(LobbyABLoader&, Templates) override;
  void onNetworkReady() override;
  void onClose() override;
  void onAnySceneLoad() override;

 private:
  Routine begin();
  void open();
  Ref<VIPSystem> m_system;
  Ref<VIPViewManager> m_page;
};
