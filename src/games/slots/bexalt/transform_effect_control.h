#pragma once

#include "engine/engine.h"
#include "engine/motion/animator.h"

// Two stone doors that close over the screen, from above and below. Behind them one scene gives way to another.
class Bexalt_TransformEffectControl : public Component {
 public:
  enum To : uint8_t { TRANSFORM_TO_FREE_GAME, TRANSFORM_TO_BOUNS };

  Ref<Object> m_goPanels;              // with an Animator: Close, Open
  std::vector<Ref<Object>> m_vecWord;  // on them, by To

  Routine ShowEffect(To, Callback<void()> change);
  void reset() { m_goPanels->setActive(false); }

  FIELDS(m_goPanels, m_vecWord)

 protected:
  void onStart() override { reset(); }
};
