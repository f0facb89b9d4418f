/*
 * Lights the images behind a banner's icon with tweens and puts them out again. The base Show
 * hides everything first, so that the tweens of an earlier showing do not pile up, then activates
 * the object and calls the virtual FadeIn. The derived lights call it before they add their own
 * spin and scaling, since its Hide would kill tweens started earlier.
 */
#include "games/fish/common/ui/bonus_effect_bg.h"

#include "games/fish/common/stage/effects.h"

REGISTER_COMPONENT(fish::BonusEffectBgBase)
REGISTER_COMPONENT(fish::BonusEffectBgBomb)
REGISTER_COMPONENT(fish::BonusEffectBgKing)
REGISTER_COMPONENT(fish::BonusEffectBgElectric)

namespace fish {

void BonusEffectBgBase::Show() {
  Hide();
  object().setActive(true);
  FadeIn(0.2f);
}

// Fades run on the image, turns and scalings on its object, so both are killed. That comes before
// the alpha is cleared, or a running fade would raise it again.
void BonusEffectBgBase::Hide() {
  for (const Ref<Image>& image : object().below<Image>()) {
    tween::killOn(image);
    tween::killOn(image->object());
  }
  m_imgEfft->color.a = 0;
  for (const Ref<Image>& image : m_vecEfft) image->color.a = 0;
  object().setActive(false);
}

void BonusEffectBgBase::FadeIn(float time) {
  tween::fade(m_imgEfft, 1, time);
  for (const Ref<Image>& image : m_vecEfft) tween::fade(image, 1, time);
}

void BonusEffectBgBase::spin() {
  tween::turn(m_imgEfft->object(), {0, 0, -359}, 1.5f).relative().ease(Ease::Linear).loops(-1);
}

void BonusEffectBgBomb::Show() {
  BonusEffectBgBase::Show();
  spin();
  // A killed tween leaves the scale where it was, so the throb needs a fresh start.
  m_imgEfft->object().setScale(Uniform(1));
  tween::scale(m_imgEfft->object(), Uniform(1.5f), 0.2f).ease(Ease::Linear).loops(-1, true);
}

void BonusEffectBgKing::Show() {
  BonusEffectBgBase::Show();
  spin();
  m_imgEfft->object().setScale(Uniform(0));
  tween::scale(m_imgEfft->object(), Uniform(1), 1);
}

void BonusEffectBgElectric::FadeIn(float time) {
  tween::fade(m_imgEfft, 1, time);
  start(flicker(time));
}

// Each image draws its own fade time of 0.2 to 1 second; the last one drawn is also the wait until
// the next flash.
Routine BonusEffectBgElectric::flicker(float after) {
  constexpr float kFlash = 0.2f;
  for (float dark = after;;) {
    co_await seconds(dark);
    for (const Ref<Image>& image : m_vecEfft) tween::fade(image, 1, kFlash);
    co_await seconds(kFlash);
    for (const Ref<Image>& image : m_vecEfft) {
      dark = Random::global().range(kFlash, 1.f);
      tween::killOn(image);
      tween::fade(image, 0, dark).ease(Ease::OutCubic);
    }
  }
}

}  // namespace fish
