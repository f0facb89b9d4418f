/*
 * Declares the demo's bottom bar and the menu of automatic spins that it holds. A pressed
 * AutoSpinItem hands its count to the menu, which keeps it and raises OnAutoSpinStatusChanged; the
 * bar passes that on as OnAutoSpinClick. The other presses leave the bar as events too, and those
 * about the bet carry no value: the listener reads SlotBetInfo. Init has to run before the presses
 * are reported, and InitBet before a bet can be shown or changed.
 */
#pragma once

#include <optional>

#include "platform_slots/demo/bet_info.h"
#include "platform_slots/tools/input_widgets.h"
#include "platform_slots/tools/number_animation.h"

// A count of automatic spins in the menu below; less than 1 shows the sign for endless.
class AutoSpinItem : public Component {
 public:
  // onClick gets the item's own time back, so that one handler can serve all the items.
  void SetUI(int32_t time, bool isEnabled, Callback<void(int32_t)> onClick);
  Ref<Button> btn;
  Ref<Label> timeText;
  Ref<Image> m_InfinitePic;
  FIELDS(btn, timeText, m_InfinitePic)
};

// The choice of automatic spins, and the button that counts and ends them.
class AutoSpinMenu : public Component {
 public:
  // Negative, so that 0 is left to mean no automatic spins.
  static constexpr int32_t kEndless = -1;
  struct Choice {
    int32_t time;
    bool isEnabled = true;
  };
  void Init(bool isAllowed, const std::vector<Choice>&);
  // Where automatic spins are not allowed, the menu stays closed.
  void ShowMenu() { menuWindow->setActive(canAutoSpin); }
  void HideMenu() { menuWindow->setActive(false); }
  void DecAutoTimes();
  void SetAutoSpinStopBtn(bool isShown) { stopAutoBtn->object().setActive(isShown); }
  bool IsShowing() const { return menuWindow->activeSelf(); }
  int32_t CurSpinTime() const { return curSpinTime; }

  // True when a count has been chosen, false when the stop button has been pressed; CurSpinTime()
  // is already up to date.
  Event<bool> OnAutoSpinStatusChanged;
  Ref<Object> menuWindow, itemPrefab, itemRoot;
  Ref<Button> stopAutoBtn;
  Ref<Image> m_InfinitePic;
  Ref<Label> autoTimeText;
  FIELDS(menuWindow, itemPrefab, itemRoot, stopAutoBtn, m_InfinitePic, autoTimeText)

 private:
  void onClickItem(int32_t times);
  void onClickStopAuto();
  // Spins left to count down, kEndless, or 0 when there are none.
  int32_t curSpinTime = 0;
  bool canAutoSpin = false;
};

// The bottom bar of the demo lobby. It knows no game: it shows the status that it is told, keeps the bet, and reports
// every press.
class DownBarUICtrl : public Component {
 public:
  // WaitForStop, Awarding and EnterFeverGame each show one button: stop, skip and start. Idle and
  // Spinning show none of these, and only Idle lets spin and the bet buttons be pressed, provided
  // no automatic spins are on.
  enum class SlotStatus : int32_t { Idle, Spinning, WaitForStop, Awarding, EnterFeverGame };

  void Init();
  void InitBet(VyrnSlotGame::BetInfo);
  void SetBtnsStatus(SlotStatus);
  void SetWin(double win, float secs);  // from 0, but for special games
  void SetWinWithoutResetToZero(double win, float secs) { winLabelAnim->SetTargetNumberAnimationEx(win, secs); }
  void SetFreeGameTimes(int32_t played, int32_t total) {
    // The count starts from 0: played 0 of 10 reads "1/10".
    freeGameTimesLabel->text = text::format("{0}/{1}", {played + 1, total});
  }
  bool IsDoingAutoSpin() const {
    return autoSpinMenu->CurSpinTime() == AutoSpinMenu::kEndless || autoSpinMenu->CurSpinTime() > 0;
  }

  Event<> OnSpinClick, OnSkipClick, OnStopClick, OnStartClick, OnChangeBetClick, OnInfoClick;
  Event<bool> OnFastClick, OnAutoSpinClick;
  // Empty until InitBet; showBet reads it without asking.
  std::optional<VyrnSlotGame::BetInfo> SlotBetInfo;

  Ref<Button> spinBtn, skipBtn, stopBtn, startBtn, addBetBtn, decBetBtn, maxBetBtn, infoBtn;
  Ref<Toggle> fastModeToggle;
  Ref<QEB_GAME_EX::CVUI_ButtonEvent> longPressSpinBtn;
  Ref<Label> betAndCostOrLineLabel, totalBetLabel, freeGameTimesLabel;
  Ref<QEB_GAME_EX::NumberAnimation> winLabelAnim;
  Ref<Object> freeGameBar, enterFreeGameTip;
  Ref<AutoSpinMenu> autoSpinMenu;
  FIELDS(spinBtn, skipBtn, stopBtn, startBtn, addBetBtn, decBetBtn, maxBetBtn, infoBtn, fastModeToggle,
         longPressSpinBtn, betAndCostOrLineLabel, totalBetLabel, freeGameTimesLabel, winLabelAnim, freeGameBar,
         enterFreeGameTip, autoSpinMenu)

 private:
  void pressSpin();
  void pressStop();
  void pressStart();
  // Takes one of the steps of BetInfo, which stop at the smallest and largest bet. At a limit the
  // bet stays as it is, and the event is raised all the same.
  void changeBet(void (VyrnSlotGame::BetInfo::*step)());
  void showBet();
  // Ends a count still running by putting the label at its target.
  void finishWin() { winLabelAnim->SetNumberNow(winLabelAnim->GetTargetNumber()); }
  Routine afterTheWin(double secs, Callback<void()>);

  // Set by the long press that opens the menu, and used up by the click which follows from it.
  bool isPressingToShowAutoMenu = false;
  // The one automatic press that is waiting, kept so that a new status can stop it.
  Run m_delayedPress;
};
