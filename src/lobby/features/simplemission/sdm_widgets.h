#pragma once

#include "engine/ui/recycling_list.h"
#include "lobby/features/feature_parts.h"
#include "lobby/features/simplemission/sdm_net_ctrl.h"

namespace SimpleDailyMission {

// One step of the ladder: its gate, its reward, and whether that is still ahead, waits or was taken.
class SDMRewardBaseCtrl : public Component {
 public:
  void Set(const MissionData&, float scale, Ref<Picture> normal, Ref<Picture> taken);
  void UpdateStatus(RewardStatus);
  void PlayTakeRewardAnim(double amount);  // a chest shows what was in it

  Ref<Button> m_ClickBtn;
  Ref<Object> m_RewardObj, m_AmtTargetObj, m_TickObj, m_RedDotObj, m_RewardAmtBg;
  Ref<Image> m_RewardImg, m_FrameImg;
  Ref<Label> m_RewardAmtTxt, m_BetGateAmtTxt, m_RewardAnimTxt;
  FIELDS(m_ClickBtn, m_RewardObj, m_AmtTargetObj, m_TickObj, m_RedDotObj, m_RewardAmtBg, m_RewardImg, m_FrameImg,
         m_RewardAmtTxt, m_BetGateAmtTxt, m_RewardAnimTxt)

 protected:
  void onDisable() override { m_RewardAnimTxt->object().setActive(false); }

 private:
  Routine TakeRewardAnim();
  RewardType m_RewardType = RewardType::Coin;
  Ref<Picture> m_normal, m_taken;
};

// The icon: a bar that fills once for each mission, and the number of rewards that wait.
class SDMIcon : public Component {
 public:
  void UpdateStatus(bool isFirst, float rate, int32_t redDots, bool isAllComplete);
  void SetIconType(bool isSettlingUp);

  Ref<Object> m_SettleUpRoot, m_ProgressBarRoot;
  Ref<Image> m_ProgressBarImg;
  Ref<EventRedDot> m_RedDot;
  Ref<Label> m_RedDotTimesTxt;
  float m_fUpdateDuration = 0.1f;
  FIELDS(m_SettleUpRoot, m_ProgressBarRoot, m_ProgressBarImg, m_RedDot, m_RedDotTimesTxt, m_fUpdateDuration)
};

// The window of the rewards that were taken.
class SDMHistory : public Component {
 public:
  void OpenWindow(const std::vector<HistoryData>&);
  void CloseWindow() { m_WindowRoot->setActive(false); }

  Ref<Object> m_WindowRoot, m_Empty;
  Ref<RecyclingList> m_list;
  FIELDS(m_WindowRoot, m_Empty, m_list)
  METHODS(CloseWindow)
};

}  // namespace SimpleDailyMission
