/*
 * Flashes a cell by fading its image while the object swells and shrinks, then hides it and
 * reports completion.
 */
#include "games/slots/gravona/scatter_shine.h"

#include "framework/game/core/after_call.h"

REGISTER_COMPONENT(GV_ScatterShine)

void GV_ScatterShine::Shine() {
  // A flash still running is stopped first, or its end would report this one complete too early.
  m_bComplete = false;
  m_fade.kill();
  m_swell.kill();
  m_rest.stop();
  const Ref<Image> image = object().get<Image>();
  image->color = {1, 1, 1, 0.8f};
  object().setScale({1, 1, 1});
  object().setActive(true);
  m_fade = tween::fade(image, 0, 0.3f).ease(Ease::Linear);
  m_swell = Sequence();
  m_swell.then(tween::scale(object(), {1.8f, 1.8f, 1.8f}, 0.5f)).then(tween::scale(object(), {1, 1, 1}, 0.5f));
  // Swelling takes 0.5 + 0.5 seconds, and this rest adds the second that makes two.
  m_swell.onDone({this, [this] { m_rest = pX_AfterCall::Instance().callEx(1, {this, &GV_ScatterShine::end}); }});
}

void GV_ScatterShine::end() {
  object().setActive(false);
  m_bComplete = true;
}
