/*
 * Queues the kinds it is given and shows their pictures one after the other in a single coroutine,
 * which Notify starts only if none is running.
 */
#include "games/fish/common/ui/coming_panel.h"

REGISTER_COMPONENT(fish::ComingPanel)

namespace fish {

void ComingPanel::Notify(enumFishKind kind) {
  _queNotify.push_back(kind);
  if (!m_showing.running()) m_showing = start(showAll());
}

Routine ComingPanel::showAll() {
  constexpr Vec3 coming_init_position{125, 0, 0}, kInView{-125, 0, 0};
  Object& picture = icon_02_image->object();
  while (!_queNotify.empty()) {
    const enumFishKind kind = _queNotify.front();
    _queNotify.pop_front();
    if (!ChangeIconImage(kind)) continue;
    // The slide out after the last kind is not awaited, so it may still be pending from an earlier
    // run and would pull this picture away.
    tween::killOn(_comingTransform);
    _comingTransform->setPos(coming_init_position);
    co_await tween::move(_comingTransform, kInView, 0.2f);
    co_await seconds(0.1);
    co_await tween::scale(picture, Uniform(1.2f), 0.2f).loops(2, true);
    co_await seconds(0.1);
    co_await tween::scale(_tfComingFrame, Uniform(1.3f), 0.08f).loops(6, true);
  }
  tween::move(_comingTransform, coming_init_position, 0.5f).delay(0.5f);
}

}  // namespace fish
