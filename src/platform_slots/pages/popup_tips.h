#pragma once

#include "platform_slots/core/slot_gdk.h"

namespace QEB_GAME_EX {

// A window that is offered once before the first spin. It decides itself whether it has to be seen.
class GamePopupTipBase : public Component {
 public:
  virtual void Init();
  virtual void Show();
  virtual void Hide();
  void ShowTip(Callback<void()> done);
  METHODS(Hide)

 protected:
  virtual bool CheckConditional() { return true; }
  Callback<void()> Event_HideCompelte;
};

// Offers a scene's tips one after the other, while the host waits.
class GamePopupTipManager : public Component {
 public:
  void Init(Callback<void()> allComplete);
  void ShowNextTip();
  void ShowTargetTip(int index, Callback<void()> done);  // out of turn

  std::vector<Ref<GamePopupTipBase>> m_PopUpTipList;
  FIELDS(m_PopUpTipList)

 private:
  size_t m_done = 0;
  Callback<void()> Event_AllComplete;
};

}  // namespace QEB_GAME_EX
