#pragma once

#include "engine/engine.h"

// This game's own templates of the award pool.

namespace BD2PlusZQ {

// How often the staff has struck.
class ZanquiHitTips : public Component {
 public:
  void Show(int32_t atkTimes) { start(pop(atkTimes)); }

  FIELDS(txtNumber)

 private:
  Routine pop(int32_t atkTimes);

  Ref<Label> txtNumber;
};

}  // namespace BD2PlusZQ
