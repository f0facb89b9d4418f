#pragma once

#include "framework/game/bars/spin_bar.h"

// How a game hears of the newer bottom bar's buttons, and shows and locks those that the older bar has not. An event
// has any number of listeners, and after each of them come those of its area: of any bet button, or of any other one.
class GameDownBarBtns : public SpinBar {
 public:
// AddTakeBtnClickedCB, RemoveTakeBtnClickedCB, ClearAllTakeBtnClickedCB
#define BAR_EVENT(Name, List, ...)                                                            \
  void Add##Name##BtnClickedCB(Callback<void(__VA_ARGS__)> cb) {                              \
    if (isThere(bool(cb), "Remove" #Name "BtnClickedCB")) List.add(std::move(cb));            \
  }                                                                                           \
  void Remove##Name##BtnClickedCB(const Callback<void(__VA_ARGS__)>& cb) { List.remove(cb); } \
  void ClearAll##Name##BtnClickedCB() { List.clear(); }

// and OnTakeBtnClicked, which raises the event
#define BAR_CLICK(Name)            \
  BAR_EVENT(Name, m_clicked[Name]) \
  void On##Name##BtnClicked() { raise(Name); }

// and SetDealBtnActive, SetDealBtnDisable
#define BAR_BUTTON(Name)                               \
  BAR_CLICK(Name)                                      \
  void Set##Name##BtnActive(bool b) { show(Name, b); } \
  void Set##Name##BtnDisable(bool b) { lock(Name, b); }

  BAR_EVENT(Spin, m_SpinBtnClickedCB, int32_t)  // the total bet
  BAR_CLICK(Start)
  BAR_CLICK(Skip)
  BAR_CLICK(Take)
  BAR_BUTTON(Stop)
  BAR_BUTTON(Confirm)
  BAR_BUTTON(Deal)
  BAR_BUTTON(Odds)
  BAR_BUTTON(Extra)
  BAR_BUTTON(MaxPlay)
  BAR_BUTTON(Double)
  BAR_BUTTON(UnDo)
  BAR_BUTTON(Clear)
  BAR_BUTTON(ReBet)
  BAR_BUTTON(WUp)
  BAR_BUTTON(Half)

  void AddChangeAutoSpinStateCB(Callback<void(bool)>);
  void RemoveChangeAutoSpinStateClickedCB(const Callback<void(bool)>& cb) { m_ChangeAutoSpinStateCB.remove(cb); }
  void ClearAllChangeAutoSpinStateCB() { m_ChangeAutoSpinStateCB.clear(); }

  // Of the bet and the base: after the change.
  BAR_EVENT(Negative, m_clicked[Negative])
  BAR_EVENT(Positive, m_clicked[Positive])
  BAR_EVENT(BaseNegative, m_clicked[BaseNegative])
  BAR_EVENT(BasePositive, m_clicked[BasePositive])
  void SetBasePosiNegaBtnsDisable(bool b) { lock(BaseNegative, b), lock(BasePositive, b); }

  BAR_EVENT(Fast, m_FastBtnClickedCB)
  BAR_EVENT(AnyMainGroup, m_anyMainClicked)
  BAR_EVENT(AnyBetGroup, m_anyBetClicked)
  void AddAnyBetGroupBtnClickCB(Clicked cb) { AddAnyBetGroupBtnClickedCB(std::move(cb)); }
  void ClearAllCallBack();
#undef BAR_BUTTON
#undef BAR_CLICK
#undef BAR_EVENT

 protected:
  Event<> m_FastBtnClickedCB;

 private:
  static bool isThere(bool callback, const char* remove);  // none is no way to remove one, and says so
};
