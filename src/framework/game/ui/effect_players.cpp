/*
 * Three ways to play an effect: an atlas animation repeated by a timer, one that hides its object
 * when it is done, and an animator's state together with particles. The first counts fixed steps,
 * the second watches its animation in onUpdate, and the third acts only when called.
 */
#include "framework/game/ui/effect_players.h"

void PX_AnimationAtlas::onStart() {
  if (!m_gameObject) return;
  if (m_bCreateAnimation && !m_gameObject->get<pX_UISpriteAnimation>()) m_gameObject->add<pX_UISpriteAnimation>();
  m_AnimationScript = m_gameObject->get<pX_UISpriteAnimation>();
  m_AnimationScript->namePrefix(namePrefix);
  m_AnimationScript->m_Loop = loop;
  m_AnimationScript->m_FPS = framesPerSecond;
  m_bFirstPlay = !loop && delayTimeAfterStart != 0;
  if (loop) return;
  m_AnimationScript->Pause();
  // Without a delay the first play is due at once.
  m_bNeedPlayOnce = playOnceAfterTime >= 1 && delayTimeAfterStart == 0;
}

void PX_AnimationAtlas::onFixed() {
  if (!m_AnimationScript || loop || playOnceAfterTime <= 0) return;
  if (!m_bNeedPlayOnce) {
    m_dPassTime += double(Clock::fixedDt);
    // With a delay of 2 and an interval of 5 the first play comes after 2 seconds, and the next is
    // due 5 seconds after that one began.
    if (m_dPassTime < (m_bFirstPlay ? delayTimeAfterStart : playOnceAfterTime)) return;
    m_dPassTime = 0;
    m_bNeedPlayOnce = true;
    m_bFirstPlay = false;
  }
  // A play that is due waits for the present one to end, and no time is counted meanwhile.
  if (m_AnimationScript->isPlaying()) return;
  m_AnimationScript->setEnabled(true);
  m_AnimationScript->Play(false);
  m_bNeedPlayOnce = false;
}

bool SymbolEffectlVersion00::PlayAnimation() {
  if (IsPlaying()) {
    log::write(log::Failure, "PlayAnimation , IsPlaying = true !!! " + object().name);
    return false;
  }
  m_AnimationScript->setEnabled(true);
  m_AnimationScript->ResetToBeginning();
  m_AnimationScript->Play(false);
  bEnablePlay = true;
  return true;
}
void SymbolEffectlVersion00::setPause() { m_AnimationScript->Pause(); }
void SymbolEffectlVersion00::onUpdate() {
  // The flag lets the object be hidden once for each PlayAnimation, not before the first.
  if (!bEnablePlay || IsPlaying()) return;
  bEnablePlay = false;
  object().setActive(false);
}

void ParticleAnimationEffect::Play() {
  const Motion now = EffectAnimation->state();
  // A looping state counts as playing at any time, another one until its time reaches 1.
  if (object().active() && EffectAnimation->enabled() && (now.loops || now.time < 1)) return;
  EffectAnimation->play("");
  object().setActive(true);
  for (const Ref<Particles>& p : EffectParticleSystemList) {
    p->stop(true);
    p->play();
  }
  EffectAnimation->setEnabled(true);
}
void ParticleAnimationEffect::Stop() {
  EffectAnimation->play("");
  object().setActive(false);
}

REGISTER_COMPONENT(PX_AnimationAtlas)
REGISTER_COMPONENT(SymbolEffectlVersion00)
REGISTER_COMPONENT(ParticleAnimationEffect)
