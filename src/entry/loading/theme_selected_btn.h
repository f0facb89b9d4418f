#pragma once

#include "engine/engine.h"

// One of the rooms that the loading screen offers. Only the first touch of all of them counts.
class LobbyThemeSelectedBtn : public Component {
 public:
  void SetThemeName(const std::string& name) { m_sThemeName = name; }
  static bool isChosen() { return m_bClicked; }
  void OnClick();
  METHODS(OnClick)

 protected:
  void onEnable() override { m_bClicked = false; }

 private:
  static inline bool m_bClicked = false;
  std::string m_sThemeName;
};
