#pragma once

#include "framework/game/bars/bar_btn.h"

// The buttons of the newer bottom bar: a game shows them, locks them and listens to them. What is shown changes at
// once, a lock counts from the next frame on, and a click on a locked button is lost. An event has any number of
// listeners, and after each of them come those of its area: of any bet button, or of any other one.
class GameDownBarBtns : public Component {
 public:
  using Clicked = Callback<void()>;
  ENUM(Btn, uint8_t, Spin, Start, Stop, Skip, AutoSpin, Confirm, Deal, Odds, Take, Extra, MaxPlay, Double, UnDo, Clear,
       ReBet, WUp, Half, Negative, Positive, BaseNegative, BasePositive)
  static constexpr size_t kBtns = BasePositive + 1;

// AddTakeBtnClickedCB, RemoveTakeBtnClickedCB, ClearAllTakeBtnClickedCB
#define BAR_EVENT(Name, List, ...)                                                            \
  void Add##Name##BtnClickedCB(Callback<void(__VA_ARGS__)> cb) {                              \
    if (isThere(bool(cb), "Remove" #Name "BtnClickedCB")) List.add(std::move(cb));            \
  }                                                                                           \
  void Remove##Name##BtnClickedCB(const Callback<void(__VA_ARGS__)>& cb) { List.remove(cb); } \
  void ClearAll##Name##BtnClickedCB() { List.clear(); }

// and SetTakeBtnActive, SetTakeBtnDisable, and OnTakeBtnClicked, which raises the event
#define BAR_BUTTON(Name)                                \
  BAR_EVENT(Name, m_clicked[Name])                      \
  void Set##Name##BtnActive(bool b) { show(Name, b); }  \
  void Set##Name##BtnDisable(bool b) { lock(Name, b); } \
  void On##Name##BtnClicked() { raise(Name); }

  BAR_BUTTON(Start)
  BAR_BUTTON(Stop)
  BAR_BUTTON(Skip)
  BAR_BUTTON(Take)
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

  BAR_EVENT(Spin, m_SpinBtnClickedCB, int32_t)  // the total bet
  void SetSpinBtnActive(bool);
  void SetSpinBtnDisable(bool b) { lock(Spin, b); }

  void SetAutoSpinBtnActive(bool b) { show(AutoSpin, b); }  // the one that ends auto spin
  void SetAutoSpinBtnDisable(bool b) { lock(AutoSpin, b); }
  void AddChangeAutoSpinStateCB(Callback<void(bool)>);
  void RemoveChangeAutoSpinStateClickedCB(const Callback<void(bool)>& cb) { m_ChangeAutoSpinStateCB.remove(cb); }
  void ClearAllChangeAutoSpinStateCB() { m_ChangeAutoSpinStateCB.clear(); }

  // Of the bet and the base: after the change.
  BAR_EVENT(Negative, m_clicked[Negative])
  BAR_EVENT(Positive, m_clicked[Positive])
  BAR_EVENT(BaseNegative, m_clicked[BaseNegative])
  BAR_EVENT(BasePositive, m_clicked[BasePositive])
  void SetPositiveNegativeBtnsDisable(bool b) { lock(Negative, b), lock(Positive, b); }
  void SetBasePosiNegaBtnsDisable(bool b) { lock(BaseNegative, b), lock(BasePositive, b); }

  BAR_EVENT(Fast, m_FastBtnClickedCB)
  BAR_EVENT(AnyMainGroup, m_AnyMainGroupBtnClickedCB)
  BAR_EVENT(AnyBetGroup, m_AnyBetGroupBtnClickedCB)
  void AddAnyBetGroupBtnClickCB(Clicked cb) { AddAnyBetGroupBtnClickedCB(std::move(cb)); }
  void ClearAllCallBack();
#undef BAR_BUTTON
#undef BAR_EVENT

 protected:
  void lock(Btn b, bool isLocked) { m_buttons[b].locked = isLocked; }
  void show(Btn b, bool isShown) { m_buttons[b].show(isShown); }
  void raise(Btn b);

  template <class... A>
  static void raise(const Event<A...>& event, const Event<>& area, A... a) {
    Event<A...> now = event;
    for (const auto& listener : now.handlers()) {
      listener(a...);
      area();
    }
  }

  std::array<BarBtn, kBtns> m_buttons;
  SpinPress m_spinPress;
  Event<int32_t> m_SpinBtnClickedCB;
  Event<bool> m_ChangeAutoSpinStateCB;
  Event<> m_FastBtnClickedCB, m_AnyMainGroupBtnClickedCB, m_AnyBetGroupBtnClickedCB;

 private:
  static bool isThere(bool callback, const char* remove);  // none is no way to remove one, and says so
  std::array<Event<>, kBtns> m_clicked;
};
