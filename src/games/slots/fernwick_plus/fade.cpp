#include "games/slots/fernwick_plus/fade.h"

namespace fernwick_plus {

void fade(Ref<Panel> panel, float alpha, float secs) {
  Object& object = panel->object();
  tween::killOn(panel);
  if (secs <= 0) {
    panel->alpha = alpha;
    return object.setActive(alpha > 0);
  }
  object.setActive(true);
  tween::fade(panel, alpha, secs).ease(Ease::InCubic).onDone({&object, [&object, alpha] {
    object.setActive(alpha > 0);
  }});
}

}  // namespace fernwick_plus
