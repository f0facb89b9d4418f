#include "games/slots/bexalt/transform_effect_control.h"

REGISTER_COMPONENT(Bexalt_TransformEffectControl)

Routine Bexalt_TransformEffectControl::ShowEffect(To to, Callback<void()> change) {
  constexpr double kShutTime = 2;
  const Ref<Animator> doors = m_goPanels->get<Animator>();
  for (size_t i = 0; i < m_vecWord.size(); ++i) m_vecWord[i]->setActive(i == size_t(to));
  m_goPanels->setActive(true);
  doors->play("Close");
  co_await seconds(doors->lengthOf("Close"));
  change();
  co_await seconds(kShutTime);
  doors->play("Open");
  co_await seconds(doors->lengthOf("Open"));
  reset();
}
