#include "games/slots/sorvil/bg_ctl.h"

namespace Sorvil {

REGISTER_COMPONENT(Sorvil::BgCtl)

void BgCtl::ShowBg(bool beMain) {
  for (const Ref<Object>& part : m_mainBg) part->setActive(beMain);
  for (const Ref<Panel>& part : m_freeBg) {
    tween::killOn(part);
    part->alpha = 1;
    part->object().setActive(!beMain);
  }
}

Routine BgCtl::fade(bool toFree) {
  constexpr float kFadeTime = 1;
  for (const Ref<Object>& part : m_mainBg) part->setActive(true);
  for (const Ref<Panel>& part : m_freeBg) {
    part->object().setActive(true);
    part->alpha = toFree ? 0 : 1;
    tween::fade(part, toFree ? 1 : 0, kFadeTime);
  }
  co_await seconds(kFadeTime);
  ShowBg(!toFree);
}

}  // namespace Sorvil
