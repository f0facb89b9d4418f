#pragma once

#include "engine/engine.h"

// Shows the login window's button for free play to clients that are made for it, and moves the button beside it.
class LobbyChkFreePlay : public Component {
 public:
  Ref<Object> m_freePlay, m_neighbour;
  float m_yFreePlay = -25, m_yElse = -70;  // where the neighbour stands
  FIELDS(m_freePlay, m_neighbour, m_yFreePlay, m_yElse)

 protected:
  void onCreate() override;
};

// That button: logs in with an account that is made for this device.
class LobbyFreePlayBtn : public Component {
 public:
  void OnClick();
  METHODS(OnClick)

 private:
  Routine GetAccount();
};
