#pragma once

#include "engine/engine.h"

namespace BD2 {

// What the player agrees to before they play: once with each account. It covers the table until then.
class BD2_AnnounceCtrl : public Component {
 public:
  void show();
  void onAgree();
  METHODS(onAgree)
};

}  // namespace BD2
