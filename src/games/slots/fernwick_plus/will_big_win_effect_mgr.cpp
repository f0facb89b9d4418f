#include "games/slots/fernwick_plus/will_big_win_effect_mgr.h"

#include "framework/game/ui/shake_effect.h"
#include "games/slots/fernwick_plus/fade.h"

REGISTER_COMPONENT(FRWP_WillBigWinEffectMgr)

using fernwick_plus::fade;

void FRWP_WillBigWinEffectMgr::PlayFireEffect(bool isOn) {
  for (const Flame& flame : m_vecAnimFireEffect) fade(flame.panel, isOn ? 1 : 0, isOn ? flame.rise : 1);
}

void FRWP_WillBigWinEffectMgr::PlayScreenShakeEffect(bool isOn) {
  if (!isOn && !m_isShaking) return;
  m_isShaking = isOn;
  pX_ShakeEffectEx& shaker = pX_ShakeEffectEx::Instance();
  isOn ? shaker.doShake(m_goForShake, -1, 1, 1, 2) : shaker.doShake(m_goForShake, 2, 4, 0.9f, 2);
  for (const Ref<Panel>& smoke : m_vecAnimSmokeEffect) fade(smoke, isOn ? 1 : 0, isOn ? 0.5f : 1);
}

void FRWP_WillBigWinEffectMgr::reset() {
  for (const Flame& flame : m_vecAnimFireEffect) fade(flame.panel, 0, 0);
  for (const Ref<Panel>& smoke : m_vecAnimSmokeEffect) fade(smoke, 0, 0);
  if (std::exchange(m_isShaking, false)) pX_ShakeEffectEx::Instance().stopShake(m_goForShake);
}
