#pragma once

#include "engine/engine.h"

// The window that covers the screen while the connection is lost and coming back: assets/common/reconnect_window.xml.
// The session object shows and hides it, through the one that started last.
class PX_ErrorMessageUI : public Component {
 public:
  static Ref<PX_ErrorMessageUI> Instance() { return m_instance; }
  void ShowUI(bool bShow);
  FIELDS(m_panel)

 protected:
  void onStart() override;

 private:
  Ref<Object> m_panel;
  static inline Ref<PX_ErrorMessageUI> m_instance;
};
