#pragma once

#include "framework/game/ui/key_in_turn.h"

// The bar of the small reel games, from the template mini/slot_bar: a chip for each bet level, Spin, Stop, auto
// spin and turbo. It keeps the choice and the money that the game has named, and tells of what the player does. A press
// counts at the next frame, unless its button is locked by then; locks show with each frame.
class Mini_U_SlotBar : public Component {
 public:
  ENUM(SpinState, int32_t, State_SpinStart, State_SpinStopRightNow, State_SpinSettle, State_SpinFinish)
  ENUM(BtnStatus, int32_t, DISABLE, WAIT_TO_SPIN, WAIT_TO_SPIN_AUTO, WAIT_TO_STOP, SPIN_UNENABLE, WAIT_TO_TAKE,
       TAKE_UNENABLE)
  using Clicked = Callback<void()>;

  int32_t m_iLines = 9;   // how often the level counts in the total bet
  int32_t m_iGameID = 0;  // for the statistics: a mini game is played beside the one that is joined
  std::vector<int32_t> m_BetLevelArray;
  std::vector<Ref<Picture>> m_ChipsSprite;  // by place
  Clicked m_actSpinClickedEvent;            // after each spin that the bar has issued

  void ForceStart();  // finds its parts by their names; runs by itself, once
  void SetSpinBtnClickedCB(Callback<void(int32_t totalBet)> cb) { m_SpinBtnClickedCB = std::move(cb); }
  void SetStopBtnClickedCB(Clicked cb) { m_StopBtnClickedCB.set(std::move(cb)); }
  void SetChangeAutoSpinStateCB(Callback<void(bool)> cb) { m_ChangeAutoSpinStateCB.set(std::move(cb)); }
  void SetTurboBtnClickedCB(Clicked cb) { m_TurboBtnClickedCB.set(std::move(cb)); }
  void SetChipsClickedCB(Clicked cb) { m_ChipsClickedCB.set(std::move(cb)); }
  void SetChangeBetCB(Clicked cb) { m_ChangeBetCB.set(std::move(cb)); }  // before the level changes

  void SetBetLevel(std::vector<int32_t>);  // rising; as many as there are chips
  void SetBetForce(int32_t iBet);          // the last level that is not above it
  bool SetMoney(int32_t iMoney);           // always true: the money counts at a spin, and in UpdateCanUseBetLevel
  bool UpdateCanUseBetLevel();             // locks the chips that are too dear, and steps down; false: all are
  int32_t GetNowTotalBet() const;
  int32_t GetBetLevel() const { return m_iCurrentBetLevelIndex; }
  BtnStatus GetBtnStateNow() const { return m_BtnState; }
  bool isTurboMode() const { return OnTurboMode; }

  void SetSpinState(SpinState);  // at State_SpinFinish auto spin goes on, or ends for want of money
  void SetBtnState(BtnStatus, bool isCanBet);
  void ForceStopAuto();
  void ForceStopTurbo();

  void SetSpinBtnDisable(bool b) { m_spin.isLocked = b; }
  void SetStopBtnDisable(bool b) { m_stop.isLocked = b; }
  void SetAutoSpinBtnDisable(bool b) { m_auto.isLocked = b; }
  void SetTurboToggleDisable(bool b) { m_bTurboToggleDisable = b; }
  void SetAutoSpinToggleDisable(bool b) { m_bAutoSpinToggleDisable = b; }
  void SetChipsDisable(bool b) { m_bChipsDisable = b; }
  void SetSpinBtnActive(bool b) { m_spin.show(b); }
  void SetStopBtnActive(bool b) { m_stop.show(b); }
  void SetAutoSpinBtnActive(bool b) { m_auto.show(b); }

  void OnSpinBtnClicked();  // while the reels run it passes unchecked: the game may take it for Stop
  void OnStopBtnClicked() { m_StopBtnClickedCB(); }
  void OnAutoSpinBtnClicked();
  void OnTurboBtnClicked(bool toggle_value);
  void CloseAutoMode();

  FIELDS(m_iLines, m_BetLevelArray, m_ChipsSprite)

 protected:
  void onStart() override { ForceStart(); }
  void onUpdate() override;

 private:
  struct Key {
    Ref<Button> button;  // only Spin is sure to be there
    bool isLocked = true, isPressed = false;
    void show(bool) const;
    bool acts() { return std::exchange(isPressed, false) && !isLocked; }
  };
  struct Chip {
    Ref<Toggle> toggle;
    bool isPaid = true;
  };
  template <class T>
  Ref<T> part(std::string_view name) const;
  void SetBet(int32_t index);
  void mark(int32_t index);  // below 0: no chip
  void showLocks();

  Key m_spin, m_stop, m_auto;
  SecondTap m_second;  // on Stop, in the place of Spin
  Ref<Toggle> m_TurboToggle, m_AutoSpinToggle;
  std::vector<Chip> m_ChipsObj;
  Callback<void(int32_t)> m_SpinBtnClickedCB;
  Event<bool> m_ChangeAutoSpinStateCB;
  Event<> m_StopBtnClickedCB, m_TurboBtnClickedCB, m_ChipsClickedCB, m_ChangeBetCB;

  int32_t m_iCurrentBetLevelIndex = 0, m_iMoney = 0;
  SpinState m_SpinState = State_SpinFinish;
  BtnStatus m_BtnState = DISABLE;
  bool m_bTurboToggleDisable = false, m_bAutoSpinToggleDisable = false, m_bChipsDisable = false;
  bool m_bInAutoSpin = false, m_bWaitNextSpinFinish = false, m_bStart = false, OnTurboMode = false;
};
