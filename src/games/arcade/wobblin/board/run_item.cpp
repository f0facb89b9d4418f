#include "games/arcade/wobblin/board/run_item.h"

REGISTER_COMPONENT(wobblin::RunItem)

namespace wobblin {

void RunItem::setLight(float light) {
  m_light = light;
  m_dark->color.a = 1 - light;
}

Routine RunItem::Flash(int32_t counts) {
  constexpr float kFlashTime = 0.09f;
  while (counts-- > 0) {
    for (const float light : {0.2f, 1.f}) {
      setLight(light);
      co_await seconds(kFlashTime);
    }
  }
}

void RunItem::Anima() {
  setLight(1);
  m_shine->setActive(true);
}

}  // namespace wobblin
