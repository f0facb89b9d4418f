#pragma once

#include "engine/engine.h"

class PX_SlotBar;
class PX_U_GameDownBar;

// The Skip button of the scene's bottom bar, of whichever generation that is.
struct SkipBtn {
  Ref<PX_SlotBar> older;
  Ref<PX_U_GameDownBar> newer;  // where there is no older one

  void find();
  void show(bool isShown) const;
  void listen(const Callback<void()>& skip) const;
};
