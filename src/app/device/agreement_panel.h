#pragma once

#include "engine/engine.h"

// A panel of the login screen that opens once after each version check, unless the version list says AgreementPage 0.
class ADPanel : public Component {
 public:
  static void Reset() { s_isDue = true; }
  static void Disable() { s_isDue = false; }
  void CloseAD() { object().setActive(false); }
  METHODS(CloseAD)

 protected:
  void onCreate() override { object().setActive(std::exchange(s_isDue, false)); }

 private:
  static inline bool s_isDue = true;
};
