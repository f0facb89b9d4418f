#pragma once

#include "engine/engine.h"

// The login screen's busy sign. While it shows, nothing below it can be touched.
class LobbyLoading : public Component {
 public:
  static void SetEnable(bool enable) { m_bEnable = enable; }
  FIELDS(m_goLoading)

 protected:
  void onStart() override;
  void onUpdate() override { m_goLoading->setActive(m_bEnable); }

 private:
  static inline bool m_bEnable = false;
  Ref<Object> m_goLoading;
};
