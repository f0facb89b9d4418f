#pragma once

#include "engine/motion/animator.h"
#include "lobby/features/dailywheel/daily_wheel_system.h"
#include "lobby/features/feature_parts.h"

// One of the twelve slices: its colour, its prizes, and a lock with the day on which it opens.
class DailyWheel_WheelItemBase : public Component {
 public:
  void show(const DailyWheelData::WheelSliceInfo&, size_t index);
  bool GetLockStatus() const { return m_LockDarkMask->activeSelf(); }
  Routine ieUnlock();

  Ref<Image> m_Bg;
  Ref<Object> m_Prize, m_PrizeJackpot, m_PrizeScore, m_PrizeGift;  // the area, and the templates of its markers
  Ref<Object> m_LockDarkMask, m_Locker;
  Ref<Label> m_LockDays;
  Ref<Animator> m_UnLockAni;
  FIELDS(m_Bg, m_Prize, m_PrizeJackpot, m_PrizeScore, m_PrizeGift, m_LockDarkMask, m_Locker, m_LockDays, m_UnLockAni)

 private:
  void addPrize(const DailyWheelData::WheelPrizeInfo&);
  void SetLockStatus(int32_t freezeDay, const std::string& status);
};

// A list that unfolds on the wheel's screen; it takes no touches while the screen is busy.
class DailyWheel_SideList : public Component {
 public:
  void Init(Ref<DailyWheelSystem> system) { Client = system; }
  virtual void close() { m_ListObj->setActive(false); }

  Ref<Object> m_ListObj, m_ListPrefab, m_Empty;
  Ref<ScrollView> m_view;
  FIELDS(m_ListObj, m_ListPrefab, m_Empty, m_view)

 protected:
  void showRows(const std::vector<std::vector<std::string>>&);  // a text for each label of a row
  Ref<DailyWheelSystem> Client;
};

// The winners of the jackpot. The list shows itself for some seconds at the first opening.
class DailyWheel_JPController : public DailyWheel_SideList {
 public:
  void ClickDailyWheelJP();
  void ShowWinnerList();
  void close() override;
  METHODS(ClickDailyWheelJP)

 private:
  Routine WinnerList();
  bool m_ClickWinnerBoard = false;
};

// The player's last spins.
class DailyWheel_HistoryController : public DailyWheel_SideList {
 public:
  void ClickDailyWheelHistory();
  METHODS(ClickDailyWheelHistory)
};

// The icon: how much of the bet for a spin has been made. It lights up when a spin is earned.
class DailyWheel_IconCtrl : public Component {
 public:
  void Init(Ref<DailyWheelSystem>);

  Ref<Image> m_MissionProgress, m_MoveLight;
  Ref<Object> m_Light;
  Ref<EventRedDot> m_RedDot;
  FIELDS(m_MissionProgress, m_MoveLight, m_Light, m_RedDot)

 private:
  void OnReceiveRefresh();
  void light(bool);
  Ref<DailyWheelSystem> Client;
  bool isFirstIn = true;
};
