/*
 * Each late update compares the widget's state with the one last applied: the children are
 * switched only on a change, but the panel's alpha is copied every time.
 */
#include "framework/game/ui/shown_with.h"

#include "engine/motion/animator.h"

REGISTER_COMPONENT(ShownWith)

void ShownWith::onLate() {
  const bool isShown = widget->enabled() && widget->object().active() && widget->color.a > 0;
  if (isShown != m_isShown) show(isShown);
  if (const Ref<Panel> panel = object().get<Panel>()) panel->alpha = widget->color.a;
}

void ShownWith::show(bool isShown) {
  m_isShown = isShown;
  for (const Ref<Object>& part : object().children()) part->setActive(isShown);
  if (!isShown) return;
  for (const Ref<Animator>& animator : object().below<Animator>()) animator->play("");
}
