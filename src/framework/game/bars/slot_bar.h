#pragma once

#include "engine/engine.h"
#include "framework/game/bars/bar_btn.h"
#include "framework/game/bars/bet_ladder.h"

class PX_NumberAnimation;

// The bottom bar of a slot, from the template common/slot_bar. The player chooses the bet, spins, and by holding Spin
// for a second chooses a number of automatic spins and turbo. The game gives the bar the bet levels, the money and the
// state of its reels, shows and locks the buttons, and hears of clicks through the callbacks, one each:
//
//   bar.SetSpinBtnClickedCB({this, &Game::onSpin});          // gets the total bet; while the reels run it means stop
//   bar.SetBetLevel({1, 2, 5, 10});
//   bar.SetMoney(credit);                                    // false: the next spin can't be paid
//   bar.SetSpinState(PX_SlotBar::State_SpinFinish);          // and a running auto spin presses Spin again
class PX_SlotBar : public Component {
 public:
  enum SpinState : int32_t { State_SpinStart, State_SpinStopRightNow, State_SpinSettle, State_SpinFinish };
  using Clicked = Callback<void()>;

  int32_t m_iLines = 9;                              // the total bet is the level times this
  Callback<void()> m_actSpinClickedEvent;            // after each spin that the bar has issued
  static inline bool m_bAutoSpinBtnClicked = false;  // raised by a game, it ends auto spin as the button does

  static Ref<PX_SlotBar> Instance() { return s_instance; }
  static void Release() { s_instance = {}; }
  void ForceStart();  // finds the buttons and starts anew; runs by itself, once

  void SetBetLevel(std::vector<int32_t> betLevels);
  void SetBetForce(int32_t iBet);  // shows this bet, whatever the levels are
  int32_t GetNowTotalBet() const { return m_bets.level() * m_iLines; }
  bool SetMoney(int32_t iMoney, bool bIgnoreCheckBtn = false);  // true: leaves the bet as it is, and locks the buttons
                                                                // when the money is short
  void SetSpinState(SpinState);
  bool isTurboMode() const { return OnTurboMode; }

  void SetWinMoneyNow(int32_t);
  void SetWinMoney(int32_t);  // rolls there
  void AddWinMoneyNow(int32_t);
  void AddWinMoney(int32_t);
  void SetWinMoneyRollingTime(double secs);
  void SetWinMoneyRollingCB(Clicked);
  void SetFinishRollingCB(Clicked);

  void SetSpinBtnClickedCB(Callback<void(int32_t)> cb) { m_SpinBtnClickedCB = std::move(cb); }
  void SetChangeAutoSpinStateCB(Callback<void(bool)> cb) { m_ChangeAutoSpinStateCB = std::move(cb); }
  void SetNegativeBtnClickedCB(Clicked cb) { m_buttons[Negative].callback = std::move(cb); }  // after the change
  void SetPositiveBtnClickedCB(Clicked cb) { m_buttons[Positive].callback = std::move(cb); }
  void SetStartBtnClickedCB(Clicked cb) { m_buttons[Start].callback = std::move(cb); }
  void SetSkipBtnClickedCB(Clicked cb) { m_buttons[Skip].callback = std::move(cb); }
  void SetTakeBtnClickedCB(Clicked cb) { m_buttons[Take].callback = std::move(cb); }
  void SetTurboBtnClickedCB(Clicked cb) { m_TurboBtnClickedCB = std::move(cb); }

  // Locks count from the next frame on; a click on a locked button is lost. What is shown changes at once.
  void SetPositiveNegativeBtnsDisable(bool b) { m_buttons[Negative].locked = m_buttons[Positive].locked = b; }
  void SetSpinBtnDisable(bool b) { m_buttons[Spin].locked = b; }
  void SetStartBtnDisable(bool b) { m_buttons[Start].locked = b; }
  void SetSkipBtnDisable(bool b) { m_buttons[Skip].locked = b; }
  void SetAutoSpinBtnDisable(bool b) { m_buttons[AutoSpin].locked = b; }
  void SetTakeBtnDisable(bool b) { m_buttons[Take].locked = b; }
  void SetSpinBtnActive(bool b) { show(Spin, b); }
  void SetStartBtnActive(bool b) { show(Start, b); }
  void SetSkipBtnActive(bool b) { show(Skip, b); }
  void SetAutoSpinBtnActive(bool b) { show(AutoSpin, b); }
  void SetTakeBtnActive(bool b) { show(Take, b); }
  void SetTakeLightActive(bool b);

  void OnNegativeBtnClicked();
  void OnPositiveBtnClicked();
  void OnSpinBtnClicked();  // with the auto-spin panel open it only closes that
  void OnSpinBtnHoldPressed();
  void OnAutoSpinBtnClicked();  // ends auto spin
  void OnTurboBtnClicked();
  void OnSpinNumberBtnClicked(int32_t iSpinNumber);
  void SetAutoSpinBtnNumber(int32_t);

  FIELDS(m_iLines)
  METHODS(OnSpinBtnClicked, OnTurboBtnClicked)

 protected:
  void onCreate() override;
  void onUpdate() override;
  void onDisable() override;
  void onDestroy() override;

 private:
  enum Which : uint8_t { Negative, Positive, Spin, Start, Skip, AutoSpin, Take, Count };
  struct Btn : BarBtn {
    Clicked callback;
  };
  void bind(Which, std::string_view path);
  void show(Which, bool);
  void stepAutoSpin();
  BetLadder::Pays pays() const;
  void changed(BetLadder::Step, Which by);
  bool _CheckMoneyEnoughBet(bool bIgnoreCheckBtn = false);
  void showBet(int32_t level);
  void closePanel();
  void fadeTurbo(float from, float to);
  void countWin(int32_t);

  std::array<Btn, Count> m_buttons;
  BetHold m_minusHold, m_plusHold;
  SpinPress m_spinPress;
  Ref<Label> m_PlayLabel, m_TotalPlayLabel, m_AutoSpinLabel;
  Ref<PX_NumberAnimation> m_WinMoneyAnimation;
  Ref<Object> m_TakeLight, m_AutoSpinPanel, m_TurboBtn, m_TurboMode;
  Ref<Button> m_uibtnTurbo;
  Callback<void(int32_t)> m_SpinBtnClickedCB;
  Callback<void(bool)> m_ChangeAutoSpinStateCB;
  Clicked m_TurboBtnClickedCB;

  BetLadder m_bets;
  int32_t m_iMoney = 0, m_iAutoSpinNumber = 0;
  SpinState m_SpinState = State_SpinFinish;
  bool m_bAutoSpinPanelOpened = false, m_bInAutoSpin = false, m_bWaitNextSpinFinish = false;
  bool m_bStart = false, OnTurboMode = false;
  static inline Ref<PX_SlotBar> s_instance;
};

// One of the four choices in the auto-spin panel.
class PX_SlotBarSpinNumBtn : public Component {
 public:
  int32_t m_iSpinNumber = 0;
  FIELDS(m_iSpinNumber)

 protected:
  void onStart() override;
};
