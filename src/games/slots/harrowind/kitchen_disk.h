#pragma once

#include "engine/engine.h"
#include "engine/motion/animator.h"
#include "framework/game/sound/game_sound_mgr.h"

namespace Harrowind {

// One dish before the oven: covered, or with the food that it has brought. While it may be chosen, an arrow bobs over
// it.
class KitchenDisk : public Component {
 public:
  std::vector<Ref<Picture>> m_foods;  // the lid first
  Ref<Picture> m_potFocus;
  Ref<Image> m_image;
  Ref<Button> m_button;
  Ref<Object> m_arrow;
  Ref<GameSoundMgr> SndMgr;
  Event<> clicked;

  void SetFood(int32_t food);  // 0: it is covered
  void Hide() { m_image->setEnabled(false); }
  void offer(bool);
  Routine LidSelectedFlash();
  FIELDS(m_foods, m_potFocus, m_image, m_button, m_arrow, SndMgr, clicked)

 protected:
  void onCreate() override;
};

}  // namespace Harrowind
