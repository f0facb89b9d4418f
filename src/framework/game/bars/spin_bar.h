#pragma once

#include "framework/game/bars/bar_btn.h"
#include "framework/game/bars/bet_ladder.h"
#include "framework/game/ui/key_in_turn.h"

class PX_NumberRoll;

// What the bottom bars of both generations share, PX_SlotBar and PX_U_GameDownBar. The player chooses the bet, spins,
// and by holding Spin for a second chooses a number of automatic spins. The game hears of that through the bar's
// callbacks, and tells the bar the bet levels, the money and the state of its reels:
//
//   bar.SetBetLevel({1, 2, 5, 10});
//   bar.SetMoney(credit);                        // false: the next spin can't be paid
//   bar.SetSpinState(SpinBar::State_SpinFinish); // and a running auto spin spins again
class SpinBar : public Component {
 public:
  enum SpinState : int32_t { State_SpinStart, State_SpinStopRightNow, State_SpinSettle, State_SpinFinish };
  using Clicked = Callback<void()>;
  static constexpr int32_t kEndless = -999;  // a number of automatic spins

  int32_t m_iLines = 1;                              // how often the bet level counts in the total bet
  Clicked m_actSpinClickedEvent;                     // after each spin that the bar has issued
  static inline bool m_bAutoSpinBtnClicked = false;  // raised by a game, it ends auto spin as the button does

  enum Status : int32_t {
    DISABLE,
    WAIT_TO_SPIN,
    WAIT_TO_STOP,
    WAIT_TO_START,
    START_UNENABLE,
    SPIN_UNENABLE,
    WAIT_TO_TAKE,
    TAKE_UNENABLE,
    SKIP,
    SHOW_FREE_TIME
  };
  virtual void SetBtnState(Status, bool isAutoSpin = false);  // all buttons for a state of the game at once

  virtual void SetBetLevel(std::vector<int32_t> betLevels);
  void SetBetForce(int32_t iBet);  // shows this bet, whatever the levels are
  int32_t GetNowTotalBet() const { return m_bets.levels.empty() ? 0 : totalBet(m_bets.now); }
  bool SetMoney(int32_t iMoney, bool bIgnoreCheckBtn = false);  // true: leaves the bet as it is, and locks the buttons
                                                                // when the money is short
  void SetSpinState(SpinState);
  void uncountBet() const;  // the last press of Spin was refused: it counts as a bet, unless the game says so
  Event<> totalChanged;     // whoever has chosen another bet; heard in the next frame

  void SetWinMoneyNow(int32_t);
  void SetWinMoney(int32_t);  // rolls there
  void AddWinMoneyNow(int32_t);
  void AddWinMoney(int32_t);
  void SetWinMoneyRollingTime(double secs);
  void SetWinMoneyRollingCB(Clicked);
  void SetFinishRollingCB(Clicked);

  Event<>& skips() { return m_clicked[Skip]; }  // what is on show, by the player

  // Locks count from the next frame on; a click on a locked button is lost. What is shown changes at once. AutoSpin is
  // the button that ends auto spin.
  void SetPositiveNegativeBtnsDisable(bool b) { lock(Negative, b), lock(Positive, b); }
  void SetSpinBtnDisable(bool b) { lock(Spin, b); }
  void SetStartBtnDisable(bool b) { lock(Start, b); }
  void SetSkipBtnDisable(bool b) { lock(Skip, b); }
  void SetAutoSpinBtnDisable(bool b) { lock(AutoSpin, b); }
  void SetTakeBtnDisable(bool b) { lock(Take, b); }
  void SetSpinBtnActive(bool);
  void SetStartBtnActive(bool b) { show(Start, b); }
  void SetSkipBtnActive(bool b) { show(Skip, b); }
  void SetAutoSpinBtnActive(bool b) { show(AutoSpin, b); }
  bool showsAutoSpinBtn() const { return shows(AutoSpin); }
  void SetTakeBtnActive(bool b) { show(Take, b); }

  void OnNegativeBtnClicked() { changeBet(Negative, m_minusHold); }
  void OnPositiveBtnClicked() { changeBet(Positive, m_plusHold); }
  void OnSpinBtnClicked();  // with the choice of automatic spins open it only closes that
  void OnSpinBtnHoldPressed();
  void OnSpinNumberBtnClicked(int32_t iSpinNumber);
  void OnAutoSpinBtnClicked();  // ends auto spin
  void SetAutoSpinBtnNumber(int32_t);
  static std::string textOf(int32_t iSpinNumber);

 protected:
  enum Btn : uint8_t {
    Spin,
    Start,
    Stop,
    Skip,
    AutoSpin,
    Confirm,
    Deal,
    Odds,
    Take,
    Extra,
    MaxPlay,
    Double,
    UnDo,
    Clear,
    ReBet,
    WUp,
    Half,
    Negative,  // from here on those of the bet
    Positive,
    BaseNegative,
    BasePositive,
    kBtns
  };

  void onUpdate() override;
  void onDisable() override;

  virtual bool hasStopBtn() const { return false; }  // else Spin is it while the reels run
  virtual int32_t totalBet(int level) const = 0;     // what a spin costs on that level
  virtual void showBet(int32_t level) = 0;
  virtual void showChoice(bool isShown);  // of automatic spins
  virtual void clicked(Btn);

  BetLadder::Pays pays() const;
  bool _CheckMoneyEnoughBet(bool bIgnoreCheckBtn = false);
  void lock(Btn b, bool isLocked) { m_buttons[b].locked = isLocked; }
  void show(Btn b, bool isShown) { m_buttons[b].show(isShown); }
  bool shows(Btn b) const { return m_buttons[b].button && m_buttons[b].button->object().activeSelf(); }

  void raise(Btn b) { raise(m_clicked[b], b >= Negative ? m_anyBetClicked : m_anyMainClicked); }
  template <class... A>
  static void raise(const Event<A...>& event, const Event<>& area, A... a) {  // after each listener come the area's
    Event<A...> now = event;
    for (const auto& listener : now.handlers()) {
      listener(a...);
      area();
    }
  }

  std::array<BarBtn, kBtns> m_buttons;
  std::array<Event<>, kBtns> m_clicked;
  Event<int32_t> m_SpinBtnClickedCB;
  Event<bool> m_ChangeAutoSpinStateCB;
  Event<> m_anyMainClicked, m_anyBetClicked;
  BetHold m_minusHold, m_plusHold;
  SpinPress m_spinPress;

  Ref<PX_NumberRoll> m_WinMoneyAnimation;
  Ref<Label> m_AutoSpinLabel;
  Ref<Object> m_AutoSpinPanel;
  Ref<Panel> m_AutoHint;  // tells how to begin auto spin; there may be none

  BetLadder m_bets;
  int32_t m_iMoney = 0, m_iAutoSpinNumber = 0;
  SpinState m_SpinState = State_SpinFinish;
  bool m_bAutoSpinPanelOpened = false, m_bInAutoSpin = false, m_bWaitNextSpinFinish = false;
  bool m_isFast = false;

 private:
  void changeBet(Btn by, const BetHold&);
  void stepAutoSpin();
  void guardSpin();
  int32_t m_iTotalTold = 0;
  SecondTap m_second;  // in the place of Spin
};

// One of the choices of automatic spins, with a label on it.
class SpinNumBtn : public Component {
 public:
  int32_t m_iSpinNumber = 0;
  FIELDS(m_iSpinNumber)

 protected:
  void onStart() override;
};
