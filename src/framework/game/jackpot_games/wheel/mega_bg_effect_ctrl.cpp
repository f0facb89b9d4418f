/*
 * Sends lights up the background at random, one try every half second. Each light is a sprite
 * animation that rises while it plays and returns to its place afterwards.
 */
#include "framework/game/jackpot_games/wheel/mega_bg_effect_ctrl.h"

#include "framework/game/ui/sprite_animation.h"

REGISTER_COMPONENT(JP_MegaBgEffectCtrl)

void JP_MegaBgEffectCtrl::onCreate() {
  for (const Ref<pX_UISpriteAnimation>& light : m_arrAni) {
    light->m_Loop = false;
    light->m_bHideWhenEnd = true;
    light->object().setActive(false);
  }
}

Routine JP_MegaBgEffectCtrl::run() {
  for (;;) {
    show(*m_arrAni.at(size_t(Random::global().range(0, int32_t(m_arrAni.size())))));
    co_await seconds(0.5);
  }
}

void JP_MegaBgEffectCtrl::show(pX_UISpriteAnimation& light) {
  Object& o = light.object();
  // A light still on its way is left alone, and that turn passes without a new one.
  if (o.activeSelf()) return;
  o.setActive(true);
  light.setEnabled(true);
  light.ResetToBeginning();
  Tween rise = tween::move(o, {0, DEF_MOVE_Y}, 2).relative().ease(Ease::Linear);
  // The move is relative, so without the return to `home` a light would start higher each time.
  rise.onDone({&o, [&o, home = o.pos()] { o.setPos(home); }});
  light.callWhenFinished = [rise]() mutable { rise.finish(); };
}
