#include "games/slots/game88/boards.h"

REGISTER_COMPONENT(QEB_GAME_EX::G88_AnimeEvent)
REGISTER_COMPONENT(QEB_GAME_EX::G88_ScaledObj)
REGISTER_COMPONENT(QEB_GAME_EX::G88_FreeGameBroadCtrl)

namespace QEB_GAME_EX {

void G88_ScaledObj::ScaledObj() {
  tween::killOn(object());
  object().setScale(m_vec3IniScale);
  tween::scale(object(), m_vec3ScaledSize, 0.5f).loops(-1, true);
}

void G88_ScaledObj::IniScaledObj() {
  tween::killOn(object());
  object().setScale(m_vec3ZeroScale);
}

void G88_FreeGameBroadCtrl::InitFreeBroadObj() {
  tween::killOn(this);
  if (m_soYouWinOrRetriggerTimesObjScaled) m_soYouWinOrRetriggerTimesObjScaled->IniScaledObj();
  for (const Ref<Object>& part : {m_goBg, m_goTitle, m_goSecondTitle, m_goReTriggerTitle, m_goWinAmountTitle,
                                  m_goRoratedLightEffect, m_goIntroTitle}) {
    if (!part) continue;
    tween::killOn(part);
    part->setScale({});
  }
}

void G88_FreeGameBroadCtrl::FreeBroadShow(bool isRetrigger) {
  InitFreeBroadObj();
  const auto popUp = [](const Ref<Object>& part, float at, float secs, Ease::Kind ease) {
    if (part) tween::scale(part, {1, 1, 1}, secs).delay(at).ease(ease).clock(By::Real);
  };
  popUp(m_goBg, 0.2f, 0.2f, Ease::OutBack);
  popUp(m_goTitle, 0.4f, 0.5f, Ease::OutBack);
  popUp(m_goSecondTitle, 0.7f, 0.5f, Ease::OutBack);
  popUp(m_goIntroTitle, 1, 0.5f, Ease::OutQuad);
  popUp(m_goRoratedLightEffect, 1.5f, 0.5f, Ease::OutQuad);
  popUp(isRetrigger ? m_goReTriggerTitle : m_goWinAmountTitle, isRetrigger ? 1.5f : 1, 0.5f, Ease::OutBack);
  const auto pulseFrom = [this](float at) {
    if (const auto number = m_soYouWinOrRetriggerTimesObjScaled)
      tween::call(this, at, {number.get(), &G88_ScaledObj::ScaledObj}).clock(By::Real);
  };
  pulseFrom(0.7f);
  if (isRetrigger) pulseFrom(1);
}

}  // namespace QEB_GAME_EX
