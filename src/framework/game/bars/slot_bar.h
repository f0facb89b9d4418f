#pragma once

#include "framework/game/bars/spin_bar.h"

// The bottom bar of a slot, from the template common/slot_bar. What it does stands in SpinBar; turbo is chosen together
// with auto spin. Its callbacks are one each:
//
//   bar.SetSpinBtnClickedCB({this, &Game::onSpin});   // gets the total bet; while the reels run it means stop
class PX_SlotBar : public SpinBar {
 public:
  PX_SlotBar() { m_iLines = 9; }
  static Ref<PX_SlotBar> Instance() { return s_instance; }
  static void Release() { s_instance = {}; }
  void ForceStart();  // finds the buttons and starts anew; runs by itself, once

  void SetBtnState(Status, bool isAutoSpin = false) override;
  void SetTakeLightActive(bool b) { m_TakeLight->setActive(b); }
  void OnTurboBtnClicked();
  bool isTurboMode() const { return m_isFast; }

  void SetSpinBtnClickedCB(Callback<void(int32_t)> cb) { m_SpinBtnClickedCB.set(std::move(cb)); }
  void SetChangeAutoSpinStateCB(Callback<void(bool)> cb) { m_ChangeAutoSpinStateCB.set(std::move(cb)); }
  void SetNegativeBtnClickedCB(Clicked cb) { m_clicked[Negative].set(std::move(cb)); }  // after the change
  void SetPositiveBtnClickedCB(Clicked cb) { m_clicked[Positive].set(std::move(cb)); }
  void SetStartBtnClickedCB(Clicked cb) { m_clicked[Start].set(std::move(cb)); }
  void SetTakeBtnClickedCB(Clicked cb) { m_clicked[Take].set(std::move(cb)); }
  void SetTurboBtnClickedCB(Clicked cb) { m_TurboBtnClickedCB = std::move(cb); }

  FIELDS(m_iLines)
  METHODS(OnSpinBtnClicked, OnTurboBtnClicked)

 protected:
  void onCreate() override;
  int32_t totalBet(int level) const override { return m_bets.levels.at(size_t(level)) * m_iLines; }
  void showBet(int32_t level) override;
  void showChoice(bool isShown) override;

 private:
  void fadeTurbo(float from, float to);

  Ref<Label> m_PlayLabel, m_TotalPlayLabel;
  Ref<Object> m_TakeLight, m_TurboBtn, m_TurboMode;
  Ref<Object> m_turboChoice, m_turboRest;  // its places: while it is offered, and while it only tells that it is on
  Ref<Button> m_uibtnTurbo;
  Clicked m_TurboBtnClickedCB;
  bool m_bStart = false;
  static inline Ref<PX_SlotBar> s_instance;
};

class PX_SlotBarSpinNumBtn : public SpinNumBtn {};
