#pragma once

#include <optional>

#include "engine/core/quick_frames.h"
#include "engine/engine.h"

// The login screen's busy sign. While it shows, nothing below it can be touched. Where servers refuse for the moment a
// login is tried again for half a minute and more, so after a while it says that.
class LobbyLoading : public Component {
 public:
  static void SetEnable(bool enable) { m_bEnable = enable; }
  FIELDS(m_goLoading, m_goSoon, m_goLate)

 protected:
  void onStart() override;
  void onUpdate() override;

 private:
  static inline bool m_bEnable = false;
  Ref<Object> m_goLoading, m_goSoon, m_goLate;  // all of it; what it says at first; and then
  std::optional<QuickFrames> m_quick;
  float m_shown = 0;  // seconds
};
