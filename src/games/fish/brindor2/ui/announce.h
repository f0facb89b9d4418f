#pragma once

#include "engine/engine.h"

namespace BD2 {

// What the player agrees to before they play. It covers the table until then.
class BD2_AnnounceCtrl : public Component {
 public:
  void show(bool active) { object().setActive(active); }
  void onAgree() { show(false); }
  METHODS(onAgree)
};

}  // namespace BD2
