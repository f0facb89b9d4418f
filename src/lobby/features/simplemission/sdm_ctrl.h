#pragma once

#include "lobby/features/simplemission/sdm_widgets.h"

namespace SimpleDailyMission {

// The daily mission's panel, from the template simple_daily_mission/SimpleDailyMission: the ladder with a bar along
// it, the time to the reset, and the way to the history and into a game. It keeps the icon up to date.
class SDMCtrl : public Component {
 public:
  struct SpriteChangeData {
    std::vector<Ref<Picture>> m_SpriteNormalList, m_SpriteDisableList;
    FIELDS(m_SpriteNormalList, m_SpriteDisableList)
  };
  static size_t spriteIndex(size_t reward, size_t rewards,
                            size_t sprites);  // spreads those of a type over its pictures

  void Init(Ref<SDMNetCtrl>, Ref<SDMIcon>, const InitData&);
  void Refresh(const RefreshData&);
  void settleUp() { m_isSettlingUp = true; }  // until the next good answer
  void Open();
  void Close();
  void hidePlayNow() { m_PlayNowBtn->setActive(false); }
  void OnRecordBtnClick();
  void OnPlayNowBtnClick();
  void onGameListBtnClick();
  void OnAddScroeBtnClick();
  void OnSetScroeBtnClick();
  void onSetMission(int32_t preset) { setMission(text::format("Mis{0:000}", {preset})); }
  void OnSetMissionId() { setMission(m_CheatInputSetMission->text); }

  Ref<SDMHistory> m_HistoryCtrl;
  std::vector<SpriteChangeData> m_SpriteChangeList;  // by the type of the reward
  Ref<Object> m_MainUIRootObj, m_LoadingObj, m_RewardBaseObj, m_SettleUpObj, m_LeftTimeObj, m_PlayNowBtn, m_IconPrefab;
  Ref<Label> m_InfoTxt, m_CurrentBetAmtTxt, m_UpdateHintTxt, m_TimeLeftTxt;
  Ref<Object> m_ProgressBarObj, m_ProgressMask, m_ProgressParticle;
  Ref<Grid> m_RewardBaseRect;
  Ref<ScrollView> m_ScrollRect;
  Ref<InfoGameList> m_InfoGameListCtrl;
  Ref<Object> m_CheatObj;
  Ref<TextField> m_CheatInputAddScore, m_CheatInputSetScore, m_CheatInputSetMission;
  Ref<Sound> m_takeSound;
  float m_fRewardScaleMin = 0.5f, m_fRewardScaleMax = 1, m_fProgressBarMaskFix = 50;
  int32_t m_iRewardEndGap = 0;
  FIELDS(m_HistoryCtrl, m_SpriteChangeList, m_MainUIRootObj, m_LoadingObj, m_RewardBaseObj, m_SettleUpObj,
         m_LeftTimeObj, m_PlayNowBtn, m_IconPrefab, m_InfoTxt, m_CurrentBetAmtTxt, m_UpdateHintTxt, m_TimeLeftTxt,
         m_ProgressBarObj, m_ProgressMask, m_ProgressParticle, m_RewardBaseRect, m_ScrollRect, m_InfoGameListCtrl,
         m_CheatObj, m_CheatInputAddScore, m_CheatInputSetScore, m_CheatInputSetMission, m_takeSound, m_fRewardScaleMin,
         m_fRewardScaleMax, m_fProgressBarMaskFix, m_iRewardEndGap)
  METHODS(Close, OnRecordBtnClick, OnPlayNowBtnClick, onGameListBtnClick, OnAddScroeBtnClick, OnSetScroeBtnClick,
          onSetMission, OnSetMissionId)

 protected:
  void onUpdate() override;

 private:
  void buildLadder();
  void showProgress(bool isFirst);
  float shareOfStep(size_t step) const;
  float barWidthAt(size_t cell) const;
  float filledWidth() const;  // while a gate is still ahead
  void SetProgress();
  void SetScrollbarValue();
  void SetInfoGameList();
  void TakeReward(size_t mission);
  Routine take(size_t mission);
  void setMission(const std::string& id);
  Routine await(Vyrn::Asked, std::string errorPattern);

  Ref<SDMNetCtrl> m_SDMNetCtrl;
  Ref<SDMIcon> m_icon;
  InitData m_InitData;
  std::vector<Ref<SDMRewardBaseCtrl>> m_rewardBaseCtrlList;
  size_t m_reached = 0;  // missions, up to the last one whose gate is passed
  double m_resetsAt = 0;
  bool m_isSettlingUp = false;
};

// Asks for the ladder until the platform has one, shows it, and refreshes it as often as the platform says.
class SDMManager : public FeatureLauncher {
 protected:
  void loadTemplates(LobbyABLoader&, Templates) override;
  void onLoginStarts() override { debugLine("[SDMCtrl] DoInitNetwork()"); }
  void onNetworkReady() override;
  void onClose() override { debugLine("[SDMCtrl] OnDisconnect()"); }
  void onEnterGame() override;

 private:
  Routine RefreshDataLoop();
  void OnReceiveGetInfo(int32_t code, const InitData&);
  void OnReceiveRefresh(int32_t code, const RefreshData&);
  void SetGetInfoCmd(double gap);
  void CloseEventIcon();

  Ref<SDMNetCtrl> m_SDMNetCtrl;
  Ref<SDMCtrl> m_panel;
  Run m_asking, m_refreshing;
  double m_fGetInfoGap = 0, m_iRefreshSec = 0;
};

}  // namespace SimpleDailyMission
