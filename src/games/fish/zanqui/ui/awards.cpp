/*
 * A strike count pops up large, shrinks to normal size, fades and gives its object back to the
 * pool.
 */
#include "games/fish/zanqui/ui/awards.h"

#include "games/fish/common/stage/effects.h"
#include "games/fish/common/stage/pool.h"

REGISTER_COMPONENT(BD2PlusZQ::ZanquiHitTips)

namespace BD2PlusZQ {

Routine ZanquiHitTips::pop(int32_t atkTimes) {
  const Ref<Panel> whole = object().get<Panel>();
  txtNumber->text = std::to_string(atkTimes);
  // The fade below ends at 0, so a recycled object has to be made visible again.
  whole->alpha = 1;
  object().setPos({-90, 0});
  object().setScale(fish::Uniform(1.5f));
  co_await Sequence().then(tween::scale(object(), fish::Uniform(1), 0.5f)).wait(0.5f).then(tween::fade(whole, 0, 0.5f));
  fish::BD2Plus_Pool::Recycle(object());
}

}  // namespace BD2PlusZQ
