#include "framework/game/ui/shake_effect.h"

#include <algorithm>

#include "framework/game/core/singleton.h"

void pX_Shake::start(int32_t times, float offset, float decrease, int32_t preUpdCount) {
  m_iTimes = times;
  m_fOffset = offset;
  m_fDecrease = decrease;
  m_iPreUpdCount = std::max(preUpdCount, 1);
  m_iDoTimes = m_iCount = 0;
  m_vecOffset = {};
}

bool pX_Shake::step() {
  if (m_iCount++ % m_iPreUpdCount) return true;
  if (!m_tf) return false;
  const int32_t k = m_iDoTimes++;
  (k % 2 ? m_vecOffset.y : m_vecOffset.x) = k % 4 < 2 ? -m_fOffset : m_fOffset;
  m_tf->setPos({m_v3Pos.x + m_vecOffset.x, m_v3Pos.y + m_vecOffset.y, 0});
  m_fOffset *= m_fDecrease;
  return m_iTimes >= 1 ? m_iDoTimes <= 4 * m_iTimes + 1 : m_fOffset > 0.1f;
}

void pX_Shake::stop() {
  m_fOffset = 0;
  m_iTimes = 0;
}

void pX_Shake::rest() const {
  if (m_tf) m_tf->setPos(m_v3Pos);
}

void pX_ShakeEffect::take(Ref<Object> target) {
  m_shake.m_tf = target;
  m_shake.m_v3Pos = target->pos();
}
void pX_ShakeEffect::onCreate() {
  s_instance = this;
  take(object());
}
void pX_ShakeEffect::onStart() {
  if (!m_running) setEnabled(false);
}

void pX_ShakeEffect::doShake(int32_t times, int32_t offset, bool bReturn, Ref<Object> shakeTf, float decrease,
                             int32_t preUpdCount) {
  if (m_running && bReturn) return;
  if (m_running) end();
  if (shakeTf) take(shakeTf);
  m_shake.start(times, float(offset), decrease, preUpdCount);
  m_running = true;
  setEnabled(true);
}

void pX_ShakeEffect::end() {
  m_running = false;
  setEnabled(false);
  m_shake.rest();
  if (m_shake.m_tf != Ref<Object>(object())) take(object());
}

void pX_ShakeEffect::onUpdate() {
  if (m_running && !m_shake.step()) end();
}

pX_ShakeEffectEx& pX_ShakeEffectEx::Instance() { return pX_TheOne(s_instance, "__Shake Effect Ex__"); }

void pX_ShakeEffectEx::doShake(Ref<Object> shakeTf, int32_t times, float offset, float decrease, int32_t preUpdCount,
                               bool bReturn) {
  if (!shakeTf) throw Error("Shake transform can't be null!!");
  const auto running =
      std::find_if(m_vecShakeObj.begin(), m_vecShakeObj.end(), [&](const pX_Shake& s) { return s.m_tf == shakeTf; });
  if (running != m_vecShakeObj.end()) {
    if (bReturn) return;
    running->rest();
    m_vecShakeObj.erase(running);
  }
  pX_Shake& s = m_vecShakeObj.emplace_back();
  s.m_tf = shakeTf;
  s.m_v3Pos = shakeTf->pos();
  s.start(times, offset, decrease, preUpdCount);
  setEnabled(true);
}

void pX_ShakeEffectEx::stopShake() {
  if (!m_vecShakeObj.empty()) m_vecShakeObj[0].stop();
}
void pX_ShakeEffectEx::stopShake(Ref<Object> shakeTf) {
  for (pX_Shake& s : m_vecShakeObj)
    if (s.m_tf == shakeTf) s.stop();
}

void pX_ShakeEffectEx::onUpdate() {
  for (size_t i = 0; i < m_vecShakeObj.size(); ++i) {
    if (m_vecShakeObj[i].step()) continue;
    m_vecShakeObj[i].rest();
    m_vecShakeObj.erase(m_vecShakeObj.begin() + long(i));
    break;  // the others wait for the next frame
  }
  if (m_vecShakeObj.empty()) setEnabled(false);
}

REGISTER_COMPONENT(pX_ShakeEffect)
REGISTER_COMPONENT(pX_ShakeEffectEx)
