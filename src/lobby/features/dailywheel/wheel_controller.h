#pragma once

#include "app/text/localization_system.h"
#include "lobby/features/dailywheel/wheel_parts.h"

class PX_U_TM_NumberAnimation;

// The daily wheel's screen, from the template dailywheelasset/DailyWheel. Opening, sliding and a spin with its reward
// are routines; while one runs, and while the screen is closed, it is locked and heeds neither buttons nor news.
class DailyWheel_WheelController : public Component {
 public:
  using WheelType = DailyWheelSystem::ServerWheelType;
  void Init(Ref<DailyWheelSystem>);
  void ErrorMsg(Vyrn::ResultStatus, std::string cmdName);
  void OnOpenDailyWheelUI();
  void OnCloseDailyWheelUI();
  void OnSpinButton();
  void OnCollectReward() { m_wantsReward = true; }
  void OnLeftArrow() { slide(-1); }
  void OnRightArrow() { slide(1); }
  void closeAndReload();  // whatever is going on

  Ref<DailyWheel_JPController> m_JpCtrl;
  Ref<DailyWheel_HistoryController> m_HistoryCtrl;
  Ref<Object> m_DailyWheelRootObj, m_DailyWheelTransform, m_WheelObj, m_Light;
  Ref<Animator> m_WheelAnimator;
  Ref<Panel> m_OtherIconObj;
  Ref<Button> m_SpinBtn;
  Ref<PX_U_TM_NumberAnimation> m_JPAmount;
  Ref<Label> m_Mission, m_BetAmountPercent, m_SpinDay;
  Ref<Image> m_BetAmountBar, m_WinShine, imgWheelName, m_rim;
  std::vector<Ref<Picture>> m_rims;    // copper, silver, gold
  std::vector<Ref<Picture>> m_titles;  // copper, silver, gold
  std::vector<Ref<DailyWheel_WheelItemBase>> listWheelItem;
  Ref<Object> m_Reward, m_LeaveBtn;
  Ref<Label> m_WinJP, m_WinCoin, m_NoWinMsg;  // each in a panel of its own, beside a button "Collect"
  float m_turnTime = 5;
  Ref<Sound> iconClick, click, wheelExtend, wheelRotate, wheelWin, popWin, youWin, jpWin, claim;
  FIELDS(m_JpCtrl, m_HistoryCtrl, m_DailyWheelRootObj, m_DailyWheelTransform, m_WheelObj, m_Light, m_WheelAnimator,
         m_OtherIconObj, m_SpinBtn, m_JPAmount, m_Mission, m_BetAmountPercent, m_SpinDay, m_BetAmountBar, m_WinShine,
         imgWheelName, m_rim, m_rims, m_titles, listWheelItem, m_Reward, m_LeaveBtn, m_WinJP, m_WinCoin, m_NoWinMsg,
         m_turnTime, iconClick, click, wheelExtend, wheelRotate, wheelWin, popWin, youWin, jpWin, claim)
  METHODS(OnCloseDailyWheelUI, OnSpinButton, OnCollectReward, OnLeftArrow, OnRightArrow, closeAndReload)

 private:
  DailyWheelData& shown() const { return Client->wheel(m_iNowWheelType); }
  void OnReceiveGetInfo(bool changed);
  void OnReceiveGetWheel();
  void OnReceiveJpData();
  void OnReceiveRefreshData();

  void lock(bool);
  void close();
  Routine OpenDailyWheelUI();
  size_t kindShown() const;                   // copper, silver, gold
  Wait playWheel(const std::string& motion);  // the state of that kind
  void slide(float way);                      // 1: to the right
  Routine ieArrow(float way);

  void showEnteringWheel();
  void refreshWheel();
  void RefreshMissionProgress();
  void ChangeWheelName(size_t kind);

  Routine spin();
  Routine showSpin();
  Routine TurnWheel(int32_t slice);
  Routine ieSpinFinish(DailyWheelData::WheelSliceInfo);
  Routine present(Ref<Label>, std::string text);
  Routine collect(Ref<Button>);
  Ref<DailyWheel_WheelItemBase> nextToUnlock() const;  // none but at the day's first spin

  Ref<DailyWheelSystem> Client;
  WheelType m_iNowWheelType = DailyWheelSystem::None;
  bool m_bLockAllBtn = true, m_bIconClick = false, m_wantsReward = false;
};
