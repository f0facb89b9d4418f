#pragma once

#include "lobby/minigames/sicbo_new/window.h"

// Its children burst one after the other, each somewhere in its rectangle.
class FireAnimation : public Component {
 public:
  void ShowFire() { start(fire()); }
  Ref<MiniGame::Sounds> m_Sounds;
  FIELDS(m_Sounds)

 private:
  Routine fire();
};

// The second mini sic bo as it is seen: totals, dice, the latest sums, the win, the automatic bet's buttons and the
// menu. It follows the round while it is shown.
class UIMainRaduDovev : public Component {
 public:
  void AddAutoTime() { setAutoTime((AutoTimeTmp + 1) % kAutoTimes); }
  void MinusAutoTime() { setAutoTime((AutoTimeTmp + kAutoTimes - 1) % kAutoTimes); }
  void StartAuto();
  void StopAuto();
  void ShowMenu() { start(moveMenu()); }

  Ref<MiniGame::MGSicbo> m_window;
  Ref<MiniGame::UIBetManager> m_chips;
  Ref<sicbo::DiceCtrl> m_DiceCtrl;
  Ref<sicbo::BeadRoad> m_History;
  std::vector<Ref<Object>> m_sides;  // small, big
  Ref<Label> m_RoundNumText, m_TotalWinMoneyText, m_AutoTimeText;
  Ref<Button> m_StartAuto, m_StopAuto, m_AddAutoTime, m_MinusAutoTime, m_MenuBtn;
  std::vector<Ref<Object>> m_MenuItemList;
  Vec3 m_MenuStep;  // from the menu's button to the first item, and so on
  FIELDS(m_window, m_chips, m_DiceCtrl, m_History, m_sides, m_RoundNumText, m_TotalWinMoneyText, m_AutoTimeText,
         m_StartAuto, m_StopAuto, m_AddAutoTime, m_MinusAutoTime, m_MenuBtn, m_MenuItemList, m_MenuStep)
  METHODS(AddAutoTime, MinusAutoTime, StartAuto, StopAuto, ShowMenu)

 protected:
  void onCreate() override;
  void onEnable() override;

 private:
  static constexpr int32_t kAutoTimes = 100;
  void onBetting();
  void UpdateBetInfo();
  void ShowResultFire();
  void ShowResultMoney();
  void coverLoser();
  void clearResult();
  void SetupBetButtonEnable();
  void AutoButtonDisable();
  void AutoButtonEnable();
  void setAutoTime(int32_t);  // by other means than a pack
  void showAutoTime(int32_t);
  void showAuto(bool isRunning, bool canChoose);
  Routine moveMenu();

  int32_t AutoTimeTmp = 0;
  bool m_HasShowMenu = false;
};

// A page with roads, which follows each draw while it is shown.
class UIRecordPage : public Component {
 public:
  Ref<Label> m_BigCountText, m_SmallCountText;  // the trend page has none
  Ref<ScrollView> m_TopBoardScrollRect;         // nor this
  FIELDS(m_BigCountText, m_SmallCountText, m_TopBoardScrollRect)

 protected:
  void onCreate() override;
  void onEnable() override { UpdateUI(); }

 private:
  void UpdateUI();
};
