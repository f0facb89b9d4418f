#pragma once

#include "engine/engine.h"

namespace YK2 {

// The after-images of a symbol that flies to the board: one every hundred units, below its own object, which shares the
// coordinates of the symbol's parent.
class YK2_ImageGhost : public Component {
 public:
  void _GhostSet(Ref<Object> symbol);

 protected:
  void onUpdate() override;

 private:
  Ref<Object> m_goMove;
  Vec3 m_vLastPos;
};

}  // namespace YK2
