#pragma once

#include "engine/engine.h"

// The windows that cover the screen while the connection is lost and coming back, and while a game waits for an answer
// and the network brings nothing: assets/common/reconnect_window.xml. The session object shows and hides them, through
// the one that started last.
class PX_ErrorMessageUI : public Component {
 public:
  static Ref<PX_ErrorMessageUI> Instance() { return m_instance; }
  void ShowUI(bool bShow);
  void showWaiting(bool);
  void goHome() { goesHome(); }  // the player won't wait
  static inline Event<> goesHome;
  FIELDS(m_panel, m_waiting)
  METHODS(goHome)

 protected:
  void onStart() override;

 private:
  Ref<Object> m_panel, m_waiting;
  static inline Ref<PX_ErrorMessageUI> m_instance;
};
